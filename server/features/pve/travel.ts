/*
 * Spends strength on travels that bring random rewards, and refills it with time or pills. The
 * strength itself is counted among the player's items; the state holds just the time of the next
 * point. Points are not added by a timer: recover works out what is due whenever strength is used
 * or shown, so it has to run before the strength is read or spent.
 */
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { random } from "#engine/time/time";
import { adventureCalls } from "#pve/travel/schema";
import { itemEffects } from "#server/deliveries";
import { feature, type Player } from "#server/feature";
import { add, countOf, give, take } from "#server/features/items/items";
import lord from "#server/features/player/lord";
import { hasCard } from "#server/features/shop/cards";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { CardType } from "#shop/cards/schema";

/** The client shows no popup for this source. */
const SOURCE = "adv.adventure";

const misc = () => serverTable("info_adventure_misc")["1"]!;
const anyOf = <T>(things: readonly T[]): T => things[Math.floor(random() * things.length)]!;

/** Travels. Their strength is an item, so that a pill works from the bag too. */
const travel = feature({
  name: "travel",
  calls: adventureCalls,
  /** When the next point is due; 0 until travels have opened, which so fills the strength up. */
  state: () => ({ nextPoint: 0 }),
  handlers: {
    rpc_server_adventure_info: ({ player }): void => sendStrength(player),
    rpc_server_adventure({ player, send }, isTen): void {
      // Besides adding due points, this sets the next one a full interval ahead if the strength is
      // full, so that waiting starts with the spending.
      recover(player);
      // Ten travels shrink to what the strength allows: with 7 points left there are 7.
      const times = Math.min(isTen ? 10 : 1, strengthOf(player));
      const allowed = isUnlocked(player, "YL") && (!isTen || player.of(lord).lv >= misc().tenLevel);
      // The strength is taken last, after the checks, so a refusal costs nothing.
      if (!allowed || !times || !take(player, { [misc().energyItemId]: times })) return send.rpc_client_adventure(isTen, 0, [], 0);
      // Ten travels pass ten places, and end in the first of them.
      const places = Array.from({ length: times }, () => anyOf(Object.entries(serverTable("info_adventure_place"))));
      const rewards: RewardMap = {};
      // Each place passed gives one random entry of its list; equal items add up in the map.
      for (const [, { showRewardList }] of places) add(rewards, anyOf(showRewardList));
      give(player, SOURCE, rewards);
      send.rpc_client_adventure(isTen, Number(places[0]![0]), rewardsToArray(rewards), 1);
      sendStrength(player);
    },
    rpc_server_adventure_add_energy({ player, send }, pills): void {
      const { energyItemId, recvEnergyItemId } = misc();
      recover(player);
      const allowed = pills > 0 && take(player, { [recvEnergyItemId]: pills });
      // A pill is worth a full cap, whatever is left, so the strength can go above the cap.
      if (allowed) give(player, SOURCE, { [energyItemId]: pills * capOf(player) });
      send.rpc_client_adventure_add_energy(strengthOf(player), Number(allowed));
      sendStrength(player);
    },
  },
  onEnter: ({ player }): void => sendStrength(player),
  onStanding(player): void {
    // A nextPoint of 0 marks travels that have not opened yet. The first sending after the unlock
    // fills the strength and sets it, so this runs once.
    if (!player.of(travel).nextPoint && isUnlocked(player, "YL")) sendStrength(player);
  },
});
export default travel;

itemEffects.set(misc().recvEnergyItemId, (player) => ({ [misc().energyItemId]: capOf(player) }));

const strengthOf = (player: Player): number => countOf(player, misc().energyItemId);

/**
 * The bonuses of the two cards add up when a player has both.
 */
function capOf(player: Player): number {
  const { maxEnergy, yuekaExEnergy, zhongshenExEnergy } = misc();
  return maxEnergy + (hasCard(player, CardType.MONTH) ? yuekaExEnergy : 0) + (hasCard(player, CardType.FOREVER) ? zhongshenExEnergy : 0);
}

/** Adds the points that have become due. */
function recover(player: Player): void {
  if (!isUnlocked(player, "YL")) return;
  const [state, now, { energyItemId, recoverIntvl }] = [player.of(travel), player.server.now(), misc()];
  // Zero or negative when the strength is full or above the cap; then nothing is given and the
  // next point moves a full interval ahead.
  const missing = capOf(player) - strengthOf(player);
  // With an interval of 600, a next point at 1,000 and now at 1,700, two points are due: one at
  // 1,000 and one at 1,600. If more are missing, the next comes at 2,200, so the time already
  // waited is kept.
  const due = Math.min(missing, Math.floor((now - state.nextPoint) / recoverIntvl) + 1);
  if (due > 0) give(player, SOURCE, { [energyItemId]: due });
  state.nextPoint = due === missing ? now + recoverIntvl : state.nextPoint + due * recoverIntvl;
}

function sendStrength(player: Player): void {
  recover(player);
  player.push(adventureCalls, "rpc_client_adventure_info", player.of(travel).nextPoint, strengthOf(player), capOf(player));
}
