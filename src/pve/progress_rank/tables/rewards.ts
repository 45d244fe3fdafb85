/*
 * Builds the contest's reward table from a short list of bands. Each row's first place is derived
 * from the band before it, so the ranges join without gaps as long as the last places ascend.
 */
import type { RewardMap } from "#core/data/records";
import { table } from "#content/table";

export interface AdventureRewardRow {
  rankRange: [first: number, last: number];
  rewards: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_adventure_reward: AdventureRewardRow;
  }
}

/** The last place of each band, and its share of the prizes. */
const bands = [
  [1, 30],
  [2, 24],
  [3, 20],
  [5, 15],
  [10, 12],
  [20, 8],
  [50, 5],
  [100, 3],
  [200, 1],
] as const;

export default table<AdventureRewardRow>(
  "pve_adventure_reward",
  Object.fromEntries(
    bands.map(([last, share], i) => [
      i + 1,
      {
        rankRange: [(bands[i - 1]?.[0] ?? 0) + 1, last],
        rewards: { 101000: 100 * share, 101001: 10000 * share, 103000: 20 * share, 103010: share },
      },
    ]),
  ),
);
