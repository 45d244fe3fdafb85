/*
 * Builds the rank window, its row and the reward window from the shared ranking pieces, adding the
 * scripts and node names that the views bind to.
 */
import { Podium } from "#arenas/rank/prefabs/pieces";
import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { OwnLine, RankBoard, RankRow } from "#families/pieces/rank_board";
import { RankClaim, RankRewardCard, RankRewards } from "#families/pieces/rank_rewards";

/**
 * The rank board finds its row by path, so `cell` must match the row prefab's path below. The
 * reward card is nested in its window instead.
 */
export default [
  prefab(
    "prefab/dungeon/dungeon_rank_view",
    <Popup script="DungeonRankView">
      <RankBoard
        tabs={2}
        podium={<Podium />}
        headIcon="imgHead"
        cell="prefab/dungeon/dungeon_rank_item"
        own={<OwnLine caption="我的排名：" />}
      />
    </Popup>,
  ),
  prefab("prefab/dungeon/dungeon_rank_item", <RankRow script="DungeonRankItem" values={["lblProgress", "lblProgress1"]} />),
  prefab(
    "prefab/dungeon/dungeon_reward_view",
    <Popup script="DungeonRewardView">
      <RankRewards tabs={2} note="探索结束后，可在结算期间领取排名奖励" foot={<RankClaim />}>
        <RankRewardCard script="DungeonRewardItem" />
      </RankRewards>
    </Popup>,
  ),
];
