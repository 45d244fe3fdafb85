import { calls, int, list } from "#net/schema_dsl";
import { ExchangeEntry, WeeklyGiftEntry } from "../schema";

export const forgeEventCalls = calls("million_forge", {
  rpc_client_million_forge_info: [19550, { score: int }, { roundNum: int }, { rankRwrdDrawed: int }, { isUsingDouble: int }],
  rpc_client_million_forge_set_use_double: [19551, { flag: int }],
  rpc_client_million_forge_exchange_list: [19552, { list: list(ExchangeEntry) }],
  rpc_client_million_forge_exchange: [19553, { result: int }, { exchangeId: int }],
  rpc_client_million_forge_gift_list: [19554, { list: list(WeeklyGiftEntry) }],
  rpc_client_million_forge_add_double: [19555, { result: int }, { times: int }],
  rpc_client_million_forge_rank_draw: [19556, { result: int }],
  rpc_server_million_forge_set_use_double: [19560, { flag: int }],
  rpc_server_million_forge_exchange: [19561, { exchangeId: int }],
  rpc_server_million_forge_add_double: [19562, { times: int }],
  rpc_server_million_forge_rank_draw: [19563],
});
