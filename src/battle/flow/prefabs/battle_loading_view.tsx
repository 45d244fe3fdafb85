import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const HEIGHT = 1624;

/** It waits above or below the screen, and covers its third from the centre. */
const Banner = ({ name, kingdom, x, from }: { name: string; kingdom: string; x: number; from: 1 | -1 }) => (
  <node name={name} y={from * HEIGHT}>
    <sprite frame={`battle/loading/banner_${kingdom}`} x={x} w={252} h={HEIGHT} />
    <sprite frame={`battle/loading/name_${kingdom}`} x={x} y={272} w={140} h={140} />
  </node>
);

export default prefab(
  "battle/view/battle_loading_view",
  <node w={750} h={1340} widget={screen} script="BattleLoadingView">
    <block w={750} h={1340} widget={screen} />
    <Banner name="imgWei" kingdom="wei" x={-250} from={-1} />
    <Banner name="imgWu" kingdom="wu" x={250} from={-1} />
    <Banner name="imgShu" kingdom="shu" x={0} from={1} />
    <node name="nodeFoot" y={-490}>
      <sprite frame={kit("frame_tip")} y={14} w={720} h={276} />
      <label name="lblLoading" text="行军中..." x={36} y={104} w={200} align="left" size={40} color={ink.gold} />
      <progress name="loadingBar" y={36} w={560} h={26} frame={kit("bar_bg")} bar={kit("bar_fill")} inset={4} />
      <label name="lblPercent" text="0%" y={36} size={20} color={ink.light} outlineColor={ink.outline} outlineWidth={3} />
      <label name="lblTips" text="" y={-32} w={690} size={25} color={ink.light} />
      <label name="lblLong" text="(战斗资源加载耗时较长，请耐心等待)" y={-92} size={22} color={ink.quiet} />
    </node>
  </node>,
);
