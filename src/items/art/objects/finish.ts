/** The last touches of an item's drawing. */
import { body, box, oval } from "#treasures/pictures/pieces/craft";

/** A streak of light on something polished. */
export const shine = (d: string, width = 2.6): string =>
  `<path d="${d}" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A four-pointed glint. */
export const glint = (x: number, y: number, r: number, fill = "#fffbe0"): string =>
  `<path d="M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z" fill="${fill}"/>`;

/** A small coin. */
export const ring = (x: number, y: number, r: number): string => body(oval(x, y, r) + box(x, y - r * 0.25, r * 0.5, r * 0.5));
