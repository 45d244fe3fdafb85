/** The stable in which the team's horses are shown, the paddock of the dialogs, and the menu's titles. */
import { atlas, image } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { cream, gold, lacquer } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { haze } from "#content/art/scenery";
import { scenic } from "#shop/art/poster";

const [W, H] = [750, 840];
/**
 * Both are measured from the top: the ceiling ends at 300 and the ground runs from 690 to 840.
 * Stall and lantern are placed from these two and move with them, except for the stall's rail,
 * which is fixed at 560.
 */
const [BEAM, FLOOR] = [300, 690];

/**
 * Indices start at 0, and the pieces are joined in that order, so a later piece is painted over an
 * earlier one.
 */
const times = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");
/**
 * `fill` goes into the attribute as it is, so it takes a plain colour as well as the result of
 * `vertical` or `radial`.
 */
const block = (x: number, y: number, w: number, h: number, fill: string): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}"/>`;

/** Two rails on posts that stand on `y`. */
const fence = (left: number, right: number, y: number, height: number, color: string): string =>
  [0.4, 0.78].map((at) => block(left, y - height * at, right - left, height * 0.1, color)).join("") +
  times(Math.floor((right - left) / height) + 1, (i) => block(left + i * height, y - height, height * 0.13, height, color));

/**
 * Painted from back to front: glow, cord, gold block, red body, rib, tassel. The gold runs from
 * 358 to 414 and the body from 363 to 409, so at the middle 5 units of gold show above and below
 * it.
 */
const lantern = (x: number): string =>
  `<circle cx="${x}" cy="${BEAM + 86}" r="70" fill="${radial(["#ffcf7a", 0, 0.55], ["#ffcf7a", 1, 0])}"/>` +
  block(x - 1, BEAM, 2, 132, "#3a1c10") +
  block(x - 11, BEAM + 58, 22, 56, gold[2]) +
  `<ellipse cx="${x}" cy="${BEAM + 86}" rx="24" ry="23" fill="${radial("#ffb060", "#c8301a")}"/>` +
  `<ellipse cx="${x}" cy="${BEAM + 86}" rx="11" ry="23" fill="none" stroke="#8c1f10" stroke-opacity="0.5" stroke-width="1.5"/>` +
  block(x - 3, BEAM + 116, 6, 22, lacquer[0]);

/** A stall's boards with its pillar and a heap of hay, on the left. */
const stall =
  times(5, (i) => block(i * 26, BEAM, 26, FLOOR - BEAM + 30, i % 2 ? "#40281c" : "#4a2f20")) +
  block(0, 560, 130, 12, "#2c1a12") +
  block(124, BEAM, 30, FLOOR - BEAM + 40, "#7a2416") +
  block(129, BEAM, 6, FLOOR - BEAM + 40, "#a8432a") +
  `<path d="M116 ${FLOOR + 50} l6 -22 h34 l6 22 Z" fill="#8a7a68"/>` +
  `<path d="M154 ${BEAM + 20} h70 q-12 20 -34 18 q-6 28 -36 34 Z" fill="#5e140d" stroke="${gold[2]}" stroke-width="2"/>` +
  `<path d="M-10 ${FLOOR + 70} Q40 ${FLOOR - 50} 120 ${FLOOR + 70} Z" fill="${vertical("#a8823c", "#5c421c")}"/>` +
  lantern(190);

/**
 * The order is the depth. The second stall is the first one mirrored, x becoming 750 - x, which
 * puts its lantern at 560 instead of 190. Ceiling and beam come last and hide the stall tops down
 * to 320. The straw is spread by remainders rather than by chance, so every run draws the same 70
 * blades, starting between y 702 and 797.
 */
const stable = [
  place("fields", { width: W, height: H, horizon: 0.72, size: 1.9 }),
  block(0, FLOOR, W, H - FLOOR, vertical("#9a7448", ["#6a4a2c", 0.6], ["#1c120e", 1])),
  haze(375, FLOOR + 70, 190, 30, "#ffd9a0", 0.45),
  times(
    70,
    (i) =>
      `<path d="M${(i * 211) % W} ${FLOOR + 12 + ((i * 47) % 96)} l${14 + (i % 3) * 5} ${(i % 5) * 2 - 4}" stroke="#e0bc6c" stroke-opacity="0.5" stroke-width="2"/>`,
  ),
  stall + `<g transform="translate(${W} 0) scale(-1 1)">${stall}</g>`,
  block(0, 0, W, BEAM, vertical("#1c120e", "#3c2418")),
  times(19, (i) => block(6 + i * 40, 0, 16, BEAM - 24, "#52301e")),
  block(0, BEAM - 24, W, 44, vertical(...lacquer)) + block(0, BEAM - 24, W, 3, gold[2]) + block(0, BEAM + 17, W, 3, gold[2]),
];

const title = (text: string) => picture(290, 60, lettering(text, { x: 145, y: 45, size: 44, fill: cream }));

/**
 * The three title names are the ones that the tabs of the horse menu ask for, so they change
 * together. The paddock's fence is 600 long with posts 42 apart: floor(600 / 42) + 1 = 15 posts,
 * the last at x 591.
 */
export default [
  image("ui/horse/bg_horse_stable", picture(W, H, stable.join(""))),
  image("ui/horse/bg_horse_paddock", scenic(606, 300, "fields", { focus: 0.5, horizon: 0.62, front: fence(3, 603, 292, 42, "#5c3c24") })),
  atlas("ui/horse/atlas/horse", {
    icon_horse_lasso: picture(64, 64, icon("lasso", { x: 0, y: 0, size: 64, color: cream })),
    icon_horse_saddle: picture(64, 64, icon("saddle", { x: 0, y: 0, size: 64, color: cream })),
    text_horse_title02: title("驯马场"),
    text_horse_title03: title("坐 骑"),
    text_horse_title07: title("巡 视"),
  }),
];
