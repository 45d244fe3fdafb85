/** The feature preview: its calendar's cells and bars, and a picture for each feature to come. */
import { atlas, images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { rect } from "#content/art/kit";
import { between, horizontal, picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { place, type PlaceName } from "#content/art/places/place";
import { previews } from "../tables/lock_pre";
import { events } from "../tables/prediction";

const [width, height] = [128, 88];

function cell(fill: string, edge: string, h = height): Picture {
  return picture(width, h, rect({ x: 1, y: 1, w: width - 2, h: h - 2, r: 8 }, `fill="${fill}" stroke="${edge}" stroke-width="2"`), 12);
}

/** A bar of the calendar; it is stretched over the days that the event runs. */
function bar(tones: readonly string[], line: string): Picture {
  const svg =
    rect({ x: 0, y: 0, w: width, h: height, r: 12 }, `fill="${line}"`) +
    rect({ x: 3, y: 3, w: width - 6, h: height - 6, r: 9 }, `fill="${between(12, height - 12, ...tones)}"`) +
    rect({ x: 7, y: 6, w: width - 14, h: 16, r: 7 }, `fill="#fff" fill-opacity="0.16"`);
  return picture(width, height, svg, 18);
}

/** Where the features of the preview lead, in their table's order. */
const LANDS: PlaceName[] = [
  ...(["fields", "desert", "camp", "fields", "palace", "camp", "mine", "stars", "cliffs", "desert"] as const),
  ...(["council", "river", "pass", "jungle", "summit", "lake", "desert", "mine", "street", "redcliffs"] as const),
];

/** Behind a feature's name and gift: its sign before the land to which it leads. */
function banner(symbol: string, index: number): Picture {
  const [w, h, land] = [600, 141, 146];
  const [light, deep] = ["#fbf1da", "#ecdab2"];
  const svg = [
    rect({ x: 0, y: 0, w, h, r: 12 }, `fill="${vertical(...gold)}"`),
    `<clipPath id="preview"><rect x="3" y="3" width="${w - 6}" height="${h - 6}" rx="9"/></clipPath><g clip-path="url(#preview)">`,
    `<svg width="${land}" height="${h}">${place(LANDS[index]!, { width: land, height: h, focus: 0.5, horizon: 0.7, size: 0.74 })}</svg>`,
    `<rect width="${land}" height="${h}" fill="${horizontal(["#2a100c", 0, 0.5], ["#2a100c", 0.5, 0.34], ["#2a100c", 0.8, 0])}"/>`,
    `<rect x="${land - 64}" width="64" height="${h}" fill="${horizontal([light, 0, 0], [light, 1, 1])}"/>`,
    `<rect x="${land - 1}" width="${w - land + 1}" height="${h}" fill="${horizontal(light, deep)}"/>`,
    icon(symbol, { x: 24, y: 34, size: 72, color: "#fff8e4" }),
    `</g>`,
  ];
  return picture(w, h, svg.join(""));
}

/** Where the events of the calendar take place. */
const SCENES: Record<number, PlaceName> = {
  1001: "bamboo",
  1002: "street",
  1003: "council",
  1004: "mine",
  1005: "stars",
  1006: "desert",
  1007: "orchard",
  1008: "fields",
  1009: "pass",
  1010: "lake",
  1011: "market",
  1012: "jungle",
  1013: "camp",
  1014: "palace",
  2001: "redcliffs",
  2002: "camp",
  2003: "desert",
  2004: "mine",
};

/** At the head of an event's bar; its name lies on it. */
function vignette(where: PlaceName): Picture {
  const [w, h] = [122, 72];
  const shape = { x: 0, y: 0, w, h, r: 8 };
  const scene = place(where, { width: w, height: h, horizon: 0.72, size: 0.5 });
  return picture(
    w,
    h,
    `<clipPath id="bar">${rect(shape, "")}</clipPath><g clip-path="url(#bar)">${scene}${rect(shape, `fill="#2a100c" fill-opacity="0.4"`)}</g>`,
  );
}

export default [
  atlas("ui/func_preview/atlas/func_preview", Object.fromEntries(events.map(([id]) => [`place_${id}`, vignette(SCENES[id]!)]))),
  atlas("ui/func_preview/atlas/func_preview", {
    bg_function_02: cell("#f3e4c2", "#d9c294"),
    bg_function_04: cell("#e0cb9c", "#c3a56c", 72),
    bg_function_05: cell("#ffd98a", "#bd4408", 72),
    frame_function_01: bar(["#a89a86", "#857766"], "#5f5346"),
    frame_function_02: bar(["#9aa396", "#758070"], "#525c4e"),
    frame_function_03: bar(["#d0633c", "#97321c"], "#f0c26a"),
    frame_function_04: bar(["#5f9a80", "#2f6450"], "#f0c26a"),
  }),
  ...images("ui/func_preview/icon", Object.fromEntries(previews.map(([, , symbol], i) => [`preview_${i + 1}`, banner(symbol, i)]))),
];
