/** A night of sky lanterns over a temple's terrace, in the colour of each edition's guardian. */
import { atlas, images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { clip } from "#content/data";
import { swing } from "#content/figure";
import { slogan } from "#shop/art/poster";
import { EDGE, framed, glow, many, placed } from "../../art/event_scenery";

/**
 * Width and height of the background, and the height at which the sky ends and the terrace begins,
 * counted from the top.
 */
const [W, H, TERRACE] = [660, 1080, 610];

/**
 * Each key ends up in a picture's name, as in bg_act_draw_1001. The three values are taken by
 * position in night: the beast's icon, the dark colour, the light one.
 */
const GUARDIANS = {
  1001: ["sea-dragon", "#0c2230", "#2c7a72"],
  1002: ["tiger-head", "#161c34", "#6478a8"],
  1003: ["eagle-emblem", "#2a0e1c", "#b04a38"],
  1004: ["turtle", "#140e30", "#5c4a9c"],
} as const;

/**
 * Drawn for a box of 100 by 120 and shared by the far lanterns, the reward lanterns and their
 * light, so a change of shape reaches all three.
 */
const LANTERN = "M22 8 Q50 -2 78 8 Q98 18 96 48 L82 108 Q50 118 18 108 L4 48 Q2 18 22 8Z";

function night([beast, dark, light]: readonly [string, string, string]): Picture {
  const farLantern = `<path d="${LANTERN}" fill="${vertical("#e0703a", "#ffe08a")}"/>`;
  // Painted from back to front: sky, beast, far lanterns, terrace, railing, and the lit oval on
  // the floor. The remainders scatter the lanterns without chance, so each edition has the same
  // layout; their y runs from 150 to at most 529, which keeps them above the railing at 580.
  const scene = [
    `<rect width="${W}" height="${H}" fill="${vertical([dark, 0, 0.7], [light, 0.45, 0.45], [light, 0.6, 0.2])}"/>`,
    icon(beast, { x: W / 2 - 190, y: 170, size: 380, color: "#fff6dc", opacity: 0.13 }),
    `<g opacity=".6">${many(16, (i) => placed((i * 173) % W, 150 + ((i * 131) % 380), 0.08 + (i % 3) * 0.035, farLantern))}</g>`,
    `<rect y="${TERRACE}" width="${W}" height="${H - TERRACE}" fill="${vertical(mix("#8a6a54", light, 0.25), [mix(dark, "#2a1710", 0.6), 0.3], ["#140a08", 1])}"/>`,
    `<path d="M0 ${TERRACE - 30} h${W} v7 H0Z M0 ${TERRACE - 6} h${W} v8 H0Z" fill="#7a2416"/>`,
    many(12, (i) => `<path d="M${i * 60 - 5} ${TERRACE + 2} v-40 l5 -7 5 7 v40Z" fill="#8a2c1a" stroke="#2a1408"/>`),
    `<ellipse cx="${W / 2}" cy="${TERRACE + 32}" rx="170" ry="22" fill="${radial(["#ffd890", 0, 0.6], ["#ffd890", 1, 0.05])}" stroke="#e3b355" stroke-opacity=".6" stroke-width="2"/>`,
  ];
  return framed(W, H, scene.join(""), 5, place("stars", { width: W, height: H, horizon: 0.53, size: 2.2, bare: true }));
}

/** Carries a reward; its paper has the colour of the quality. */
function lantern(quality: number): Picture {
  const color = qualityColor(quality);
  // The paper and its rim take the quality's colour, while the ribs, the ring and the flame stay
  // the same for all.
  const svg =
    `<path d="${LANTERN}" fill="${vertical(mix(color, "#1c0d10", 0.6), [mix(color, "#1c0d10", 0.25), 0.65], [mix(color, "#ffe08a", 0.6), 1])}" stroke="${mix(color, "#fff0b8", 0.55)}" stroke-width="2.5"/>` +
    `<path d="M34 5 Q22 46 36 112 M66 5 Q78 46 64 112" fill="none" stroke="#fff0b8" stroke-opacity=".22" stroke-width="1.5"/>` +
    `<ellipse cx="50" cy="109" rx="32" ry="6" fill="#ffe9a0" stroke="#a8702a" stroke-width="2.5"/><path d="M50 104 q8 10 0 15 q-8 -5 0 -15Z" fill="#ff8a2a"/>`;
  return picture(100, 120, svg);
}

const BRONZE = horizontal("#6e4a1c", ["#e3b355", 0.35], ["#a8702a", 0.7], ["#5a3416", 1]);
/**
 * The bronze comes after the incense sticks and covers their lower ends: they reach down to 126,
 * and the rim begins at 118. The sticks stand at 67, 85 and 103, evenly about the middle of the
 * 170 wide picture.
 */
const censer = picture(
  170,
  230,
  `<g fill="none" stroke="#fff6dc" stroke-linecap="round" opacity=".55" stroke-width="4">${many(3, (i) => `<path d="M${67 + i * 18} 72 q-14 -16 0 -32 t${i * 6 - 6} -34"/>`)}</g>` +
    many(3, (i) => `<path d="M${67 + i * 18} 126 V76" stroke="#c8351f" stroke-width="4"/>${glow(67 + i * 18, 75, 9, "#ffe08a", 1)}`) +
    `<g fill="${BRONZE}" ${EDGE}><path d="M24 122 V92 h26 v30 h-8 V100 H32 v22Z M120 122 V92 h26 v30 h-8 V100 h-10 v22Z"/><path d="M40 182 Q40 210 28 226 h20 Q58 206 62 192Z M130 182 Q130 210 142 226 h-20 Q112 206 108 192Z M76 196 v32 h18 v-32Z"/><path d="M24 130 Q10 196 85 202 Q160 196 146 130Z"/><rect x="14" y="118" width="142" height="14" rx="5"/></g>` +
    many(7, (i) => `<path d="M${31 + i * 16} 152 v-12 h12 v9 h-7 v-4" fill="none" stroke="#4a2a10" stroke-width="2"/>`) +
    `<circle cx="85" cy="176" r="14" fill="#8a2c1a" stroke="#fff0b8" stroke-width="2"/>${icon("yin-yang", { x: 75, y: 166, size: 20, color: "#fff0b8" })}`,
);

/**
 * The light's outline is scaled by 1.12 and moved by 44 and 33, which brings its middle to 100 and
 * about 100, the centre of the 200 wide glow. The shake joins three swings of 0.25 seconds with
 * sizes 7, 5 and 3, so it dies down and fills the clip's 0.75 seconds, just as long as the
 * lanterns take to light up in turn. The clip moves the node called censer, so the prefab's sprite
 * must keep that name.
 */
export default [
  ...images("ui/weekly", Object.fromEntries(Object.entries(GUARDIANS).map(([actId, look]) => [`bg_act_draw_${actId}`, night(look)]))),
  atlas("ui/weekly/atlas/act_talent", {
    ...Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map((quality) => [`frame_act_talent_lv${quality}`, lantern(quality)])),
    lantern_light: picture(200, 200, glow(100, 100, 100, "#ffe9a0", 0.95) + placed(44, 33, 1.12, `<path d="${LANTERN}" fill="#fffbe6"/>`)),
    censer,
  }),
  atlas("ui/weekly/atlas/act_talent", { font_weekly_06: picture(290, 60, slogan("祈福概率", 145, 46, 46)) }),
  clip("ui/weekly/clip/censer_shake", {
    duration: 0.75,
    nodes: {
      censer: { angle: [0, 1, 2].flatMap((i) => swing(0.25, 7 - 2 * i).map(([at, angle]): [number, number] => [at + i * 0.25, angle])) },
    },
  }),
];
