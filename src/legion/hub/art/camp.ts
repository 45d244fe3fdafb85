/** The camp's ground behind its palisade, and what moves in it: the standard, the fire and its guards. */
import { atlas, image, type Picture } from "#content/art/api";
import { blur, horizontal, picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { at, many, scatter } from "#content/art/placing";
import { birds, cloud, mist, range, sun } from "#content/art/scenery";
import { skeleton } from "#content/data";
import { swing } from "#content/figure";
import { PLACES } from "../places";
import { block, BLUE, FLAME, glow, GREEN, line, pennant, RED, roof, shade, shape, sign, smallTent, soldier, WOOD } from "./timber";

const [W, H] = [750, 1624];
/** The foot of the palisade. */
const WALL = 560;
const spot = ({ x, y }: { x: number; y: number }, below = 0): [number, number] => [W / 2 + x, H / 2 - y + below];

const tower =
  line("M-24 0 L-16 -110 M24 0 L16 -110 M-22 -10 L19 -56 L-17 -104 M22 -10 L-19 -56 L17 -104", "#4a2c18", 5) +
  line("M-21 -120 v-34 M21 -120 v-34", "#4a2c18", 4) +
  at(0, -108, 0.55, soldier(RED)) +
  block(0, -106, 58, 20, WOOD) +
  roof(-150, 46, 22, "#3c4c50");

const rack =
  shade(40) +
  many(5, (i) => line(`M${i * 13 - 26} 0 v-62`, "#4a2c18", 3) + line(`M${i * 13 - 26} -62 v-11`, "#e8e4da", 4)) +
  line("M-36 0 V-40 H36 V0", WOOD, 5);
const stores =
  shade(46) +
  block(-20, 0, 38, 30, WOOD) +
  block(20, 0, 38, 30, WOOD) +
  block(0, -30, 38, 28, "#b08048") +
  line("M-37 -2 l34 -26 M3 -2 l34 -26 M-17 -32 l34 -24", "#4a2c18");
const tuft = (color: string): string => line("M0 0 l-6 -10 M2 0 v-14 M4 0 l7 -10", color);

function ground(): Picture {
  const [fx, fy] = spot(PLACES.fire);
  const ways = Object.values(PLACES).filter((place) => place !== PLACES.flag);
  const peaks = (heights: number[], shift: number) => heights.map((height, i) => ({ x: shift + i * 250, height, reach: 210 }));
  return picture(
    W,
    H,
    [
      `<rect width="${W}" height="${WALL}" fill="${vertical(["#f6dca4", 0.2], ["#e8975a", 0.85])}"/>`,
      sun(520, 400, 36) + cloud(30, 380, 190, "#fff0d0", 0.5) + birds(200, 410, 4, "#6a3a24"),
      range(peaks([110, 70, 50, 120], 20), { width: W, base: 500, bottom: WALL, fill: "#b87450" }),
      mist(W, 450, 90, "#f6d09a", 0.6),
      range(peaks([56, 30, 60], 110), { width: W, base: 520, bottom: WALL, fill: "#80503c", seed: 3 }),
      `<rect y="${WALL - 10}" width="${W}" height="${H}" fill="${vertical(["#8a7a42", 0], ["#7c7c44", 0.25], ["#4c5430", 0.8])}"/>`,
      many(
        40,
        (i) =>
          `<ellipse cx="${scatter(i, 1) * W}" cy="${WALL + 30 + scatter(i, 2) * 1040}" rx="${40 + (i % 5) * 14}" ry="${10 + (i % 3) * 6}" fill="${i % 2 ? "#a09650" : "#48552e"}" opacity=".25"/>`,
      ),
      many(190, (i) =>
        at(scatter(i, 3) * W, WALL + 20 + scatter(i, 4) * 1050, 0.7 + scatter(i, 5) * 0.6, tuft(i % 2 ? "#46502a" : "#aaa45c")),
      ),
      `<g filter="${blur(4)}" fill="#c49c64">`,
      ...ways.map((place) => {
        const [x, y] = spot(place, 76);
        return `${line(`M${fx} ${fy} Q${(fx + x) / 2} ${y + 10} ${x} ${y}`, "#c49c64", 54)}<ellipse cx="${x}" cy="${y}" rx="${place === PLACES.tent ? 210 : 132}" ry="${place === PLACES.tent ? 80 : 40}"/>`;
      }),
      `${line(`M${fx} ${fy} Q${fx + 50} 1300 ${fx + 10} ${H}`, "#c49c64", 84)}<ellipse cx="${fx}" cy="${fy - 10}" rx="140" ry="92"/></g>`,
      many(
        90,
        (i) =>
          `<ellipse cx="${fx - 60 + scatter(i, 6) * 140}" cy="${740 + scatter(i, 7) * 860}" rx="${2 + (i % 4)}" ry="${1.5 + (i % 2)}" fill="#7d5a34" opacity=".45"/>`,
      ),
      many(47, (i) => shape(`M${i * 16} ${WALL} v${-44 - scatter(i, 8) * 9} l8 -13 l8 13 V${WALL}Z`, "#7d5230")),
      line(`M0 ${WALL - 16} H${W} M0 ${WALL - 36} H${W}`, "#3d2414", 3),
      at(36, WALL + 22, 0.95, tower) + at(712, WALL + 22, 0.95, tower),
      at(612, WALL + 52, 0.8, smallTent(BLUE)) + at(684, WALL + 88, 0.85, smallTent(GREEN)) + at(52, WALL + 122, 0.85, smallTent(GREEN)),
      at(286, 846, 0.9, rack) + at(478, 852, 0.85, stores) + at(712, 1240, 0.9, stores) + at(46, 1290, 1, rack),
      at(
        fx,
        fy + 4,
        1,
        line("M-26 8 L24 -4 M26 8 L-24 -4", "#3a2210", 10) +
          many(6, (i) => shape(`M${i * 14 - 43} ${20 - Math.abs(i - 2.5) * 4} l3 -10 h9 l4 10Z`, "#8a8078")),
      ),
      at(70, 1560, 1.3, smallTent(RED)) +
        at(670, 1580, 1.4, smallTent(BLUE)) +
        pennant(200, 1590, 110, RED) +
        pennant(540, 1600, 110, BLUE, -1),
      `<rect width="${W}" height="${H}" fill="${horizontal(["#1c0d06", 0, 0.3], ["#1c0d06", 0.12, 0], ["#1c0d06", 0.88, 0], ["#1c0d06", 1, 0.3])}"/>`,
    ].join(""),
  );
}

const pole = picture(
  120,
  280,
  at(
    60,
    268,
    1,
    shade(44) +
      block(0, -20, 7, 224, "#5e2414") +
      block(0, 0, 60, 14, "#9c9080") +
      block(0, -14, 36, 14, "#9c9080") +
      shape("M0 -266 l7 20 l-7 5 l-7 -5Z", gold[1]),
  ),
);
const cloth = picture(
  110,
  160,
  shape("M12 8 H98 V150 L76 136 L55 156 L34 136 L12 150Z", RED) +
    line("M19 17 H91 V136 L75 127 L55 146 L35 127 L19 136Z", gold[1]) +
    line("M5 7 H105", gold[1], 6) +
    sign("帅", 55, 96, 64),
);
const guard = (coat: string): Picture => picture(76, 126, at(36, 120, 1, shade(24) + soldier(coat)));

const ATLAS = "ui/legion/atlas/legion";
const BEAT = 3;
const posts = [
  [-72, 22],
  [74, 24],
  [-92, -52],
  [92, -56],
  [-112, 238],
  [124, 238],
] as const;

export default [
  image("ui/legion/bg_camp", ground()),
  atlas(ATLAS, {
    standard_pole: pole,
    standard_cloth: cloth,
    guard0: guard(RED),
    guard1: guard(BLUE),
    camp_flame: picture(56, 64, at(28, 62, 1, FLAME)),
    camp_light: picture(170, 170, `<g opacity=".7">${glow(85, 85, 85)}</g>`),
  }),
  skeleton("ui/legion/figure/standard", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [
      { name: "pole", frame: "standard_pole" },
      { name: "cloth", frame: "standard_cloth", y: 106, ay: 0.96 },
    ],
    animations: {
      wave: { duration: BEAT, parts: { cloth: { angle: swing(BEAT, 3.5), sx: swing(BEAT, 0.04, { rest: 0.96, delay: 0.3 }) } } },
    },
  }),
  skeleton("ui/legion/figure/guards", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [
      ...posts.map(([x, y], i) => ({ name: `guard${i}`, frame: `guard${i % 3 ? 0 : 1}`, x, y, ay: 0.05 })),
      { name: "light", frame: "camp_light", y: 16 },
      { name: "flame", frame: "camp_flame", y: -4, ay: 0.03 },
    ],
    animations: {
      watch: {
        duration: BEAT,
        parts: {
          ...Object.fromEntries(posts.map((_, i) => [`guard${i}`, { sy: swing(BEAT, 0.025, { rest: 1, delay: i * 0.37 }) }])),
          light: { opacity: swing(BEAT, 0.2, { rest: 0.8 }) },
          flame: { sy: swing(BEAT, 0.14, { rest: 1 }), angle: swing(BEAT, 6, { delay: 0.25 }) },
        },
      },
    },
  }),
];
