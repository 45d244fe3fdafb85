import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** The soldiers that a formation holds, from the base camp's grade that is the row's id. */
    troops_count: { costNum: number };
    /** `unlockCost` is by the number of the formation. */
    troops_unlock: { maxNum: number; unlockCost: Record<number, RewardMap> };
  }
}

export default [
  table("troops_count", { 1: { costNum: 10 } }),
  table("troops_unlock", {
    1: { maxNum: 5, unlockCost: { 2: { 101000: 500 }, 3: { 101000: 1000 }, 4: { 101000: 1500 }, 5: { 101000: 2000 } } },
  }),
];
