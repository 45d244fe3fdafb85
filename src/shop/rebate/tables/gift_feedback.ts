import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** By the fund's day. */
    gift_feedback: { reward: RewardMap };
    gift_feedback_misc: { payId: string };
  }
}

const USUAL: RewardMap[] = [{ 103000: 100 }, { 103010: 3 }, { 108003: 10 }];

/** Every seventh day is a great one. */
const rewardOf = (day: number): RewardMap =>
  day % 7 ? { 101000: 600, ...USUAL[day % USUAL.length] } : { 101000: 1800, 103010: 10, 200103: day / 7 };

export default [
  table("gift_feedback", Object.fromEntries(Array.from({ length: 21 }, (_, i) => [i + 1, { reward: rewardOf(i + 1) }]))),
  table("gift_feedback_misc", { 1: { payId: "grow_daily_21" } }),
];
