import { horizontal, vertical } from "#content/art/paint";
import { many } from "#content/art/placing";

/** Lattice between two lacquered pillars, behind all of the treasure house: 750 x 1624. */
export const wall = (): string =>
  `<rect width="750" height="1624" fill="${vertical("#3a1c10", ["#4c2814", 0.3], "#1c0e08")}"/>` +
  `<path d="${many(11 * 23, (i) => `M${(i % 11) * 75} ${Math.floor(i / 11) * 75 - 37.5}l37.500 37.500l-37.500 37.500l-37.500 -37.500Zm-14 23.500h28v28h-28Z`)}" fill="none" stroke="#c8884a" stroke-opacity=".13" stroke-width="3"/>` +
  many(2, (i) => `<rect x="${i * 728}" width="22" height="1624" fill="${horizontal("#5e140d", "#a8351f", "#5e140d")}"/>`);
