/** Manes and tails. */
import { mix } from "#content/art/paint";
import type { Body } from "./anatomy";
import { along, disc, heading, INK, line, many, onBone, placed, plus, type Point, scatter, shape, turned, xy } from "./geometry";
import type { Look } from "./looks";

/**
 * One lock of hair before it is drawn. Angles are in degrees in the measures of the body: 0 points
 * forward, 90 down, 180 back to the tail.
 */
interface Strand {
  from: Point;
  /** Where it points at its root and at its tip. */
  angles: [number, number];
  /**
   * Measured along the bending path, not straight from root to tip.
   */
  length: number;
  width: number;
  wave?: number;
}

/** The outline of a lock of hair that swells, waves and runs out in a point, and the gleam along it. */
export function lock({ from, angles: [first, last], length, width, wave = 16 }: Strand): [outline: string, gleam: string] {
  const STEPS = 16;
  const [left, right, middle]: [Point[], Point[], Point[]] = [[], [], []];
  let at = from;
  for (let i = 0; i <= STEPS; i++) {
    const t = i / STEPS;
    // The bend is complete at about 71% of the length, where t * 1.4 reaches 1. The wave grows
    // with t, so the root keeps exactly its first angle while the tip swings most.
    const angle = first + (last - first) * Math.sin((Math.min(1, t * 1.4) * Math.PI) / 2) + wave * Math.sin(t * 7) * t;
    // About half the full width at the root, widest near 40% and nothing at the tip. Rounding
    // could bring the last sine just below zero, and a fractional power of that is NaN; the
    // fallback to 0 keeps the point closed.
    const across = turned([0, (width / 2) * Math.sin(Math.PI * (0.16 + 0.84 * t)) ** 0.9 || 0], angle);
    left.push(plus(at, across));
    // Added at the front, so that left followed by right runs once around the outline.
    right.unshift(plus(at, across, -1));
    if (t > 0.15 && t < 0.8) middle.push(plus(at, across, 0.25));
    at = plus(at, turned([length / STEPS, 0], angle));
  }
  return [`M${[...left, ...right].map(xy).join(" L")}Z`, `M${middle.map(xy).join(" L")}`];
}

/** Locks that lie together: inked around the whole, and finely between them. */
function shock(strands: Strand[], color: string): string {
  // The thick ink of all locks is laid down before the first fill, so it survives only around the
  // whole bunch. Later strands cover earlier ones, and the shade cycles through 0, 0.16 and 0.08
  // to tell neighbours apart.
  const locks = strands.map(lock);
  const edge = mix(color, INK, 0.5);
  return (
    locks.map(([outline]) => shape(outline, INK, 3.4)).join("") +
    locks
      .map(
        ([outline, gleam], i) =>
          `<path d="${outline}" fill="${mix(color, INK, ((i * 2) % 3) * 0.08)}" stroke="${edge}" stroke-width=".7"/>` +
          line(gleam, mix(color, "#ffffff", 0.4), 1.3, `opacity=".6"`),
      )
      .join("")
  );
}

/**
 * Needs a count of two or more: unlike many, it divides by count - 1 without a lower bound.
 */
const strands = (count: number, make: (i: number, share: number) => Strand): Strand[] =>
  Array.from({ length: count }, (_, i) => make(i, i / (count - 1)));

/**
 * The spiral is drawn for a radius of 10 and scaled to r, its stroke included.
 */
const curl = (at: Point, r: number, color: string, turn: number): string =>
  disc(at, r, color, 1.3) +
  placed(
    { at, angle: turn },
    `<g transform="scale(${r / 10})">${line("M-9 2 C-8 -9 7 -9 7 0 C7 7 -3 7 -3 1 C-3 -2 2 -2 2 0", mix(color, INK, 0.5), 1.3)}</g>`,
  );

