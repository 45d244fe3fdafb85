import { table } from "#content/table";

export interface BattleMiscRow {
  /** Smaller numbers don't float. */
  min_float: number;
  /** Tiles a second. */
  bullet_fly_speed: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    battle_misc: BattleMiscRow;
  }
}

export default table<BattleMiscRow>("battle_misc", { 1: { min_float: 3, bullet_fly_speed: 18 } });
