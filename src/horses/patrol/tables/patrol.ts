import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface HorseHookMiscRow {
  /** The feed that a horse brings in a period. */
  base: number;
  /** The period, in seconds. */
  hookIncomeRate: number;
  hookRewardItemId: number;
  /** No more feed than this waits to be drawn. */
  maxHookIncome: number;
  /** By the feed drawn in a week. */
  extraHookRewardMap: Record<number, RewardMap>;
  maxSlotPerType: number;
}

/** A stable, by its quality. */
export interface HorseHookQuaRow {
  name: string;
  desc: string;
  /** The multiplier for a horse of this quality, in ten-thousandths. */
  matchedAddRate: number;
  /** By the slot's number, from 2. */
  slotUnlockCost: Record<number, RewardMap>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    horse_hook_misc: HorseHookMiscRow;
    horse_hook_pua: HorseHookQuaRow;
    horse_hook_slot: { cost: RewardMap };
  }
}

const [INGOT, FEED, LASSO] = [101000, 106000, 106001];
const STABLES = [
  [2, "普通", 2],
  [3, "精英", 4],
  [4, "卓越", 6],
  [5, "传说", 10],
  [8, "无双", 15],
] as const;

export const misc: HorseHookMiscRow = {
  base: 1,
  hookIncomeRate: 300,
  hookRewardItemId: FEED,
  maxHookIncome: 10000,
  extraHookRewardMap: { 15000: { [LASSO]: 60 }, 35000: { [LASSO]: 120 }, 70000: { [LASSO]: 240 }, 100000: { 230100: 1 } },
  maxSlotPerType: 4,
};

export default [
  table<HorseHookMiscRow>("horse_hook_misc", { 1: misc }),
  table<HorseHookQuaRow>(
    "horse_hook_pua",
    STABLES.map(([id, quality, times]) => ({
      id,
      name: `${quality}马厩`,
      desc: `${quality}品质坐骑产出提升${times * 100}%`,
      matchedAddRate: times * 10000,
      slotUnlockCost: { 2: { [INGOT]: 2000 }, 3: { [INGOT]: 5000 }, 4: { [INGOT]: 10000 } },
    })),
  ),
  table<{ cost: RewardMap }>("horse_hook_slot", { 1: { cost: { [INGOT]: 1000 } }, 2: { cost: { [INGOT]: 3000 } } }),
];
