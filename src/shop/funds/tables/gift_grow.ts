import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { product } from "#sdk/products";
import { worthFor } from "../../tables/worth";

/** A step of a fund. */
export interface GiftGrowRow {
  gift_type: number;
  phase: number;
  /** The progress that it needs, in the fund's measure. */
  level: number;
  desc: string;
  reward: RewardMap;
  paied_reward: RewardMap;
}

/** A fund; all but its name goes by phase. */
export interface GrowTypeRow {
  desc: string;
  phaseProductIdMap: Record<number, string>;
  entranceImg: Record<number, string>;
  titleImg: Record<number, string>;
  topImg: Record<number, string>;
  originPrice: Record<number, number>;
  /** In percent. */
  feedback: Record<number, number>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    gift_grow: GiftGrowRow;
    grow_type: GrowTypeRow;
  }
}

const steps = (first: number, by: number, length: number): number[] => Array.from({ length }, (_, i) => first + i * by);

/** Each fund's price and thresholds in both phases, and what a paid step brings beside ingots. */
const FUNDS = [
  { desc: "等级成长", prices: [68, 128], levels: [steps(10, 5, 19), steps(102, 2, 25)], item: 103010, amount: 5 },
  { desc: "锻造台成长", prices: [98, 198], levels: [steps(2, 1, 19), steps(21, 1, 19)], item: 103000, amount: 100 },
  { desc: "守卫剑阁通关", prices: [68, 128], levels: [steps(2, 2, 30), steps(61, 1, 40)], item: 103001, amount: 30 },
  { desc: "一统天下通关", prices: [98, 198], levels: [steps(5, 5, 50), steps(257, 7, 78)], item: 108003, amount: 10 },
];
type Fund = (typeof FUNDS)[number];

const paidStep = ({ prices, levels, item, amount }: Fund, phase: number): RewardMap => ({
  101000: Math.round((prices[phase - 1]! * 10) / levels[phase - 1]!.length) * 100,
  [item]: amount * phase,
});
/** In percent, with what the purchase brings at once. */
function worthOfFund(fund: Fund, phase: number): number {
  const { CNY, reward } = product("", fund.prices[phase - 1]!);
  return worthFor(CNY, reward, ...fund.levels[phase - 1]!.map(() => paidStep(fund, phase)));
}

const byPhase = <T>(value: (phase: number) => T): Record<number, T> => ({ 1: value(1), 2: value(2) });
const productId = (type: number, phase: number): string => `grow_product_id_type_${type}${phase > 1 ? `_${phase}` : ""}`;

const types = FUNDS.map((fund, i) => ({
  id: i + 1,
  desc: fund.desc,
  phaseProductIdMap: byPhase((phase) => productId(i + 1, phase)),
  entranceImg: byPhase((phase) => `btn_activities_fund_${i + 1}_${phase}`),
  titleImg: byPhase((phase) => `text_fund_${i + 1}_${phase}`),
  topImg: byPhase((phase) => `bg_fund_${i + 1}_${phase}`),
  originPrice: byPhase((phase) => Math.floor((fund.prices[phase - 1]! * worthOfFund(fund, phase)) / 100)),
  feedback: byPhase((phase) => worthOfFund(fund, phase)),
}));

const rows = FUNDS.flatMap((fund, i) =>
  fund.levels.flatMap((thresholds, p) =>
    thresholds.map((level, step) => ({
      ...{ id: (i + 1) * 1000 + (p + 1) * 100 + step + 1, gift_type: i + 1, phase: p + 1, level, desc: fund.desc },
      reward: { 101000: 50 * (p + 1) },
      paied_reward: paidStep(fund, p + 1),
    })),
  ),
);

const products = FUNDS.flatMap(({ desc, prices }, i) =>
  prices.map((price, p) => ({ id: productId(i + 1, p + 1), ...product(`${desc}基金`, price, { productType: 7 }) })),
);

export default [table<GrowTypeRow>("grow_type", types), table<GiftGrowRow>("gift_grow", rows), table("ios_iap", products)];
