/*
 * Puts single icon prefabs on the canvas, without a view around them, and checks what their
 * components draw. The tests call the components directly and read labels, sprites and effect
 * nodes. Pictures and effects load late, so a check before game.settle sees the state in between,
 * and one after it the final one. Each node is destroyed at the end of its test.
 */
import { expect, test, vi } from "vitest";
import "#scripts";
import { useGame } from "#tests/game";
import { AudioManager } from "#core/audio/audio_manager";
import { ClientConfig } from "#core/settings/client_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Sprite } from "#engine/drawing/sprite";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { AwardItem } from "./award_item";
import { ItemBase } from "./item_base";
import { ItemPto } from "../item_pto";
import { ResItem } from "./res_item";
import { drawStars } from "./star_row";

/** The invitation is shown so often that it stays loaded. */
const game = useGame({ server: true, mayStay: /tx_ui_lg_huang/ });
/**
 * RED_BOX is valuable enough for the light around its icon, COIN is not.
 */
const RED_BOX = 105905;
const COIN = 101001;

/**
 * The scale is set before any data arrives, because the size of the count depends on it.
 */
async function put(name: string, scale = 1): Promise<Node> {
  const prefab = await (await loadBundle("common")).load<PrefabAsset>(`prefab/${name}`, "prefab");
  const node = app.root.find("Canvas")!.addChild(instantiate(prefab));
  node.scale = scale;
  return node;
}

const effectsOf = (node: Node, holder: string): string[] => node.find(holder)!.children.map(({ name }) => name);

// Zero is hidden unless asked for, and a debt is red. At scale 0.8 the text is 28 instead of 24,
// to stay readable. Large numbers are cut, not rounded: 987654321 is 9.87654321亿 and shows as
// 9.876, where rounding would give 9.877.
test.each([
  { counts: 0, shown: undefined },
  { counts: 0, always: true, shown: "0 #ffffff 24" },
  { counts: -3, always: true, shown: "-3 #ff0000 24" },
  { counts: 7, scale: 0.8, shown: "7 #ffffff 28" },
  { counts: 9876543, shown: "9876543 #ffffff 24" },
  { counts: 987654321, shown: "9.876亿 #ffffff 24" },
])("a count of $counts is shown as $shown", async ({ counts, always, scale, shown }) => {
  const node = await put("item_base", scale);
  const item = node.getComponent(ItemBase)!;
  item.updateData(COIN, counts, true, false, false, always);
  const { text, color, size } = item.lblCounts;
  expect(item.lblCounts.node.active ? `${text} ${color.toLowerCase()} ${size}` : undefined).toBe(shown);
  await game.settle();
  node.destroy();
});

test("valuable items shine, grey ones don't, and the invitation glows once", async () => {
  const node = await put("item_base");
  const item = node.getComponent(ItemBase)!;
  item.updateData(RED_BOX, 1);
  // Drawn as something plain before the light has arrived.
  item.updateData(COIN, 1);
  await game.settle();
  // The light asked for by the first item must not appear on the second once it has loaded.
  expect(effectsOf(node, "actNode")).toEqual([]);
  item.updateData(RED_BOX, 1);
  // Called twice before the effect has loaded, yet a single glow may come of it.
  item.playEft();
  item.playEft();
  await game.settle();
  expect([effectsOf(node, "actNode"), effectsOf(node, "nodeEft")]).toEqual([["tx_ui_kuang_08"], ["tx_ui_lg_huang"]]);
  // The fourth argument makes the icon grey, which takes the light away; the glow goes by
  // updateEft.
  item.updateData(RED_BOX, 1, true, true);
  item.updateEft(false);
  game.step();
  expect([effectsOf(node, "actNode"), effectsOf(node, "nodeEft")]).toEqual([[], []]);
  node.destroy();

  const award = await put("award_item");
  // Claimed, so AwardItem passes grey on to its icon and shows its mark.
  award.getComponent(AwardItem)!.updateData({ id: RED_BOX, amount: 1 }, true);
  await game.settle();
  expect([award.find("getFlag")!.active, effectsOf(award, "actNode"), award.find("itemIcon")!.getComponent(Sprite)!.gray]).toEqual([
    true,
    [],
    true,
  ]);
  award.destroy();
});

