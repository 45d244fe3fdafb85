import { type EasingName, easings } from "./easing";

/** A value at a time in seconds; the easing (linear by default, "hold" for a jump) shapes the way to the next key. */
export type Key = [time: number, value: number, easing?: EasingName | "hold"];

/** The value of a curve at a time; before the first and after the last key it stands still. */
export function valueAt(keys: readonly Key[], time: number): number {
  let i = 0;
  while (i < keys.length && keys[i]![0] <= time) i++;
  const next = keys[i];
  const last = keys[i - 1];
  if (!last) return next?.[1] ?? 0;
  if (!next || last[2] === "hold") return last[1];
  const share = (time - last[0]) / (next[0] - last[0]);
  return last[1] + (next[1] - last[1]) * (last[2] ? easings[last[2]](share) : share);
}
