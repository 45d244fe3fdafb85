/*
 * Pays out and sells what the brawl earns a player: wares for merit, gifts, achievement rewards
 * and rank prizes. The state lies in the player's standing, which holds the matches, the merit,
 * the achievements taken and the prizes. Rank prizes are first fixed by `awardPrizes`, then
 * claimed on request, and whatever is left goes out through `mailUnclaimed`, which has to run
 * before the standing is reset. Rewards are marked as taken before they are handed out.
 */
import { ShopType } from "#core/catalogues/view_config";
import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { BrawlScope, legionBrawlCalls } from "#legion_events/brawl/schema";
import { feature, type Player } from "#server/feature";
import { typedGifts } from "#server/features/draws/typed_gifts";
import { give, together } from "#server/features/items/items";
import { openShop } from "#server/features/shop/market";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import brawl, { canJoin, legionMatchesOf, MERIT, placeOf, sendUser } from "./standing";

const SCOPES = [BrawlScope.PERSON, BrawlScope.LEGION];

/**
 * A row's position makes its product id, the first being 50001. Moving or inserting a row
 * therefore changes the ids after it, and with them the unlock thresholds looked up by id.
 */
const WARES: [id: number, amount: number, price: number, limit: number, percent?: number][] = [
  [103000, 10, 0, 2],
  [105953, 1, 3000, 1],
  [109006, 1, 900, 2],
  [105905, 1, 1800, 1],
  [109005, 1, 400, 3, 80],
  [103010, 1, 300, 5, 50],
  [112018, 1, 200, 3],
  [106001, 20, 150, 5],
  [103001, 10, 100, 10],
  [108003, 1, 120, 5],
  [101001, 10000, 30, 0],
];

openShop({
  type: ShopType.LEGION_BRAWL,
  goods: () =>
    WARES.map(([id, amount, price, totalAmount, percent = 100], i) => ({
      pid: 50001 + i,
      reward: { id, amount },
      cost: { id: MERIT, amount: price },
      totalAmount,
      percent,
    })),
  restockAt: ({ server }) => server.calendar.run("brawl").endTs,
  // A product without a row in the unlock table needs 0 merit and is open from the start. What
  // counts is the merit in the standing, which `pay` raises, not the items the player holds.
  mayBuy: (player, { pid }) => player.of(brawl).merit >= (serverTable("info_legion_brawl_product_unlock")[pid]?.unlock ?? 0),
});

const packs = () => typedGifts(serverTable("info_legion_brawl_gift"));
/**
 * `sendGifts` is hoisted, so it can be named here although it reads `seller` itself; it runs after
 * a sale, when `seller` is set.
 */
const seller = giftSeller({ source: "lbrawl.gift", gifts: packs, onSold: sendGifts });

/**
 * Gifts not bought yet are left out: amounts of 2, 0 and 1 make a message with two entries.
 */
export function sendGifts(player: Player): void {
  const bought = packs().map(({ id }) => ({ giftId: id, amount: seller.bought(player, id) }));
  player.push(
    legionBrawlCalls,
    "rpc_client_legion_brawl_gift_info",
    bought.filter(({ amount }) => amount),
  );
}

export function sendAchievements(player: Player): void {
  const { achieved } = player.of(brawl);
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_achievement_info", achieved[BrawlScope.PERSON], achieved[BrawlScope.LEGION]);
}

/** Marks the achievements that are reached as claimed, and answers with their rewards. */
function takeAchievements(player: Player, scope: BrawlScope): RewardMap[] {
  const { achieved, matches } = player.of(brawl);
  const [table, count] =
    scope === BrawlScope.PERSON
      ? [serverTable("info_legion_brawl_person_achievement"), matches]
      : [serverTable("info_legion_brawl_legion_achievement"), legionMatchesOf(player)];
  // Table keys are strings and `achieved` holds numbers, so without the conversion no id would be
  // found and rewards would repeat. With 5 matches, rows asking for 3 and 5 are due, one asking
  // for 10 is not.
  const due = Object.entries(table).filter(([id, { matchCnt }]) => matchCnt <= count && !achieved[scope].includes(Number(id)));
  achieved[scope].push(...due.map(([id]) => Number(id)));
  return due.map(([, { reward }]) => reward);
}

/** Fixes the rank rewards of a player who has taken part. */
export function awardPrizes(player: Player): void {
  if (!canJoin(player) || !player.of(brawl).matches) return;
  // Their number is kept, since the other members' may begin anew before the rest is paid.
  legionMatchesOf(player);
  for (const scope of SCOPES) {
    const tiers = serverTable(
      scope === BrawlScope.PERSON ? "info_legion_brawl_person_rank_reward" : "info_legion_brawl_legion_rank_reward",
    );
    // A place without a reward leaves the scope unset, which `sendUser` reports as nothing to
    // claim.
    const reward = getFloorValue(placeOf(player, scope).rankOrder, tiers)?.reward;
    if (reward) player.of(brawl).prizes[scope] = { reward, isClaimed: false };
  }
}

export function mailUnclaimed(player: Player): void {
  const { prizes, matches } = player.of(brawl);
  // What the own matches have earned stays so after leaving the legion.
  const scopes = canJoin(player) ? SCOPES : [BrawlScope.PERSON];
  const achieved = matches ? scopes.flatMap((scope) => takeAchievements(player, scope)) : [];
  // Unclaimed rank prizes of both scopes are mailed even to a player who can no longer join,
  // although a claim by request is refused then.
  const left = Object.values(prizes).filter(({ isClaimed }) => !isClaimed);
  mailLeftovers(player, [LeftBy.BRAWL], [...achieved, ...left.map(({ reward }) => reward)]);
}

/** Merit from any of the brawl's rewards counts towards the shop's locks. */
function pay(player: Player, source: string, reward: RewardMap): void {
  player.of(brawl).merit += reward[MERIT] ?? 0;
  give(player, source, reward);
  sendUser(player);
}

/** What the brawl gives and sells beside its matches. */
export default feature({
  name: "legion_brawl_rewards",
  calls: legionBrawlCalls,
  handlers: {
    rpc_server_legion_brawl_gift_info: ({ player }) => sendGifts(player),
    rpc_server_legion_brawl_gift_buy: ({ player, send }, id) => send.rpc_client_legion_brawl_gift_buy(id, Number(seller.buy(player, id))),
    rpc_server_legion_brawl_achievement_info: ({ player }) => sendAchievements(player),
    rpc_server_legion_brawl_get_achievement_reward({ player, send }, scope) {
      // The scope comes from the client, and `takeAchievements` would fail on one that has no list
      // in `achieved`.
      const rewards = SCOPES.includes(scope) && canJoin(player) ? takeAchievements(player, scope) : [];
      if (rewards.length) pay(player, "lbrawl.achievement", together(rewards));
      sendAchievements(player);
      send.rpc_client_legion_brawl_get_achievement_reward(scope, Number(rewards.length > 0));
    },
    rpc_server_legion_brawl_get_reward({ player, send }, scope) {
      const prize = player.of(brawl).prizes[scope as BrawlScope];
      if (!prize || prize.isClaimed || !canJoin(player)) return send.rpc_client_legion_brawl_get_reward(scope, 0);
      // Marked before `pay`, because `pay` ends with `sendUser`, which must already show the prize
      // as claimed. A second request then gets 0.
      prize.isClaimed = true;
      pay(player, "lbrawl.rankReward", prize.reward);
      send.rpc_client_legion_brawl_get_reward(scope, 1);
    },
  },
});
