import { legionBattleCalls } from "#legion_events/schema";
import { feature } from "#server/feature";

/** What the main screen asks of the contest as long as that has no server of its own. */
export default feature({
  name: "legion_events_stand_in",
  calls: [legionBattleCalls],
  unheard: ["rpc_server_legion_battle_act_time", "rpc_server_legion_battle_overview"],
  handlers: {},
});
