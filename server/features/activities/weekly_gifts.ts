/*
 * Sells the gift packs listed in a server table and tells the client how many of each the player
 * may still buy. The seller asks `isOffered` whether the gift's activity is running and reports a
 * sale through `onSold`, which sends that activity's list again. An activity may register its own
 * sender in the shared `senders` map; the others use the common call.
 */
import type { WeeklyGiftEntry } from "#activities/schema";
import { weeklyActCalls } from "#activities/weekly/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";
import { isRunning, WEEKLY_EVENTS, WEEKLY_IDS } from "./running";

type Sender = (player: Player, gifts: WeeklyGiftEntry[]) => void;
const senders = new Map<number, Sender>();

/** For an activity whose list of gifts travels by a call of its own; given once at the top of its file. */
export function sendGiftsWith(actId: number, send: Sender): void {
  // A second sender for the same activity replaces the first.
  senders.set(actId, send);
}

const rows = () => Object.entries(serverTable("info_weekly_act_gift"));

const seller = giftSeller<Gift & { actId: number }>({
  source: "weekly_act.gift",
  // Reset type 2 renews the limit weekly, any other value daily. A row with `freeReward` carries
  // its reward and cost itself; without one, the row's id is passed as a product.
  gifts: () =>
    rows().map(([id, { actId, buyLimit, resetType, freeReward, cost }]) => ({
      ...{ id, actId, limit: buyLimit, renews: resetType === 2 ? "week" : "day" },
      ...(freeReward ? { reward: freeReward, cost } : { product: id }),
    })),
  isOffered: (player, { actId }) => isRunning(player, actId),
  onSold: (player, { actId }) => tell(player, actId),
});

function tell(player: Player, actId: number): void {
  if (!isRunning(player, actId)) return;
  // What is left is the limit less what the seller has counted: a limit of 3 with 1 bought gives
  // 2.
  const gifts = rows()
    .filter(([, row]) => row.actId === actId)
    .map(([giftId, { buyLimit }]) => ({ giftId, leftCnt: buyLimit - seller.bought(player, giftId) }));
  const send = senders.get(actId);
  if (send) send(player, gifts);
  else player.push(weeklyActCalls, "rpc_client_weekly_act_gift_list", gifts, actId);
}

function tellAll({ player }: { player: Player }): void {
  for (const actId of WEEKLY_IDS) tell(player, actId);
}

/** The gift packs of all four weekly activities. */
export default feature({
  name: "weekly_gifts",
  calls: weeklyActCalls,
  handlers: {
    rpc_server_activity_gift_buy_free: ({ player, send }, id) => send.rpc_client_activity_gift_buy_free(Number(seller.buy(player, id)), id),
    // Only the forge event has offers, and rank rewards come by mail.
    rpc_server_weekly_act_exchange: ({ send }, id) => send.rpc_client_weekly_act_exchange(0, id),
    rpc_server_weekly_act_rank_draw: ({ send }, actId) => send.rpc_client_weekly_act_rank_draw(0, actId),
  },
  events: Object.values(WEEKLY_EVENTS),
  onEnter: tellAll,
  onDay: tellAll,
  // The phase names an event, while `tell` works by activity id, so the id is looked up backwards.
  // If the activity isn't running after the change, nothing is sent.
  onPhase: ({ player }, { event }) =>
    tell(
      player,
      WEEKLY_IDS.find((actId) => WEEKLY_EVENTS[actId] === event)!,
    ),
});
