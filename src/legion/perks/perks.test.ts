/*
 * Plays the legion's perks from the player's side: calls for help, the shop, the daily sign-in and
 * the red dots that announce them. The tests drive one game through taps, commands, messages fed
 * in by hand and jumps of the clock, then compare texts, dots and the state of `LegionPto`.
 * Several hold back or lose messages to force an order of arrival. Within a test the steps build
 * on one another, so their order matters.
 */
import { expect, test } from "vitest";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { Button } from "#engine/input/button";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { ItemPto } from "#items/item_pto";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { give } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { MarketPto } from "#shop/market/market_pto";
import { marketCalls } from "#shop/market/schema";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { Legion_Op, LegionPto } from "../legion_pto";
import { legionCalls } from "../schema";
import { legionPerkCalls } from "./schema";

const game = useGame({ player: "veteran" });
const CONTRIBUTION = 103002;

/** Each row's count, and whether its button is live. */
const rows = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    const cell = game.cell("list", i);
    // "3/10次+" means three helps of ten and a live button. A row without the plus is either full
    // or already helped by the player, as "4/10次" is after the tap.
    return `${game.text(cell.find("lblCount")!)}${cell.find("btnHelp")!.getComponent(Button)!.enabled ? "+" : ""}`;
  });

test("any help button helps everyone who can still be helped, and they go to the end", async () => {
  await game.open(ViewConfig.LEGION_HELP);
  expect([rows(4), isLit(RedDotConfig.LEGION_HELP)]).toEqual([["3/10次+", "7/10次+", "0/10次+", "10/10次"], true]);
  game.tap(game.cell("list", 1).find("btnHelp")!);
  await game.play(0.3);
  // The tap was on the row with 7, yet 3, 7 and 0 have all risen by one and lost their buttons.
  // The row that was full from the start now leads, and the other three follow in their old order.
  expect([rows(4), isLit(RedDotConfig.LEGION_HELP)]).toEqual([["10/10次", "4/10次", "8/10次", "1/10次"], false]);
  // Calling the receiver directly plays the part of a server whose answer holds no entries.
  LegionPto.rpc_client_legion_help_list([]);
  await game.see("暂时没有成员请求协助");
});

test("another player hears the call and takes five minutes off the upgrade, once", async () => {
  const other = game.other();
  LegionPto.rpc_server_legion_help_send_help();
  await game.play(0.1);
  const [requests] = other.received(legionPerkCalls, "rpc_client_legion_help_info").at(-1)!;
  // Read before anybody helps, so that the end of the upgrade can be compared with its later
  // value.
  const { endTime } = MagicBoxPto.boxGrade!;
  // The player's own call is in the list that others receive, yet `needHelp` is false for it:
  // one's own call is not one to answer.
  expect([requests.at(-1), LegionPto.needHelp(game.player.uid)]).toEqual([{ uid: game.player.uid, endTime }, false]);
  // The second round must change nothing: 300 seconds come off, not 600.
  for (let i = 0; i < 2; i++) other.send(legionPerkCalls, "rpc_server_legion_help_do_help_all");
  expect(endTime - MagicBoxPto.boxGrade!.endTime).toBe(300);
});

test("a call that comes while the calls are being read is listed at once", async () => {
  const other = game.other();
  await game.open(ViewConfig.LEGION_HELP);
  const before = LegionPto.getHelpItemList()!.length;
  // The screen isn't opened again between the two counts, so the new call has to reach a list that
  // is already there.
  other.send(legionPerkCalls, "rpc_server_legion_help_send_help");
  await game.play(0.1);
  expect(LegionPto.getHelpItemList()).toHaveLength(before + 1);
});

test("the calls of members who leave go with them, and so does their dot", async () => {
  // Only a member of sufficient rank may dismiss others, so the player is made leader first.
  await game.command("$legion leader");
  await game.open(ViewConfig.LEGION_HELP);
  for (const { uid } of LegionPto.helpInfoList!) LegionPto.rpc_server_legion_operate(Legion_Op.KickOut, uid, 0);
  await game.play(0.1);
  // The uids dismissed come from `helpInfoList`. The member at 10/10 was not among them, so one
  // row stays, and with nobody left to help the dot goes out.
  expect([rows(1), LegionPto.getHelpItemList()!.length, isLit(RedDotConfig.LEGION_HELP)]).toEqual([["10/10次"], 1, false]);
});

