/** The length of a full bar: half of the way between two milestones. */
export const BAR = 75;

/** The scores that a row's milestone and its neighbours need; the lowest has none below it, the highest none above. */
export interface Needs {
  below?: number;
  own: number;
  above?: number;
}

/** How long a row's bars are at this score: toward the next higher milestone, toward the next lower one, and from the score 0. */
export function trackOf(score: number, { below, own, above }: Needs): { upper: number; lower: number; bottom: number } {
  const covered = (from: number, to: number): number => (2 * BAR * (score - from)) / (to - from);
  const bar = (length: number): number => Math.max(0, Math.min(BAR, length));
  const approach = covered(below ?? 0, own);
  return {
    upper: above === undefined ? 0 : bar(covered(own, above)),
    lower: bar(approach - BAR),
    bottom: below === undefined ? bar(approach) : 0,
  };
}
