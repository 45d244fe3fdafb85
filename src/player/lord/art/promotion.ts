/** The gong that is beaten while a lord rises, and the arrow beside a general who has grown stronger. */
import { atlas, image } from "#content/art/api";
import { lettering, rect } from "#content/art/kit";
import { horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { brown, gold, lacquer } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";
import { BEATING, BLOWS } from "../promotion_times";

/**
 * One picture serves both arrows of the "up" skeleton; the upper one is the same picture at 0.8 of
 * its size.
 */
const arrow = picture(
  56,
  64,
  `<path d="M28 4 L52 30 H38 V58 H18 V30 H4 Z" fill="${vertical("#fffbe0", ...gold)}" stroke="#5a2d12" stroke-width="3" stroke-linejoin="round" filter="${shadow({ y: 2, blur: 2 })}"/>`,
);

/**
 * Attributes to be spliced into a tag, so that posts, feet and roof share one outline.
 */
const edged = `stroke="#e3b355" stroke-width="3" stroke-linejoin="round"`;
/**
 * `x` is the middle of the post. The foot reaches 46 to either side, so posts at 70 and 430 cover
 * 24 to 116 and 384 to 476 and stay inside the 500 of the picture. The shaft begins at 40, where
 * the roof, drawn later, covers its top.
 */
const post = (x: number): string =>
  rect({ x: x - 14, y: 40, w: 28, h: 350, r: 4 }, `fill="${horizontal(lacquer[1], lacquer[0], lacquer[1])}" ${edged}`) +
  `<path d="M${x - 46} 416 L${x - 28} 378 H${x + 28} L${x + 46} 416 Z" fill="${vertical("#5a4234", "#2a1b14")}" ${edged}/>`;

/** Two posts under a roof with raised eaves. */
const stand = picture(
  500,
  420,
  `${post(70)}${post(430)}<path d="M4 36 Q80 52 116 4 H384 Q420 52 496 36 L470 70 H30 Z" fill="${vertical("#3f7a68", "#1c3c34")}" ${edged}/>` +
    `<path d="${Array.from({ length: 11 }, (_, i) => `M${130 + i * 24} 8 L${80 + i * 34} 67`).join(" ")}" stroke="#e3b355" stroke-opacity="0.4" stroke-width="2"/>`,
);

/**
 * The centre is that of the gong's discs, 140 and 172; whoever moves the discs must move it here
 * too.
 */
const ring = (r: number, opacity: number): string =>
  `<circle cx="140" cy="172" r="${r}" fill="none" stroke="#7a4a16" stroke-opacity="${opacity}" stroke-width="3"/>`;

/** It hangs from the upper edge of its picture. */
const gong = picture(
  280,
  310,
  `<path d="M92 0 L84 60 M188 0 L196 60" stroke="#d6402c" stroke-width="7" stroke-linecap="round"/>` +
    `<circle cx="140" cy="172" r="132" fill="${vertical(...gold)}" stroke="${brown}" stroke-width="4"/>` +
    `<circle cx="140" cy="172" r="114" fill="${radial("#ffe9a0", "#e3b355", "#b97d30")}"/>${ring(114, 0.8)}${ring(98, 0.35)}${ring(84, 0.35)}` +
    lettering("晋", { x: 140, y: 214, size: 124, fill: lacquer[1] }),
);

/**
 * The handle starts at 50, inside the head that reaches down to 68. The head is drawn second and
 * hides the joint.
 */
const mallet = picture(
  72,
  230,
  rect({ x: 28, y: 50, w: 16, h: 176, r: 8 }, `fill="${horizontal("#c8964a", "#7a4a22")}" stroke="#2a1710" stroke-width="2"`) +
    `<circle cx="36" cy="36" r="32" fill="${radial("#f2654a", "#a8251a")}" stroke="#3a0c06" stroke-width="3"/>`,
);
/**
 * The glow has faded to nothing at the radius of 200, so the square picture shows no edge.
 */
const flash = picture(
  400,
  400,
  `<circle cx="200" cy="200" r="200" fill="${radial(["#fffbe0", 0, 0.8], ["#ffd25e", 0.5, 0.4], ["#ff9a30", 1, 0])}"/>`,
);

/** The same keys round every blow; their times count from it. */
const atBlows = (...keys: Key[]): Key[] => BLOWS.flatMap((blow) => keys.map(([time, ...rest]): Key => [blow + time, ...rest]));

/**
 * The atlas is stored under this path and the skeletons refer to it by the same one, so both are
 * built from a single constant.
 */
const path = "spine/player/parts";
const parts = { $asset: `atlas:${path}` };

/** The throne hall in which he rises. */
const hall = picture(
  750,
  1624,
  place("palace", { width: 750, height: 1624, horizon: 0.6, size: 3.4, bare: true }) +
    `<rect width="750" height="1624" fill="${vertical(["#240c0a", 0, 0.85], ["#240c0a", 0.3, 0.6], ["#240c0a", 0.6, 0.4], ["#1c0c0a", 0.9, 0.95])}"/>`,
);

/**
 * The gong's upper edge at 356 overlaps the roof, whose lower edge is at 420 - 70 = 350, so no gap
 * shows above the straps. The flash sits on the gong's centre, 356 - 172 = 184. The mallet turns
 * near the lower end of its handle. A blow at 1 s gives it keys at 0.6, 0.88, 1 and 1.35, so blows
 * less than 0.75 s apart would put its keys out of order. The flash has a zero just before each
 * blow, or it would brighten slowly from the blow before. Both arrows begin and end unseen.
 */
export default [
  image("ui/personal_info/bg_palace", hall),
  atlas(path, { arrow, stand, gong, mallet, flash }),
  skeleton("spine/player/gong", {
    atlas: parts,
    parts: [
      { name: "gong", frame: "gong", y: 356, ay: 1 },
      { name: "stand", frame: "stand", ay: 0 },
      { name: "flash", frame: "flash", y: 184 },
      { name: "mallet", frame: "mallet", x: 236, y: 40, ay: 0.05, angle: -8 },
    ],
    animations: {
      beat: {
        duration: BEATING,
        parts: {
          mallet: { angle: atBlows([-0.4, 0, "sineInOut"], [-0.12, -16], [0, 62, "quartOut"], [0.35, 0]) },
          gong: { angle: atBlows([0, 0, "quartOut"], [0.1, -7, "sineInOut"], [0.3, 5, "sineInOut"], [0.5, -2, "sineInOut"], [0.7, 0]) },
          flash: { opacity: atBlows([-0.02, 0], [0, 1], [0.5, 0]) },
        },
      },
    },
  }),
  skeleton("spine/player/up", {
    atlas: parts,
    parts: [
      { name: "low", frame: "arrow", y: -14 },
      { name: "high", frame: "arrow", y: 14, sx: 0.8, sy: 0.8 },
    ],
    animations: {
      up02: {
        duration: 1,
        parts: {
          low: {
            y: [
              [0, -40, "quartOut"],
              [0.6, 0],
            ],
            opacity: [
              [0, 0],
              [0.2, 1],
              [0.7, 1],
              [1, 0],
            ],
          },
          high: {
            y: [
              [0, -20],
              [0.15, -20, "quartOut"],
              [0.8, 24],
            ],
            opacity: [
              [0, 0],
              [0.15, 0],
              [0.35, 1],
              [0.8, 1],
              [1, 0],
            ],
          },
        },
      },
    },
  }),
];
