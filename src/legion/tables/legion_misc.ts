import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface LegionMiscRow {
  dailySignCnt: number;
  signReward: RewardMap;
  /** The item that stands for activity. */
  activeItemId: number;
  /** The day's gift, its price, and its price from `giftDiscountActive` points of activity on. */
  giftItem: RewardMap;
  giftCost: RewardMap;
  giftDiscount: RewardMap;
  giftDiscountActive: number;
  /** The yuan of recharges that bring everybody a red packet, and what one may hold. */
  redPackTriggerVal: number;
  redPackShowArr: RewardMap[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_misc: LegionMiscRow;
  }
}

export default table<LegionMiscRow>("legion_misc", {
  1: {
    dailySignCnt: 1,
    signReward: { 103002: 100 },
    activeItemId: 108008,
    giftItem: { 104001: 1, 105007: 1, 106001: 30, 108003: 5 },
    giftCost: { 101000: 6600 },
    giftDiscount: { 101000: 660 },
    giftDiscountActive: 60,
    redPackTriggerVal: 100,
    redPackShowArr: [{ 101000: 1000 }, { 101000: 1500 }, { 101000: 2000 }, { 105007: 1 }, { 104001: 1 }, { 103005: 1 }, { 108003: 5 }],
  },
});
