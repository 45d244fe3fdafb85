/** The strokes that effects are written in: a picture that comes and goes, one that stays, and sprays. */
import type { Layer, Spray } from "#content/effect";
import type { EasingName } from "#engine/motion/easing";
import type { Key } from "#engine/motion/keyframes";
import type { Shape } from "../art/shapes";

export const WHITE = "#fffdf0";
export const GOLD = "#ffb424";
export const FIRE = "#ff7a1c";
export const RED = "#e8382c";
export const JADE = "#1cc088";
export const LEAF = "#6fdc50";
export const VENOM = "#8fd020";
export const ICE = "#48b4f0";
export const VIOLET = "#9c58f8";
export const PINK = "#ff62ac";
export const DUST = "#f0dfbc";
export const SOOT = "#6a5a52";

/** Layers, sprays and lists of both. */
export type Strokes = Layer | Spray | Strokes[];

/** A value, or the way from one to another. */
type Way = number | [from: number, to: number];

export interface Stroke {
  color?: string;
  /** Pixels at scale 1: a side, or width and height. The picture's own by default. */
  size?: number | [number, number];
  x?: Way;
  y?: Way;
  angle?: Way;
  scale?: Way;
  /** Instead of `scale`. */
  scaleX?: Way;
  scaleY?: Way;
  opacity?: number;
}

export interface Timing {
  /** When it comes and how long it stays, in seconds. */
  at?: number;
  seconds?: number;
  /** The share of that time before it begins to fade. */
  hold?: number;
  easing?: EasingName;
}

function layer(frame: Shape, { color, size, opacity, ...ways }: Stroke, keys: (from: number, to: number, of: string) => Key[]): Layer {
  const [w, h] = typeof size === "number" ? [size, size] : (size ?? []);
  const moved = Object.entries(ways).map(([name, way]) => [name, Array.isArray(way) ? keys(way[0], way[1], name) : way]);
  return { frame, color, w, h, opacity, ...Object.fromEntries(moved) };
}

/** A picture that appears at once, moves fast and then slowly, and fades. */
export function flash(frame: Shape, { at = 0, seconds = 0.3, hold = 0.45, easing = "quartOut", ...stroke }: Stroke & Timing): Layer {
  const { opacity = 255 } = stroke;
  const unseen: Key[] = at ? [[0, 0, "hold"]] : [];
  return {
    ...layer(frame, stroke, (from, to) => [
      [at, from, easing],
      [at + seconds, to],
    ]),
    opacity: [...unseen, [at, opacity], [at + seconds * hold, opacity], [at + seconds, 0]],
  };
}

/** Seconds of one round of every looping effect. */
export const ROUND = 1.2;

/** A picture of a looping effect. It turns one way; all else swings there and back so many times a round. */
export function steady(frame: Shape, { beats = 1, ...stroke }: Stroke & { beats?: number } = {}): Layer {
  return layer(frame, stroke, (from, to, of) =>
    of === "angle"
      ? [
          [0, from],
          [ROUND, to],
        ]
      : Array.from({ length: 2 * beats + 1 }, (_, i): Key => [(i * ROUND) / (2 * beats), i % 2 ? to : from, "sineInOut"]),
  );
}

/** A value that runs round a circle, once in a round; `phase` is a share of it. */
export const circling = (phase: number, value: (sin: number, cos: number) => number): Key[] =>
  Array.from({ length: 17 }, (_, i): Key => {
    const angle = (i / 16 + phase) * 2 * Math.PI;
    return [(i / 16) * ROUND, Math.round(value(Math.sin(angle), Math.cos(angle)) * 100) / 100];
  });

type SprayOptions = Partial<Spray> & { size?: number };

/** Bits that fly apart at once, about so far. */
export function scatter(frame: Shape, count: number, reach: number, { size = 1, ...more }: SprayOptions = {}): Spray {
  return {
    frame,
    burst: count,
    life: [0.3, 0.5],
    direction: [0, 360],
    width: reach * 0.6,
    height: reach * 0.6,
    speed: [reach * 1.8, reach * 3],
    angle: [0, 360],
    scale: [[size * 0.7, size * 1.1], size * 0.3],
    opacity: [255, 120],
    ...more,
  };
}

/** Bits that rise from a patch, so many a second; without a `duration` for ever. */
export function rising(frame: Shape, rate: number, width: number, { size = 1, ...more }: SprayOptions = {}): Spray {
  return {
    frame,
    rate,
    burst: 1,
    width,
    height: width / 2,
    life: [0.5, 0.8],
    speed: [60, 100],
    scale: [[size * 0.7, size * 1.1], size * 0.6],
    opacity: [255, 40],
    ...more,
  };
}

/** Clouds that swell and thin out. */
export function smoke(color: string, size: number, more: Partial<Spray>): Spray {
  const look = { angle: [0, 360], spin: [-60, 60], scale: [[size * 0.4, size * 0.6], size], opacity: [210, 0] } satisfies Partial<Spray>;
  return { frame: "puff", color, life: [0.45, 0.75], direction: [0, 360], speed: [30, 70], ...look, ...more };
}

export const each = <T>(count: number, make: (i: number) => T): T[] => Array.from({ length: count }, (_, i) => make(i));

/** The i-th of some points that fill a disc evenly. */
export function spot(i: number, count: number, radius: number): { x: number; y: number } {
  const far = radius * Math.sqrt((((i * 5) % count) + 0.5) / count);
  return { x: Math.round(Math.cos(i * 2.4) * far), y: Math.round(Math.sin(i * 2.4) * far * 0.8) };
}
