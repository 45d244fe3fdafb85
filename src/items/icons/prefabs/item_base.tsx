import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

/** The icon of an item, 110 square; layouts nest it through the piece `ItemCell`. */
export default prefab(
  "common/prefab/item_base",
  <node w={110} h={110} script="ItemBase">
    <sprite name="imgQuality" as="SpriteExtends" frame={kit("item_frame_0")} w={110} h={110} />
    <node name="actNode" />
    <sprite name="itemIcon" as="SpriteExtends" w={104} h={104} />
    <sprite name="imgFrame" frame={kit("frame_select")} hidden />
    <sprite name="imgFragment" frame="common/atlas/item:mark_fragment" x={-36} y={36} hidden />
    <sprite name="starNodeBg" frame={kit("frame_shade")} y={-42} w={98} h={22} hidden />
    <row name="starNode" y={-42} gap={-2} hidden>
      {[0, 1, 2, 3, 4].map((i) => (
        <sprite name={`${i}`} as="SpriteExtends" w={20} h={20} />
      ))}
    </row>
    <label
      name="lblCounts"
      size={24}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={3}
      font="text"
      x={50}
      y={-54}
      ax={1}
      ay={0}
      w={104}
      h={52}
      align="right"
      valign="bottom"
    />
    <label
      name="lblNameItem"
      size={22}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={3}
      y={-72}
      w={130}
      h={30}
      align="center"
      hidden
    />
    <node name="nodeEft" />
  </node>,
);
