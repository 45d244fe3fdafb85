import { targetLotteryCalls, thornsCalls } from "#draws/schema";
import { feature, type Player } from "#server/feature";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "draws_stand_in",
  calls: [targetLotteryCalls, thornsCalls],
  unheard: ["rpc_server_target_lottery_info"],
  handlers: {
    rpc_server_target_lottery_time: ({ send, server }) => send.rpc_client_target_lottery_time(server.calendar.run("wheel")),
    rpc_server_thorns_time: ({ send, server }) => send.rpc_client_thorns_time(server.calendar.run("dig")),
  },
  events: ["wheel", "dig"],
  onEnter: ({ player }) => sendTimes(player),
  onPhase: ({ player }) => sendTimes(player),
});

function sendTimes(player: Player): void {
  player.push(targetLotteryCalls, "rpc_client_target_lottery_time", player.server.calendar.run("wheel"));
  player.push(thornsCalls, "rpc_client_thorns_time", player.server.calendar.run("dig"));
}
