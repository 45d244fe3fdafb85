import { beforeEach, expect, test, vi } from "vitest";
import "#scripts";
import { weaponsOf } from "#server/features/growth/forge";
import { advance } from "#server/features/missions/missions";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { BattleManager } from "#battle/battle_manager";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { Button } from "#engine/input/button";
import { GeneralPto } from "#generals/general_pto";
import { carriedId } from "#growth/weapons/carried";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { magicalCalls } from "#growth/weapons/schema";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { ItemPto } from "#items/item_pto";
import { LegionPto } from "#legion/legion_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { MissionPto } from "#missions/mission_pto";
import { NetworkManager } from "#net/network_manager";
import { BasicPto } from "#player/basic_pto";
import { GameForcePto } from "#player/power/game_force_pto";
import { GiftRcmdPto } from "#shop/pushed/gift_rcmd_pto";
import { ChatPto } from "#social/chat/chat_pto";
import { ButtonItem } from "./button_item";
import { GonggaoPto } from "../notices/gonggao_pto";
import { JumpViewUtils } from "../jumps/jump_view_utils";
import { MainView } from "./main_view";
import type { Announcement } from "../schema";

const game = useGame({ server: true, start: () => TipsManager.Instance.init(), mayStay: /atlas|ui\/items|effect\/tx_ui_dz|zlbx1/ });
let views: ViewManager;
const toasts: string[] = [];

/** A player who has just logged in, on the main screen. */
async function enter(windowGG: Announcement[] = [], entry: ViewEntry = ViewConfig.MAIN): Promise<MainView> {
  ServerClock.serverTime = game.server.now();
  ServerClock.worldDay = 4;
  game.enter();
  GonggaoPto.windowGG = windowGG;
  GonggaoPto.tipsGG = [];
  const node = await views.showView(entry);
  await game.settle();
  return node!.getComponent(MainView)!;
}

beforeEach(() => {
  views = ViewManager.Instance;
  toasts.length = 0;
  // The comparison of what is forged has its own tests.
  vi.spyOn(views, "canShowVsView", "get").mockReturnValue(false);
  vi.spyOn(TipsManager.Instance, "showTips").mockImplementation((text) => void toasts.push(String(text)));
  vi.spyOn(TipsManager.Instance, "showItemTips").mockImplementation(() => {});
  vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(true);
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(false);
});

test("a beat of the drum spends an item, the result waits, is sold, and the drum is free again", async () => {
  const view = await enter();
  expect(game.text("viewNode")).toMatch(/关羽[^]*100级·/);
  const [before, power] = [ItemPto.getItemCounts(103000), GameForcePto.total];
  game.tap("btnBox");
  expect(view.btnBox.node.active).toBe(false);
  expect(ItemPto.getItemCounts(103000)).toBe(before - 1);
  game.step(9);
  const forged = MagicalPto.getMagicalById(MagicBoxPto.getBoxId()!.openId)!;
  expect(game.text("btnBoxItem")).toContain(`#${forged.grade}`);

  // Once that is carried, what it has replaced waits for a decision.
  const { fightType, kind } = MagicalPto.getMagicalTabel(forged.sbTmpId)!;
  MagicalPto.getMagicalById(carriedId(fightType, kind))!.grade = 7;
  for (const grade of [7, forged.grade]) {
    const arrive = game.net.delay(magicalCalls, "rpc_client_magical_formation");
    MagicBoxPto.changeItem(MagicBoxPto.getBoxId()!.index);
    game.step(0.5);
    arrive();
    game.step(0.5);
    expect(game.text("btnBoxItem")).toBe(`#${grade}`);
  }

  const coins = ItemPto.getItemCounts(101001);
  MagicBoxPto.sellBox([MagicBoxPto.getBoxId()!.index]);
  game.step(0.5);
  expect(ItemPto.getItemCounts(101001)).toBeGreaterThan(coins);
  expect(GameForcePto.total).toBeGreaterThanOrEqual(power);
  expect(view.btnBox.node.active).toBe(true);
});

