import { LANES, TRACK, CAMPFIRE } from "../lanes";
import { atlas, type Picture, images } from "#content/art/api";
import { panel } from "#content/art/kit";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { at, many, scatter } from "#content/art/placing";
import { banner, cloud, range, sun } from "#content/art/scenery";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";

const [W, H] = [750, 1624];
const across = (x: number): number => W / 2 + x;
const down = (y: number): number => H / 2 - y;
const TOP = down(TRACK.y + TRACK.height / 2);
const FOOT = TOP + TRACK.height;
const EDGE = `stroke="#2f1a10" stroke-width="2" stroke-linejoin="round"`;
const GEMS = ["#5fe0d0", "#ffd45a", "#c78cff", "#ff7a5a"];

interface Light {
  sky: string[];
  far: string;
  rock: string;
  soil: string;
  flag: string;
}
const HOME: Light = { sky: ["#f6d79a", "#e39a5c"], far: "#b06a48", rock: "#7d5540", soil: "#c39460", flag: "#c8351f" };
const ABROAD: Light = { sky: ["#27305a", "#8a6a94"], far: "#4c4870", rock: "#4c4a62", soil: "#8c8088", flag: "#3f7a68" };

const boulder = (color: string): string =>
  `<path d="M-24 0 L-20 -18 L-4 -28 L16 -22 L25 0Z" fill="${mix(color, "#000000", 0.22)}"/><path d="M-24 0 L-20 -18 L-4 -28 L16 -22 L2 -13 L-6 0Z" fill="${mix(color, "#ffe0b0", 0.16)}"/>`;

const crystals = (color: string): string =>
  `<circle cy="-14" r="34" fill="${radial([color, 0, 0.5], [color, 1, 0])}"/>` +
  [
    [-28, 0.7],
    [30, 0.6],
    [0, 1],
  ]
    .map(
      ([angle, size]) =>
        `<g transform="rotate(${angle}) scale(${size})"><path d="M-5 0 L-7 -24 L0 -34 L7 -24 L5 0Z" fill="${mix(color, "#201040", 0.25)}" ${EDGE}/><path d="M-4 -1 L-6 -24 L0 -32 V-1Z" fill="${mix(color, "#ffffff", 0.4)}"/></g>`,
    )
    .join("");

const pine = (color: string): string =>
  `<path d="M-3 0 Q4 -24 -2 -50 h5 Q10 -24 4 0Z" fill="#2f1a10"/><g fill="${color}"><path d="M-34 -24 Q-14 -46 8 -26Z M-2 -34 Q20 -56 38 -36Z M-24 -48 Q0 -76 24 -48Z"/></g>`;

const tunnel = (x: number): string =>
  at(
    x,
    TOP - 4,
    1,
    `<path d="M-42 0 V-104 H42 V0Z" fill="${vertical("#0d0806", "#2c1a10")}"/><ellipse cy="-30" rx="36" ry="44" fill="${radial(["#ffb04a", 0, 0.42], ["#ffb04a", 1, 0])}"/>` +
      `<path d="M-29 -8 V-84 H29 V-8" fill="none" stroke="#3d2414" stroke-width="6"/>` +
      `<g fill="${horizontal("#a9733c", "#6e4220")}" ${EDGE}><path d="M-47 2 V-104 h11 V2Z"/><path d="M36 2 V-104 h11 V2Z"/><path d="M-53 -100 V-113 H53 V-100Z"/></g>` +
      `<path d="M-59 -122 Q-48 -120 -40 -134 H40 Q48 -120 59 -122 Q56 -112 48 -112 H-48 Q-56 -112 -59 -122Z" fill="#37474a" ${EDGE}/>` +
      many(9, (i) => `<path d="M${i * 9 - 36} -132 L${i * 11 - 44} -114" stroke="#6c8686" stroke-width="1.5"/>`),
  );

