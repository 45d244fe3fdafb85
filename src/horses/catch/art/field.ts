/** The pasture on which wild horses are tamed, their signboards, and the shadow that heralds a new one. */
import { atlas, image, type Picture } from "#content/art/api";
import { goldEdge } from "#content/art/kit";
import { horizontal, mix, picture, shadow, vertical } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { mist } from "#content/art/scenery";
import { line, many, scatter, shape } from "../../figures/geometry";
import { wholeHorse } from "../../figures/horse";
import { LOOKS } from "../../figures/looks";

const [W, H] = [626, 890];
const HORIZON = 170;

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
  const land =
    `<rect width="${W}" height="${H}" fill="${vertical(["#d8b468", 0.2], ["#b8ac5c", 0.4], "#7c9048")}"/>` +
    place("desert", { width: W, height: HORIZON + 40, horizon: 0.72, size: 1.2, focus: 0.34 }) +
    mist(W, HORIZON + 14, 50, "#d8b468", 1) +
    many(
      6,
      (i) =>
        `<path d="M0 ${290 + i * 112} q160 ${i % 2 ? 44 : -44} 320 0 t320 0 v46 q-160 ${i % 2 ? 24 : -24} -320 0 t-320 0Z" fill="#f4ec9c" opacity=".16"/>`,
    ) +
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
