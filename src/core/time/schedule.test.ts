/*
 * Drives the singleton GlobalSchedule by two separate clocks: ticks moves the server's time and
 * updates the real-time timers, while app.step advances the frame timers. Callbacks made by note
 * write their name and the server's seconds since START into fired, so one list shows both order
 * and time. The singleton outlives a test, so a fresh node is set before each one, and the clock
 * and the scene are reset after it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { GlobalSchedule, GlobalScheduleImp } from "./global_schedule";
import { Queue } from "./queue";
import { ServerClock } from "./server_clock";

const timers = GlobalSchedule.Instance;
const owner = { id: "owner" };
/** The server's clock at the start. */
const START = 1.7e9;
let fired: string[];

/** One second of the server clock at a time. */
function ticks(count: number): void {
  for (let i = 0; i < count; i++) {
    ServerClock.serverTime++;
    timers.update();
  }
}
/**
 * Each call makes a new function, and timers are told apart by function: keep the result in a
 * variable to reschedule or cancel it.
 */
const note = (name: string) => () => void fired.push(`${name} ${ServerClock.serverTime - START}`);

beforeEach(() => {
  ServerClock.serverTime = START;
  fired = [];
  const node = app.root.addChild(new Node("globalSchedule"));
  node.addComponent(GlobalScheduleImp);
  timers.setScheduleNode(node);
});
afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
  ServerClock.serverTime = 0;
  vi.restoreAllMocks();
});

test("real-time one-shots fire at the first tick after their deadline, one per callback and target", () => {
  const callback = note("shared");
  timers.scheduleOnceByRealTime(callback, 60);
  // This replaces the deadline of 60; ticks fall on whole seconds, so 4.2 is met at 5.
  timers.scheduleOnceByRealTime(callback, 4.2);
  timers.scheduleOnceByRealTime(callback, 2, owner);
  timers.scheduleOnceByRealTime(callback, 3, { id: "other" });
  timers.unscheduleByRealTime(callback, { id: "other" });
  timers.scheduleOnceByRealTime(note("at once"), 0);
  timers.scheduleOnceByRealTime(note("never"));
  ticks(90);
  expect(fired).toEqual(["at once 2", "shared 2", "shared 5"]);

  // The app was in the background for an hour.
  timers.scheduleOnceByRealTime(callback, 10);
  ServerClock.serverTime += 3600;
  ticks(2);
  expect(fired.slice(3)).toEqual(["shared 3691"]);
});

test("callbacks may cancel and schedule what they like", () => {
  const [before, after, last] = [note("before"), note("after"), note("last")];
  const again = (): void => {
    note("again")();
    timers.unscheduleByRealTime(before, owner);
    timers.unscheduleByRealTime(after, owner);
    // The entry of "last" counts too, so fired holds 1, 3 and 4 entries after the runs at 1, 11
    // and 21, and the third run ends the chain.
    if (fired.length < 4) timers.scheduleOnceByRealTime(again, 10, owner);
  };
  timers.scheduleOnceByRealTime(before, 5, owner);
  timers.scheduleOnceByRealTime(again, 1, owner);
  timers.scheduleOnceByRealTime(after, 1, owner);
  timers.scheduleOnceByRealTime(last, 1, owner);
  ticks(40);
  expect(fired).toEqual(["again 1", "last 1", "again 11", "again 21"]);
});

test("a callback that is due again at once runs once a tick", () => {
  const eager = (): void => {
    note("eager")();
    if (fired.length === 3) return;
    // This makes a new timer, and the next call only moves its deadline into the past. The walk
    // still meets it in this tick, so it must start unready or eager would run twice.
    timers.scheduleOnceByRealTime(eager, 60, owner);
    timers.scheduleOnceByRealTime(eager, 0, owner);
  };
  timers.scheduleOnceByRealTime(eager, 1, owner);
  ticks(5);
  expect(fired).toEqual(["eager 1", "eager 2", "eager 3"]);
});

test("a failing callback is logged and gone, the timers behind it run", () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const failing = vi.fn(() => {
    throw new Error("broken on purpose");
  });
  timers.scheduleOnceByRealTime(failing, 1, owner);
  timers.scheduleOnceByRealTime(note("same owner"), 1, owner);
  timers.scheduleOnceByRealTime(note("other"), 1);
  ticks(3);
  expect(fired).toEqual(["same owner 1", "other 1"]);
  expect([failing, error].map((mock) => mock.mock.calls.length)).toEqual([1, 1]);
});

test("a target that can't be told apart is refused", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // An undefined target would fall back to the schedule node; an empty object has neither uuid nor
  // id and so gives no key.
  timers.scheduleOnceByRealTime(note("never"), 1, {});
  ticks(3);
  expect(fired).toEqual([]);
  expect(warn).toHaveBeenCalledWith("---target-wrong--");
});

test("frame timers run on game time", () => {
  const each = note("each");
  timers.schedule(each, 1, 1, 0.5);
  timers.scheduleOnce(note("next frame"));
  ServerClock.serverTime += 9;
  timers.update();
  expect(fired).toEqual([]);
  for (let i = 0; i < 30; i++) app.step(0.1);
  expect(fired).toEqual(["next frame 9", "each 9", "each 9"]);
});

test("without a delay the first run comes after one interval, so three runs take three seconds", () => {
  timers.schedule(note("tick"), 1, 2);
  // Each entry counts the runs after another half second; the last two show that no fourth run
  // follows.
  const runs = Array.from({ length: 8 }, () => {
    for (let i = 0; i < 5; i++) app.step(0.1);
    return fired.length;
  });
  expect(runs).toEqual([0, 1, 1, 2, 2, 3, 3, 3]);
});

test("a queue gives back its items in order", () => {
  const queue = new Queue<number>();
  expect([queue.dequeue(), queue.peek(), `${queue}`]).toEqual([undefined, undefined, ""]);
  for (const item of [1, 2, 3]) queue.enqueue(item);
  expect([queue.dequeue(), queue.peek(), queue.size(), `${queue}`]).toEqual([1, 2, 2, "2,3"]);
  // Both indexes must go back to 0: with the oldest left at 1 and the next at 3, peek would miss
  // the new item.
  queue.clear();
  queue.enqueue(4);
  expect([queue.dequeue(), queue.isEmpty()]).toEqual([4, true]);
});
