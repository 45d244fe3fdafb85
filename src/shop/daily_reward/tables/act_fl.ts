import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

type Clock = [hour: number, minute: number];

interface ActFlRow {
  reward: RewardMap;
  /** In UTC+8. */
  time: { start: Clock; end: Clock };
}

declare module "#core/data/table_manager" {
  interface TableRows {
    act_fl: ActFlRow;
    mrfl_misc: { desc: string };
  }
}

const hours = (from: number, to: number): ActFlRow => ({ reward: { 103000: 10, 103010: 2 }, time: { start: [from, 0], end: [to, 0] } });

export default [
  table("act_fl", { 1: hours(12, 14), 2: hours(18, 20), 3: hours(21, 23) }),
  table("mrfl_misc", { 1: { desc: "活动时间：每日的12:00~14:00,18:00~20:00,21:00~23:00" } }),
];
