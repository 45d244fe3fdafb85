import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** The player's own record. */
export const PlayerBasicInfo = record("PlayerBasicInfo", {
  uid: int,
  name: str,
  /** The level, from 1. */
  grade: int,
  /** Merit towards the next level. */
  exp: int,
  /** The combat power. */
  force: int64Pair,
  /** Empty, a row id of the avatar table, or the address of a picture. */
  avatar: str,
  avatarFrame: str,
  /** 1 in the record that follows the role's creation. */
  firstLoginFlag: int,
  /** 1 once the player has changed the name. */
  firstRename: int,
  /** The host on which the role lives. */
  hostId: int,
  hostName: str,
});
export type PlayerBasicInfo = Rec<typeof PlayerBasicInfo>;

/** A setting that the server keeps: key and value. */
export const SettingPair = record("SettingPair", { k: str, v: str });
export type SettingPair = Rec<typeof SettingPair>;

export const playerCalls = calls("player", {
  rpc_server_player_rename: [2001, { name: str }],
  rpc_server_set_setting: [2002, { key: str }, { value: str }],
  rpc_server_set_setting_extra: [2003, { key: str }, { value: str }],
  rpc_server_player_set_avatar: [2004, { id: str }],
  rpc_server_player_set_avatar_frame: [2005, { id: str }],
  rpc_server_upload_cdkey: [2006, { code: str }],

  rpc_client_basic_info: [2011, { info: PlayerBasicInfo }],
  rpc_client_player_rename: [2012, { result: int }],
  rpc_client_setting_info: [2013, { settings: list(SettingPair) }],
  rpc_client_setting_info_extra: [2014, { settings: list(SettingPair) }],
  rpc_client_player_avatar_list: [2015, { ids: list(str) }],
  rpc_client_player_set_avatar: [2016, { result: int }],
  rpc_client_player_avatar_frame_list: [2017, { ids: list(str) }],
  rpc_client_player_set_avatar_frame: [2018, { result: int }],
});
