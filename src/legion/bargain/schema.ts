import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** When today's offer ends, in server seconds. */
export const LegionBargainInfo = record("LegionBargainInfo", { endTs: int });
export type LegionBargainInfo = Rec<typeof LegionBargainInfo>;

/** Today's offer, and what the player has done about it. */
export const LegionBargainData = record("LegionBargainData", {
  /** Goes back with each request, so that none is taken for another day's offer. */
  ver: int,
  /** A row of "info_legion_bargaining_product". */
  pid: int,
  /** After all bargains so far; below 0 the merchant pays. */
  curPrice: int,
  /** 0 until the player has bargained. */
  bargainingTs: int,
  /** The legion in which the player has bought today; empty before. */
  buyLegionId: str,
});
export type LegionBargainData = Rec<typeof LegionBargainData>;

/** A member with what the bargain took off the price, and when; both are negative until the member has bargained. */
export const LegionBargainEntry = record("LegionBargainEntry", { uid: int, name: str, price: int, ts: int, force: int64Pair });
export type LegionBargainEntry = Rec<typeof LegionBargainEntry>;

export const legionBargainCalls = calls("legion_bargaining", {
  rpc_server_legion_bargaining_info: [15600],
  rpc_server_legion_bargaining_data: [15601],
  rpc_server_legion_bargaining_bargaining: [15602, { ver: int }, { pid: int }],
  rpc_server_legion_bargaining_buy: [15603, { ver: int }, { pid: int }],

  rpc_client_legion_bargaining_info: [15650, { info: LegionBargainInfo }],
  rpc_client_legion_bargaining_data: [15651, { data: LegionBargainData }],
  rpc_client_legion_bargaining_item_list: [15652, { entries: list(LegionBargainEntry) }],
  rpc_client_legion_bargaining_item_add: [15653, { entry: LegionBargainEntry }],
  rpc_client_legion_bargaining_bargaining: [15654, { result: int }, { ver: int }, { pid: int }],
  rpc_client_legion_bargaining_buy: [15655, { result: int }, { ver: int }, { pid: int }],
});
