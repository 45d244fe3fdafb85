/** What the generals' own screens show: the camps' sceneries and signs, name plates, class tabs, skill badges, portrait frames. */
import tokens from "#battle/objects/art/tokens";
import { atlas, images, type Picture } from "#content/art/api";
import { lettering, panel, rect, roundButton, star } from "#content/art/kit";
import { cream, gold, qualityColor } from "#content/art/palette";
import { horizontal, mix, picture, shadow, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { skeleton } from "#content/data";
import type { PartKeys } from "#engine/motion/skeleton_data";

const camps = [
  { name: "魏", land: "pass", bright: "#bcd4ee", middle: "#4f76ac", dark: "#182a48" },
  { name: "蜀", land: "cliffs", bright: "#dbe8b4", middle: "#58895a", dark: "#18301e" },
  { name: "吴", land: "river", bright: "#f8cf9c", middle: "#b8502f", dark: "#3a120c" },
  { name: "群", land: "desert", bright: "#e6c6e6", middle: "#80589f", dark: "#2a1638" },
] as const;
type Camp = (typeof camps)[number];

const numbered = <T>(prefix: string, list: readonly T[], draw: (entry: T, i: number) => Picture, first = 1): Record<string, Picture> =>
  Object.fromEntries(list.map((entry, i) => [`${prefix}${String(first + i).padStart(2, "0")}`, draw(entry, i)]));

/** A dais in the camp's land. */
function scenery({ land, middle, dark }: Camp): Picture {
  const [width, height, ground] = [750, 1000, 690];
  const tone = (share: number): string => mix(middle, dark, share);
  const dais = (y: number, rx: number, ry: number, fill: string, line: number) =>
    `<ellipse cx="375" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" stroke="${gold[1]}" stroke-opacity="0.7" stroke-width="${line}"/>`;
  const svg = [
    place(land, { width, height, horizon: ground / height, size: 2.3 }),
    `<rect width="${width}" height="${height}" fill="${vertical([dark, 0, 0.45], [dark, 0.3, 0], [dark, 0.74, 0], ["#1c120e", 0.92, 1])}"/>`,
    // Buttons and their captions stand at both sides.
    `<rect width="${width}" height="${height}" fill="${horizontal([dark, 0, 0.7], [dark, 0.13, 0.6], [dark, 0.24, 0], [dark, 0.76, 0], [dark, 0.87, 0.6], [dark, 1, 0.7])}"/>`,
    dais(826, 232, 50, dark, 2) + dais(810, 226, 46, vertical(tone(0.2), tone(0.7)), 3) + dais(810, 176, 33, "none", 1.5),
  ];
  return picture(width, height, svg.join(""));
}

function campSign({ name, middle, dark }: Camp): Picture {
  const { width, height, svg } = roundButton(88, "", [middle, dark]);
  return picture(width, height, svg + lettering(name, { x: 50, y: 70, size: 58, fill: cream }));
}

const campDrop = ({ bright, middle }: Camp): Picture =>
  picture(26, 26, `<path d="M13 1 L25 13 L13 25 L1 13 Z" fill="${vertical(bright, middle)}" stroke="${gold[0]}" stroke-width="1.6"/>`);

function namePlate(quality: number): Picture {
  const color = qualityColor(quality);
  const shape = (d: number) =>
    `M${6 + d * 1.5} 36 L${40 + d / 2} ${7 + d} H${300 - d / 2} L${334 - d * 1.5} 36 L${300 - d / 2} ${65 - d} H${40 + d / 2} Z`;
  const svg =
    `<path d="${shape(0)}" fill="${vertical(...gold)}" filter="${shadow()}"/>` +
    `<path d="${shape(4)}" fill="${vertical(mix(color, "#2b1a14", 0.25), mix(color, "#2b1a14", 0.68))}"/>` +
    [46, 294].map((x) => star(x, 36, 9, gold[0])).join("");
  return picture(340, 72, svg);
}

const classes = ["shield", "broadsword", "bow-arrow", "handheld-fan"];
const classTabs = numbered("img_hero_paging", classes, (sign) => roundButton(76, sign, ["#5c4636", "#2a1b14"]), 7);
const chosenTabs = Object.fromEntries(
  Object.keys(classTabs).map((name, i) => [`${name}_choose`, roundButton(76, classes[i], ["#e0602f", "#8c1f10"])]),
);

function tag(text: string, tones: readonly string[]): Picture {
  const width = text.length > 1 ? 84 : 36;
  const plate = rect({ x: 1, y: 1, w: width - 2, h: 34, r: 9 }, `fill="${vertical(...tones)}" stroke="${gold[1]}" stroke-width="2"`);
  return picture(width, 36, plate + lettering(text, { x: width / 2, y: 26, size: 23, fill: cream, title: false }));
}
const [ACTIVE, PASSIVE] = [
  ["#c0452c", "#7a1c10"],
  ["#4f7096", "#27405c"],
];

/** The frames that a player chooses among are those that the battle draws. */
const headFrames = tokens
  .flatMap((source) => (source.kind === "atlas" ? Object.entries(source.frames) : []))
  .filter(([name]) => name.startsWith("bg_combat_hero"));

const arrow = picture(
  44,
  52,
  `<path d="M22 2 L42 26 H30 V50 H14 V26 H2 Z" fill="${vertical("#e4ffb0", "#5cb840")}" stroke="#22481c" stroke-width="2"/>`,
);
const arrows = [-40, 0, 40].map((x, i) => ({ name: `arrow${i}`, frame: "arrow", x }));
const rising = (delay: number): PartKeys => ({
  y: [
    [delay, -40, "quartOut"],
    [1.2, 70],
  ],
  opacity: [
    [delay, 0],
    [delay + 0.15, 255],
    [0.9, 255],
    [1.2, 0],
  ],
});

export default [
  ...images("ui/general", numbered("bg_hero_force", camps, scenery)),
  ...images("char/head_bg", Object.fromEntries(headFrames)),
  atlas("ui/general/atlas/general", {
    card_ground: panel("#ffffff", "#ffffff", { radius: 8, line: 0 }),
    ...numbered("img_hero_force", camps, campSign),
    ...numbered("img_camp_drop", camps, campDrop),
    ...numbered("frame_hero_", [4, 5, 8], namePlate, 4),
    ...classTabs,
    ...chosenTabs,
  }),
  atlas(
    "common/atlas/common",
    numbered("img_hero_skilltype", ["主动", "被动", "主", "被"], (text, i) => tag(text, i % 2 ? PASSIVE : ACTIVE)),
  ),
  atlas(
    "common/atlas/array",
    numbered("icon_talent_points", ["一", "二", "三", "四", "五"], (rank) => tag(rank, ACTIVE)),
  ),
  atlas("spine/general/parts", { arrow }),
  skeleton("spine/general/rise", {
    atlas: { $asset: "atlas:spine/general/parts" },
    parts: arrows,
    animations: { up01: { duration: 1.2, parts: Object.fromEntries(arrows.map(({ name }, i) => [name, rising(i === 1 ? 0 : 0.15)])) } },
  }),
];