test("every new player begins with the same weapons", () => {
  const [first, second] = ["guan", "zhang"].map((account) => weaponsOf(game.server.playerOf(account), 1));
  expect(first).toEqual(second);
});

function comeBack(): void {
  EventManager.Instance.emit(EventConfig.GAME_RECONNECT);
  ViewManager.Instance.refill();
}

test("a beat that is lost with the line frees the drum when the player is back", async () => {
  const view = await enter();
  vi.spyOn(MagicBoxPto, "rpc_server_mbox_open").mockImplementation(() => {});
  game.tap("btnBox");
  game.step(3);
  expect(view.btnBox.node.active).toBe(false);
  comeBack();
  expect(view.btnBox.node.active).toBe(true);
});

test("after a reconnect the screen shows the name that the server holds", async () => {
  await enter();
  BasicPto.rpc_client_basic_info({ ...BasicPto.playerInfo!, name: "改名未答" });
  expect(game.text("playerName")).toBe("改名未答");
});

test("after a reconnect either the drum shows or a result, as the server has it", async () => {
  await enter();
  const shown = (): string[] => ["btnBox", "btnBoxItem"].filter((name) => game.find(name));
  const reconnect = (mis: typeof MagicBoxPto.mInfo): string[] => {
    MagicBoxPto.rpc_client_mbox_info({ mis });
    comeBack();
    return shown();
  };
  const forged = [{ index: 1, openId: MagicalPto.atkSbs[0]!, swapId: "" }];
  expect([reconnect(forged), reconnect([])]).toEqual([["btnBoxItem"], ["btnBox"]]);

  // The result was revealed here and has been sold elsewhere; the drum must work again.
  vi.spyOn(MagicBoxPto, "rpc_server_mbox_open").mockImplementation(() => {});
  game.tap("btnBox");
  expect(reconnect(forged)).toEqual([]);
  game.step(9);
  expect([shown(), reconnect([])]).toEqual([["btnBoxItem"], ["btnBox"]]);
  game.tap("btnBox");
  expect([shown(), reconnect([])]).toEqual([[], ["btnBox"]]);
});

test("every button leads to its screen; a locked one is grey and says what is missing until its feature opens", async () => {
  const view = await enter();
  const ways: [button: string, to: ViewEntry, lock?: string][] = [
    ["btnHead", ViewConfig.SELF_INFO],
    ["btnLv", ViewConfig.PLAYER_UP],
    ["btnGameDesc", ViewConfig.GAME_DESC],
    ["btnChat", ViewConfig.CHAT],
    ["btnBag", ViewConfig.BAG],
    ["btnSetUp", ViewConfig.BOX_SETTING],
    ["btnMail", ViewConfig.MAIL, "YJ"],
    ["btnLvUp", ViewConfig.BOX_LV, "DZT"],
    ["btnPass", ViewConfig.PASS, "YTTX"],
    ["btnCopy", ViewConfig.COPY, "ZZ"],
    ["btnCulture", ViewConfig.LINGDI, "LD"],
    ["btnPlay", ViewConfig.LILIAN, "LL"],
    ["btnLegion", ViewConfig.LEGION, "LEGION"],
  ];
  const locked = new Set(ways.map(([, , lock]) => lock));
  vi.spyOn(Tools, "openLock").mockImplementation((code) => (locked.has(code) ? `${code}开启` : ""));
  const open = vi.spyOn(views, "showView").mockResolvedValue(undefined);
  view.onExitBattle();
  for (const [name, to, lock] of ways) {
    const button = game.get(name).getComponent(Button)!;
    if (lock) {
      game.tap(name);
      expect([name, button.gray, toasts.splice(0), open.mock.calls]).toEqual([name, true, [`${lock}开启`], []]);
      locked.delete(lock);
      EventManager.Instance.emit(EventConfig.FUNC_OPEN, lock);
    }
    game.tap(name);
    expect([name, button.gray, open.mock.calls.splice(0).map(([entry]) => entry)]).toEqual([name, false, [to]]);
  }
});

