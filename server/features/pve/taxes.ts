/*
 * Pays income for the time since the last claim, up to a cap in hours that purchases raise. The
 * amount is not stored but worked out from since whenever it is shown or claimed, so whatever
 * changes since, begun or raises has to settle the accrued income first. Quick claims, adverts and
 * tax orders pay for a fixed time and leave that clock alone.
 */
import type { RewardEntry, RewardMap } from "#core/data/records";
import { pveCalls } from "#pve/campaign/schema";
import { capOffer, incomeOf, QUICK_CLAIM_AD, quickClaimCost } from "#pve/taxes/tax_rules";
import { itemEffects, onAdvert, onPurchase } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { give, take, together } from "#server/features/items/items";
import { advance, followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { HOUR, MINUTE } from "#server/world/time";
import { sendProgress, stageReached } from "./campaign";

const misc = () => serverTable("info_pve_misc")["1"]!;

/** The campaign's idle income. */
const taxes = feature({
  name: "taxes",
  calls: pveCalls,
  // A since of 0 means that the taxes have not begun. A veteran starts with 200 minutes behind
  // him.
  state: ({ isVeteran, server }) => ({
    since: isVeteran ? server.now() - 3 * HOUR - 20 * MINUTE : 0,
    /** Minutes of the hour in which the last claim came: whoever claims often gets the hourly list as often as others. */
    begun: 0,
    raises: 0,
    quickClaims: 0,
    claims: 0,
  }),
  handlers: {
    rpc_server_pve_hook_info({ player }): void {
      // When begin starts the taxes it has already sent them.
      if (!begin(player)) sendTaxes(player);
    },
    rpc_server_pve_take_hook_reward({ player }): void {
      collect(player);
      sendTaxes(player);
    },
    rpc_server_pve_quick_hook({ player, state }): void {
      // The payment is tried last, so a refused claim costs nothing. The price follows from the
      // claims already made today, hence the count goes up afterwards.
      if (state.since && state.quickClaims < misc().max_buy_quick_hook && take(player, quickClaimCost(misc(), state.quickClaims))) {
        state.quickClaims++;
        claimQuickly(player);
      }
      sendTaxes(player);
    },
  },
  onEnter: ({ player }): void => sendTaxes(player),
  onStanding: (player): void => void begin(player),
  // The cap's raises, the count of claims and the begun minutes carry over to the next day.
  newDay: (state) => void (state.quickClaims = 0),
  onDay: ({ player }): void => sendTaxes(player),
  standings: { PveHookCntTemplate: (player): number => player.of(taxes).claims },
});
export default taxes;

/** Starts the taxes once they are open, with an hour's worth so that there is something to claim. */
function begin(player: Player): boolean {
  const state = player.of(taxes);
  // Once since is set, later calls do nothing; otherwise each change of standing would throw away
  // what has accrued.
  if (state.since || !isUnlocked(player, "GJ")) return false;
  state.since = player.server.now() - HOUR;
  sendProgress(player);
  sendTaxes(player);
  return true;
}

/**
 * In hours. With 8 to begin with and 2 for a raise, two raises would make 12.
 */
const capOf = (player: Player): number => misc().init_hook_time + player.of(taxes).raises * misc().per_inc_time;

function incomeFor(player: Player, minutes: number, begun = 0): RewardEntry[] {
  const stage = serverTable("info_pve_pass")[stageReached(player)]!;
  return incomeOf(minutes, stage, serverTable("info_pve_chapter")[stage.cid]!, begun);
}

/** The tax orders bring at once what the taxes would in so many hours. */
for (const [order, hours] of [
  [107001, 4],
  [107002, 12],
] as const) {
  // Worked out when the order is used, from the stage reached by then: 4 hours ask for 240 minutes
  // of income.
  itemEffects.set(order, (player) => Object.fromEntries(incomeFor(player, hours * 60).map(({ id, amount }) => [id, amount])));
}

/** For so many minutes the taxes have accrued. */
function accruedMinutes(player: Player): number {
  const { since } = player.of(taxes);
  // Before the start this is 0. After 20 hours under a cap of 12 it gives 720 minutes; a started
  // minute does not count.
  return since && Math.floor(Math.min(player.server.now() - since, capOf(player) * HOUR) / MINUTE);
}

const accrued = (player: Player): RewardEntry[] => incomeFor(player, accruedMinutes(player), player.of(taxes).begun);

function pay(player: Player, income: RewardEntry[], tracker: string, more: RewardMap = {}): void {
  give(player, "pve.hookReward", together([more, Object.fromEntries(income.map(({ id, amount }) => [id, amount]))]));
  advance(player, tracker);
}

/** Hands out what has accrued, together with what a purchase brings: of two notices only the second would be seen. */
function collect(player: Player, more?: RewardMap): void {
  const [state, income] = [player.of(taxes), accrued(player)];
  // With nothing to claim, the purchase is still handed out and the clock runs on, so the minutes
  // so far are not lost.
  if (!income.length) {
    if (more) give(player, "pve.hookReward", more);
    return;
  }
  // Has to come before since is reset, because accruedMinutes reads it. With 50 minutes begun and
  // 25 accrued, 75 leaves 15 for the next claim.
  state.begun = (state.begun + accruedMinutes(player)) % 60;
  state.since = player.server.now();
  state.claims++;
  pay(player, income, "PveRewardCountsTemplate", more);
  followStanding(player);
}

/**
 * Neither since nor claims changes, so the ordinary income goes on accruing beside it.
 */
function claimQuickly(player: Player): void {
  pay(player, incomeFor(player, misc().quick_gain_time * 60), "PveQuickRewardCountsTemplate");
}

function sendTaxes(player: Player): void {
  const { since, raises, quickClaims, claims } = player.of(taxes);
  player.push(pveCalls, "rpc_client_pve_hook_info", {
    onHookTs: since,
    maxHookTime: capOf(player),
    buyIncHook: raises,
    rewards: accrued(player),
    quickHookTime: quickClaims,
    takeHookRewardTime: claims,
  });
}

// The first function pays for the advert, the second says whether it may be shown. Other adverts
// pass here untouched; this one needs taxes that have begun.
onAdvert(
  (player, id) => id === QUICK_CLAIM_AD && claimQuickly(player),
  (player, id) => id !== QUICK_CLAIM_AD || !!player.of(taxes).since,
);

const raisesCap = (product: string): boolean => Object.values(misc().inc_max_hook_time_cost).some(({ productId }) => productId === product);

onPurchase(
  (player, productId) => {
    if (!raisesCap(productId)) return;
    // Claimed under the old cap, before the raise. The other way round, 20 hours away under a cap
    // of 12 would be paid beyond the 12 once the cap is higher.
    collect(player, serverTable("info_ios_iap")[productId]!.reward);
    player.of(taxes).raises++;
    sendTaxes(player);
  },
  (player, productId) => {
    const { raises } = player.of(taxes);
    // Only the product on offer for the present number of raises may be bought, and none once the
    // limit is reached. Products that raise no cap are not judged here.
    return !raisesCap(productId) || (raises < misc().max_buy_hook_time && capOffer(misc(), raises).productId === productId);
  },
);
