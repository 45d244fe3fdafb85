import { RewardItem } from "#net/schema";
import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** How far the player has come in the campaign. */
export const PveInfo = record("PveInfo", {
  /** The furthest stage reached, and the stars earned there. */
  curId: int,
  curStar: int,
  /** Stages whose extra reward has been claimed. */
  takenLevelExtra: list(int),
  /** 1 once taxes are collected. */
  isHook: int,
  /** 1 while a chapter's interlude has not been seen. */
  trigger: int,
});
export type PveInfo = Rec<typeof PveInfo>;

/** The taxes. */
export const PveHookInfo = record("PveHookInfo", {
  /** Since when they accrue, in server seconds; 0 before they have begun. */
  onHookTs: int,
  /** For how many hours at most, and how often that has been raised. */
  maxHookTime: int,
  buyIncHook: int,
  rewards: list(RewardItem),
  /** Paid quick claims of today, and plain claims of all time. */
  quickHookTime: int,
  takeHookRewardTime: int,
});
export type PveHookInfo = Rec<typeof PveHookInfo>;

export const pveCalls = calls("pve", {
  rpc_server_pve_info: [7000],
  rpc_server_pve_start_fight: [7001, { passId: int }],
  rpc_server_pve_hook_info: [7002],
  rpc_server_pve_take_hook_reward: [7003],
  rpc_server_pve_quick_hook: [7004],
  rpc_server_pve_trigger_event: [7005],
  rpc_server_pve_take_level_extra_reward: [7006, { passId: int }],
  rpc_client_pve_info: [7020, { info: PveInfo }],
  rpc_client_pve_hook_info: [7021, { info: PveHookInfo }],
  rpc_client_pve_take_level_extra_reward: [7022, { passId: int }, { result: int }],
});
