import { table } from "#content/table";
import type { Int64Pair } from "#core/data/records";

export interface BattleMiscRow {
  /** Smaller numbers don't float. */
  min_float: number;
  /** Tiles a second. */
  bullet_fly_speed: number;
  /** The jumps that a lost stage suggests. */
  fail_go: number[];
  /** From each power on: the chance to win a skipped fight in the dungeon, by the percent that the player is ahead. */
  dungeon_skip_win_random_map: Record<number, { needForce: Int64Pair; randomMap: Record<string, number> }>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    battle_misc: BattleMiscRow;
  }
}

const SKIP_FORCES = [0, 100001, 500001, 1500001, 4000001, 8000001, 15000001, 24000001, 35000001, 47720001];
const MOST_BEHIND = [20, 30, 50, 80, 120, 170, 240, 320, 420, 520];

const dungeon_skip_win_random_map = Object.fromEntries(
  MOST_BEHIND.map((behind, i) => [i + 1, { needForce: [0, SKIP_FORCES[i]] as Int64Pair, randomMap: { [-behind - 1]: 0, [-behind]: 100 } }]),
);

export default table<BattleMiscRow>("battle_misc", {
  1: { min_float: 3, bullet_fly_speed: 18, fail_go: [12, 5, 21], dungeon_skip_win_random_map },
});
