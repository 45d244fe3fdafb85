import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { packs } from "#sdk/products";

/** A gift pack. With a `freeReward` it is free or costs an item; else its key is a purchase product, which has its price and contents. */
export interface ProductGiftRow {
  actId: number;
  desc: string;
  sort: number;
  buyLimit: number;
  /** 1 daily, 2 weekly. */
  resetType: number;
  freeReward?: RewardMap;
  cost?: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    weekly_act_gift: ProductGiftRow;
  }
}

const PRICES = [6, 30, 68, 128, 198, 328, 648];

/** `perYuan` of its item lie in each paid pack. */
const activities = [
  { key: "msxf", name: "名士", item: 112002, free: 1, perYuan: 1 / 3, forIngots: true },
  { key: "lyxb", name: "洛阳", item: 112004, free: 1, perYuan: 1 / 3, forIngots: true },
  { key: "spyw", name: "演武", item: 112006, free: 1, perYuan: 1 / 3, forIngots: true },
  { key: "blcb", name: "神匠", item: 112008, free: 100, perYuan: 50, forIngots: false },
];

const gifts = activities.flatMap(({ key, name, item, free, forIngots }, i) => {
  const pack = (number: number, words: string, sort: number, more?: Partial<ProductGiftRow>) => ({
    ...{ id: `${key}_${number}`, actId: i + 1, desc: `${name}${words}礼包`, sort, buyLimit: 1, resetType: 1 },
    ...more,
  });
  return [
    pack(0, "免费", 1, { freeReward: { 103000: 20, [item]: free } }),
    ...(forIngots ? [pack(99, "元宝", 2, { buyLimit: 4, cost: { 101000: 2500 }, freeReward: { [item]: 3 } })] : []),
    ...PRICES.map((price, at) => pack(at + 1, `${price}元`, at + 3)),
  ];
});

export default [
  table<ProductGiftRow>("weekly_act_gift", gifts),
  ...activities.map(({ key, name, item, perYuan }) =>
    table("ios_iap", packs(key, `${name}礼包`, PRICES, { productType: 28, extra: { 103000: 10, [item]: perYuan } })),
  ),
];
