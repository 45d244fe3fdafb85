/** What the generals' own screens show: the camps' sceneries and signs, name plates, class tabs, skill badges, portrait frames. */
import tokens from "#battle/objects/art/tokens";
import { atlas, images, type Picture } from "#content/art/api";
import { lettering, panel, rect, roundButton, star } from "#content/art/kit";
import { cream, gold, qualityColor } from "#content/art/palette";
import { mix, picture, shadow, vertical } from "#content/art/paint";
import { birds, cloud, gate, haze, mist, pagoda, range, sun } from "#content/art/scenery";
import { skeleton } from "#content/data";
import type { PartKeys } from "#engine/motion/skeleton_data";

const camps = [
  { name: "魏", bright: "#bcd4ee", middle: "#4f76ac", dark: "#182a48" },
  { name: "蜀", bright: "#dbe8b4", middle: "#58895a", dark: "#18301e" },
  { name: "吴", bright: "#f8cf9c", middle: "#b8502f", dark: "#3a120c" },
  { name: "群", bright: "#e6c6e6", middle: "#80589f", dark: "#2a1638" },
] as const;
type Camp = (typeof camps)[number];

const numbered = <T>(prefix: string, list: readonly T[], draw: (entry: T, i: number) => Picture, first = 1): Record<string, Picture> =>
  Object.fromEntries(list.map((entry, i) => [`${prefix}${String(first + i).padStart(2, "0")}`, draw(entry, i)]));

/** A river ship with two battened sails, 100 units wide at size 100; `x` is its middle and `y` its waterline. */
function junk(x: number, y: number, size: number, color: string, light: string): string {
  const sail = (at: number, scale: number) =>
    `<g transform="translate(${at} -16) scale(${scale})"><path d="M-1 4 V-92 H1 V4 Z M-10 -74 L16 -88 Q34 -48 30 -6 L-13 -4 Z"/>` +
    `<path d="M-10 -60 L23 -70 M-11 -46 L28 -53 M-12 -32 L30 -37 M-12 -18 L31 -21" stroke="${light}" stroke-width="1.4"/></g>`;
  const hull = `<path d="M-52 -24 Q-30 -13 26 -15 V-26 H52 Q48 -6 34 0 H-30 Q-44 -6 -52 -24 Z"/>`;
  return `<g transform="translate(${x} ${y}) scale(${size / 100})" fill="${color}">${hull}${sail(2, 1)}${sail(-32, 0.62)}</g>`;
}

/** A round army tent under a pennant, placed like a `junk`. */
function armyTent(x: number, y: number, size: number, color: string, light: string): string {
  return (
    `<g transform="translate(${x} ${y}) scale(${size / 100})">` +
    `<path d="M-44 0 L-42 -30 H-51 Q-18 -42 -1 -64 V-90 L24 -83 L1 -76 V-64 Q18 -42 51 -30 H42 L44 0 Z" fill="${color}"/>` +
    `<path d="M-12 0 Q-3 -10 0 -25 Q3 -10 12 0 Z M-42 -30 H42 V-28 H-42 Z" fill="${light}"/></g>`
  );
}

/** A dais before the camp's land: 魏 has its capital, 蜀 its gorges, 吴 its river, 群 its tents. */
function scenery({ bright, middle, dark }: Camp, index: number): Picture {
  const [width, height, ground] = [750, 1000, 720];
  const tone = (share: number): string => mix(middle, dark, share);
  const tall = [250, 420, 170, 230][index]!;
  const peaks = (scale: number, xs: number[]) => xs.map((x, i) => ({ x, height: tall * scale * (i % 2 ? 0.7 : 1), reach: 190 }));
  const boat = (x: number, size: number) => junk(x, ground, size, tone(0.6), middle);
  const tent = (x: number, size: number) => armyTent(x, ground, size, tone(0.6), tone(0.1));
  const landmarks = [
    gate(375, ground, 560, tone(0.5)),
    pagoda(170, ground, 110, 5, tone(0.55)) + pagoda(590, ground, 84, 3, tone(0.55)),
    boat(190, 130) + boat(560, 104) + boat(680, 60),
    tent(196, 130) + tent(556, 116) + tent(690, 80) + tent(60, 84),
  ];
  const dais = (y: number, rx: number, ry: number, fill: string, line: number) =>
    `<ellipse cx="375" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" stroke="${gold[1]}" stroke-opacity="0.7" stroke-width="${line}"/>`;
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical(tone(0.5), [middle, 0.3], [bright, 0.66], [middle, 0.8])}"/>`,
    sun(520, 420, 54),
    cloud(150, 380, 210, bright, 0.35) + cloud(560, 490, 180, bright, 0.35) + birds(150, 440, 4, tone(0.5)),
    range(peaks(1, [40, 230, 720, 520]), { width, base: ground - 20, bottom: height, fill: mix(middle, bright, 0.3), seed: index + 1 }),
    mist(width, ground - 170, 180, bright, 0.6),
    range(peaks(0.5, [-10, 170, 760, 600]), { width, base: ground, bottom: height, fill: tone(0.2), seed: index + 5 }),
    landmarks[index],
    `<rect y="${ground}" width="${width}" height="${height - ground}" fill="${vertical(tone(0.55), [dark, 0.5], ["#1c120e", 1])}"/>`,
    mist(width, ground - 50, 100, bright, 0.35),
    haze(375, 560, 200, 240, bright, 0.4),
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
