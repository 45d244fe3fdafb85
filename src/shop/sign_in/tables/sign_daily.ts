import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** One cell of the month. */
export interface SignDailyRow {
  /** A month card multiplies the reward by this. */
  rate?: number;
  /** By the month's turn. */
  reward: Record<string, RewardMap>;
}

/** A milestone. */
export interface SignDailyAllRow {
  /** Sign-ins; below 1 for every day of the month. */
  condition: number;
  reward: Record<string, RewardMap>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    sign_daily: SignDailyRow;
    sign_daily_all: SignDailyAllRow;
  }
}

const WEEK = [
  [101001, 20000],
  [101000, 100],
  [103000, 30],
  [108003, 5],
  [103001, 10],
  [103010, 2],
  [103006, 100],
] as const;

/** The week's round of rewards, larger every ten days. */
function reward(day: number, shift: number): RewardMap {
  const [id, amount] = WEEK[(day + shift) % WEEK.length]!;
  return { [id]: amount * (1 + Math.floor(day / 10)) };
}

const milestone = (condition: number, first: RewardMap, second = first): SignDailyAllRow => ({
  condition,
  reward: { 1: first, 2: second },
});

export default [
  table<SignDailyRow>(
    "sign_daily",
    Object.fromEntries(
      Array.from({ length: 31 }, (_, i) => [i + 1, { ...(i % 4 === 1 && { rate: 2 }), reward: { 1: reward(i, 0), 2: reward(i, 3) } }]),
    ),
  ),
  table<SignDailyAllRow>("sign_daily_all", {
    1: milestone(3, { 101000: 200 }),
    2: milestone(6, { 103010: 5 }, { 105007: 5 }),
    3: milestone(10, { 200100: 2 }, { 105904: 2 }),
    4: milestone(15, { 103011: 20 }),
    5: milestone(20, { 200103: 2 }, { 103205: 1 }),
  }),
];
