import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { drag, frames, middleOf, tap } from "#tests/finger";
import { app } from "../scene/app";
import { Button } from "../input/button";
import { component } from "../scene/component";
import { input } from "../input/input";
import type { Node } from "../scene/node";
import { build, type NodeData } from "../scene/prefab";
import { ScrollEvent, ScrollView, turnWheel } from "./scroll_view";
import type { Touch } from "../input/touch";

const log: string[] = [];

function viewData(
  type: string,
  size: { w: number; h: number },
  content: { w: number; h: number },
  props = {},
  kids: NodeData[] = [],
): NodeData {
  const { w, h } = size;
  return {
    name: type,
    w,
    h,
    comps: [{ type, horizontal: false, vertical: true, ...props }],
    kids: [
      { name: "view", w, h, comps: [{ type: "Mask" }], kids: [{ name: "content", ...content, ax: 0, ay: 1, x: -w / 2, y: h / 2, kids }] },
    ],
  };
}

function show(data: NodeData): ScrollView {
  const node = build({ ...data, x: 300, y: 500 });
  app.root.addChild(node);
  const view = node.getComponent(ScrollView)!;
  for (const type of Object.values(ScrollEvent)) node.on(type, () => log.push(type));
  return view;
}

const plain = (props = {}, kids: NodeData[] = []) => show(viewData("ScrollView", { w: 300, h: 400 }, { w: 300, h: 1000 }, props, kids));
const button = (name: string, y: number): NodeData => ({ name, w: 100, h: 100, x: 150, y, comps: [{ type: "Button" }] });

beforeEach(() => {
  log.length = 0;
});
afterEach(() => {
  input.cancelAll();
  app.root.destroyAllChildren();
  // The next test's first tap is no second one.
  tap({ x: 0, y: 0 });
  frames(1);
});

