import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** A mission as the server keeps it. */
export const MissionRecord = record("MissionRecord", {
  /** A row of the mission table. */
  id: str,
  /** A state of `MissionConst`. */
  state: int,
  progress: int,
});
export type MissionRecord = Rec<typeof MissionRecord>;

/** The score that the missions of a type have brought. */
export const MissionActiveInfo = record("MissionActiveInfo", {
  /** A `Mission_Type`. */
  type: int,
  value: int,
  /** The player's level that chooses the chests. */
  grade: int,
  /** The scores whose chests have been opened. */
  took: list(int),
});
export type MissionActiveInfo = Rec<typeof MissionActiveInfo>;

/** How many missions of a type the player has claimed so far. */
export const MissionCountInfo = record("MissionCountInfo", { type: int, count: int });
export type MissionCountInfo = Rec<typeof MissionCountInfo>;

export const missionCalls = calls("mission", {
  rpc_server_mission_complete: [10001, { ids: list(str) }],
  rpc_server_mission_active_reward: [10002, { type: int }, { thresholds: list(int) }],
  /** What only the client sees happen; `data` is the JSON of `{ cnt }`. */
  rpc_server_mission_set_data: [10003, { id: str }, { data: str }],
  rpc_server_spec_mission_list: [10004, { type: int }],

  rpc_client_mission_list: [10101, { missions: list(MissionRecord) }, { mainIndex: int }],
  /** All missions of a type, in place of its former ones. */
  rpc_client_mission_extern_list: [10102, { type: int }, { missions: list(MissionRecord) }, { mainIndex: int }],
  rpc_client_mission_complete: [10103, { done: list(str) }, { failed: list(str) }],
  rpc_client_mission_active_info: [10104, { infos: list(MissionActiveInfo) }],
  rpc_client_mission_complete_count: [10105, { counts: list(MissionCountInfo) }],
  rpc_client_mission_set_data: [10106, { id: str }, { result: int }],
  rpc_client_mission_main_mission: [10107, { mainIndex: int }],
});
