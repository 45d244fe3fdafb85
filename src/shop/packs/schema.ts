import { calls, int, list, record, type Rec } from "#net/schema_dsl";

export enum ValuePackType {
  DAILY = 1,
  WEEKLY = 2,
}

export const ValuePackState = record("ValuePackState", { giftId: int, bought: int });
export type ValuePackState = Rec<typeof ValuePackState>;

/** The packs of a type, which begin anew at `expireTime`, in server seconds. */
export const ValuePackPeriod = record("ValuePackPeriod", { giftType: int, giftList: list(ValuePackState), expireTime: int });
export type ValuePackPeriod = Rec<typeof ValuePackPeriod>;

export const giftChaozhiCalls = calls("gift_chaozhi", {
  rpc_client_gift_chaozhi_info: [18360, { periods: list(ValuePackPeriod) }],
  rpc_server_gift_chaozhi_draw_reward: [18361, { giftId: int }],
});

/** How often the discount pack of the row `idx` has been bought. */
export const DiscountBuyRecord = record("DiscountBuyRecord", { idx: int, cnt: int });
export type DiscountBuyRecord = Rec<typeof DiscountBuyRecord>;

export const xsGiftCalls = calls("xs_gift", {
  rpc_client_xs_gift_act_info: [18365, { endTime: int }, { freeFlag: int }, { buyData: list(DiscountBuyRecord) }],
  rpc_server_xs_gift_get_free_reward: [18366],
});

export const giftNewbieCalls = calls("gift_newbie", { rpc_client_gift_newbie_info: [18369, { ids: list(int) }] });
