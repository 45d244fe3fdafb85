/** The two rewarded rankings, as tables and settlement tell them. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SettleKind } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonRankRow } from "./tables/dungeon_ranks";

/** The places from `rank` up to the one before `nextRank`, which is -1 in the last row. */
export interface Bracket {
  /** Its row of the table. */
  id: number;
  rank: number;
  nextRank: number;
  kind: SettleKind;
}

export const rewardRows = (kind: SettleKind): Readonly<Record<string, DungeonRankRow>> =>
  TableManager.Instance.getWholeTable(
    kind === SettleKind.PERSON ? TableConfig.INFO_DUNGEON_PERSON_RANK : TableConfig.INFO_DUNGEON_TEAM_RANK,
  ) ?? {};

export const bracketsOf = (kind: SettleKind): Bracket[] =>
  Object.entries(rewardRows(kind)).map(([id, { rankScope }], i, all) => ({
    id: Number(id),
    rank: rankScope,
    nextRank: all[i + 1]?.[1].rankScope ?? -1,
    kind,
  }));

/** Where the player or the team stands; nothing before the server has said so. */
export function resultOf(kind: SettleKind): { rank: number; score: number; isClaimed: boolean } | undefined {
  const info = DungeonPto.settleInfo;
  if (!info) return undefined;
  return kind === SettleKind.PERSON
    ? { rank: info.userRank, score: info.userScore, isClaimed: info.isUserReward === 1 }
    : { rank: info.teamRank, score: info.teamScore, isClaimed: info.isTeamReward === 1 };
}
