import { calls, int, list } from "#net/schema_dsl";

export const chargeCalls = calls("accumulated_charge", {
  rpc_client_accumulated_charge_amount_act_info: [18690, { actType: int }, { endTs: int }, { cnt: int }, { ids: list(int) }],
  rpc_client_accumulated_charge_days_act_info: [18691, { actType: int }, { endTs: int }, { cnt: int }, { ids: list(int) }],
  rpc_server_accumulated_charge_amount_pick_reward: [18692, { id: int }],
  rpc_server_accumulated_charge_days_pick_reward: [18693, { id: int }],
});
