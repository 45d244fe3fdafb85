/*
 * Plays the legion's tasks, boxes and gift through the real screens, with a server in the same
 * process. Commands and jumps in time set the scene, taps on named nodes do the work, and the
 * checks compare red dots, texts, calls sent and ingots spent. Some tests feed LegionPto directly
 * or hold back an answer, to reach orders of events that ordinary play seldom brings.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import { missionCalls } from "#missions/schema";
import { take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { Legion_Op, LegionPto } from "../legion_pto";
import { legionPerkCalls } from "../perks/schema";

const game = useGame({ player: "veteran" });
const { LEGION_MISSION_SCORE: SCORE, LEGION_MISSION_GIFT: GIFT, LEGION_MISSION_RECEIVE: RECEIVE } = RedDotConfig;
const ingots = (): number => ItemPto.getItemCounts(101000);
/**
 * Counts the orders sent, whether or not the server granted them.
 */
const purchases = (): number => game.net.sent(legionPerkCalls, "rpc_server_legion_active_buy_gift").length;

/**
 * The half second after each tap lets a view open or an answer arrive before the next tap.
 */
async function press(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.5);
  }
}

/**
 * Counts the forging on both sides: advance tells the server, the event tells the client. With
 * just one of them, screen and server would disagree about what is done.
 */
function forge(times: number): void {
  advance(game.player, "OpenBoxTemplate", times);
  EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, times);
}

test("a dot is lit for a box that is reached and not taken, and for the cheap gift until it is bought", () => {
  // Each row changes what decides a dot: at 25 points box 20 is still open in the second row and
  // taken in the third; at 59 the gift is dear, at 60 cheap; in the last row it is bought, while
  // the boxes remain.
  const cases: [active: number, took: number[], bought: number, dots: boolean[]][] = [
    [9, [], 0, [false, false]],
    [25, [10], 0, [true, false]],
    [25, [10, 20], 0, [false, false]],
    [59, [10, 20, 30, 45], 0, [false, false]],
    [60, [10, 20, 30, 45], 0, [false, true]],
    [60, [], 1, [true, false]],
  ];
  for (const [active, took, bought, dots] of cases) {
    // Called as if the server had sent them: the bought flag comes first, then the points.
    LegionPto.rpc_client_legion_active_info(bought, active);
    LegionPto.rpc_client_legion_active_drawed(took);
    expect([isLit(SCORE), isLit(GIFT)], `${active} points, ${took}`).toEqual(dots);
  }
});

test("the points that other members earn meanwhile make the gift cheap, too", async () => {
  // The command adds points, so the difference is passed; this leaves the legion one short of 60.
  await game.command(`$activity ${59 - LegionPto.active!}`);
  expect(isLit(GIFT)).toBe(false);
  await game.jump({ hours: 1 });
  expect(isLit(GIFT)).toBe(true);
});

test("in a newcomer's small legion, too, the day's work makes the gift cheap", async () => {
  await game.beginAs("newcomer");
  for (const line of ["$level 14", "$legion join"]) await game.command(line);
  // Stops half an hour short of the twelve that would reach midnight, when the points start again
  // from 0.
  await game.jump({ hours: 11, minutes: 30 });
  expect(LegionPto.active).toBeGreaterThanOrEqual(60);
});

test("what an expelled member has earned stays: the gift still costs what its screen says", async () => {
  await game.command("$legion leader");
  await game.command(`$activity ${60 - LegionPto.active!}`);
  await game.open(ViewConfig.LEGION_INFO);
  // Slice makes a copy, so the loop keeps its three members even if the list changes while they
  // are expelled.
  for (const { uid } of LegionPto.memberList!.slice(-3)) LegionPto.rpc_server_legion_operate(Legion_Op.KickOut, uid, 0);
  await game.open(ViewConfig.LEGION_GIFT);
  const before = ingots();
  game.tap("btnSure");
  await receive(game);
  // The points stay at 60 although three members are gone, and 660 is charged, not 6600.
  expect([LegionPto.memberList!.length, LegionPto.active, before - ingots()]).toEqual([15, 60, 660]);
});

test("whoever buys at the discount's last moment, and comes too late, isn't charged the full price", async () => {
  const other = game.other();
  // Takes the clock to the next day, when yesterday's points no longer count.
  await game.jump({ hours: 12 });
  other.send(legionPerkCalls, "rpc_server_legion_active_buy_gift");
  // The single answer is 0, not bought, so the order was not carried out at the full price.
  expect(other.received(legionPerkCalls, "rpc_client_legion_active_buy_gift")).toEqual([[0]]);
});

