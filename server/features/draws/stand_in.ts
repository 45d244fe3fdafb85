import { targetLotteryCalls, thornsCalls } from "#draws/schema";
import { feature } from "#server/feature";
import { DAY } from "#server/world/time";

const running = (now: number, left: number) => ({ startTs: now - DAY, endTs: now + left, dayNo: 2 });

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "draws_stand_in",
  calls: [targetLotteryCalls, thornsCalls],
  unheard: ["rpc_server_target_lottery_info"],
  handlers: {
    rpc_server_target_lottery_time: ({ send, server }) => send.rpc_client_target_lottery_time(running(server.now(), 5 * DAY)),
    rpc_server_thorns_time: ({ send, server }) => send.rpc_client_thorns_time(running(server.now(), 2 * DAY)),
  },
  onEnter({ send, server }) {
    send.rpc_client_target_lottery_time(running(server.now(), 5 * DAY));
    send.rpc_client_thorns_time(running(server.now(), 2 * DAY));
  },
});
