import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** The places from `rankScope` up to the next row's, and what each of them gets. */
export interface DungeonRankRow {
  rankScope: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_person_rank: DungeonRankRow;
    dungeon_team_rank: DungeonRankRow;
  }
}

/** Each band is its first place and an amount for each of the items. */
const rows = (items: number[], bands: number[][]) =>
  bands.map(([rankScope, ...amounts], i) => ({
    id: i + 1,
    rankScope: rankScope!,
    reward: Object.fromEntries(items.map((id, k) => [id, amounts[k]!])),
  }));

export default [
  table<DungeonRankRow>(
    "dungeon_person_rank",
    rows(
      [103005, 103019, 109005],
      [
        [1, 40, 50, 60],
        [2, 32, 40, 48],
        [3, 26, 32, 40],
        [4, 20, 26, 32],
        [6, 16, 20, 25],
        [11, 12, 16, 20],
        [21, 10, 12, 15],
        [51, 8, 9, 10],
        [101, 6, 6, 7],
        [201, 4, 4, 4],
        [501, 2, 2, 2],
      ],
    ),
  ),
  table<DungeonRankRow>(
    "dungeon_team_rank",
    rows(
      [103017, 103020, 103021],
      [
        [1, 25, 80, 40],
        [2, 20, 64, 32],
        [3, 16, 50, 25],
        [4, 13, 40, 20],
        [6, 10, 30, 15],
        [11, 8, 20, 10],
        [21, 6, 14, 7],
        [36, 4, 10, 5],
        [51, 3, 6, 3],
        [101, 2, 2, 1],
      ],
    ),
  ),
];
