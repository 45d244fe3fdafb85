/** How honor turns into levels and attributes, for the client and for the server. */
import { TableConfig } from "#core/data/table_config";
import type { Table } from "#core/data/table_manager";
import { AtlasType } from "../general_const";
import type { CardLevelRow } from "./tables/card";

export const LEVEL_TABLES = {
  [AtlasType.GENERAL]: TableConfig.INFO_CARD_GENERAL,
  [AtlasType.TREASURE]: TableConfig.INFO_CARD_TREASURE,
  [AtlasType.SEAL]: TableConfig.INFO_CARD_JIANGYIN,
  [AtlasType.HORSE]: TableConfig.INFO_CARD_HORSE,
} as const;

export const thresholdsOf = (levels: Table<CardLevelRow>): number[] => Object.keys(levels).map(Number);

export const levelAt = (levels: Table<CardLevelRow>, honor: number): number =>
  thresholdsOf(levels).filter((needed) => needed <= honor).length;

/** What all levels up to this one add, by rows of the buff description table. */
export function bonusAt(levels: Table<CardLevelRow>, level: number): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const { attr } of Object.values(levels).slice(0, level))
    for (const [key, amount] of Object.entries(attr)) sums[key] = (sums[key] ?? 0) + amount;
  return sums;
}
