import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";

const MarketItem = record("MarketItem", { id: int, amount: int });

export const MarketProduct = record("MarketProduct", {
  pid: int,
  /** For each purchase; an amount of 0 is free. */
  cost: MarketItem,
  reward: MarketItem,
  /** Purchases left, of `totalAmount`; that is 0 without a limit. */
  amount: int,
  totalAmount: int,
  /** The share of the full price that is asked. */
  percent: int,
  /** 0 without a cap of its own. */
  maxBuyOnce: int,
  extra: str,
});
export type MarketProduct = Rec<typeof MarketProduct>;

export const MarketRefresh = record("MarketRefresh", {
  /** The next restock in server seconds; 0 for none. */
  ts: int,
  /** The item that pays for a restock now, 0 when there is none to be had, and how much of it. */
  k: int,
  v: int,
  type: int,
});
export type MarketRefresh = Rec<typeof MarketRefresh>;

/** One shop; a purchase names the `ver` of the goods that the player saw. */
export interface MarketInfo {
  type: number;
  ver: number;
  mps: MarketProduct[];
  mu: MarketRefresh;
}

export const isSoldOut = ({ totalAmount, amount }: MarketProduct): boolean => totalAmount > 0 && amount <= 0;
export const isFree = ({ cost }: MarketProduct): boolean => cost.amount <= 0;

export const marketCalls = calls("market", {
  rpc_server_market_info: [18000, { type: int }],
  rpc_server_market_fast_buy: [18001, { id: int }, { count: int }, { key: str }],
  rpc_client_market_fast_buy: [18002, { result: int }, { key: str }],
  rpc_server_market_list: [18003],
  rpc_server_market_buy: [18004, { type: int }, { pid: int }, { count: int }, { ver: int }],
  rpc_server_market_update: [18005, { type: int }],
  rpc_client_market_list: [18006, { types: list(int) }],
  rpc_client_market_info: [18007, { type: int }, { ver: int }, { mps: list(MarketProduct) }, { mu: MarketRefresh }],
  rpc_client_market_tips: [18008, { code: int }],
});
