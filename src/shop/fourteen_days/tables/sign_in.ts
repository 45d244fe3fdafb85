import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** By day; one item each. */
    sign_in: { reward: RewardMap };
    sign: { pageDayNum: number };
  }
}

const REWARDS: RewardMap[] = [
  ...[{ 101000: 500 }, { 103010: 5 }, { 103000: 200 }, { 108003: 20 }, { 103001: 50 }, { 200100: 3 }, { 202012: 1 }],
  ...[{ 101000: 1000 }, { 103010: 10 }, { 103000: 400 }, { 105007: 10 }, { 103006: 100 }, { 200103: 2 }, { 200191: 1 }],
] as RewardMap[];

export default [
  table("sign_in", Object.fromEntries(REWARDS.map((reward, i) => [i + 1, { reward }]))),
  table("sign", { 1: { pageDayNum: 7 } }),
];
