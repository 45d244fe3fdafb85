import type { Common } from "#content/jsx/types";
import { ink } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget">;

/** A slot for a divine weapon, bound as `BoxEquipItem`: `<WeaponSlot name="weapon" size={64} />` */
export const WeaponSlot = ({ name = "weapon", size = 110, ...place }: Place & { size?: number }) => (
  <nested path="common/prefab/box_equip_item" name={name} w={110} h={110} scale={size === 110 ? undefined : size / 110} {...place} />
);

/**
 * A slot for a general or a divine weapon, bound as `BoxItem`: `<TeamSlot name="boxItem" size={136} />`. Give its `updateData` the
 * `BoxScale` that is nearest to the size: 100 (the default), 124, 136 or 208.
 */
export function TeamSlot({ name = "genItem", size = 100, ...place }: Place & { size?: number }) {
  const side = Math.max(size, 100);
  return <nested path="common/prefab/box_item" name={name} w={side} h={side} scale={size < side ? size / side : undefined} {...place} />;
}

/** An attribute with the arrow of a comparison, on paper, bound as `BoxLabelItem`: 280 x 44. */
export function ComparedRow({ name = "att", w = 280, ...place }: Place & { w?: number }) {
  const text = { w: (w - 56) / 2, h: 42, size: 24 };
  return (
    <node name={name} w={w} h={44} script="BoxLabelItem" {...place}>
      <label name="aName" x={-w / 2 + 4} ax={0} color={ink.body} align="left" {...text} />
      <label name="aNum" x={w / 2 - 52} ax={1} color={ink.title} align="right" {...text} />
      <sprite name="arraw" as="SpriteExtends" x={w / 2 - 24} w={28} h={32} hidden />
    </node>
  );
}
