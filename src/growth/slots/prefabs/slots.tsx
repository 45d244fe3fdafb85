import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

const inset = (by: number) => ({ top: by, bottom: by, left: by, right: by });

/** In the upper right corner, so that three of them stay clear of the class mark. */
const Stars = ({ size }: { size: number }) => (
  <row name="star" gap={-1} ax={1} ay={1} widget={{ top: 5, right: 5 }} hidden>
    {[0, 1, 2].map(() => (
      <sprite frame={kit("icon_common_star02")} color="#ffd94a" w={size} h={size} />
    ))}
  </row>
);

const Level = (place: Pick<Common, "widget">) => (
  <label name="lv" font="level" size={24} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} ax={1} ay={0} {...place} />
);

/** Slots for generals and divine weapons; layouts nest them through the pieces `WeaponSlot` and `TeamSlot`. */
export default [
  prefab(
    "common/prefab/box_equip_item",
    <node w={110} h={110} script="BoxEquipItem">
      <sprite name="bgImg" as="SpriteExtends" w={110} h={110} />
      <sprite name="img" as="SpriteExtends" w={104} h={104} />
      <node name="actNode" />
      <Stars size={24} />
      <Level widget={{ bottom: 1, right: 7 }} />
    </node>,
  ),
  // It takes the size that its holder gives it.
  prefab(
    "common/prefab/box_item",
    <node w={100} h={100} script="BoxItem">
      <sprite name="bgImg" as="SpriteExtends" w={100} h={100} widget={inset(0)} />
      <sprite name="img" as="SpriteExtends" w={88} h={88} widget={inset(6)} />
      <sprite name="maImg" as="SpriteExtends" w={120} h={120} />
      {/* Keeps the level readable on pale pictures; the frame of an empty slot covers it. */}
      <sprite frame={kit("white")} color="#140a08" alpha={130} w={88} h={27} widget={{ bottom: 6, left: 7, right: 7 }} />
      <sprite name="frameImg" as="SpriteExtends" mode="simple" w={100} h={100} widget={inset(0)} />
      <node name="light">
        <node name="actNode" />
      </node>
      <sprite name="typeFight" as="SpriteExtends" w={64} h={64} ax={0} ay={1} widget={{ top: 2, left: 2 }} />
      <Stars size={19} />
      <Level widget={{ bottom: 1, right: 7 }} />
    </node>,
  ),
];
