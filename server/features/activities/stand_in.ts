import { feature } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "activities_stand_in",
  calls: [],
  unheard: ["rpc_server_activity_gift_optional_info"],
  handlers: {},
});