const track = (x: number, soil: string): string =>
  `<rect x="${x - 42}" y="${TOP - 6}" width="84" height="${TRACK.height + 16}" rx="14" fill="${mix(soil, "#2f1a10", 0.3)}" opacity=".55"/>` +
  many(
    21,
    (i) =>
      `<g transform="rotate(${(scatter(i, x) * 6 - 3).toFixed(1)} ${x} ${TOP + 8 + i * 28})"><rect x="${x - 36}" y="${TOP + 6 + i * 28}" width="72" height="12" rx="2" fill="#4a2c18"/><rect x="${x - 36}" y="${TOP + 6 + i * 28}" width="72" height="8" rx="2" fill="#8f6236"/></g>`,
  ) +
  [-25, 25]
    .map(
      (side) =>
        `<path d="M${x + side} ${TOP - 12} V${FOOT + 4}" stroke="#33241c" stroke-width="7" stroke-linecap="round"/><path d="M${x + side - 1} ${TOP - 12} V${FOOT + 2}" stroke="#c9ad84" stroke-width="2.5"/>`,
    )
    .join("");

const basket = (gem: string): string =>
  at(-9, -26, 0.6, crystals(gem)) +
  at(10, -26, 0.7, crystals(gem)) +
  `<path d="M-27 -30 H27 L21 0 H-21Z" fill="#c79650" ${EDGE}/><path d="M-25 -21 H25 M-23 -11 H23 M-12 -30 L-10 0 M0 -30 V0 M12 -30 L10 0" stroke="#7a4e22" stroke-width="1.6"/>`;

const tent = (flag: string): string =>
  `<ellipse rx="74" ry="10" fill="#1c0d06" opacity=".3"/><path d="M-66 0 L-58 -42 Q-20 -56 0 -84 Q20 -56 58 -42 L66 0Z" fill="${horizontal("#f1dfb4", "#b99a68")}" ${EDGE}/><path d="M-58 -42 Q0 -30 58 -42" fill="none" stroke="${flag}" stroke-width="7"/><path d="M-20 0 L0 -38 L20 0Z" fill="#3a2210"/>`;

