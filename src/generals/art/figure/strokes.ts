/** The line work all parts of a figure share. */
import { lit, mix, vertical } from "#content/art/paint";
import { ink } from "./look";

/** A filled outline in ink. */
export function shape(d: string, fill: string, line = 3, edge = ink): string {
  return `<path d="${d}" fill="${fill}" stroke="${edge}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"/>`;
}

/** A line without filling. */
export function stroke(d: string, color: string, line = 3, opacity = 1): string {
  return `<path d="${d}" fill="none" stroke="${color}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"${opacity < 1 ? ` stroke-opacity="${opacity}"` : ""}/>`;
}

/** A flat area without an outline, for light and shade. */
export function tone(d: string, fill: string, opacity = 1): string {
  return `<path d="${d}" fill="${fill}" fill-opacity="${opacity}"/>`;
}

export function disc(x: number, y: number, r: number, fill: string, line = 3, edge = ink): string {
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" stroke="${edge}" stroke-width="${line}"/>`;
}

/** The same path on the other side of x = 0. */
export function both(svg: string): string {
  return `${svg}<g transform="scale(-1 1)">${svg}</g>`;
}

export function at(x: number, y: number, svg: string, { turn = 0, scale = 1 } = {}): string {
  return `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ""}${scale === 1 ? "" : ` scale(${scale})`}">${svg}</g>`;
}

type Point = readonly [x: number, y: number];
const short = (value: number): number => Math.round(value * 10) / 10;

/** A soft line through all points. */
export function through(points: readonly Point[], closed = false): string {
  const count = points.length;
  const at = (i: number): Point => (closed ? points[(i + count) % count]! : points[Math.max(0, Math.min(count - 1, i))]!);
  const steps = Array.from({ length: closed ? count : count - 1 }, (_, i) => {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const bend = [0, 1].map((k) => short(from[k]! + (to[k]! - before[k]!) / 6));
    const meet = [0, 1].map((k) => short(to[k]! - (after[k]! - from[k]!) / 6));
    return `C${bend} ${meet} ${to.map(short)}`;
  });
  return `M${points[0]!.map(short)} ${steps.join(" ")}${closed ? " Z" : ""}`;
}

/** The outline of a limb whose half width is given at each joint. */
export function limb(...joints: readonly (readonly [x: number, y: number, half: number])[]): string {
  const side = (sign: number) =>
    joints.map(([x, y, half], i): Point => {
      const [fromX, fromY] = joints[i - 1] ?? joints[i]!;
      const [toX, toY] = joints[i + 1] ?? joints[i]!;
      const length = Math.hypot(toX - fromX, toY - fromY) || 1;
      return [x - (sign * half * (toY - fromY)) / length, y + (sign * half * (toX - fromX)) / length];
    });
  return through([...side(1), ...side(-1).reverse()], true);
}

/** A part of a figure with light from the upper left. */
export const lighted = (svg: string): string => svg && `<g filter="${lit()}">${svg}</g>`;

export const metal = vertical("#fff3c4", ["#ecbf5c", 0.4], "#a9702c");
export const steel = vertical("#f4f6f6", ["#b9c3c8", 0.45], "#6d7a84");

/** A cloth colour with light from above. */
export function cloth(color: string): string {
  return vertical(mix(color, "#ffffff", 0.2), [color, 0.4], mix(color, "#1d0d10", 0.42));
}

/** The shaded side of skin is warm, not grey. */
export const flushed = (skin: string, share = 0.3): string => mix(skin, "#b8452a", share);
export const lighter = (color: string, share = 0.3): string => mix(color, "#fff4d8", share);
export const darker = (color: string, share = 0.4): string => mix(color, "#1d0d10", share);
