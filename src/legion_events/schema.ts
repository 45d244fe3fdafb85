import { ActTimeWindow } from "#activities/schema";
import { calls, int } from "#net/schema_dsl";

export const legionBossCalls = calls("legion_boss", { rpc_server_legion_boss_info: [16000] });

export const legionBattleCalls = calls("legion_battle", {
  rpc_server_legion_battle_act_time: [16200],
  rpc_server_legion_battle_overview: [16201],
});

export const legionBrawlCalls = calls("legion_brawl", {
  rpc_server_legion_brawl_act_time: [16400],
  rpc_server_legion_brawl_user_info: [16401, { openFlag: int }],
  rpc_server_legion_brawl_turn_info: [16402],
});

export const legionAllyCalls = calls("legion_ally", {
  rpc_client_legion_ally_area_combine: [16650, { flag: int }],
  rpc_client_legion_ally_time_info: [16651, { window: ActTimeWindow }],
});
