/*
 * Defines the messages between client and server for the patrol, and the records they carry.
 * Requests name a horse by `hid` and a stable by its quality; the stables come back as whole lists
 * of slots, in the record shared with the other horse messages.
 */
import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";
import { HorseStableInfo } from "../schema";

/** Of the patrol's older form, which the missions still count. */
export const HorseOnHookEntry = record("HorseOnHookEntry", { hids: list(str) });
export type HorseOnHookEntry = Rec<typeof HorseOnHookEntry>;

export const HorseOnHookReward = record("HorseOnHookReward", { id: int, amount: int });
export type HorseOnHookReward = Rec<typeof HorseOnHookReward>;

/**
 * Ids must stay inside the patrol's hundred, 9200 to 9299. A result's id is its request's plus 52,
 * as 9202 and 9254 for `up`; `info` departs from this with 9205 and 9250.
 */
export const patrolCalls = calls("horse_patrol", {
  rpc_server_horse_hook_info: [9205],
  rpc_server_horse_hook_draw: [9200],
  rpc_server_horse_hook_draw_acc_reward: [9201],
  /** A stable is named by its quality; the server chooses the slot. */
  rpc_server_horse_hook_up: [9202, { hid: str }, { slotType: int }],
  rpc_server_horse_hook_down: [9203, { hid: str }],
  rpc_server_horse_hook_extend: [9204, { slotType: int }],

  rpc_client_horse_hook_info: [9250, { curHad: int }, { curGot: int }, { accDrawed: list(int) }],
  rpc_client_horse_hook_list: [9251, { stables: list(HorseStableInfo) }],
  rpc_client_horse_hook_draw: [9252, { result: int }],
  rpc_client_horse_hook_draw_acc_reward: [9253, { result: int }],
  rpc_client_horse_hook_up: [9254, { result: int }],
  rpc_client_horse_hook_down: [9255, { result: int }],
  rpc_client_horse_hook_extend: [9256, { result: int }],
  rpc_client_horse_on_hook_info: [9257, { entries: list(HorseOnHookEntry) }, { count: int }],
  rpc_client_horse_on_hook_reward: [9258, { rewards: list(HorseOnHookReward) }],
});
