/*
 * Tests the own card, the cards of other players, the dialogs for heads, frames, names, gift codes
 * and settings, and the visit to a city. The tests play through the interface of one game that is
 * connected to a test server: they open a view, tap nodes by name, let time pass and read the
 * texts shown. The game is entered once and its state lasts from test to test, so several tests
 * put back what they changed. Where an answer has to be late, lost or unwanted, the test holds
 * back the net, silences the server or pushes the message itself.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { grantGeneral } from "#server/features/generals/joining";
import { change } from "#server/features/player/player";
import { people } from "#server/world/people";
import { useGame } from "#tests/game";
import "#scripts";
import { AudioManager } from "#core/audio/audio_manager";
import { ClientConfig } from "#core/settings/client_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { app } from "#engine/scene/app";
import { Renderable } from "#engine/drawing/renderable";
import { setHost } from "#host/host";
import { fakeHost } from "#host/fake";
import { ItemPto } from "#items/item_pto";
import { SDK } from "#sdk/sdk";
import { CLUB_BUTTON, FuntionType, WxFunctionHandler } from "#sdk/wx_function_handler";
import { userCmdCalls } from "#login/schema";
import { PATIENCE } from "#net/await_answer";
import { BasicPto } from "../basic_pto";
import { playerCalls } from "../schema";
import { profileButtons } from "./profile_buttons";
import { VisitPto } from "../visit/visit_pto";

/**
 * The pattern names the views that may still be there when a test ends.
 */
const game = useGame({ server: true, mayStay: /sure_tip_view|bg_mask_zl01|item_tips|watting_cover_view/ });
/**
 * The server's own record of the player. Changes made on it reach the client as messages, which is
 * why a step follows before the client is read.
 */
const account = () => game.server.playerOf("liu");

/**
 * Opening takes three stages: the view is shown, pending work settles, and 0.3 of game time passes
 * so that taps meet a view that has come to rest.
 */
async function open(entry: ViewEntry, params?: unknown): Promise<void> {
  await ViewManager.Instance.showView(entry, params);
  await game.settle();
  game.step(0.3);
}
const isOpen = ({ viewName }: ViewEntry): boolean => ViewManager.Instance.isOpen(viewName);
/**
 * The tap comes first to give the field the keyboard. The text replaces what stood there: a second
 * name typed after a refused one is sent alone.
 */
const type = (text: string): void => {
  game.tap("editBox");
  game.textFields.type(text);
};

/**
 * Entering happens before the first test and not again, since the tests share one game.
 */
let entered = false;
beforeEach(() => {
  ClientConfig.internalDebug();
  if (!entered) game.enter();
  entered = true;
});

// Changes the name, head and frame while the card is open, so the card must follow by its events
// and not by being opened again.
test("the own card follows the player's changes", async () => {
  await open(ViewConfig.SELF_INFO);
  const { name, uid } = BasicPto.playerInfo!;
  for (const part of [name, "100级 校尉(上) 二阶", "区服：", `ID: ${uid}`, "虎牢义师", "成员：18/20", "等级：6"])
    expect(game.text()).toContain(part);
  // Read before the change, because the comparison below needs the former picture as well as the
  // new one.
  const figure = game.get("genImg").getComponent(SpriteExtends)!.src;
  BasicPto.changeName("新名字");
  change(account(), { avatar: "1", avatarFrame: "1" });
  BasicPto.rpc_server_player_set_avatar("1");
  game.step();
  await game.settle();
  expect(game.text()).toContain("新名字");
  // This avatar has no moving figure, the former one had.
  expect([figure, game.find("genSpine"), game.get("genImg").getComponent(SpriteExtends)!.src]).toEqual([
    "",
    null,
    "char/general/body_liaohua",
  ]);
});

