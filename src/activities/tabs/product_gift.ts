/*
 * Turns a row of a gift table and the number bought into a `Gift`, priced in money, in an item or
 * as free.
 */
import { rewardsToArray } from "#core/data/map_tools";
import type { Gift } from "#families/gift_face";
import { FREE } from "#families/price";
import type { ProductGiftRow } from "./tables/weekly_act_gift";

/**
 * A reset type without an entry leaves the bare "限购"; type 1 gives "每日限购".
 */
const PERIODS: Readonly<Record<number, string>> = { 1: "每日", 2: "每周" };

/** A pack whose key is also its purchase product, as a `GiftFace` shows it. */
export function productGift(productId: string, row: Omit<ProductGiftRow, "actId" | "sort">, bought: number): Gift {
  const { desc, freeReward, buyLimit, resetType } = row;
  // Only the first cost counts, and only in a row with `freeReward`; without that the pack is sold
  // for money, whatever `cost` says.
  const [cost] = rewardsToArray(row.cost);
  const unpaid = cost ? ({ by: "item", ...cost } as const) : FREE;
  return {
    name: desc,
    price: freeReward ? unpaid : { by: "money", productId },
    rewards: freeReward,
    bought,
    limit: buyLimit,
    limitWords: `${PERIODS[resetType] ?? ""}限购`,
  };
}
