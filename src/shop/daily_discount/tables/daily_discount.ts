import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface DailyDiscountRow {
  desc: string;
  /** Purchases a day. */
  limit: number;
  /** The free pack has none. */
  productId?: string;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    daily_discount: DailyDiscountRow;
    daily_discount_misc: {
      /** The packs that are shown, in this order. */
      listArr: number[];
      freeGiftId: number;
      /** Bought once, it pays for the other packs on `duration` days. */
      continueGiftId: number;
      duration: number;
    };
  }
}

const paid = (id: number, desc: string, reward: RewardMap) => ({ [id]: { desc, limit: 1, productId: `daily_discount_${id}`, reward } });

export default [
  table<DailyDiscountRow>("daily_discount", {
    0: { desc: "每日特惠免费礼包", limit: 1, reward: { 101000: 100, 103000: 10, 108003: 1 } },
    ...paid(60, "60元连买7日", { 200191: 1 }),
    ...paid(101, "每日特惠6元礼包", { 101000: 600, 103000: 100, 103010: 10 }),
    ...paid(102, "每日特惠12元礼包", { 101000: 1200, 103000: 200, 103010: 20 }),
    ...paid(103, "每日特惠30元礼包", { 101000: 3000, 103000: 500, 103011: 20 }),
  }),
  table("daily_discount_misc", { 1: { listArr: [0, 101, 102, 103], freeGiftId: 0, continueGiftId: 60, duration: 7 } }),
];