// The lists are compared in order, as the order of the entries is the order of the buttons. With
// ten entries, wechat fills two rows of five.
test.each([
  ["desktop", ["设置", "礼包码"]],
  ["huawei", ["设置", "礼包码", "隐私政策", "用户协议"]],
  ["wechat", ["设置", "礼包码", "隐私政策", "用户协议", "游戏圈", "添加小程序", "添加桌面", "分享", "客服", "消息订阅"]],
] as const)("the buttons of the platform %s", (platform, names) => {
  setHost(fakeHost(platform));
  expect(profileButtons().map(({ btnName }) => btnName)).toEqual(names);
  // The host is shared with the tests that follow, so the game's own one has to return.
  setHost(game.host);
});

// Follows the shared SURE_TIP entry through a whole round: its effects are 0 while the dialog is
// open and 1 again after closing. Without the reset, later questions would open without their
// effect too.
test("the way to the game's circle keeps its dialog still, and puts everything back", async () => {
  setHost(fakeHost("wechat"));
  const platform = vi.spyOn(WxFunctionHandler, "excutWxFunction").mockImplementation(() => {});
  profileButtons().find(({ btnName }) => btnName === "游戏圈")!.clickCallback!();
  await game.settle();
  // The platform's button is asked for at once, and the dialog's own confirm button is out of
  // sight, since the platform's button takes its place.
  expect([game.find("btnSure"), ViewConfig.SURE_TIP.showEffect, platform.mock.lastCall]).toEqual([null, 0, [FuntionType.ShowClubButton]]);
  // The platform's button stands in the dialog, below the question.
  game.step();
  const [frame, desc] = ["sure_tip_view/frame", "desc"].map((name) => game.get(name).worldRect);
  // CLUB_BUTTON.y counts from the middle of the screen, so half the visible height turns it into
  // the world coordinates of the two rectangles.
  const middle = app.visibleHeight / 2 + CLUB_BUTTON.y;
  // Heights grow upwards here. The first gap lies between the frame's lower edge and the button,
  // the second between the button's upper edge and the question.
  expect(middle - CLUB_BUTTON.height / 2 - frame!.y).toBeGreaterThan(20);
  expect(desc!.y - middle - CLUB_BUTTON.height / 2).toBeGreaterThan(10);
  game.tap("btnClose");
  // Time for the dialog to finish closing before its state is read.
  game.step(0.5);
  expect([isOpen(ViewConfig.SURE_TIP), ViewConfig.SURE_TIP.showEffect, ViewConfig.SURE_TIP.hideEffect, platform.mock.lastCall]).toEqual([
    false,
    1,
    1,
    [FuntionType.HideClubButton],
  ]);
  setHost(game.host);
});

// The second address has a scheme that would run as script, and it must not reach SDK.openUrl.
test.each([
  ["https://www.example.com/a.html", 1],
  ["javascript:alert(1)", 0],
])("an app opens the agreement at %s only on the web", (address, times) => {
  setHost(fakeHost("android"));
  // The agreement buttons appear in the list only if this is true, and the test looks one of them
  // up by name.
  vi.spyOn(ClientConfig, "isShowPrivateBtn").mockReturnValue(true);
  vi.spyOn(ClientConfig, "getChannelPrivateUrl").mockReturnValue(address);
  const opened = vi.spyOn(SDK, "openUrl").mockImplementation(() => {});
  profileButtons().find(({ btnName }) => btnName === "隐私政策")!.clickCallback!();
  expect(opened).toHaveBeenCalledTimes(times);
  setHost(game.host);
});

