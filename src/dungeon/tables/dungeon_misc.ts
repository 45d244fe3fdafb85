import { table } from "#content/table";

/** The dungeon's rules; one row. */
export interface DungeonMiscRow {
  /** Gives back energy when it is used. */
  recoverEnergyItemId: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_misc: DungeonMiscRow;
  }
}

export default table<DungeonMiscRow>("dungeon_misc", { 1: { recoverEnergyItemId: 250011 } });
