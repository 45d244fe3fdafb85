/*
 * Pays a daily rebate after a single purchase. The purchase sets `dayNo` to 1, each change of day
 * moves it on, and a claim collects every table day up to it that isn't in `claimed`.
 */
import type { RewardMap } from "#core/data/records";
import { feature, type Player } from "#server/feature";
import { add, give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import { giftFeedbackCalls } from "#shop/rebate/schema";

/** The rebate fund; one claim pays every day that is due. */
const rebate = feature({
  name: "activity_gift_feedback",
  calls: giftFeedbackCalls,
  // A `dayNo` of 0 means that the fund isn't bought.
  state: () => ({ dayNo: 0, claimed: [] as number[] }),
  handlers: {
    rpc_server_activity_gift_feedback_get_reward({ player, state }) {
      const rewards: RewardMap = {};
      for (const [day, { reward }] of Object.entries(serverTable("info_gift_feedback"))) {
        // On day 3 with day 1 claimed, this passes over day 1 and pays days 2 and 3 together.
        if (Number(day) > state.dayNo || state.claimed.includes(Number(day))) continue;
        state.claimed.push(Number(day));
        add(rewards, reward);
      }
      if (Object.keys(rewards).length) give(player, "giftFeedback.reward", rewards);
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  // 0 stays 0, so an unbought fund doesn't start; otherwise days of absence count too: 2 becomes 5
  // after 3 days.
  newDay: (state, _, days) => void (state.dayNo &&= state.dayNo + days),
  onDay: ({ player }) => tell(player),
});
export default rebate;

function tell(player: Player): void {
  const { dayNo, claimed } = player.of(rebate);
  player.push(giftFeedbackCalls, "rpc_client_activity_gift_feedback", dayNo, claimed);
}

giftSeller({
  source: "giftFeedback.buy",
  gifts: () => [{ id: 1, product: serverTable("info_gift_feedback_misc")[1]!.payId, limit: 1 }],
  onSold(player) {
    // Starts the count without resetting one that already runs.
    player.of(rebate).dayNo ||= 1;
    tell(player);
  },
});