// The first request is not awaited, so two are under way at once. The card must end up with 100555
// whichever answer arrives last.
test("a card shows the player asked for last, and leads to general and weapons", async () => {
  void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: 100123, type: 2 });
  await open(ViewConfig.PLAYER_INFO, { uid: 100555, type: 3 });
  expect(game.text()).toMatch(/守卫信息[^]*ID: 100555/);
  const shown: unknown[] = [];
  // Replaced only after the card is open, because open() itself needs the real showView. From here
  // on, calls are recorded and no further view appears.
  vi.spyOn(ViewManager.Instance, "showView").mockImplementation(async (entry, params) => void shown.push([entry, params]));
  const cards = game.get("generalList").getComponent(List)!;
  game.tap(cards.cellAt(0)!);
  game.tap("magicalNode/class0");
  // The first tap leads to the general, the second to the weapon. Both ids carry 100555, which
  // proves that they belong to the player shown and not to the one asked for first.
  const [[general, { type: kind, gen }], [weapons, { ackInfo }]] = shown as [[ViewEntry, any], [ViewEntry, any]];
  expect([general, kind, gen.gid, weapons, ackInfo.sbid]).toEqual([
    ViewConfig.GENERAL_DESC,
    3,
    "r100555_0",
    ViewConfig.MAGIC_DESC,
    "100555_241001",
  ]);
});

// The view is opened twice without closing it in between, so the second player has to replace the
// first in the title as well as in the id.
test("a card that is opened again shows nothing of the former player, and a closed one ignores its answer", async () => {
  await open(ViewConfig.PLAYER_INFO, { uid: 100555, type: 3 });
  await open(ViewConfig.PLAYER_INFO, { uid: 100123, type: 2 });
  expect(game.text()).toMatch(/玩家信息[^]*ID: 100123/);
  // A made-up player without a legion. The legion's fields are empty, so the card must show the
  // line for having none and leave out the member count.
  const card = { uid: 100123, name: "独行客", grade: 3, lordLv: 1, force: [0, 900], serverName: "一", avatar: "0", avatarFrame: "0" };
  const noLegion = { legionId: "", legionName: "", legionLv: 0, legionMemCnt: 0, legionIcon: "" };
  const send = async (): Promise<void> => {
    game.server.control.push("liu", "rpc_client_view_info", { ...card, ...noLegion });
    await game.settle();
  };
  await send();
  expect(game.text()).toMatch(/独行客\n3级 伍长\(下\) 三阶[^]*暂未加入军团/);
  expect(game.text()).not.toContain("成员");
  game.tap("btnClose");
  game.step(0.5);
  // Nothing is expected after this push. It reaches a closed card, and the test fails if handling
  // it throws.
  await send();
});

// The first request gets no answer because the server is silent. Opening the card again must still
// bring the data, so a lost request may not block the next one for the same player.
test("the own card fills after a request of it was lost", async () => {
  game.server.control.silent(true);
  await open(ViewConfig.SELF_INFO);
  game.tap("btnClose");
  game.step(0.5);
  game.server.control.silent(false);
  await open(ViewConfig.SELF_INFO);
  game.step(3);
  expect(game.text()).toContain(`ID: ${BasicPto.playerInfo!.uid}`);
});

// An empty avatar counts as wearing the first head, hence index 0 together with the worn text.
test("heads: owned ones first, the worn one marked, a locked one says how it is won", async () => {
  change(account(), { avatar: "" });
  game.step();
  await open(ViewConfig.HEAD_CHANGE);
  const list = game.get("list").getComponent(List)!;
  expect([list.count, list.selectedIndex, game.text("getLa")]).toEqual([48, 0, "穿戴中"]);
  const isTicked = list.cellAt(0)!.find("tick")!.active;
  // Owned heads come first, so the index equal to their number is the first locked one: with five
  // owned, cells 0 to 4 are open and cell 5 is locked.
  const locked = game.cell("list", BasicPto.avatarIds.length);
  expect([isTicked, locked.find("lock")!.active, locked.find("headImg")!.getComponent(Renderable)!.gray]).toEqual([true, true, true]);
  game.tap(locked);
  // The button is part of the dialog, so null means that it is hidden and the hint stands in its
  // place.
  expect([game.text("getLa"), game.find("btnSure")]).toEqual([expect.stringMatching(/^获得.+后开启$/), null]);
  game.tap(game.cell("list", 2));
  game.tap("btnSure");
  game.step();
  expect([BasicPto.playerInfo!.avatar, game.text("getLa")]).toEqual([BasicPto.avatarIds[2], "穿戴中"]);
  // A picture from elsewhere is none of the heads.
  change(account(), { avatar: "https://www.example.com/me.jpg" });
  game.step();
  // The selected head is no longer the worn one, so the open dialog offers it again.
  expect(game.find("btnSure")).not.toBeNull();
  ViewManager.Instance.closeView(ViewConfig.HEAD_CHANGE);
  game.step(0.5);
  await open(ViewConfig.HEAD_CHANGE);
  // Opened afresh, the dialog finds no head that matches the address. So nothing is selected, and
  // there is no button either.
  expect([game.get("list").getComponent(List)!.selectedIndex, game.find("btnSure")]).toEqual([-1, null]);
  // Leaves the player with one of the ordinary heads for the tests that follow.
  change(account(), { avatar: "0" });
  game.step();
});

