import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { art } from "#families/pieces/parts";
import { TaskRow } from "#families/pieces/task_row";
import { AwardCell } from "#main/prefabs/pieces";
import { AtOnce, DoneMark, Tag, Taken, WelfarePage } from "../../prefabs/pieces";

const PAGE = { w: 750, h: 1120 };
const frame = (name: string): string => `ui/three_kingdoms/atlas/three_kingdoms:${name}`;

/** On the menu's banner. */
const Offer = () => (
  <>
    <TimePlate rich x={-144} y={330} w={360} />
    <MainButton name="btnSure" x={218} y={344} text="" textName="moneyLabel" w={200} />
    <AtOnce x={218} y={386} />
    <DoneMark name="getImg" text="已购买" x={218} y={344} />
  </>
);

/** The middles of the track's columns. */
const [FREE, TRACK, PAID] = [-244, -108, 144];

/** Half of the score bar, from `top` downwards. */
const HalfBar = ({ index, top }: { index: number; top: number }) => (
  <sprite name={`proBg${index}`} frame={kit("white")} x={TRACK} y={top} ay={1} w={18} h={78} color="#3c2a22">
    <sprite name={`pro${index}`} frame={kit("white")} ay={1} w={10} h={78} color="#f7c24a" />
  </sprite>
);

const Level = () => (
  <node name="cell" w={660} h={156} script="ActTktItem">
    <sprite frame={art("card")} x={FREE} w={168} h={146} />
    <sprite frame={art("card_lit")} x={PAID} w={368} h={146} />
    <HalfBar index={0} top={78} />
    <HalfBar index={1} top={0} />
    <sprite frame={frame("marker_off")} x={TRACK} />
    <sprite name="reached" frame={frame("marker_on")} x={TRACK} hidden />
    <sprite name="imgScore" as="SpriteExtends" x={TRACK} y={18} w={40} h={40} />
    <label name="lv" x={TRACK} y={-16} w={60} h={30} size={24} color={ink.gold} align="center" />
    <AwardCell name="freeItem" x={FREE} size={96} />
    <list name="itemList" x={80} w={216} h={116} direction="horizontal" gap={8} padLeft={8} select="none">
      <AwardCell size={96} />
    </list>
    <MainButton small name="btnGet" text="领 取" x={254} w={124} />
  </node>
);

const Heading = ({ text, x, w, lit }: { text: string; x: number; w: number; lit?: boolean }) => (
  <sprite frame={art(lit ? "tag_red" : "tag_dark")} x={x} y={190} w={w} h={46}>
    <label text={text} size={26} color={ink.gold} />
  </sprite>
);

/** A reward with a caption; the button lies on it. */
const Prize = ({ kind, text, x }: { kind: "Free" | "Paid"; text: string; x: number }) => (
  <node x={x} y={416}>
    <ItemCell name={`item${kind}`} y={12} size={80} />
    <Taken name={`get${kind}`} y={12} size={80} />
    <Tag text={text} y={-44} />
    <button name={`btn${kind}`} w={110} h={116} target={ref(`item${kind}`)} />
  </node>
);

export default [
  prefab(
    "prefab/act_tkt/act_tkt_menu_view",
    <WelfarePage script="ActTktMenuView" title="三国令" banner="ui/three_kingdoms/bg_token_pass">
      <sprite name="imgTitle" frame="ui/three_kingdoms/img_title" y={410} w={684} h={220} />
      <SignButton sign="help" name="btnTips" x={302} y={478} hidden />
      <TabBar count={3} y={256} w={656} repeatSelect />
      <node name="nodeContent" {...PAGE} />
    </WelfarePage>,
  ),
  prefab(
    "prefab/act_tkt/act_tkt_view",
    <node {...PAGE} script="ActTktView">
      <Offer />
      <Heading text="基础福利" x={FREE} w={164} />
      <label text="当前积分" x={TRACK + 4} y={203} size={20} color={ink.body} />
      <label name="lblScore" x={TRACK + 4} y={177} w={100} h={30} size={26} color={ink.chosen} align="center" />
      <Heading text="超值福利" x={PAID} w={364} lit />
      <list name="list" y={-185} w={660} h={690} select="none">
        <Level />
      </list>
      <EmptyHint text="奖励正在筹备中" y={-150} />
    </node>,
  ),
  prefab(
    "prefab/act_tkt/act_tkt_mission_view",
    <node {...PAGE} script="ActTktMissionView">
      <Offer />
      <label text="完成任务，获得三国令积分" x={-318} y={192} ax={0} size={24} color={ink.body} />
      <label text="已完成:" x={236} y={192} ax={1} size={24} color={ink.body} />
      <label name="lblProgress" x={244} y={192} ax={0} w={80} h={34} size={26} color={ink.chosen} align="left" />
      <list name="list" y={-182} w={660} h={696} gap={6} select="none">
        <TaskRow name="cell" w={656} script="ActTktMissionItem" names={{ count: "lblBar" }}>
          <label name="lblCount" x={224} y={42} w={160} h={34} size={26} align="center" />
        </TaskRow>
      </list>
      <EmptyHint text="今日暂无任务" y={-150} />
    </node>,
  ),
  prefab(
    "prefab/act_tkt/act_tkt_gift_view",
    <node {...PAGE} script="ActTktGiftView">
      <sprite frame={art("card")} x={-264} y={416} w={136} h={134} />
      <Prize kind="Free" text="每日免费" x={-264} />
      <node name="nodeJackpot">
        <sprite frame={art("card_lit")} x={70} y={416} w={524} h={134} />
        <rich name="lblTips" x={14} y={442} w={384} size={21} align="center" />
        <Bar name="barJackpot" label="lblProgress" x={14} y={394} w={364} />
        <Prize kind="Paid" text="祝福奖励" x={262} />
      </node>
      <TimePlate rich y={324} w={520} />
      <sprite frame="ui/three_kingdoms/bg_muster" y={-362} />
      <list name="list" y={-158} w={660} h={744} gap={12} select="none">
        <GiftPack name="cell" w={656} script="ActTktGiftItem" />
      </list>
      <EmptyHint text="礼包正在筹备中" y={-150} />
    </node>,
  ),
];
