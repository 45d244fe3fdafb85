import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { OwnLine, RankBoard, RankRow } from "#families/pieces/rank_board";
import { Podium } from "./pieces";

const ScoreRow = () => <RankRow script="LegionBrawlRankItem" values={["lblProgress", "lblProgress1"]} icon="img" />;

export default [
  prefab(
    "prefab/rank/rank_view",
    <Popup script="RankView">
      <RankBoard podium={<Podium />} cell="prefab/rank/rank_item" own={<OwnLine caption="我的排行：" icon="img" />} />
    </Popup>,
  ),
  prefab("prefab/rank/rank_item", <RankRow script="RankItem" icon="img" />),
  prefab("prefab/maneuver/maneuver_rank_item", <ScoreRow />),
  prefab("prefab/legion_brawl/legion_brawl_rank_item", <ScoreRow />),
];
