import type { Int64Pair } from "#core/data/records";
import { calls, int, int64Pair, list, record, type Rec, type RecordType, str } from "#net/schema_dsl";

export const RankHost = record("RankHost", { name: str });

/** Places count from 1; the own entry has -1 when it isn't on the board. */
const place = { rankOrder: int, name: str };
const player = { ...place, uid: int, avatar: str, avaFrame: int, lordLv: int, grade: int };
/** On boards across servers. */
const from = { serverName: str, host: RankHost };

export const ForceRankEntry = record("ForceRankEntry", { ...player, force: int64Pair });
export const PassRankEntry = record("PassRankEntry", { ...player, levelId: int });
export const ScoreRankEntry = record("ScoreRankEntry", { ...player, score: int, ...from });
export const TrialRankEntry = record("TrialRankEntry", { ...player, force: int64Pair, chapterId: int, levelId: int });
/** The change is above 0 for a player who fell. */
export const MatchRankEntry = record("MatchRankEntry", { ...player, force: int64Pair, rankChange: int });
export const ActivityRankEntry = record("ActivityRankEntry", { ...player, actVal: int });
export const WaveRankEntry = record("WaveRankEntry", { ...player, layerId: int });
export const DamageRankEntry = record("DamageRankEntry", { ...player, totalDamage: int64Pair });
export const RaidRankEntry = record("RaidRankEntry", { ...player, totalScore: int, serverName: str });
export const CampRankEntry = record("CampRankEntry", { rankOrder: int, campId: int, totalScore: int });
/** Name and head are the leader's, who is the first member. */
export const TeamRankEntry = record("TeamRankEntry", {
  ...place,
  avatar: str,
  avaFrame: int,
  teamId: int,
  score: int,
  serverName: str,
  members: list(int),
});
export const LegionRankEntry = record("LegionRankEntry", {
  ...place,
  id: str,
  icon: str,
  lv: int,
  memberCnt: int,
  leaderName: str,
  leaderUid: int,
  force: int64Pair,
});
export const AllianceRankEntry = record("AllianceRankEntry", { ...place, legionId: str, icon: str, score: int64Pair, ...from });

type AllFields = Rec<typeof PassRankEntry> &
  Rec<typeof TrialRankEntry> &
  Rec<typeof MatchRankEntry> &
  Rec<typeof ActivityRankEntry> &
  Rec<typeof WaveRankEntry> &
  Rec<typeof DamageRankEntry> &
  Rec<typeof RaidRankEntry> &
  Rec<typeof CampRankEntry> &
  Rec<typeof TeamRankEntry> &
  Rec<typeof LegionRankEntry> &
  Rec<typeof AllianceRankEntry>;

/** One place on a board of any kind; it has the fields of its kind's record. */
export type RankEntry = Partial<Omit<AllFields, "score">> & { rankOrder: number; score?: number | Int64Pair };

/** The leading entries in rank order, and that of the player (or the player's legion, team or camp). */
export interface RankBoard {
  board: RankEntry[];
  mine: RankEntry;
}

const reply = <R extends RecordType<any>>(id: number, entry: R) => [id, { board: list<Rec<R>>(entry as never) }, { mine: entry }] as const;

export const rankCalls = calls("rank", {
  rpc_server_fetch_rank_info: [12100, { type: int }],
  rpc_client_rank_force_info: reply(12101, ForceRankEntry),
  rpc_client_rank_legion_info: reply(12102, LegionRankEntry),
  rpc_client_rank_pve_info: reply(12103, PassRankEntry),
  rpc_client_rank_pvp_info: reply(12104, ScoreRankEntry),
  rpc_client_rank_trial_info: reply(12105, TrialRankEntry),
  rpc_client_rank_trea_hunt_info: reply(12107, ActivityRankEntry),
  rpc_client_rank_defence_war_info: reply(12108, WaveRankEntry),
  rpc_client_rank_fight_alien_camp_info: reply(12109, CampRankEntry),
  rpc_client_rank_fight_alien_player_info: reply(12110, RaidRankEntry),
  rpc_client_rank_million_forge_info: reply(12111, ActivityRankEntry),
  rpc_client_rank_war_simul_info: reply(12112, ActivityRankEntry),
  rpc_client_rank_maneuver_info: reply(12114, ScoreRankEntry),
  rpc_client_rank_alien_invade_info: reply(12115, DamageRankEntry),
  rpc_client_rank_pve_adventure_info: reply(12116, PassRankEntry),
  rpc_client_rank_dungeon_player_info: reply(12119, ScoreRankEntry),
  rpc_client_rank_dungeon_team_info: reply(12120, TeamRankEntry),
  rpc_client_rank_lally_person_info: reply(12122, ScoreRankEntry),
  rpc_client_rank_lally_legion_info: reply(12123, AllianceRankEntry),
  rpc_client_rank_last_million_forge_info: reply(12124, ActivityRankEntry),
});
