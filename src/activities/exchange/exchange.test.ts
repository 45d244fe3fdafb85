/*
 * Plays the exchange views against a test server: the vault of levels, the plain grid and the
 * bookkeeping behind them. `offer` pushes a list of offers as the server would, the tests then
 * read cells or tap their buttons, and `sent` shows which requests went out. Expected levels and
 * prices come from the exchange table, where 40 to 42 are level 1, 43 to 45 level 2 and 46 to 48
 * level 3.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { legionAllyCalls } from "#legion_events/alliance/schema";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { useGame } from "#tests/game";
import { ACT_Id } from "../act_id";
import { weeklyActCalls } from "../weekly/schema";
import { WeeklyActPto } from "../weekly_act_pto";
import { WeeklyActExchangeItem } from "./weekly_act_exchange_item";

const game = useGame({ player: "veteran" });
const sent = () => game.net.sent(weeklyActCalls, "rpc_server_weekly_act_exchange");

function offer(actId: number, ...ids: number[]): void {
  // Offer 41 is the sold out one; the others have two left.
  const entries = ids.map((exchangeId) => ({ exchangeId, leftCnt: exchangeId === 41 ? 0 : 2 }));
  game.net.push(weeklyActCalls, "rpc_client_weekly_act_exchange_list", entries, actId);
  game.step();
}

test("a vault groups its offers by level, sells those that are open and tells what opens the others", async () => {
  await game.command("$give 112009 10");
  await game.toMain();
  await game.open(ViewConfig.TREWA_HUNT_EXCHANGE, { actId: ACT_Id.TREA_HUNT });
  expect(game.text("nodeEmpty")).toBe("宝库暂未开启");
  // The ids come out of order, and 999 has no row in the table, so it must vanish. What remains
  // gives six rows, with titles at 0, 2 and 4 and the offers below each.
  offer(ACT_Id.TREA_HUNT, 46, 41, 999, 40, 43);
  expect([0, 2, 4].map((i) => game.text(game.cell("list", i)))).toEqual(["1级宝库", "兑换1次1级宝库奖励解锁", "兑换1次2级宝库奖励解锁"]);
  game.tap(game.cell("list", 5).find("item_0")!.find("btnGet")!);
  // A locked offer answers the tap with a toast and sends nothing.
  expect([game.toasts.at(-1), sent()]).toEqual(["兑换1次2级宝库奖励解锁", []]);

  const [open, soldOut] = game.cell("list", 1).find("nodeItems")!.children;
  expect([game.text(open!), game.text(soldOut!)]).toEqual([expect.stringContaining("限兑2次"), expect.stringContaining("已售罄")]);
  expect(soldOut!.find("btnGet")!.getComponent(Button)!.gray).toBe(true);
  // The request is lost, so the second tap falls while the first is unanswered. Ten of the
  // currency would pay for two exchanges at 4, so the price is not what holds it back.
  game.net.lose(weeklyActCalls, "rpc_server_weekly_act_exchange");
  game.tap(open!.find("btnGet")!);
  game.tap(open!.find("btnGet")!);
  expect(sent()).toEqual([[40]]);
  await game.play(5);

  // The open view must retitle level 2 by itself when this arrives.
  game.net.push(weeklyActCalls, "rpc_client_trea_hunting_info", 0, 2, 0);
  expect(game.text(game.cell("list", 2))).toBe("2级宝库");
});

test("a double tap exchanges once, however quick the answer is", async () => {
  await game.command("$give 112009 100");
  await game.toMain();
  await game.open(ViewConfig.TREWA_HUNT_EXCHANGE, { actId: ACT_Id.TREA_HUNT });
  offer(ACT_Id.TREA_HUNT, 40);
  for (let taps = 2; taps; taps--) {
    // The cell is looked up for each tap, as an answer in between may have rebuilt the list. Stock
    // and currency would allow a second exchange.
    game.tap(game.cell("list", 1).find("btnGet")!);
    game.step(0.1);
  }
  expect(sent()).toEqual([[40]]);
});

test("a level is as high as its lines, and its spare cells are used again", async () => {
  await game.open(ViewConfig.TREWA_HUNT_EXCHANGE, { actId: ACT_Id.TREA_HUNT });
  offer(ACT_Id.TREA_HUNT, 40, 40, 40, 41, 42, 42, 42);
  // Copied, so that the comparison below still has the cells that the shorter list gives back.
  const cells = [...game.cell("list", 1).find("nodeItems")!.children];
  // Seven offers of level 1, repeated ids included, take three lines of 304 with two gaps of 8.
  expect(game.cell("list", 1).height).toBe(3 * 304 + 2 * 8);
  offer(ACT_Id.TREA_HUNT, 40, 42, 43);
  expect([game.cell("list", 1).height, cells.includes(game.cell("list", 3).find("item_0")!)]).toEqual([304, true]);
});

test("a game of rounds names the round that opens an offer; the alliance has a table and a request of its own", async () => {
  await game.command("$give 103024 10");
  await game.toMain();
  // Pushed before the view opens, which must then find the list waiting. Sorted by id, 46 is in
  // cell 1, and its level is 3.
  offer(ACT_Id.GUY_HUNT, 46, 40);
  await game.open(ViewConfig.WEEKLY_ACT_EXCHANGE, { actId: ACT_Id.GUY_HUNT });
  expect([game.text(game.cell("list", 1)), game.cell("list", 1).find("btnGet")!.active]).toEqual([
    expect.stringContaining("第3轮寻访开放"),
    false,
  ]);

  LegionAllyPto.exUnlockLv = 1;
  const cell = game.cell("list", 0);
  // The same cell is handed an offer of the alliance, so both its table and its request must
  // change with the activity.
  cell.getComponent(WeeklyActExchangeItem)!.updateData(ACT_Id.BHHM, { exchangeId: 1, leftCnt: 1 });
  game.net.refuse(legionAllyCalls, "rpc_server_legion_ally_exchange");
  game.tap(cell.find("btnGet")!);
  expect(game.net.sent(legionAllyCalls, "rpc_server_legion_ally_exchange")).toEqual([[1]]);
  await game.play(5);
});

test("only a confirmed exchange lowers what is left, in the list of the offer's own activity", () => {
  offer(ACT_Id.MILLION_FORGE, 40, 42);
  // The answer names the offer but no activity. Offer 42 must go from 2 to 1, not to 0, over the
  // two results.
  for (const result of [0, 1]) game.net.push(weeklyActCalls, "rpc_client_weekly_act_exchange", result, 42);
  expect(WeeklyActPto.getExchangeList(ACT_Id.MILLION_FORGE).map(({ leftCnt }) => leftCnt)).toEqual([2, 1]);
});
