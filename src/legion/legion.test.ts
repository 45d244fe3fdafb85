import { expect, test } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { MissionPto } from "#missions/mission_pto";
import { postLine } from "#server/features/social/channels";
import mail, { MailBox } from "#server/features/social/mail";
import { foundLegion, legionOf, legions } from "#server/world/legions";
import { ChatPto, ChatType } from "#social/chat/chat_pto";
import { systemTextOf } from "#social/chat/chat_text";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { isLit } from "#tests/shopping";
import { legionBargainCalls } from "./bargain/schema";
import { Legion_Op, Legion_Position, LegionPto } from "./legion_pto";
import { legionCalls } from "./schema";

const game = useGame({ player: "veteran" });
const isOpen = ({ viewName }: ViewEntry): boolean => ViewManager.Instance.isOpen(viewName);
const own = () => legionOf(game.server, game.player.uid)!;
const named = (name: string) => legions(game.server).find((legion) => legion.name === name)!;
const sentJoins = () => game.net.sent(legionCalls, "rpc_server_legion_request_join").map(([ids]) => ids);
const sentEdits = () => game.net.sent(legionCalls, "rpc_server_legion_edit").map(([request]) => request);
const isLive = (name: string): boolean => game.get(name).getComponent(Button)!.interactable;

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

/** The cell that shows this text. */
function rowOf(list: string, text: string) {
  const { count } = game.get(list).getComponent(List)!;
  for (let i = 0; i < count; i++) if (game.text(game.cell(list, i)).includes(text)) return game.cell(list, i);
  throw new Error(`No row of "${list}" shows "${text}"`);
}

async function choose(member: string, entry: number): Promise<void> {
  game.tap(rowOf("legion_info_view/list", member).find("btnCheck")!);
  game.tap(game.cell("listOp", entry));
  await game.play(0.6);
}

async function lookForLegion(): Promise<void> {
  await game.command("$legion leave");
  await tap("btnLegion");
}

async function enterTent(as: string): Promise<void> {
  await game.command(`$legion ${as}`);
  await tap("btnLegion", "btnInfo");
}

test("a free legion admits at once: the menu gives way to its camp, with its chat", async () => {
  await lookForLegion();
  await tap("btnAdd");
  game.tap(rowOf("legion_list_view/list", "竹林雅集").find("btnApply")!);
  await game.play(1);
  expect([isOpen(ViewConfig.LEGION_CREATE_MENU), game.text("lblName"), game.text("lblCounts")]).toEqual([false, "竹林雅集", "2/15"]);
  expect([GameConst.LEGION_ID, LegionPto.isLegion, game.text("chatLabel")]).toEqual([own().id, true, expect.stringContaining("加入")]);
  expect(game.net.sent(legionBargainCalls, "rpc_server_legion_bargaining_info")).not.toEqual([]);
});

test("the list pages, searches, and applies only where the player could join", async () => {
  named("虎牢义师").joinAuth = 1;
  await lookForLegion();
  expect([game.text("quaLabel"), isLive("btnSub"), isLive("btnAdd")]).toEqual(["1/2", false, true]);
  for (const name of ["赤壁水师", "陷阵营", "桃园盟"]) game.tap(rowOf("legion_list_view/list", name).find("btnApply")!);
  await game.play(2);
  expect(game.toasts).toEqual(["该军团已满员，无法申请", "军团最低战力要求99990000"]);
  expect(game.text(rowOf("legion_list_view/list", "桃园盟"))).toContain("已申请");
  await tap("一键申请", "一键申请");
  expect([sentJoins(), game.toasts.at(-1)]).toEqual([[["2"], ["1", named("青州兵").id]], "无能够加入的军团"]);

  game.type("editName", "水师");
  await tap("btnSearch", "btnSearch");
  expect([game.text("quaLabel"), isLive("btnAdd")]).toEqual(["1/1", false]);
  game.type("editName", "");
  expect([game.text("quaLabel"), game.net.sent(legionCalls, "rpc_server_legion_search").length]).toEqual(["1/2", 2]);

  await tap("btnAdd");
  await game.reconnect();
  await game.play(2);
  expect(game.text("quaLabel")).toBe("2/2");

  await game.jump({ seconds: 31 });
  await game.see("军团大帐");
  expect([LegionPto.myInfo!.name, named("青州兵").applicants.size]).toEqual(["桃园盟", 0]);
});

