import { feature } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "treasures_stand_in",
  calls: [],
  unheard: ["rpc_server_treasure_recruit_info"],
  handlers: {},
});
