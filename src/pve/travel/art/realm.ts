/** A painted map of the realm, and the towns that stand for its provinces. */
import { roof } from "#battle/objects/art/kit/masonry";
import { pine, tree } from "#battle/objects/art/kit/props";
import { box, each, RED, Scatter, shade } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { cloud } from "#content/art/scenery";
import { at, cloth, shape, stroke } from "#generals/art/figure/strokes";
import { scenic } from "#shop/art/poster";
import { MAP, PROVINCES } from "../provinces";

const { width: W, height: H } = MAP;
/**
 * Shared by the patches of colour and the front peaks, which draw from it in the order in which
 * the picture is put together.
 */
const chance = new Scatter(220);

/**
 * The outline is in the map's own units, with y growing downwards. It starts in the upper left
 * corner, and the closing Z runs back up the left edge, so the land meets that edge and has its
 * shore to the right and below.
 */
const coast =
  "M0 0H596V60Q540 90 520 130Q450 140 462 176Q500 186 560 186Q600 210 562 262Q530 290 552 340Q586 420 560 480Q580 560 530 640Q490 720 400 742Q340 756 310 796Q270 776 200 800Q100 826 0 790Z";
/**
 * Open curves that are only stroked, never filled.
 */
const rivers = [
  "M0 300Q70 310 110 250Q130 90 180 130Q176 220 150 330Q220 370 290 262Q380 250 468 178",
  "M0 590Q90 620 160 540Q200 490 270 500Q340 540 400 500Q470 470 562 484",
];
/**
 * Pairs of province ids, counted from 1. Each pair becomes one dotted road, and the order within a
 * pair makes no difference to where it lies.
 */
const journeys = [
  [1, 7],
  [7, 2],
  [2, 4],
  [4, 3],
  [4, 5],
  [4, 6],
  [7, 6],
  [6, 8],
  [5, 8],
  [6, 9],
  [7, 10],
  [9, 11],
  [10, 11],
  [8, 12],
  [11, 12],
  [11, 13],
];

/**
 * Drawn around the middle of its foot, with the summit at about -42, then scaled and moved to the
 * given point.
 */
const peak = (x: number, y: number, scale: number): string =>
  at(
    x,
    y,
    shape("M-26 0Q-12 -14 -5 -34Q0 -42 5 -33Q12 -12 27 0", vertical("#4f8f8c", "#9cb484", "#e2d2a0"), 1.3, "#4c5c48") +
      stroke("M0 -36Q3 -18 -4 -6", "#4c5c48", 1, 0.6),
    { scale },
  );

/**
 * Each point is the middle of a group of three peaks: two smaller ones a little higher up, then a
 * larger one painted over them.
 */
const ridges = [
  [40, 70],
  [110, 50],
  [36, 392],
  [104, 404],
  [196, 436],
  [50, 690],
  [120, 660],
  [360, 690],
  [100, 770],
  [320, 44],
  [150, 604],
];
/**
 * Three waves of 12 units each, so a ripple reaches 36 to the right of its starting point.
 */
const ripple = (x: number, y: number): string => stroke(`M${x} ${y}q6 -7 12 0q6 -7 12 0q6 -7 12 0`, "#e4f6ee", 1.8, 0.8);
/**
 * Hull, sail and battens around an origin of their own; the picture moves them onto the water.
 */
const junk =
  shape("M-24 -4H26L16 8H-16Z", "#8a5a34", 1.4) +
  shape("M-10 -8Q-4 -26 -8 -42L14 -36Q20 -22 16 -8Z", RED, 1.4) +
  stroke("M-6 -30L17 -26M-6 -19L18 -17", "#5e140d", 1);
/**
 * Ids start at 1 and the array at 0, hence the subtraction. Dropping the name leaves the
 * coordinates as "x y", ready for a path.
 */
const spot = (id: number): string => PROVINCES[id - 1]!.slice(1).join(" ");

/**
 * Later parts cover earlier ones, so the order is water, shore, land, patches, rivers, roads,
 * mountains, trees and at last the cloud. A river is stroked 9 wide in a dark tone and then 6 wide
 * in a light one, which leaves a bank of 1.5 on either side. The patches' middles stop at x = 470,
 * even for provinces further to the right.
 */
const realm = picture(
  W,
  H,
  `<rect width="${W}" height="${H}" fill="${vertical("#8cbcb8", "#5c9ca4")}"/>` +
    stroke(coast, "#c4e2d4", 22, 0.7) +
    shape(coast, vertical("#ecd49c", "#e6d8a4", "#bcc88c"), 2.4, "#7a5c38") +
    each(PROVINCES, ([, x, y], i) => chance.blob(Math.min(x, 470), y, 66, 50, ["#d9a860", "#9cb86c", "#d99878"][i % 3]!, 0.3)) +
    each(rivers, (river) => stroke(river, "#5c8c94", 9) + stroke(river, "#9cd0d0", 6)) +
    `<path d="M150 52Q230 20 300 70T420 20" fill="none" stroke="#94744e" stroke-width="9" stroke-dasharray="7 3"/>` +
    each(
      journeys,
      ([from, to]) =>
        `<path d="M${spot(from!)}L${spot(to!)}" stroke="#a8502c" stroke-width="3" stroke-linecap="round" stroke-dasharray="1 9"/>`,
    ) +
    each(ridges, ([x, y]) => peak(x! - 20, y! - 2, 0.8) + peak(x! + 22, y! - 4, 0.9) + peak(x!, y! + 6, chance.span(1, 1.3))) +
    each(
      [
        [170, 690],
        [300, 660],
        [420, 460],
        [530, 510],
        [30, 250],
        [300, 372],
        [430, 668],
      ],
      ([x, y]) => tree(x!, y!, 0.42, "#6f9c50") + pine(x! + 18, y! + 6, 0.4, "#3f7550"),
    ) +
    each(
      [
        [520, 164],
        [550, 690],
        [440, 780],
        [530, 796],
        [350, 806],
      ],
      ([x, y]) => ripple(x!, y!),
    ) +
    at(510, 750, junk) +
    cloud(10, 110, 110, "#fffaf0", 0.6),
);

/**
 * Everything stands on the point (48, 76), near the lower edge of the picture. A tall town gets
 * its upper storey first, so that the lower roof is painted over its foot.
 */
const town = (tiles: string, tall: boolean): Picture =>
  picture(
    96,
    84,
    at(
      48,
      76,
      shade(3, 2, 40, 6) +
        (tall ? box(-10, -56, 20, 16, RED) + roof(-52, 44, 14, tiles) : "") +
        box(-19, -36, 38, 18, RED) +
        roof(-32, 66, 17, tiles) +
        shape("M-36 2L-33 -20H33L36 2Z", cloth("#c9bc9c"), 1.6) +
        shape("M-7 2V-7A7 7 0 0 1 7 -7V2Z", "#3c2a22", 1.2),
    ),
  );

/**
 * The prefabs refer to these paths by text. They choose a town by index modulo 3, so the keys must
 * run from `town0` to `town2` without a gap.
 */
export default [
  image("ui/adventure/bg_realm", realm),
  image("ui/adventure/bg_river", scenic(606, 250, "river", { focus: 0.5 })),
  atlas("ui/adventure/atlas/adventure", { town0: town("#d9962f", true), town1: town("#41618f", false), town2: town("#5c7a78", true) }),
];
