/** The night before the tomb, as the gate and the teams' camp share it. */
import { icon } from "#content/art/icons";
import { between, radial, vertical } from "#content/art/paint";
import { cloud, mist, range, sun } from "#content/art/scenery";

/**
 * Width and height of the whole picture; nightSky fills this area and spreads its stars over the
 * full width.
 */
export const [W, H] = [750, 1624];

/**
 * Joins the drawn pieces without a separator into one run of SVG; a count of 0 gives an empty
 * string.
 */
export const repeat = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

/** Evenly scattered numbers from 0 to 1. */
export const scatter = (i: number, seed: number): number => Math.abs(Math.sin(i * 12.9898 + seed * 78.233) * 43758.5453) % 1;

/**
 * The light falls off in two steps: at 45% of the radius 40% of the opacity is left, at the rim
 * none. With opacity 0.5 that is 0.2, then 0.
 */
export const glow = (x: number, y: number, rx: number, ry: number, color: string, opacity: number): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${radial([color, 0, opacity], [color, 0.45, opacity * 0.4], [color, 1, 0])}"/>`;

/** Stars, moon and far peaks down to the horizon. */
export function nightSky(horizon: number, [moonX, moonY]: [number, number]): string {
  // Each property has its own seed, so place, size and brightness don't follow one another, and
  // star i comes out the same on every run. The factor 0.8 keeps stars out of the lowest fifth
  // above the horizon.
  const star = (i: number): string =>
    `<circle cx="${scatter(i, 1) * W}" cy="${scatter(i, 2) * horizon * 0.8}" r="${0.8 + scatter(i, 3) * 1.4}" fill="#fff3d6" opacity="${0.3 + scatter(i, 4) * 0.6}"/>`;
  // Heights alternate between 190 and 140.
  const peaks = [40, 250, 480, 720].map((x, i) => ({ x, height: 190 - 50 * (i % 2), reach: 230 }));
  return (
    `<rect width="${W}" height="${H}" fill="${between(horizon * 0.2, horizon, "#141a33", "#33406e", "#8a7486")}"/>` +
    repeat(90, star) +
    sun(moonX, moonY, 44, "#f4ecd0") +
    cloud(moonX - 130, moonY + 34, 220, "#b9c2e0", 0.35) +
    range(peaks, { width: W, base: horizon, bottom: H, fill: "#39416a" }) +
    mist(W, horizon - 100, 150, "#a9b2d6", 0.3)
  );
}

/** Flames that stand on y. */
export function flames(x: number, y: number, size: number): string {
  // The path has its foot at the origin and its tip at -104, so dividing by 100 makes a tongue
  // about as high as size, and scaling leaves the foot on y.
  const tongue = (scale: number, fill: string): string =>
    `<path transform="translate(${x} ${y}) scale(${(size * scale) / 100})" fill="${fill}" d="M0 0 C-44 0 -46 -34 -28 -62 C-26 -50 -20 -44 -15 -42 C-20 -66 -6 -84 6 -104 C8 -80 22 -72 24 -52 C30 -56 33 -62 33 -70 C50 -36 42 0 0 0 Z"/>`;
  return (
    glow(x, y - size * 0.4, size * 2.4, size * 2.4, "#ffb04a", 0.5) + tongue(1, vertical("#f0a030", "#d6402c")) + tongue(0.6, "#ffe08a")
  );
}

/**
 * Centres the tree on x and puts its lower edge on foot.
 */
export const pine = (x: number, foot: number, size: number, color = "#141b26"): string =>
  icon("pine-tree", { x: x - size / 2, y: foot - size, size, color });
