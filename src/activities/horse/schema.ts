import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";

/** `leftCnt` purchases are left today. */
export const HorseGiftState = record("HorseGiftState", { giftId: str, leftCnt: int });
export type HorseGiftState = Rec<typeof HorseGiftState>;

/** How many draws each kind of request makes. */
export const DRAWS_BY_KIND = [1, 10] as const;

export const horseEventCalls = calls("activity_horse", {
  rpc_client_activity_horse_info: [19650, { startTime: int }, { endTime: int }],
  rpc_client_activity_horse_gift_info: [19651, { gifts: list(HorseGiftState) }],
  rpc_client_activity_horse_pick: [19652, { result: int }],
  rpc_client_activity_horse_buy_free_gift: [19653, { giftId: str }, { result: int }],
  rpc_server_activity_horse_pick: [19660, { kind: int }],
  rpc_server_activity_horse_buy_free_gift: [19661, { giftId: str }],
});
