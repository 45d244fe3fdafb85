/*
 * Runs a draw on a grid of weighted cells, with boxes for the number of draws and gifts beside it.
 * The player's state holds the id of a table row, and rowFor leads from it to the cost, weights
 * and boxes. A draw passes the version check, pays items, lets drawCell pick cells and update the
 * counters, then hands out the rewards. Requests carry the edition number, so one left from an
 * earlier run is refused. At the end unclaimed boxes are mailed and remaining draw items are
 * removed.
 */
import { BoxStatus, prayerCalls } from "#activities/prayer/schema";
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player } from "#server/feature";
import { countOf, drawByWeight, give, giveEach, take, together } from "#server/features/items/items";
import { addMissions, renewMissions } from "#server/features/missions/missions";
import { idsOfType, rowOf } from "#server/features/missions/rules";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { giftSeller } from "#server/world/gifts";
import { dailyGifts } from "./daily_packs";

const { ACT_TALENT_TASK } = Mission_Type;
/** Places in the grid. */
const [LIMITED, GUARANTEED] = [0, 1];

const runOf = ({ server }: Player) => server.calendar.run("prayer");
/** By edition: the feature that uses its prizes. Everybody has generals. */
const FEATURES: Readonly<Record<number, string>> = { 1002: "HORSE", 1003: "ZF", 1004: "BW" };

/** The editions take turns; who can't use what one gives has that for generals instead. */
function actIdFor(player: Player, edition: number): number {
  const ids = Object.keys(serverTable("info_act_draw")).map(Number);
  // Editions count from 1: with four rows, edition 6 gives (6 - 1) % 4 = 1, the second row.
  // Edition 0 would give index -1 and no row.
  const id = ids[(edition - 1) % ids.length]!;
  return isUnlocked(player, FEATURES[id] ?? "") ? id : ids[0]!;
}
/**
 * Goes by the id stored in the state, not by the calendar, so it still finds the finished run's
 * row until the next opening.
 */
const rowFor = (player: Player) => serverTable("info_act_draw")[player.of(prayer).actId]!;
const isCurrent = (player: Player, ver: number): boolean => runOf(player).isOpen && runOf(player).edition === ver;

/**
 * Keeps only the missions whose reward contains the draw item of this player's row.
 */
const missionIds = (player: Player): string[] =>
  runOf(player).isOpen ? idsOfType(ACT_TALENT_TASK).filter((id) => rowFor(player).actItemId in rowOf(id).reward) : [];

const fresh = (player: Player, edition: number, amount = 0) => ({
  /** It stays the same until the event ends, whatever opens meanwhile. */
  actId: actIdFor(player, edition),
  data: { amount, limitCnt: 0, limitSafeCnt: 0, limitSafeTrigger: amount },
  claimed: new Set<number>(),
});

/** The prayer draw. */
const prayer = feature({
  name: "draw_act",
  calls: prayerCalls,
  state: (player) => fresh(player, runOf(player).edition, player.isVeteran ? 12 : 0),
  handlers: {
    rpc_server_draw_act_draw({ player, state, send }, count, ver) {
      const { actItemId, drawWeight } = rowFor(player);
      const allowed = isCurrent(player, ver) && (count === 1 || count === 10) && take(player, { [actItemId]: count });
      if (!allowed) return send.rpc_client_draw_act_draw(count, ver, [], 0);
      const hits = Array.from({ length: count }, () => drawCell(player));
      // Hits are cell indexes, and each cell is a pair with the reward in second place.
      const rewards = hits.map((hit) => drawWeight[hit]![1]);
      giveEach(player, "drawAct.draw", rewards);
      send.rpc_client_draw_act_draw(count, ver, hits, 1);
      send.rpc_client_draw_act_act_data(state.data);
    },
    rpc_server_draw_act_get_amount_reward({ player, send }, ver) {
      const due = isCurrent(player, ver) ? takeBoxes(player) : [];
      if (due.length) give(player, "drawAct.amountReward", together(due));
      send.rpc_client_draw_act_get_amount_reward(ver, Number(due.length > 0));
    },
    rpc_server_draw_act_gift_buy: ({ player, send }, id, ver) =>
      send.rpc_client_draw_act_gift_buy(id, ver, Number(isCurrent(player, ver) && gifts.buy(player, id))),
  },
  onEnter({ player }) {
    addMissions(player, missionIds(player));
    tell(player);
  },
  newDay: (_, player): void => renewMissions(player, ACT_TALENT_TASK, missionIds(player)),
  events: ["prayer"],
  newPhase(state, player, run): void {
    // The new actId must be in place before missionIds reads it; otherwise the missions would
    // follow the previous row.
    if (run.isOpen) Object.assign(state, fresh(player, run.edition));
    renewMissions(player, ACT_TALENT_TASK, missionIds(player));
    if (run.phase === "over") mailLeftovers(player, ofEvent(run), takeBoxes(player));
    const { actItemId } = rowFor(player);
    const left = countOf(player, actItemId);
    // What is left of the draw item is taken without a return, so it can't be carried into a later
    // run.
    if (run.phase === "over" && left) take(player, { [actItemId]: left });
  },
  onPhase: ({ player }) => tell(player),
});
export default prayer;

