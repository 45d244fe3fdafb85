import { table } from "#content/table";

/** A level of legions. */
export interface LegionLvRow {
  /** How many members it has room for. */
  memberAmount: number;
  /** The experience that fills it; the last level has none. */
  costExp?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_lv: LegionLvRow;
  }
}

const LEVELS = 16;

export default table<LegionLvRow>(
  "legion_lv",
  Object.fromEntries(
    Array.from({ length: LEVELS }, (_, i) => [i + 1, { memberAmount: 15 + i, costExp: i + 1 < LEVELS ? 200 * (i + 1) : undefined }]),
  ),
);
