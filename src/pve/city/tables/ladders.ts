/** The steps by level that buildings and soldiers share. */
import type { RewardMap } from "#core/data/records";

/** From each level on: values by row of the buff description table. */
export type BonusLadder = Record<number, Record<string, number>>;

const steps = (first: number, last: number, step: number): number[] =>
  Array.from({ length: (last - first) / step + 1 }, (_, i) => first + i * step);

const BONUS_LEVELS = [1, ...steps(20, 160, 20), ...steps(200, 1000, 50)];
export const REWARD_LEVELS = [...steps(10, 160, 10), ...steps(200, 1000, 50)];

/** From 1 % to 125 % of each of these bonuses. */
export const bonusLadder = (...keys: string[]): BonusLadder =>
  Object.fromEntries(BONUS_LEVELS.map((level, i) => [level, Object.fromEntries(keys.map((key) => [key, i * 500 || 100]))]));

/** Ingots, and so much of an item for each level. */
export const rewardLadder = (item: number, perLevel: number): Record<number, RewardMap> =>
  Object.fromEntries(
    REWARD_LEVELS.map((level) => [level, { 101000: level < 50 ? 100 : level < 200 ? 200 : 300, [item]: level * perLevel }]),
  );