/** What stands up from the crest or streams from it, and what lies on the neck. */
export function mane({ crest, pose }: Body, { mane: style, hair, cloth }: Look): [behind: string, over: string] {
  const fall = 98 + pose.wind * 16;
  const root = (t: number): Point => along(crest, t);
  const standing = (t: number, length: number, width: number): Strand => {
    // Roughly square to the crest. The root is set back 4 units against this direction, into the
    // neck, which is painted over it.
    const up = heading(crest, t) - 96;
    return { from: plus(root(t), turned([-4, 0], up)), angles: [up, up - 14], length, width, wave: 0 };
  };
  // In still air the locks have 55% of their length, in full wind all of it, before the scatter.
  // Lock blends angles as plain numbers, so 238 is not the same as -122: at a heading of -50 the
  // root gets 188, near a tip of 150, and not -172.
  const streaming = (count: number, length: number): Strand[] =>
    strands(count, (i, t) => ({
      from: plus(root(0.2 + t * 0.78), [2, 3]),
      angles: [heading(crest, 0.2 + t * 0.78) + 238, 150 + pose.wind * 44 - pose.tilt * 0.5 + t * 14],
      length: length * (0.55 + pose.wind * 0.45) * (0.7 + scatter(i, 1) * 0.4),
      width: 17,
      wave: 30,
    }));
  const bristles = strands(30, (i, t) => standing(0.1 + t * 0.88, 17 + Math.sin(t * Math.PI) * 9 + scatter(i, 2) * 3, 10));
  switch (style) {
    case "cropped":
      return [shock(bristles, hair), ""];
    case "tufts": {
      // The short bristles come after the five tufts in the list and so cover their roots.
      const tufts = [0.26, 0.43, 0.59, 0.74, 0.89].map((t) => standing(t, 38, 17));
      return [shock([...tufts, ...bristles.map((bristle) => ({ ...bristle, length: 13 }))], hair), ""];
    }
    case "plaits": {
      // Four shrinking beads, 7 apart, with a loose end starting at 26 and a band of cloth over
      // the join.
      const plait = (t: number): string =>
        placed(
          { at: root(t), angle: 16 + pose.wind * 16 },
          shock([{ from: [0, 26], angles: [90, 100], length: 18, width: 9 }], hair) +
            many(4, (i) => disc([i % 2, i * 7], 5.2 - i * 0.4, hair, 1.1)) +
            disc([0.5, 27], 3.2, cloth),
        );
      return [shock(streaming(12, 34), hair), many(7, (_, t) => plait(0.24 + t * 0.66))];
    }
    case "curls":
      return [
        shock(streaming(9, 70), hair),
        many(17, (i, t) =>
          curl(plus(root(0.16 + t * 0.74), i % 2 ? [5, 12] : [-4, -4]), 9 + scatter(i, 3) * 3, mix(hair, INK, (i % 3) * 0.06), i * 70),
        ),
      ];
    default: {
      const lying = strands(13, (i, t) => ({
        from: plus(root(0.2 + t * 0.76), [2, -1]),
        angles: [fall - 8 + t * 14, fall - 18],
        length: 36 - pose.wind * 14 + scatter(i, 4) * 16 + Math.sin(t * Math.PI) * 10,
        width: 14,
        wave: 26,
      }));
      // Hair that streams is more than twice as long once the wind passes 0.5, while the lying
      // locks get shorter with it.
      return [shock(streaming(13, pose.wind > 0.5 ? 88 : 40), hair), shock(lying, hair)];
    }
  }
}

export function forelock({ pose: { head } }: Body, { hair, mane: style }: Look): string {
  // The strands are built in the body's measures, not inside the head's group, so their root and
  // angles both take in the head's turn.
  const length = style === "cropped" || style === "tufts" ? 20 : 34;
  const from = onBone(head, [-1, -3]);
  return shock(
    strands(3, (i) => ({ from, angles: [head.angle - 34 + i * 16, head.angle + i * 14], length: length - i * 4, width: 9 })),
    hair,
  );
}

export function tail({ pose: { wind, tilt } }: Body, { hair, knot, cloth, mane: style }: Look): string {
  const from: Point = [-114, -203];
  // A knotted tail ignores wind and tilt. Five loose ends fan out below the knot, the middle one
  // longest (52 against 40 at the sides), and one straight lock joins the knot to the body.
  if (knot) {
    const end = strands(5, (i) => ({
      from: [-154, -186],
      angles: [100 + i * 13, 86 + i * 15],
      length: 52 - Math.abs(i - 2) * 6,
      width: 14,
    }));
    return (
      shock([...end, { from, angles: [208, 118], length: 62, width: 19, wave: 0 }], hair) +
      disc([-154, -189], 10, hair, 1.6) +
      line("M-163 -195 L-146 -201 M-163 -181 L-147 -180", INK, 6.5) +
      line("M-163 -195 L-146 -201 M-163 -181 L-147 -180", cloth, 4)
    );
  }
  const locks = strands(10, (i, t) => ({
    from,
    angles: [168 + wind * 62 + t * 20 - tilt * 0.5, 74 + wind * 30 + t * (22 + wind * 56) - tilt * 0.8],
    length: 162 - wind * 14 - t * (20 + wind * 30) - scatter(i, 5) * 26,
    width: 19,
    wave: style === "curls" ? 62 : 14 + wind * 26,
  }));
  // Reversed so that the first and longest locks are painted last, on top.
  return shock(locks.toReversed(), hair);
}
