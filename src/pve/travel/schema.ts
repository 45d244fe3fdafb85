import { RewardItem } from "#net/schema";
import { calls, int, list } from "#net/schema_dsl";

export const adventureCalls = calls("adventure", {
  rpc_server_adventure_info: [7700],
  rpc_client_adventure_info: [7701, { nextUpdateTs: int }, { strength: int }, { maxStrength: int }],
  rpc_server_adventure: [7702, { isTen: int }],
  rpc_client_adventure: [7703, { isTen: int }, { placeId: int }, { rewards: list(RewardItem) }, { result: int }],
  rpc_server_adventure_add_energy: [7704, { pills: int }],
  rpc_client_adventure_add_energy: [7705, { strength: int }, { result: int }],
});
