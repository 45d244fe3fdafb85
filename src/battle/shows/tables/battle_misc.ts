import { table } from "#content/table";

export interface BattleMiscRow {
  /** Smaller numbers don't float. */
  min_float: number;
  /** Tiles a second. */
  bullet_fly_speed: number;
  /** The jumps that a lost stage suggests. */
  fail_go: number[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    battle_misc: BattleMiscRow;
  }
}

export default table<BattleMiscRow>("battle_misc", { 1: { min_float: 3, bullet_fly_speed: 18, fail_go: [12, 5, 21] } });
