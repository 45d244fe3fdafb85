import { matchCalls } from "#arenas/schema";
import { feature } from "#server/feature";
import { startOfDay, weekdayOf } from "#server/world/time";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "arenas_stand_in",
  calls: [matchCalls],
  unheard: ["rpc_server_fetch_rank_info"],
  handlers: {
    rpc_server_match_info: ({ send, server }) =>
      send.rpc_client_match_season_info({
        endTime: startOfDay(server.today() + 8 - weekdayOf(server.today())),
        isAct: 1,
        crossFlag: 0,
        rank: 386,
      }),
  },
});