/** Draws one cell and counts it; a capped reward is no longer drawn. */
function drawCell(player: Player): number {
  const { data } = player.of(prayer);
  const { drawWeight, limitItemCfg, limitSafeItemCfg } = rowFor(player);
  // Only the first two cells have caps; any other index gives undefined here and stays in the
  // draw.
  const capped = [data.limitCnt >= limitItemCfg[1], data.limitSafeCnt >= limitSafeItemCfg[1]];
  // With a threshold of 50, the fiftieth draw since the last guaranteed hit is due: the counter
  // goes from 49 to 50. Once the cell is capped, the short circuit also stops the counter.
  const isDue = !capped[GUARANTEED] && ++data.limitSafeTrigger >= limitSafeItemCfg[2];
  const drawn = drawByWeight(drawWeight.filter((_, cell) => !capped[cell]));
  // Filtering shifts the indexes, so the cell is found again in the full list by the identity of
  // its reward object. This needs drawByWeight to return that very object, not a copy.
  const hit = isDue ? GUARANTEED : drawWeight.findIndex(([, reward]) => reward === drawn);
  data.amount++;
  if (hit === LIMITED) data.limitCnt++;
  // A hit by chance restarts the count just like a due one.
  if (hit === GUARANTEED) Object.assign(data, { limitSafeCnt: data.limitSafeCnt + 1, limitSafeTrigger: 0 });
  return hit;
}

function boxesOf(player: Player) {
  const { data, claimed } = player.of(prayer);
  // The keys are the numbers of draws needed: after 12 draws, an unclaimed box at 10 can be
  // claimed and one at 20 is unmet.
  return Object.keys(rowFor(player).amountReward)
    .map(Number)
    .map((id) => ({ id, status: claimed.has(id) ? BoxStatus.CLAIMED : id <= data.amount ? BoxStatus.CLAIMABLE : BoxStatus.UNMET }));
}

/** Marks the boxes that the draws have opened as claimed, and answers with what they hold. */
function takeBoxes(player: Player): RewardMap[] {
  const due = boxesOf(player).filter(({ status }) => status === BoxStatus.CLAIMABLE);
  for (const { id } of due) player.of(prayer).claimed.add(id);
  return due.map(({ id }) => rowFor(player).amountReward[id]!);
}

const giftsOf = (player: Player) =>
  dailyGifts(Object.entries(serverTable("info_act_draw_gift")).filter(([, { actId }]) => actId === player.of(prayer).actId));

function tellGifts(player: Player): void {
  const states = giftsOf(player).map(({ id }) => ({ id, amount: gifts.bought(player, id) }));
  player.push(prayerCalls, "rpc_client_draw_act_gift_status", states);
}

function tell(player: Player): void {
  const { edition, startTs, endTs } = runOf(player);
  player.push(prayerCalls, "rpc_client_draw_act_act_info", { actId: player.of(prayer).actId, startTs, endTs, ver: edition });
  player.push(prayerCalls, "rpc_client_draw_act_act_data", player.of(prayer).data);
  player.push(prayerCalls, "rpc_client_draw_act_amount_status", boxesOf(player));
  tellGifts(player);
}

const gifts = giftSeller({
  source: "drawAct.gift",
  gifts: giftsOf,
  productType: 41,
  isOffered: (player) => runOf(player).isOpen,
  onSold: tellGifts,
});
