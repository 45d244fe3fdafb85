import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { Toggle } from "#engine/input/toggle";
import { expect, test } from "vitest";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { countOf, give, take } from "#server/features/items/items";
import { ItemPto } from "#items/item_pto";
import { userCmdCalls } from "#login/schema";
import { AdventurePto } from "./adventure_pto";
import { adventureCalls } from "./schema";

const game = useGame({ player: "veteran" });

const STRENGTH = 103016;

async function openWith(strength: number): Promise<void> {
  take(game.player, { [STRENGTH]: countOf(game.player, STRENGTH) });
  if (strength) give(game.player, "adv.adventure", { [STRENGTH]: strength });
  await game.open(ViewConfig.ADVENTURE_VIEW);
  await game.play(0.5);
}

test("ten travels at once are remembered, cost ten, and take no second tap", async () => {
  await game.command("$level 120");
  await game.toMain();
  await openWith(14);
  expect(game.find("lblTime")).toBeNull();
  for (const name of ["tgBatch", "btnAdventure", "btnAdventure"]) game.tap(name);
  await game.see("真是个好地方");
  expect([AdventurePto.leftStrength, game.host.storage.get(`adventure_batch_${game.player.uid}`)]).toEqual([4, "1"]);
});

test("without strength nothing is sent; time and pills bring it back", async () => {
  await openWith(0);
  game.tap("btnAdventure");
  expect([game.toasts.at(-1), isLit(RedDotConfig.MAIN_PLAY_ADVENTURE)]).toEqual(["体力不足", false]);
  await game.jump({ minutes: 31 });
  await game.see("体力：1/14");
  game.tap("btnAddStrength");
  await game.play(0.5);
  for (const name of ["btnSub", "btnAdd", "btnUse"]) game.tap(name);
  await game.see("体力：29/14");
});

test("the first new point lights the red dot though the screen is closed", async () => {
  await openWith(0);
  await game.toMain();
  expect(isLit(RedDotConfig.MAIN_PLAY_ADVENTURE)).toBe(false);
  await game.jump({ minutes: 30 });
  await game.play(3);
  expect(isLit(RedDotConfig.MAIN_PLAY_ADVENTURE)).toBe(true);
});

test("a pill gives as much as the player's own strength can hold, from the bag too", async () => {
  for (const card of [1, 2]) await game.command(`$card ${card}`);
  await openWith(0);
  const before = AdventurePto.leftStrength;
  AdventurePto.rpc_server_adventure_add_energy(1);
  await game.see(`体力：${before + 20}/20`);
  ItemPto.rpc_server_item_use(103017, 1, "");
  await game.play(0.1);
  expect(countOf(game.player, STRENGTH)).toBe(before + 40);
});

test.each([
  [0, "adventure_found_sp_view"],
  [1, "adventure_found_view"],
])("the jackpot with the flag %i opens %s", async (isTen, view) => {
  await openWith(5);
  AdventurePto.rpc_client_adventure(isTen, 1, [{ id: 103010, amount: 1 }], 1);
  await game.until(() => game.find(view));
});

test("a lost result doesn't lock the map", async () => {
  await openWith(5);
  game.net.lose(adventureCalls, "rpc_client_adventure");
  game.tap("btnAdventure");
  await game.play(6);
  game.tap("btnAdventure");
  await game.play(0.1);
  expect(game.net.sent(adventureCalls, "rpc_server_adventure")).toHaveLength(2);
});

test("on a line that has stalled a second tap doesn't travel again", async () => {
  await openWith(5);
  const arrivals = [game.net.delay(adventureCalls, "rpc_server_adventure"), game.net.delay(userCmdCalls, "rpc_server_heartbeat")];
  game.tap("btnAdventure");
  await game.play(8);
  game.tap("btnAdventure");
  for (const arrive of arrivals) arrive();
  await game.until(() => game.find("adventure_found_view") ?? game.find("adventure_found_sp_view"));
  expect(game.net.sent(adventureCalls, "rpc_server_adventure")).toHaveLength(1);
});

test("a point that is overdue is asked for again", async () => {
  await openWith(5);
  AdventurePto.rpc_client_adventure_info(Math.floor(ServerClock.serverTime) - 1, 4, 14);
  await game.see("体力：5/14");
});

test("a low rank can't choose ten travels, whatever the device remembers", async () => {
  game.host.storage.set(`adventure_batch_${game.player.uid}`, "1");
  await openWith(5);
  expect(game.get("tgBatch").getComponent(Toggle)!.checked).toBe(false);
  game.tap("tgBatch");
  expect([game.toasts.at(-1), game.get("tgBatch").getComponent(Toggle)!.checked]).toEqual(["达到虎贲中郎将(下)解锁十连游历", false]);
});
