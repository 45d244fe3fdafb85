import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "../../pieces/art";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

export default [
  /** Blocks the screen while something is on its way. */
  prefab(
    "common/prefab/watting_cover_view",
    <node w={750} h={1340} widget={screen}>
      <block w={750} h={1340} widget={screen} />
      <node w={750} h={1340} widget={screen} script="AppearLate" props={{ after: 0.5 }}>
        <sprite frame="main_scene/ui/img_common_zz01" w={750} h={1340} widget={screen} color="#000000" alpha={200} />
        <sprite frame={kit("frame_tip")} w={260} h={190} />
        <sprite frame={symbol("clock")} y={26} w={72} h={72} />
        <label name="lblWait" text="请稍等..." y={-46} size={28} color={ink.light} />
      </node>
    </node>,
  ),
  /** The bar of longer loads. */
  prefab(
    "common/prefab/loading_view",
    <node w={750} h={1340} widget={screen} script="LoadingView">
      <block w={750} h={1340} widget={screen} />
      <sprite frame="main_scene/ui/bg_login" w={750} h={1624} />
      <node name="foot" w={600} h={120} widget={{ bottom: 150, centerX: 0 }}>
        <progress name="barLoading" w={560} h={26} frame={kit("bar_bg")} bar={kit("bar_fill")} inset={4} y={10} />
        <label name="lblLoading" text="正在加载..." size={24} color={ink.light} outlineColor={ink.outline} outlineWidth={3} y={-30} />
      </node>
    </node>,
  ),
];
