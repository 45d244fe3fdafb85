/** The tomb's gate in the mountain, and the seal on it that tells the phase. */
import { atlas, image, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { between, horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { mist, range } from "#content/art/scenery";
import { flames, glow, H, nightSky, pine, repeat, scatter, W } from "./night";

const [MIDDLE, SILL] = [W / 2, 1040];
const stone = horizontal("#4e4a52", "#85796f", "#5a5256");
const mirrored = (svg: string): string => `${svg}<g transform="translate(${W} 0) scale(-1 1)">${svg}</g>`;

const crags = repeat(34, (i) => {
  const [x, y, size] = [scatter(i, 5) * W, 640 + scatter(i, 6) * 380, 40 + scatter(i, 7) * 60];
  return `<path d="M${x} ${y} l${size * 0.5} ${-size * 0.3} l${size * 0.5} ${size * 0.45} l${-size * 0.55} ${-size * 0.12} Z" fill="${i % 2 ? "#565672" : "#1a1a2a"}" opacity="0.4"/>`;
});

const mountain =
  range(
    [
      { x: 340, height: 400, reach: 520 },
      { x: 60, height: 230, reach: 260 },
      { x: 690, height: 210, reach: 280 },
    ],
    { width: W, base: 790, bottom: H, fill: between(390, SILL, "#45486a", "#262536"), rough: 7, seed: 3 },
  ) + crags;

const masonry = repeat(8, (row) =>
  repeat(8, (i) => {
    const fill = ["#5c565c", "#524d55", "#665e60"][Math.floor(scatter(i + row * 8, 8) * 3)];
    return `<rect x="${97 + i * 70}" y="${SILL - 48 * (row + 1)}" width="67" height="45" rx="4" fill="${fill}"/>`;
  }),
);

const leaf =
  `<path d="M245 720 L305 740 V${SILL - 16} L245 ${SILL} Z" fill="${horizontal("#6b3a22", "#3c2016")}" stroke="#1c120e" stroke-width="3"/>` +
  repeat(14, (i) => `<circle cx="${263 + (i % 2) * 25}" cy="${762 + Math.floor(i / 2) * 39}" r="5" fill="${gold[1]}"/>`);

const pillar =
  `<rect x="196" y="690" width="50" height="${SILL - 690}" fill="${stone}" stroke="#221e26" stroke-width="2"/>` +
  repeat(7, (i) => `<path d="M209 ${752 + i * 38} v-22 h24 v22 h-16 v-13 h8" fill="none" stroke="#39333a" stroke-width="3"/>`) +
  `<rect x="186" y="${SILL - 30}" width="70" height="30" rx="4" fill="${stone}" stroke="#221e26" stroke-width="2"/>`;

const roof =
  `<path d="M50 596 Q170 600 220 520 H530 Q580 600 700 596 Q670 646 610 650 H140 Q80 646 50 596 Z" fill="${vertical("#3d5a5c", "#1b2c30")}" stroke="#10181c" stroke-width="3"/>` +
  repeat(
    19,
    (i) =>
      `<path d="M${231 + i * 16} 526 Q${213 + i * 18} 600 ${132 + i * 27} 642" fill="none" stroke="#5d8080" stroke-width="3" opacity="0.6"/>`,
  ) +
  `<path d="M196 492 Q206 514 232 514 H518 Q544 514 554 492 L546 528 H204 Z" fill="#16242a" stroke="${gold[2]}" stroke-width="2"/>`;

const gate =
  `<rect x="93" y="650" width="565" height="${SILL - 650}" fill="#26222a"/>${masonry}` +
  `<rect x="244" y="700" width="262" height="${SILL - 700}" fill="#0a1214"/>${glow(MIDDLE, 900, 170, 220, "#5fe0b8", 0.85)}` +
  mirrored(leaf + pillar) +
  `<rect x="170" y="650" width="410" height="70" fill="${vertical("#4a444c", "#7a6f68")}" stroke="#221e26" stroke-width="2"/>` +
  `<g filter="${shadow({ y: 10, blur: 8, opacity: 0.6 })}">${roof}</g>` +
  `<rect x="275" y="622" width="200" height="84" rx="6" fill="${vertical("#2c1c16", "#170e0a")}" stroke="${gold[1]}" stroke-width="4"/>` +
  lettering("地 宫", { x: MIDDLE, y: 686, size: 62, fill: vertical(gold[0], gold[1]) });

const steps = repeat(5, (i) => {
  const half = 200 + i * 22;
  return `<rect x="${MIDDLE - half}" y="${SILL + i * 24}" width="${half * 2}" height="24" fill="${vertical(["#8a8078", 0], ["#6a6260", 0.45], ["#39343c", 0.5], ["#2c2830", 1])}"/>`;
});

const road = repeat(6, (row) =>
  repeat(4, (i) => {
    const [w, y] = [92 + row * 16, SILL + 126 + row * 56 + row * row * 4];
    return `<rect x="${MIDDLE + (i - 2) * w + 3}" y="${y}" width="${w - 6}" height="${52 + row * 8}" rx="8" fill="#57505a" opacity="${0.5 + scatter(i + row * 4, 9) * 0.3}"/>`;
  }),
);

const lantern =
  glow(76, 1140, 110, 110, "#ffb04a", 0.4) +
  `<g fill="${stone}" stroke="#17141c" stroke-width="3" stroke-linejoin="round">` +
  `<path d="M58 1180 H94 V1256 H122 V1286 H30 V1256 H58 Z M32 1166 H120 L104 1186 H48 Z M46 1112 H106 V1166 H46 Z"/>` +
  `<path d="M12 1100 Q54 1100 68 1072 H84 Q98 1100 140 1100 L124 1116 H28 Z"/><circle cx="76" cy="1064" r="10"/></g>` +
  `<path d="M60 1158 V1138 a16 16 0 0 1 32 0 V1158 Z" fill="${vertical("#ffe08a", "#f0a030")}"/>`;

const brazier =
  flames(140, 936, 76) +
  `<path d="M116 ${SILL + 8} L132 960 H148 L164 ${SILL + 8} H154 L140 976 L126 ${SILL + 8} Z" fill="#2a1c14"/>` +
  `<path d="M98 930 H182 Q178 968 140 968 Q102 968 98 930 Z" fill="${vertical("#b9843a", "#4a2c16")}" stroke="#1c120e" stroke-width="2"/>`;

const scene =
  nightSky(640, [620, 440]) +
  mountain +
  pine(60, 640, 130) +
  pine(700, 660, 110) +
  pine(30, 1040, 250) +
  pine(722, 1040, 230) +
  `<rect y="${SILL - 6}" width="${W}" height="${H - SILL + 6}" fill="${vertical("#332f3a", "#1a161c")}"/>` +
  gate +
  steps +
  road +
  glow(MIDDLE, SILL + 30, 260, 90, "#5fe0b8", 0.35) +
  mist(W, 1120, 180, "#9aa6cc", 0.16) +
  mirrored(brazier + lantern);

function seal(words: string, symbol: string, tones: readonly string[]): Picture {
  const studs = repeat(16, (i) => `<circle cx="120" cy="31" r="3" fill="${gold[0]}" transform="rotate(${i * 22.5} 120 120)"/>`);
  return picture(
    240,
    240,
    `<circle cx="120" cy="120" r="120" fill="${radial([gold[0], 0.7, 0.7], [gold[0], 1, 0])}"/>` +
      `<circle cx="120" cy="120" r="97" fill="${vertical(...tones)}" stroke="${vertical(...gold)}" stroke-width="6"/>` +
      `<circle cx="120" cy="120" r="81" fill="none" stroke="${gold[1]}" stroke-width="2"/>${studs}` +
      icon(symbol, { x: 88, y: 54, size: 64 }) +
      lettering(words, { x: 120, y: 160, size: words.length > 3 ? 36 : 44, fill: gold[0], edge: "#2a1710" }),
  );
}

export default [
  image("ui/dungeon/bg_palace_gate", picture(W, H, scene)),
  atlas("ui/dungeon/atlas/dungeon", {
    bg_palace_InFormation: seal("组队中", "three-friends", ["#3f7a68", "#173a30"]),
    btn_palace_enter: seal("进入地宫", "torch", lacquer),
    btn_palace_settlement: seal("结算中", "scroll-unfurled", ["#5c5048", "#241c18"]),
  }),
];
