/** Gradients and shadows for recipes. Each helper returns a reference to use as `fill`, `stroke` or `filter`. */
import { createHash } from "node:crypto";
import type { Borders, Picture } from "./api";

/** A colour, or [colour, offset 0..1, opacity 0..1]. */
export type Stop = string | readonly [color: string, offset: number, opacity?: number];

const definitions = new Map<string, string>();

/** The id comes from the content, so the same paint is the same definition wherever it is used. */
export function define(markup: (id: string) => string): string {
  const id = `p${createHash("sha256").update(markup("")).digest("hex").slice(0, 10)}`;
  definitions.set(id, markup(id));
  return `url(#${id})`;
}

function stopMarkup(stops: readonly Stop[]): string {
  return stops
    .map((stop, i) => {
      const [color, offset, opacity = 1] = typeof stop === "string" ? [stop, i / Math.max(1, stops.length - 1)] : stop;
      return `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`;
    })
    .join("");
}

/** Top to bottom of the shape it fills. */
export function vertical(...stops: Stop[]): string {
  return define((id) => `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stopMarkup(stops)}</linearGradient>`);
}

/** Left to right of the shape it fills. */
export function horizontal(...stops: Stop[]): string {
  return define((id) => `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="0">${stopMarkup(stops)}</linearGradient>`);
}

/** Upper left to lower right of the shape it fills. */
export function diagonal(...stops: Stop[]): string {
  return define((id) => `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1">${stopMarkup(stops)}</linearGradient>`);
}

/** Between two heights of the picture. Nine-slice frames keep it inside the stretched part, or corners show steps. */
export function between(y1: number, y2: number, ...stops: Stop[]): string {
  return define(
    (id) =>
      `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${y1}" x2="0" y2="${y2}">${stopMarkup(stops)}</linearGradient>`,
  );
}

/** From the centre of the shape to its edge. */
export function radial(...stops: Stop[]): string {
  return define((id) => `<radialGradient id="${id}" cx="0.5" cy="0.5" r="0.5">${stopMarkup(stops)}</radialGradient>`);
}

/** A soft shadow below a shape: `filter="${shadow()}"`. */
export function shadow({ y = 3, blur = 2.5, opacity = 0.45, color = "#1c0d06" } = {}): string {
  return define(
    (id) =>
      `<filter id="${id}" x="-30%" y="-30%" width="160%" height="160%"><feDropShadow dx="0" dy="${y}" stdDeviation="${blur}" flood-color="${color}" flood-opacity="${opacity}"/></filter>`,
  );
}

/**
 * Light from the upper left and shade at the lower right, just inside the outline of what it is put on. Put it on whole
 * limbs, outside of any mirroring.
 */
export function lit({ line = 2.6, light = 3.2, shade = 7, warmth = 0.38, depth = 0.22 } = {}): string {
  return define(
    (id) =>
      `<filter id="${id}" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">` +
      `<feMorphology in="SourceAlpha" operator="erode" radius="${line}" result="inside"/>` +
      `<feOffset in="inside" dx="${light}" dy="${light}" result="lower"/>` +
      `<feFlood flood-color="#fff3d0" flood-opacity="${warmth}"/><feComposite in2="inside" operator="in"/><feComposite in2="lower" operator="out" result="rim"/>` +
      `<feOffset in="inside" dx="${-shade}" dy="${-shade * 0.6}" result="upper"/>` +
      `<feFlood flood-color="#4a1020" flood-opacity="${depth}"/><feComposite in2="inside" operator="in"/><feComposite in2="upper" operator="out" result="dusk"/>` +
      `<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="dusk"/><feMergeNode in="rim"/></feMerge></filter>`,
  );
}

/** A heavier line around a whole figure than the ones inside it. */
export function contour(width = 1.6, color = "#2b1512"): string {
  return define(
    (id) =>
      `<filter id="${id}" x="-5%" y="-5%" width="110%" height="110%" color-interpolation-filters="sRGB">` +
      `<feMorphology in="SourceAlpha" operator="dilate" radius="${width}" result="wider"/>` +
      `<feFlood flood-color="${color}"/><feComposite in2="wider" operator="in" result="edge"/>` +
      `<feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`,
  );
}

/** Blurs a shape: glows and haze. */
export function blur(deviation: number): string {
  return define(
    (id) => `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${deviation}"/></filter>`,
  );
}

/** A finished picture with the paints it uses. One number as borders means all four sides. */
export function picture(width: number, height: number, svg: string, borders?: number | Borders): Picture {
  const used = new Set([...svg.matchAll(/url\(#(\w+)\)/g)].map((match) => match[1]!));
  const defs = [...used].map((id) => definitions.get(id) ?? "").join("");
  const insets = typeof borders === "number" ? { left: borders, top: borders, right: borders, bottom: borders } : borders;
  return { width, height, svg: defs ? `<defs>${defs}</defs>${svg}` : svg, ...(insets && { borders: insets }) };
}

/** Mixes two "#rrggbb" colours; 0 gives the first, 1 the second. */
export function mix(a: string, b: string, share: number): string {
  const channel = (at: number) => {
    const [x, y] = [a, b].map((color) => parseInt(color.slice(at, at + 2), 16)) as [number, number];
    return Math.round(x + (y - x) * share)
      .toString(16)
      .padStart(2, "0");
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
