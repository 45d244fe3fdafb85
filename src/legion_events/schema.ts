import { ActTimeWindow } from "#activities/schema";
import { calls, int } from "#net/schema_dsl";

export const legionBattleCalls = calls("legion_battle", {
  rpc_server_legion_battle_act_time: [16200],
  rpc_server_legion_battle_overview: [16201],
});

export const legionAllyCalls = calls("legion_ally", {
  rpc_server_legion_ally_info: [16600],
  rpc_client_legion_ally_area_combine: [16650, { flag: int }],
  rpc_client_legion_ally_time_info: [16651, { window: ActTimeWindow }],
  rpc_server_legion_ally_exchange: [16660, { exchangeId: int }],
  rpc_client_legion_ally_exchange: [16661, { result: int }, { exchangeId: int }],
  rpc_server_legion_ally_buy_gift: [16670, { giftId: int }],
  rpc_client_legion_ally_buy_gift: [16671, { result: int }, { giftId: int }],
});
