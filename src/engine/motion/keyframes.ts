import { type Easing, type EasingName, easings } from "./easing";

/** A value at a time in seconds; the easing (linear by default, "hold" for a jump) shapes the way to the next key. */
export type Key = [time: number, value: number, easing?: EasingName | "hold"];

const hold: Easing = () => 0;

/** Keys laid out for being read in every frame; all who play the same keys share one. */
export class Curve {
  private static readonly made = new WeakMap<readonly Key[], Curve>();

  static of(keys: readonly Key[]): Curve {
    let curve = Curve.made.get(keys);
    if (!curve) Curve.made.set(keys, (curve = new Curve(keys)));
    return curve;
  }

  /** Time and value of each key in turn. */
  private readonly points: Float64Array;
  private readonly shapes: (Easing | null)[];

  private constructor(keys: readonly Key[]) {
    this.points = Float64Array.from(keys.flatMap(([time, value]) => [time, value]));
    this.shapes = keys.map(([, , easing]) => (easing === "hold" ? hold : easing ? easings[easing] : null));
  }

  /** Before the first and after the last key the value stands still. */
  at(time: number): number {
    const { points } = this;
    const { length } = points;
    let next = 0;
    while (next < length && points[next]! <= time) next += 2;
    if (!next) return length ? points[1]! : 0;
    const from = points[next - 1]!;
    if (next === length) return from;
    const share = (time - points[next - 2]!) / (points[next]! - points[next - 2]!);
    const shape = this.shapes[(next >> 1) - 1];
    return from + (points[next + 1]! - from) * (shape ? shape(share) : share);
  }
}