test("a legion's id may be any text", async () => {
  await lookForLegion();
  const { lsi } = LegionPto.getLegionItem("2")!;
  game.net.push(legionCalls, "rpc_client_legion_search", { name: "" }, [{ lsi: { ...lsi, legionId: "10-a7" }, request: 0 }]);
  await tap("申 请");
  expect(sentJoins()).toEqual([["10-a7"]]);
});

test("a new legion grows day by day until it can sign up for the contest", async () => {
  await lookForLegion();
  await tap("创建军团");
  game.type("editName", "新军");
  await tap("btnCreate", "btnSure");
  const sizes: number[] = [];
  for (let day = 1; day <= 3; day++) {
    await game.jump({ seconds: 30 });
    sizes.push(named("新军").members.size);
    await game.jump({ days: 1 });
  }
  expect(sizes).toEqual([4, 5, 6]);
});

test("a later founder's legion grows, too, when the first has all who had no place", async () => {
  const sizeAfter = (days: number, account: string): number => {
    const founder = game.other(account);
    game.server.command(founder.player, "legion leave");
    const legion = foundLegion(founder.player, account, "")!;
    founder.leave();
    for (; days; days--) {
      game.server.nextDay();
      game.server.forward(30);
    }
    return legion.members.size;
  };
  expect([sizeAfter(9, "caocao"), sizeAfter(5, "sunquan")]).toEqual([10, 5]);
});

test("founding needs a free name and the ingots; a refusal keeps what was typed", async () => {
  await lookForLegion();
  const ingots = ItemPto.getItemCounts(101000);
  await tap("创建军团");
  game.type("editName", " \u2060");
  await tap("btnCreate");
  expect([game.toasts, isLive("btnLeft")]).toEqual([["请输入军团名字"], false]);
  game.type("editPower", "-5");
  expect(game.get("editPower").getComponent(EditBox)!.text).toBe("0");
  game.type("editPower", `${2 ** 31 + 7}`);
  game.type("editName", "桃园盟");
  game.tap(game.cell("list", 1));
  await tap("btnRight", "btnCreate", "btnSure");
  expect([game.toasts.at(-1), ItemPto.getItemCounts(101000)]).toEqual(["该军团名字已被使用", ingots]);
  game.type("editName", "新军");
  await tap("btnCreate", "btnSure");
  await game.see("1/15");
  expect([game.toasts.at(-1), ItemPto.getItemCounts(101000), isOpen(ViewConfig.LEGION_CREATE)]).toEqual(["创建成功", ingots - 500, false]);
  expect(LegionPto.detailInfo).toMatchObject({ name: "新军", icon: "img_juntuanqz2", joinAuth: 1, joinForce: [1, 7] });
});

test("after a look at the other tab, neither page still shows half of what was filled in", async () => {
  await lookForLegion();
  const turnTo = async (tab: number) => {
    game.tap(game.cell("itemTap", tab));
    await game.play(0.5);
  };
  game.type("editName", "水师");
  await tap("btnSearch");
  await turnTo(1);
  game.type("editName", "新军");
  game.type("editPower", "5000");
  game.tap(game.cell("list", 1));
  await turnTo(0);
  expect([game.get("editName").getComponent(EditBox)!.text, game.text("list").includes("桃园盟")]).toEqual(["", true]);
  await turnTo(1);
  expect(["editName", "editPower"].map((field) => game.get(field).getComponent(EditBox)!.text)).toEqual(["", ""]);
});

