import { ActTimeWindow } from "#activities/schema";
import { RankHost, ScoreRankEntry } from "#arenas/rank/schema";
import { RewardItem } from "#net/schema";
import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** In any other state the client only follows the turn's times. */
export enum BrawlState {
  /** The player has no turn this week. */
  NONE = 0,
  COMING = 1,
  FIGHT = 2,
  SETTLE = 3,
}

/** Whose rank rewards or achievements are meant. */
export enum BrawlScope {
  PERSON = 1,
  LEGION = 2,
}

export enum BrawlClaim {
  NOTHING = 0,
  CLAIMABLE = 1,
  CLAIMED = 2,
}

/** This week's brawl: when it is fought and settled, and by which servers. */
export const LegionBrawlTurn = record("LegionBrawlTurn", {
  state: int,
  battleTs: ActTimeWindow,
  settleTs: ActTimeWindow,
  hosts: list(RankHost),
});
export type LegionBrawlTurn = Rec<typeof LegionBrawlTurn>;

export const LegionBrawlUser = record("LegionBrawlUser", {
  score: int,
  /** Stamina for matches, and when the next point comes back; 0 or less when none does. */
  tili: int,
  tlRecoverTs: int,
  /** Empty between two matches. */
  enemyLid: str,
  force: int64Pair,
  /** The energy that is left in this match, and its wins. */
  vigor: int,
  winCnt: int,
  turnWinCnt: int,
  /** The opening bonus; -1 until one is chosen. */
  selectPropIdx: int,
  matchCnt: int,
  legionMatchCnt: int,
  /** The two rank rewards, each a `BrawlClaim`. */
  ownerReward: int,
  legionReward: int,
  /** The merit gained in this turn. */
  itemNum: int,
});
export type LegionBrawlUser = Rec<typeof LegionBrawlUser>;

/** `canJoin` is 1 for who may take part; a rank of 0 or less is none. */
export const LegionBrawlUserRank = record("LegionBrawlUserRank", { canJoin: int, rankNo: int, legionScore: int, legionRankNo: int });
export type LegionBrawlUserRank = Rec<typeof LegionBrawlUserRank>;

export const LegionBrawlEnemyLegion = record("LegionBrawlEnemyLegion", {
  name: str,
  host: RankHost,
  icon: str,
  aliveMember: int,
  totalMember: int,
});
export type LegionBrawlEnemyLegion = Rec<typeof LegionBrawlEnemyLegion>;

/** A member who can be challenged; `scorePer` is the bonus on `addScore` in hundredths of a percent. */
export const LegionBrawlEnemy = record("LegionBrawlEnemy", {
  uid: int,
  name: str,
  avatar: str,
  lordLv: int,
  force: int64Pair,
  addScore: int,
  scorePer: int,
});
export type LegionBrawlEnemy = Rec<typeof LegionBrawlEnemy>;

/** The enemy legion has lost the `score` that the player has gained. */
export const LegionBrawlMatchEnd = record("LegionBrawlMatchEnd", { winCnt: int, score: int, killCnt: int, rewards: list(RewardItem) });
export type LegionBrawlMatchEnd = Rec<typeof LegionBrawlMatchEnd>;

/** One side of the last fight, with what it gained there and has in all. */
export const LegionBrawlFightSide = record("LegionBrawlFightSide", { name: str, avatar: str, avaFrame: str, score: int, totalScore: int });
export type LegionBrawlFightSide = Rec<typeof LegionBrawlFightSide>;

/** How often a pack has been bought today. */
export const LegionBrawlGiftState = record("LegionBrawlGiftState", { giftId: int, amount: int });
export type LegionBrawlGiftState = Rec<typeof LegionBrawlGiftState>;

/** A general's template, and his `hp` and `attack` in this match as JSON. */
export const LegionBrawlAttrEntry = record("LegionBrawlAttrEntry", { id: int, extra: str });
export type LegionBrawlAttrEntry = Rec<typeof LegionBrawlAttrEntry>;

/** A line of the honour board or of the revenge list. */
export const LegionBrawlBoardEntry = record("LegionBrawlBoardEntry", {
  bId: int,
  uid: int,
  name: str,
  avatar: str,
  avaFrame: str,
  /** The player's legion. */
  lname: str,
  lid: str,
  /** 0 once it can't be attacked any more. */
  status: int,
  ts: int,
  killCnt: int,
  /** Honour board: the legion that the player was matched with. */
  matchLname: str,
  /** Revenge list: the player came by 1 a match, 2 a challenge, else a revenge, and took so much score. */
  fightType: int,
  score: int,
});
export type LegionBrawlBoardEntry = Rec<typeof LegionBrawlBoardEntry>;