/** A cliff with six adits, the tracks down its slope, and the camp at their foot. */
function quarry({ sky, far, rock, soil, flag }: Light): Picture {
  const yard = FOOT + 30;
  return picture(
    W,
    H,
    [
      `<rect width="${W}" height="${TOP}" fill="${vertical([sky[0]!, 0.3], [sky[1]!, 0.75])}"/>`,
      sun(560, 280, 30),
      cloud(40, 262, 200, "#fff0d0", 0.5),
      range(
        [
          { x: 90, height: 130, reach: 200 },
          { x: 420, height: 100, reach: 190 },
          { x: 720, height: 140, reach: 200 },
        ],
        { width: W, base: 370, bottom: TOP, fill: far },
      ),
      range(
        [
          { x: 20, height: 50, reach: 160 },
          { x: 280, height: 70, reach: 240 },
          { x: 600, height: 40, reach: 200 },
        ],
        { width: W, base: 362, bottom: TOP + 10, fill: vertical(rock, mix(rock, "#140a08", 0.45)), seed: 4 },
      ),
      many(46, (i) => at(scatter(i, 1) * W, 385 + scatter(i, 2) * 110, 0.7 + scatter(i, 3), boulder(rock))),
      [28, 205, 470, 728].map((x) => at(x, 366, 0.9, pine("#33503c"))).join(""),
      `<rect y="${TOP - 6}" width="${W}" height="${H - TOP + 6}" fill="${vertical([mix(soil, rock, 0.7), 0], [soil, 0.18], [mix(soil, "#ffe0b0", 0.12), 0.5], [mix(soil, rock, 0.8), 0.8])}"/>`,
      many(
        5,
        (i) =>
          `<path d="M0 ${TOP + 70 + i * 110} q90 -22 190 0 t190 4 t190 -6 t190 2 v22 q-90 18 -190 -4 t-190 2 t-190 0 t-190 -2Z" fill="${rock}" opacity=".17"/>`,
      ),
      many(
        240,
        (i) =>
          `<ellipse cx="${(scatter(i, 4) * W).toFixed()}" cy="${(TOP + scatter(i, 5) * 860).toFixed()}" rx="${2 + (i % 4)}" ry="${1.5 + (i % 2)}" fill="${i % 3 ? rock : "#ffe9c0"}" opacity=".35"/>`,
      ),
      LANES.map((x) => tunnel(across(x)) + track(across(x), soil)).join(""),
      many(42, (i) =>
        at(
          15 + (i % 7) * 120,
          TOP + 50 + Math.floor(i / 7) * 92 + scatter(i, 6) * 60,
          0.55 + scatter(i, 7) * 0.3,
          i % 3 ? boulder(rock) : boulder(rock) + crystals(GEMS[i % 4]!),
        ),
      ),
      `<path d="M0 ${yard + 74} Q375 ${yard + 92} 750 ${yard + 74} V${H} H0Z" fill="${mix(rock, "#2f1a10", 0.2)}" opacity=".55"/>`,
      many(26, (i) => at(i * 30, yard + 84 + Math.sin((i / 25) * Math.PI) * 9, 0.4 + scatter(i, 8) * 0.2, boulder(mix(rock, soil, 0.5)))),
      banner(128, yard + 176, 110, flag, "#2f1a10"),
      at(62, yard + 184, 1, tent(flag)),
      at(700, yard + 150, 1, basket(GEMS[2]!)),
      at(655, yard + 178, 1, basket(GEMS[1]!)),
      at(716, yard + 190, 1.05, basket(GEMS[0]!)),
      at(
        across(CAMPFIRE.x),
        down(CAMPFIRE.y),
        1,
        `<path d="M-24 8 L22 -4 M24 8 L-22 -4" stroke="#3a2210" stroke-width="10" stroke-linecap="round"/>${many(5, (i) => at(i * 16 - 32, 18 - Math.abs(i - 2) * 3, 0.38, boulder("#8a8078")))}`,
      ),
      `<rect width="${W}" height="${H}" fill="${horizontal(["#1c0d06", 0, 0.35], ["#1c0d06", 0.12, 0], ["#1c0d06", 0.88, 0], ["#1c0d06", 1, 0.35])}"/>`,
    ].join(""),
  );
}

/** The lanterns between the adits, and the fire of the camp. */
function lights(): DataSource {
  const beat = 2.4;
  const lanterns = LANES.slice(1).map((x, i) => ({
    name: `lantern${i}`,
    frame: "lantern",
    x: x - 60,
    y: TRACK.y + TRACK.height / 2 + 112,
    ay: 0.86,
  }));
  return skeleton("ui/mine/figure/lights", {
    atlas: { $asset: "atlas:ui/mine/atlas/mine" },
    parts: [...lanterns, { name: "glow", frame: "firelight", ...CAMPFIRE }, { name: "flame", frame: "flame", ...CAMPFIRE, ay: 0.05 }],
    animations: {
      burn: {
        duration: beat,
        parts: {
          ...Object.fromEntries(lanterns.map(({ name }, i) => [name, { angle: swing(beat, 6, { delay: i * 0.3 }) }])),
          glow: { opacity: flicker(beat, 0.8, 0.2) },
          flame: { sy: flicker(beat, 1, 0.14), sx: flicker(beat, 1, -0.07), angle: swing(beat, 5) },
        },
      },
    },
  });
}

const flicker = (seconds: number, rest: number, size: number): [number, number][] =>
  Array.from({ length: 17 }, (_, i) => [(i * seconds) / 16, rest + size * (i % 2 ? -1 : 1) * scatter(i % 16, 9)]);

const warm = (opacity: number): string => radial(["#ffb84a", 0, opacity], ["#ffb84a", 1, 0]);