test("the leader accepts, promotes, dismisses and expels another player, who hears of each at once", async () => {
  const other = game.other();
  const status = () => other.received(legionCalls, "rpc_client_legion_my_status").at(-1)![0];
  game.server.command(other.player, "legion leave");
  await enterTent("leader");
  await choose(LegionPto.memberList![1]!.name, 1);
  own().joinAuth = 1;
  await tap("btnRequest");
  other.send(legionCalls, "rpc_server_legion_request_join", [own().id]);
  expect(game.find("requestRed")).toBeTruthy();
  const { name } = LegionPto.requesList![0]!;
  await tap("btnAgree");
  expect([status().pos, game.text("nodeEmpty"), isLit(RedDotConfig.LEGION_REQUEST_JOIN)]).toEqual([3, "暂无入团申请", false]);
  await tap("btnClose");
  expect(game.text("lblCounts")).toBe("19/20");

  await choose(name, 1);
  await tap("btnSure");
  expect([status().pos, game.text(game.cell("list", 1))]).toEqual([Legion_Position.Deputy, expect.stringContaining(name)]);
  await choose(name, 1);
  expect(status().pos).toBe(Legion_Position.Member);
  await choose(name, 3);
  expect(game.text()).toContain(`是否要将【${name}】踢出军团`);
  await tap("btnSure");
  expect([status().legionId, game.text("lblCounts")]).toEqual(["", "18/20"]);
  const news = ["成为了新的副团长。", "不再担任副团长。", "被请离了军团。"].map((what) => name + what);
  expect(ChatPto.getChatInfos(ChatType.LEGION)!.slice(-3).map(systemTextOf)).toEqual(news);
});

test("whoever asks to join, or is a member, can be looked at by a tap on the head", async () => {
  await enterTent("leader");
  await game.command("$legion apply");
  const look = async (list: string): Promise<void> => {
    const row = game.cell(list, 1);
    game.tap(row.find("headImg")!);
    await game.play(0.5);
    expect(game.text("player_info_view/playerName")).toBe(game.text(row.find("lblName")!));
    await tap("player_info_view/btnClose");
  };
  await look("legion_info_view/list");
  await tap("btnRequest");
  await look("legion_apply_view/list");
});

test("on a slow line whoever taps on until an applicant has left the list answers him once", async () => {
  await enterTent("leader");
  await game.command("$legion apply");
  await tap("btnRequest");
  const arrive = [game.net.delay(legionCalls, "rpc_server_legion_operate"), game.net.delay(legionCalls, "rpc_client_legion_request_list")];
  for (const next of arrive) {
    for (let taps = 3; taps; taps--) {
      game.tap(game.cell("legion_apply_view/list", 0).find("btnAgree")!);
      await game.play(0.6);
    }
    next();
  }
  expect(game.net.sent(legionCalls, "rpc_server_legion_operate")).toHaveLength(1);
});

test("an application that comes while others are being read goes on top, where a finger on its way to another answers nobody", async () => {
  const other = game.other();
  game.server.command(other.player, "legion leave");
  await enterTent("leader");
  await game.command("$legion apply");
  await tap("btnRequest");
  await game.play(2);
  other.send(legionCalls, "rpc_server_legion_request_join", [own().id]);
  await game.play(0.2);
  game.tap(game.cell("legion_apply_view/list", 0).find("btnAgree")!);
  expect(game.net.sent(legionCalls, "rpc_server_legion_operate")).toEqual([]);
  expect(LegionPto.requesList![0]!.uid).toBe(other.player.uid);
});

test("whoever is promoted gets the buttons, and whoever is expelled keeps no screen, dot or chat of the legion", async () => {
  const other = game.other();
  game.server.command(other.player, "legion leader");
  const operate = (op: Legion_Op, uid = game.player.uid) => other.send(legionCalls, "rpc_server_legion_operate", op, uid, 0);
  const buttons = () => ["btnRequest", "btnManager", "btnHead"].filter((name) => game.find(name));
  await enterTent("join");
  expect(buttons()).toEqual([]);
  operate(Legion_Op.Demoted, LegionPto.memberList![1]!.uid);
  operate(Legion_Op.Promotion);
  expect(buttons()).toEqual(["btnManager", "btnHead"]);
  other.send(legionCalls, "rpc_server_legion_edit", { icon: "img_juntuanqz1", name: "明日点卯", joinAuth: 0, joinForce: [0, 0] });
  expect([game.text("lblNotice"), !!game.find("noticeRed")]).toEqual(["公告: 明日点卯", true]);

  RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_BRAWL_ACHIEVE_PERSON, 1);
  for (const screen of [ViewConfig.LEGION_SIGN, ViewConfig.LEGION_BOSS, ViewConfig.LEGION_BOSS_BUFF]) await game.open(screen);
  operate(Legion_Op.KickOut);
  await game.play(1);
  expect([ViewManager.Instance.getTopView()!.viewInfo, game.toasts]).toEqual([ViewConfig.MAIN, ["您已成为副团长", "您已被请离军团"]]);
  // Below 0 it would hide the next one.
  expect(RedDotManager.Instance.getRedPointCnt(RedDotConfig.LEGION_BRAWL)).toBe(0);
  expect([GameConst.LEGION_ID, ChatPto.getChatInfos(ChatType.LEGION)?.length ?? 0, isLit(RedDotConfig.LEGION)]).toEqual(["", 0, false]);
  await game.jump({ days: 1 });
  expect(isLit(RedDotConfig.LEGION)).toBe(false);
});

