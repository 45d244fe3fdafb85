import { clamp, type Vec2 } from "#engine/scene/geometry";
import { MAP_WIDTH } from "../../grid";

/** A float that looks for a place: where it would stand alone, its size, and how much it matters. */
export interface Claim extends Vec2 {
  width: number;
  height: number;
  rank: number;
}

/** As far aside a float still stands over its own unit. */
const ASIDE = 40;
/** Its own place, then those beside, below and above it: pixels aside and heights up. */
const AROUND = [0, -1, 1, 2, -2].flatMap((up) => [0, -ASIDE, ASIDE].map((aside) => [aside, up] as const));
/** Numbers nearer than this read as one. */
const GAP = 10;
/** What the screen shows on each side of the map. */
const MARGIN = 40;

const overlap = (a: Claim, b: Claim): boolean =>
  Math.abs(a.x - b.x) < (a.width + b.width) / 2 + GAP && Math.abs(a.y - b.y) < (a.height + b.height) / 2 - 1;

/** Keeps floats from covering each other in a melee. */
export class FloatPlaces<Float> {
  private readonly held = new Map<Float, Claim>();

  /** A free place near the wanted one; else one whose floats matter less, and must go; else none. */
  find(wanted: Claim): { place: Claim; ousted: Float[] } | undefined {
    const { width, height, rank } = wanted;
    let best: { place: Claim; ousted: Float[] } | undefined;
    for (const [aside, up] of AROUND) {
      const x = clamp(wanted.x + aside, width / 2 - MARGIN, MAP_WIDTH + MARGIN - width / 2);
      const place = { ...wanted, x, y: wanted.y + up * height };
      const ousted: Float[] = [];
      for (const [float, other] of this.held) if (overlap(place, other)) ousted.push(float);
      if (!ousted.length) return { place, ousted };
      if (ousted.length < (best?.ousted.length ?? Infinity) && ousted.every((float) => this.held.get(float)!.rank < rank))
        best = { place, ousted };
    }
    return best;
  }

  hold(float: Float, place: Claim): void {
    this.held.set(float, place);
  }

  release(float: Float): void {
    this.held.delete(float);
  }
}