// Compares the ids before and after, so it holds wherever in the list the new head is put.
test("a general who joins lends the player his head", () => {
  const before = BasicPto.avatarIds;
  grantGeneral(account(), 202006);
  game.step();
  const gained = BasicPto.avatarIds.filter((id) => !before.includes(id));
  expect(gained.map((id) => TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR, id)!.conditionDes)).toEqual(["获得马超后开启"]);
});

// Only "0" and "2" are owned here, so the frame for "2" moves ahead of the locked one. The order
// of the three names shows this.
test("frames: owned ones first; opening takes the red mark away", async () => {
  // Kept for the last line, which gives the player his frames back.
  const owned = BasicPto.frameIds;
  BasicPto.rpc_client_player_avatar_frame_list(["0", "2"]);
  change(account(), { avatarFrame: "0" });
  game.step();
  // Set before opening, so that the false below can only come from opening the dialog.
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.AVATAR_FRAME, 1);
  await open(ViewConfig.AVATAR_FRAME_CHANGE);
  expect([RedDotManager.Instance.isRedDot(RedDotConfig.AVATAR_FRAME), game.text("getLa"), game.text("styleList")]).toEqual([
    false,
    "已选中",
    "头像框-乱斗\n头像框-千钧\n头像框-破阵",
  ]);
  const list = game.get("styleList").getComponent(List)!;
  // Cell 2 is the first locked one, after the two owned. Its text tells how to win it, and no
  // button is offered.
  game.tap(list.cellAt(2)!);
  expect([game.text("getLa"), game.find("btnSure")]).toEqual(["新手7天签到", null]);
  // What has just been won doesn't offer a locked frame.
  EventManager.Instance.emit(EventConfig.PLAYER_HEAD_FRAME_CHANGE);
  expect(game.find("btnSure")).toBeNull();
  game.tap(list.cellAt(1)!);
  expect(game.find("btnSure")).not.toBeNull();
  BasicPto.rpc_client_player_avatar_frame_list(owned);
});

// Goes through the stages in turn: an empty name, an invisible one, the free change, too little
// money, and the paid change. The later stages need the free change to be used up.
test("the first new name is free, the next one is paid after a question", async () => {
  change(account(), { firstRename: 0 });
  game.step();
  await open(ViewConfig.REVISE_NAME);
  game.tap("btnSure");
  game.step(0.1);
  expect(game.text()).toMatch(/免 费[^]*名字不可为空/);
  // These characters have no width, and trim() would remove just the last of them. The name looks
  // empty and must be refused as such, without using up the free change.
  type("\u200b\u2060\ufeff");
  game.tap("btnSure");
  game.step(0.5);
  expect([BasicPto.playerInfo!.firstRename, isOpen(ViewConfig.REVISE_NAME)]).toEqual([0, true]);
  type("云中客");
  game.tap("btnSure");
  game.step(0.5);
  expect([BasicPto.playerInfo!.name, isOpen(ViewConfig.REVISE_NAME)]).toEqual(["云中客", false]);

  const held = ItemPto.getItemCounts(101000);
  await open(ViewConfig.REVISE_NAME);
  expect(game.text("cost")).toBe("1000");
  type("江上客");
  // Answers false a single time. The first tap therefore stops before the question, and the second
  // one meets the real check and gets to it.
  const enough = vi.spyOn(ItemPto, "checkItemEnough").mockReturnValueOnce(false);
  game.tap("btnSure");
  await game.settle();
  expect([enough.mock.lastCall, isOpen(ViewConfig.SURE_TIP), BasicPto.playerInfo!.name]).toEqual([[101000, 1000], false, "云中客"]);
  game.tap("btnSure");
  await game.settle();
  game.step(0.3);
  expect(game.text("desc")).toMatch(/^是否花费.*1000.*修改名字\?$/);
  // The path is needed because the rename dialog below the question has a button named "btnSure"
  // too.
  game.tap("rowButtons/btnSure");
  game.step(0.5);
  // The price is taken once, and both the question and the dialog are gone.
  expect([BasicPto.playerInfo!.name, ItemPto.getItemCounts(101000), isOpen(ViewConfig.REVISE_NAME)]).toEqual([
    "江上客",
    held - 1000,
    false,
  ]);
});