test("a new notice is unread until the tent has been closed", async () => {
  const other = game.other();
  game.server.command(other.player, "legion deputy");
  other.send(legionCalls, "rpc_server_legion_edit", { icon: "img_juntuanqz1", name: "新告示", joinAuth: 0, joinForce: [0, 0] });
  await tap("btnLegion");
  expect(game.find("infoRed")).toBeTruthy();
  await tap("btnInfo", "btnClose");
  expect(game.find("infoRed")).toBeNull();
});

test("only a leader who has long been away loses the legion; leaving warns of unopened packets", async () => {
  const other = game.other();
  game.server.command(other.player, "legion leader");
  await enterTent("join");
  const { name } = LegionPto.memberList![0]!;
  await choose(name, 1);
  expect([game.toasts, game.find("listOp")]).toEqual([["军团长离线超过1天才能抢占"], null]);
  other.leave();
  await game.jump({ days: 1, minutes: 1 });
  await choose(name, 1);
  expect(LegionPto.myInfo!.pos).toBe(Legion_Position.Leader);
  expect(other.player.of(mail).boxes[MailBox.SYSTEM].at(-1)!.title.msg).toBe("军团长易位");
  await choose(LegionPto.memberList![0]!.name, 0);
  expect(game.text().replaceAll("\n", "")).toContain("您还有未开启的军团红包");
  await tap("btnSure");
  expect([game.net.sent(legionCalls, "rpc_server_legion_operate").at(-1), LegionPto.inLegion()]).toEqual([[Legion_Op.Leave, 0, 0], false]);
});

test("the server lets no member do what only those above may", () => {
  const other = game.other();
  const before = structuredClone([...own().members]);
  for (const op of [Legion_Op.KickOut, Legion_Op.Transfer, Legion_Op.Promotion])
    other.send(legionCalls, "rpc_server_legion_operate", op, game.player.uid, 2);
  other.send(legionCalls, "rpc_server_legion_edit", { icon: "img_juntuanqz2", name: "", joinAuth: 0, joinForce: [0, 0] });
  expect([[...own().members], own().icon]).toEqual([before, "img_juntuanqz1"]);
});

test("management closes only on a saved change, refuses a power that is no number, and asks before it drops anything", async () => {
  await enterTent("deputy");
  await tap("btnManager", "btnSure");
  expect([isOpen(ViewConfig.LEGION_MANAGER), sentEdits()]).toEqual([false, []]);

  await tap("btnManager", "btnRevise");
  game.type("editNotice", "三日一操");
  game.type("editBox", "1-2");
  await tap("btnSure");
  expect([game.toasts, sentEdits()]).toEqual([["战力限制请填写数字"], []]);
  game.type("editBox", "");
  game.net.refuse(legionCalls, "rpc_server_legion_edit", "rpc_client_legion_edit", 0);
  await tap("btnSure");
  expect([game.toasts.at(-1), game.text("legion_manager_view/lblNotice")]).toEqual(["保存失败，请重试", "三日一操"]);
  await tap("btnClose");
  await game.see("尚未保存");
  await tap("btnCancel", "btnSure");
  expect([isOpen(ViewConfig.LEGION_MANAGER), game.text("lblNotice")]).toEqual([false, "公告: 三日一操"]);
  expect(sentEdits().at(-1)).toEqual({ icon: "img_juntuanqz1", name: "三日一操", joinAuth: 0, joinForce: [0, 0] });

  await tap("btnManager", "btnRight", "btnClose", "sure_tip_view/btnSure");
  expect([isOpen(ViewConfig.LEGION_MANAGER), own().joinAuth]).toEqual([false, 0]);
});

