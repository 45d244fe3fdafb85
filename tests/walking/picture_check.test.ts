import { expect, test } from "vitest";
import { prefab } from "#content/prefab";
import "#core/menus/general_bag_tap";
import { TabBar } from "#core/pieces/tabs";
import { List } from "#engine/lists/list";
import { app } from "#engine/scene/app";
import { build, type NodeData } from "#engine/scene/prefab";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { useGame } from "../game";
import { faultsOf } from "./picture_check";
import { describeScreen } from "./screen";

const game = useGame({ mayStay: /asset/ });

const label = (text: string, place: Partial<NodeData> = {}, look = {}): NodeData => ({
  name: "lbl",
  ...place,
  comps: [{ type: "Label", text, ...look }],
});
const box = (name: string, kids: NodeData[], ...types: string[]): NodeData => ({
  name,
  w: 200,
  h: 100,
  kids,
  comps: types.map((type) => ({ type })),
});
const panel: NodeData = { name: "panel", w: 300, h: 300, comps: [{ type: "SpriteExtends", src: "common/bg_mask_zl01" }] };
const scrolled = (...kids: NodeData[]): NodeData => box("list", [{ name: "content", w: 200, h: 900, kids }], "Mask", "ScrollView");

async function faults(kids: NodeData[], change = (): void => {}): Promise<string[]> {
  app.root.addChild(build(prefab("prefab/view", { name: "view", x: 375, y: 670, kids }).root));
  await game.settle();
  const before = describeScreen(app.root, []);
  change();
  await game.settle();
  return faultsOf(describeScreen(app.root, []), before);
}

test.each<[string, NodeData[], RegExp]>([
  ["text over text", [label("攻击"), label("防御", { name: "def", x: 20 })], /"防御" \(view\/def at .*lies over "攻击" \(view\/lbl/],
  ["text beyond the edge", [label("攻击攻击", { x: 360 })], /cut off by the screen's edge/],
  ["text outside the screen", [label("攻击", { y: 900 })], /cut off by the screen's edge/],
  ["text too long for its box", [label("攻击攻击", { w: 60, h: 30 }, { overflow: "clamp" })], /cut off by its own box/],
  ["text under a mask's edge", [box("window", [label("攻击", { y: 50 })], "Mask")], /cut off by "window"/],
  ["a value that is missing", [label(`等级${undefined}`)], /shows "undefined"/],
  ["a place holder", [label("第%s名")], /shows "%s"/],
  ["tags in a plain label", [label("<color=#fff>攻</color>")], /shows "<color/],
  [
    "a link that nothing follows",
    [{ name: "rich", comps: [{ type: "RichText", text: '<color=#ffffff click="onClicked" param="jumpTips:1">攻击</color>' }] }],
    /a link leads nowhere: "攻击" \(view\/rich\)/,
  ],
])("%s is found", async (_, kids, fault) => {
  expect(await faults(kids)).toEqual([expect.stringMatching(fault)]);
});

test("a frame that its atlas lacks is found", async () => {
  const ask = () => game.get("panel").getComponent(SpriteExtends)!.loadSpriteFrame("nothing", "common/atlas/common");
  expect(await faults([panel], ask)).toEqual(['a picture is missing: view/panel: "nothing"']);
});

test.each<[string, NodeData[]]>([
  ["a panel between two texts", [label("攻击"), panel, label("防御")]],
  ["the plane below a dialog", [label("攻击"), { name: "touchMask" }, label("防御")]],
  ["a text that is hidden", [label("攻击", { active: false }), label("防御")]],
  ["tags in a rich text", [{ name: "rich", comps: [{ type: "RichText", text: "<color=#ffffff>攻</color>" }] }]],
  ["a list's rows at and beyond its edge", [scrolled(...Array.from({ length: 40 }, (_, i) => label("攻击", { y: 440 - i * 21 })))]],
])("%s is no fault", async (_, kids) => {
  expect(await faults(kids)).toEqual([]);
});

test.each([
  [2, []],
  [3, ["there is no room for 3 tabs (view/itemTap): give their number to the layout's TabBar"]],
])("a TabBar for two that gets %i tabs", async (count, fault) => {
  const bar = TabBar({ count: 2, kind: "paper" });
  expect(await faults([bar], () => void (game.get("itemTap").getComponent(List)!.count = count))).toEqual(fault);
});

test("a text on its way is no fault", async () => {
  expect(await faults([label("攻击"), label("+5", { name: "gain" })], () => void (game.get("gain").y += 2))).toEqual([]);
});
