/** Where a team gathers around its fire, below the tomb's mountain. */
import { atlas, image } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { between, picture, shadow, vertical } from "#content/art/paint";
import { cream, gold, lacquer } from "#content/art/palette";
import { banner, gate, mist, range } from "#content/art/scenery";
import { flames, glow, H, nightSky, pine, repeat, scatter, W } from "../../entry/art/night";

const GROUND = 610;
const FIRE = { x: W / 2, y: 1040 };

const tent = (x: number, foot: number, w: number): string =>
  `<path d="M${x - w} ${foot} L${x} ${foot - w * 1.1} L${x + w} ${foot} Z" fill="${vertical("#8a7660", "#55463c")}"/>` +
  `<path d="M${x - w * 0.25} ${foot} L${x} ${foot - w * 0.7} L${x + w * 0.25} ${foot} Z" fill="#e9a845"/>`;

const litter = repeat(70, (i) => {
  const [x, y] = [scatter(i, 11) * W, GROUND + 40 + scatter(i, 12) * 950];
  return i % 3
    ? `<path d="M${x} ${y} l-7 -15 l8 9 l2 -17 l3 17 l8 -10 l-6 16 Z" fill="#4c5a44" opacity="0.7"/>`
    : `<ellipse cx="${x}" cy="${y}" rx="${7 + scatter(i, 13) * 9}" ry="6" fill="#6a5e58" opacity="0.6"/>`;
});

const hearth =
  repeat(10, (i) => {
    const angle = (i * Math.PI) / 5;
    return `<ellipse cx="${FIRE.x + 62 * Math.cos(angle)}" cy="${FIRE.y + 24 * Math.sin(angle)}" rx="16" ry="11" fill="${vertical("#b09478", "#4e4240")}"/>`;
  }) +
  `<path d="M${FIRE.x - 42} ${FIRE.y + 10} l84 -22 M${FIRE.x + 42} ${FIRE.y + 10} l-84 -22" stroke="#3c2012" stroke-width="15" stroke-linecap="round"/>` +
  flames(FIRE.x, FIRE.y, 104) +
  repeat(12, (i) => `<circle cx="${FIRE.x - 36 + scatter(i, 14) * 72}" cy="${FIRE.y - 110 - scatter(i, 15) * 130}" r="2" fill="#ffd27a"/>`);

const scene =
  nightSky(540, [670, 410]) +
  range([{ x: W / 2, height: 240, reach: 400 }], { width: W, base: GROUND - 10, bottom: H, fill: "#2c2e48", seed: 3 }) +
  gate(W / 2, GROUND, 170, "#171828", "#5fe0b8") +
  mist(W, GROUND - 70, 110, "#9aa6cc", 0.22) +
  [20, 90, 660, 730].map((x, i) => pine(x, GROUND + 10, 190 - 50 * (i % 3))).join("") +
  `<rect y="${GROUND}" width="${W}" height="${H - GROUND}" fill="${between(GROUND, H, "#34323e", "#4a3830", "#211816")}"/>` +
  `<path d="M360 ${GROUND} h30 Q400 800 460 1000 H290 Q350 800 360 ${GROUND} Z" fill="${vertical(["#7a6652", 0, 0.5], ["#7a6652", 1, 0])}"/>` +
  litter +
  tent(30, 670, 80) +
  tent(722, 664, 72) +
  banner(318, 660, 100, lacquer[0], "#1c120e", -1) +
  banner(432, 660, 100, lacquer[0], "#1c120e") +
  glow(FIRE.x, FIRE.y, 440, 330, "#ff9a3c", 0.4) +
  hearth;

const pennant =
  `<path d="M5 4 H51 V96 L28 82 L5 96 Z" fill="${vertical(...lacquer)}" stroke="${gold[1]}" stroke-width="3" filter="${shadow()}"/>` +
  [..."队长"].map((sign, i) => lettering(sign, { x: 28, y: 38 + 32 * i, size: 32, fill: cream })).join("");

const vacancy =
  `<ellipse cx="100" cy="236" rx="84" ry="20" fill="#140d0a" fill-opacity="0.45" stroke="${gold[1]}" stroke-width="2" stroke-dasharray="9 7"/>` +
  `<g opacity="0.55"><path d="M100 96 Q40 104 34 234 H166 Q160 104 100 96 Z" fill="#140d0a"/>` +
  `<circle cx="100" cy="74" r="32" fill="#140d0a"/>` +
  `<path d="M26 62 L100 14 L174 62 Q100 74 26 62 Z" fill="#140d0a"/></g>`;

export default [
  image("ui/dungeon/bg_palace_team", picture(W, H, scene)),
  atlas("ui/dungeon/atlas/dungeon", { icon_palace_leader: picture(56, 104, pennant), img_palace_vacancy: picture(200, 260, vacancy) }),
];