test("of two officers who change the settings at once neither undoes what the other has changed", async () => {
  const other = game.other();
  game.server.command(other.player, "legion leader");
  await enterTent("deputy");
  await tap("btnManager", "btnRight");
  other.send(legionCalls, "rpc_server_legion_edit", { icon: "img_juntuanqz1", name: "明日点卯", joinAuth: 0, joinForce: [0, 0] });
  await game.play(0.3);
  expect(game.text("legion_manager_view/lblNotice")).toBe("明日点卯");
  await tap("btnSure");
  expect([own().intro, own().joinAuth]).toEqual(["明日点卯", 1]);
});

test("after a broken line management asks before it drops a change, unless that was saved all the same", async () => {
  await enterTent("deputy");
  await tap("btnManager", "btnRight");
  game.net.lose(legionCalls, "rpc_server_legion_edit");
  await tap("btnSure");
  await game.reconnect();
  await game.play(1);
  await tap("btnClose");
  expect([isOpen(ViewConfig.LEGION_MANAGER), own().joinAuth]).toEqual([false, 1]);

  await tap("btnManager", "btnLeft");
  game.net.refuse(legionCalls, "rpc_server_legion_edit");
  await tap("btnSure");
  await game.reconnect();
  await game.play(1);
  await tap("btnClose");
  await game.see("尚未保存");
});

test("a refused emblem stays chosen, and a saved one leaves the notice alone", async () => {
  await enterTent("deputy");
  const { intro } = own();
  await tap("btnHead");
  game.tap(game.cell("list", 1));
  game.net.refuse(legionCalls, "rpc_server_legion_edit", "rpc_client_legion_edit", 0);
  await tap("btnSure", "btnSure");
  expect([isOpen(ViewConfig.LEGION_CHANGE_AVTAR), LegionPto.myInfo!.icon, own().intro]).toEqual([false, "img_juntuanqz2", intro]);
  expect(game.toasts).toEqual(["保存失败，请重试"]);
});

test("the tent follows the legion's experience up to the last level", async () => {
  await enterTent("exp 800");
  expect(game.text("legion_info_view")).toContain("7级\n20/1400");
  await game.command("$legion exp 99999");
  expect(game.text("legion_info_view")).toContain("16级\n满级");
});

test("another legion's screen, reached from the rank, draws only that legion's replies", async () => {
  await tap("btnLegion", "btnRank");
  expect(game.text("legion_rank_view")).toMatch(/虎牢义师 {2}6级\n排名：\d/);
  game.tap(rowOf("legion_rank_view/list", "桃园盟"));
  await game.play(0.6);
  const before = game.text("legion_other_view");
  await game.command("$legion leader");
  await game.command("$legion exp 1");
  expect([game.text("legion_other_view"), game.find("btnApply"), LegionPto.detailInfo!.name]).toEqual([before, null, "虎牢义师"]);
  expect(before).toContain("成员：18/23");
});

test("the camp previews the chat, counts the bargain down, and guards the boss", async () => {
  await tap("btnLegion");
  const other = game.other();
  const previews = {
    "一二\n三<b>": "一二 三<b>",
    一二三四五六七八九十一二三四: "一二三四五六七八九十一二三四",
    一二三四五六七八九十一二三四五: "一二三四五六七八九十一二三四...",
  };
  for (const [message, shown] of Object.entries(previews)) {
    postLine(other.player, ChatType.LEGION, { message, typed: true });
    game.step();
    expect(game.text("chatLabel")).toBe(`[军团] ${shown}`);
  }
  game.net.push(legionBargainCalls, "rpc_client_legion_bargaining_info", { endTs: ServerClock.serverTime + 90 });
  expect(game.text("lblBargainTime")).toBe("01:30");
  game.net.push(legionBargainCalls, "rpc_client_legion_bargaining_info", { endTs: ServerClock.serverTime - 1 });
  expect(game.find("lblBargainTime")).toBeNull();

  LegionBossPto.bossInfo = { ...LegionBossPto.bossInfo!, newFightTime: ServerClock.serverTime + 60 };
  await tap("btnBoss");
  await game.jump({ days: 5 });
  await tap("btnBoss");
  expect(game.toasts).toEqual(["新成员需要次日才能参与此玩法！", "军团挑战时间为周一至周五"]);
});

test("the guide leads to the legions, and the main mission counts the visit", async () => {
  await game.command("$legion leave");
  await game.command("$mission 79");
  await playGuide(game, 17);
  expect([isOpen(ViewConfig.LEGION_CREATE_MENU), MissionPto.getMissionObj("xs1079")?.isCanReceive]).toEqual([true, true]);
});
