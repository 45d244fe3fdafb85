import { feature } from "#server/feature";
import { DAY, HOUR } from "#server/world/time";
import { checkInCalls, dailyRewardCalls, giftFirstPayCalls, giftRcmdCalls, startupTargetCalls } from "#shop/schema";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "shop_stand_in",
  calls: [checkInCalls, dailyRewardCalls, giftFirstPayCalls, giftRcmdCalls, startupTargetCalls],
  unheard: ["rpc_server_daily_recharge_info", "rpc_server_market_info", "rpc_server_monthly_sign_info", "rpc_server_voucher_double_info"],
  handlers: {},
  /** The offers run from the first entry, and end. */
  state: ({ server }) => ({ since: server.now() }),
  onEnter({ send, state: { since }, player }) {
    send.rpc_client_gift_first_pay_info([{ giftId: 1, bought: 0, curDay: 0, drawedDay: 0 }], 0);
    send.rpc_client_check_in_info(player.isVeteran ? [1, 2] : [], player.isVeteran ? 3 : 1);
    send.rpc_client_daily_reward_info({ idx: 1, startTime: since - HOUR, endTime: since + HOUR, isReward: 0 });
    send.rpc_client_gift_rcmd_info([{ rcmdId: 1, toBoughtList: [1], expireTime: since + 2 * HOUR }]);
    send.rpc_client_startup_target_info({ finishTick: since + 3 * DAY });
  },
});
