import { legionAllyCalls } from "#legion_events/schema";
import { feature } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "legion_events_stand_in",
  calls: [legionAllyCalls],
  unheard: ["rpc_server_legion_ally_info", "rpc_server_legion_battle_act_time", "rpc_server_legion_battle_overview"],
  handlers: {},
  onEnter({ send, server }) {
    send.rpc_client_legion_ally_area_combine(1);
    send.rpc_client_legion_ally_time_info(server.calendar.run("alliance"));
  },
  events: ["alliance"],
  onPhase: ({ send }, run) => send.rpc_client_legion_ally_time_info(run),
});