test("perks that the login sends before the status light their dots when it comes", async () => {
  await game.command("$activity 60");
  // Holds the status back until `arrive()` is called, while the next line loses the client's own
  // request for it. Both must be in place before the restart, or the status could come before the
  // perks.
  const arrive = game.net.delay(legionCalls, "rpc_client_legion_my_status");
  game.net.lose(legionCalls, "rpc_server_legion_my_status");
  await game.restart();
  const lit = () => [RedDotConfig.LEGION_HELP, RedDotConfig.LEGION_RED_PACKET, RedDotConfig.LEGION_MISSION_GIFT].map(isLit);
  expect(lit()).toEqual([false, false, false]);
  arrive();
  expect(lit()).toEqual([true, true, true]);
});

test("perks that the server sends before the status of a new legion light their dots when it comes", async () => {
  await game.command("$activity 60");
  // The player has to be out of the legion first, so that joining brings a new status, which is
  // then held back.
  await game.command("$legion leave");
  const arrive = game.net.delay(legionCalls, "rpc_client_legion_my_status");
  await game.command("$legion join");
  const lit = () => [RedDotConfig.LEGION_HELP, RedDotConfig.LEGION_MISSION_GIFT].map(isLit);
  expect(lit()).toEqual([false, false]);
  arrive();
  expect(lit()).toEqual([true, true]);

  // The former legion's points light nothing in the next one.
  for (const word of ["leave", "join"]) {
    // With this message lost the client hears nothing of its points, so the gift's dot stays dark
    // only if the client itself has dropped the old 60. The loss is arranged again before each
    // command.
    game.net.lose(legionPerkCalls, "rpc_client_legion_active_info");
    await game.command(`$legion ${word}`);
  }
  expect(lit()).toEqual([true, false]);
});

test("calls for help end by themselves, each at its time", async () => {
  const now = ServerClock.serverTime;
  // The index serves as uid: call 0 ended five seconds ago, call 1 ends in 100 seconds and call 2
  // in 400. After 3 seconds of play and a jump of 100, call 1 is over; 301 more make 404, and call
  // 2 is over too.
  LegionPto.rpc_client_legion_help_info([-5, 100, 400].map((seconds, uid) => ({ uid, endTime: now + seconds })));
  const waiting = () => [[0, 1, 2].filter((uid) => LegionPto.needHelp(uid)), !!game.find("btnLegionHelp")];
  await game.play(3);
  expect(waiting()).toEqual([[1, 2], true]);
  await game.jump({ seconds: 100 });
  expect(waiting()).toEqual([[2], true]);
  await game.jump({ seconds: 301 });
  expect([waiting(), isLit(RedDotConfig.LEGION_HELP)]).toEqual([[[], false], false]);
});

test("the shop offers nothing for features that are still closed, and more as soon as one opens", async () => {
  await game.beginAs("newcomer");
  const offered = async (level: number): Promise<number[]> => {
    await game.command(`$level ${level}`);
    MarketPto.rpc_server_market_info(ShopType.LEGION_ID);
    await game.play(0.1);
    return MarketPto.getMarketInfo(ShopType.LEGION_ID)!.mps.map(({ reward }) => reward.id);
  };
  // These are the ids of what the products give, not of the products, so 103000 can stand here
  // twice.
  const goods = [103000, 103010, 103000, 108003, 200100];
  expect(await offered(14)).toEqual([...goods, 101001]);
  // The new 103017 comes before 101001 and not at the end, so the order of the goods is checked as
  // well.
  expect(await offered(31)).toEqual([...goods, 103017, 101001]);
});

