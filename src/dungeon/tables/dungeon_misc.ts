import { table } from "#content/table";

/** The dungeon's rules; one row. */
export interface DungeonMiscRow {
  /** Gives back energy when it is used. */
  recoverEnergyItemId: number;
  /** What the score of a team is counted in. */
  teamScoreItemId: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_misc: DungeonMiscRow;
  }
}

export default table<DungeonMiscRow>("dungeon_misc", { 1: { recoverEnergyItemId: 250011, teamScoreItemId: 250017 } });
