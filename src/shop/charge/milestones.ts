import type { RewardMap } from "#core/data/records";
import type { ChargeAmountRow, ChargeDaysRow } from "./tables/charge";

/** The `actType` of the ladders that a new server has. */
export const NEWCOMERS = 1;

/** A row of either ladder. */
export interface ChargeMilestone {
  id: number;
  demand: number;
  group?: number;
  reward: RewardMap;
}

/** By rising id: the first is the free top reward. */
export const milestonesOf = (rows: Record<string, ChargeAmountRow | ChargeDaysRow> = {}): ChargeMilestone[] =>
  Object.entries(rows).map(([id, row]) => ({
    id: Number(id),
    reward: row.reward,
    ...("charge_days_demand" in row ? { demand: row.charge_days_demand } : { demand: row.charge_amount_demand, group: row.type }),
  }));

/** What the list shows: the group of the first unclaimed row, else the last group; claimed rows at the end. */
export function listedMilestones([, ...rows]: ChargeMilestone[], claimed: readonly number[]): ChargeMilestone[] {
  const isClaimed = ({ id }: ChargeMilestone): boolean => claimed.includes(id);
  const shown = (rows.find((row) => !isClaimed(row)) ?? rows.at(-1))?.group;
  return rows.filter(({ group }) => group === shown).sort((a, b) => Number(isClaimed(a)) - Number(isClaimed(b)));
}
