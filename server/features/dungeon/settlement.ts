import { Rank_Type } from "#arenas/rank/rank_type";
import type { RewardMap } from "#core/data/records";
import { SettleKind } from "#dungeon/dungeon_const";
import { dungeonCalls } from "#dungeon/schema";
import { feature, type Player } from "#server/feature";
import { sendRank } from "#server/features/arenas/rank";
import { give } from "#server/features/items/items";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { playerBoard, teamBoard } from "./boards";
import { perPlayer, phaseOf } from "./store";

const claimed = perPlayer(() => new Set<SettleKind>());

function resultOf(player: Player, kind: SettleKind): { rank: number; score: number; isClaimed: number } {
  const { rankOrder, score } = (kind === SettleKind.PERSON ? playerBoard : teamBoard)(player).mine;
  return { rank: Math.max(0, rankOrder), score: Number(score), isClaimed: Number(claimed(player).has(kind)) };
}

function sendSettlement(player: Player): void {
  const [own, team] = [resultOf(player, SettleKind.PERSON), resultOf(player, SettleKind.TEAM)];
  player.push(dungeonCalls, "rpc_client_dungeon_settle_show", {
    userRank: own.rank,
    userScore: own.score,
    isUserReward: own.isClaimed,
    teamRank: team.rank,
    teamScore: team.score,
    isTeamReward: team.isClaimed,
  });
}

/** The reward for a place, once. */
function takeReward(player: Player, kind: SettleKind): RewardMap | undefined {
  const { rank, isClaimed } = resultOf(player, kind);
  const rows = serverTable(kind === SettleKind.PERSON ? "info_dungeon_person_rank" : "info_dungeon_team_rank");
  const row = Object.values(rows).findLast(({ rankScope }) => rankScope <= rank);
  if (!row || isClaimed) return undefined;
  claimed(player).add(kind);
  return row.reward;
}

/** What is forgotten comes by mail; a team's reward is also for the member who has not explored himself. */
export function mailRewards(player: Player): void {
  const rewards = [SettleKind.PERSON, SettleKind.TEAM].map((kind) => takeReward(player, kind) ?? {});
  mailLeftovers(player, [LeftBy.DUNGEON], rewards);
}

/** The dungeon's boards, and the rewards for a place on them. */
export default feature({
  name: "dungeon_settlement",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_player_rank: ({ player }) => sendRank(player, Rank_Type.DUNGEON_PLAYER),
    rpc_server_dungeon_team_rank: ({ player }) => sendRank(player, Rank_Type.DUNGEON_TEAM),
    rpc_server_dungeon_settle_show: ({ player }) => sendSettlement(player),
    rpc_server_dungeon_settle_reward({ player, send }, kind) {
      const reward = phaseOf(player.server) === "reward" && kind in SettleKind && takeReward(player, kind);
      if (reward) give(player, "dungeon.settleReward", reward);
      sendSettlement(player);
      send.rpc_client_dungeon_settle_reward(kind, Number(!!reward));
    },
  },
});
