/** The little geometry that a horse is drawn with. Y points down, angles are degrees, clockwise. */
export type Point = readonly [x: number, y: number];
export type Curve = readonly [Point, Point, Point, Point];

/** Where a bone lies: the place of its joint, and how it is turned. */
export interface Joint {
  at: Point;
  angle: number;
}

export const xy = ([x, y]: Point): string => `${x.toFixed(1)} ${y.toFixed(1)}`;
export const plus = (a: Point, b: Point, times = 1): Point => [a[0] + b[0] * times, a[1] + b[1] * times];

export function turned([x, y]: Point, angle: number): Point {
  const [sin, cos] = [Math.sin((angle * Math.PI) / 180), Math.cos((angle * Math.PI) / 180)];
  return [x * cos - y * sin, x * sin + y * cos];
}

/** A point of a bone, seen from outside. */
export const onBone = ({ at, angle }: Joint, point: Point): Point => plus(at, turned(point, angle));
export const placing = ({ at, angle }: Joint): string => `transform="translate(${xy(at)}) rotate(${angle.toFixed(1)})"`;
export const placed = (joint: Joint, svg: string): string => `<g ${placing(joint)}>${svg}</g>`;

export function along(curve: Curve, t: number): Point {
  const weights = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
  return curve.reduce((sum, point, i) => plus(sum, point, weights[i]), [0, 0]);
}

/** The direction in which a curve runs. */
export function heading(curve: Curve, t: number): number {
  const [x, y] = plus(along(curve, t + 0.01), along(curve, t - 0.01), -1);
  return (Math.atan2(y, x) * 180) / Math.PI;
}

export const many = (count: number, draw: (i: number, share: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i, i / Math.max(1, count - 1))).join("");

/** The same scatter at every build, from 0 to 1. */
export const scatter = (i: number, seed: number): number => Math.abs(Math.sin(i * 127.1 + seed * 311.7) * 43758.5453) % 1;

export const INK = "#24130c";
export const line = (d: string, color: string, width: number, more = ""): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/** A filled shape with an inked edge. */
export const shape = (d: string, fill: string, edge = 1.3): string =>
  `<path d="${d}" fill="${fill}" stroke="${INK}" stroke-width="${edge}" stroke-linejoin="round"/>`;
export const disc = (at: Point, r: number, fill: string, edge = 1): string =>
  `<circle transform="translate(${xy(at)})" r="${r}" fill="${fill}" stroke="${INK}" stroke-width="${edge}"/>`;
