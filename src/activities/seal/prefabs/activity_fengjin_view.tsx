/*
 * Lays out the seal event's window and the rows of its lists. The milestone row is written
 * straight into `scoreList`, while the task and shop rows are prefabs of their own, handed to the
 * view as assets so that it can switch `list` between them. Node names such as `lblTotal` and
 * `nodeTotal` match the fields the view binds.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { art } from "#families/pieces/parts";
import { TaskRow } from "#families/pieces/task_row";
import { Taken } from "#shop/prefabs/pieces";
import { BAR } from "../track";

/**
 * Each path serves both as the name of an exported prefab and as the asset given to the window, so
 * the two can't drift apart.
 */
const [TASK, SHOP] = ["prefab/activity/activity_fengjin_task_item", "prefab/activity/activity_fengjin_gift_item"];
const frame = (name: string): string => `ui/activity/atlas/seal_score:${name}`;

/** A piece of the track that fills upwards from `foot`. */
const Track = ({ name, foot }: { name: string; foot: number }) => (
  <sprite name={`${name}Bg`} frame={kit("white")} y={foot} ay={0} w={20} h={BAR} color="#3c2a22">
    <sprite name={name} frame={kit("white")} ay={0} w={12} h={BAR} color="#f7c24a" />
  </sprite>
);

const Award = ({ x }: { x: number }) => (
  <node x={x} w={96} h={96} script="ActAwardItem">
    <ItemCell size={96} />
    <Taken name="getImg" size={96} />
  </node>
);

/**
 * `upper` and `lower` meet in the row's middle and each cover half of its 150 units, so the bars
 * of adjoining rows form one track. `bottom` reaches from -150 to -75, below the row itself; it
 * carries the way from score 0 to the lowest milestone, and the list's `padBottom` makes room for
 * it. The tags come after the bars to lie on top of them.
 */
const Milestone = () => (
  <node name="cell" w={660} h={2 * BAR} script="ActivityFengjinItem">
    <Track name="upper" foot={0} />
    <Track name="lower" foot={-BAR} />
    <Track name="bottom" foot={-2 * BAR} />
    <sprite frame={art("tag_dark")} w={104} h={50} />
    <sprite name="reached" frame={art("tag_red")} w={104} h={50} hidden />
    <label name="lblScore" w={88} h={36} size={28} color={ink.gold} align="center" />
    <sprite name="nodeReward" frame={art("card")} x={194} w={256} h={136}>
      <node name="nodeAwards">
        <Award x={-56} />
        <Award x={56} />
      </node>
    </sprite>
    <MainButton name="btnGet" text="领 取" x={160} w={168} h={80} />
  </node>
);

/**
 * The second list overrides `y` and `h` after the spread. Both end at -521, but the score list
 * starts at 169 and the other at 233, using the space that `nodeTotal` takes up on the score tab.
 */
const LIST = { y: -176, w: 660, h: 690, select: "none" } as const;

export default [
  prefab(TASK, <TaskRow w={656} script="ActHorseMissionItem" />),
  prefab(SHOP, <GiftPack w={656} script="ActivityFengjinGiftItem" />),
  prefab(
    "prefab/activity/activity_fengjin_view",
    <Page
      script="ActivityFengjinView"
      props={{ taskPrefab: asset("prefab", TASK), shopPrefab: asset("prefab", SHOP) }}
      title="封金挂印"
      bg="ui/activity/bg_seal_score"
      help="btnTips"
    >
      <sprite frame={frame("seal")} x={150} y={436} />
      <sprite frame={frame("img_slogan")} x={-130} y={404} />
      <TimePlate x={-170} y={326} />
      <sprite frame={kit("frame_popup")} y={-136} w={724} h={828} />
      <sprite name="nodeTotal" frame={kit("plate_section")} y={214} w={560} h={56}>
        <label text="当前士气" x={24} ax={1} size={26} color={ink.light} />
        <label name="lblTotal" x={38} ax={0} w={150} h={44} size={32} color={ink.gold} align="left" />
      </sprite>
      <sprite name="line" frame={kit("line_gold")} y={246} w={600} />
      <list name="scoreList" {...LIST} padBottom={BAR}>
        <Milestone />
      </list>
      <list name="list" cell={TASK} {...LIST} y={-144} h={754} hidden />
      <EmptyHint text="奖励正在筹备中" y={-140} />
      <TabBar kind="icon" count={3} w={600} y={-608} />
    </Page>,
  ),
];
