/** The pictures behind offers: a landscape above, which fades into a dark ground for texts and rewards. */
import type { Picture } from "#content/art/api";
import { goldEdge, lettering, rect } from "#content/art/kit";
import { between, blur, horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { luckyCloud } from "#families/art/families";
import { offering } from "#generals/art/figure/offering";
import { everyone } from "#generals/art/generals";
import { drawingOf } from "#items/art/objects/objects";
import type { LightName } from "#content/art/places/light";
import { lightOf, place, type PlaceName } from "#content/art/places/place";

function wreath(x: number, y: number, r: number): string {
  const at = (angle: number) => `${(x + r * Math.cos(angle)).toFixed(1)} ${(y + r * Math.sin(angle)).toFixed(1)}`;
  const rays = Array.from({ length: 16 }, (_, i) => `M${x} ${y} L${at((i * Math.PI) / 8)} L${at(((i + 0.45) * Math.PI) / 8)} Z`);
  return `<path d="${rays.join(" ")}" fill="${radial(["#fff1c6", 0, 0.8], ["#fff1c6", 1, 0])}"/>`;
}

const placed = (item: string, x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y - size / 2}) scale(${size / 100})">${drawingOf(item)}</g>`;

/** An item in a wreath of rays. */
export const emblem = (item: string, x: number, y: number, size: number): string => wreath(x, y, size * 0.85) + placed(item, x, y, size);

/** A general who holds out an item, from head to waist on a picture of this height, or whole. */
export function presenter(who: string, item: string, x: number, height: number, whole = false, rays = true): string {
  const scale = height / (whole ? 590 : 400);
  const shade = `<ellipse cy="536" rx="108" ry="15" fill="#1c0d06" opacity=".4"/>`;
  return (
    (rays ? wreath(x, height * 0.45, height * 0.66) : "") +
    `<svg width="${x + 300}" height="${height}"><g transform="translate(${x} ${22 * scale}) scale(${scale})">${whole ? shade : ""}${offering(everyone[who]!, drawingOf(item))}</g></svg>`
  );
}

const INK = "#2a0e06";

/** Brush words in gold, in a shade of their own, so that they can be read before any place. */
export const slogan = (text: string, x: number, y: number, size: number): string =>
  `<g fill-opacity=".7" stroke-opacity=".7" filter="${blur(size / 12)}">${lettering(text, { x, y, size, fill: INK, edge: INK, line: size / 3 })}</g>` +
  lettering(text, { x, y, size, fill: vertical("#fffbe6", "#ffd873"), edge: INK, line: Math.max(5, size / 7) });

/** Clouds in gold line on the dark ground below a landscape, and a glow at its foot. */
function ground(width: number, height: number, horizon: number): string {
  if (height < horizon * 1.3) return "";
  const rows = Math.floor((height - horizon * 1.15) / 130);
  const clouds = Array.from({ length: rows * 3 }, (_, i) => {
    const [row, column] = [Math.floor(i / 3), i % 3];
    const [x, y] = [(column - 0.25 + (row % 2) * 0.5) * (width / 2.6), horizon * 1.12 + row * 130];
    return `<path d="${luckyCloud}" transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${0.9 + (i % 2) * 0.3})"/>`;
  });
  return (
    `<ellipse cx="${width / 2}" cy="${height}" rx="${width * 0.7}" ry="${(height - horizon) * 0.6}" fill="${radial(["#ffb870", 0, 0.3], ["#ffb870", 1, 0])}"/>` +
    `<g fill="none" stroke="${gold[1]}" stroke-opacity="0.16" stroke-width="3" stroke-linecap="round">${clouds.join("")}</g>`
  );
}

interface Scenic {
  /** Where the place's middle stands and its ground begins, as shares of the place. */
  focus?: number;
  horizon?: number;
  /** How high the place is; darkness lies below it. */
  land?: number;
  /** The middle of the words, which get a shade behind them. */
  words?: number;
  front?: string;
  light?: LightName | undefined;
}

/** An offer before a real place: `scenic(660, 170, "river", { words: 410, front: slogan(...) })`. */
export function scenic(width: number, height: number, where: PlaceName, options: Scenic = {}): Picture {
  const { focus = 0.8, horizon = 0.7, land = height, words, front = "", light } = options;
  const box = { x: 0, y: 0, w: width, h: height, r: 14 };
  const { dark, lamps } = lightOf(where, light);
  // A bright sky would only turn grey under more.
  const depth = lamps ? 0.5 : 0.3;
  const shade = horizontal([dark, 0, 0], [dark, 0.28, depth], [dark, 0.72, depth], [dark, 1, 0]);
  const reach = Math.min(land, 280) * 1.35;
  const floor = mix(dark, "#180c0c", 0.4);
  // The two who walk in the orchard would look out from behind the presenter or the gift.
  const scene =
    place(where, { width, height: land, focus, horizon, light, bare: where === "orchard" }) +
    (words === undefined ? "" : `<rect x="${words - reach}" width="${2 * reach}" height="${land}" fill="${shade}"/>`) +
    (land < height
      ? rect({ ...box, y: land * 0.7, h: height - land * 0.7 }, `fill="${between(land * 0.7, land, [floor, 0, 0], [floor, 1, 1])}"`) +
        ground(width, height, land)
      : "");
  // Who stands before the landscape is cut off at the waist, and goes into the dark there.
  const foot =
    height > land * 1.3
      ? `<rect y="${land * 0.8}" width="${width}" height="${land * 0.32}" fill="${vertical([floor, 0, 0], [floor, 0.62], [floor, 1])}"/>`
      : "";
  // Two groups: a figure's filters need a group that ends with its frame.
  const framed = (part: string) => `<g clip-path="url(#poster)">${part}</g>`;
  return picture(
    width,
    height,
    `<clipPath id="poster">${rect(box, "")}</clipPath>${framed(scene)}${framed(front + foot)}${goldEdge(box, 3)}`,
  );
}

/** A banner or sheet with words at the left and a presenter at the right; the place is `land` high. */
export const poster = (width: number, height: number, land: number, where: PlaceName, front = "", light?: LightName): Picture =>
  scenic(width, height, where, { land: Math.min(land, height), focus: 0.6, words: width * 0.32, front, light });

/** The banner of a welfare page: its words at the left, and at the right a presenter or room for a gift. */
export function welfareBanner(where: PlaceName, title: string, line?: string, front = ""): Picture {
  const words = line ? slogan(title, 216, 122, 72) + slogan(line, 216, 180, 36) : slogan(title, 216, 134, 68);
  return poster(684, 220, 220, where, words + front);
}
