import { Podium } from "#arenas/rank/prefabs/pieces";
import { asset } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { OwnLine, RankBoard } from "#families/pieces/rank_board";

const rows = {
  rankItem: asset("prefab", "prefab/legion_brawl/legion_brawl_rank_item"),
  legionRankItem: asset("prefab", "prefab/legion_brawl/legion_brawl_rank_legion_item"),
};

/** The whole dialog of a `TwoBoardsView`. */
export const TwoBoards = ({ script }: { script: string }) => (
  <Popup script={script} props={rows} title="个人排行">
    <RankBoard tabs={2} podium={<Podium />} cell="prefab/legion_brawl/legion_brawl_rank_item" own={<OwnLine caption="我的排名：" />} />
  </Popup>
);
