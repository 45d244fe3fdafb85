import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";
import { MatchRankEntry, RankHost } from "../rank/schema";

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
  /** The best place ever. */
  historyRankNo: int,
  /** Not 0 during a fight. */
  fightStatus: int,
  /** Stamina, and how often it was bought today. */
  tili: int,
  buyTili: int,
  /** Free refreshes that are left, and paid ones that were made. */
  refrechCnt: int,
  buyRefreshCnt: int,
  /** The claimed achievements. */
  achGetRecord: list(int),
});
export type MatchUserInfo = Rec<typeof MatchUserInfo>;

const portrait = { uid: int, name: str, avatar: str, avaFrame: int };

/** One place that the player sees, the own one too. */
export const MatchFighter = record("MatchFighter", {
  ...portrait,
  force: int64Pair,
  grade: int,
  lordLv: int,
  hosts: RankHost,
  rank: int,
  /** 1 or 2 during a fight. */
  fightStatus: int,
});
export type MatchFighter = Rec<typeof MatchFighter>;

export const MatchReport = record("MatchReport", {
  ...portrait,
  /** 1: the player attacked; 2: was attacked. */
  side: int,
  /** 1: won; 0: no result; else lost. */
  ret: int,
  createTime: int,
  /** Above 0 for a player who fell. */
  rankChange: int,
});
export type MatchReport = Rec<typeof MatchReport>;

export const matchCalls = calls("match", {
  rpc_server_match_info: [12000],
  rpc_client_match_season_info: [12001, { season: MatchSeasonInfo }],
  rpc_server_match_rank: [12002],
  rpc_client_match_rank: [12003, { rows: list(MatchRankEntry) }],
  rpc_client_match_user_info: [12004, { user: MatchUserInfo }],
  rpc_server_match_fight_list: [12005],
  rpc_server_match_fight: [12006, { rank: int }, { skipFlag: int }],
  rpc_server_match_buy_tili: [12007],
  rpc_client_match_fight_list: [12008, { rankNo: int }, { rankChange: int }, { fighters: list(MatchFighter) }],
  rpc_client_match_fight: [12009, { result: int }],
  rpc_client_match_buy_tili: [12010, { result: int }],
  rpc_server_match_refresh: [12011],
  rpc_client_match_refresh: [12012, { result: int }],
  rpc_server_match_reprot: [12013],
  rpc_client_match_report: [12014, { reports: list(MatchReport) }],
  rpc_server_match_get_achievement: [12015, { id: int }],
  rpc_client_match_get_achievement: [12016, { result: int }, { id: int }],
});
