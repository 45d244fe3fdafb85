import { calls, int, type Rec, record } from "#net/schema_dsl";

/** One of the day's hours at which everybody gets something, in server seconds. */
export const DailyRewardWindow = record("DailyRewardWindow", { idx: int, startTime: int, endTime: int, isReward: int });
export type DailyRewardWindow = Rec<typeof DailyRewardWindow>;

export const dailyRewardCalls = calls("daily_reward", {
  rpc_client_daily_reward_info: [18750, { window: DailyRewardWindow }],
  rpc_server_daily_reward_info: [18751],
  rpc_server_daily_reward_do: [18752],
  rpc_client_daily_reward_do: [18753, { result: int }],
});
