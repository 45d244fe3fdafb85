import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";
import { MatchRankEntry } from "./rank/schema";

/** The ranked ladder's season. */
export const MatchSeasonInfo = record("MatchSeasonInfo", {
  /** Server seconds. */
  endTime: int,
  /** 0 while no season runs. */
  isAct: int,
  /** 0 for the server's own ladder. */
  crossFlag: int,
  /** The player's place; 0 without one. */
  rank: int,
});
export type MatchSeasonInfo = Rec<typeof MatchSeasonInfo>;

/** The player on the ladder. */
export const MatchUserInfo = record("MatchUserInfo", {
  historyRankNo: int,
  /** Not 0 during a fight. */
  fightStatus: int,
  /** Stamina, and how often it was bought today. */
  tili: int,
  buyTili: int,
});
export type MatchUserInfo = Rec<typeof MatchUserInfo>;

export const matchCalls = calls("match", {
  rpc_server_match_info: [12000],
  rpc_client_match_season_info: [12001, { season: MatchSeasonInfo }],
  rpc_client_match_user_info: [12004, { user: MatchUserInfo }],
  rpc_server_match_fight_list: [12005],
  rpc_server_match_fight: [12006, { rank: int }, { skipFlag: int }],
  rpc_server_match_buy_tili: [12007],
  rpc_server_match_rank: [12002],
  rpc_client_match_rank: [12003, { rows: list(MatchRankEntry) }],
});

export const pvpCalls = calls("pvp", {
  rpc_server_pvp_search: [12400],
  rpc_server_pvp_revenge_check: [12401, { repId: str }, { uid: int }],
});

/** One side of the last drill. */
export const ManeuverScoreDelta = record("ManeuverScoreDelta", { avatar: str, avaFrame: str, name: str, score: int, delta: int });
export type ManeuverScoreDelta = Rec<typeof ManeuverScoreDelta>;

export const maneuverCalls = calls("maneuver", {
  rpc_server_maneuver_report_info: [12600],
  rpc_client_maneuver_score_delta: [12601, { mine: ManeuverScoreDelta }, { theirs: ManeuverScoreDelta }],
});
