/*
 * Holds the ladder's rules and rewards as six tables, and declares their row types so that lookups
 * through the table manager are typed. Rewards are built by pairing a list of amounts with `BANDS`
 * by index, so both lists must stay in step. The daily tables share one set of rows, while the
 * season tables differ only in the casket given.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface MatchMiscRow {
  /** Purchases of stamina a day, and their price from which purchase on. */
  buyTiliCnt: number;
  /**
   * A key is the first purchase at its price, valid until the next key: with 500 at 1 and 1000 at
   * 3, purchases 1 and 2 cost 500, and 3 to 5 cost 1000.
   */
  tiliBuyCostYuanbao: Record<number, number>;
  freeRefreshCnt: number;
  refreshCntBuyCostYuanbao: Record<number, number>;
  /** The hours of fighting. */
  turnTimeline: { start: string; end: string };
}

export interface AchievementRow {
  /** A band of best places. */
  condition: [first: number, last: number];
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    match_misc: MatchMiscRow;
    match_achievement: AchievementRow;
    /** These four are keyed by the first place of a band. */
    match_turn_reward: { fixReward: RewardMap[] };
    match_cross_turn_reward: { fixReward: RewardMap[] };
    match_season_reward: { reward: RewardMap[] };
    match_cross_season_reward: { reward: RewardMap[] };
  }
}

const [INGOTS, STONE, BRONZE_CASKET, RED_CASKET] = [101000, 105007, 109005, 105905];
/**
 * First places of the bands. `turn` has eight amounts and so ends with the open band from 101,
 * while `season` uses all nine. Place 5 falls in the band from 4: 6 stones a day, 30 stones and 30
 * caskets a season.
 */
const BANDS = [1, 2, 4, 7, 11, 21, 51, 101, 201];

const turn = Object.fromEntries([10, 8, 6, 5, 4, 3, 2, 1].map((amount, i) => [BANDS[i], { fixReward: [{ [STONE]: amount }] }]));
const season = (casket: number) =>
  Object.fromEntries(
    [50, 40, 30, 20, 10, 8, 4, 2, 1].map((amount, i) => [BANDS[i], { reward: [{ [STONE]: amount }, { [casket]: amount }] }]),
  );

const LAST_PLACES = [1, 2, 3, 10, 20, 50, 100, 200, 500, 999];
/**
 * Each band starts one after the last place before it; the first has no predecessor and starts at
 * 1. Index 3 gives [4, 10] with 20 * 49 + 80 = 1060 ingots and 14 stones.
 */
const achievements = LAST_PLACES.map((last, i): AchievementRow & { id: number } => ({
  id: i + 1,
  condition: [(LAST_PLACES[i - 1] ?? 0) + 1, last],
  reward: { [INGOTS]: 20 * (10 - i) ** 2 + 80, [STONE]: 2 * (10 - i) },
}));

export default [
  table<MatchMiscRow>("match_misc", {
    1: {
      buyTiliCnt: 5,
      tiliBuyCostYuanbao: { 1: 500, 3: 1000 },
      freeRefreshCnt: 3,
      refreshCntBuyCostYuanbao: { 1: 50, 4: 50, 11: 50 },
      turnTimeline: { start: "00:00:00", end: "22:59:59" },
    },
  }),
  table<AchievementRow>("match_achievement", achievements),
  table("match_turn_reward", turn),
  table("match_cross_turn_reward", turn),
  table("match_season_reward", season(BRONZE_CASKET)),
  table("match_cross_season_reward", season(RED_CASKET)),
];
