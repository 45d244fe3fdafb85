/** Day targets and the bowl's rewards are alike: each is reached at a value, and claimed once. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { rowsOf } from "../table_rows";

interface Goal {
  id: number;
  condition: number;
}

export interface Progress {
  value: number;
  claimed: readonly number[];
}

export const wheelMisc = () => TableManager.Instance.getTable(TableConfig.INFO_DRAW_MISC, 1)!;
export const targetsOf = (day: number) =>
  rowsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_DRAW_MISSION)).filter(({ type }) => type === day);
export const bowlRewards = () => rowsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_DRAW_BUY_AWARD));

export const isClaimable = ({ id, condition }: Goal, { value, claimed }: Progress): boolean => value >= condition && !claimed.includes(id);
export const anyClaimable = (goals: readonly Goal[], progress: Progress): boolean => goals.some((goal) => isClaimable(goal, progress));

/** The ids of those that can be claimed, then of those still ahead, then of the claimed. */
export function inOrder(goals: readonly Goal[], progress: Progress): number[] {
  const rank = (goal: Goal): number => (progress.claimed.includes(goal.id) ? 3 : progress.value >= goal.condition ? 1 : 2);
  return goals.toSorted((a, b) => rank(a) - rank(b)).map(({ id }) => id);
}
