import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { product, type ProductRow } from "#sdk/products";

/** A tier of the first purchase. */
export interface GiftFristRow {
  /** Its reward is that of the first day. */
  productId: string;
  bg: string;
  topDesc: string;
  bottomDesc: string;
  desc: string;
  /** The general on the poster. */
  extra: { id: number; star: number; grade: number };
  /** By day: "2" and "3". */
  loginReward: Record<string, RewardMap>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    gift_frist: GiftFristRow;
  }
}

const TIERS = [
  { price: 6, general: 202011, name: "赵云", fragment: 302011, times: 1 },
  { price: 30, general: 204008, name: "诸葛亮", fragment: 304008, times: 2 },
  { price: 98, general: 202008, name: "吕布", fragment: 302008, times: 5 },
];

export default [
  table<GiftFristRow>(
    "gift_frist",
    Object.fromEntries(
      TIERS.map(({ price, general, name, fragment, times }, i) => [
        i + 1,
        {
          productId: `first_pay_${i + 1}`,
          bg: `bg_first_pay_0${i + 1}`,
          topDesc: `购买${price}元礼包，立得红将${name}`,
          bottomDesc: "每档限购一次，购买后连续登录三天领完全部奖励",
          desc: `${price}元`,
          extra: { id: general, star: 0, grade: 1 },
          loginReward: {
            2: { [fragment]: 10, 103010: 5 * times, 103000: 100 * times, 101001: 50000 * times },
            3: { [fragment]: 20, 103010: 10 * times, 108003: 10 * times, 101000: 300 * times },
          },
        },
      ]),
    ),
  ),
  table<ProductRow>(
    "ios_iap",
    Object.fromEntries(
      TIERS.map(({ price, general, times }, i) => [
        `first_pay_${i + 1}`,
        product(`${price}元首充礼包`, price, {
          productType: 7,
          level: i + 1,
          reward: { [general]: 1, 101000: price * 100, 103010: 5 * times, 103000: 100 * times },
        }),
      ]),
    ),
  ),
];
