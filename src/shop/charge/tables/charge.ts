import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface ChargeAmountRow {
  /** In yuan. */
  charge_amount_demand: number;
  /** Rows are shown group by group; the free top reward is in none. */
  type?: number;
  reward: RewardMap;
}

export interface ChargeDaysRow {
  charge_days_demand: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    charge_new: ChargeAmountRow;
    charge_all: ChargeAmountRow;
    charge_days_new: ChargeDaysRow;
    charge_days_all: ChargeDaysRow;
    charge_misc: { newbie_open_days: number };
  }
}

const GROUPS = [
  [30, 98, 198, 328, 648, 1000, 1500],
  [2000, 3000, 4000, 6000, 8000, 10000, 15000],
  [20000, 25000, 30000, 35000, 40000, 45000],
];

const numbered = <T>(rows: T[]): Record<number, T> => Object.fromEntries(rows.map((row, i) => [i + 1, row]));

/** `special` is what sets the newcomers' ladders apart from the others. */
const amounts = (special: number) =>
  numbered<ChargeAmountRow>([
    { charge_amount_demand: 0, reward: { 101000: 200 } },
    ...GROUPS.flatMap((demands, group) =>
      demands.map((yuan, i) => {
        const step = group * 7 + i + 1;
        const reward = { 101000: 500 * step, 103000: 100 * step, [special]: 5 * step, [yuan < 328 ? 200100 : 200103]: Math.ceil(step / 3) };
        return { charge_amount_demand: yuan, type: group + 1, reward };
      }),
    ),
  ]);

const days = (special: number) =>
  numbered<ChargeDaysRow>([
    { charge_days_demand: 0, reward: { 103000: 50 } },
    ...[1, 2, 3, 4, 5, 6, 7].map((day) => ({
      charge_days_demand: day,
      reward: { 101000: 200 * day, 108003: 5 * day, [special]: 2 * day, ...(day === 7 && { 200181: 1 }) },
    })),
  ]);

export default [
  table("charge_new", amounts(103010)),
  table("charge_all", amounts(103011)),
  table("charge_days_new", days(103010)),
  table("charge_days_all", days(105007)),
  table("charge_misc", { 1: { newbie_open_days: 7 } }),
];