describe("a scroll view", () => {
  test("follows the finger after 7 units, tells about it, and cancels the button below", () => {
    const view = plain({}, [button("btn", -200)]);
    const click = vi.fn();
    const node = view.node.find("btn")!;
    node.on("click", click);
    drag(node, { x: 0, y: 6 }, { steps: 2 });
    expect([click.mock.calls.length, view.scrollY, log.length]).toEqual([1, 0, 0]);
    drag(node, { x: 0, y: 90 }, { steps: 3 });
    expect([click.mock.calls.length, view.scrollY]).toEqual([1, 90]);
    expect(node.getComponent(Button)!.pressed).toBe(false);
    frames(2);
    expect(log).toEqual(["scroll-began", "scrolling", "scrolling", "scrolling", "scroll-released", "scroll-ended"]);
  });

  test.each([
    ["before the content moves", { alone: 0, first: 60, second: 60 }, 0],
    ["while it moves", { alone: 30, first: 60, second: 60 }, 0],
    ["while it stays", { alone: 0, first: 0, second: 0 }, 1],
    ["while it stays, and swipes", { alone: 0, first: 0, second: 20 }, 0],
  ])("a further finger comes down %s", (_, { alone, first, second }, presses) => {
    const other = plain({}, [button("btn", -200), button("other", -320)]).node.find("other")!;
    const click = vi.fn();
    other.on("click", click);
    input.touchStart(1, 300, 500);
    input.touchMove(1, 300, 500 + alone);
    const { x, y } = middleOf(other);
    input.touchStart(2, x, y);
    input.touchMove(1, 300, 500 + alone + first);
    input.touchMove(2, x, y + second);
    input.touchEnd(1, 300, 500 + alone + first);
    input.touchEnd(2, x, y + second);
    expect(click).toHaveBeenCalledTimes(presses);
  });

  test("follows the wheel over it up to its edge, unless something covers it", () => {
    const view = plain({}, [button("btn", -200)]);
    const turn = (...ways: number[]): number => {
      for (const way of ways) turnWheel(300, 500, way);
      frames(20);
      return view.scrollY;
    };
    expect([turn(100, 100), turn(5000)]).toEqual([200, 600]);
    // The page around the game stays where it is at the edge, too.
    expect(turnWheel(300, 500, 100)).toBe(true);
    app.root.addChild(build({ ...button("cover", 500), x: 300 }));
    expect([turn(-100), turnWheel(300, 500, 100)]).toEqual([600, false]);
  });

  test("runs on after a flick, until a finger stops it", () => {
    const view = plain({}, [{ name: "btn", w: 300, h: 1000, x: 150, y: -500, comps: [{ type: "Button" }] }]);
    const click = vi.fn();
    view.node.find("btn")!.on("click", click);
    drag(view.node, { x: 0, y: 100 }, { steps: 5, hold: false });
    frames(10);
    const before = view.scrollY;
    expect(before).toBeGreaterThan(150);
    // That finger presses nothing, the next one does.
    for (const clicks of [0, 1]) {
      input.touchStart(0, 300, 500);
      frames(5);
      expect(view.scrollY).toBe(before);
      input.touchEnd(0, 300, 500);
      frames(5);
      expect([view.scrollY, view.scrolling, click.mock.calls.length]).toEqual([before, false, clicks]);
    }
    view.inertia = false;
    drag(view.node, { x: 0, y: -50 }, { steps: 5, hold: false });
    frames(5);
    expect(view.scrollY).toBeCloseTo(before - 50);
  });

  test("a flick goes as far on a slow device", () => {
    const view = show(viewData("ScrollView", { w: 300, h: 400 }, { w: 300, h: 5000 }));
    const ways = [60, 20, 10].map((rate) => {
      view.rewind();
      input.touchStart(0, 300, 500);
      for (let i = 1; i <= 6; i++) {
        input.touchMove(0, 300, 500 + 50 * i);
        // The finger leaves before the last of these frames.
        if (i < 6 && i % (60 / rate) === 0) app.step(1 / rate);
      }
      input.touchEnd(0, 300, 800);
      for (let i = 0; i < 3 * rate; i++) app.step(1 / rate);
      return view.scrollY;
    });
    expect(Math.min(...ways)).toBeGreaterThan(1200);
    expect(Math.max(...ways)).toBeLessThan(1700);
  });

  test("gives way beyond an edge and springs back; without elasticity it stops there", () => {
    const view = plain();
    drag(view.node, { x: 0, y: -200 });
    expect(view.scrollY).toBe(-100);
    // Two frames at the same time.
    app.step(0);
    frames(90);
    expect([view.scrollY, view.scrolling]).toEqual([0, false]);
    view.scrollY = 590;
    drag(view.node, { x: 0, y: 150 }, { steps: 4, hold: false });
    frames(3);
    expect(view.scrollY).toBeGreaterThan(600);
    frames(120);
    expect(view.scrollY).toBe(600);
    view.elastic = false;
    drag(view.node, { x: 0, y: 150 }, { steps: 4, hold: false });
    expect(view.scrollY).toBe(600);
  });

  test("goes where code wants it, silently at once or over a time", () => {
    const view = plain();
    view.scrollY = 5000;
    expect(view.scrollY).toBe(600);
    expect(log).toEqual([]);
    view.scrollToOffset({ y: 0 }, 0.2);
    frames(6);
    expect(view.scrollY).toBeLessThan(300);
    frames(8);
    expect(view.scrollY).toBe(0);
    expect(log.at(-1)).toBe("scroll-ended");
    view.scrollY = 600;
    view.content!.height = 700;
    expect(view.scrollY).toBe(300);
    view.node.setSize(300, 650);
    expect(view.scrollY).toBe(50);
  });

  test("stays still when its content fits or when it is switched off, and leaves the buttons alone", () => {
    const view = plain({}, [button("btn", -200)]);
    const click = vi.fn();
    const node = view.node.find("btn")!;
    node.on("click", click);
    view.enabled = false;
    drag(node, { x: 0, y: 40 });
    expect([view.scrollY, click.mock.calls.length]).toEqual([0, 1]);
    view.enabled = true;
    view.content!.height = 400;
    drag(node, { x: 0, y: 40 });
    expect([view.scrollY, click.mock.calls.length]).toEqual([0, 2]);
  });

  test("keeps the finger when what lay under it goes away", () => {
    const view = plain({}, [button("btn", -200)]);
    const node = view.node.find("btn")!;
    view.node.on(ScrollEvent.SCROLLING, () => node.destroy());
    drag(node, { x: 0, y: 300 });
    expect(view.scrollY).toBe(300);
  });
});

