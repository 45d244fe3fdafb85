/** What treasures are drawn with. A drawing is 100 high, its x runs from -50 to 50, and `made` gives it its materials. */
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { diagonal } from "#content/art/paint";
import { many } from "#content/art/placing";

/** Light, middle and dark. */
const MATERIALS = {
  bronze: ["#b5dcc0", "#5f9c84", "#2f5a4c"],
  copper: ["#f5c890", "#c07c3c", "#74401c"],
  brass: ["#fff0b0", "#e0a848", "#8c5418"],
  gold: ["#fff6c8", "#eebc4c", "#a86c1c"],
  steel: ["#ffffff", "#c0ccd8", "#6c7c90"],
  iron: ["#a8b0bc", "#626a78", "#30343e"],
  jade: ["#e0ffe0", "#7cd09c", "#2f8860"],
  white: ["#ffffff", "#f2ecd8", "#b8b090"],
  clay: ["#eab48a", "#bc7448", "#7a4024"],
  wood: ["#c89058", "#8e5a2e", "#52301a"],
  oak: ["#ffd898", "#cc8840", "#7c4418"],
  bamboo: ["#fbecb4", "#dcbc6c", "#a07c38"],
  silk: ["#fffaf0", "#f0dcb0", "#c8a870"],
  red: ["#ff8c64", "#cc3420", "#78140c"],
  black: ["#6c6064", "#3a3034", "#1c1618"],
  blue: ["#a8dcff", "#4488d0", "#204488"],
  violet: ["#e0b8ff", "#9860cc", "#502c80"],
  amber: ["#ffe890", "#f09c24", "#b0500c"],
  ice: ["#ffffff", "#b4ecf8", "#58a8d0"],
  pink: ["#fff0e4", "#fca8a0", "#dc5468"],
} as const;
export type Material = keyof typeof MATERIALS;

const EDGE = "#24120c";
const OUTLINE = `stroke="${EDGE}" stroke-width="1.5" stroke-linejoin="round"`;

function dress(svg: string, role: "main" | "trim", material: Material): string {
  const [light, middle, dark] = MATERIALS[material];
  return svg
    .replaceAll(`@${role}Fill`, diagonal(light, [middle, 0.45], dark))
    .replaceAll(`@${role}Flat`, middle)
    .replaceAll(`@${role}Dark`, dark);
}

/** Parts in one material, trimmed with another; what is made already keeps its own. */
export const made = (main: Material, trim: Material, ...parts: string[]): string =>
  dress(dress(parts.join(""), "main", main), "trim", trim);

export const body = (d: string): string => `<path d="${d}" fill="@mainFill" fill-rule="evenodd" ${OUTLINE}/>`;
export const trim = (d: string): string => `<path d="${d}" fill="@trimFill" fill-rule="evenodd" ${OUTLINE}/>`;
export const hollow = (d: string): string => `<path d="${d}" fill="${EDGE}" opacity=".8"/>`;

const stroke = (d: string, color: string, width: number): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** A line cut into the body, and one inlaid with the trim. */
export const etch = (d: string): string => stroke(d, "@mainDark", 1.3);
export const inlay = (d: string): string => stroke(d, "@trimFlat", 1.6);
/** A handle or shaft of the main material, and one of the trim. */
export const rod = (d: string, width = 4): string => stroke(d, EDGE, width + 2.6) + stroke(d, "@mainFlat", width);
export const cord = (d: string, width = 2.5): string => stroke(d, EDGE, width + 2.6) + stroke(d, "@trimFlat", width);

export const oval = (x: number, y: number, rx: number, ry = rx): string =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;
export const box = (x: number, y: number, w: number, h: number): string => `M${x - w / 2} ${y}h${w}v${h}h${-w}Z`;
/** Around the middle of the drawing; with `inner` every other corner is drawn in. */
export const polygon = (corners: number, r: number, inner = r): string =>
  `M${many(corners, (i) => {
    const [angle, far] = [((i + 0.5) * 2 * Math.PI) / corners, i % 2 ? inner : r];
    return `${(far * Math.sin(angle)).toFixed(1)} ${(50 - far * Math.cos(angle)).toFixed(1)} `;
  })}Z`;

/** The outline of what is turned on a wheel, from "radius,height" pairs, top down. */
export function turned(profile: string): string {
  const points = profile.split(" ").map((pair) => pair.split(",").map(Number) as [number, number]);
  const side = (list: typeof points, sign: number): string =>
    `${sign * list[0]![0]} ${list[0]![1]}` +
    many(list.length - 2, (i) => {
      const [[r, y], [nextR, nextY]] = [list[i + 1]!, list[i + 2]!];
      const share = i === list.length - 3 ? 1 : 0.5;
      return `Q${sign * r} ${y} ${sign * (r + (nextR - r) * share)} ${y + (nextY - y) * share}`;
    });
  return `M${side(points, 1)}L${side(points.toReversed(), -1)}Z`;
}

export const both = (svg: string): string => `${svg}<g transform="scale(-1 1)">${svg}</g>`;
export const tilt = (degrees: number, ...parts: string[]): string => `<g transform="rotate(${degrees} 0 50)">${parts.join("")}</g>`;
export const moved = (x: number, y: number, size: number, ...parts: string[]): string =>
  `<g transform="translate(${x} ${y + 50}) scale(${size}) translate(0 -50)">${parts.join("")}</g>`;
export const around = (count: number, svg: string): string => many(count, (i) => tilt((360 * i) / count, svg));

/** A band of thunder pattern. */
export const fret = (y: number, count: number): string => inlay(many(count, (i) => `M${(i - count / 2) * 9 + 1} ${y + 6}v-6h7v6h-4v-3`));
export const studs = (y: number, count: number, step = 8, r = 1.8): string =>
  many(count, (i) => trim(oval((i - (count - 1) / 2) * step, y, r)));
/** The glaring beast of the old bronzes. */
export const mask = (y: number): string => both(inlay(`M1 ${y + 9}v-13q8 -7 16 -2q2 5 -4 5M5 ${y + 9}h9l3 -5`) + trim(oval(7, y + 1, 2.6)));
export const tassel = (x: number, y: number): string =>
  made("red", "gold", rod(`M${x} ${y}v6`, 1), body(`M${x - 2} ${y + 7}l-3 14h10l-3 -14Z`), trim(oval(x, y + 7, 2.6)));
export const flame = (x: number, y: number, size = 1): string =>
  moved(x, y - 50, size, made("amber", "red", body("M0 50c-9 -2 -6 -10 1 -17c0 6 9 14 -1 17Z")));
export const writing = (text: string, x: number, y: number, size: number, fill = EDGE): string =>
  many(text.length, (i) => lettering(text[i]!, { x, y: y + size * (i + 0.85), size, fill }));

/** A creature or plant of the icon set, inlaid around a point. */
export const motif = (name: string, y: number, size: number): string =>
  icon(name, { x: -size / 2, y: y - size / 2, size, color: "@trimFlat" });
/** The same carved in the round. */
export function carving(name: string, y = 50, size = 88): string {
  const place = { x: -size / 2, y: y - size / 2, size };
  return `<g stroke="${EDGE}" stroke-width="${1600 / size}" stroke-linejoin="round">${icon(name, { ...place, color: EDGE })}</g>${icon(name, { ...place, color: "@mainFill" })}`;
}
/** The carved stand of a showpiece. */
export const stand = (): string => made("wood", "gold", body("M-28 84h56l4 11h-9l-3 -4h-40l-3 4h-9Z"), inlay("M-22 87.500h44"));
