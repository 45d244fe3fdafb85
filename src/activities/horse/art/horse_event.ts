/** The farrier's yard on the morning before a campaign. */
import { atlas, image } from "#content/art/api";
import { icon } from "#content/art/icons";
import { picture, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { slogan } from "#shop/art/poster";
import { EDGE, framed, furnace, hangingLantern, many, pillar, placed, tiledRoof } from "../../art/event_scenery";

const [W, H, YARD] = [620, 920, 470];

const hay =
  `<path d="M-52 0 Q-50 -62 0 -66 Q50 -62 52 0Z" fill="${vertical("#f7dc8e", "#c8923c")}" ${EDGE}/>` +
  many(7, (i) => `<path d="M${i * 6 - 18} -56 Q${i * 12 - 36} -36 ${i * 13 - 39} -6" fill="none" stroke="#96652f" stroke-width="1.5"/>`);

const yard = [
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
  image(
    "ui/weekly/bg_act_horse",
    framed(W, H, yard.join(""), 2, place("desert", { width: W, height: H, focus: 0.7, horizon: 0.47, size: 1.7 })),
  ),
  atlas("ui/weekly/atlas/act_horse", {
    img_slogan: picture(380, 120, slogan("良驹配金鞍", 190, 66, 64) + slogan("整备得名马", 190, 110, 34)),
  }),
  atlas("ui/weekly/atlas/act_horse", { font_weekly_04: picture(290, 60, slogan("整备概率", 145, 46, 46)) }),
];
