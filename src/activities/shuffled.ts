import { random } from "#engine/time/time";

/** A copy in another order, in which nothing keeps its place. */
export function shuffled<T>(all: readonly T[]): T[] {
  const list = [...all];
  for (let at = list.length - 1; at > 0; at--) {
    const other = Math.floor(random() * at);
    [list[at], list[other]] = [list[other]!, list[at]!];
  }
  return list;
}
