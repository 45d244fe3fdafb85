import { shuffled } from "../shuffled";

const MOST_DECOYS = 5;

/**
 * The regions that light up one after the other before a visit's result: some of those that were still hidden, then the
 * first of the new ones. Nothing lights up for a result without a region.
 */
export function flashingOrder(regions: readonly number[], revealed: readonly number[], fresh: readonly number[]): number[] {
  const landing = regions.find((id) => fresh.includes(id));
  if (landing === undefined) return [];
  const candidates = regions.filter((id) => fresh.includes(id) || !revealed.includes(id));
  return [...shuffled(candidates).slice(0, MOST_DECOYS), landing];
}
