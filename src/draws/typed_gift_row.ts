import type { RewardMap } from "#core/data/records";

/** A pack of a timed event's gift table. `giftPrice(giftType, extra)` reads its price. */
export interface TypedGiftRow {
  desc: string;
  /** 1 free, 2 for an advert, 3 for an item, 4 for money. */
  giftType: number;
  /** Purchases a day; -1 without limit. */
  limit: number;
  /** The advert, the item with its amount, or the purchase product. */
  extra?: { id: number | string; num?: number };
  /** A pack for money holds what its product names. */
  reward?: RewardMap;
}

interface UsualGifts {
  /** What the packs' names begin with. */
  name: string;
  free: RewardMap;
  advert: [id: number, reward: RewardMap];
  ingots: [price: number, reward: RewardMap];
  /** The paid packs are the products "<products>_1" to "<products>_7". */
  products: string;
}

const PAID = ["助力", "畅享", "进阶", "收获", "豪华", "惊喜", "无限"];

/** The ten rows that most events sell: one pack for nothing, one for an advert, one for ingots, and seven for money. */
export function usualGifts({ name, free, advert, ingots, products }: UsualGifts): Record<number, TypedGiftRow> {
  const rows: TypedGiftRow[] = [
    { desc: `${name}免费礼包`, giftType: 1, limit: 1, reward: free },
    { desc: `${name}广告礼包`, giftType: 2, limit: 1, extra: { id: advert[0] }, reward: advert[1] },
    { desc: `${name}元宝礼包`, giftType: 3, limit: 4, extra: { id: 101000, num: ingots[0] }, reward: ingots[1] },
    ...PAID.map((word, i) => ({ desc: `${name}${word}礼包`, giftType: 4, limit: 1, extra: { id: `${products}_${i + 1}` } })),
  ];
  return Object.fromEntries(rows.map((row, i) => [i + 1, row]));
}