test("buttons and the column also follow red dots that the catalogue's entry doesn't list", async () => {
  const view = await enter([], { ...ViewConfig.MAIN, redDot: [] });
  const marks = () => [!!game.find("btnMail/mailRed"), view.rightList.cells[0]!.getComponent(ButtonItem)!.red.active];
  for (const on of [false, true, false]) {
    setDot(RedDotConfig.MAIL, on);
    setDot(RedDotConfig.RECRUIT, on);
    expect(marks()).toEqual([on, on]);
  }
});

test("the talk is there once it is open, the bag only where nobody reviews the game", async () => {
  const there = () => ["btnChat", "btnBag"].filter((name) => game.find(name));
  const lock = vi.spyOn(Tools, "openLock").mockImplementation((code) => (code === "LT" ? "等级达到10级开启" : ""));
  await enter();
  expect(there()).toEqual(["btnBag"]);
  lock.mockReturnValue("");
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  EventManager.Instance.emit(EventConfig.FUNC_OPEN, "LT");
  expect(there()).toEqual(["btnChat"]);
});

test("announcements pop up one after the other; what waited for the screen opens behind the first", async () => {
  const jump = vi.spyOn(JumpViewUtils, "gotoView").mockReturnValue(true);
  BasicPto.funcShowViewlist.push(14, 15);
  await enter(["甲", "乙"].map((title, i) => ({ id: 50 + i, title, content: "", link: "" })));
  expect([jump.mock.calls, BasicPto.funcShowViewlist]).toEqual([[[14], [15]], []]);
  for (const title of ["甲", "乙"]) {
    expect(game.text("notice_view")).toContain(title);
    game.tap("btnClose");
    await game.play(0.3);
  }
  expect([game.find("notice_view"), GonggaoPto.seeArr]).toEqual([null, [50, 51]]);
});

test("what a sale brings flies to its counters; the list that others share stays whole", async () => {
  await enter();
  const rewards = [
    { id: 101001, amount: 500 },
    { id: 102000, amount: 12 },
  ];
  EventManager.Instance.emit(EventConfig.BOX_SELL_JINBI_MISSION, rewards);
  EventManager.Instance.emit(EventConfig.SELL_BOX_ACT);
  expect(rewards).toHaveLength(2);
  const pieces = () => game.get("coinNode").children.filter(({ name }) => name === "coin" || name === "exp").length;
  const first = pieces();
  expect(first).toBeGreaterThanOrEqual(10);
  expect(first).toBeLessThanOrEqual(20);
  // Another sale calls back what still flies.
  EventManager.Instance.emit(EventConfig.SELL_BOX_ACT);
  expect(pieces()).toBeLessThanOrEqual(20);
  game.step(1);
  expect(game.text("coinNode").split("\n").sort()).toEqual(["+12", "+500"]);
  game.step(2);
  expect(pieces()).toBe(0);
});

test("the column folds beyond five buttons, tells of hidden red dots, and loses what has ended", async () => {
  const view = await enter();
  const shown = () => MagicBoxPto.list.map(({ unLock }) => unLock ?? "fold");
  const all = shown();
  expect(all.slice(0, 4)).toEqual(["DJ", "SCLB", "CHECKIN", "HD"]);
  expect(all.at(-1)).toBe("fold");
  expect(all).toContain("XSTSLB");

  GiftRcmdPto.recInfos[0]!.expireTime = ServerClock.serverTime + 2;
  EventManager.Instance.emit(EventConfig.GIFT_REC_UPDATE);
  ServerClock.serverTime += 3;
  game.step(1.1);
  expect(shown()).not.toContain("XSTSLB");

  view.rightList.scrollTo(99);
  game.step();
  game.tap(view.rightList.cells.at(-1)!);
  expect(shown()).toEqual([...all.slice(0, 4), "fold"]);
  const fold = view.rightList.cells.at(-1)!.getComponent(ButtonItem)!;
  expect(fold.img.node.scaleX).toBe(-1);
  expect(fold.red.active).toBe(true);

  // A locked button says what is missing.
  const open = vi.spyOn(views, "showView");
  const lock = vi.spyOn(Tools, "openLock").mockReturnValue("等级达到99级开启");
  game.tap(view.rightList.cells[1]!);
  expect([toasts, open.mock.calls]).toEqual([["等级达到99级开启"], []]);
  lock.mockRestore();
});

