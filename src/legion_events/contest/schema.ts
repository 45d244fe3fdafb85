import { ActTimeWindow } from "#activities/schema";
import { calls, int, int64Pair, list, type Rec, record, str } from "#net/schema_dsl";

/** Each phase is a closed window, in server seconds. */
export const LegionBattleStateTime = record("LegionBattleStateTime", {
  signStart: int,
  signEnd: int,
  groupStart: int,
  groupEnd: int,
  fightingStart: int,
  fightingEnd: int,
  group2Start: int,
  group2End: int,
  fighting2Start: int,
  fighting2End: int,
});
export type LegionBattleStateTime = Rec<typeof LegionBattleStateTime>;

/** `state` is a `SeasonState`, `turn` the season's number. */
export const LegionBattleSeasonInfo = record("LegionBattleSeasonInfo", { state: int, turn: int, stateTime: LegionBattleStateTime });
export type LegionBattleSeasonInfo = Rec<typeof LegionBattleSeasonInfo>;

export enum RoundReward {
  NONE = 0,
  CLAIMABLE = 1,
  CLAIMED = 2,
}

/** Of the player's own legion. */
export const LegionBattleStatus = record("LegionBattleStatus", {
  isSigned: int,
  /** It has met the condition for being paired in this round. */
  isGrouped: int,
  isCanBattle: int,
  /** A `RoundReward` for each round. */
  rewardStatus: list(int),
});
export type LegionBattleStatus = Rec<typeof LegionBattleStatus>;

/** Also the row of the legion's reward. */
export enum WinFlag {
  UNDECIDED = 0,
  WON = 1,
  LOST = 2,
}

export const LegionBattleLegionEntry = record("LegionBattleLegionEntry", {
  /** Empty and 0 for nobody. */
  lid: str,
  hostId: int,
  hostName: str,
  lname: str,
  licon: str,
  memCnt: int,
  force: int64Pair,
  /** Its rating, and the percentage that it has destroyed. */
  weight: int,
  score: int,
  /** A `WinFlag` for each round. */
  winFlag: list(int),
});
export type LegionBattleLegionEntry = Rec<typeof LegionBattleLegionEntry>;

/** The percentage that a member has destroyed, and the force of those beaten. */
export const LegionBattleScore = record("LegionBattleScore", { uid: int, score: int, fightGetForce: int64Pair });
export type LegionBattleScore = Rec<typeof LegionBattleScore>;

const sides = { my: LegionBattleLegionEntry, enemy: LegionBattleLegionEntry };

export const LegionBattlePair = record("LegionBattlePair", { ...sides, myMVP: LegionBattleScore });
export type LegionBattlePair = Rec<typeof LegionBattlePair>;

/** `my` is nobody when the legion took no part in the round. */
export const LegionBattleRoundResult = record("LegionBattleRoundResult", sides);
export type LegionBattleRoundResult = Rec<typeof LegionBattleRoundResult>;

const person = { uid: int, name: str, avatar: str, avaFrame: int };

/** `lid` tells the two sides apart. */
export const LegionBattlePlayerEntry = record("LegionBattlePlayerEntry", { ...person, lid: str, force: int64Pair });
export type LegionBattlePlayerEntry = Rec<typeof LegionBattlePlayerEntry>;

export const LegionBattleResultPlayerEntry = record("LegionBattleResultPlayerEntry", { ...person, lordLv: int, score: int });
export type LegionBattleResultPlayerEntry = Rec<typeof LegionBattleResultPlayerEntry>;

export enum MemberStatus {
  OPEN = 1,
  /** Somebody else is attacking. */
  CLOSED = 2,
  DEFEATED = 3,
}

export const LegionBattleMemberEntry = record("LegionBattleMemberEntry", {
  uid: int,
  status: int,
  /** How often the player has attacked this member. */
  myAtkCnt: int,
  /** The member's own attacks, those won, and the defences lost. */
  atkCnt: int,
  atkWinCnt: int,
  defFailCnt: int,
  score: int,
});
export type LegionBattleMemberEntry = Rec<typeof LegionBattleMemberEntry>;

/** With fewer the defender has won. */
export const STARS_TO_WIN = 3;

export const LegionBattleReportEntry = record("LegionBattleReportEntry", {
  atker: int,
  defer: int,
  fightTime: int,
  star: int,
  atkForce: int64Pair,
  defForce: int64Pair,
});
export type LegionBattleReportEntry = Rec<typeof LegionBattleReportEntry>;

export const legionBattleCalls = calls("legion_battle", {
  rpc_server_legion_battle_act_time: [16200],
  rpc_server_legion_battle_overview: [16201],
  rpc_server_legion_battle_sign: [16202],
  rpc_server_legion_battle_attack: [16203, { uid: int }],
  rpc_server_legion_battle_get_reward: [16204, { round: int }],
  rpc_server_legion_battle_report: [16205, { round: int }],
  rpc_server_legion_battle_fight_result: [16206, { round: int }],
  rpc_client_legion_battle_act_time: [16250, { window: ActTimeWindow }],
  rpc_client_legion_battle_turn: [16251, { season: LegionBattleSeasonInfo }],
  rpc_client_legion_battle_player_info: [16252, { players: list(LegionBattlePlayerEntry) }],
  rpc_client_legion_battle_member_info: [16253, { members: list(LegionBattleMemberEntry) }],
  rpc_client_legion_battle_legion_pair: [16254, { pair: LegionBattlePair }],
  rpc_client_legion_battle_legion_status: [16255, { status: LegionBattleStatus }],
  rpc_client_legion_battle_sign: [16256, { result: int }],
  rpc_client_legion_battle_attack: [16257, { result: int }],
  rpc_client_legion_battle_update_member: [16258, { member: LegionBattleMemberEntry }],
  rpc_client_legion_battle_get_reward: [16259, { round: int }, { result: int }],
  rpc_client_legion_battle_report: [
    16260,
    { round: int },
    { attacks: list(LegionBattleReportEntry) },
    { defences: list(LegionBattleReportEntry) },
  ],
  rpc_client_legion_battle_fight_result: [
    16261,
    { round: int },
    { result: LegionBattleRoundResult },
    { players: list(LegionBattleResultPlayerEntry) },
  ],
});
