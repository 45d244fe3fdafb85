/** The height of a page of the map. */
export const PAGE = 1000;

/** Where the houses of a page stand, from its bottom up; the origin is the middle of its upper edge. */
export const HOUSE_PLACES = [
  [189, -924],
  [-52, -739],
  [260, -659],
  [-79, -524],
  [-260, -405],
  [32, -356],
  [260, -260],
  [65, -140],
  [-227, -78],
] as const;

const AHEAD = 7;

/** The stages around the current one that the map shows, each with its place on the lower or the upper page. */
export function housesAround(chapter: readonly number[], current: number) {
  const index = chapter.indexOf(current);
  const first = Math.max(index - 1, 0);
  const start = first % HOUSE_PLACES.length;
  return chapter.slice(first, index + AHEAD + 1).map((id, i) => ({
    id,
    place: HOUSE_PLACES[(start + i) % HOUSE_PLACES.length]!,
    isAbove: start + i >= HOUSE_PLACES.length,
  }));
}
