import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { art, face, Seal } from "#families/pieces/parts";
import { PlayButtons, TAB, WeeklyMenu } from "../../weekly/prefabs/pieces";

const own = (frame: string): string => `ui/weekly_act/atlas/visit:${frame}`;
const BOX = "prefab/weekly_act/guy_hunt/guy_hunt_mission_reward_box";

const [SIDE, PITCH] = [7, 82];
const cells = Array.from({ length: SIDE * SIDE }, (_, i) => {
  const [column, row] = [Math.floor(i / SIDE) + 1, (i % SIDE) + 1];
  const isEdge = [column, row].some((at) => at === 1 || at === SIDE);
  return { isEdge, name: `${isEdge ? "edge" : "reward"}_${column}_${row}`, x: (column - 4) * PITCH, y: (4 - row) * PITCH };
});

const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3 };

const edges = cells
  .filter(({ isEdge }) => isEdge)
  .map(({ name, x, y }) => (
    <node name={name} x={x} y={y} w={PITCH} h={PITCH} script="GuyHuntEdge">
      <button name="btnClick" w={PITCH} h={PITCH}>
        <sprite name="imgQuality" as="SpriteExtends" w={72} h={72} />
        <sprite name="imgIcon" as="SpriteExtends" w={66} h={66} />
        <label name="lblAmount" x={30} y={-20} ax={1} w={56} h={28} size={20} {...outlined} align="right" />
        <sprite name="imgGot" frame={kit("tick")} w={44} h={44} hidden />
      </button>
    </node>
  ));

const regions = cells
  .filter(({ isEdge }) => !isEdge)
  .map(({ name, x, y }) => (
    <node name={name} x={x} y={y} w={PITCH} h={PITCH} script="GuyHuntReward">
      <sprite name="imgFace" as="SpriteExtends" frame={own("img_visit_02")} />
      <sprite name="imgLight" frame={own("light")} hidden />
    </node>
  ));

const progress = face(
  "ChestBarFace",
  { score: ["lblScore", "Label"], bar: ["barReward", "ProgressBar"], strip: "boxNode" },
  { chestPrefab: asset("prefab", BOX) },
);

export default [
  prefab("prefab/weekly_act/guy_hunt/guy_hunt_menu_view", <WeeklyMenu script="GuyHuntMenuView" bg="ui/weekly_act/bg_visit" />),
  prefab(
    "prefab/weekly_act/guy_hunt/guy_hunt_view",
    <node {...TAB} script="GuyHuntView">
      <sprite frame={art("ribbon")} x={-304} y={440} ax={0} w={190} h={48}>
        <label name="lblRound" x={86} y={1} w={140} h={36} size={26} color={ink.gold} align="center" />
      </sprite>
      <TimePlate x={154} y={440} />
      <sprite frame="ui/weekly_act/bg_visit_board" y={111}>
        <node name="nodeEdge">{edges}</node>
        <node name="nodeReward">{regions}</node>
      </sprite>
      <node name="nodeProgress" y={-254} w={606} h={116} comps={progress}>
        <sprite frame={kit("frame_tip")} w={606} h={116} />
        <sprite name="imgScoreFrame" as="SpriteExtends" x={-248} y={16} w={64} h={64} />
        <sprite name="imgScore" as="SpriteExtends" x={-248} y={16} w={58} h={58} />
        <label name="lblScore" x={-248} y={-36} w={92} h={32} size={24} color={ink.gold} align="center" />
        <Bar name="barReward" x={26} y={14} w={458} />
        <node name="boxNode" x={-199} ax={0} w={450} h={110} />
      </node>
      <PlayButtons verb="寻访" y={-386} />
      <MainButton name="btnNext" text="下一轮" textSize={34} y={-390} w={280} h={92} hidden />
      <Seal name="imgFinish1" text="已完成" x={-148} y={-410} />
      <Seal name="imgFinish2" text="已完成" x={148} y={-410} />
    </node>,
  ),
  prefab(
    BOX,
    <node w={84} h={110} script="GuyHuntMissionRewardBox">
      <ItemCell y={14} size={74} />
      <sprite name="imgGot" frame={kit("tick")} x={6} y={24} w={48} h={48} hidden />
      <RedDot x={32} y={44} />
      <label name="lblTimes" y={-39} w={76} h={28} size={20} color={ink.light} align="center" />
      <button name="btnClick" w={84} h={110} target={ref("item")} />
    </node>,
  ),
];
