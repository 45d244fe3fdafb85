import { prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";
import { ItemCell } from "../../pieces/items";

const row = { type: "row", gapX: 14, resize: true } as const;

/** Short messages that rise over every screen and go by themselves. */
export default [
  prefab(
    "common/prefab/force_item_tips",
    <node w={680} h={92} script="ForceItemTip">
      {/* Above the titles of result windows, which often bring the power. */}
      <node name="war" y={130} w={680} h={92}>
        <skeleton name="zlbx1" as="SpineExtends" data="spine/common/zlbx1" />
        <node name="numbers" x={20} w={400} h={60} layout={row}>
          <label text="战力" size={42} font="title" color={ink.quiet} />
          <label name="warNum" text="0" size={46} font="title" color={ink.gold} outlineColor={ink.outline} outlineWidth={4} />
          <label name="addNum" text="+0" size={32} color="#90ff5f" outlineColor={ink.outline} outlineWidth={4} />
        </node>
      </node>
      <node name="action" y={130} />
    </node>,
  ),
  prefab(
    "common/prefab/item_tips",
    <node w={440} h={68} script="ItemTips">
      <sprite frame={kit("toast_bg")} w={560} h={68} />
      <node name="content" w={300} h={60} layout={row}>
        <ItemCell size={56} />
        <label name="itemName" text="" size={30} />
      </node>
    </node>,
  ),
];