test("one tap claims all tasks that are done; their points reach every member, and the next day starts anew", async () => {
  const other = game.other();
  await game.open(ViewConfig.LEGION_MISSION);
  const before = LegionPto.active!;
  forge(20);
  await game.play(0.3);
  // 20 of 50 forgings: the first task is under way and still shows its bar.
  expect(game.text(game.cell("list", 0))).toMatch(/锻造50次\n20\/50/);
  forge(100);
  await game.play(0.3);
  // 120 forgings in all finish the tasks for 50 and for 100, so the dot is lit and the first row
  // has no bar.
  expect([isLit(RECEIVE), game.cell("list", 0).find("barTime")!.active]).toEqual([true, false]);
  game.tap(game.cell("list", 1).find("btnGet")!);
  await receive(game);
  // The tap was on the second row, yet one request carries both finished tasks.
  expect(game.net.sent(missionCalls, "rpc_server_mission_complete")).toEqual([[["lg1001", "lg1002"]]]);
  expect([game.text("lblScore"), isLit(RECEIVE)]).toEqual([`${before + 2}`, false]);
  // The other member gets the same total, with 0 for a gift that this member hasn't bought.
  expect(other.received(legionPerkCalls, "rpc_client_legion_active_info").at(-1)).toEqual([0, before + 2]);
  // Claimed tasks sink to the end: the one for 200 now leads with 120, and the one for 100 is last
  // of the eight.
  expect([game.text(game.cell("list", 0)), game.text(game.cell("list", 7))]).toEqual([
    expect.stringContaining("120/200"),
    expect.stringMatching(/锻造100次[^]*已领取/),
  ]);

  // Five seconds past midnight, so that the new day has surely begun; the screen stays open and
  // must refresh itself.
  await game.jump({ hours: 12, seconds: 5 });
  await game.play(2);
  expect([game.text("lblScore"), game.text(game.cell("list", 0))]).toEqual(["0", expect.stringContaining("0/50")]);
});

test("the tasks' dot doesn't hang on whether the legion or its tasks come first", async () => {
  forge(100);
  await game.play(0.3);
  const status = LegionPto.myInfo!;
  // Plays the case where the tasks are known before the membership: without myInfo the dot must
  // stay dark.
  LegionPto.myInfo = undefined;
  MissionPto.checkLegionMissionRed();
  expect(isLit(RECEIVE)).toBe(false);
  // The membership arrives later and has to light the dot by itself, with no further news of the
  // tasks.
  LegionPto.rpc_client_legion_my_status(status);
  expect(isLit(RECEIVE)).toBe(true);
});

test("boxes stand at their share of the bar; one that is earned is claimed once, the others show what they hold", async () => {
  await game.open(ViewConfig.LEGION_MISSION);
  const strip = game.get("boxNode");
  // Turns each box's place back into points: a box at three quarters of the width gives 45.
  expect(strip.children.map(({ x }) => Math.round((60 * x) / strip.width))).toEqual([10, 20, 30, 45]);
  expect(game.get("barReward").getComponent(ProgressBar)!.progress).toBeCloseTo(LegionPto.active! / 60);
  const before = ingots();
  // Holds the answer back, so that the second tap falls while the claim is still waiting.
  const release = game.net.delay(legionPerkCalls, "rpc_client_legion_active_drawed");
  const { x, y } = middleOf(strip.children[1]!);
  for (let taps = 2; taps; taps--) game.tapAt(x, y);
  release();
  await receive(game);
  // Two taps made one claim, for box 20, and its 40 ingots came once.
  expect([game.net.sent(legionPerkCalls, "rpc_server_legion_active_draw_reward"), ingots() - before]).toEqual([[[20]], 40]);
  // Box 10 was left alone: the boxes can be claimed in any order.
  expect(LegionPto.drawedActiveReward).toEqual([20]);
  // Box 45 isn't reached yet, so the tap opens the preview and its title.
  game.tap(strip.children[3]!);
  await game.see("军团活跃度达到45可领取");
});

test("the gift asks before its list price is paid, and a refusal leaves it on offer", async () => {
  await game.open(ViewConfig.LEGION_MISSION);
  await press("iconGift");
  expect(game.text("legion_gift_view")).toMatch(/完成军团任务享受1折特惠[^]*6600[^]*礼包剩余时间：/);
  await press("btnSure");
  expect([game.text(), purchases()]).toEqual([expect.stringContaining("是否确认原价购买？"), 0]);
  // Makes the server answer the next order with 0, as for a purchase that failed.
  game.net.refuse(legionPerkCalls, "rpc_server_legion_active_buy_gift", "rpc_client_legion_active_buy_gift", 0);
  await press("btnSure");
  // The order went out, but the mark for a bought gift is still hidden, so it isn't found.
  expect([purchases(), game.find("lblBuy")]).toEqual([1, null]);
  // Leaves 6599 ingots, one too few for the list price.
  take(game.player, { 101000: ingots() - 6599 });
  await game.play(0.1);
  await press("btnSure");
  // Too few ingots stop the click before the confirmation, so the count stays at the one earlier
  // order.
  expect([game.text().includes("原价购买"), purchases()]).toEqual([false, 1]);
});

test("enough activity lowers the open gift's price at once; it is sold once, and its time runs on past midnight", async () => {
  await game.open(ViewConfig.LEGION_GIFT);
  // Reaches 60 points while the view is open, so the price has to change through the event.
  await game.command(`$activity ${60 - LegionPto.active!}`);
  expect([game.text("lblCost"), game.text("lblOriginal"), game.text("lblTime1"), isLit(GIFT)]).toEqual([
    "660",
    "6600",
    "折扣剩余时间：",
    true,
  ]);
  const before = ingots();
  game.tap("btnSure");
  await receive(game);
  // A second press on the bought gift must do nothing, because its button is switched off.
  await press("btnSure");
  expect([before - ingots(), purchases(), game.text("lblBuy"), isLit(GIFT)]).toEqual([660, 1, "已购买", false]);
  // The end of the day less the server's time, both in seconds, lands right on midnight.
  await game.jump({ seconds: Tools.getTodayTime(24) / 1000 - ServerClock.serverTime });
  // Long enough for the countdown to end, wait its second and start again towards the next
  // midnight.
  await game.play(4);
  expect(game.text("lblTime")).toMatch(/^23:59:5\d$/);
});
