import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export const activityGiftOptionalCalls = calls("activity_gift_optional", { rpc_server_activity_gift_optional_info: [18200] });

export const monthlySignCalls = calls("monthly_sign", { rpc_server_monthly_sign_info: [18300] });

export const dailyRechargeCalls = calls("daily_recharge", { rpc_server_daily_recharge_info: [18400] });

export const voucherDoubleCalls = calls("voucher_double", { rpc_server_voucher_double_info: [18500] });

export const marketCalls = calls("market", {
  rpc_server_market_info: [18000, { type: int }],
  rpc_server_market_fast_buy: [18001, { id: int }, { count: int }, { key: str }],
  rpc_client_market_fast_buy: [18002, { result: int }, { key: str }],
});

/** A tier of the first purchase: each pays out on three days. */
export const FirstPayTier = record("FirstPayTier", {
  giftId: int,
  bought: int,
  curDay: int,
  /** Days paid out already. */
  drawedDay: int,
});
export type FirstPayTier = Rec<typeof FirstPayTier>;

export const giftFirstPayCalls = calls("gift_first_pay", {
  rpc_client_gift_first_pay_info: [18650, { tiers: list(FirstPayTier) }, { nextTime: int }],
});

export const checkInCalls = calls("check_in", {
  rpc_client_check_in_info: [18700, { taken: list(int) }, { canGet: int }],
});

/** One of the day's hours at which everybody gets something, in server seconds. */
export const DailyRewardWindow = record("DailyRewardWindow", { idx: int, startTime: int, endTime: int, isReward: int });
export type DailyRewardWindow = Rec<typeof DailyRewardWindow>;

export const dailyRewardCalls = calls("daily_reward", {
  rpc_client_daily_reward_info: [18750, { window: DailyRewardWindow }],
});

/** An offer that the server makes when something has happened. */
export const PushedGift = record("PushedGift", {
  rcmdId: int,
  /** What can still be bought of it. */
  toBoughtList: list(int),
  /** Server seconds. */
  expireTime: int,
});
export type PushedGift = Rec<typeof PushedGift>;

export const giftRcmdCalls = calls("gift_rcmd", {
  rpc_client_gift_rcmd_info: [18800, { gifts: list(PushedGift) }],
});

/** The opening event; it ends at `finishTick`, in server seconds. */
export const StartupTargetInfo = record("StartupTargetInfo", { finishTick: int });
export type StartupTargetInfo = Rec<typeof StartupTargetInfo>;

export const startupTargetCalls = calls("startup_target", {
  rpc_client_startup_target_info: [18850, { info: StartupTargetInfo }],
});