test("the shop shows the holding, puts what is sold out last, and asks for new goods at midnight only while it is open", async () => {
  await game.open(ViewConfig.LEGION_SHOP);
  expect([game.text("lblNum"), isLit(RedDotConfig.LEGION_SHOP)]).toEqual(["560", true]);
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  // The product just bought stood in cell 0; sold out, it is now in cell 15. The next tap on cell
  // 0 therefore buys a different one.
  expect([game.text(game.cell("list", 15)), isLit(RedDotConfig.LEGION_SHOP)]).toEqual([expect.stringContaining("已售罄"), false]);
  give(game.player, "player.bornReward", { [CONTRIBUTION]: 40 });
  game.tap(game.cell("list", 0).find("btnGet")!);
  await game.play(0.5);
  game.tap("btnUse");
  await receive(game);
  // 560 held and 40 given make 600; the two purchases have cost 240 together.
  expect(game.text("legion_shop_view/lblNum")).toBe("360");

  const asked = () => game.net.sent(marketCalls, "rpc_server_market_info").filter(([type]) => type === ShopType.LEGION_ID).length;
  /** How often the shop is asked for around midnight: once in any case, when the server tells of the new day. */
  const overMidnight = async (): Promise<number> => {
    // Stops ten seconds before midnight. The 15 seconds played next reach past it by five, enough
    // for the shop's own request two seconds after midnight.
    await game.jump({ seconds: Tools.getTodayTime(24) / 1000 - ServerClock.serverTime - 10 });
    const before = asked();
    await game.play(15);
    return asked() - before;
  };
  expect(await overMidnight()).toBe(2);
  await game.toMain();
  // Opening sets a new timer and leaving must cancel it; a timer left behind would make the last
  // count 2 instead of 1.
  await game.open(ViewConfig.LEGION_SHOP);
  await game.toMain();
  expect(await overMidnight()).toBe(1);
});

test("a member signs in once a day, and the camp says when", async () => {
  game.tap("btnLegion");
  await game.play(0.5);
  expect([!!game.find("signRed"), isLit(RedDotConfig.LEGION_SIGN)]).toEqual([true, true]);
  game.tap("btnSign");
  await game.play(0.5);
  expect([game.text("lblDesc"), game.find("lblSign")]).toEqual(["每天可签到1次", null]);
  game.tap("btnGet");
  await receive(game);
  expect([ItemPto.getItemCounts(CONTRIBUTION), game.text("lblSign"), game.find("btnGet"), game.find("signRed")]).toEqual([
    660,
    "已签到",
    null,
    null,
  ]);
  // The window is still open from the day before, so the button has to return without opening it
  // again.
  await game.jump({ days: 1 });
  expect([!!game.find("btnGet"), !!game.find("signRed")]).toEqual([true, true]);
});

test("after leaving no dot of a perk is lit, whatever comes later; after joining they are again", async () => {
  const { LEGION_MISSION_SCORE, LEGION_MISSION_GIFT, LEGION_MISSION_RECEIVE, LEGION_HELP, LEGION_SHOP, LEGION_BARGAIN } = RedDotConfig;
  const dots: string[] = [LEGION_MISSION_SCORE, LEGION_MISSION_GIFT, LEGION_MISSION_RECEIVE, LEGION_HELP, LEGION_SHOP, LEGION_BARGAIN];
  dots.push(RedDotConfig.LEGION_BHHM_ONE);
  const givePlank = async (): Promise<void> => {
    await game.command(`$give ${LegionAllyPto.misc.buildCostItemId} 1`);
    await receive(game);
  };
  await givePlank();
  advance(game.player, "OpenBoxTemplate", 50);
  await game.command("$activity 60");
  await game.restart();
  // Filtering for dots that are not lit makes a failure name them. The red packets' dot is kept
  // out of `dots` because the last check, after joining again, expects no packets.
  expect([...dots, RedDotConfig.LEGION_RED_PACKET].filter((path) => !isLit(path))).toEqual([]);

  await game.command("$legion leave");
  expect([isLit(RedDotConfig.LEGION), game.find("btnLegionHelp"), game.find("btnLegionRedPacket")]).toEqual([false, null, null]);
  // Points, a check of the shop and a new plank all arrive after leaving; none of them may light
  // anything under the legion's dot.
  LegionPto.rpc_client_legion_active_info(0, 60);
  MarketPto.chcekRed();
  await givePlank();
  expect(isLit(RedDotConfig.LEGION)).toBe(false);
  await game.restart();
  expect(isLit(RedDotConfig.LEGION)).toBe(false);

  await game.command("$legion join");
  await game.play(0.5);
  expect([dots.filter((path) => !isLit(path)), LegionPto.packIdList]).toEqual([[], []]);
});
