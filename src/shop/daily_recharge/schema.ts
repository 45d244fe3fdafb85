import { calls, int, type Rec, record } from "#net/schema_dsl";

export const DailyRechargeInfo = record("DailyRechargeInfo", {
  /** Which set of rewards the run has. */
  turn: int,
  /** Days of the run that have been rewarded. */
  dayCount: int,
  /** Today's reward: 0 without a recharge, 1 claimable, 2 claimed. */
  rewardStatus: int,
  /** 1 once today's free reward is taken. */
  dayFree: int,
  endTime: int,
});
export type DailyRechargeInfo = Rec<typeof DailyRechargeInfo>;

export const dailyRechargeCalls = calls("daily_recharge", {
  rpc_server_daily_recharge_info: [18400],
  rpc_server_daily_recharge_reward: [18671],
  rpc_server_daily_recharge_day_free: [18672],
  rpc_client_daily_recharge_info: [18673, { info: DailyRechargeInfo }],
  rpc_client_daily_recharge_reward: [18674, { result: int }],
  rpc_client_daily_recharge_day_free: [18675, { result: int }],
});
