/** The line work all parts of a figure share. */
import { mix, vertical } from "#content/art/paint";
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

export const metal = vertical("#fff3c4", ["#ecbf5c", 0.4], "#a9702c");
export const steel = vertical("#f4f6f6", ["#b9c3c8", 0.45], "#6d7a84");

/** A cloth colour with light from above. */
export function cloth(color: string): string {
  return vertical(mix(color, "#ffffff", 0.2), [color, 0.4], mix(color, "#1d0d10", 0.42));
}

export const lighter = (color: string, share = 0.3): string => mix(color, "#fff4d8", share);
export const darker = (color: string, share = 0.4): string => mix(color, "#1d0d10", share);
