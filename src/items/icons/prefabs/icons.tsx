import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { ItemCell } from "#core/pieces/items";

/** Cells round the item icon, for the lists of other rooms. */
export default [
  prefab(
    "common/prefab/item_base_round",
    <node w={110} h={110} script="ItemBaseRound">
      <sprite name="imgQuality" as="SpriteExtends" w={110} h={110} />
      <node name="actNode" />
      <sprite name="itemIcon" as="SpriteExtends" w={84} h={84} />
      <label name="lblCounts" size={24} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} y={-44} w={100} h={32} align="center" />
    </node>,
  ),
  prefab(
    "common/prefab/award_item",
    <node w={110} h={110} script="AwardItem">
      <ItemCell name="aItem" />
      <sprite name="getFlag" frame={kit("tick")} hidden />
    </node>,
  ),
];
