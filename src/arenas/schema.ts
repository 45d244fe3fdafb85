import { calls, int, list, record, type Rec } from "#net/schema_dsl";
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

export const matchCalls = calls("match", {
  rpc_server_match_info: [12000],
  rpc_client_match_season_info: [12001, { season: MatchSeasonInfo }],
  rpc_server_match_rank: [12002],
  rpc_client_match_rank: [12003, { rows: list(MatchRankEntry) }],
});
