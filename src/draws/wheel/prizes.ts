import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";

/** What lies in a slot of the wheel. */
export const prizeOf = (id: number): RewardEntry | undefined =>
  Tools.rewardsToArray(TableManager.Instance.getTable(TableConfig.INFO_DRAW, id)?.reward ?? {})[0];

/** Each item once, in the order in which they were first drawn. */
export function prizesOf(ids: readonly number[]): RewardEntry[] {
  const amounts = new Map<number, number>();
  for (const { id, amount } of ids.flatMap((slot) => prizeOf(slot) ?? [])) amounts.set(id, (amounts.get(id) ?? 0) + amount);
  return [...amounts].map(([id, amount]) => ({ id, amount }));
}
