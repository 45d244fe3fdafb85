import { feature } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "dungeon_stand_in",
  calls: [],
  unheard: [
    "rpc_server_dungeon_gift_info",
    "rpc_server_dungeon_team_request",
    "rpc_server_dungeon_team_request_list",
    "rpc_server_dungeon_team_show",
    "rpc_server_dungeon_settle_show",
  ],
  handlers: {},
});