test("few buttons can't be folded, and guides find each by its name", async () => {
  const view = await enter();
  view.rightList.selectedIndex = MagicBoxPto.list.length - 1;
  // Without the sign of a veteran's day only the first few are there.
  vi.spyOn(Tools, "openLock").mockImplementation((code) => (["DJ", "CHECKIN", "HD", "FL"].includes(code) ? "" : "等级达到99级开启"));
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  EventManager.Instance.emit(EventConfig.SIGN_UPDATE);
  const names = game.get("rightList/cNode").children.map((cell) => cell.getComponent(ButtonItem)!._info?.btnName);
  expect([names.slice(0, 4), names.length < 6, names.includes(undefined), view.imgMore.active]).toEqual([
    ["点将", "签到", "超值礼包", "福利"],
    true,
    false,
    false,
  ]);
});

test("the column shows as many whole buttons as the screen has room for, and that there are more", async () => {
  const view = await enter();
  const shown = (height: number) => {
    app.setVisibleSize(750, height);
    app.root.find("Canvas")!.height = height;
    game.step();
    return [view.rightList.cells.length, view.imgMore.active];
  };
  expect([shown(1624), shown(1340)]).toEqual([
    [6, true],
    [5, true],
  ]);
  game.drag("rightList", { y: 2000 });
  expect(view.imgMore.active).toBe(false);

  shown(1624);
  view.rightList.scrollTo(99);
  game.step();
  game.tap(view.rightList.cells.at(-1)!);
  expect(view.rightList.count).toBe(5);
});

test("a cell doesn't show the figure of its former button while the next one loads", async () => {
  const cell = (await enter()).rightList.cells[1]!.getComponent(ButtonItem)!;
  expect(cell.activitySp.node.active).toBe(true);
  cell.updateData({ ...cell._info!, spineName: "ui_recommend01" });
  expect(cell.activitySp.node.active).toBe(false);
  await game.settle();
  expect(cell.activitySp.node.active).toBe(true);
});

test("after a battle a jump takes the place of everything, else the screens open one after the other", async () => {
  const view = await enter();
  const finished = vi.fn();
  EventManager.Instance.on(EventConfig.MAIN_VEIW_SHOW_FINISH, finished, finished);
  const jump = vi.spyOn(JumpViewUtils, "gotoView").mockReturnValue(true);
  const steps: string[] = [];
  vi.spyOn(views, "showView").mockImplementation(async ({ viewName }) => {
    steps.push(viewName);
    await Promise.resolve();
    steps.push("shown");
    return undefined;
  });
  BasicPto.funcShowViewlist.push(16);
  const battle = BattleManager.Instance;
  battle.goId = 5;
  views.enterBattle();
  views.exitBattle();
  expect([jump.mock.calls, finished.mock.calls.length]).toEqual([[[5]], 0]);

  battle.goId = 0;
  battle.exitFightOpenViews = [{ view: ViewConfig.PASS }, { view: ViewConfig.MAIL }];
  view.onExitBattle();
  await game.settle();
  expect(steps).toEqual([ViewConfig.PASS.viewName, "shown", ViewConfig.MAIL.viewName, "shown"]);
  expect([jump.mock.calls, finished.mock.calls.length, BasicPto.funcShowViewlist]).toEqual([[[5], [16]], 1, []]);
  EventManager.Instance.removeAll(finished);
});

