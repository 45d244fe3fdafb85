import { feature } from "#server/feature";
import { HOUR } from "#server/world/time";
import { dailyRewardCalls } from "#shop/schema";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "shop_stand_in",
  calls: [dailyRewardCalls],
  unheard: ["rpc_server_daily_recharge_info", "rpc_server_voucher_double_info"],
  handlers: {},
  /** The offers run from the first entry, and end. */
  state: ({ server }) => ({ since: server.now() }),
  onEnter({ send, state: { since } }) {
    send.rpc_client_daily_reward_info({ idx: 1, startTime: since - HOUR, endTime: since + HOUR, isReward: 0 });
  },
});
