import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface ValuePackRow {
  desc: string;
  gift_type: number;
  limit: number;
  /** A pack without one is free, and has a reward of its own. */
  product_id?: string;
  reward?: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    cz_gift: ValuePackRow;
    discount: { desc: string; product_id: string; limit_cnt: number };
    discount_misc: { free_reward: RewardMap };
  }
}

const daily = (price: number): ValuePackRow => ({
  desc: `每日${price}元礼包`,
  gift_type: 1,
  limit: 1,
  product_id: `gift_chaozhi_daily_${price}`,
});
const weekly = (price: number): ValuePackRow => ({
  desc: `每周${price}元礼包`,
  gift_type: 2,
  limit: 1,
  product_id: `gift_chaozhi_week_${price}`,
});

const DISCOUNTS = { 1: "尝鲜", 6: "起兵", 30: "扬名", 68: "拜将", 128: "封侯", 328: "称王", 648: "畅享" };

export default [
  table<ValuePackRow>("cz_gift", {
    101: { desc: "每日免费礼包", gift_type: 1, limit: 1, reward: { 101000: 50, 103000: 10 } },
    107: daily(6),
    109: daily(12),
    112: daily(30),
    201: { desc: "每周免费礼包", gift_type: 2, limit: 1, reward: { 101000: 200, 103000: 30, 103010: 2 } },
    204: weekly(30),
    207: weekly(68),
    208: weekly(128),
    210: weekly(328),
  }),
  table(
    "discount",
    Object.entries(DISCOUNTS).map(([price, name], i) => ({
      id: i + 1,
      desc: `${price}元${name}礼遇`,
      product_id: `gift_xsly_${price}`,
      limit_cnt: 1,
    })),
  ),
  table("discount_misc", { 1: { free_reward: { 101000: 100, 108003: 5 } } }),
];
