/*
 * Lays out the ready-made rank rows, one prefab for each kind of board. Most are a `RankRow` with
 * the shared player columns, where `values` names the labels that the row's script binds and
 * fills. Rows that need more than plain labels pass an empty list and place their own children in
 * the value column. The names of nodes and scripts tie these layouts to the cell classes, so both
 * sides must change together.
 */
import { prefab } from "#content/prefab";
import { ink, symbol } from "#core/pieces/art";
import { SecondButton } from "#core/pieces/buttons";
import { BOARD_WIDTH, RankRow, RankRowContent, RowPlate, VALUE } from "#families/pieces/rank_board";
import { RankChange } from "../../prefabs/pieces";

/**
 * The columns common to all player rows; the legion row names its own.
 */
const player = { medals: true, names: ["lblName", "lblLv"], level: true } as const;

/**
 * The legion row keeps its plate outside `nodeLegion` and `nodeEmpty`, so the plate stays visible
 * while the script switches between the two. `nodeEmpty` starts hidden.
 */
export default [
  prefab(
    "prefab/rank/rank_power_item",
    <RankRow script="RankPowerItem" {...player} values={[]}>
      <label name="lblPower" x={164} w={120} h={36} size={26} color={ink.button} align="center" />
      <button name="btnWechat" x={262} w={72} h={72} frame="common/atlas/common:btn_round">
        <sprite frame={symbol("alliance")} w={38} h={38} />
      </button>
    </RankRow>,
  ),
  prefab("prefab/rank/rank_pve_item", <RankRow script="RankPveItem" {...player} />),
  prefab("prefab/rank/rank_pvp_item", <RankRow script="RankPvpItem" {...player} values={["lblScore"]} icon="img" />),
  prefab("prefab/rank/rank_trial_item", <RankRow script="RankTrialItem" {...player} values={["lblChapter", "lblPower"]} />),
  prefab(
    "prefab/rank/rank_match_item",
    <RankRow script="RankMatchItem" {...player} values={[]}>
      <label name="lblPower" x={VALUE} y={20} w={180} h={36} size={26} color={ink.button} align="center" />
      <RankChange x={VALUE} y={-20} />
    </RankRow>,
  ),
  prefab("prefab/rank/rank_pavilion_score_item", <RankRow script="RankPavilionScoreItem" {...player} values={["fightNum"]} />),
  prefab("prefab/rank/rank_maneuver_item", <RankRow script="RankManeuverItem" {...player} values={["lblPower"]} />),
  prefab("prefab/rank/rank_alien_invade_item", <RankRow script="RankAlienInvadeItem" {...player} />),
  prefab(
    "prefab/rank/rank_legion_item",
    <node w={BOARD_WIDTH} h={100} script="RankLegionItem">
      <RowPlate h={100} />
      <node name="nodeLegion">
        <RankRowContent medals emblem names={["lblLegionName", "lblName"]} values={["lblPower", "lblMembers"]} />
      </node>
      <node name="nodeEmpty" hidden>
        <label text="暂未加入军团" x={-270} ax={0} size={26} color={ink.body} />
        <SecondButton small name="btnGo" text="前 往" x={VALUE} />
      </node>
    </node>,
  ),
];
