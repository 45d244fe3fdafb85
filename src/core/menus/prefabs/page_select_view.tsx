import { asset, prefab } from "#content/prefab";
import { ink, kit } from "../../pieces/art";

const W = 186;

/** A drop-down; layouts nest it through the piece `DropDown`. */
export default [
  prefab(
    "common/prefab/page_select_item",
    <button name="option" w={W} h={64} zoom={1} script="PageSelectItem">
      <sprite name="choose" frame={kit("plate_section")} w={W} h={56} widget={{ left: 0, right: 0 }} hidden />
      <label name="titleStr" size={24} w={W - 20} h={34} align="center" />
    </button>,
  ),
  prefab(
    "common/prefab/page_select_view",
    <node w={W} h={64} script="PageSelectView" props={{ selectItem: asset("prefab", "common/prefab/page_select_item") }}>
      <button name="btnClick" frame={kit("input_field")} w={W} h={64} zoom={1}>
        <label name="selectName" x={-14} size={24} color={ink.body} w={W - 60} h={34} align="center" />
        <sprite frame={kit("arrow_down")} x={W / 2 - 24} w={32} h={32} />
      </button>
      <sprite name="selectView" frame={kit("frame_tip")} y={-34} ay={1} w={W} h={200} comps={[{ type: "BlockInput" }]} hidden>
        <node name="content" w={W} h={200} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} layout={{ type: "column" }} />
      </sprite>
    </node>,
  ),
];
