import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** The rewards from the row's place on, in a column for each activity. */
export type RankRewardRow = Partial<Record<`actRankRwrd_${number}`, RewardMap[]>>;

declare module "#core/data/table_manager" {
  interface TableRows {
    weekly_act_rank_reward: RankRewardRow;
  }
}

/** Each band's first place, and its share. */
const BANDS = { 1: 30, 2: 24, 3: 20, 4: 15, 7: 12, 11: 9, 21: 6, 31: 4, 51: 2, 101: 1 };

const rewards = (share: number, rare: number, usual: number, each: number): RewardMap[] => [
  ...(share >= 12 ? [{ [rare]: Math.floor(share / 10) }] : []),
  { 101000: 200 * share },
  { [usual]: each * share },
];

export default table<RankRewardRow>(
  "weekly_act_rank_reward",
  Object.entries(BANDS).map(([id, share]) => ({
    id,
    actRankRwrd_2: rewards(share, 109015, 105007, 3),
    actRankRwrd_3: rewards(share, 103211, 103006, 100),
    actRankRwrd_4: rewards(share, 200103, 103000, 50),
  })),
);
