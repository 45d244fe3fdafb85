import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { type TypedGiftRow, usualGifts } from "#draws/typed_gift_row";
import { type RankTierRow, rankTiers } from "../../rank_tiers";

/** What the attributes rise by, in hundredths of a percent, and the one item that it costs. */
export type OpeningBonus = [bonus: number, cost: 0 | RewardMap];

export interface BrawlMiscRow {
  /** The energy of a match, and how many lost points take 1 % of the attributes. */
  initVigor: number;
  vigorSubPer: number;
  /** The most stamina. */
  tiliNum: number;
  /** The wins of a turn after which fights can be skipped, or all fought by one key. */
  skipBattle: number;
  /** For a match without stamina, and for an attack from a board. */
  matchCost: RewardMap;
  matchCost2: RewardMap;
  props: OpeningBonus[];
  /** The members to beat in one match for a place on the honour board. */
  boardCondition: number;
  /** The verdicts on a match, each up to so many percent of the enemies beaten. */
  resultDesc: [percent: number, format: string][];
}

export interface BrawlAchievementRow {
  matchCnt: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_brawl_misc: BrawlMiscRow;
    legion_brawl_gift: TypedGiftRow;
    legion_brawl_person_rank_reward: RankTierRow;
    legion_brawl_legion_rank_reward: RankTierRow;
    legion_brawl_person_achievement: BrawlAchievementRow;
    legion_brawl_legion_achievement: BrawlAchievementRow;
    /** By product: the merit to gain in a turn before it is sold. */
    legion_brawl_product_unlock: { unlock: number };
  }
}

const [INGOTS, STEEL, MERIT, MATCH_TICKET, ATTACK_TICKET] = [101000, 103000, 103018, 112017, 112018];
const TIERS = [1, 2, 3, 5, 11, 21, 36, 51, 101];

const achievements = (counts: number[], reward: (step: number) => RewardMap): Record<number, BrawlAchievementRow> =>
  Object.fromEntries(counts.map((matchCnt, i) => [i + 1, { matchCnt, reward: reward(i + 1) }]));

export const misc: BrawlMiscRow = {
  initVigor: 500,
  vigorSubPer: 5,
  tiliNum: 3,
  skipBattle: 3,
  matchCost: { [MATCH_TICKET]: 1 },
  matchCost2: { [ATTACK_TICKET]: 1 },
  props: [
    [2000, 0],
    [5000, { [INGOTS]: 500 }],
    [10000, { [INGOTS]: 1000 }],
  ],
  boardCondition: 10,
  resultDesc: [
    [0, "很遗憾您未击败【%s服%s】成员"],
    [50, "您此次表现优异击败【%s服%s】%d名成员"],
    [100, "您此次威震天下击败【%s服%s】%d名成员"],
  ],
};

export default [
  table<BrawlMiscRow>("legion_brawl_misc", { 1: misc }),
  table(
    "legion_brawl_gift",
    usualGifts({
      name: "乱斗",
      free: { [STEEL]: 20 },
      advert: [13, { [MATCH_TICKET]: 1 }],
      ingots: [4000, { [MATCH_TICKET]: 1 }],
      products: "jtld",
    }),
  ),
  table(
    "legion_brawl_person_rank_reward",
    rankTiers(TIERS, { [INGOTS]: 300, [STEEL]: 40, [MERIT]: 150, 103010: 1, 105905: 0.25, 105953: 0.12, 109005: 0.5 }),
  ),
  table("legion_brawl_legion_rank_reward", rankTiers(TIERS, { [INGOTS]: 200, 103002: 200, [MERIT]: 100, 109005: 0.4 })),
  table(
    "legion_brawl_person_achievement",
    achievements([1, 3, 5, 8, 12, 17, 22, 27, 33, 39, 47, 55, 63, 72, 82, 93, 105, 120, 137, 156, 177], (step) => ({
      [STEEL]: 10 + 5 * step,
      [MERIT]: 40 + 10 * step,
      ...(step % 3 ? {} : { [ATTACK_TICKET]: 1 }),
    })),
  ),
  table(
    "legion_brawl_legion_achievement",
    achievements([15, 45, 75, 105, 150, 195, 240, 300, 360, 420, 480, 555, 630, 705], (step) => ({
      [INGOTS]: 50 * step,
      103002: 80 + 20 * step,
    })),
  ),
  table("legion_brawl_product_unlock", {
    50002: { unlock: 3700 },
    50003: { unlock: 1800 },
    50004: { unlock: 3100 },
    50005: { unlock: 1500 },
  }),
];
