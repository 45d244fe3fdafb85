/*
 * Tries out the harness that the other tests lean on, rather than a feature of the game. One game,
 * logged in as a prepared player, is driven through commands, taps, clock jumps and disturbed
 * answers, and the client's own state is then compared with what the server was told or did. The
 * cases cover separation between tests, time, faulty answers, a second player and lasting
 * accounts.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { itemCalls } from "#items/schema";
import { BasicPto } from "#player/basic_pto";
import { useGame } from "./game";

const game = useGame({ player: "veteran" });

const PILL = 103017;
/**
 * Reads the client's own count, which lags behind the server's while an answer is missing.
 */
const pills = (): number => ItemPto.getItemCounts(PILL);
const resting = (): boolean => !game.get("btnUse").getComponent(Button)!.interactable;

/**
 * Shared by both runs on purpose: a listener or timer that outlived the first would call it during
 * the second.
 */
const earlier = vi.fn();
test.each([1, 2])("test %i finds nothing of the one before: no state, listener, timer, setting or time", async () => {
  expect(game.find("main_view")).not.toBeNull();
  expect([ItemPto.mineRwardsTag, game.host.storage.get("seen")]).toEqual([false, null]);
  expect(new Date(ServerClock.serverTime * 1000).toString()).toMatch(/^Mon Jan 05 2026 12:00/);
  expect(pills()).toBeLessThan(5000);
  await game.command(`$give ${PILL} 5000`);
  expect(pills()).toBeGreaterThan(5000);
  await game.jump({ days: 1 });
  await game.play(15);
  expect(earlier).not.toHaveBeenCalled();

  // Left behind last, so that only the second run can stumble over it.
  ItemPto.mineRwardsTag = true;
  game.host.storage.set("seen", "1");
  EventManager.Instance.on(EventConfig.CROSS_DAY, earlier, ItemPto);
  GlobalSchedule.Instance.scheduleOnce(earlier, 20);
});

test("the clock runs, and a jump passes every midnight and meets deadlines", async () => {
  const { serverTime, worldDay } = ServerClock;
  const [onDay, due] = [vi.fn(), vi.fn()];
  EventManager.Instance.on(EventConfig.CROSS_DAY, onDay, ItemPto);
  // Due after 7200 seconds: 3 + 3600 have passed at the first check, and the three days then go
  // far beyond it.
  GlobalSchedule.Instance.scheduleOnceByRealTime(due, 7200);
  game.step(3);
  expect(ServerClock.serverTime).toBe(serverTime + 3);
  await game.jump({ hours: 1 });
  expect(due).not.toHaveBeenCalled();
  await game.jump({ days: 3 });
  expect([ServerClock.worldDay - worldDay, onDay.mock.calls.length, due.mock.calls.length]).toEqual([3, 3, 1]);
  expect(Math.abs(ServerClock.serverTime - game.server.now())).toBeLessThanOrEqual(1);
});

test("one answer is refused, one lost and one late", async () => {
  const before = pills();
  await game.open(ViewConfig.ITEM_USE_VIEW, PILL);
  game.net.refuse(itemCalls, "rpc_server_item_use", "rpc_client_item_use", 0, PILL, 1, "");
  game.tap("btnUse");
  expect([pills(), resting()]).toEqual([before, false]);

  await game.play(0.7);
  game.net.lose(itemCalls, "rpc_server_item_use");
  game.tap("btnUse");
  expect([pills(), resting()]).toEqual([before, true]);
  await game.until(() => !resting());

  const arrive = game.net.delay(itemCalls, "rpc_client_item_use");
  game.tap("btnUse");
  // Falls by two at one tap: one of the earlier requests was carried out without the client
  // hearing of it. The new count does not wait for the answer held back here, but the button does.
  expect([pills(), resting()]).toEqual([before - 2, true]);
  arrive();
  await game.until(() => !game.find("item_use_view"));
  expect(game.net.sent(itemCalls, "rpc_server_item_use")).toEqual(Array(3).fill([PILL, 1, ""]));
});

test("a second player acts on an account of their own", () => {
  const before = pills();
  const other = game.other("caocao");
  other.send(itemCalls, "rpc_server_item_use", PILL, 1, "");
  expect(other.received(itemCalls, "rpc_client_item_use")).toEqual([[1, PILL, 1, ""]]);
  // The client's count and its record of requests both stay untouched by the other's use.
  expect([pills(), game.net.sent(itemCalls, "rpc_server_item_use")]).toEqual([before, []]);
});

test("the account outlives a lost line and a restart, but not a new beginning", async () => {
  await game.command(`$give ${PILL} 5000`);
  await expect(game.command("$nonsense")).rejects.toThrow("nonsense");
  await game.reconnect();
  await game.restart();
  // Nothing is given again after the restart, so the pills must come from the kept account.
  expect(pills()).toBeGreaterThan(5000);
  await game.beginAs("newcomer");
  expect(pills()).toBeLessThan(5000);
  expect(BasicPto.playerInfo?.grade).toBe(1);
});
