import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export const payCalls = calls("pay", {
  rpc_server_pay_by_voucher: [1500, { productId: str }, { extra: str }],
  rpc_server_pay_create_order: [1501, { productId: str }, { extra: str }],
  rpc_server_pay_internal_buy: [1502, { productId: str }, { extra: str }],
  rpc_server_pay_confirm: [1503, { receipt: str }],
  rpc_server_pay_first_donate: [1504],
  rpc_server_pay_update_consume_receipt: [1505, { receipts: list(str) }],
  rpc_client_pay_create_order: [1510, { order: str }, { productId: str }],
  rpc_client_pay_confirm: [1511, { status: int }],
  rpc_client_pay_sent: [1512, { productId: str }],
  rpc_client_pay_clear: [1513],
  rpc_client_pay_first_donate: [1514, { flags: list(int) }],
  rpc_client_voucher_market_buy_info: [1515, { bought: list(int) }],
  rpc_client_pay_update_consume_receipt: [1516, { receipts: list(str) }],
});

/** The server's counter of one advert. */
export const AdInfo = record("AdInfo", {
  id: int,
  /** Plays used. */
  cnt: int,
  /** Server time in seconds at which the advert's cooldown ends. */
  ts: int,
});
export type AdInfo = Rec<typeof AdInfo>;

export const adsCalls = calls("ads", {
  rpc_server_ads_request: [1600, { id: int }],
  rpc_server_ads_finish: [1601, { id: int }, { credential: str }],
  rpc_server_ads_skip: [1602, { id: int }],
  rpc_client_ads_info: [1610, { infos: list(AdInfo) }],
  rpc_client_ads_request: [1611, { credential: str }],
});

export const wxMiniGameCalls = calls("wx_mini_game", {
  rpc_server_wx_mini_game_request: [1700, { feature: int }],
  rpc_server_wx_mini_game_finish: [1701, { feature: int }, { credential: str }, { extra: str }],
  rpc_server_wx_mini_game_subscribe: [1702, { id: str }],
  rpc_server_wx_mini_game_unsubscribe: [1703, { id: str }],
  rpc_server_wx_mini_game_update_subscriptions: [1704, { ids: list(str) }],
  rpc_client_wx_mini_game_info: [1710, { myList: int }, { desktop: int }, { sharedToday: int }],
  rpc_client_wx_mini_game_request: [1711, { feature: int }, { credential: str }],
  rpc_client_wx_mini_game_subscriptions: [1712, { ids: list(str) }],
});