/** Nested views that agree on a plan, as screens with their own rules build them on the touch hooks. */
@component("OuterProbe")
class Outer extends ScrollView {
  plan: "none" | "all" | "x" | "y" = "none";

  admits(view: ScrollView): boolean {
    return this.plan === "all" || (this.plan === "x" && view.horizontal) || (this.plan === "y" && view.vertical);
  }
  protected override onTouchStart(touch: Touch): void {
    super.onTouchStart(touch);
    this.plan = "none";
  }
  protected override onTouchMove(touch: Touch): void {
    if (this.plan === "none" && touch.distance > 7) {
      const inner = this.node.getComponentsInChildren(Inner).find((view) => touch.path.includes(view.node));
      const x = Math.abs(touch.location.x - touch.startLocation.x);
      const y = Math.abs(touch.location.y - touch.startLocation.y);
      this.plan = inner?.canScroll("x") || inner?.canScroll("y") ? (x > y ? "x" : "y") : "all";
      this.cancelTarget(touch);
    }
    if (this.admits(this)) this.follow(touch);
  }
}

@component("InnerProbe")
class Inner extends ScrollView {
  protected override onTouchMove(touch: Touch): void {
    if (this.node.parent!.parent!.parent!.getComponent(Outer)!.admits(this)) this.follow(touch);
  }
}

describe("nested views with a plan of their own", () => {
  let outer: ScrollView;
  let wide: Node;
  let fitting: Node;
  beforeEach(() => {
    const row = (name: string, y: number, w: number): NodeData => {
      const data = viewData("InnerProbe", { w: 300, h: 100 }, { w, h: 100 }, { horizontal: true, vertical: false });
      return { ...data, name, x: 150, y };
    };
    const kids = [row("wide", -100, 900), row("fitting", -250, 300)];
    outer = show(viewData("OuterProbe", { w: 300, h: 400 }, { w: 300, h: 1000 }, {}, kids));
    wide = outer.node.find("wide")!;
    fitting = outer.node.find("fitting")!;
  });

  test.each([
    ["mostly sideways on the row", () => wide, { x: -50, y: 40 }, [50, 0]],
    ["mostly upwards on the row", () => wide, { x: -40, y: 50 }, [0, 50]],
    ["on the exact diagonal", () => wide, { x: -40, y: 40 }, [0, 40]],
    ["on a row that fits", () => fitting, { x: -50, y: 40 }, [0, 40]],
    ["6 units", () => wide, { x: -6, y: 0 }, [0, 0]],
  ])("%s", (_name, from, by, expected) => {
    drag(from(), by, { steps: 2 });
    expect([wide.getComponent(Inner)!.scrollX, outer.scrollY]).toEqual(expected);
  });
});

test("a tap on a view's empty part goes to the cell around it", () => {
  const data = viewData("ScrollView", { w: 200, h: 100 }, { w: 200, h: 100 });
  const cell = build({ name: "cell", w: 300, h: 100, x: 300, y: 500, comps: [{ type: "Button" }], kids: [data] });
  app.root.addChild(cell);
  const click = vi.fn();
  cell.on("click", click);
  tap(cell);
  expect(click).toHaveBeenCalledOnce();
});

test("an edge shows a sign while there is more beyond it", () => {
  const view = plain();
  const signsAt = (y: number): string[] => {
    view.scrollY = y;
    frames(1);
    return view.node.children.filter((node) => node.active && node !== view.view).map((node) => `${node.name} ${node.y}`);
  };
  expect([0, 300, 600].map(signsAt)).toEqual([["more_bottom -200"], ["more_bottom -200", "more_top 200"], ["more_top 200"]]);
  view.content!.height = 400;
  expect(signsAt(0)).toEqual([]);
});
