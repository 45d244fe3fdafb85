import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** `eventId` is a row of the affairs' task table; `gids` are the generals sent on it, who are back at `endTime`. */
export const AffairRecord = record("AffairRecord", { eventId: int, endTime: int, gids: list(int) });
export type AffairRecord = Rec<typeof AffairRecord>;

/** The executions bought and started today. */
export const AffairsInfo = record("AffairsInfo", { buyTimes: int, exploreTimes: int, infos: list(AffairRecord) });
export type AffairsInfo = Rec<typeof AffairsInfo>;

export const exploreCalls = calls("explore", {
  rpc_server_explore_buy_time: [11050],
  rpc_server_explore_start: [11051, { eventId: int }, { gids: list(int) }],
  rpc_server_explore_speed_up: [11052, { eventId: int }],
  rpc_server_explore_reward: [11053, { eventId: int }],

  rpc_client_explore_sys_info: [11060, { info: AffairsInfo }],
  rpc_client_explore_info: [11061, { affair: AffairRecord }],
  rpc_client_explore_start: [11062, { eventId: int }, { result: int }],
  rpc_client_explore_speed_up: [11063, { eventId: int }, { result: int }],
  rpc_client_explore_reward: [11064, { eventId: int }, { result: int }],
  rpc_client_explore_buy_time: [11065, { result: int }],
});
