/** What the dig's tables say of a layer. Layers beyond the last row repeat it. */
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";

export const digMisc = () => TableManager.Instance.getTable(TableConfig.INFO_PJZJ_MISC, 1)!;

export const layerRow = (layer: number) => TableManager.Instance.getTable(TableConfig.INFO_PJZJ, Math.min(layer, digMisc().layerLimit))!;

/** The cells of each ring, clockwise from its upper left corner. */
export const ringsOf = (layer: number) => digMisc().matGridIndex[layerRow(layer).matrix]!;

/** The big reward of each ring, the innermost first; none for layer 0. */
export function coreRewardsOf(layer: number): RewardEntry[] {
  const row = TableManager.Instance.getTable(TableConfig.INFO_PJZJ_AWARD, Math.min(layer, digMisc().layerLimit));
  return row?.reward.flatMap((map) => Tools.rewardsToArray(map).slice(0, 1)) ?? [];
}
