import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";

/** The running edition, a row of "info_act_draw"; every request sends `ver` back. */
export const DrawActInfo = record("DrawActInfo", { actId: int, startTs: int, endTs: int, ver: int });
export type DrawActInfo = Rec<typeof DrawActInfo>;

/** Draws made, limited and guaranteed rewards won, and draws since the last guaranteed one. */
export const DrawActData = record("DrawActData", { amount: int, limitCnt: int, limitSafeCnt: int, limitSafeTrigger: int });
export type DrawActData = Rec<typeof DrawActData>;

/** A target box: `id` is its threshold, `status` a `BoxStatus`. */
export const DrawAmountBox = record("DrawAmountBox", { id: int, status: int });
export type DrawAmountBox = Rec<typeof DrawAmountBox>;

export const BoxStatus = { UNMET: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

/** `amount` have been bought today. */
export const DrawGiftState = record("DrawGiftState", { id: str, amount: int });
export type DrawGiftState = Rec<typeof DrawGiftState>;

export const prayerCalls = calls("draw_act", {
  rpc_client_draw_act_act_info: [19600, { info: DrawActInfo }],
  rpc_client_draw_act_act_data: [19601, { data: DrawActData }],
  rpc_client_draw_act_amount_status: [19602, { boxes: list(DrawAmountBox) }],
  rpc_client_draw_act_gift_status: [19603, { gifts: list(DrawGiftState) }],
  rpc_client_draw_act_draw: [19604, { count: int }, { ver: int }, { hits: list(int) }, { result: int }],
  rpc_client_draw_act_get_amount_reward: [19605, { ver: int }, { result: int }],
  rpc_client_draw_act_gift_buy: [19606, { giftId: str }, { ver: int }, { result: int }],
  rpc_server_draw_act_draw: [19610, { count: int }, { ver: int }],
  rpc_server_draw_act_get_amount_reward: [19611, { ver: int }],
  rpc_server_draw_act_gift_buy: [19612, { giftId: str }, { ver: int }],
});
