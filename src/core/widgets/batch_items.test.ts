/*
 * Tests the draw order that `BatchItems` hands to `setDrawOrder`. `makeList` builds a list, steps
 * the game once so that a sort can run, and returns a reader for the latest order handed over. One
 * test compares that order with the expected one, the other covers the cases in which nothing is
 * sorted.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import * as drawing from "#engine/drawing/draw_order";
import type { Node } from "#engine/scene/node";
import { build, type NodeData } from "#engine/scene/prefab";
import { setHost } from "#host/host";
import { fakeHost } from "#host/fake";
import "../components";
import { ViewManager } from "../views/view_manager";

const game = useGame();

const picture = [{ type: "Sprite" }];
const cell = (i: number): NodeData => ({
  name: `cell${i}`,
  y: -100 * i,
  w: 200,
  h: 90,
  comps: picture,
  kids: [
    { name: "icon", comps: picture },
    { name: "head", comps: [{ type: "Mask" }], kids: [{ name: "face", comps: picture }] },
    { name: "mark", ...(i === 1 && { active: false as const }), comps: picture, kids: [{ name: "star", comps: picture }] },
    { name: "text", comps: [{ type: "Label", text: "1" }] },
  ],
});

/** A list of five cells in a window that shows three of them. */
function makeList(): { list: Node; order: () => string[] } {
  const set = vi.spyOn(drawing, "setDrawOrder");
  const content: NodeData = {
    name: "content",
    y: 100,
    kids: [0, 1, 2, 3, 4].map(cell),
    comps: [{ type: "BatchItems", culling: { $node: "view" }, v: { $node: "" } }],
  };
  // The view spans 475 to 725: `cell2` reaches from 455 to 545 and counts, `cell3` ends at 445 and
  // doesn't.
  const list = app.root.addChild(build({ name: "list", x: 375, y: 600, kids: [{ name: "view", w: 200, h: 250, kids: [content] }] }));
  game.step();
  // A part's name recurs in each cell, so its world height is added, as in `icon700`.
  const order = () =>
    (set.mock.lastCall?.[1] ?? []).map((node) => `${node.name}${node.name.startsWith("cell") ? "" : node.worldPosition.y}`);
  return { list, order };
}

// Vitest hoists this above the imports; `spy` keeps the real function and records its calls.
vi.mock("#engine/drawing/draw_order", { spy: true });

test("like parts of all visible cells are drawn together, and masked parts with what they hold", () => {
  const { order } = makeList();
  // The cells' middles lie at 700, 600 and 500.
  const parts = ["icon", "head", "mark", "star", "text"].flatMap((name) => [700, 600, 500].map((y) => `${name}${y}`));
  // `cell1` has its `mark` switched off, so the `star` below it is left out too; `face` is missing
  // because the mask `head` stands for it.
  expect(order()).toEqual(["cell0", "cell1", "cell2", ...parts.filter((part) => !["mark600", "star600"].includes(part))]);
});

test("a list whose view is covered isn't sorted, and native apps never sort", () => {
  const { list, order } = makeList();
  const before = order();
  vi.spyOn(ViewManager.Instance, "outViewMap", "get").mockReturnValue(new Map([[list.uuid, true]]));
  // A sort would now drop `cell0`, so an unchanged order shows that none ran.
  list.find("cell0")!.active = false;
  game.step();
  expect(order()).toEqual(before);
  list.destroy();
  game.step();

  // The platform is read in `onEnable`, so the host must change before the list is built.
  setHost(fakeHost("android"));
  vi.mocked(drawing.setDrawOrder).mockClear();
  makeList();
  expect(drawing.setDrawOrder).not.toHaveBeenCalled();
  setHost(game.host);
});
