/** The recipes that all effects of battles come from. Shots and beams point to the right, slashes and stabs upwards. */
import type { Layer, Spray } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";
import type { Shape } from "../art/shapes";
import {
  each,
  FIRE,
  flash,
  GOLD,
  LEAF,
  rising,
  ROUND,
  scatter,
  smoke,
  SOOT,
  spot,
  steady,
  type Stroke,
  type Strokes,
  WHITE,
} from "./strokes";

/** An effect before it has a name. */
export interface Look {
  layers: Layer[];
  sprays: Spray[];
  seconds: number;
  loop?: boolean;
  length?: number;
  script?: string;
}

const flat = (strokes: Strokes): (Layer | Spray)[] => (Array.isArray(strokes) ? strokes.flatMap(flat) : [strokes]);

/** Plays once, as long as its longest stroke. */
export function once(...strokes: Strokes[]): Look {
  const all = flat(strokes);
  const sprays = all.filter((stroke): stroke is Spray => "life" in stroke);
  const layers = all.filter((stroke): stroke is Layer => !("life" in stroke));
  const ends = [
    ...layers.flatMap((layer) => Object.values(layer).flatMap((keys) => (Array.isArray(keys) ? [keys.at(-1)![0]] : []))),
    ...sprays.map(({ life, duration = 0 }) => duration + Math.max(...[life].flat())),
  ];
  return { layers, sprays, seconds: Math.max(0.1, ...ends) };
}

export const looping = (...strokes: Strokes[]): Look => ({ ...once(strokes), seconds: ROUND, loop: true });

/** For what has an above and a below: it is never turned. */
export const upright = (look: Look): Look => ({ ...look, script: "Upright" });

type Place = { x?: number; y?: number; at?: number };

/** The star of a hit. */
export const burst = (color: string, size: number, place: Place = {}): Strokes => [
  flash("glow", { color, size: size * 1.4, scale: [0.6, 1], opacity: 130, ...place }),
  flash("star", { color, size, scale: [0.35, 1.1], angle: [0, 20], seconds: 0.26, ...place }),
  flash("star", { color: WHITE, size: size * 0.6, scale: [0.5, 1], angle: [0, 20], seconds: 0.22, ...place }),
];

export const sparks = (color: string, count: number, reach: number, place: { x?: number; y?: number } = {}): Spray =>
  scatter("spark", count, reach, { color, size: 0.7, ...place });

/** A thin wound of light. */
export const cut = (color: string, length: number, angle: number, at = 0): Strokes => [
  flash("cut", { color, size: [length, length * 0.2], angle, scaleX: [0.2, 1.1], scaleY: [1.3, 0.6], at, seconds: 0.28 }),
  flash("cut", { color: WHITE, size: [length * 0.85, length * 0.08], angle, scaleX: [0.2, 1.1], at, seconds: 0.24 }),
];

/** A wave that runs outwards. */
export const shock = (color: string, size: number, place: Place & { seconds?: number } = {}): Strokes => [
  flash("wave", { color, size, scale: [0.2, 1], seconds: 0.55, opacity: 160, hold: 0.3, ...place }),
  flash("ring", { color: WHITE, size: size * 1.04, scale: [0.2, 1], seconds: 0.5, hold: 0.2, ...place }),
];

/** The arc of a blade around the middle. */
export function slash(
  color: string,
  size: number,
  way: Stroke & { at?: number; seconds?: number; hold?: number; easing?: "linear" | "quadOut" } = {},
): Strokes {
  const swing = { size, angle: [55, -10], scale: [0.75, 1], seconds: 0.48, hold: 0.55, ...way } satisfies typeof way;
  return [
    flash("crescent", { ...swing, color, size: size * 1.12, opacity: 90 }),
    flash("crescent", { ...swing, color }),
    flash("edge", { ...swing, color: WHITE }),
  ];
}

/** A spear of light. */
export function stab(color: string, length: number, { x = 0, at = 0 } = {}): Strokes {
  const thrust = { x, at, y: [length * 0.2, length * 0.62], scaleY: [0.5, 1], seconds: 0.32 } satisfies Parameters<typeof flash>[1];
  return [
    flash("lance", { ...thrust, color, size: [length * 0.36, length] }),
    flash("lance", { ...thrust, color: WHITE, size: [length * 0.16, length * 0.88] }),
  ];
}

/** A ball of fire with stones and smoke. */
export const blast = (size: number): Strokes => [
  flash("glow", { color: GOLD, size: size * 2, scale: [0.5, 1], seconds: 0.45 }),
  each(5, (i) => {
    const [x, y] = [Math.cos(i * 1.26) * size * 0.3, Math.sin(i * 1.26) * size * 0.24];
    return flash("puff", {
      color: SOOT,
      size: size * 0.55,
      x: [x / 2, x * 1.2],
      y: [y / 2, y + size * 0.2],
      scale: [0.6, 1.1],
      at: 0.1,
      seconds: 0.65,
      opacity: 170,
      easing: "quadOut",
    });
  }),
  flash("star", { color: "#ffb030", size: size * 1.6, scale: [0.3, 1], seconds: 0.32 }),
  flash("blast", { size, scale: [0.3, 1], angle: [0, 25], seconds: 0.48, hold: 0.55 }),
  scatter("stone", 7, size * 0.7, { gravityY: -420, spin: [-500, 500], scale: [[0.6, 1.1], 0.7], life: [0.4, 0.6] }),
];