// The free change must survive the refusal: the second name is accepted and the held amount stays
// the same.
test("a name that another player has is refused, costs nothing, and can be changed where it stands", async () => {
  change(account(), { firstRename: 0 });
  const { name } = BasicPto.playerInfo!;
  const held = ItemPto.getItemCounts(101000);
  // Any player of the same host will do, except the account itself.
  const [other] = people(game.server, account().host).filter(({ uid }) => uid !== account().uid);
  await open(ViewConfig.REVISE_NAME);
  type(other!.name);
  game.tap("btnSure");
  game.step(0.5);
  expect(game.text()).toContain("该名字已被使用");
  expect([BasicPto.playerInfo!.name, game.text("editBox")]).toEqual([name, other!.name]);
  type("寻梅客");
  game.tap("btnSure");
  game.step(0.5);
  expect([BasicPto.playerInfo!.name, ItemPto.getItemCounts(101000), isOpen(ViewConfig.REVISE_NAME)]).toEqual(["寻梅客", held, false]);
});

// The second request arrives when the free change may already be used up by the first. Charging it
// would leave the player 1000 short, so the amount is compared as well as the name.
test("whoever confirms a name again, since the answer is late, has it once and pays nothing", async () => {
  change(account(), { firstRename: 0 });
  const held = ItemPto.getItemCounts(101000);
  await open(ViewConfig.REVISE_NAME);
  type("踏雪客");
  const arrive = game.net.delay(playerCalls, "rpc_server_player_rename");
  game.tap("btnSure");
  // Lets the wait for the answer run out, since the second tap has to come after that.
  game.step(PATIENCE + 1);
  game.tap("btnSure");
  arrive();
  game.step(0.5);
  expect([BasicPto.playerInfo!.name, ItemPto.getItemCounts(101000), isOpen(ViewConfig.REVISE_NAME)]).toEqual(["踏雪客", held, false]);
});

// Wrong codes are refused before anything is sent: the empty one, one with a hyphen and one in
// Chinese characters. The valid one goes out, and the call is replaced so that no answer
// interferes.
test.each([
  ["", "礼包码错误"],
  ["AB-12", "礼包码错误"],
  ["礼包", "礼包码错误"],
  ["TAOYUAN", undefined],
])("the gift code %j", async (code, refusal) => {
  const sent = vi.spyOn(BasicPto, "rpc_server_upload_cdkey").mockImplementation(() => {});
  await open(ViewConfig.GIFT_EXCHANGE);
  if (code) type(code);
  // Two quick taps must still send a valid code a single time.
  for (let taps = 2; taps; taps--) {
    game.tap("btnSure");
    game.step(0.1);
  }
  expect([sent.mock.calls, game.text().includes("礼包码错误"), isOpen(ViewConfig.GIFT_EXCHANGE)]).toEqual([
    refusal ? [] : [["TAOYUAN"]],
    !!refusal,
    true,
  ]);
});

