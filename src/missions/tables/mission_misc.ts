import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** The score chests of a mission type. */
export interface MissionMiscRow {
  /** By the lowest level for which they are meant, then by the score that opens them. */
  target_reward: Record<number, Record<number, RewardMap>>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    mission_misc: MissionMiscRow;
  }
}

/** Ingots and iron, more in each chest than in the one before. */
const chests = (scores: number[], worth: number): Record<number, RewardMap> =>
  Object.fromEntries(scores.map((score, i) => [score, { 101000: 10 * worth * (i + 1), 103000: 5 * worth * (i + 1) }]));

const ACTIVITY = [30, 70, 110, 150];
const OPENING = [20, 50, 80, 110];

export default table<MissionMiscRow>("mission_misc", {
  2: { target_reward: { 1: chests(ACTIVITY, 2), 31: chests(ACTIVITY, 3) } },
  3: { target_reward: { 1: chests(ACTIVITY, 10) } },
  4: { target_reward: { 1: chests(OPENING, 8), 51: chests(OPENING, 12) } },
  7: { target_reward: { 1: chests([10, 20, 30, 45], 2) } },
});
