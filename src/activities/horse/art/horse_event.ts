/** The farrier's yard on the morning before a campaign. */
import { atlas, image } from "#content/art/api";
import { icon } from "#content/art/icons";
import { picture, vertical } from "#content/art/paint";
import { banner, birds, cloud, mist, range, sun } from "#content/art/scenery";
import { slogan } from "#shop/art/poster";
import { EDGE, framed, furnace, hangingLantern, many, pillar, placed, tiledRoof } from "../../art/event_scenery";

const [W, H, YARD] = [620, 920, 470];

const hills = (base: number, fill: string, xs: number[]): string =>
  range(
    xs.map((x, i) => ({ x, height: i % 2 ? 80 : 130, reach: 220 })),
    { width: W, base, bottom: H, fill, seed: base, rough: 3 },
  );

const tent = `<path d="M-40 0 V-22 L0 -50 L40 -22 V0Z" fill="#f0e2c0" ${EDGE}/><path d="M-9 0 L0 -24 L9 0Z" fill="#5a2d12"/><path d="M-40 -22 H40" stroke="#a8351f" stroke-width="4"/>`;
const hay =
  `<path d="M-52 0 Q-50 -62 0 -66 Q50 -62 52 0Z" fill="${vertical("#f7dc8e", "#c8923c")}" ${EDGE}/>` +
  many(7, (i) => `<path d="M${i * 6 - 18} -56 Q${i * 12 - 36} -36 ${i * 13 - 39} -6" fill="none" stroke="#96652f" stroke-width="1.5"/>`);

const yard = [
  `<rect width="${W}" height="${H}" fill="${vertical("#8fb8c8", ["#f6e2b0", 0.36])}"/>`,
  sun(500, 230, 42) + cloud(330, 200, 220, "#fffaf0", 0.7) + birds(400, 130, 4, "#5a6a70"),
  hills(370, "#8fae9a", [60, 300, 580]) + mist(W, 300, 90, "#fff6dc", 0.6) + hills(440, "#6a9468", [-20, 420]),
  `<rect y="420" width="${W}" height="70" fill="#86a85c"/>`,
  placed(400, 432, 0.9, tent) + placed(570, 428, 0.75, tent) + banner(484, 432, 110, "#c8351f", "#3a2210"),
  `<path d="M0 ${YARD} Q${W / 2} ${YARD - 16} ${W} ${YARD} V${H} H0Z" fill="${vertical("#d4ac70", ["#a87a48", 0.42], ["#3a2418", 0.62], ["#1c120e", 1])}"/>`,
  `<g fill="#a9733c" ${EDGE}><path d="M290 432 H${W} v8 H290Z M290 454 H${W} v8 H290Z"/>${many(6, (i) => `<path d="M${320 + i * 58} 478 v-56 l5 -6 5 6 v56Z"/>`)}</g>`,
  `<rect x="-10" y="280" width="300" height="210" fill="${vertical("#3a2418", "#7a5234")}" ${EDGE}/>`,
  many(9, (i) => `<path d="M${i * 32} 284 V488" stroke="#2a1408" stroke-opacity=".3" stroke-width="2"/>`),
  many(3, (i) => icon("horseshoe", { x: 150 + i * 40, y: 306, size: 32, color: "#c4c8d0" })),
  placed(62, 520, 1, furnace()),
  pillar(286, 280, 500) + placed(322, 270, 0.85, hangingLantern()),
  tiledRoof(-60, 290, 376, 76),
  placed(584, 520, 0.95, hay),
  many(
    14,
    (i) =>
      `<path d="M${(i * 151) % W} ${520 + ((i * 47) % 120)} l14 -3 m-8 8 l16 2" stroke="#f0d488" stroke-opacity=".6" stroke-width="2"/>`,
  ),
];

export default [
  image("ui/weekly/bg_act_horse", framed(W, H, yard.join(""))),
  atlas("ui/weekly/atlas/act_horse", {
    img_slogan: picture(380, 120, slogan("良驹配金鞍", 190, 66, 64) + slogan("整备得名马", 190, 110, 34)),
  }),
  atlas("ui/weekly/atlas/act_horse", { font_weekly_04: picture(290, 60, slogan("整备概率", 145, 46, 46)) }),
];
