/*
 * Defines two slot prefabs, each a stack of sprites under the script that fills it. Later siblings
 * lie over earlier ones, so the background comes first and stars and level last. The sprites name
 * no picture here; only their sizes and places are fixed.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

/**
 * Hidden at first. Three stars of 24 with a gap of -4 make a row 64 wide.
 */
const Stars = ({ y }: { y: number }) => (
  <row name="star" y={y} gap={-4} hidden>
    {[0, 1, 2].map(() => (
      <sprite frame={kit("icon_common_star04")} w={24} h={24} />
    ))}
  </row>
);

/**
 * With `ax` 1, `x` is the right edge: 50 keeps it 5 inside the slot's edge at 55, and longer text
 * grows to the left.
 */
const Level = ({ x, y }: { x: number; y: number }) => (
  <label
    name="lv"
    font="level"
    size={24}
    color="#ffffff"
    outlineColor={ink.outline}
    outlineWidth={3}
    x={x}
    y={y}
    ax={1}
    w={90}
    h={32}
    align="right"
  />
);

/** Slots for generals and divine weapons, 110 square; layouts nest them through the pieces `WeaponSlot` and `TeamSlot`. */
export default [
  prefab(
    "common/prefab/box_equip_item",
    <node w={110} h={110} script="BoxEquipItem">
      <sprite name="bgImg" as="SpriteExtends" w={110} h={110} />
      <sprite name="img" as="SpriteExtends" w={104} h={104} />
      <node name="actNode" />
      <Stars y={38} />
      <Level x={50} y={-38} />
    </node>,
  ),
  prefab(
    "common/prefab/box_item",
    <node w={110} h={110} script="BoxItem">
      <sprite name="bgImg" as="SpriteExtends" w={110} h={110} />
      <sprite name="img" as="SpriteExtends" w={98} h={98} />
      <sprite name="maImg" as="SpriteExtends" w={110} h={110} />
      <sprite name="frameImg" as="SpriteExtends" w={110} h={110} />
      <node name="actNode" />
      <sprite name="typeFight" as="SpriteExtends" w={64} h={64} ax={0} ay={1} widget={{ top: 2, left: 2 }} />
      <Stars y={38} />
      <Level x={50} y={-38} />
    </node>,
  ),
];
