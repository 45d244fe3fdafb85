/*
 * Checks node life cycle, transforms, timers and tweens by stepping the app by hand with chosen
 * frame lengths, so no test waits for real time. Probe components write their hook calls into one
 * shared log, and reading it empties it, so an expectation covers only what happened since the
 * last reading. Nodes that need a scene hang under the app's shared root, and the cleanup after
 * each test ends whatever is still there.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { app } from "./app";
import { Component, component } from "./component";
import { Node } from "./node";
import { build } from "./prefab";
import { inTicks } from "../time/scheduler";
import { tween } from "../motion/tween";

const log: string[] = [];

@component("LifeProbe")
class LifeProbe extends Component {
  label = "";
  override onPreload() {
    log.push(`bind ${this.label}`);
  }
  override onLoad() {
    log.push(`load ${this.label}`);
  }
  override onEnable() {
    log.push(`enable ${this.label}`);
  }
  override start() {
    log.push(`start ${this.label}`);
  }
  override update() {
    log.push(`update ${this.label}`);
  }
  override onDisable() {
    log.push(`disable ${this.label}`);
  }
  override onDestroy() {
    log.push(`destroy ${this.label}`);
  }
}

/**
 * A negative order puts its hooks before those of the plain probe, even when it sits on a child
 * node.
 */
@component("EarlyProbe")
export class EarlyProbe extends LifeProbe {
  static override executionOrder = -10;
}

const taken = () => log.splice(0).join(", ");

afterEach(() => {
  // Destroying only marks the nodes; the step ends them. Their last hooks still write to the log,
  // so it is emptied last.
  app.root.destroyAllChildren();
  app.step(0);
  log.length = 0;
});

describe("life cycle", () => {
  test("binds, loads and enables inside the attaching call, starts before the next frame's update", () => {
    const tree = build({
      name: "view",
      comps: [{ type: "LifeProbe", label: "parent" }],
      kids: [
        { name: "a", comps: [{ type: "EarlyProbe", label: "early" }] },
        { name: "b", active: false, comps: [{ type: "LifeProbe", label: "hidden" }] },
      ],
    });
    expect(taken()).toBe("");
    app.root.addChild(tree);
    // The parent is collected first, but `wake` sorts by execution order, -10 before 0, and
    // finishes each kind of hook for all components before the next.
    expect(taken()).toBe("bind early, bind parent, load early, load parent, enable early, enable parent");
    app.step(1 / 60);
    expect(taken()).toBe("start early, start parent, update early, update parent");
    tree.childByName("b")!.active = true;
    expect(taken()).toBe("bind hidden, load hidden, enable hidden");
    tree.removeFromParent();
    // Going to sleep walks the tree from the top and ignores execution order, so the parent now
    // comes before "early".
    expect(taken()).toBe("disable parent, disable early, disable hidden");
    app.root.addChild(tree);
    // Binding and loading happen once in a component's life; coming back only enables.
    expect(taken()).toBe("enable early, enable parent, enable hidden");
  });

  test("a destroyed node can be walked until the end of the frame and is harmless afterwards", () => {
    const tree = build({ name: "view", comps: [{ type: "LifeProbe", label: "p" }], kids: [{ name: "kid" }] });
    app.root.addChild(tree);
    app.step(0);
    taken();
    tree.destroy();
    tree.destroy();
    expect(tree.isValid).toBe(false);
    expect(tree.childByName("kid")).not.toBeNull();
    expect(taken()).toBe("");
    app.step(0);
    expect(taken()).toBe("disable p, destroy p");
    // Adding to a dead node hands the child back unattached, and the new x lands on the container
    // that all ended nodes share.
    tree.addChild(new Node("late"));
    tree.x = 3;
    expect(tree.children).toHaveLength(0);
  });

  test("a component that was never attached is never called", () => {
    // Its component is still at stage "new", so ending it skips both `onDisable` and `onDestroy`.
    build({ name: "view", comps: [{ type: "LifeProbe", label: "p" }] }).destroy();
    app.step(0);
    expect(taken()).toBe("");
  });

  test("a failing hook is reported and the others run", () => {
    const error = vi.spyOn(console, "error").mockImplementation(() => {});
    const node = new Node("broken");
    app.root.addChild(node);
    const probe = node.addComponent(LifeProbe);
    vi.spyOn(probe, "update").mockImplementation(() => {
      throw new Error("broken on purpose");
    });
    // The first hooks run inside `addComponent`, before the label is set, so only later entries
    // carry "fine".
    node.addComponent(LifeProbe).label = "fine";
    app.step(0);
    expect(taken()).toContain("update fine");
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });
});

