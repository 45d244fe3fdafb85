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

export const missionCalls = calls("mission", {
  rpc_server_mission_complete: [10001, { ids: list(str) }],

  rpc_client_mission_list: [10101, { missions: list(MissionRecord) }, { mainIndex: int }],
  rpc_client_mission_complete: [10103, { done: list(str) }, { failed: list(str) }],
});
