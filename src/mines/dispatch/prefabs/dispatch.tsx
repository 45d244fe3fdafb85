/*
 * Lays out the dialog for one point, the manager dialog and the small mark that the manager places
 * on its energy bar. Scripts are attached by name and find their parts by node name, so names here
 * have to match the bound fields in the scripts. Both dialogs build their two opposing sides from
 * the same piece, with another script and scale. The mark is a prefab of its own, whose path is
 * handed to the manager as markPrefab.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Counter } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { Cost, ItemCell } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { Man, MinerCounts, ore } from "../../prefabs/pieces";

interface SideProps {
  /**
   * Picks the figure and also the node's name, ownerSide or robSide.
   */
  who: "miner" | "robber";
  x: number;
  y: number;
  /**
   * Either MineCollectItem or its subclass MineManagerActor; both bind the node names used below.
   */
  script: string;
  /**
   * Shown in place of the figure when the script is given a count of 0 or less.
   */
  empty: string;
  /**
   * Sizes the figure and moves the number plate and the empty head with it: 1.4 puts them at x 56
   * and y 70, 0.82 at 32.8 and 41. The name and its plate keep their size.
   */
  scale: number;
}

/** One side of a point, standing at its place. */
function Side({ who, script, empty, scale, ...place }: SideProps) {
  // Both states are built on top of each other; updateData of the script leaves one of them
  // active.
  return (
    <node name={who === "miner" ? "ownerSide" : "robSide"} script={script} {...place}>
      <node name="nodeMiner">
        <Man who={who} scale={scale} />
        <sprite frame={ore("plate")} x={40 * scale} y={14} w={32} h={30}>
          <label name="lblNum" size={22} color={ink.gold} />
        </sprite>
        <sprite name="bgName" frame={ore("plate")} y={-22} w={180} h={32} />
        <label name="lblName" y={-22} size={20} color={ink.light} />
      </node>
      <node name="nodeEmpty">
        <sprite frame="ui/mine/atlas/miners:miner_head" y={50 * scale} scale={scale} color="#000000" alpha={45} />
        <label text={empty} y={-22} size={22} color={ink.plain} />
      </node>
    </node>
  );
}

/**
 * Width of the full bar. The green fill and nodeMarks must both have it, because MineManagerView
 * computes the cover and the marks from the width of nodeMarks. Cover and marks start at -265 with
 * their anchor at the left, which is the left end of the centred fill.
 */
const ENERGY = 530;

/**
 * Instantiated once for each worded threshold. At 26 high the line stands out 3 above and below
 * the fill of 20, with its text beneath.
 */
const mark = prefab(
  "prefab/mine/mine_manager_txt",
  <node script="MineManagerTxt">
    <sprite frame={kit("white")} w={3} h={26} color={ink.gold} />
    <label name="lblMark" y={-32} size={22} />
  </node>,
);

/**
 * In the manager, the list's child is the pattern for its rows, and btnCollect starts hidden until
 * updateList finds no dispatches. barSpent starts at width 0, so the bar looks full until the
 * first area is drawn.
 */
export default [
  mark,
  prefab(
    "prefab/mine/mine_collect_view",
    <Popup script="MineCollectView" frame="bg" title="资源详情">
      <sprite frame={kit("frame_tip")} w={320} h={56}>
        <label name="lblPoint" size={30} color={ink.light} />
      </sprite>
      <sprite frame={art("card")} w={606} h={260}>
        <sprite frame={ore("img_ore_07")} mode="tiled" w={18} h={380} angle={90} y={6} />
        <Side who="miner" script="MineCollectItem" empty="无人采集" x={-200} y={-62} scale={1.4} />
        <Side who="robber" script="MineCollectItem" empty="无抢夺者" x={200} y={-62} scale={1.4} />
        <ItemCell y={6} />
        <sprite name="imgArrow" frame={ore("arrow")} y={6} w={48} h={48} />
      </sprite>
      <label name="lblTime" size={28} w={500} h={40} color={ink.title} align="center" />
      <SectionTitle text="派遣矿工" />
      <Counter label="lblCount" />
      <node w={606} h={80} layout={{ type: "row", gapX: 40, align: "center", resize: true }}>
        <RedButton name="btnRecall" text="召 回" />
        <MainButton name="btnDispatch" text="派 遣" />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/mine/mine_manager_view",
    <Popup script="MineManagerView" props={{ markPrefab: asset("prefab", mark.path) }} frame="bg" title="管理" gap={14}>
      <sprite frame={art("card")} w={606} h={150}>
        <Man who="miner_idle" x={-236} y={-56} />
        <label text="我的矿工" x={-170} y={28} ax={0} font="title" size={36} color={ink.title} />
        <MinerCounts x={-62} y={-26} color={ink.body} />
        <Cost x={196} y={40} />
        <MainButton name="btnBuy" text="雇 佣" x={196} y={-22} w={180} />
      </sprite>
      <SectionTitle text="矿工体力" />
      <node w={606} h={72}>
        <sprite frame={kit("bar_bg")} y={18} w={ENERGY + 8} h={28} />
        <sprite frame={kit("bar_fill_green")} y={18} w={ENERGY} h={20} />
        <sprite name="barSpent" frame={kit("white")} x={-ENERGY / 2} y={18} ax={0} w={0} h={20} color="#33221c" />
        <node name="nodeMarks" x={-ENERGY / 2} y={18} ax={0} w={ENERGY} />
      </node>
      <SectionTitle text="采集队伍" />
      <node w={606} h={600}>
        <list name="list" w={606} h={600} gap={8} select="none">
          <sprite frame={art("card")} w={606} h={226} script="MineManagerItem">
            <Side who="miner" script="MineManagerActor" empty="暂无对手" x={-208} y={4} scale={0.82} />
            <Side who="robber" script="MineManagerActor" empty="暂无对手" x={28} y={4} scale={0.82} />
            <ItemCell x={-92} y={52} size={88} />
            <sprite name="imgArrow" frame={ore("arrow")} y={60} />
            <label name="lblTime" y={-70} size={22} lineHeight={27} color={ink.title} align="center" />
            <RedButton small name="btnRecall" text="召 回" x={216} y={42} />
            <SecondButton small name="btnGo" text="前 往" x={216} y={-42} />
          </sprite>
        </list>
        <EmptyHint text="暂无采集" y={70} />
        <SecondButton name="btnCollect" text="前往采集" y={-60} hidden />
      </node>
    </Popup>,
  ),
];
