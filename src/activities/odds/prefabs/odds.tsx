import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { art } from "#families/pieces/parts";

const own = (frame: string): string => `ui/weekly_act/atlas/rate:${frame}`;

/** It grows from the row's left end or from its right one. */
const RateBar = ({ kind, x, ax }: { kind: "Whole" | "Fragment"; x: number; ax: 0 | 1 }) => (
  <sprite name={`bar${kind}`} frame={own("bar")} x={x} ax={ax} w={240} h={42}>
    <sprite frame={own(`icon${kind}`)} widget={{ left: 10 }} />
    <label
      name={`lbl${kind}`}
      w={110}
      h={34}
      size={24}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={2}
      align="right"
      widget={{ right: 14 }}
    />
  </sprite>
);

export default [
  prefab(
    "prefab/weekly_act/weekly_act_reward_preview_view",
    <Popup script="WeeklyActRewardPreviewView" gap={14}>
      <label name="lblDesc" w={606} h={36} size={26} color={ink.body} align="center" />
      <list name="list" w={606} h={610} columns={2} gapX={6} gapY={6} select="none">
        <sprite name="cell" frame={art("card")} w={300} h={136} script="WeeklyActRewardPreviewItem">
          <ItemCell x={-82} size={100} />
          <label name="lblName" x={-20} y={22} ax={0} w={156} h={34} size={24} color={ink.button} align="left" />
          <label name="lblRate" x={-20} y={-20} ax={0} w={156} h={40} size={30} color={ink.chosen} align="left" />
        </sprite>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_result_view",
    <node w={750} h={1340} script="WeeklyActResultView">
      <node name="nodeEft" y={40} />
    </node>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_rate_view",
    <Popup script="WeeklyActRateView" gap={12}>
      <row gap={10}>
        <sprite frame={own("iconWhole")} />
        <label text="整件" size={24} color={ink.body} />
        <node w={30} h={1} />
        <sprite frame={own("iconFragment")} />
        <label text="碎片" size={24} color={ink.body} />
      </row>
      <list name="list" w={606} h={344} gap={6} select="none">
        <sprite name="cell" frame={kit("frame_tip")} w={606} h={64} script="WeeklyActRateItem">
          <sprite name="imgName" as="SpriteExtends" x={-247} w={96} h={44} />
          <RateBar kind="Whole" x={-192} ax={0} />
          <RateBar kind="Fragment" x={293} ax={1} />
        </sprite>
      </list>
      <label name="lblTips" w={606} h={34} size={24} color={ink.body} align="center" />
    </Popup>,
  ),
];
