import { Podium } from "#arenas/rank/prefabs/pieces";
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { OwnLine, RankBoard } from "#families/pieces/rank_board";
import { RankClaim, RankRewardCard, RankRewardRow, RankRewards } from "#families/pieces/rank_rewards";

const dialog = (name: string, title: string, content: Child) =>
  prefab(
    `showroom/${name}`,
    <Popup script="ShowroomPage" title={title}>
      {content}
    </Popup>,
  );

const board = () => (
  <RankBoard tabs={2} podium={<Podium />} cell="prefab/maneuver/maneuver_rank_item" own={<OwnLine caption="我的排名：" />} />
);
const kinds = ["power", "pve", "pvp", "trial", "match", "pavilion_score", "maneuver", "alien_invade", "legion"];

export default [
  dialog("rank_teams", "队伍排名", board()),
  dialog("rank_legions", "军团排名", board()),
  dialog(
    "rank_rows",
    "排行榜",
    <column name="rows" gap={8}>
      {[...kinds, "legion"].map((kind, i) => (
        <nested path={`prefab/rank/rank_${kind}_item`} name={`row${i}`} w={606} h={100} />
      ))}
    </column>,
  ),
  dialog(
    "rank_rewards",
    "排行奖励",
    <RankRewards tabs={2} note="奖励将在结束以后以邮件发放" foot={<OwnLine caption="我的排名：" />}>
      <RankRewardRow />
    </RankRewards>,
  ),
  dialog(
    "rank_claim",
    "个人奖励",
    <RankRewards tabs={2} foot={<RankClaim />}>
      <RankRewardCard />
    </RankRewards>,
  ),
];
