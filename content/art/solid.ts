/** What makes a drawing a thing that lies there: an ink contour, light from the upper left, shade at the lower right and a shadow. */
import { icon } from "./icons";
import { islands } from "./islands";
import { define, diagonal, mix } from "./paint";

const INK = "#24120c";
/** From which share of the largest piece on a piece is of the main material. */
const SMALL = 0.4;

const LIGHT =
  `<feMorphology in="SourceAlpha" operator="erode" radius="1.4" result="inside"/><feOffset in="inside" dx="2" dy="2.2" result="lower"/>` +
  `<feFlood flood-color="#fff8e0" flood-opacity="0.62"/><feComposite in2="inside" operator="in"/><feComposite in2="lower" operator="out" result="rim"/>` +
  `<feOffset in="inside" dx="-3.6" dy="-3.6" result="upper"/>` +
  `<feFlood flood-color="#2a0818" flood-opacity="0.3"/><feComposite in2="inside" operator="in"/><feComposite in2="upper" operator="out" result="dusk"/>`;
const SHADOW =
  `<feOffset in="wide" dx="1.4" dy="3" result="far"/>` +
  `<feFlood flood-color="${INK}" flood-opacity="0.5"/><feComposite in2="far" operator="in" result="shadow"/>`;

/**
 * For a whole drawing of 100 units. The shadow has a hard edge: a soft one would take a quarter of the picture's bytes.
 * Small pictures go without it and need a heavier line.
 */
export const solid = ({ line = 1.2, shadow = true } = {}): string =>
  define(
    (id) =>
      `<filter id="${id}" x="-20%" y="-20%" width="140%" height="145%" color-interpolation-filters="sRGB">${LIGHT}` +
      `<feGaussianBlur in="SourceAlpha" stdDeviation="${line}"/><feComponentTransfer result="wide"><feFuncA type="linear" slope="9" intercept="-0.9"/></feComponentTransfer>` +
      `<feFlood flood-color="${INK}"/><feComposite in2="wide" operator="in" result="edge"/>${shadow ? SHADOW : ""}` +
      `<feMerge>${shadow ? `<feMergeNode in="shadow"/>` : ""}<feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/>` +
      `<feMergeNode in="dusk"/><feMergeNode in="rim"/></feMerge></filter>`,
  );

/** Closes the fine gaps of a symbol, so that its lines are cut into a thing instead of letting the cell through. */
const closed = (): string =>
  define(
    (id) =>
      `<filter id="${id}" x="-20%" y="-20%" width="140%" height="140%"><feMorphology operator="dilate" radius="4"/><feMorphology operator="erode" radius="3.6"/></filter>`,
  );

const tonesOf = (tint: string): string =>
  diagonal(mix(tint, "#fffdf0", 0.72), [mix(tint, "#ffffff", 0.18), 0.5], mix(tint, "#3a1018", 0.3));

/** Any symbol of the icon set as a thing, in 100 units around x = 0; its small separate pieces may be of another material. */
export function cast(symbol: string, tint: string, fittings?: string): string {
  const place = { x: -46, y: 4, size: 92 };
  const whole = icon(symbol, { ...place, color: tonesOf(tint) });
  const pieces = (_: string, d: string): string =>
    islands(d)
      .map(({ d, share }) => `<path fill-rule="evenodd" fill="${tonesOf(share < SMALL ? fittings! : tint)}" d="${d}"/>`)
      .join("");
  return (
    `<g filter="${closed()}">${icon(symbol, { ...place, color: mix(tint, INK, 0.72) })}</g>` +
    (fittings ? whole.replace(/<path[^>]* d="([^"]+)"[^>]*>/g, pieces) : whole)
  );
}
