import { Podium } from "#arenas/rank/prefabs/pieces";
import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { OwnLine, RankBoard, RankRow } from "#families/pieces/rank_board";
import { RankRewardRow, RankRewards } from "#families/pieces/rank_rewards";

export default [
  prefab(
    "prefab/weekly_act/weekly_act_rank_view",
    <Popup script="WeeklyActRankView">
      <RankBoard
        tabs={2}
        podium={<Podium />}
        cell="prefab/rank/rank_item"
        own={<OwnLine caption="我的排行：" valueCaption="我的积分：" />}
      />
    </Popup>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_rank_reward_view",
    <Popup script="WeeklyActRankRewardView" title="排行奖励">
      <RankRewards note="活动结束后，奖励通过邮件发放">
        <RankRewardRow name="cell" script="WeeklyActRankRewardItem" />
      </RankRewards>
    </Popup>,
  ),
  prefab("prefab/weekly_act/weekly_act_rank_item", <RankRow script="WeeklyActRankItem" medals level names={["lblName", "lblLv"]} />),
];
