import { calls, int } from "#net/schema_dsl";

export const dungeonCalls = calls("dungeon", {
  rpc_server_dungeon_gift_info: [13000],
  rpc_server_dungeon_open_time: [13001],
  rpc_server_dungeon_use_energy_item: [13002, { count: int }],
  /** The source is 1 for a link in the chat, 0 for the list of teams. */
  rpc_server_dungeon_team_request: [13003, { teamId: int }, { source: int }],
});
