/** The pass between its cliffs, and the tablets of the additions. */
import { each } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { itemFrame, rect } from "#content/art/kit";
import { horizontal, picture, radial, vertical } from "#content/art/paint";
import { gold, qualityColor } from "#content/art/palette";
import { place } from "#content/art/places/place";

const [WIDTH, HEIGHT] = [710, 1220];

/**
 * The frame lies 3 inside the picture because its stroke of 5 reaches 2.5 outwards. The same
 * rectangle clips the scene, so the cliffs never show beyond the rounded corners. The dark layer
 * starts at 390 with no opacity and is solid at the bottom.
 */
function pass(): Picture {
  const edge = { x: 3, y: 3, w: WIDTH - 6, h: HEIGHT - 6, r: 18 };
  const scene = [
    place("cliffs", { width: WIDTH, height: HEIGHT, horizon: 0.19, size: 1.75 }),
    `<rect y="390" width="${WIDTH}" height="${HEIGHT - 390}" fill="${vertical(["#2c1c16", 0, 0], ["#2c1c16", 0.05], ["#1c120e", 1])}"/>`,
  ];
  const svg = `<clipPath id="pass">${rect(edge, "")}</clipPath><g clip-path="url(#pass)">${scene.join("")}</g>`;
  return picture(WIDTH, HEIGHT, svg + rect(edge, `fill="none" stroke="${vertical(...gold)}" stroke-width="5"`));
}

const [W, H] = [140, 152];
/**
 * A rectangle set in by the given amount on each side, with corners cut by 14. For 2 it starts at
 * 16, 2, runs to 124, 2, cuts to 138, 16 and goes on round; Z draws the last cut.
 */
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

/**
 * The plus has arms of 22 around the tablet's middle at 70, 76.
 */
const emptySlot =
  `<path d="${outline(2)}" fill="#38251b" stroke="#b99a63" stroke-width="2.5" stroke-dasharray="9 6"/>` +
  `<path d="M${W / 2 - 22} ${H / 2}h44M${W / 2} ${H / 2 - 22}v44" stroke="#b99a63" stroke-width="8" stroke-linecap="round"/>`;

/**
 * The wide dark line comes first and the narrow bright one covers its middle, leaving 3 of the
 * dark on either side. The shift by 8 matches the picture, which is 16 larger than a tablet: the
 * wide line reaches out 5.5 and isn't cut off.
 */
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