/** A tail behind a shot. */
export const tail = (color: string, length: number, width: number): Strokes => [
  steady("trail", { color, size: [length, width], x: width / 2 - length / 2, scaleY: [1, 0.8], beats: 6, opacity: 220 }),
  steady("trail", { color: WHITE, size: [length * 0.6, width * 0.4], x: width / 4 - length * 0.3, opacity: 200 }),
];

export const embers = (color: string, rate = 24): Spray =>
  rising("spark", rate, 12, { color, size: 0.55, direction: [165, 195], speed: [160, 280], life: [0.2, 0.35] });

export const orb = (color: string, size: number): Look =>
  looping(
    tail(color, size * 3, size),
    steady("glow", { color, size: size * 2.4, scale: [0.9, 1.1], beats: 4 }),
    steady("dot", { color: WHITE, size: size * 0.85 }),
  );

export const greatArrow = (color: string, scale: number): Look =>
  looping(
    tail(color, 100 * scale, 20 * scale),
    steady("glow", { color, size: 46 * scale, x: 14 * scale }),
    steady("arrow", { scale }),
    steady("spark", { color: WHITE, x: 24 * scale, scale: [0.6, 1.1], angle: [0, 360], beats: 5 }),
    embers(color),
  );

export const BEAM = 240;
const along = { x: BEAM / 2 };

/** A beam with a wave that winds around it. */
export const beam = (color: string, width: number, core = WHITE): Look => ({
  ...looping(
    steady("band", { ...along, color, size: [BEAM, width], scaleY: [1, 0.75], beats: 5 }),
    steady("band", { ...along, color: core, size: [BEAM, width * 0.38] }),
    steady("ripple", { ...along, color: core, size: [BEAM, width * 1.2], scaleY: [1, -1], beats: 4 }),
  ),
  length: BEAM,
});

/** Two bolts that flicker in turn. */
export function lightning(place: Stroke, seconds = 0.3): Strokes {
  const flicker = (first: number): Key[] => each(7, (i): Key => [(i * seconds) / 6, i < 6 && i % 2 === first ? 255 : 0, "hold"]);
  return (["bolt_a", "bolt_b"] as const).map((frame, i) => ({ ...steady(frame, place), opacity: flicker(i) }));
}

/** A circle of signs that opens, turns and fades. */
export const seal = (color: string, size: number, seconds = 0.8): Strokes => [
  flash("wave", { color, size: size * 1.08, scale: [0.4, 1], seconds, hold: 0.6 }),
  flash("sigil", { color: WHITE, opacity: 220, size, scale: [0.4, 1], angle: [0, 70], seconds, hold: 0.6 }),
];

/** Light from the ground, in which things rise. */
export const blessing = (color: string, size: number, bit: Shape, bitColor?: string): Strokes => [
  flash("glow", { color, size: size * 1.5, scale: [0.6, 1], opacity: 70, seconds: 0.7 }),
  flash("ring", { color, size: [size * 1.1, size * 0.42], y: [-size * 0.4, size * 0.3], seconds: 0.7, easing: "quadOut" }),
  rising(bit, size / 13, size * 1.05, { color: bitColor, size: 0.5 + size / 180, duration: 0.4, burst: 2, y: -size * 0.1 }),
];

export const healing = (size: number): Look => upright(once(blessing(LEAF, size, "plus")));

/** Flames that keep burning. */
export const fire = (size: number, y: number): Strokes => [
  steady("glow", { color: FIRE, size: size * 2.2, y, scale: [0.9, 1.1], beats: 3, opacity: 150 }),
  [-0.45, 0.45, 0].map((side, i) => {
    const tall = size * (side ? 0.7 : 1);
    return steady("flame", {
      size: [tall * 0.75, tall],
      x: side * size,
      y: y + (tall - size) / 2,
      scaleX: [1.06, 0.9],
      scaleY: [0.88, 1.14],
      beats: 3 + i,
    });
  }),
];

/** Flames that leap up and die down. */
export const flames = (count: number, radius: number, size: number): Strokes => [
  flash("glow", { color: FIRE, size: radius * 4, scale: [0.6, 1], seconds: 0.8, opacity: 120 }),
  each(count, (i) => {
    const { x, y } = spot(i, count, radius);
    return flash("flame", {
      size: [size * 0.75, size],
      x,
      y: [y - size * 0.3, y + size * 0.25],
      scale: [0.3, 1],
      at: i * 0.045,
      seconds: 0.55,
      hold: 0.6,
    });
  }),
  rising("spark", 24, radius * 2, { color: GOLD, size: 0.6, duration: 0.4, speed: [100, 180] }),
];

/** Arrows that fall on a patch. */
export const rain = (color: string, count: number, radius: number): Look =>
  upright(
    once(
      each(count, (i) => {
        const { x, y } = spot(i, count, radius);
        const at = (i / count) * (count > 8 ? 0.55 : 0.25);
        const fall = (from: number, to: number): Key[] => [
          [at, from],
          [at + 0.16, to],
        ];
        return [
          {
            ...flash("trail", { color, size: [90, 14], angle: -105, at, seconds: 0.24, hold: 0.6 }),
            x: fall(x + 62, x + 12),
            y: fall(y + 235, y + 45),
          },
          { ...flash("arrow", { angle: -105, at, seconds: 0.55, hold: 0.75 }), x: fall(x + 56, x + 6), y: fall(y + 212, y + 22) },
          flash("star", { color, size: 44, x, y, scale: [0.4, 1], at: at + 0.16, seconds: 0.22 }),
        ];
      }),
    ),
  );

export const dust = (color: string, count: number, reach: number, size: number, y = 0): Spray =>
  smoke(color, size, { burst: count, speed: [reach, reach * 1.7], y });
