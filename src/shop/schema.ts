import { calls, int, list, record, type Rec } from "#net/schema_dsl";

export const dailyRechargeCalls = calls("daily_recharge", { rpc_server_daily_recharge_info: [18400] });

export const voucherDoubleCalls = calls("voucher_double", { rpc_server_voucher_double_info: [18500] });

export const checkInCalls = calls("check_in", {
  rpc_client_check_in_info: [18700, { taken: list(int) }, { canGet: int }],
  rpc_server_day_check_in: [18701],
});

/** One of the day's hours at which everybody gets something, in server seconds. */
export const DailyRewardWindow = record("DailyRewardWindow", { idx: int, startTime: int, endTime: int, isReward: int });
export type DailyRewardWindow = Rec<typeof DailyRewardWindow>;

export const dailyRewardCalls = calls("daily_reward", {
  rpc_client_daily_reward_info: [18750, { window: DailyRewardWindow }],
});
