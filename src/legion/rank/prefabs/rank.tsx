/*
 * Lays out the legions' board: the row that `LegionRankItem` fills, and the popup whose list
 * builds its cells from that row. The list finds the row by its path, so both places must name the
 * same one.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { BOARD_WIDTH, RankBoard, RankRow, VALUE } from "#families/pieces/rank_board";

/**
 * The strip under the list; `showOwn` fills its four named nodes.
 */
const own = (
  <sprite frame={kit("frame_tip")} w={BOARD_WIDTH} h={104}>
    <sprite name="headImg" as="SpriteExtends" x={-240} w={88} h={88} />
    <label name="lblName" x={-184} y={19} ax={0} w={280} h={36} size={26} color={ink.gold} align="left" />
    <label name="lblRank" x={-184} y={-19} ax={0} w={280} h={34} size={24} color={ink.light} align="left" />
    <label name="lblAttack" x={VALUE} w={170} h={36} size={26} color={ink.light} align="center" />
  </sprite>
);

export default [
  prefab(
    "prefab/legion/legion_rank_item",
    <RankRow script="LegionRankItem" medals emblem names={["lblName", "lblLeader"]} values={["lblAttack"]} />,
  ),
  prefab(
    "prefab/legion/legion_rank_view",
    <Popup script="LegionRankView" title="军团排名" frame="bg">
      <RankBoard heads={["排名", "军团", "总战力"]} cell="prefab/legion/legion_rank_item" empty="暂时没有军团上榜" own={own} />
    </Popup>,
  ),
];
