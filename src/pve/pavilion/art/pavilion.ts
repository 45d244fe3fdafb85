/** The pass between its cliffs with the enemy's camp before it, and the tablets of the additions. */
import { stakes, brazier, pine, tent } from "#battle/objects/art/kit/props";
import { each, flag, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { itemFrame, rect } from "#content/art/kit";
import { horizontal, picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer, qualityColor } from "#content/art/palette";
import { banner, birds, cloud, gate, mist, range, sun } from "#content/art/scenery";

const [WIDTH, HEIGHT, MIDDLE, GROUND] = [710, 1220, 355, 300];

/** The left cliff, in slabs like drawn swords, with a plank road along it. */
function cliff(): string {
  const slab = (x: number, top: number, w: number, light: string, dark: string): string =>
    `<path d="M${x - 30} ${GROUND + 14}V${top + 30}L${x + w * 0.3} ${top}L${x + w * 0.7} ${top + 26}L${x + w * 0.8} ${top + 110}L${x + w} ${GROUND + 14}Z" fill="${vertical(light, dark)}"/>` +
    `<path d="M${x + w * 0.3} ${top}L${x + w * 0.7} ${top + 26}L${x + w * 0.8} ${top + 110}L${x + w} ${GROUND + 14}H${x + w * 0.62}L${x + w * 0.5} ${top + 96}Z" fill="#ffcf8a" opacity="0.2"/>`;
  const planks = times(9, (i) => `<path d="M${112 + i * 13} ${214 + i * 2.5}v-9m0 9l-7 13" stroke="#2a1410" stroke-width="2"/>`);
  return (
    slab(150, 122, 110, "#8a4c3c", "#553028") +
    slab(76, 58, 120, "#6c3a32", "#3e221e") +
    slab(0, 14, 120, "#4c2a28", "#2a1614") +
    `<path d="M108 213L226 236M108 204L226 227" stroke="#2a1410" stroke-width="3"/>${planks}` +
    pine(186, 136, 0.5, "#34402c") +
    pine(118, 72, 0.6, "#2c3826")
  );
}

function pass(): Picture {
  const edge = { x: 3, y: 3, w: WIDTH - 6, h: HEIGHT - 6, r: 18 };
  const peaks = [250, 350, 470].map((x, i) => ({ x, height: i === 1 ? 110 : 170, reach: 120 }));
  const scene = [
    `<rect width="${WIDTH}" height="${GROUND + 20}" fill="${vertical("#7a3c3c", "#d88a52", "#f6d08e")}"/>`,
    sun(MIDDLE + 70, 120, 34),
    cloud(200, 96, 150, "#ffe0b0", 0.5) + birds(230, 62, 3, "#4c2a28"),
    range(peaks, { width: WIDTH, base: GROUND, bottom: GROUND + 20, fill: "#b0684a" }),
    mist(WIDTH, 200, 110, "#f8d49a", 0.6),
    `<rect y="${GROUND}" width="${WIDTH}" height="200" fill="${vertical("#8a5c3a", "#3c2a22")}"/>`,
    `<path d="M${MIDDLE - 18} ${GROUND}h36l130 170h-296Z" fill="#e0b070" opacity="0.4"/>`,
    cliff() + `<g transform="translate(${WIDTH} 0) scale(-1 1)">${cliff()}</g>`,
    banner(250, 232, 70, lacquer[0], "#2a1410", -1) + banner(460, 232, 70, lacquer[0], "#2a1410"),
    gate(MIDDLE, GROUND + 8, 256, "#3a201c"),
    each([-1, 1], (side) => brazier(MIDDLE + side * 62, 326) + stakes(MIDDLE + side * 150 - 20, 328, 4)),
    each(
      [-1, 1],
      (side) => tent(MIDDLE + side * 290, 400, 0.8, "#34508a") + flag(MIDDLE + side * 226, 408, 72, "#34508a", { sign: "魏", wind: -side }),
    ),
    `<rect y="390" width="${WIDTH}" height="${HEIGHT - 390}" fill="${vertical(["#2c1c16", 0, 0], ["#2c1c16", 0.05], ["#1c120e", 1])}"/>`,
  ];
  const svg = `<clipPath id="pass">${rect(edge, "")}</clipPath><g clip-path="url(#pass)">${scene.join("")}</g>`;
  return picture(WIDTH, HEIGHT, svg + rect(edge, `fill="none" stroke="${vertical(...gold)}" stroke-width="5"`));
}

const [W, H] = [140, 152];
const outline = (by: number): string => `M${by + 14} ${by}H${W - by - 14}l14 14V${H - by - 14}l-14 14H${by + 14}l-14 -14V${by + 14}Z`;

/** A command tablet with cut corners. */
function tablet(color: string, edge = vertical(...gold), headed = true): Picture {
  const svg =
    `<path d="${outline(2)}" fill="#24160f"/>` +
    `<path d="${outline(2)}" fill="${radial([color, 0, 0.35], [color, 1, 0.85])}" stroke="${edge}" stroke-width="3.5"/>` +
    `<path d="${outline(8)}" fill="none" stroke="${gold[0]}" stroke-opacity="0.3" stroke-width="1.2"/>` +
    (headed ? `<path d="M26 9H${W - 26}V34l-10 9H36l-10 -9Z" fill="#1c120e" fill-opacity="0.65"/>` : "");
  return picture(W, H, svg);
}

const emptySlot =
  `<path d="${outline(2)}" fill="#5a4030" fill-opacity="0.35" stroke="#b99a63" stroke-width="2.5" stroke-dasharray="9 6"/>` +
  `<path d="M${W / 2 - 22} ${H / 2}h44M${W / 2} ${H / 2 - 22}v44" stroke="#b99a63" stroke-width="8" stroke-linecap="round"/>`;

const chosen = each(
  [
    ["#bd4408", 11],
    ["#ffe27a", 5],
  ] as const,
  ([color, line]) =>
    `<path d="${outline(0)}" transform="translate(8 8)" fill="none" stroke="${color}" stroke-width="${line}" stroke-linejoin="round"/>`,
);

export default [
  image("ui/defense_pavilion/bg_guard01", pass()),
  atlas("ui/defense_pavilion/atlas/defense_pavilion", {
    ...Object.fromEntries([1, 2, 3, 4, 5].map((quality) => [`frame_guard_level0${quality}`, tablet(qualityColor(quality))])),
    img_guard_05: tablet("#4a3c34", "#7c6a52", false),
    img_guard_add: picture(W, H, emptySlot),
    img_guard_select: picture(W + 16, H + 16, chosen),
    img_guard_up: picture(
      36,
      40,
      `<path d="M18 3L33 21H25V37H11V21H3Z" fill="${vertical("#b8f080", "#3f9a3a")}" stroke="#17380f" stroke-width="2.5" stroke-linejoin="round"/>`,
    ),
    img_guard_soldier: itemFrame(4, 100),
    img_guard_band: picture(
      160,
      28,
      `<rect width="160" height="28" fill="${horizontal(["#7a4a28", 0, 0], ["#7a4a28", 0.5, 0.45], ["#7a4a28", 1, 0])}"/>`,
    ),
  }),
];