// While the heartbeat's answer is held back, further taps send nothing. Once it has come, the same
// code can be sent again, which the final count of 2 shows.
test("a gift code that is confirmed again on a slow line is sent once, so that nobody reads that it was used", async () => {
  await open(ViewConfig.GIFT_EXCHANGE);
  type("TAOYUAN");
  const arrive = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  // The record may hold calls of earlier tests, so the counts below are taken from this number on.
  const sent = game.net.sent(playerCalls, "rpc_server_upload_cdkey").length;
  const confirm = (): number => {
    game.tap("btnSure");
    game.step(1);
    return game.net.sent(playerCalls, "rpc_server_upload_cdkey").length - sent;
  };
  expect([confirm(), confirm(), confirm()]).toEqual([1, 1, 1]);
  arrive();
  game.step(1);
  expect(confirm()).toBe(2);
});

// The two calls of beside() are the same tap at the same place. The first is used up by the
// keyboard and leaves the dialog open, and the second closes it.
test("the tap beside a dialog that puts the keyboard away leaves what was typed, and the next one closes it", async () => {
  await open(ViewConfig.GIFT_EXCHANGE);
  game.tap("editBox");
  game.textFields.type("TAOY");
  const beside = (): boolean => {
    game.tapAt(375, 1300);
    game.step(0.5);
    return isOpen(ViewConfig.GIFT_EXCHANGE);
  };
  game.textFields.leave();
  expect([beside(), game.text().includes("TAOY"), beside()]).toEqual([true, true, false]);
});

// Three codes bring one gift of 200 and two messages: the repeated code is called used, the
// unknown one is called missing.
test("a gift code brings its gift once; one that brings none says so", () => {
  const held = ItemPto.getItemCounts(101000);
  vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  const toasts = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  for (const code of ["SANGUO666", "SANGUO666", "NONE"]) BasicPto.rpc_server_upload_cdkey(code);
  game.step();
  expect([ItemPto.getItemCounts(101000) - held, toasts.mock.calls.map(([text]) => text)]).toEqual([200, ["礼包码已使用", "礼包码不存在"]]);
});

// The values tell whether "off" covers the switch, so true means off. At the start music and sound
// are on, and the two others are off.
test("a switch acts at once and shows its state", async () => {
  const music = vi.spyOn(AudioManager.ins, "setMusicStatus");
  await open(ViewConfig.SET_UP);
  const off = (): boolean[] => ["btnMusic", "btnSound", "btnLook", "btnFightInfo"].map((name) => game.get(name).find("off")!.active);
  expect(off()).toEqual([false, false, true, true]);
  game.tap("btnMusic");
  game.tap("btnLook");
  expect([off(), music.mock.calls]).toEqual([[true, false, false, true], [[false]]]);
  // The settings outlast the dialog, so both taps are taken back.
  game.tap("btnMusic");
  game.tap("btnLook");
});

// Alters the generals before the view opens, so the list must show the data held by VisitPto. List
// and field have to agree on three defenders.
test("a visit shows who defends the city, and the next one begins anew", async () => {
  VisitPto.rpc_server_visit(100777);
  game.step();
  VisitPto.getGenerals()[1]!.gTmpId = 0;
  VisitPto.getGenerals()[0]!.name = "守门人";
  await open(ViewConfig.VISIT_DEFENCE);
  const text = game.text("fighterList").split("\n");
  expect([game.get("fighterList").getComponent(List)!.count, text.includes("守门人")]).toEqual([3, true]);
  expect(game.get("format_obj_layer").children.filter((node) => node.getComponent("General"))).toHaveLength(3);
  ViewManager.Instance.closeView(ViewConfig.VISIT_DEFENCE);
  game.step(0.5);
  // Closing the view must empty the visit's data, or the next city would start with the former
  // one's generals and buildings.
  expect([VisitPto.getGenerals(), VisitPto.getBuildings(), VisitPto.getDefenceUnits()]).toEqual([[], [], []]);
});