// There are five places. 8 stars are 5 + 3: three places take the colour of the second tier and
// come first, two keep the first. At 10 all five are of the second.
test.each([
  { stars: 3, lit: 3, colors: ["#f4f4f1"] },
  { stars: 8, lit: 5, colors: ["#c3e39a", "#f4f4f1"] },
  { stars: 10, lit: 5, colors: ["#c3e39a"] },
])("$stars stars", async ({ stars, lit, colors }) => {
  const node = await put("item_base");
  node.getComponent(ItemBase)!.showGeneralStar(stars);
  await game.settle();
  const sprites = node
    .find("starNode")!
    .children.map((star) => star.getComponent(Sprite)!)
    .filter(({ frame }) => frame);
  // Places without a star have no frame and were filtered out.
  expect(sprites).toHaveLength(lit);
  expect([...new Set(sprites.map(({ color }) => color.toLowerCase()))]).toEqual(colors);
  node.destroy();
});

test("an icon never shows the item before while the new one's picture is on its way", async () => {
  const node = await put("item_base");
  const item = node.getComponent(ItemBase)!;
  item.updateData(COIN, 1);
  await game.settle();
  const coin = item.itemIcon.frame;
  item.updateData(RED_BOX, 1);
  // Checked before anything could load: the old picture is gone at once.
  expect([!!coin, item.itemIcon.frame]).toEqual([true, null]);
  await game.settle();
  const box = item.itemIcon.frame;
  item.updateData(RED_BOX, 2);
  // The same item with another count keeps its picture, so it doesn't flicker.
  expect([!!box, item.itemIcon.frame]).toEqual([true, box]);
  node.destroy();
});

test("only generals' fragments bear the mark", async () => {
  const node = await put("item_base");
  // One icon is used for all three ids, so the mark must also disappear again.
  const marked = [302009, 105101, COIN].map((id) => {
    node.getComponent(ItemBase)!.updateData(id);
    return node.find("imgFragment")!.active;
  });
  expect(marked).toEqual([true, false, false]);
  await game.settle();
  node.destroy();
});

test("a tap explains the item, unless the icon is only to be looked at or unknown", async () => {
  const sound = vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => undefined as never);
  const explain = vi.spyOn(JumpViewUtils, "clickItemShowView").mockImplementation(() => undefined as never);
  const node = await put("item_base");
  const item = node.getComponent(ItemBase)!;
  // The third argument decides whether the icon answers to a tap.
  item.updateData(COIN, 5, false);
  game.tap(node);
  expect(sound).not.toHaveBeenCalled();
  item.updateData(COIN, 5);
  game.tap(node);
  expect(explain.mock.calls).toEqual([[COIN, 5, node]]);
  item.updateData(1);
  // An unknown id logs one error; splice takes it out of the list as it is counted.
  expect(game.errors.splice(0)).toHaveLength(1);
  game.tap(node);
  expect(explain).toHaveBeenCalledOnce();
  await game.settle();
  node.destroy();
});

test("a counter follows the player's items, also while it is hidden", async () => {
  vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(true);
  const shown = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  game.enter();
  const node = await put("res_Item");
  const counter = node.getComponent(ResItem)!;
  const update = (amount: number): void =>
    ItemPto.rpc_client_item_update([
      { id: COIN, amount },
      { id: RED_BOX, amount: 1 },
    ]);
  update(99999);
  // With a second argument the counter shows what is held against what is needed.
  counter.setResType(COIN, 200);
  expect(counter.count.text).toBe("99999/200");
  counter.setResType(COIN);
  expect(counter.count.text).toBe("99999");
  // The amount changes while the node is inactive; the counter must be right when it comes back.
  node.active = false;
  update(123456);
  node.active = true;
  // 12.3456万 is cut to two decimals, and the 200 of the first call is shown again.
  expect(counter.count.text).toBe("12.34万/200");
  game.tap("btnIcon");
  expect(shown.mock.calls[0]).toMatchObject([ViewConfig.ITEM_COMMON_TIPS, { id: COIN, counts: 123456 }]);
  const more = vi.fn();
  // The values after the target are handed to the callback.
  counter.bindCallBack(more, undefined, 5);
  game.tap("btnAdd");
  expect(more.mock.calls).toEqual([[5]]);
  counter.hidePlusBtn();
  expect(counter.count.node.x).toBe(13);
  await game.settle();
  node.destroy();
});

test("stars beyond the last tier look like the last tier", async () => {
  const node = await put("item_base");
  const row = node.getComponent(ItemBase)!.starNode;
  const lookOf = (stars: number): string[] => {
    drawStars(row, stars);
    return row.children.map((star) => star.getComponent(SpriteExtends)!).map(({ src, color }) => `${src} ${color}`);
  };
  // With five stars to a tier 50 fills the tenth. If 51 began another, its first star would look
  // different.
  const last = lookOf(50);
  expect([51, 66, 999].map(lookOf)).toEqual([last, last, last]);
  await game.settle();
  node.destroy();
});
