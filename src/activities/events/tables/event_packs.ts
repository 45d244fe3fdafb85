/** The gift packs of the prayer draw, the horse event and the target event, and the products behind the paid ones. */
import type { RewardMap } from "#core/data/records";
import { packs, type ProductRow } from "#sdk/products";

/** Free with a `freeReward` alone, bought with items when it has a `cost` too; without either its id is a purchase product. */
export interface DailyPackRow {
  desc: string;
  sort: number;
  /** Purchases a day. */
  limitBuy: number;
  freeReward?: RewardMap;
  cost?: RewardMap;
}

export const PACK_PRICES = [6, 30, 68, 128, 198, 328, 648];

/** The products "<prefix>_1" to "<prefix>_7"; `extra` is what each yuan brings beside its ingots. */
export const packProducts = (prefix: string, name: string, productType: number, extra: RewardMap): Record<string, ProductRow> =>
  packs(prefix, `${name}礼包`, PACK_PRICES, { productType, extra });

interface DailyPacks {
  name: string;
  /** What the event's draws cost. */
  itemId: number;
  /** How many of it the pack for ingots holds. */
  forIngots: number;
  /** The daily limit of a paid pack. */
  limitOf: (price: number) => number;
}

/** "<prefix>_0" for nothing, "<prefix>_99" for ingots, and one row for each of `packProducts`. */
export function dailyPacks(prefix: string, { name, itemId, forIngots, limitOf }: DailyPacks): Record<string, DailyPackRow> {
  const paid = PACK_PRICES.map((price, i) => [
    `${prefix}_${i + 1}`,
    { desc: `${name}${price}元礼包`, sort: i + 3, limitBuy: limitOf(price) },
  ]);
  return {
    [`${prefix}_0`]: { desc: `${name}免费礼包`, sort: 1, limitBuy: 1, freeReward: { 103000: 20, [itemId]: 1 } },
    [`${prefix}_99`]: { desc: `${name}元宝礼包`, sort: 2, limitBuy: 4, freeReward: { [itemId]: forIngots }, cost: { 101000: 2500 } },
    ...Object.fromEntries(paid),
  };
}
