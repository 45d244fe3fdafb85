import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** Both by the day of the run, from 1. */
export interface DailyRechargeRow {
  /** One item in each map; the first stands for its day. */
  reward: Record<string, RewardMap[]>;
  /** What the day's rewards are said to be worth. */
  valueMap: Record<string, number>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    daily_recharge: DailyRechargeRow;
    daily_recharge_misc: {
      dayFreeReward: RewardMap;
      /** In hundredths of a yuan. */
      needRechargeNum: number;
      openDays: number;
      rewardMail: number;
    };
  }
}

const VALUES = [130000, 140000, 155000, 170000, 190000];
const HEADLINES: RewardMap[][] = [
  [{ 103010: 10 }, { 200100: 3 }, { 103011: 20 }, { 200151: 2 }, { 200103: 2 }],
  [{ 103001: 100 }, { 103010: 12 }, { 200100: 4 }, { 103011: 30 }, { 200181: 1 }],
  [{ 105007: 10 }, { 103010: 15 }, { 200151: 2 }, { 103011: 40 }, { 200103: 3 }],
];

const byDay = <T>(values: T[]): Record<string, T> => Object.fromEntries(values.map((value, i) => [i + 1, value]));
const turn = (headlines: RewardMap[]): DailyRechargeRow => ({
  reward: byDay(headlines.map((headline, i) => [headline, { 101000: 300 + 100 * i }, { 103000: 100 + 25 * i }])),
  valueMap: byDay(VALUES),
});

export default [
  table("daily_recharge", Object.fromEntries(HEADLINES.map((headlines, i) => [i + 1, turn(headlines)]))),
  table("daily_recharge_misc", { 1: { dayFreeReward: { 103000: 20 }, needRechargeNum: 600, openDays: 5, rewardMail: 64 } }),
];
