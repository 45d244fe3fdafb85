import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import type { HorseRecord } from "../schema";

export const patrolMisc = () => TableManager.Instance.getTable(TableConfig.INFO_HORSE_HOOK_MISC, 1)!;
export const stableRow = (quality: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_HOOK_QUA, quality);

/** How many times as much a horse brings in the stable of its own quality. */
export const matchedTimes = (quality: number): number => (stableRow(quality)?.matchedAddRate ?? 0) / 10000;

/** The feed of one period. */
export const incomeOf = ({ qua }: HorseRecord, stable: number): number => patrolMisc().base * (qua === stable ? matchedTimes(stable) : 1);

/** Slots count from 1; the first has no cost. */
export const unlockCost = (stable: number, slot: number): RewardEntry | undefined =>
  Tools.rewardsToArray(stableRow(stable)?.slotUnlockCost[slot])[0];

/** The amounts of drawn feed that are rewarded, ascending. */
export const milestones = (): number[] => Object.keys(patrolMisc().extraHookRewardMap).map(Number);