test("the world turns and mirrors with the parents, y upwards", () => {
  const parent = new Node("parent");
  parent.setPosition(100, 50);
  parent.angle = 90;
  parent.setScale(-2, 1);
  const child = new Node("child");
  child.setPosition(10, 5);
  child.setSize(20, 10);
  parent.addChild(child);
  // Mirrored to (-20, 5), then turned counter-clockwise to (-5, -20).
  expect(child.worldPosition.x).toBeCloseTo(95);
  expect(child.worldPosition.y).toBeCloseTo(30);
  // The 20 by 10 box is stretched to 40 by 10 and turned upright around (95, 30): x from 90 to
  // 100, y from 10 to 50.
  expect(child.worldRect).toEqual({ x: 90, y: 10, width: 10, height: 40 });
  const there = parent.toLocal(child.worldPosition);
  expect(there.x).toBeCloseTo(10);
  expect(there.y).toBeCloseTo(5);
});

describe("timers and tweens", () => {
  const frames = (n: number, dt = 1 / 60) => {
    for (let i = 0; i < n; i++) app.step(dt);
  };

  test("a timer runs at most once a frame, rests with its component and ends with it", () => {
    const node = new Node("timed");
    app.root.addChild(node);
    const owner = node.addComponent(LifeProbe);
    const ticks = vi.fn();
    owner.schedule(ticks, 0.1, 3, 0.05);
    owner.schedule(ticks, 0.1, 3);
    frames(1, 0.04);
    expect(ticks).toHaveBeenCalledTimes(0);
    // The 0.25 spans two intervals of 0.1, yet gives a single call.
    frames(1, 0.25);
    expect(ticks).toHaveBeenCalledTimes(1);
    owner.enabled = false;
    frames(10, 0.1);
    expect(ticks).toHaveBeenCalledTimes(1);
    owner.enabled = true;
    frames(10, 0.1);
    // One call and three repeats make four: scheduling the same callback twice does not add up.
    expect(ticks).toHaveBeenCalledTimes(4);
    const late = vi.fn();
    owner.scheduleOnce(late);
    node.destroy();
    frames(3);
    expect(late).not.toHaveBeenCalled();
  });

  test.each([24, 60, 144])("at %i frames a second, two seconds have 120 ticks", (rate) => {
    const owner = app.root.addChild(new Node("ticking")).addComponent(LifeProbe);
    const tick = vi.fn();
    owner.schedule(inTicks(tick));
    // At 24 frames a second, 48 frames must yield 120 ticks, 2.5 a frame on average; at 144, many
    // frames yield none.
    frames(2 * rate, 1 / rate);
    owner.node.destroy();
    expect(tick).toHaveBeenCalledTimes(120);
  });

  test("a tween that one of its own steps stops goes no further", () => {
    const node = new Node("moving");
    const late = vi.fn();
    const moving = tween(node)
      .call(() => moving.stop())
      .call(late)
      .to(0.1, { x: 10 });
    moving.start();
    frames(2);
    expect([late.mock.calls.length, node.x]).toEqual([0, 0]);
  });

  test("steps follow each other without losing time, from the values they find", () => {
    const node = new Node("moving");
    const done = vi.fn();
    tween(node).to(0.1, { x: 10 }).by(0.1, { x: 5, y: -3 }).call(done).start();
    // The first step uses 0.1 and leaves 0.05, half of the second: 10 + 2.5.
    frames(1, 0.15);
    expect(node.x).toBeCloseTo(12.5);
    frames(1, 0.05);
    expect([node.x, node.y]).toEqual([15, -3]);
    expect(done).toHaveBeenCalledOnce();
    tween(node).by(0.5, { x: 1 }).repeatForever().start();
    node.destroy();
    frames(2);
    expect(node.x).toBe(15);
  });
});
