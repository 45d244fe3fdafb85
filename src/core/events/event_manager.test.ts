import { beforeEach, expect, test } from "vitest";
import { EventManager } from "./event_manager";

const events = EventManager.Instance;
let calls: string[];
const note = (name: string) => (): void => void calls.push(name);

beforeEach(() => {
  calls = [];
  events.init();
});

test("nothing works before the registry exists, and a new one knows nobody", () => {
  const fresh = new EventManager();
  expect(fresh.on("a", note("early"))).toBeUndefined();
  fresh.emit("a");
  fresh.init();
  fresh.emit("a");
  events.on("a", note("old"));
  events.init();
  events.emit("a");
  expect(calls).toEqual([]);
});

test("delivers up to five arguments to each callback once per target, as its member", () => {
  const target = { got: [] as unknown[] };
  const callback = function (this: typeof target, ...args: unknown[]): void {
    this.got.push(args);
  };
  events.on("a", callback, target);
  events.on("a", callback, target);
  events.emit("a", 1, "2", null, undefined, 5);
  events.emit("a", 1);
  const none = undefined;
  expect(target.got).toEqual([
    [1, "2", null, none, 5],
    [1, none, none, none, none],
  ]);
});

test("a one-shot listener is gone before it is called", () => {
  events.once("a", () => {
    calls.push("once");
    events.emit("a");
  });
  events.emit("a");
  expect(calls).toEqual(["once"]);
});

test("removing by name reaches all owners, removing by target all names", () => {
  const [one, two] = [{}, {}];
  const shared = note("shared");
  for (const name of ["a", "b"]) {
    events.on(name, shared, one);
    events.on(name, shared, two);
  }
  events.removeAll(one);
  events.emit("a");
  events.emit("b");
  expect(calls).toEqual(["shared", "shared"]);
  events.off("a");
  expect([events.hasEventListener("a"), events.hasEventListener("b", shared, two)]).toEqual([false, true]);
});

test("listeners may change the list that is being called", () => {
  const later = note("later");
  events.on("a", () => {
    calls.push("first");
    events.off("a", later);
    events.on("a", note("added"));
  });
  events.on("a", later);
  events.on("a", note("last"));
  events.emit("a");
  expect(calls).toEqual(["first", "last"]);
});

test("a destroyed node or component hears nothing more", () => {
  const cell = { isValid: true };
  events.on("a", note("cell"), cell);
  cell.isValid = false;
  events.emit("a");
  expect(calls).toEqual([]);
  expect(events.hasEventListener("a")).toBe(false);
});
