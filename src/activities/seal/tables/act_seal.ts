import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { PACK_PRICES, packProducts } from "../../events/tables/event_packs";

declare module "#core/data/table_manager" {
  interface TableRows {
    act_seal_score: { needScore: number; reward: RewardMap };
    /** Free without a `productId`. */
    act_seal_shop: { desc: string; limitBuy: number; productId?: string; freeReward?: RewardMap };
    /** Each piece of this item that the player gains is a point; for the server. */
    act_seal_misc: { scoreItemId: number };
  }
}

/** The war drums. */
const DRUM = 112010;

function rewardOf(id: number): RewardMap {
  const step = id % 5;
  if (step) return { 104000: [10, 20, 30, 50][step - 1]!, 104001: step };
  return id % 10 ? { 104001: 5, 105007: 3 } : { 103010: 2, 104001: 5 };
}

const milestones = Array.from({ length: 200 }, (_, i) => [i + 1, { needScore: 5 * (i + 1), reward: rewardOf(i + 1) }]);
/** In the paid packs. One of each leads nearly to the last milestone, beyond which a drum is worth nothing. */
const DRUMS = [30, 60, 90, 120, 150, 200, 300];
const products = Object.entries(packProducts("fjgs", "挂印", 44, { 104001: 0.5 })).map(([id, product], i) => [
  id,
  { ...product, reward: { ...product.reward, [DRUM]: DRUMS[i]! } },
]);
const paid = PACK_PRICES.map((price, i) => [i + 2, { desc: `挂印${price}元礼包`, limitBuy: 2, productId: `fjgs_${i + 1}` }]);

export default [
  table("act_seal_score", Object.fromEntries(milestones)),
  table("act_seal_shop", { 1: { desc: "挂印免费礼包", limitBuy: 1, freeReward: { [DRUM]: 20, 104000: 10 } }, ...Object.fromEntries(paid) }),
  table("act_seal_misc", { 1: { scoreItemId: DRUM } }),
  table("ios_iap", Object.fromEntries(products)),
];
