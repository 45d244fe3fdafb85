/*
 * Holds the single row, under key 1, of the zhanfa_misc table; its chances for the five qualities
 * add up to 10000.
 */
import { table } from "#content/table";

export interface ZhanfaMiscRow {
  /** The odds of a research, in 1/10000. */
  qualityWeight: [chance: number, quality: number][];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    zhanfa_misc: ZhanfaMiscRow;
  }
}

export default table<ZhanfaMiscRow>("zhanfa_misc", {
  1: {
    qualityWeight: [
      [4000, 2],
      [3000, 3],
      [2000, 4],
      [800, 5],
      [200, 8],
    ],
  },
});
