/** Frames that code asks for by name: ranks, classes, camps, qualities, marks. */
import { atlas, image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import {
  generalCard,
  itemFrame,
  lacquerPlate,
  lettering,
  mainButton,
  panel,
  rect,
  redButton,
  roundButton,
  secondButton,
  star,
  verdict,
} from "#content/art/kit";
import { horizontal, mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { cream, gold, ivory, lacquer, qualityColor } from "#content/art/palette";

const qualities = Array.from({ length: 13 }, (_, i) => i + 1);

/** One frame for each quality: `bg_item_lv1` ... */
function each(name: string, draw: (quality: number) => Picture): Record<string, Picture> {
  return Object.fromEntries(qualities.map((quality) => [`${name}_lv${quality}`, draw(quality)]));
}

/** Slots draw the stars of the highest qualities themselves. */
const slotFrame = (quality: number): Picture => itemFrame(Math.min(quality, 10));

/** `prefix01` ... in the order given. */
function numbered<T>(prefix: string, list: readonly T[], draw: (entry: T) => Picture, first = 1): Record<string, Picture> {
  return Object.fromEntries(list.map((entry, i) => [`${prefix}${String(first + i).padStart(2, "0")}`, draw(entry)]));
}

// Classes, in the order shield, sword, bow, fan.
const classes = [
  { symbol: "shield", tones: ["#7d6a3a", "#4a3a18"] },
  { symbol: "broadsword", tones: ["#a8351f", "#5e140d"] },
  { symbol: "bow-arrow", tones: ["#4f7a4a", "#274a28"] },
  { symbol: "handheld-fan", tones: ["#4a6a9a", "#243c62"] },
] as const;
const [shield, sword, bow, fan] = classes;
const classBadge = (diameter: number) => (entry: (typeof classes)[number]) => roundButton(diameter, entry.symbol, entry.tones);

const camps = [
  { name: "魏", tones: ["#4a72b0", "#213c6c"] },
  { name: "蜀", tones: ["#4d8f52", "#20502a"] },
  { name: "吴", tones: ["#b8452c", "#6a1a10"] },
  { name: "群", tones: ["#84649c", "#44305c"] },
] as const;

/** A camp's character on a small seal. */
function campSeal(size: number): (camp: (typeof camps)[number]) => Picture {
  return ({ name, tones }) => {
    const box = { x: 1, y: 1, w: size - 2, h: size - 2, r: size * 0.2 };
    const svg =
      rect(box, `fill="${vertical(...gold)}"`) +
      rect({ x: 3.5, y: 3.5, w: size - 7, h: size - 7, r: size * 0.15 }, `fill="${vertical(...tones)}"`) +
      lettering(name, { x: size / 2, y: size * 0.755, size: size * 0.72, fill: cream });
    return picture(size, size, svg);
  };
}

/** A medal with wings of laurel and the place. */
function medal(place: string, tones: readonly string[]): Picture {
  const svg =
    icon("laurels", { x: 0, y: 4, size: 72, color: tones[1]! }) +
    `<circle cx="36" cy="35" r="21" fill="${vertical(...tones)}" stroke="#4a2410" stroke-width="2" filter="${shadow({ y: 2, blur: 1.5 })}"/>` +
    `<circle cx="36" cy="35" r="16.5" fill="none" stroke="#fff" stroke-opacity="0.5" stroke-width="1.5"/>` +
    lettering(place, { x: 36, y: 45, size: 29, fill: "#4a2410", title: false });
  return picture(72, 72, svg);
}

/** A ring around a player's round head, with more ornament on higher ones. */
function headFrame(tones: readonly string[], points: number): Picture {
  const studs = Array.from({ length: points }, (_, i) => {
    const angle = (i / points) * 2 * Math.PI - Math.PI / 2;
    return star(66 + 54 * Math.cos(angle), 66 + 54 * Math.sin(angle), i % 2 ? 6 : 9, "#fff0b8", "#5a2d12", 1.5);
  });
  const svg =
    `<circle cx="66" cy="66" r="54" fill="none" stroke="${vertical(...gold)}" stroke-width="12" filter="${shadow()}"/>` +
    `<circle cx="66" cy="66" r="54" fill="none" stroke="${vertical(...tones)}" stroke-width="6"/>${studs.join("")}`;
  return picture(132, 132, svg);
}

const small = (symbol: string, color = cream) =>
  picture(44, 44, `<g filter="${shadow({ y: 1.5, blur: 1, opacity: 0.6 })}">${icon(symbol, { x: 2, y: 2, size: 40, color })}</g>`);
const lamp = (tones: readonly string[]) =>
  picture(28, 28, `<circle cx="14" cy="14" r="11" fill="${radial([tones[0]!, 0], [tones[1]!, 1])}" stroke="#fff0cc" stroke-width="2"/>`);
const tabSymbol = (symbol: string) => picture(96, 96, icon(symbol, { x: 8, y: 8, size: 80, color: ivory }));

const common: Record<string, Picture> = {
  img_common_first: medal("1", ["#fff0a8", "#f0b93a", "#b87a1c"]),
  img_common_second: medal("2", ["#ffffff", "#c6ccd4", "#878f9c"]),
  img_common_third: medal("3", ["#ffd9b0", "#d08a50", "#8a4a20"]),
  img_common_lines18: picture(
    72,
    72,
    `<circle cx="36" cy="36" r="22" fill="#3c2a22" fill-opacity="0.75" stroke="#c8964a" stroke-width="2"/>`,
  ),
  ...numbered("icon_common_sx", [fan, shield, sword, bow], classBadge(36)),
  ...numbered("icon_common_battl", classes, classBadge(36), 2),
  ...numbered("img_force_text", camps, campSeal(40)),
  ...numbered("frame_hero_level", [2, 3, 4, 5], (quality) => itemFrame(quality)),
  ...numbered("frame_prop2_level", [2, 3, 4, 5], (quality) => itemFrame(quality)),
  bg_common_wujiang01: itemFrame(8),
  btn_common_01: redButton(172, 72),
  btn_common_02: mainButton(172, 72),
  btn_common_03: secondButton(172, 72),
  btn_common_05: mainButton(172, 72),
  btn_common_06: secondButton(172, 72),
  btn_common_10: mainButton(172, 72),
  btn_common_12: mainButton(172, 72),
  btn_common_13: secondButton(172, 72),
  btn_common_give01: mainButton(140, 64),
  btn_common_give02: mainButton(140, 64),
  btn_common_tab11: lacquerPlate(),
  frame_common_extend01: panel("#e9d8b2", "#c9a970", { radius: 8 }),
  frame_common_head06: headFrame(["#7fa6d8", "#2f5c94"], 4),
  frame_common_head07: headFrame(["#b48ae0", "#5c3490"], 6),
  frame_common_head08: headFrame(["#f0803a", "#a8351f"], 8),
  icon_sign_ad: small("picture-scroll"),
  icon_sign_online: lamp(["#c8f59a", "#4d9a3c"]),
  icon_sign_offline: lamp(["#cfc6ba", "#7c7266"]),
  icon_sign_up02: picture(
    28,
    32,
    `<path d="M14 2 L26 16 H19 V30 H9 V16 H2 Z" fill="${vertical("#c8f58a", "#4d9a3c")}" stroke="#22481c" stroke-width="1.5"/>`,
  ),
  icon_sign_down02: picture(
    28,
    32,
    `<path d="M14 30 L26 16 H19 V2 H9 V16 H2 Z" fill="${vertical("#ff9a78", "#c0301c")}" stroke="#561208" stroke-width="1.5"/>`,
  ),
  icon_sign_new2: picture(
    44,
    32,
    rect({ x: 1, y: 1, w: 42, h: 30, r: 8 }, `fill="${vertical(...lacquer)}" stroke="#ffdf9a" stroke-width="1.5"`) +
      lettering("新", { x: 22, y: 24, size: 23, fill: cream, title: false }),
  ),
  img_commom_lb: tabSymbol("present"),
  img_commom_wjlb: tabSymbol("anvil"),
  img_commom_wjtj: tabSymbol("flame"),
  img_commom_wjzr: tabSymbol("crossed-swords"),
  img_log_win01: verdict(true),
  img_log_lose02: verdict(false),
};

/** A wash of the quality's colour behind the head of a tip. */
function tipBackdrop(quality: number): Picture {
  const color = qualityColor(quality);
  const svg =
    `<rect width="240" height="120" rx="10" fill="${vertical(mix(color, "#2b1a14", 0.4), mix(color, "#2b1a14", 0.72))}"/>` +
    `<rect width="240" height="60" rx="10" fill="${horizontal(["#fff", 0, 0.16], ["#fff", 0.7, 0])}"/>`;
  return picture(240, 120, svg, 16);
}

/** A wide fading strip in the quality's colour. */
function strip(quality: number): Picture {
  const color = mix(qualityColor(quality), "#2b1a14", 0.3);
  const fading = (paint: string) => horizontal([paint, 0, 0], [paint, 0.08], [paint, 0.92], [paint, 1, 0]);
  return picture(
    140,
    40,
    `<rect width="140" height="40" fill="${fading(color)}"/>` +
      `<rect width="140" height="20" fill="${vertical(["#000000", 0, 0.18], ["#000000", 1, 0])}"/>` +
      `<rect width="140" height="1.6" fill="${fading(gold[1])}"/>`,
  );
}

/** The frame alone, to lie over a picture. */
function rim(quality: number, width: number, height: number): Picture {
  const [color, radius] = [qualityColor(quality), 11];
  const svg =
    rect({ x: 1.75, y: 1.75, w: width - 3.5, h: height - 3.5, r: radius }, `fill="none" stroke="${vertical(...gold)}" stroke-width="3.5"`) +
    rect({ x: 4.5, y: 4.5, w: width - 9, h: height - 9, r: radius - 3 }, `fill="none" stroke="${color}" stroke-width="2.5"`);
  return picture(width, height, svg, 22);
}

function disc(quality: number): Picture {
  const color = qualityColor(quality);
  return roundButton(98, "", [mix(color, "#2b1a14", 0.3), mix(color, "#2b1a14", 0.62)]);
}

function namePlate(quality: number) {
  const { width, height, svg, borders } = lacquerPlate(200, 52, 12);
  const tint = rect({ x: 11, y: 11, w: 178, h: 30, r: 5 }, `fill="${mix(qualityColor(quality), "#2b1a14", 0.35)}"`);
  return picture(width, height, svg + tint, borders);
}

export default [
  atlas("common/atlas/common", common),
  atlas("common/atlas/quality", {
    ...each("bg_item", itemFrame),
    ...each("bg_tips", tipBackdrop),
    ...each("bg_round", disc),
    ...each("bg_country", strip),
    ...each("frame_atlas", (quality) => rim(quality, 116, 156)),
    ...each("bg_recruit", generalCard),
    ...numbered("frame_hero_", [4, 5, 8], namePlate),
    frame_hero_lv2: namePlate(2),
    frame_hero_lv3: namePlate(3),
  }),
  atlas("common/atlas/array", {
    ...each("bg_prop", slotFrame),
    ...each("frame_prop", (quality) => rim(quality, 110, 110)),
    ...each("frame_big", (quality) => rim(quality, 150, 200)),
    ...each("bg_prop2", slotFrame),
    ...each("bg_task", itemFrame),
    ...numbered("icon_sign_job", classes, classBadge(64)),
    ...numbered("img_array_force", camps, campSeal(52)),
  }),
  atlas("main_scene/ui/login/atlas/sign_in", {
    icon_dl_ym: lamp(["#d8cfc2", "#8a8074"]),
    icon_dl_xf: lamp(["#c8f59a", "#4d9a3c"]),
    icon_dl_bm: lamp(["#ffb09a", "#d6301c"]),
  }),
  // Tinted black behind toasts and stretched to their text.
  image(
    "common/bg_mask_zl01",
    picture(
      360,
      60,
      `<rect width="360" height="60" fill="${horizontal(["#fff", 0, 0], ["#fff", 0.07, 0.55], ["#fff", 0.16, 0.92], ["#fff", 0.84, 0.92], ["#fff", 0.93, 0.55], ["#fff", 1, 0])}"/>`,
    ),
  ),
];
