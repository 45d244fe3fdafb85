/*
 * Sends a fixed list of affairs on entry and answers each request about them with 0, without
 * keeping any state.
 */
import { feature } from "#server/feature";
import { exploreCalls } from "#treasures/affairs/schema";

const OFFERED = [3, 6, 10, 15, 17];

/** Affairs are offered, but a day has no executions, so nothing can be done about them. */
export default feature({
  name: "affairs",
  calls: exploreCalls,
  handlers: {
    rpc_server_explore_buy_time: ({ send }) => send.rpc_client_explore_buy_time(0),
    rpc_server_explore_start: ({ send }, eventId) => send.rpc_client_explore_start(eventId, 0),
    rpc_server_explore_speed_up: ({ send }, eventId) => send.rpc_client_explore_speed_up(eventId, 0),
    rpc_server_explore_reward: ({ send }, eventId) => send.rpc_client_explore_reward(eventId, 0),
  },
  // The list is built anew at each entry. No start succeeds, so there is no end time and there are
  // no `gids` to remember.
  onEnter: ({ send }) =>
    send.rpc_client_explore_sys_info({
      buyTimes: 0,
      exploreTimes: 0,
      infos: OFFERED.map((eventId) => ({ eventId, endTime: 0, gids: [] })),
    }),
});