export const LegionBrawlRankLegion = record("LegionBrawlRankLegion", {
  rankOrder: int,
  name: str,
  legionId: str,
  icon: str,
  score: int,
  serverName: str,
  host: RankHost,
});

export const legionBrawlCalls = calls("legion_brawl", {
  rpc_server_legion_brawl_act_time: [16400],
  rpc_server_legion_brawl_user_info: [16401, { openFlag: int }],
  rpc_server_legion_brawl_turn_info: [16402],
  rpc_client_legion_brawl_turn_info: [16403, { turn: LegionBrawlTurn }],
  rpc_client_legion_brawl_battle_result: [16404, { mine: LegionBrawlFightSide }, { enemy: LegionBrawlFightSide }],
  rpc_client_legion_brawl_act_time: [16405, { window: ActTimeWindow }],
  rpc_client_legion_brawl_user_info: [16406, { openFlag: int }, { user: LegionBrawlUser }],
  rpc_client_legion_brawl_user_rank: [16407, { openFlag: int }, { rank: LegionBrawlUserRank }],

  rpc_server_legion_brawl_match_enemy: [16410],
  rpc_client_legion_brawl_match_enemy: [16411, { result: int }],
  rpc_server_legion_brawl_enemy_info: [16412],
  rpc_client_legion_brawl_enemy_info: [16413, { legion: LegionBrawlEnemyLegion }],
  rpc_client_legion_brawl_battle_list: [16414, { enemies: list(LegionBrawlEnemy) }],
  rpc_server_legion_brawl_select_prop: [16415, { index: int }],
  rpc_client_legion_brawl_select_prop: [16416, { index: int }, { result: int }],
  rpc_server_legion_brawl_property: [16417],
  rpc_client_legion_brawl_property: [16418, { generals: list(LegionBrawlAttrEntry) }],
  rpc_server_legion_brawl_fight: [16419, { uid: int }, { skip: int }],
  rpc_client_legion_brawl_fight: [16420, { uid: int }, { skip: int }, { result: int }],
  rpc_server_legion_brawl_one_key_fight: [16421],
  rpc_client_legion_brawl_battle_score: [16422, { score: int }],
  rpc_client_legion_brawl_battle_end: [16423, { end: LegionBrawlMatchEnd }],

  rpc_server_legion_brawl_person_rank: [16430],
  rpc_client_legion_brawl_person_rank: [16431, { board: list(ScoreRankEntry) }, { mine: ScoreRankEntry }],
  rpc_server_legion_brawl_legion_rank: [16432],
  rpc_client_legion_brawl_legion_rank: [16433, { board: list(LegionBrawlRankLegion) }, { mine: LegionBrawlRankLegion }],
  rpc_server_legion_brawl_area_board: [16434],
  rpc_client_legion_brawl_area_board: [16435, { lines: list(LegionBrawlBoardEntry) }],
  rpc_server_legion_brawl_area_board_atk: [16436, { bId: int }],
  rpc_client_legion_brawl_area_board_atk: [16437, { bId: int }, { result: int }],
  rpc_server_legion_brawl_legion_board: [16438],
  rpc_client_legion_brawl_legion_board: [16439, { lines: list(LegionBrawlBoardEntry) }],
  rpc_server_legion_brawl_legion_board_revenge: [16440, { bId: int }],
  rpc_client_legion_brawl_legion_board_revenge: [16441, { bId: int }, { result: int }],

  rpc_server_legion_brawl_get_reward: [16450, { scope: int }],
  rpc_client_legion_brawl_get_reward: [16451, { scope: int }, { result: int }],
  rpc_server_legion_brawl_achievement_info: [16452],
  rpc_client_legion_brawl_achievement_info: [16453, { personIds: list(int) }, { legionIds: list(int) }],
  rpc_server_legion_brawl_get_achievement_reward: [16454, { scope: int }],
  rpc_client_legion_brawl_get_achievement_reward: [16455, { scope: int }, { result: int }],
  rpc_server_legion_brawl_gift_info: [16456],
  rpc_client_legion_brawl_gift_info: [16457, { gifts: list(LegionBrawlGiftState) }],
  rpc_server_legion_brawl_gift_buy: [16458, { giftId: int }],
  rpc_client_legion_brawl_gift_buy: [16459, { giftId: int }, { result: int }],
});
