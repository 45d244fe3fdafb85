/*
 * Checks the day's affairs by pushing server messages into a veteran's game, then reading
 * TreasureExplorePto and the screen. The first two tests look at the stored state, the last walks
 * through the purchase of an execution.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { useGame } from "#tests/game";
import { exploreCalls } from "./schema";
import { TreasureExplorePto as Affairs } from "./treasure_explore_pto";

const game = useGame({ player: "veteran" });

test("a record replaces its own affair only, and counts as dispatched while generals are on it", async () => {
  // An end time of 1 is long past, so general 7 alone makes affair 3 dispatched. Affair 21 is not
  // among the day's five, and its record is dropped instead of being appended.
  for (const eventId of [3, 21]) game.net.push(exploreCalls, "rpc_client_explore_info", { eventId, endTime: 1, gids: [7] });
  await game.play(0.1);
  expect(Affairs.getSysInfo()!.infos.map((affair) => Affairs.checkIsDispatched(affair))).toEqual([true, false, false, false, false]);
});

test("only a confirmed start uses an execution", async () => {
  game.net.push(exploreCalls, "rpc_client_explore_sys_info", { buyTimes: 2, exploreTimes: 0, infos: [] });
  // Result 0 changes nothing and result 1 counts one start, which leaves 2 - 1 = 1.
  for (const result of [0, 1]) game.net.push(exploreCalls, "rpc_client_explore_start", 3, result);
  await game.play(0.1);
  expect(Affairs.getLeftTimes()).toBe(1);
});

test("no execution can be bought; with a limit and a price the purchase asks first", async () => {
  await game.open(ViewConfig.TREASURE_MAIN_VIEW);
  game.tap(game.cell("treasure_main_view/itemTap", 1));
  await game.see("吴国征兵");
  game.tap("btnBuy");
  await game.play(0.3);
  expect(game.toasts).toEqual(["执行次数已达今日购买上限"]);

  const limit = vi.spyOn(Affairs, "getBuyMaxTimes").mockReturnValue(1);
  const price = vi.spyOn(Affairs, "getBuyTimesCost").mockReturnValue({ 101000: 50 });
  game.tap("btnBuy");
  await game.play(0.6);
  // The open offer already holds its id and amount, so restoring the two methods does not affect
  // the confirm.
  for (const spy of [limit, price]) spy.mockRestore();
  expect(game.text("sure_tip_view")).toContain("50元宝购买1次执行次数");
  game.tap("btnSure");
  await game.play(0.6);
  expect([game.net.sent(exploreCalls, "rpc_server_explore_buy_time").length, game.find("sure_tip_view")]).toEqual([1, null]);
});
