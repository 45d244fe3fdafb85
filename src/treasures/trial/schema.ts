import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";

/** Where the player stands in the strategy trial. */
export const TrialInfo = record("TrialInfo", {
  /** The highest level passed; 0 before the first. */
  curLevel: int,
  /** The same as `curLevel` while a chapter's reward waits, and after the last level. */
  nextLevel: int,
  tryTimes: int,
  /** When the last try came back, in server seconds. */
  preRecoverTime: int,
  dayBuyTimes: int,
  isChapReward: int,
  isDayReward: int,
  /** The progress of the day before; without any there is no daily reward. */
  dayRewardLevel: int,
});
export type TrialInfo = Rec<typeof TrialInfo>;

/** The holder of a record; `uid` is 0 while there is none. */
export const TrialPasser = record("TrialPasser", { uid: int, name: str, force: int, icon: str, passTime: int, grade: int });
export type TrialPasser = Rec<typeof TrialPasser>;

/** Who passed the next level first, who with the least power, and whether its enemy is weakened. */
export const TrialViewInfo = record("TrialViewInfo", { fastUser: TrialPasser, lowUser: TrialPasser, isHasFast: int });
export type TrialViewInfo = Rec<typeof TrialViewInfo>;

/** The pioneers' reward of the chapter `idx`: 0 not earned, 1 to be claimed, 2 claimed; and the places left. */
export const TrialFastReward = record("TrialFastReward", { idx: int, canReward: int, lastNum: int });
export type TrialFastReward = Rec<typeof TrialFastReward>;

export const trialCalls = calls("trial", {
  rpc_server_trial_challenge: [11500, { skipFlag: int }],
  rpc_client_trial_info: [11501, { info: TrialInfo }],
  rpc_server_trial_info: [11502],
  rpc_client_trial_challenge: [11503, { result: int }],
  rpc_server_trial_challenge_view: [11504],
  rpc_client_trial_challenge_view: [11505, { info: TrialViewInfo }],
  rpc_server_trial_chap_reward: [11506],
  rpc_client_trial_chap_reward: [11507, { result: int }],
  rpc_server_trial_day_reward: [11508],
  rpc_client_trial_day_reward: [11509, { result: int }],
  rpc_server_trial_fast_reward_view: [11510],
  rpc_client_trial_fast_reward_view: [11511, { rewards: list(TrialFastReward) }],
  rpc_server_trial_fast_reward: [11512, { idx: int }],
  rpc_client_trial_fast_reward: [11513, { chapters: list(int) }, { result: int }],
  rpc_server_trial_buy_try_times: [11514],
  rpc_client_trial_buy_try_times: [11515, { result: int }],
});
