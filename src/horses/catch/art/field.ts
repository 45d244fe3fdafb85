/** The pasture on which wild horses are tamed, their signboards, and the shadow that heralds a new one. */
import { atlas, image, type Picture } from "#content/art/api";
import { goldEdge } from "#content/art/kit";
import { horizontal, mix, picture, shadow, vertical } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { banner, birds, cloud, mist, range, sun } from "#content/art/scenery";
import { line, many, scatter, shape } from "../../figures/pieces/geometry";
import { wholeHorse } from "../../figures/pieces/horse";
import { LOOKS } from "../../figures/pieces/looks";

const [W, H] = [626, 890];
const HORIZON = 170;

const yurt = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">` +
  shape("M-34 0 V-22 Q-14 -34 0 -44 Q14 -34 34 -22 V0Z", horizontal("#fff4dc", "#c9ae80"), 1) +
  line("M-33 -21 Q0 -15 33 -21", "#a8351f", 3) +
  `<path d="M-7 0 V-15 H7 V0Z" fill="#5e140d"/></g>`;

const fence = (y: number): string =>
  line(`M0 ${y - 24} Q313 ${y - 34} ${W} ${y - 22} M0 ${y - 11} Q313 ${y - 21} ${W} ${y - 9}`, "#7a5230", 4) +
  many(15, (i, t) => shape(`M${6 + i * 44} ${y - Math.sin(t * Math.PI) * 5} v-32 l3 -4 l3 4 v32Z`, "#96683a", 0.8));

function tuft(i: number): string {
  const depth = scatter(i, 2);
  const blades = line("M0 0 q-2 -7 -7 -10 M1 0 q0 -9 2 -14 M3 0 q3 -6 8 -8", i % 3 ? "#5f7a34" : "#d8d484", 1.5, `opacity=".7"`);
  const flower = i % 7 ? "" : `<circle cx="3" cy="-14" r="2.600" fill="${i % 2 ? "#fff6e0" : "#f08a5a"}"/>`;
  return `<g transform="translate(${(scatter(i, 1) * W).toFixed()} ${(240 + depth * 650).toFixed()}) scale(${(0.6 + depth * 0.8).toFixed(2)})">${blades}${flower}</g>`;
}

function field(): Picture {
  const box = { x: 0, y: 0, w: W, h: H, r: 14 };
  const peaks = (height: number, xs: number[]) => xs.map((x, i) => ({ x, height: height - (i % 2) * 26, reach: 150 }));
  const land =
    `<rect width="${W}" height="${HORIZON + 10}" fill="${vertical("#e9a86a", "#fbe2a8")}"/>` +
    sun(250, 74, 24) +
    cloud(30, 44, 150, "#fff6e0", 0.7) +
    birds(270, 26, 3, "#7a4a30") +
    range(peaks(104, [60, 330, 560]), { width: W, base: HORIZON, bottom: HORIZON + 20, fill: vertical("#f6ead8", ["#b08a80", 0.4]) }) +
    range(peaks(52, [180, 430, 640]), { width: W, base: HORIZON, bottom: HORIZON + 20, fill: "#8a8a62", seed: 3, rough: 2 }) +
    `<rect y="${HORIZON - 4}" width="${W}" height="${H}" fill="${vertical("#d4c878", ["#a9b45e", 0.25], "#6c8c44")}"/>` +
    mist(W, HORIZON - 26, 50, "#fff0c8", 0.5) +
    many(
      6,
      (i) =>
        `<path d="M0 ${290 + i * 112} q160 ${i % 2 ? 44 : -44} 320 0 t320 0 v46 q-160 ${i % 2 ? 24 : -24} -320 0 t-320 0Z" fill="#f4ec9c" opacity=".16"/>`,
    ) +
    banner(318, 188, 62, "#c8351f", "#3a2210") +
    yurt(46, 188, 0.9) +
    yurt(112, 180, 0.6) +
    yurt(366, 184, 0.7) +
    fence(232) +
    many(260, tuft);
  return picture(
    W,
    H,
    `<clipPath id="field"><rect width="${W}" height="${H}" rx="14"/></clipPath><g clip-path="url(#field)">${land}</g>${goldEdge(box)}`,
  );
}

/** Paper in a frame of the quality's colour, on two posts. */
function signboard(quality: number): Picture {
  const color = qualityColor(quality);
  return picture(
    316,
    220,
    [54, 248].map((x) => shape(`M${x} 180 h14 v36 h-14Z`, horizontal("#a9733c", "#5e3a1c"))).join("") +
      `<rect x="4" y="5" width="308" height="190" rx="14" fill="${vertical(color, mix(color, "#140a08", 0.45))}" stroke="#2f1a10" stroke-width="2" filter="${shadow()}"/>` +
      `<rect x="11" y="12" width="294" height="176" rx="9" fill="${vertical("#fffaf0", "#f0e0bc")}" stroke="#e3b355" stroke-width="1.500"/>` +
      line("M22 72 H294", color, 1.5, `opacity=".5"`),
  );
}

const silhouette = picture(
  220,
  220,
  `<filter id="dark"><feFlood flood-color="#1c0d06"/><feComposite in2="SourceAlpha" operator="in"/></filter>` +
    `<g transform="scale(.5)" filter="url(#dark)">${wholeHorse(LOOKS[250402]!).svg}</g>`,
);

export default [
  image("ui/horse/bg_horse_field", field()),
  atlas("ui/horse/atlas/horse", {
    ...Object.fromEntries([2, 3, 4, 5, 8].map((quality) => [`frame_horse_catch${quality}`, signboard(quality)])),
    img_horse_shadow: silhouette,
  }),
];
