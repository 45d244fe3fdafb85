import { calls } from "#net/schema_dsl";

export const legionBattleCalls = calls("legion_battle", {
  rpc_server_legion_battle_act_time: [16200],
  rpc_server_legion_battle_overview: [16201],
});
