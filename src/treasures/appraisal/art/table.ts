/** The appraiser in his room, behind a rough stone on the table, between two cabinets. */
import { atlas, images } from "#content/art/api";
import { diagonal, picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { at, many, scatter } from "#content/art/placing";
import { place } from "#content/art/places/place";
import { haze } from "#content/art/scenery";
import { size, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { wall } from "../../collection/pieces/wall";
import { drawings } from "../../pictures/pieces/drawings";

/** The left half of the stone, 130 x 240; jade shows along its crack. */
const half =
  `<path d="M130 6 L84 14 L40 52 L10 128 L22 200 L70 232 L130 234 Z" fill="${diagonal("#a89c88", "#6a6054", "#3c342c")}" stroke="#24120c" stroke-width="3" stroke-linejoin="round"/>` +
  `<path d="M84 14 L70 80 L10 128 M70 80 L84 150 L22 200 M84 150 L70 232" fill="none" stroke="#24120c" stroke-opacity=".4" stroke-width="2.500"/>` +
  `<path d="M130 22 L116 60 L122 84 L96 120 L118 156 L112 184 L130 218 Z" fill="${vertical("#7cd09c", "#f0ffe8", "#4cb080")}"/>`;
/**
 * Both copies meet at x = 0: the first moves the crack from 130 to 0, the second mirrors x to 130
 * - x, which also takes 130 to 0. The stone is therefore centred on its origin, and the caller
 * places it by the middle of its upper edge.
 */
const stone = `<g transform="translate(-130 0)">${half}</g><g transform="translate(130 0) scale(-1 1)">${half}</g>`;

/**
 * x is the middle of the cabinet, so 92 covers 26 to 158 and 658 covers 592 to 724, the same
 * distance from both edges of the 750 wide picture. names needs four keys of drawings, separated
 * by single spaces, from the top shelf down.
 */
const cabinet = (x: number, names: string): string =>
  `<rect x="${x - 66}" y="420" width="132" height="560" fill="#3a180e" stroke="${gold[2]}" stroke-width="2"/>` +
  many(4, (i) => {
    // Shelves start at 430, 560, 690 and 820. With a height of 120 they leave gaps of 10, and the
    // last ends at 940, inside the cabinet's 980.
    const top = 430 + i * 130;
    return (
      `<rect x="${x - 56}" y="${top}" width="112" height="120" rx="10" fill="${radial("#8a5228", "#2a140a")}" stroke="${gold[2]}"/>` +
      at(x, top + 18, 1, drawings[names.split(" ")[i]!]!)
    );
  });

/**
 * The order of the array is the order of painting, and later pieces cover earlier ones. The table
 * therefore comes after the appraiser and hides his lower part, and the haze comes before the
 * stone, so that it glows from behind. The stone's lower edge, 712 + 234 = 946, rests on the dish
 * at 944.
 */
function room(): string {
  // The market spans 160 to 590 across and 404 to 834 down, a little more than the round window of
  // radius 200 about (375, 620), so no gap shows at its rim. The ring drawn next covers the cut
  // edge.
  const view = `<g transform="translate(160 404)">${place("market", { width: 430, height: 430, horizon: 0.72, size: 2 })}</g>`;
  return [
    wall(),
    `<clipPath id="window"><circle cx="375" cy="620" r="200"/></clipPath><g clip-path="url(#window)">${view}</g>`,
    `<circle cx="375" cy="620" r="206" fill="none" stroke="#24120c" stroke-width="18"/><circle cx="375" cy="620" r="198" fill="none" stroke="${gold[1]}" stroke-width="3"/>`,
    cabinet(92, "九州鼎 和氏璧 铜奔马 错银壶") + cabinet(658, "传国玉玺 博山炉 珊瑚树 青铜爵"),
    `<g transform="translate(${375 - size.width / 2 - 6} 436)">${standing(everyone.huatuo!).svg}</g>`,
    `<path d="M110 910 H640 L730 1000 H20 Z" fill="${vertical("#7a2814", lacquer[0])}" stroke="${gold[2]}" stroke-width="2"/>`,
    `<path d="M20 1000 H730 V1030 H670 V1300 H630 V1030 H120 V1300 H80 V1030 H20 Z" fill="#4a120a" stroke="${gold[2]}" stroke-width="2"/>`,
    `<path d="M250 910 H500 L530 1000 V1060 H220 V1000 Z" fill="${vertical("#e3b355", "#a8702a")}"/>`,
    haze(375, 820, 190, 170, "#b8ffd0", 0.55),
    `<ellipse cx="375" cy="944" rx="140" ry="22" fill="#3a180e" stroke="${gold[0]}" stroke-width="2"/>`,
    at(375, 712, 1, stone),
    at(196, 878, 1.05, drawings["长生灯"]!) + at(560, 900, 0.9, drawings["石砚"]!),
    many(
      18,
      (i) =>
        `<circle cx="${220 + scatter(i, 1) * 310}" cy="${640 + scatter(i, 2) * 260}" r="${1.5 + scatter(i, 3) * 2.5}" fill="#f0ffe0" opacity=".8"/>`,
    ),
  ].join("");
}

/** The market outside, when he has found something. */
const dark =
  place("market", { width: 750, height: 1624, horizon: 0.31, size: 2.3 }) +
  `<rect width="750" height="1624" fill="${vertical(["#140a10", 0, 0.2], ["#140a10", 0.3, 0.5], ["#140a10", 0.46, 0.92], ["#140a10", 1, 0.96])}"/>`;

/**
 * The half stone is drawn in the left 130 of a 260 wide image, so a mirrored copy laid over it
 * completes the stone. Both backgrounds are 1624 high, the height at which the appraisal prefabs
 * show them.
 */
export default [
  ...images("ui/treasure", { bg_appraisal: picture(750, 1624, room()), bg_appraisal_result: picture(750, 1624, dark) }),
  atlas("ui/treasure/atlas/identify", { img_stone_half: picture(260, 240, half) }),
];
