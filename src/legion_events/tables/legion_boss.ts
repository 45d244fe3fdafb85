import { table } from "#content/table";
import type { Int64Pair } from "#core/data/records";

export interface LegionBossMiscRow {
  /** 1 is Monday, 7 Sunday. */
  openDays: number[];
  /** The item that stands for a box of the fight. */
  fightBoxItemId: number;
  /** The missions that are its achievements. */
  taskList: string[];
}

/** Boxes by the damage of one fight: the row's id is their number. */
export interface LegionBossStepRow {
  needDamage: Int64Pair;
}

/** Boxes beyond the steps; the row's id is the damage at which its band begins. */
export interface LegionBossOverflowRow {
  /** Damage for each further step. */
  stepOverStep: number;
  stepOverReward: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_boss_misc: LegionBossMiscRow;
    legion_boss_step: LegionBossStepRow;
    legion_boss_overflow: LegionBossOverflowRow;
  }
}

const MILLION = 1_000_000;
const steps = [1, 3, 5, 8, 12, 16, 20, 25, 30, 35, 41, 47, 53, 59, 66, 73, 80, 87, 95, 100];
const band = (millions: number): LegionBossOverflowRow => ({ stepOverStep: millions * MILLION, stepOverReward: 1 });

export default [
  table<LegionBossMiscRow>("legion_boss_misc", { 1: { openDays: [1, 2, 3, 4, 5], fightBoxItemId: 112029, taskList: [] } }),
  table<LegionBossStepRow>(
    "legion_boss_step",
    Object.fromEntries(steps.map((millions, i) => [i + 1, { needDamage: [0, millions * MILLION] }])),
  ),
  table<LegionBossOverflowRow>("legion_boss_overflow", {
    110000000: band(10),
    500000000: band(25),
    1400000000: band(50),
    2000000000: band(100),
  }),
];
