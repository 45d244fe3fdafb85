import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** Offers that the server makes when something has happened. */
export const PushedGift = record("PushedGift", {
  rcmdId: int,
  /** The offers that can still be bought. */
  toBoughtList: list(int),
  /** Server seconds. */
  expireTime: int,
});
export type PushedGift = Rec<typeof PushedGift>;

export const giftRcmdCalls = calls("gift_rcmd", {
  rpc_client_gift_rcmd_info: [18800, { gifts: list(PushedGift) }],
  rpc_client_gift_rcmd_push: [18110, { gift: PushedGift }],
  rpc_server_gift_rcmd_buy_with_rsrc: [18111, { offerId: int }],
});
