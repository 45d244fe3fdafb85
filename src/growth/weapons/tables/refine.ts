import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** One refine step of a class, from 0. */
export interface RefineStepRow {
  /** What the class's weapons gain at this step, in ten-thousandths; step 0 has none. */
  props?: { atk: number; hp: number };
  /** The price of the next step; the last one has none. */
  upStepCost?: RewardMap;
  /** The first reforge slot that this step opens. */
  xilianSlot?: number;
}

/** A bonus for having refined all four classes. */
export interface RefineAchievementRow {
  step: number;
  /** Hundredths of a percent, by row of the buff descriptions. */
  props: Record<string, number>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    magical_refine_upstep: RefineStepRow;
    magical_refine_achievement: RefineAchievementRow;
  }
}

const LAST_STEP = 5;

export default [
  table<RefineStepRow>(
    "magical_refine_upstep",
    Array.from({ length: LAST_STEP + 1 }, (_, step) => ({
      id: step,
      ...(step > 0 && { props: { atk: 99 + step, hp: 100 } }),
      ...(step < LAST_STEP ? { upStepCost: { 101000: 100, 101001: 200 + step } } : { xilianSlot: 1 }),
    })),
  ),
  table<RefineAchievementRow>(
    "magical_refine_achievement",
    [1, 2, 3, 4, 5].map((id) => ({ id, step: id * 2, props: { WJSX1001: 100, WJSX1002: 99 + id } })),
  ),
];
