import { random } from "#engine/time/time";

const MOST_DECOYS = 5;

/**
 * The regions that light up one after the other before a visit's result: some of those that were still hidden, then the
 * first of the new ones. Nothing lights up for a result without a region.
 */
export function flashingOrder(regions: readonly number[], revealed: readonly number[], fresh: readonly number[]): number[] {
  const landing = regions.find((id) => fresh.includes(id));
  if (landing === undefined) return [];
  const candidates = regions.filter((id) => fresh.includes(id) || !revealed.includes(id));
  for (let at = candidates.length - 1; at > 0; at--) {
    const other = Math.floor(random() * at);
    [candidates[at], candidates[other]] = [candidates[other]!, candidates[at]!];
  }
  return [...candidates.slice(0, MOST_DECOYS), landing];
}
