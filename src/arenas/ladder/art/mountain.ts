/** The ladder's mountain: a palace at the top, and terraces among clouds all the way down. */
import { atlas, image, images, type Picture } from "#content/art/api";
import { lettering, roundButton, verdict } from "#content/art/kit";
import { horizontal, mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, ink, lacquer } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { cloud, mist, pagoda, range } from "#content/art/scenery";
import { MOUNTAIN_HEIGHT as H } from "../terraces";

const W = 750;
const EDGE = `stroke="#2f1a10" stroke-width="2" stroke-linejoin="round"`;
const each = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

const pine = (x: number, y: number, size: number, color: string): string =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="${color}"><path d="M-4 0 Q6 -30 -2 -64 h6 Q14 -30 5 0Z M-44 -28 Q-20 -54 8 -31Z M0 -42 Q24 -66 48 -44Z M-30 -60 Q0 -92 30 -60Z"/></g>`;

/** One ridge after the other, darker and greener towards the valley. */
function ridge(i: number): string {
  const base = 900 + i * 230;
  const tone = mix("#8c8a86", "#2c4a48", i / 6);
  const x = i % 2 ? 110 : 640;
  const peaks = [
    { x, height: 230, reach: 250 },
    { x: W - x, height: 110, reach: 210 },
    { x: 375, height: 60, reach: 160 },
  ];
  return (
    range(peaks, { width: W, base, bottom: H, fill: tone, seed: i + 2 }) +
    (i % 3 === 1 ? pagoda(x, base - 196, 84, 3, mix(tone, "#1c0d06", 0.3)) : pine(x, base - 214, 0.9, mix(tone, "#14241c", 0.55))) +
    pine(i % 2 ? 30 : 722, base - 110, 0.7, mix(tone, "#14241c", 0.55)) +
    mist(W, base - 70, 260, "#f0e0cc", 0.5 - i * 0.04) +
    cloud(i % 2 ? 400 : 90, base - 30, 260, "#fff1d6", 0.4)
  );
}

const wall = (top: number, foot: number): string =>
  `<rect y="${top}" width="${W}" height="${foot - top}" fill="${vertical("#a89a8c", "#7c7068")}"/>` +
  each(
    9,
    (row) =>
      `<path d="M0 ${top + row * 36} H${W}${each(11, (i) => ` M${i * 72 + (row % 2) * 36} ${top + row * 36} v36`)}" stroke="#4c443e" stroke-opacity=".45" stroke-width="2"/>`,
  ) +
  each(19, (i) => `<rect x="${i * 41 + 2}" y="${top - 30}" width="9" height="30" fill="#e6d2a8"/>`) +
  `<path d="M0 ${top - 20} H${W} M0 ${top} H${W}" stroke="#e6d2a8" stroke-width="6"/>`;

const flight = (top: number, foot: number): string =>
  `<path d="M290 ${top} H460 L500 ${foot} H250Z" fill="#d8c096" ${EDGE}/><path d="M335 ${top} H415 L432 ${foot} H318Z" fill="${lacquer[0]}"/>` +
  each(
    20,
    (i) =>
      `<path d="M${290 - i * 2} ${top + (i * (foot - top)) / 20} h${170 + i * 4}" stroke="#3a2210" stroke-opacity=".3" stroke-width="3"/>`,
  );

const mountain = picture(
  W,
  H,
  `<rect width="${W}" height="${H}" fill="#d8c0a4"/>` +
    place("summit", { width: W, height: 620, horizon: 0.5, size: 2.3 }) +
    wall(410, 910) +
    flight(410, 910) +
    mist(W, 620, 260, "#f0e0cc", 0.7) +
    each(7, ridge),
);

/** A round stone floor on its crag. */
const terrace = picture(
  250,
  210,
  `<path d="M8 34 L24 120 L60 150 L84 196 L128 176 L170 206 L196 146 L228 116 L242 34Z" fill="${horizontal("#86644c", "#4c3428")}" ${EDGE}/>` +
    `<path d="M3 28 v14 a122 24 0 0 0 244 0 v-14Z" fill="${vertical("#b99a68", "#8a6a48")}" ${EDGE}/>` +
    `<ellipse cx="125" cy="28" rx="122" ry="25" fill="${radial("#f6ead0", "#d0b684")}" ${EDGE}/>` +
    `<ellipse cx="125" cy="28" rx="92" ry="17" fill="none" stroke="${lacquer[0]}" stroke-width="3" opacity=".7"/>`,
);

/** Down to the right. */
const stairs = picture(
  220,
  270,
  `<path d="M4 10${each(11, () => " h18 v21")} h14 v24 h-44 L4 62Z" fill="${vertical("#b99a68", "#7d5a40")}" ${EDGE}/>` +
    each(12, (i) => `<rect x="${2 + i * 17.6}" y="${6 + i * 21}" width="23" height="7" rx="2" fill="#f1dfb4" ${EDGE}/>`),
);

const ownFlag = picture(
  64,
  150,
  `<rect x="30" y="6" width="4" height="144" fill="#3a2210"/><path d="M8 14 H56 V92 L32 78 L8 92Z" fill="${vertical("#4f9a76", "#245a44")}" stroke="${gold[1]}" stroke-width="3"/>` +
    `<rect x="3" y="10" width="58" height="6" rx="3" fill="${gold[1]}"/>${lettering("我", { x: 32, y: 62, size: 40, fill: "#fff6d8" })}`,
);

/** White, for the tab to tint. */
const tabText = (text: string): Picture => picture(200, 52, lettering(text, { x: 100, y: 39, size: 38, fill: "#ffffff" }));

const pennant = (cloth: readonly string[], metal: string): Picture =>
  picture(
    190,
    260,
    `<path d="M10 6 H180 V222 L95 250 L10 222Z" fill="${vertical(...cloth)}" stroke="${metal}" stroke-width="5" filter="${shadow()}"/>`,
  );

const row = (fill: string, edge: string): Picture =>
  picture(606, 132, `<rect x="2" y="2" width="602" height="128" rx="12" fill="${fill}" stroke="${edge}" stroke-width="3"/>`);

export default [
  image("ui/match/bg_ladder", mountain),
  ...images("ui/match", { bg_fuben_rank01: row("#fdf4e0", "#c9a970"), bg_fuben_rank02: row("#ffe6a8", "#bd4408") }),
  atlas("ui/match/atlas/match", { terrace, stairs, own_flag: ownFlag }),
  atlas("ui/match/atlas/match", {
    txt_fuben_txt06: tabText("进攻记录"),
    txt_fuben_txt07: tabText("防守记录"),
    txt_fuben_txt08: tabText("每日奖励"),
    txt_fuben_txt09: tabText("赛季奖励"),
    bg_fuben_win: verdict(true),
    bg_fuben_lost: verdict(false),
    g_qxzb_rank01: pennant(lacquer, gold[1]),
    g_qxzb_rank02: pennant(["#34506e", "#1a2a40"], "#c6ccd4"),
    g_qxzb_rank03: pennant(["#35583f", "#1a3022"], "#d08a50"),
  }),
  atlas("ui/adventure_rank/adventure_rank", { bg_fuben_NO04: roundButton(64, "", ink) }),
];