test("the line-up's slots lead on, unless they are empty or locked", async () => {
  const view = await enter();
  const open = vi.spyOn(views, "showView").mockResolvedValue(undefined);
  const opened = () => open.mock.calls.splice(0).map(([entry, params]) => [entry.viewName, params]);
  const glows = () => view.magicalParticle.node.children[0]!.children.map((light) => light.active);
  // 典韦 carries weapons of the qualities 7, 5 and 4.
  expect(glows()).toEqual([true, true, false]);
  game.tap("weapons1");
  game.tap("force1");
  game.tap("horse4");
  expect(opened()).toEqual([
    [ViewConfig.MAGIC_DESC.viewName, { fightType: 1 }],
    [ViewConfig.ALL_ATT.viewName, "g1"],
    [ViewConfig.GENERAL.viewName, { selectType: 1, fightType: 4 }],
  ]);

  MagicalPto.rpc_client_magical_formation(["", "", "", ""], ["", "", "", ""], ["", "", "", ""]);
  GeneralPto.rpc_client_general_formation_info(GeneralPto.teamGenerals.map((general) => ({ ...general, gid: "" })));
  vi.spyOn(Tools, "openLock").mockReturnValue("开服第3天开启");
  game.tap("weapons1");
  game.tap("force1");
  game.tap("horse4");
  expect([opened(), toasts, glows()]).toEqual([[], ["开服第3天开启"], [false, false, false]]);
});

test("five quick taps on the name open the console, in builds that aren't for players", async () => {
  await enter();
  const open = vi.spyOn(views, "showView").mockResolvedValue(undefined);
  const release = vi.spyOn(ClientConfig, "isRelease", "get").mockReturnValue(true);
  const taps = (count: number) => {
    for (let i = 0; i < count; i++) game.tap("playerName");
  };
  taps(5);
  release.mockReturnValue(false);
  taps(4);
  ServerClock.serverTime += 3;
  taps(4);
  expect(open).not.toHaveBeenCalled();
  taps(1);
  expect(open.mock.calls).toEqual([[ViewConfig.DEBUG]]);
});

test("the strip counts the current mission, claims it at a touch and goes on to the next", async () => {
  const view = await enter();
  const strip = () => game.text("missionPanel").replace(/<[^>]*>/g, "");
  expect([strip(), view.missionPanel.efft1.active]).toEqual([expect.stringMatching(/锻造5次神兵\([01]\/5\)/), false]);
  advance(game.server.playerOf("liu"), "OpenBoxTemplate", 5);
  EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, 5);
  game.step();
  expect([strip(), view.missionPanel.efft1.active]).toEqual([expect.stringContaining("(5/5)"), true]);
  const ingots = ItemPto.getItemCounts(101000);
  game.tap("missionBg");
  game.step();
  expect(ItemPto.getItemCounts(101000)).toBe(ingots + 38);
  expect(strip()).toContain("锻造3次神兵(0/3)");
  expect(MissionPto.mainId).toBe(181);
});

test("help is thanked for only when it was sent: once, with a line, and with somebody to help", async () => {
  const view = await enter();
  const help = vi.spyOn(LegionPto, "rpc_server_legion_help_do_help_all");
  const line = vi.spyOn(NetworkManager.getNet("default"), "isValid", "get").mockReturnValue(false);
  game.tap("btnLegionHelp");
  expect([help.mock.calls, toasts]).toEqual([[], []]);
  line.mockRestore();

  help.mockImplementationOnce(() => {});
  game.tap("btnLegionHelp");
  game.tapAt(view.btnLegionHelp.node.worldPosition.x, view.btnLegionHelp.node.worldPosition.y);
  game.server.control.push("liu", "rpc_client_legion_help_info", []);
  game.step();
  expect(toasts).toEqual([]);
  game.server.control.push("liu", "rpc_client_legion_help_do_help_all");
  game.step();
  expect([help.mock.calls.length, toasts, view.btnLegionHelp.node.active]).toEqual([1, ["协助成功"], false]);
  view.onClickHandler(view.btnLegionHelp);
  expect([help.mock.calls.length, toasts.length]).toEqual([1, 1]);
});

