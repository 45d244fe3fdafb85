import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Check } from "#core/pieces/controls";
import { Page } from "#core/pieces/frames";
import { Cost, ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { Seal } from "#families/pieces/parts";
import { TaskRow } from "#families/pieces/task_row";

const own = (frame: string): string => `ui/act_pjzj/act_pjzj:${frame}`;
const [CELL, MISSION, GIFT] = ["item", "mission_item", "gift_item"].map((name) => `prefab/act_pjzj/act_pjzj_${name}`) as [
  string,
  string,
  string,
];
const W = 620;
/** The middle of the field, and that of what stands above the list. */
const FIELD_Y = 28;
const HEAD_Y = 384;

/** Its parts are its own, like a nested prefab's. */
const StripEntry = ({ at }: { at: number }) => ({
  ...(
    <button name={`entry${at + 1}`} x={190 * at} w={150} h={140} script="DigStripItem">
      <sprite frame={kit("frame_tip")} w={at ? 130 : 150} h={at ? 128 : 140} />
      {!at && <sprite frame={own("rim")} w={162} h={152} />}
      <ItemCell y={at ? 16 : 15} size={at ? 78 : 84} />
      <label name="lblLayer" y={-45} w={120} h={30} size={22} color={ink.gold} align="center" />
      <sprite name="imgObtained" frame={kit("tick")} y={18} w={64} h={56} hidden />
    </button>
  ),
  prefab: "dig_strip_item",
});

const CountReward = () => (
  <node name="countReward" y={-354} w={460} h={88} script="actPjzjMissionNode">
    <node name="nodeCount">
      <button name="btnProgress" x={44} w={380} h={80}>
        <sprite frame={own("slip")} w={380} h={56} />
        <rich name="lblProgress" x={8} size={24} />
      </button>
      <button name="btnReward" x={-176} w={88} h={88}>
        <sprite name="quaImg" as="SpriteExtends" w={84} h={84} />
        <sprite name="itemIcon" as="SpriteExtends" w={68} h={68} />
        <node name="actPlay" scale={0.76} />
        <label name="lblCounts" x={36} y={-26} ax={1} size={22} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} />
        <sprite name="imgGlow" frame={own("rim")} w={96} h={96} hidden>
          <RedDot x={38} y={38} hidden={false} />
        </sprite>
      </button>
    </node>
  </node>
);

const FieldTab = () => (
  <node name="fieldTab" script="DigFieldTab">
    <sprite frame="ui/act_pjzj/bg_plot" y={FIELD_Y + 10} w={660} h={660} />
    <node name="nodeStrip" y={438}>
      {[-1, 0, 1].map((at) => (
        <StripEntry at={at} />
      ))}
    </node>
    <node name="field" y={FIELD_Y} script="DigField" props={{ cellPrefab: asset("prefab", CELL) }}>
      <node name="nodeCells" />
    </node>
    <node name="nodeCleared" y={FIELD_Y} hidden>
      <sprite frame={own("cleared")} y={70} />
      <MainButton name="btnNext" text="下一层" y={-170} w={260} h={92} />
    </node>
    <CountReward />
    <node name="nodeDig">
      <sprite frame={own("price_plate")} y={-432} w={190} h={44}>
        <Cost />
      </sprite>
      <MainButton name="btnDig" text="开 垦" red="digRed" y={-504} w={240} h={92} textSize={36} />
    </node>
    {[-1, 1].map((side) => (
      <sprite frame={kit("frame_tip")} x={246 * side} y={-504} w={190} h={60}>
        <Check name={side < 0 ? "tgSkip" : "tgAll"} text={side < 0 ? "跳过动画" : "一键开垦"} color={ink.light} />
      </sprite>
    ))}
    <button name="btnBlocker" y={FIELD_Y + 10} w={660} h={660} zoom={1} hidden />
  </node>
);

const Lists = () => (
  <node name="nodeLists" hidden>
    <sprite frame={kit("frame_popup")} y={-34} w={700} h={1076} />
    <sprite name="nodeTasks" frame="ui/act_pjzj/bg_tasks" y={HEAD_Y} w={W} h={170}>
      <sprite frame={kit("frame_tip")} x={-150} y={-50} w={240} h={44}>
        <rich name="lblDone" size={24} color={ink.light} />
      </sprite>
    </sprite>
    <sprite name="nodeRewards" frame={kit("frame_tip")} y={HEAD_Y} w={W} h={170}>
      <list name="topList" w={W - 20} h={160} direction="horizontal" gap={14} padLeft={8} padRight={8} select="none">
        <node name="cell" w={116} h={160} script="ActPjzjTopItem">
          <nested path="common/prefab/item_base_round" name="item" y={20} w={110} h={110} scale={0.92} />
          <label name="lblLayer" y={-58} w={110} h={30} size={22} color={ink.gold} align="center" />
        </node>
      </list>
    </sprite>
    <sprite name="nodeGifts" frame="ui/act_pjzj/bg_gifts" y={HEAD_Y} w={W} h={170} />
    <list name="list" y={-124} w={W} h={820} gap={8} select="none" cell={MISSION} />
  </node>
);

export default [
  prefab(
    "prefab/act_pjzj/act_pjzj_view",
    <Page
      script="actPjzjView"
      props={{ missionCell: asset("prefab", MISSION), giftCell: asset("prefab", GIFT) }}
      title="披荆斩棘"
      bg="ui/act_pjzj/bg_wilds"
      help="btnTips"
    >
      <FieldTab />
      <Lists />
      <TimePlate y={540} w={340} />
      <sprite frame={own("slip")} y={-616} w={660} h={84}>
        <TabBar kind="text" count={4} w={620} />
      </sprite>
    </Page>,
  ),
  prefab(
    CELL,
    <node w={100} h={100} ax={0} ay={1} script="ActPjzjItem">
      <node x={50} y={-50}>
        <skeleton name="spine" as="SpineExtends" y={-46} scale={0.625} />
        <sprite name="imgBig" frame={own("big")} w={64} h={64} hidden />
        <sprite name="imgChoose" frame={own("light")} w={104} h={104} hidden />
        <skeleton name="spineBreak" as="SpineExtends" data="ui/act_pjzj/spine/splinters" hidden />
        <animation name="nodeReward" clips={["ui/act_pjzj/clip/find/newAnimation"]} hidden>
          <sprite name="imgIcon" as="SpriteExtends" w={76} h={76} />
        </animation>
      </node>
    </node>,
  ),
  prefab(
    MISSION,
    <TaskRow w={616} script="actPjzMissionItem">
      <label name="lblLoop" text="可循环获得" x={204} y={-26} size={26} color={ink.chosen} hidden />
      <Seal name="imgObtained" text="已获得" x={204} y={-26} />
    </TaskRow>,
  ),
  prefab(GIFT, <GiftPack w={616} script="actPjzjGiftItem" />),
];
