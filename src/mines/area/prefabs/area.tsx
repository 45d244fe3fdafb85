/*
 * Builds the prefabs for both area scenes, their points and miners, and the dialog of odds. Node
 * names are the contract with the scripts, whose BindView fields carry the same names, so the two
 * must change together. area joins the controls from Area with the layers of the scene, and is
 * called once for the own area and once for a visited one, with another background. Many nodes
 * start hidden and wait for their script to show them.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page, Popup } from "#core/pieces/frames";
import { ItemCell, ResourceBar } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { Head } from "#player/prefabs/pieces";
import { Man, MinerCounts, ore, outlined } from "../../prefabs/pieces";
import { CAMPFIRE, LANES, TRACK } from "../lanes";

/**
 * Hidden until updateData has a point to place. The heights of lblCollTime and imgArrow are those
 * for the way down; MineItem1 turns them to 66 and 97 above the point when they belong on the
 * other side.
 */
const point = prefab(
  "prefab/mine/mine_item1",
  <button w={112} h={116} zoom={1} script="MineItem1" hidden>
    <ItemCell y={22} size={74} />
    <sprite frame={ore("cart")} y={8} />
    <label name="lblLv" y={-20} size={20} {...outlined} />
    <sprite name="nodeOwn" frame={art("tag_red")} x={-14} y={46} w={76} h={28} hidden>
      <label text="专 属" size={20} color={ink.light} />
    </sprite>
    <sprite name="bgTime" frame={ore("plate")} w={96} h={28} />
    <label name="lblCollTime" y={-66} size={20} color={ink.light} />
    <sprite name="imgArrow" frame={ore("arrow")} y={-97} />
    <RedDot x={40} y={50} />
  </button>,
);

/**
 * Holds the figures of both sides; MineActor.updateData turns one on and the other off, and moves
 * number and plates to suit.
 */
const actor = prefab(
  "prefab/mine/mine_actor",
  <node script="MineActor">
    <Man name="ownActor" who="miner" x={-24} y={-66} />
    <Man name="robActor" who="robber" x={-10} y={-32} />
    <sprite name="bgDispathch" frame={ore("plate")} w={32} h={30} />
    <label name="lblNum" size={22} color={ink.gold} />
    <sprite name="bgName" frame={art("tag_red")} y={84} ax={0.68} w={56} h={30} />
    <label name="lblName" y={84} size={22} color={ink.light} />
  </node>,
);

/**
 * nodeMine and nodeOther take the same place at the bottom, and initView shows one of them by the
 * type of the view. The actor prefab goes in as a prop, since the points create their miners at
 * run time.
 */
const Area = ({ bg }: { bg: string }) => (
  <Page script="MineView" props={{ actorPrefab: asset("prefab", actor.path) }} title="矿 区" bg={`ui/mine/${bg}`} help="btnTips">
    <node name="nodeMine" w={750} h={150} widget={{ bottom: 0 }} hidden>
      <sprite frame={ore("plate")} x={222} y={44} w={250} h={42} />
      <MinerCounts x={226} y={44} color={ink.light} />
    </node>
    <node name="nodeOther" w={750} h={150} widget={{ bottom: 0 }} hidden>
      <sprite frame={ore("plate")} x={-130} y={-2} w={360} h={92} />
      <Head head="headImg1" x={-296} y={2} />
      <label name="lblName1" x={-222} y={16} ax={0} w={262} h={36} size={26} color={ink.gold} align="left" />
      <label name="lblPlayerLv" font="level" x={-222} y={-22} ax={0} size={22} color={ink.quiet} />
    </node>
    <node w={750} h={150} widget={{ bottom: 0 }}>
      <IconButton name="btnLog" icon="scroll" text="日志" red="redLog" x={-305} y={-4} />
      <IconButton name="btnAuto" icon="gong" text="监工" red="autoAd" x={-195} y={-4} />
      <IconButton name="btnReward" icon="chest_open" text="聚宝盆" red="rewardAd" x={-85} y={-4} hidden />
      <SecondButton name="btnManage" text="管 理" x={142} y={-20} w={150} />
      <MainButton name="btnPlunder" text="抢 夺" x={294} y={-20} w={150} />
    </node>
    <node w={750} h={110} widget={{ top: 102 }}>
      <ResourceBar name="res1" x={-276} y={20} />
      <sprite frame={ore("plate")} x={-16} y={20} w={320} h={46} />
      <label name="lblTime1" x={-16} y={20} w={304} h={34} size={24} color={ink.light} align="center" />
      <IconButton name="btnRefresh" icon="refresh" text="刷新" x={316} y={-4} hidden />
      <SignButton sign="odds" name="btnOdds" x={118} y={-36} hidden />
      <button name="btnAd" x={210} y={-4} w={96} h={116} hidden>
        <sprite frame={kit("btn_round")} y={14} />
        <sprite frame={kit("icon_sign_ad")} y={14} w={46} h={46} />
        <label name="lblAd" y={-42} size={22} {...outlined} />
        <RedDot name="redAd" x={30} y={42} />
      </button>
    </node>
  </Page>
);

