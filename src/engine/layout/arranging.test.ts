import { afterEach, expect, test } from "vitest";
import { app, DESIGN_HEIGHT, DESIGN_WIDTH } from "../scene/app";
import { Layout } from "./layout";
import { Node } from "../scene/node";
import { build } from "../scene/prefab";
import { ProgressBar } from "../drawing/progress_bar";
import { Widget } from "./widget";

afterEach(() => app.setVisibleSize(DESIGN_WIDTH, DESIGN_HEIGHT));

function box(width: number, height: number): Node {
  const node = new Node("box");
  node.setSize(width, height);
  return node;
}

test("a row takes its content's size without hidden children, and follows what changes", () => {
  const node = build({ name: "row", w: 10, h: 40, comps: [{ type: "Layout", kind: "row", gapX: 10, padLeft: 5, resize: true }] });
  const [a, b, c] = [box(20, 20), box(30, 20), box(40, 20)];
  for (const child of [a, b, c]) node.addChild(child);
  b.active = false;
  app.root.addChild(node);
  app.step(0);
  expect([node.width, a.x, c.x]).toEqual([75, -22.5, 17.5]);
  b.active = true;
  b.width = 50;
  node.getComponent(Layout)!.arrange();
  expect([node.width, a.x, b.x, c.x]).toEqual([135, -52.5, -7.5, 47.5]);
  c.width = 20;
  app.step(0);
  expect(node.width).toBe(115);
});

test("a grid puts as many side by side as fit, from the top", () => {
  const node = build({
    name: "grid",
    w: 100,
    h: 10,
    ay: 1,
    comps: [{ type: "Layout", kind: "grid", gapX: 10, gapY: 4, resize: true, align: "start" }],
  });
  const cells = Array.from({ length: 5 }, () => node.addChild(box(45, 20)));
  app.root.addChild(node);
  app.step(0);
  expect(node.height).toBe(3 * 20 + 2 * 4);
  expect(cells.slice(0, 3).map((cell) => [cell.x, cell.y])).toEqual([
    [-27.5, -10],
    [27.5, -10],
    [-27.5, -34],
  ]);
});

test("edges hold when the screen changes, and when code changes a margin", () => {
  const node = build({ name: "view", w: 750, h: 1340, comps: [{ type: "Widget", top: 0, bottom: 0, centerX: 5 }] });
  app.root.addChild(node);
  expect([node.x, node.y, node.width, node.height]).toEqual([380, 670, 750, 1340]);
  app.setVisibleSize(800, 1500);
  expect([node.x, node.y, node.height]).toEqual([405, 750, 1500]);
  const widget = node.getComponent(Widget)!;
  widget.top = 80;
  widget.bottom = 34;
  expect([node.y, node.height]).toEqual([34 + 693, 1386]);
  widget.bottom = undefined;
  node.height = 100;
  expect(node.y).toBe(1500 - 80 - 50);
});

test.each([
  [0.25, 50],
  [-1, 0],
  [7, 200],
  [Number.NaN, 0],
])("a progress of %s makes the bar %s long", (progress, length) => {
  const comps = [{ type: "ProgressBar", progress: 0.5, totalLength: 200, bar: { $node: "bar" } }];
  const bar = build({ name: "progress", comps, kids: [{ name: "bar", w: 200, h: 8 }] });
  bar.getComponent(ProgressBar)!.progress = progress;
  expect(bar.childByName("bar")!.width).toBe(length);
});
