import type { RewardMap } from "#core/data/records";

/** A row of the purchase products "info_ios_iap": everything that is sold for money. */
export interface ProductRow {
  /** The price in yuan. */
  CNY: number;
  /** 1: for money only, 2: for vouchers only; absent: as the player likes. */
  permit_pay_method?: 1 | 2;
  /** 1 is a pack of ingots; the others are the selling features' own. */
  productType: number;
  product_name: string;
  /** The store's id: one for each price. */
  real_pay_product_id: string;
  icon: string;
  /** Place among the products of its kind. */
  level: number;
  reward: RewardMap;
  /** What the first purchase of an ingot pack gives on top. */
  firstPayDonateReward?: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    ios_iap: ProductRow;
  }
}

type Options = Partial<Omit<ProductRow, "CNY">> & {
  /** Items for each yuan, beside the usual 100 ingots. */
  extra?: RewardMap;
};

/** One product; its reward is by default 100 ingots a yuan. */
export function product(name: string, price: number, { extra = {}, ...given }: Options = {}): ProductRow {
  const more = Object.entries(extra).map(([id, amount]) => [id, Math.max(1, Math.round(amount * price))]);
  return {
    CNY: price,
    productType: 2,
    product_name: name,
    real_pay_product_id: `store_pay_${price}`,
    icon: "icon_recharge_1",
    level: 1,
    reward: { 101000: price * 100, ...Object.fromEntries(more) },
    ...given,
  };
}

/** A row of packs with rising prices: `packs("dglb", "地宫礼包", [6, 30])` makes "dglb_1" and "dglb_2". */
export function packs(id: string, name: string, prices: readonly number[], options: Options = {}): Record<string, ProductRow> {
  return Object.fromEntries(
    prices.map((price, i) => [`${id}_${i + 1}`, product(`${price}元${name}`, price, { level: i + 1, ...options })]),
  );
}
