import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** An official post, held with a score in its range. */
export interface OfficialRow {
  desc: string;
  icon: string;
  nameIcon: string;
  reward: RewardMap[];
  scoreRange: [lowest: number, highest: number];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    /** A search costs level / xfactor + yfactor. */
    pvp_misc: { dailyWinCnt: number; searchCostItemId: number; searchCostFactor: { xfactor: number; yfactor: number } };
    /** One item for each number of battles. */
    pvp_daily_win_reward: { rewards: Record<number, RewardMap> };
    pvp_official: OfficialRow;
    /** The levels of the base camp that bring a new recommended layout. */
    defense_recommend: { file_id: number };
  }
}

const rewards = { 3: { 103000: 60 }, 7: { 103000: 60 }, 12: { 104000: 100 }, 18: { 104001: 5 }, 25: { 103010: 3 } };

export const POSTS = [
  ["护军", 0, 5],
  ["都尉", 500, 10],
  ["校尉", 1000, 15],
  ["郎将", 1500, 20],
  ["骁骑将军", 2000, 25],
  ["征虏将军", 2500, 30],
  ["辅国将军", 3000, 35],
  ["虎翼将军", 4000, 40],
  ["大将军", 5000, 50],
] as const;

export const misc = { dailyWinCnt: 60, searchCostItemId: 101001, searchCostFactor: { xfactor: 3, yfactor: 2 } };

export default [
  table("pvp_misc", { 1: misc }),
  table(
    "pvp_daily_win_reward",
    [0, 501, 1001, 2001, 3001, 4001, 5001].map((id) => ({ id, rewards })),
  ),
  table<OfficialRow>(
    "pvp_official",
    POSTS.map(([desc, lowest, steel], i) => ({
      id: i + 1,
      desc,
      icon: `icon_position0${i + 1}`,
      nameIcon: `font_position_0${i + 1}`,
      reward: [{ 103000: steel }, ...(i ? [{ 104001: i }] : [])] as RewardMap[],
      scoreRange: [lowest, (POSTS[i + 1]?.[1] ?? 1_000_000) - 1],
    })),
  ),
  table(
    "defense_recommend",
    Array.from({ length: 8 }, (_, i) => ({ id: 1 + 10 * i, file_id: 101 + i })),
  ),
];
