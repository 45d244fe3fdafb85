/*
 * Defines the trial's messages; the two requests carry no fields, so the client sends neither
 * level nor price, and the info message brings the counters.
 */
import { calls, int } from "#net/schema_dsl";

export const namedTrialCalls = calls("trial_mingjiang", {
  rpc_server_trial_mingjiang_fight: [11600],
  rpc_client_trial_mingjiang_fight: [11601, { result: int }],
  rpc_server_trial_mingjiang_mop_up: [11602],
  rpc_client_trial_mingjiang_mop_up: [11603, { result: int }],
  /** The level to fight next, and today's sweeps. */
  rpc_client_trial_mingjiang_info: [11604, { curLevel: int }, { mopUpCnt: int }],
});
