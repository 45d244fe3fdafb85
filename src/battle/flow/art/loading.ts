/** The three kingdoms' banners that close over the screen; side by side they cover it. */
import { image, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { cream, gold, ink } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { cloud } from "#content/art/scenery";

const [width, height] = [252, 1624];
const middle = width / 2;
/** Where the army stands, and where its shadow has faded into the cloth. */
const [GROUND, FADED] = [1136, 1330];
const HEM = 64;

/** A third of the burning fleet, and an army on the shore, in shadow. */
function army(seed: number): string {
  const spears = Array.from({ length: 14 }, (_, i) => {
    const [x, top] = [8 + i * 18, 1046 + ((i * 7 + seed * 5) % 4) * 9];
    return (
      `<path d="M${x} 1140 L${x + 9} ${top} l-3 1 l5 -17 l2 17 l-2 -1 L${x + 2} 1140 Z"/>` +
      `<circle cx="${x - 5}" cy="${top + 56}" r="6.5"/><path d="M${x - 16} 1160 V${top + 72} q11 -14 22 0 V1160 Z"/>`
    );
  });
  const [top, high] = [800, GROUND - 800];
  const fleet = place("redcliffs", { width: 3 * width, height: high, horizon: 0.66, size: 1.8 });
  const fade = vertical(["#fff", 0.1, 0], ["#fff", 0.5, 1]);
  return (
    `<mask id="cloth"><rect width="${width}" height="${high}" fill="${fade}"/></mask>` +
    `<g transform="translate(0 ${top})"><g mask="url(#cloth)"><g transform="translate(${(1 - seed) * width} 0)">${fleet}</g></g></g>` +
    `<g fill="${ink[1]}">${spears.join("")}</g>` +
    `<rect y="${GROUND}" width="${width}" height="${FADED - GROUND}" fill="${vertical(ink[1], [ink[1], 0.15], [ink[1], 1, 0])}"/>`
  );
}

/** A braid with a fringe. It is the last that is seen of the banner that rises. */
function hem(): string {
  const top = height - HEM;
  const threads = Array.from({ length: width / 6 }, (_, i) => `M${3 + i * 6} ${top + 14} V${height}`);
  return (
    `<path d="${threads.join(" ")}" stroke="${gold[1]}" stroke-width="4"/>` +
    `<rect y="${top}" width="${width}" height="16" fill="${vertical(...gold)}"/>`
  );
}

function cloth(light: string, dark: string, beast: string, seed: number): Picture {
  const edges = [9, width - 9].map((x) => `<path d="M${x} 0 V${height}" stroke="${gold[1]}" stroke-width="3"/>`);
  const teeth = Array.from({ length: 65 }, (_, i) => `M11 ${i * 24} l11 12 l-11 12 Z M${width - 11} ${i * 24} l-11 12 l11 12 Z`);
  const folds = horizontal(["#000", 0, 0.42], ["#000", 0.16, 0.04], ["#fff", 0.42, 0.07], ["#000", 0.74, 0.06], ["#000", 1, 0.42]);
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical(dark, [light, 0.3], [light, 0.48], [dark, 0.72], [dark, 0.8], [light, 0.96], light)}"/>`,
    `<rect width="${width}" height="${height}" fill="${folds}"/>`,
    army(seed),
    `<path d="${teeth.join(" ")}" fill="${gold[1]}" opacity="0.35"/>`,
    ...edges,
    cloud(34, 226 + seed * 16, 150, cream, 0.2),
    cloud(74, 352 - seed * 12, 140, cream, 0.16),
    `<circle cx="${middle}" cy="540" r="150" fill="${radial([gold[0], 0, 0.5], [gold[0], 1, 0])}"/>`,
    `<circle cx="${middle}" cy="540" r="92" fill="${vertical(...ink)}" stroke="${vertical(...gold)}" stroke-width="7" filter="${shadow()}"/>`,
    `<circle cx="${middle}" cy="540" r="80" fill="none" stroke="${gold[1]}" stroke-width="1.5" opacity="0.7"/>`,
    `<g opacity="0.5">${icon(beast, { x: middle - 82, y: 690, size: 164, color: gold[1] })}</g>`,
    hem(),
  ];
  return picture(width, height, svg.join(""));
}

const name = (text: string): Picture => picture(140, 140, lettering(text, { x: 70, y: 112, size: 124, fill: vertical(gold[0], gold[1]) }));

export default [
  image("battle/loading/banner_wei", cloth("#35608f", "#172a47", "tiger-head", 1)),
  image("battle/loading/banner_shu", cloth("#3f7f4e", "#173824", "sea-dragon", 2)),
  image("battle/loading/banner_wu", cloth("#a8351f", "#4d110b", "eagle-emblem", 3)),
  image("battle/loading/name_wei", name("魏")),
  image("battle/loading/name_shu", name("蜀")),
  image("battle/loading/name_wu", name("吴")),
];
