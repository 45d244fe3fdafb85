/*
 * Describes the records and calls about friends and invitations that pass between client and
 * server. The `rpc_server_` calls carry the player's wishes and the `rpc_client_` ones bring
 * answers and news. In a call's entry its number comes first, then one object for each argument in
 * order, so the answer 17254 arrives as a uid followed by a result. Both sides depend on these
 * numbers and on the order.
 */
import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/**
 * Spread into the records of friends and suggestions and used as it is for applications, so a
 * field added here changes all three.
 */
const person = { uid: int, name: str, icon: str, level: int, force: int64Pair };
/** The time is 0 while the player is in the game. */
const seen = { ...person, lastLoginTime: int };

/** `canReward` is 1 while the friend's gift waits, `isSend` once the player has sent today's. */
export const FriendRecord = record("FriendRecord", { ...seen, canReward: int, isSend: int });
/**
 * The type is derived from the constant of the same name, so the two can't drift apart; one import
 * gives both.
 */
export type FriendRecord = Rec<typeof FriendRecord>;
/**
 * `todayRewardNum` counts the gifts collected today, up to `maxReward` of the table, and is back
 * at 0 the next day.
 */
export const FriendTotalInfo = record("FriendTotalInfo", { friendList: list(FriendRecord), todayRewardNum: int });
export type FriendTotalInfo = Rec<typeof FriendTotalInfo>;

/** The status isn't 0 once the player has asked. */
export const FriendRecommendRecord = record("FriendRecommendRecord", { ...seen, status: int });
export type FriendRecommendRecord = Rec<typeof FriendRecommendRecord>;
/**
 * The suggestions come with the time that ends the wait for other ones.
 */
export const FriendRecommendInfo = record("FriendRecommendInfo", { infos: list(FriendRecommendRecord), refreshEndTime: int });
export type FriendRecommendInfo = Rec<typeof FriendRecommendInfo>;

/**
 * Has no login time, so a row for an application can't tell whether the player is online.
 * `PersonCell` asks for no more than this record, which is why the fuller ones fit it too.
 */
export const FriendApplyRecord = record("FriendApplyRecord", person);
export type FriendApplyRecord = Rec<typeof FriendApplyRecord>;
export const FriendApplyInfo = record("FriendApplyInfo", { applyList: list(FriendApplyRecord) });
export type FriendApplyInfo = Rec<typeof FriendApplyInfo>;

/**
 * `idx` picks the row of the table `friend_invite`, and `isReward` is 1 once the reward has been
 * taken.
 */
export const InviteQuestRecord = record("InviteQuestRecord", { idx: int, isReward: int });
export type InviteQuestRecord = Rec<typeof InviteQuestRecord>;
/**
 * One count of invited friends serves all the quests: with 3 invited, the quests for 1, 2 and 3
 * friends are full and the fourth stands at 3/4.
 */
export const FriendUserInfo = record("FriendUserInfo", { inviteUserNum: int, inviteQuestList: list(InviteQuestRecord) });
export type FriendUserInfo = Rec<typeof FriendUserInfo>;

/** A result of 1 is success. */
export const friendCalls = calls("friend", {
  rpc_server_friend_total_info: [17200],
  rpc_server_friend_send_reward: [17201, { uid: int }],
  rpc_server_friend_get_reward: [17202, { uid: int }],
  rpc_server_friend_get_and_send_all: [17203],
  rpc_server_friend_request: [17204, { uid: int }],
  rpc_server_friend_apply: [17205, { uid: int }, { accept: int }],
  rpc_server_friend_apply_all: [17206, { accept: int }],
  rpc_server_friend_recommend: [17207],
  rpc_server_friend_recommend_refresh: [17208],
  rpc_server_friend_apply_list: [17209],
  rpc_server_friend_delete: [17210, { uid: int }],
  rpc_client_friend_total_info: [17250, { info: FriendTotalInfo }],
  rpc_client_friend_send_reward: [17251, { uid: int }, { result: int }],
  rpc_client_friend_get_reward: [17252, { uid: int }, { result: int }],
  rpc_client_friend_get_and_send_all: [17253, { result: int }],
  rpc_client_friend_request: [17254, { uid: int }, { result: int }],
  rpc_client_friend_apply: [17255, { uid: int }, { result: int }],
  rpc_client_friend_apply_all: [17256, { result: int }],
  rpc_client_friend_recommend: [17257, { info: FriendRecommendInfo }],
  rpc_client_friend_apply_list: [17259, { info: FriendApplyInfo }],
  rpc_client_friend_delete: [17260, { uid: int }, { result: int }],
});

/**
 * The answer 17350 wraps count and quests in one record, while 17352 passes the same two as
 * separate arguments, so their handlers take different parameters.
 */
export const inviteCalls = calls("friend_invite", {
  rpc_server_friend_user_info: [17300],
  rpc_server_friend_invite_quest_get: [17301, { idx: int }],
  rpc_client_friend_user_info: [17350, { info: FriendUserInfo }],
  rpc_client_friend_invite_quest_get: [17351, { idx: int }, { result: int }],
  rpc_client_friend_invite_info: [17352, { inviteUserNum: int }, { inviteQuestList: list(InviteQuestRecord) }],
});
