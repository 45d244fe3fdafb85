import { calls, int, record, type Rec } from "#net/schema_dsl";

export const treasureCalls = calls("treasure", {
  rpc_server_treasure_recruit_info: [11000],
  rpc_server_treasure_recruit: [11001, { count: int }],
});

/** The highest level passed in the trial of strategy, the next to fight (the same while there is none), and the tries left. */
export const TrialInfo = record("TrialInfo", { curLevel: int, nextLevel: int, tryTimes: int });
export type TrialInfo = Rec<typeof TrialInfo>;

export const trialCalls = calls("trial", {
  rpc_server_trial_challenge: [11500, { skipFlag: int }],
  rpc_client_trial_info: [11501, { info: TrialInfo }],
});
