/*
 * Lays out the rank board, its legion row, the report line and the report popup, and ties each to
 * its script by name. The names of the nodes match the fields that the scripts bind, so the two
 * must change together.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { art } from "#families/pieces/parts";
import { RankRow } from "#families/pieces/rank_board";
import { Head } from "#player/prefabs/pieces";
import { TwoBoards } from "./pieces";

/**
 * The name and both texts start at this left edge and grow to the right. The head, 132 scaled by
 * 0.84, ends near x -177, just short of it.
 */
const text = { x: -166, ax: 0, align: "left" } as const;

const line = (
  <node w={606} h={156} script="LegionBrawlReportItem">
    <sprite frame={art("card")} w={606} h={156} />
    <button name="btnHead" x={-232} w={132} h={132} scale={0.84}>
      <Head />
    </button>
    <label name="lblName" {...text} y={44} w={340} h={36} size={24} />
    <label name="lblTime" x={282} y={44} ax={1} w={104} h={32} size={22} align="right" />
    <sprite frame={kit("line")} x={-166} y={21} ax={0} w={448} alpha={130} />
    <rich name="lblDesc" {...text} y={-6} w={300} size={24} />
    <rich name="lblScore" {...text} y={-42} w={300} size={24} />
    <button name="btnClick" frame={kit("btn_main_small")} x={214} y={-26} w={140} h={64}>
      <label name="lblAttack" text="挑 战" size={24} color={ink.button} />
    </button>
  </node>
);

/**
 * Starts as the tall list with the condition hidden; the script shows the label and shortens the
 * list for the honour board. The label's lower edge is at 460, above the shortened list's top at
 * 443.
 */
const report = (
  <Popup script="LegionBrawlReportView" title="荣耀榜" gap={12}>
    <TabBar count={2} />
    <node w={606} h={1010}>
      <label name="lblTips" y={478} w={590} h={36} size={26} color={ink.button} align="center" hidden />
      <list name="list" w={606} h={1010} gap={6} select="none" cell="prefab/legion_brawl/legion_brawl_report_item" />
      <EmptyHint text="暂无战报" />
    </node>
  </Popup>
);

/**
 * The path of the report line is the one that the popup's list names as its cell, so both must
 * stay the same.
 */
export default [
  prefab("prefab/legion_brawl/legion_brawl_rank_view", <TwoBoards script="LegionBrawlRankView" />),
  prefab(
    "prefab/legion_brawl/legion_brawl_rank_legion_item",
    <RankRow script="LegionBrawlRankLegionItem" emblem names={["lblName"]} values={["lblProgress", "lblProgress1"]} />,
  ),
  prefab("prefab/legion_brawl/legion_brawl_report_item", line),
  prefab("prefab/legion_brawl/legion_brawl_report_view", report),
];
