/*
 * Turns one item into event score and pays step rewards as the score grows. The onItemsGained
 * listener takes gained score items away at once and adds them to curScore; takeSteps compares
 * that with the table and moves maxRewardIdx on. Missions and gifts run beside it through their
 * own modules. When the run is over, finished missions are settled first, since their score items
 * can still reach a step, and then the unclaimed rewards are mailed.
 */
import { sealScoreCalls } from "#activities/seal/schema";
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import { onItemsGained } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { give, take, together } from "#server/features/items/items";
import { takeDone } from "#server/features/missions/claims";
import { addMissions, renewMissions } from "#server/features/missions/missions";
import { idsOfType } from "#server/features/missions/rules";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";

const { FENGJIN_TASK } = Mission_Type;

const misc = () => serverTable("info_act_seal_misc")[1]!;
const isOpen = ({ server }: Player): boolean => server.calendar.run("sealScore").isOpen;
const missionIds = (player: Player): string[] => (isOpen(player) ? idsOfType(FENGJIN_TASK) : []);

/** The seal score event. Its score is the war drums that the player gains while it runs. */
const sealScore = feature({
  name: "fengjin",
  calls: sealScoreCalls,
  state: ({ isVeteran }) => (isVeteran ? { curScore: 22, maxRewardIdx: 2 } : { curScore: 0, maxRewardIdx: 0 }),
  handlers: {
    rpc_server_fengjin_gift_info: ({ player }) => tellGifts(player),
    rpc_server_fengjin_reward({ player, send }) {
      // takeSteps has already moved the index when give runs, so a repeated request finds nothing
      // due.
      const due = isOpen(player) ? takeSteps(player) : [];
      if (due.length) give(player, "fengjin.reward", together(due));
      send.rpc_client_fengjin_reward(Number(due.length > 0));
      tellInfo(player);
    },
    rpc_server_fengjin_free_gift: ({ player, send }, idx) => send.rpc_client_fengjin_free_gift(Number(gifts.buy(player, idx))),
  },
  onEnter({ player }) {
    addMissions(player, missionIds(player));
    tellInfo(player);
    tellGifts(player);
  },
  events: ["sealScore"],
  newPhase(state, player, run): void {
    if (run.phase === "over") {
      // The score item is split off, because onItemsGained converts nothing once the event is
      // closed. With a score of 95 and 10 more from missions, 105 still reaches a step at 100; the
      // mail carries only the other rewards.
      const { [misc().scoreItemId]: score = 0, ...rewards } = takeDone(player, FENGJIN_TASK);
      state.curScore += score;
      mailLeftovers(player, ofEvent(run), [rewards, ...takeSteps(player)]);
    }
    renewMissions(player, FENGJIN_TASK, missionIds(player));
    if (run.isOpen) Object.assign(state, { curScore: 0, maxRewardIdx: 0 });
  },
  onPhase: ({ player }) => tellInfo(player),
});
export default sealScore;

/** Marks the steps that the score has reached as claimed, and answers with their rewards. */
function takeSteps(player: Player): RewardMap[] {
  const state = player.of(sealScore);
  const due = Object.entries(serverTable("info_act_seal_score")).filter(
    ([id, { needScore }]) => Number(id) > state.maxRewardIdx && needScore <= state.curScore,
  );
  // Adding the number of steps works only while their ids run 1, 2, 3 without gaps and needScore
  // rises with them: from 2, with steps 3 and 4 reached, it moves to 4.
  state.maxRewardIdx += due.length;
  return due.map(([, { reward }]) => reward);
}

function tellInfo(player: Player): void {
  const { startTs, endTs } = player.server.calendar.run("sealScore");
  // Spreads the state into the message, so a field added to the state also goes to the client.
  player.push(sealScoreCalls, "rpc_client_fengjin_info", { startTime: startTs, endTime: endTs, ...player.of(sealScore) });
}

onItemsGained((player, items) => {
  const { scoreItemId } = misc();
  const gained = items[scoreItemId];
  // While the event is closed the items stay with the player; the score rises only if take has
  // succeeded.
  if (!gained || !isOpen(player) || !take(player, { [scoreItemId]: gained })) return;
  player.of(sealScore).curScore += gained;
  tellInfo(player);
});

const allGifts = () =>
  Object.entries(serverTable("info_act_seal_shop")).map(([id, { limitBuy, productId, freeReward }]) => ({
    id: Number(id),
    limit: limitBuy,
    renews: "day" as const,
    product: productId,
    reward: freeReward,
  }));

function tellGifts(player: Player): void {
  const states = allGifts().map(({ id }) => ({ idx: id, buyTimes: gifts.bought(player, id) }));
  player.push(sealScoreCalls, "rpc_client_fengjin_gift_info", states);
}

const gifts = giftSeller({ source: "fengjin.gift", gifts: allGifts, isOffered: isOpen, onSold: tellGifts });
