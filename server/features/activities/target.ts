/*
 * Counts one kind of deed or spent item at a time and pays for reaching targets, in rounds. onDeed
 * and onItemsSpent both pass through count, which keeps only what the current kind asks for; dueOf
 * then finds the reached targets, and nextRound starts over once all are claimed. The kind in the
 * state selects the target rows, the gifts and the calendar run, so replacing it switches the
 * whole event. When the run ends, takeAll claims what is left for the mail.
 */
import { targetCalls } from "#activities/target/schema";
import type { RewardMap } from "#core/data/records";
import { onDeed, onItemsSpent } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give } from "#server/features/items/items";
import { onOpening } from "#server/features/player/openings";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { EVENTS, type TimedEvent } from "#server/world/events";
import { giftSeller } from "#server/world/gifts";

/** The kinds by their event of the calendar: their row, and the deed or the spent item that they count. */
const KINDS = {
  recruitTarget: { actId: 1001, counts: "RecruitCntTemplate" },
  lassoTarget: { actId: 1002, counts: "106001" },
  researchTarget: { actId: 1003, counts: "ZhanfaDrawTemplate" },
  appraisalTarget: { actId: 1004, counts: "TreasureRecruitTemplate" },
  ingotTarget: { actId: 1005, counts: "101000" },
} as const;
type Kind = keyof typeof KINDS;
const kinds = Object.keys(KINDS) as Kind[];
/** A kind whose feature is closed stays away: none of its targets could be reached. */
const featureOf = (kind: Kind): string | undefined => (EVENTS[kind] as TimedEvent).feature;

const fresh = (kind: Kind, value = 0) => ({ kind, value, round: 1, claimed: new Set<number>() });
const runOf = (player: Player) => player.server.calendar.run(player.of(target).kind);
const actIdOf = (player: Player): number => KINDS[player.of(target).kind].actId;
const targetsOf = (player: Player) =>
  Object.entries(serverTable("info_compliance_task")).flatMap(([id, row]) =>
    row.actId === actIdOf(player) ? { ...row, id: Number(id) } : [],
  );

/** The target event. One kind runs at a time: the one that has begun last. */
const target = feature({
  name: "activity_target",
  calls: targetCalls,
  // A new state takes the first open kind in the order of KINDS, and recruitTarget if none is
  // open, so a kind is always set.
  state: ({ server, isVeteran }) => fresh(kinds.find((kind) => server.calendar.run(kind).isOpen) ?? "recruitTarget", isVeteran ? 18 : 0),
  handlers: {
    rpc_server_activity_target_draw({ player, state, send }, rewardId) {
      // An unknown, unreached or already claimed id finds no row, and the answer is then 0.
      const row = runOf(player).isOpen && dueOf(player).find(({ id }) => id === rewardId);
      if (row) {
        state.claimed.add(rewardId);
        give(player, "activityTarget.draw", row.reward);
        // Comes after the claim is marked, as nextRound compares the number of claims with the
        // number of targets.
        nextRound(player);
      }
      send.rpc_client_activity_target_draw(rewardId, Number(!!row));
      tellTargets(player);
    },
    rpc_server_activity_target_buy_free_gift: ({ player, send }, id) =>
      send.rpc_client_activity_target_buy_free_gift(id, Number(gifts.buy(player, id))),
  },
  commands: {
    target: {
      list: { "达标活动进度 +200": "200" },
      run(player, word): string | void {
        const amount = wholeNumber(word, 1, 1_000_000);
        return amount ? count(player, KINDS[player.of(target).kind].counts, amount) : "the amount must be from 1 to 1000000";
      },
    },
  },
  onEnter: ({ player }) => tell(player),
  events: kinds,
  newPhase(state, player, run): void {
    // Another kind may have begun meanwhile.
    if (run.event === state.kind && run.phase === "over") mailLeftovers(player, ofEvent(run), takeAll(player));
    // Replaces kind, value, round and claims together; a later end of the former kind no longer
    // matches state.kind and mails nothing.
    if (run.isOpen) Object.assign(state, fresh(run.event as Kind));
  },
  onPhase: ({ player }) => tell(player),
});
export default target;

