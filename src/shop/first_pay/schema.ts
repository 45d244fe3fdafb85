import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** A tier pays out on so many days, that of its purchase first. */
export const DAYS = 3;

export const FirstPayTier = record("FirstPayTier", {
  giftId: int,
  bought: int,
  /** The day that the player has reached, from 1. */
  curDay: int,
  /** Days paid out already. */
  drawedDay: int,
});
export type FirstPayTier = Rec<typeof FirstPayTier>;

export const isClaimable = ({ bought, curDay, drawedDay }: FirstPayTier): boolean => !!bought && curDay > drawedDay;

export const giftFirstPayCalls = calls("gift_first_pay", {
  rpc_client_gift_first_pay_info: [18650, { tiers: list(FirstPayTier) }, { nextTime: int }],
  rpc_server_gift_first_pay_draw: [18100, { giftId: int }],
  rpc_client_gift_first_pay_draw: [18101, { result: int }],
});
