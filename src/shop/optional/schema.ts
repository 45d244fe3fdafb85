import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";

export const OptionalGiftState = record("OptionalGiftState", {
  giftId: str,
  /** Bought today. */
  amount: int,
  /** For each slot the chosen option, or -1. */
  optionalIndexs: list(int),
});
export type OptionalGiftState = Rec<typeof OptionalGiftState>;

export const activityGiftOptionalCalls = calls("activity_gift_optional", {
  rpc_server_activity_gift_optional_info: [18200],
  rpc_client_activity_gift_optional_info: [18370, { gifts: list(OptionalGiftState) }],
  rpc_server_activity_gift_optional_buy: [18371, { giftId: str }, { extra: str }],
  rpc_client_activity_gift_optional_buy: [18372, { giftId: str }, { result: int }],
  rpc_server_activity_gift_optional_select: [18373, { giftId: str }, { optionalIndexs: list(int) }],
  rpc_client_activity_gift_optional_select: [18374, { giftId: str }, { optionalIndexs: list(int) }, { result: int }],
});
