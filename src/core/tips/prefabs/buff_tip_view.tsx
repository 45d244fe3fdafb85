import { prefab } from "#content/prefab";
import { kit } from "../../pieces/art";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** A paper slip with a pointer at its lower edge; it grows upwards from its lower left corner. */
export default prefab(
  "common/prefab/buff_tip_view",
  <node w={750} h={1340} widget={screen} script="BuffTipView">
    <button name="btnClose" w={750} h={1340} zoom={1} widget={screen} />
    <sprite
      name="frameNode"
      frame={kit("frame_tip_light")}
      w={374}
      h={60}
      ax={0}
      ay={0}
      layout={{ type: "column", padTop: 12, padBottom: 14, resize: true }}
    >
      <rich name="descLabel" w={352} size={24} lineHeight={36} />
    </sprite>
    <node name="arrowNode" w={40} h={60} ax={0} ay={0}>
      <sprite name="pointer" frame={kit("tip_pointer")} x={44} y={-9} />
    </node>
  </node>,
);
