/** What the funds and the token pass share: levels with a free and a paid reward, along a line of progress. */
import { AwardState } from "#main/preview/award_state";
import type { LevelRewardState } from "./schema";

/** How the paid rewards look until their track is bought. */
export const LOCKED = 3;

export const isClaimable = ({ freeDrawed, payDrawed }: LevelRewardState): boolean =>
  freeDrawed === AwardState.CLAIMABLE || payDrawed === AwardState.CLAIMABLE;

/** The first level with something to claim, else the last that has been claimed. */
export function levelToShow(levels: readonly LevelRewardState[]): number {
  const first = levels.findIndex(isClaimable);
  const last = levels.findLastIndex(({ freeDrawed }) => freeDrawed === AwardState.CLAIMED);
  return first >= 0 ? first : Math.max(0, last);
}

/** The line between two levels lies half in each row: how much of a row's two halves is filled, from 0 to 1. */
export function filledHalves(
  levels: readonly LevelRewardState[],
  index: number,
  progress: number,
  needOf: (rewardId: number) => number | undefined,
): { upper: number; lower: number } {
  const halvesAfter = (at: number): number => {
    const [from, to] = [levels[at], levels[at + 1]];
    if (!from || !to) return 0;
    if (to.freeDrawed !== AwardState.PLAIN) return 2;
    const [low, high] = [needOf(from.rewardId) ?? 0, needOf(to.rewardId) ?? 0];
    return from.freeDrawed !== AwardState.PLAIN && high > low ? (2 * (progress - low)) / (high - low) : 0;
  };
  const share = (halves: number): number => Math.min(1, Math.max(0, halves));
  return { upper: share(halvesAfter(index - 1) - 1), lower: share(halvesAfter(index)) };
}
