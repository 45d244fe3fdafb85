/*
 * Tests `faintOn` with a painted picture and a described screen that holds a label of the same
 * colour. The same screen serves as before and after, as nothing moves.
 */
import { expect, test } from "vitest";
import { prefab } from "#content/prefab";
import { app } from "#engine/scene/app";
import { build, type NodeData } from "#engine/scene/prefab";
import { useGame } from "../game";
import { faintOn, type Shot } from "./contrast";
import { describeScreen } from "./screen";

const game = useGame({ mayStay: /asset/ });

/** A page of paper, a third of which the letters cover. */
function page(letters: string, width: number, height: number): Shot {
  // Cuts a colour like "#f0f0f0" into its three channels, here 240 each.
  const [paper, ink] = ["#f0f0f0", letters].map((color) => [1, 3, 5].map((i) => Number.parseInt(color.slice(i, i + 2), 16)));
  // A pixel takes three bytes, so `i % 9 < 3` inks the first pixel of every three. Byte 10 is the
  // green channel of an inked one.
  const data = Uint8Array.from({ length: width * height * 3 }, (_, i) => (i % 9 < 3 ? ink : paper)![i % 3]!);
  return { width, height, channels: 3, data };
}

const label = (color: string, edge?: string): NodeData => ({
  name: "lbl",
  comps: [{ type: "Label", text: "攻击", color, ...(edge && { outlineWidth: 2, outlineColor: edge }) }],
});
/**
 * Comes after the label among the children, so it is drawn over the words.
 */
const panel: NodeData = { name: "panel", w: 300, h: 300, comps: [{ type: "SpriteExtends", src: "common/bg_mask_zl01" }] };
const FAINT = [expect.stringMatching(/"攻击" \(view\/lbl at .*\) in #\w+ stands only \d\.\d:1/)];

test.each<[string, string, string | undefined, NodeData[], unknown[]]>([
  ["dark words on paper", "#5a2d12", undefined, [], []],
  ["pale words on paper", "#ffe7b0", undefined, [], FAINT],
  ["pale words with a dark edge", "#ffe7b0", "#2a1710", [], []],
  ["pale words with a pale edge", "#ffe7b0", "#f6ead0", [], FAINT],
  ["a tab that isn't chosen", "#877c74", undefined, [], []],
  ["words that something covers", "#ffe7b0", undefined, [panel], []],
])("%s", async (_, color, edge, above, faults) => {
  // 375 and 670 are the middle of a page of 750 by 1340.
  app.root.addChild(build(prefab("prefab/view", { name: "view", x: 375, y: 670, kids: [label(color, edge), ...above] }).root));
  await game.settle();
  const screen = describeScreen(app.root, []);
  expect(faintOn(screen, screen, page(color, 750, 1340))).toEqual(faults);
  // On a tablet the game lies in the middle of the page.
  expect(faintOn(screen, screen, page(color, 750, 1000))).toEqual(faults);
});
