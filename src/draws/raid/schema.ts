import { calls, int, int64Pair, list, type Rec, record, str } from "#net/schema_dsl";

/** The player's raid against the tribes. The window is the running or the next one, with both its ends; a rank of 0 is none. */
export const YzInfo = record("YzInfo", {
  actStartTime: int,
  actEndTime: int,
  nextFightTime: int,
  cheerRewardTimes: int,
  damageCount: int64Pair,
  hasViewCamp: int,
  campId: int,
  campRank: int,
  playerRank: int,
});
export type YzInfo = Rec<typeof YzInfo>;

/** The damage is that within the boss's present level. */
export const YzRoomInfo = record("YzRoomInfo", { monsterIdx: int, monsterLv: int, monsterCheer: int, monsterDamageCount: int64Pair });
export type YzRoomInfo = Rec<typeof YzRoomInfo>;

export const YzRoomPlayer = record("YzRoomPlayer", { uid: int, name: str, avatar: str, avaFrame: int });
export type YzRoomPlayer = Rec<typeof YzRoomPlayer>;

/** A row of "info_yz_cj"; `isReward` is 1 once it is claimed. */
export const YzAchieve = record("YzAchieve", { idx: int, isReward: int });
export type YzAchieve = Rec<typeof YzAchieve>;

export const fightAlienCalls = calls("fight_alien", {
  rpc_server_fight_alien_info: [20400],
  rpc_server_fight_alien_room: [20401],
  rpc_server_fight_alien_leave_room: [20402],
  rpc_server_fight_alien_fight: [20403],
  rpc_server_fight_alien_cheer: [20404],
  rpc_server_fight_alien_achieve_info: [20405],
  rpc_server_fight_alien_achieve_reward: [20406, { idx: int }],
  rpc_server_fight_alien_view_camp: [20407],

  rpc_client_fight_alien_info: [20450, { info: YzInfo }],
  rpc_client_fight_alien_room_info: [20451, { room: YzRoomInfo }],
  rpc_client_fight_alien_room_player_info: [20452, { players: list(YzRoomPlayer) }],
  rpc_client_fight_alien_room_player_add: [20453, { player: YzRoomPlayer }],
  rpc_client_fight_alien_achieve_info: [20454, { achievements: list(YzAchieve) }],
  rpc_client_fight_alien_achieve_reward: [20455, { idx: int }, { result: int }],
  rpc_client_fight_alien_fight: [20456, { result: int }],
  rpc_client_fight_alien_cheer: [20457, { result: int }],
});
