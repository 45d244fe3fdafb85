/** Puts many small things into a scene. */

/** The same scatter at every build, from 0 to 1. */
export const scatter = (i: number, seed: number): number => Math.abs(Math.sin(i * 127.1 + seed * 311.7) * 43758.5453) % 1;

export const many = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

export const at = (x: number, y: number, size: number, svg: string): string =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) scale(${size.toFixed(2)})">${svg}</g>`;
