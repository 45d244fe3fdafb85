/*
 * Holds the invasion's content: the rules, the thresholds of damage, the bosses, the possible
 * drops and the rewards by place. The row types are merged into the table manager's own interface,
 * so that lookups by table name are typed.
 */
import type { Int64Pair, RewardMap } from "#core/data/records";
import { table } from "#content/table";

export interface InvasionRankRow {
  /**
   * Both ends belong to the band: [4, 10] is followed by [11, 20].
   */
  scope: [first: number, last: number];
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    /** Tries of a day; beyond the last threshold each further step of damage brings so many rewards. */
    alien_invade_misc: { fightTimes: number; stepOverStep: number; stepOverReward: number };
    /** The row's id is the number of rewards. */
    alien_invade_hurt_reward: { needDamage: Int64Pair };
    /**
     * The row's id is the `bossIdx` that the server sends.
     */
    alien_invade_boss: { name: string; image: string; robotId: number; stepBuff: string };
    /** What one reward may be. */
    alien_invade_reward_list: { weight: number; reward: RewardMap };
    alien_invade_reward: InvasionRankRow;
  }
}

/**
 * Ids start at 1 and follow the order of the list. For the thresholds the id is the number of
 * rewards, so `damages` must stay ascending; an entry put in between raises the rewards of all
 * later ones.
 */
const numbered = <T>(rows: T[]): Record<number, T> => Object.fromEntries(rows.map((row, i) => [i + 1, row]));

/** In ten thousands. */
const damages = [1, 3, 5, 8, 10, 20, 30, 50, 80, 120, 160, 200, 400, 700, 1000, 2000, 4000, 6000, 8000, 10000];
/**
 * A share of 15, for the first place, gives 300 of 101000, 3000 of 106000 and 30 of 106001.
 */
const band = (first: number, last: number, share: number): InvasionRankRow => ({
  scope: [first, last],
  reward: { 101000: 20 * share, 106000: 200 * share, 106001: 2 * share },
});

/**
 * The last threshold is 100,000,000 and brings 20 rewards; a damage of 250,000,000 holds one more
 * full step and brings 21.
 */
export const misc = { fightTimes: 5, stepOverStep: 100_000_000, stepOverReward: 1 };

export default [
  table("alien_invade_misc", { 1: misc }),
  table("alien_invade_hurt_reward", numbered(damages.map((damage) => ({ needDamage: [0, damage * 10000] })))),
  table("alien_invade_boss", {
    1: { name: "人间阎罗·沙摩柯", image: "body_shamoke", robotId: 3901, stepBuff: "AI1001" },
    2: { name: "蛮族巨人·兀突骨", image: "body_wutugu", robotId: 3902, stepBuff: "AI1001" },
    3: { name: "南中之主·孟获", image: "body_menghuo", robotId: 3903, stepBuff: "AI1001" },
  }),
  table("alien_invade_reward_list", {
    1: { weight: 5000, reward: { 106000: 250 } },
    2: { weight: 3500, reward: { 106001: 4 } },
    3: { weight: 1200, reward: { 103000: 5 } },
    4: { weight: 300, reward: { 101000: 20 } },
  }),
  table(
    "alien_invade_reward",
    numbered([
      band(1, 1, 15),
      band(2, 2, 12),
      band(3, 3, 10),
      band(4, 10, 8),
      band(11, 20, 6),
      band(21, 50, 4),
      band(51, 100, 2),
      band(101, 500, 1),
    ]),
  ),
];
