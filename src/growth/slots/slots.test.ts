/*
 * Checks the slot widgets on cells from the showroom's page, by boiling down what is visible to
 * one line of text. `cellOf` fetches a real cell, the test feeds it data, and `lookOf` waits for
 * the pictures and describes the result. Cells are deliberately fed several times, because lists
 * use them again and leftovers of the former content are the likeliest mistake.
 */
import { expect, test } from "vitest";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { app } from "#engine/scene/app";
import type { Component } from "#engine/scene/component";
import { instantiate } from "#engine/scene/prefab";
import { GeneralPto } from "#generals/general_pto";
import "#scripts";
import "#showroom/menu";
import { useGame } from "#tests/game";
import type { MagicalRecord } from "../schema";
import { MagicalPto } from "../weapons/magical_pto";
import { BoxEquipItem } from "./box_equip_item";
import { BoxItem, BoxItemType, BoxScale } from "./box_item";
import { BoxLabelItem } from "./box_label_item";

const game = useGame({ server: true, mayStay: /slots|box_|atlas|ui\// });
const { GEN, ACK, DEF } = BoxItemType;
/**
 * One weapon whose quality alone varies, so that differences in frame, light and stars come from
 * the quality.
 */
const bow = (qua: number): MagicalRecord => ({ sbid: "", sbTmpId: 243001, qua, grade: 100, force: [0, 0], extra: "{}", isSkills: [] });

/** The first cell of its class on the showroom's page; that of `BoxItem` has the largest size. */
async function cellOf<T extends Component>(type: new () => T): Promise<T> {
  const page = instantiate((await (await loadBundle("showroom")).load<PrefabAsset>("slots", "prefab")).addRef());
  app.root.addChild(page);
  let cell: T | null = null;
  // `??=` keeps the first match while the walk goes on over the rest of the page.
  page.walk((node) => void (cell ??= node.getComponent(type)));
  return cell!;
}

/** What can be seen of a slot: its pictures, level, light and stars. */
async function lookOf(cell: BoxItem | BoxEquipItem): Promise<string> {
  // Pictures load asynchronously; without this wait the description could still lack them.
  await game.settle();
  const sprites = cell instanceof BoxItem ? [cell.bgImg, cell.img, cell.maImg, cell.frameImg, cell.typeFight] : [cell.bgImg, cell.img];
  // Gives a falsy value for a sprite that is hidden or has no frame, and the filter below drops it
  // from the text.
  const picture = ({ node, frame, src, gray }: SpriteExtends) => node.active && frame && `${src}${gray ? "(grey)" : ""}`;
  const stars = "*".repeat(cell.star.children.filter((star) => star.activeInHierarchy).length);
  return [...sprites.map(picture), game.text(cell.node), ...cell.actNode.children.map(({ name }) => name), stars].filter(Boolean).join(" ");
}

test("a slot shows only what it was given last", async () => {
  game.enter();
  const slot = await cellOf(BoxItem);
  const [head, own] = [GeneralPto.getGenResTable(202012)!.head, GeneralPto.teamGenerals[1]!.gid];
  // The order counts, as all cases go to the same slot: a weapon with stars is followed by an
  // empty slot, a grey one by a coloured one. Quality 13 has three stars but the light numbered
  // 10, where the lights end; 5 is the first quality with a light, and 4 has none.
  const cases: [Parameters<BoxItem["updateData"]>, RegExp][] = [
    [[bow(13), ACK], /^bg_prop_lv13 icon_magical_243001 icon_sign_job03 #100 tx_ui_kuang_10 \*\*\*$/],
    [["", DEF], /^frame_array_03$/],
    [[bow(5), ACK, true, BoxScale.M, true], /^bg_prop_lv5\(grey\) icon_magical_243001 #100 tx_ui_kuang_05$/],
    [[{ gTmpId: 202012, grade: 35 }, GEN, true], new RegExp(`\\(grey\\) ${head}\\(grey\\) icon_sign_job02 #35 `)],
    [[bow(4), ACK], /^bg_prop_lv4 icon_magical_243001 icon_sign_job03 #100$/],
    [[own, GEN], /^bg_prop_lv\d+ head_\w+ icon_sign_job02 #1\b/],
    [[MagicalPto.defSbs[0], DEF], /icon_magical_241002 icon_sign_job01 #\d+/],
    [[{ gTmpId: 0, grade: 0 }, GEN], /^frame_array_08$/],
  ];
  for (const [content, look] of cases) {
    slot.updateData(...content);
    expect(await lookOf(slot)).toMatch(look);
  }
});

test.each([BoxScale.S, BoxScale.SM, BoxScale.M, BoxScale.L])(
  "at size %i mark and stars keep their corners, and the light its edge",
  async (size) => {
    const slot = await cellOf(BoxItem);
    // The holder's size and the `size` argument are separate: the node's width stretches the
    // light, the argument picks the proportions.
    slot.node.setSize(size, size);
    slot.updateData(bow(13), ACK, false, size);
    await game.settle();
    const { typeFight, star, actNode, bgImg } = slot;
    const mark = typeFight.node;
    // Positions count from the slot's centre. At size 100 the mark starts at 2 - 50 = -48 and the
    // stars end at 50 - 5 = 45.
    expect([mark.x, star.x, bgImg.node.width]).toEqual([2 - size / 2, size / 2 - 5, size]);
    // The mark's right edge must stay left of the stars. It is tightest at size 100: the mark ends
    // at -48 + 32 = -16, and three stars begin at 45 - 55 = -10.
    expect(mark.x + mark.width * mark.scaleX).toBeLessThan(star.x - star.width * star.scaleX);
    // The scales of the light and its parent multiply. At size 100 that is 0.5 × 100 / 55, so a
    // light made for 110 comes out 100 wide.
    expect(actNode.scaleX * actNode.parent!.scaleX * 110).toBeCloseTo(size);
  },
);

test("an equipment slot has a plain level and a light of its own, and empties again", async () => {
  const slot = await cellOf(BoxEquipItem);
  slot.updateData(bow(11), ACK);
  // Unlike `BoxItem`, this slot writes the level without `#`.
  expect(await lookOf(slot)).toBe("bg_prop2_lv11 icon_magical_243001 100 tx_ui_kuang_wj_10 *");
  slot.updateData(undefined, ACK);
  // The whole text is compared, so a leftover picture, level, light or star would fail here.
  expect(await lookOf(slot)).toBe("frame_array_02");
});

test("an attribute's arrow follows the difference, unless the attribute is new", async () => {
  const row = await cellOf(BoxLabelItem);
  // One row takes all the changes in turn. The empty change comes last, to show that the mark for
  // a new attribute goes away again.
  const marks = [{ arrawNum: 5 }, { arrawNum: 0 }, { arrawNum: -5 }, { arrawNum: -5, isNew: true }, {}].map((change) => {
    row.updateDate({ name: "攻击", num: 0, ...change });
    return row.arraw.node.active && row.arraw.src;
  });
  expect(marks).toEqual(["icon_sign_up02", false, "icon_sign_down02", "icon_sign_new2", false]);
  // A value of 0 must be written out, not left blank.
  expect(game.text(row.node)).toBe("攻击\n0");
});