test("the newest line of the talk fits its room", async () => {
  const view = await enter();
  for (const channel of ChatPto.getMainChatTypes()) ChatPto.clearChannelRed(channel);
  const say = (channel: string, message: string, extra = {}) => {
    ChatPto.chatType = channel;
    const line = {
      id: 1,
      uid: 7,
      name: "阿斗",
      hostName: "柴桑",
      icon: "",
      avaFrame: 0,
      time: 1,
      message,
      type: 1,
      msgArgs: "",
      channel,
      uSend: 1,
      ...extra,
    };
    if (!ChatPto.getChatInfos(channel)) ChatPto.rpc_client_chat_init(channel, []);
    ChatPto.rpc_client_chat(channel, [line]);
    return view.chatLabel.text;
  };
  expect(say("1", "此间乐\r\n不思蜀")).toBe("[本服][阿斗]此间乐 不思蜀");
  expect(say("8", "一二三四五六七八九十十一")).toBe("[全服][柴桑][阿斗]一二三四五六七八九十");
  expect(say("8", "一二三四五六七八九🐎🐎")).toBe("[全服][柴桑][阿斗]一二三四五六七八九🐎");
  expect(say("2", "9", { type: 2 })).toBe("[军团][柴桑][阿斗][em]爱心");
  expect(view.lblChatNum.text).toBe("4");
  ChatPto.chatType = "1";
  ChatPto.newChat = null;
});

test("scrolling notices keep their distance and go when the last one has left", async () => {
  const view = await enter();
  const line = (content: string) => ({ id: 0, title: "", content, link: "" });
  GonggaoPto.rpc_client_gonggao_scroll(0, [line("第一条很长的公告内容"), line("第二条")]);
  const labels = () => view.noticeNode.children.filter((node) => node.active && node.name === "noticeLabel");
  expect([view.noticeNode.active, labels().length]).toEqual([true, 1]);
  while (labels().length < 2) game.step();
  const [first, second] = labels();
  expect(second!.x - first!.x - first!.width).toBeGreaterThanOrEqual(38);
  game.step(12);
  expect([view.noticeNode.active, GonggaoPto.tipsGG]).toEqual([false, []]);
});

test("a double tap on the stop of the commission doesn't set it up anew", async () => {
  await enter();
  MagicBoxPto.isRepeat = true;
  EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
  const open = vi.spyOn(views, "showView").mockResolvedValue(undefined);
  const { x, y } = middleOf(game.get("btnCloseSeting"));
  for (let taps = 2; taps; taps--) {
    game.tapAt(x, y);
    game.step(0.1);
  }
  expect([toasts, open.mock.calls]).toEqual([["委托结束了"], []]);
});

test("the finger points at the mission after half a minute, not while something else is shown or forging runs by itself", async () => {
  const view = await enter();
  const guide = vi.spyOn(GuideManager.ins, "startTaskGuide").mockImplementation(() => {});
  // In long frames, to be quick.
  const wait = (seconds: number) => {
    for (let i = 0; i < seconds * 4; i++) app.step(0.25);
  };
  wait(29);
  MagicBoxPto.isRepeat = true;
  EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
  wait(31);
  expect(guide).not.toHaveBeenCalled();
  game.tap("btnCloseSeting");
  expect([toasts, view.setAction.active]).toEqual([["委托结束了"], false]);
  wait(31);
  expect(guide.mock.calls.splice(0)).toEqual([[[116]]]);

  EventManager.Instance.emit(EventConfig.BOX_SETTING_UPDATE);
  await views.showView(ViewConfig.GAME_DESC);
  wait(31);
  expect(guide).not.toHaveBeenCalled();
  game.tap("btnClose");
  wait(31);
  expect(guide.mock.calls).toEqual([[[116]]]);
});
