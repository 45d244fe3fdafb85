import { calls, int, list, type Rec, record } from "#net/schema_dsl";

/** `status` is a `DiscountStatus`. */
export const DailyDiscountEntry = record("DailyDiscountEntry", { giftId: int, status: int });
export type DailyDiscountEntry = Rec<typeof DailyDiscountEntry>;

export const dailyDiscountCalls = calls("daily_discount", {
  rpc_client_daily_discount_info: [18660, { cdayNo: int }, { list: list(DailyDiscountEntry) }],
  rpc_server_daily_discount_get_reward: [18661, { giftId: int }],
  rpc_client_daily_discount_get_reward: [18662, { result: int }, { giftId: int }],
});