/** The scene keeps to its picture, and lies between that and the controls. */
function area(bg: string) {
  const page = <Area bg={bg} />;
  // The track layers share origin and size, so an x or y taken from a point also fits the miners
  // and the rope. MineItem1 works out the ends of the track from this height.
  const layer = { y: TRACK.y, w: 750, h: TRACK.height };
  // The idle figures are listed from the fire outwards in pairs, and as MineView shows the first
  // ones first, a few free miners sit close to it. The order of LANES is the order in which the
  // points get their data.
  page.kids!.splice(
    1,
    0,
    <node name="scene">
      <skeleton data="ui/mine/figure/lights" animation="burn" loop />
      <node name="nodeIdle" {...CAMPFIRE}>
        {[-74, 74, -132, 132, -188, 188].map((x, i) => (
          <Man who="miner_idle" x={x} y={(i % 4) * -3 - 4} scale={[i % 2 ? -0.72 : 0.72, 0.72]} hidden />
        ))}
      </node>
      <node name="nodeLine" {...layer} />
      <node name="nodeActorRob" {...layer} />
      <node name="nodeActorOwner" {...layer} />
      <node name="nodePublic" {...layer}>
        {LANES.map((x, i) => (
          <nested of={point} name={`mine_${i + 1}`} x={x} />
        ))}
      </node>
    </node>,
  );
  return page;
}

/**
 * Headings and cells share one formula, lv times 98 less 238, which puts column 1 at -140 and
 * column 5 at 252; column 0 in the cells is the mine level. Another column also needs another
 * label in MineLvItem.
 */
const COLUMNS = [1, 2, 3, 4, 5];

/**
 * The root of the visited area is renamed to mineView, the field under which MineOtherView binds
 * it.
 */
export default [
  point,
  actor,
  prefab("prefab/mine/mine_view", area("bg_home")),
  prefab(
    "prefab/mine/mine_other_view",
    <node w={750} h={1340} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} script="MineOtherView">
      {{ ...area("bg_abroad"), name: "mineView" }}
    </node>,
  ),
  prefab(
    "prefab/mine/mine_lv_view",
    <Popup script="MineLvView" frame="bg">
      <label name="lblLv" size={44} w={300} h={60} color={ink.title} align="center" />
      <Bar name="barExp" label="lblExp" w={460} />
      <SectionTitle text="资源点出现概率" />
      <node w={606} h={34}>
        <label text="矿区等级" x={-245} size={22} color={ink.title} />
        {COLUMNS.map((lv) => (
          <label text={`${lv}级`} x={lv * 98 - 238} size={24} color={ink.title} />
        ))}
      </node>
      <list name="list" w={606} h={64} gap={6} select="none">
        <sprite frame={kit("frame_inner")} w={606} h={64} script="MineLvItem">
          {[0, ...COLUMNS].map((lv) => (
            <label name={lv ? `lbl${lv}` : "lblLv"} x={lv * 98 - 238} size={24} color={ink.body} />
          ))}
        </sprite>
      </list>
    </Popup>,
  ),
];
