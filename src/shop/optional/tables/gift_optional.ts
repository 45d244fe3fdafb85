import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { product } from "#sdk/products";

/** An optional pack; the key of one that costs money is also its product. */
export interface OptionalGiftRow {
  desc: string;
  /** 1 free, 2 for the advert `extra.id`, 3 for `extra.num` of the item `extra.id`, 4 for money. */
  giftType: number;
  /** Each day; -1 is none. */
  limit: number;
  optionalSlot: number;
  sort: number;
  fixReward: RewardMap[];
  extra?: { id: number; num?: number };
  /** The options of each slot, from "slot1Reward". */
  [options: `slot${number}Reward`]: RewardMap[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    gift_optional: OptionalGiftRow;
  }
}

/** How many of an item six yuan are worth, for each slot. */
const WORTH = [
  { 103000: 60, 103010: 5, 103001: 30, 106001: 100, 105007: 6 },
  { 103011: 4, 108003: 20, 104000: 30, 103006: 200, 112022: 0.1 },
];
const PAID = [
  { price: 6, slots: 1, name: "校尉" },
  { price: 30, slots: 1, name: "中郎" },
  { price: 68, slots: 2, name: "上将" },
  { price: 128, slots: 2, name: "诸侯" },
];

const options = (worth: object, price: number): RewardMap[] =>
  Object.entries(worth).map(([id, amount]) => ({ [id]: Math.round(amount * Math.round(price / 6)) }));

const paid = PAID.map(({ price, slots, name }, i) => ({
  ...{ id: `zxlb_${i + 1}`, desc: `${name}自选礼包`, giftType: 4, limit: 1, optionalSlot: slots, sort: i + 2 },
  fixReward: [{ 101000: price * 100 }, { 101001: price * 2000 }] as RewardMap[],
  ...Object.fromEntries(WORTH.slice(0, slots).map((worth, slot) => [`slot${slot + 1}Reward`, options(worth, price)])),
}));

export default [
  table<OptionalGiftRow>("gift_optional", [
    { id: "zxlb_0", desc: "每日免费礼包", giftType: 1, limit: 1, optionalSlot: 0, sort: 1, fixReward: [{ 101000: 30 }, { 101001: 5000 }] },
    ...paid,
  ]),
  table("ios_iap", Object.fromEntries(paid.map(({ id, desc }, i) => [id, product(desc, PAID[i]!.price, { productType: 14 })]))),
];