function dueOf(player: Player) {
  const { value, claimed } = player.of(target);
  return targetsOf(player).filter(({ id, cond }) => value >= cond && !claimed.has(id));
}

/** Claims every target that is reached, through all rounds. */
function takeAll(player: Player): RewardMap[] {
  // With targets at 10, 20 and 30, three rounds and a value of 70, the first pass claims three and
  // leaves 40, the second claims three and leaves 10, and the third claims one: seven rewards. A
  // pass with nothing due ends the recursion.
  const due = dueOf(player);
  if (!due.length) return [];
  for (const { id } of due) player.of(target).claimed.add(id);
  nextRound(player);
  return [...due.map(({ reward }) => reward), ...takeAll(player)];
}

/** What has been counted beyond the last target counts for the next round. */
function nextRound(player: Player): void {
  const state = player.of(target);
  const targets = targetsOf(player);
  // In the last round the claims stay full, so dueOf finds nothing more although the value keeps
  // rising.
  if (state.claimed.size < targets.length || state.round >= serverTable("info_compliance_act")[actIdOf(player)]!.maxRound) return;
  state.round++;
  // Subtracts the cond of the last row, which must be the highest of the kind; a value of 35 with
  // a last target of 30 carries 5 over.
  state.value -= targets.at(-1)!.cond;
  state.claimed.clear();
}

function count(player: Player, what: string, amount: number): void {
  const state = player.of(target);
  // Deeds arrive by tracker name and items by id, both as strings, so one comparison serves the
  // two listeners.
  if (what !== KINDS[state.kind].counts || !runOf(player).isOpen) return;
  state.value += amount;
  tellTargets(player);
}
onDeed((player, { tracker, amount }) => count(player, tracker, amount));
onItemsSpent((player, items) => Object.entries(items).forEach(([id, amount]) => count(player, id, amount)));

function tellTargets(player: Player): void {
  const { value, round, claimed } = player.of(target);
  const states = targetsOf(player).map(({ id }) => ({ rewardId: id, drawed: Number(claimed.has(id)) }));
  player.push(targetCalls, "rpc_client_activity_target_reward_list", value, states, round);
}

/**
 * A gift is either free or a product, never both: the table's freeReward decides.
 */
const giftsOf = (player: Player) =>
  Object.entries(serverTable("info_compliance_gift"))
    .filter(([, { actId }]) => actId === actIdOf(player))
    .map(([id, { buyLimit, freeReward }]) => ({
      ...{ id, limit: buyLimit, renews: player.of(target).kind },
      ...(freeReward ? { reward: freeReward } : { product: id }),
    }));

function tellGifts(player: Player): void {
  const states = giftsOf(player).map(({ id }) => ({ giftId: id, boughtCnt: gifts.bought(player, id) }));
  player.push(targetCalls, "rpc_client_activity_target_gift_info", states);
}

function tell(player: Player): void {
  const code = featureOf(player.of(target).kind);
  // For a closed feature both times go out as 0; targets and gifts are still sent.
  const { startTs, endTs } = !code || isUnlocked(player, code) ? runOf(player) : { startTs: 0, endTs: 0 };
  player.push(targetCalls, "rpc_client_activity_target_info", actIdOf(player), startTs, endTs);
  tellTargets(player);
  tellGifts(player);
}
// Sends everything again when a feature opens, since tell has reported times of 0 until then.
// Kinds without a feature are dropped by the empty array.
for (const code of kinds.flatMap((kind) => featureOf(kind) ?? [])) onOpening(code, tell);

const gifts = giftSeller({ source: "activityTarget.gift", gifts: giftsOf, productType: 43, onSold: tellGifts });