/** A gallery under ground with props and ore, for what happens beside the mine: 606 x 180. */
function gallery(): Picture {
  const prop = (x: number): string => `<path d="M${x - 9} 180V26h18V180Z" fill="${horizontal("#a9733c", "#6e4220")}" ${EDGE}/>`;
  return picture(
    606,
    180,
    `<clipPath id="gallery"><rect x="2" y="2" width="602" height="176" rx="12"/></clipPath><g clip-path="url(#gallery)">` +
      `<rect width="606" height="180" fill="${vertical("#4a3024", "#24140e")}"/>` +
      many(26, (i) =>
        at(24 + ((i * 97) % 580), 60 + ((i * 61) % 110), 0.9 + scatter(i, 1) * 0.9, `<g opacity=".26">${boulder("#5c4030")}</g>`),
      ) +
      `<ellipse cx="83" cy="90" rx="190" ry="130" fill="${radial(["#ffb04a", 0, 0.55], ["#ffb04a", 1, 0])}"/>` +
      `<rect y="158" width="606" height="22" fill="#3a2418"/>` +
      prop(14) +
      prop(440) +
      prop(590) +
      `<path d="M-10 12H616V32H-10Z" fill="${vertical("#a9733c", "#6e4220")}" ${EDGE}/>` +
      GEMS.slice(0, 3)
        .map((gem, i) => at([474, 516, 556][i]!, 164, 0.8 + (i % 2) * 0.3, crystals(gem)))
        .join("") +
      `</g><rect x="1.500" y="1.500" width="603" height="177" rx="12" fill="none" stroke="#c8964a" stroke-width="3"/>`,
  );
}

export default [
  ...images("ui/mine", { bg_home: quarry(HOME), bg_abroad: quarry(ABROAD), bg_gallery: gallery() }),
  atlas("ui/mine/atlas/mine", {
    img_ore_07: picture(
      18,
      24,
      `<path d="M9 -2 V26" stroke="#3a2210" stroke-width="10"/><path d="M9 -2 V26" stroke="#f0d08a" stroke-width="6.5"/><path d="M5.500 2 l7 4 M5.500 10 l7 4 M5.500 18 l7 4" stroke="#9a6a30" stroke-width="2"/>`,
    ),
    cart: picture(
      112,
      116,
      `<ellipse cx="56" cy="106" rx="54" ry="9" fill="#1c0d06" opacity=".4"/><g fill="#3a302c" ${EDGE}><rect x="23" y="90" width="15" height="22" rx="5"/><rect x="74" y="90" width="15" height="22" rx="5"/></g>` +
        at(17, 70, 0.75, boulder("#a89078")) +
        at(95, 70, 0.68, boulder("#a89078")) +
        `<path d="M4 68 H108 L100 100 H12Z" fill="${vertical("#8a5628", "#4f2c14")}" ${EDGE}/><path d="M16 70 L21 99 M96 70 L91 99" stroke="#3a302c" stroke-width="6"/><rect x="2" y="64" width="108" height="8" rx="3" fill="#d3a458" ${EDGE}/>`,
    ),
    arrow: picture(36, 36, `<path d="M2 18 L20 2 V11 H34 V25 H20 V34Z" fill="${vertical("#fff0b8", "#e9a845")}" ${EDGE}/>`),
    plate: panel("#24160f", "#c99a52", { size: 30, radius: 10, line: 1.5, opacity: 0.9 }),
    lantern: picture(
      70,
      80,
      `<circle cx="35" cy="42" r="35" fill="${warm(0.7)}"/><path d="M35 10 V66" stroke="#2f1a10" stroke-width="2"/><rect x="29" y="24" width="12" height="34" fill="#3a2210"/><ellipse cx="35" cy="41" rx="12" ry="14" fill="${radial("#ffe9a0", "#e8502a")}"/>`,
    ),
    firelight: picture(240, 130, `<ellipse cx="120" cy="65" rx="120" ry="65" fill="${warm(0.65)}"/>`),
    flame: picture(
      48,
      66,
      `<path d="M24 2 Q28 20 38 26 L40 18 Q56 58 24 64 Q-6 58 9 26 L14 34 Q12 16 24 2Z" fill="${vertical("#ffb03a", "#e0401c")}"/><path d="M24 28 Q42 58 24 62 Q8 58 24 28Z" fill="#fff0b0"/>`,
    ),
  }),
  lights(),
];
