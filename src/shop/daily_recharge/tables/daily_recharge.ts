import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { worthOf } from "../../tables/worth";

/** Both by the day of the run, from 1. */
export interface DailyRechargeRow {
  /** One item in each map; the first stands for its day. */
  reward: Record<string, RewardMap[]>;
  /** What the day's rewards are worth, in ingots. */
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

const HEADLINES: RewardMap[][] = [
  [{ 103010: 10 }, { 200100: 3 }, { 103011: 20 }, { 200151: 2 }, { 200103: 2 }],
  [{ 103001: 100 }, { 103010: 12 }, { 200100: 4 }, { 103011: 30 }, { 200181: 1 }],
  [{ 105007: 10 }, { 103010: 15 }, { 200151: 2 }, { 103011: 40 }, { 200103: 3 }],
];

const byDay = <T>(values: T[]): Record<string, T> => Object.fromEntries(values.map((value, i) => [i + 1, value]));
function turn(headlines: RewardMap[]): DailyRechargeRow {
  const days = headlines.map((headline, i): RewardMap[] => [headline, { 101000: 300 + 100 * i }, { 103000: 100 + 25 * i }]);
  return { reward: byDay(days), valueMap: byDay(days.map((rewards) => rewards.reduce((sum, reward) => sum + worthOf(reward), 0))) };
}

export default [
  table("daily_recharge", Object.fromEntries(HEADLINES.map((headlines, i) => [i + 1, turn(headlines)]))),
  table("daily_recharge_misc", { 1: { dayFreeReward: { 103000: 20 }, needRechargeNum: 600, openDays: 5, rewardMail: 64 } }),
];
