/** The pointing hand and the narrator. */
import { atlas, image } from "#content/art/api";
import { picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { skeleton } from "#content/data";
import type { MovementData } from "#engine/motion/skeleton_data";
import { standing } from "#generals/art/figure/figure";
import { looks } from "#generals/art/looks";

/**
 * Both the packed atlas and the skeleton's reference use this name, so they can't drift apart.
 */
const ATLAS = "guide/atlas/guide";
const line = `stroke="#4a2412" stroke-width="3.5" stroke-linejoin="round" stroke-linecap="round"`;

/** Points upwards out of a lacquer-red sleeve; the fingertip lies at (44, 8). */
const hand = picture(
  124,
  176,
  `<g filter="${shadow({ y: 4, blur: 3 })}">` +
    `<path d="M33 19 C33 4 55 4 55 19 V58 C58 49 73 50 74 62 C79 54 92 57 92 68 C98 62 110 66 110 78 V102 C110 118 101 124 99 136 H45 ` +
    `C42 124 26 114 11 88 C5 77 18 68 26 78 L33 88 Z" fill="${vertical("#fff3de", "#f2c79a")}" ${line}/>` +
    `<path d="M55 58 V80 M74 62 V82 M92 68 V85 M33 88 V98" fill="none" ${line} stroke-opacity="0.6"/>` +
    `<path d="M38 140 H106 L113 166 H31 Z" fill="${vertical(...lacquer)}" ${line}/>` +
    `<rect x="36" y="130" width="72" height="14" rx="6" fill="${vertical(...gold)}" ${line}/></g>`,
);

/**
 * The white circle at radius 47 lies about 0.81 of the way out in the glow of radius 58, close to
 * the middle stop at 0.82.
 */
const ring = picture(
  120,
  120,
  `<circle cx="60" cy="60" r="58" fill="${radial(["#fff0b8", 0.5, 0], ["#ffd76a", 0.82, 0.75], ["#ffd76a", 1, 0])}"/>` +
    `<circle cx="60" cy="60" r="47" fill="none" stroke="#fffbe6" stroke-width="4"/>`,
);

/** The hand comes down, and a ring spreads from its tip. */
function tap(duration: number, reach: number): MovementData {
  // Spreads the values evenly from 0 to `duration`: five values over 1 second fall at 0, 0.25,
  // 0.5, 0.75 and 1. It needs at least two values, as a single one would divide by zero.
  const keys = (...values: number[]) => values.map((value, i): [number, number] => [(duration * i) / (values.length - 1), value]);
  // All tracks have five keys, so their moments coincide: the hand rests at its target from the
  // second key to the third, while the ring is fully visible. The hand's first and last keys are
  // equal and the ring is invisible at both ends, so a repeat shows no jump.
  const [size, spread] = [keys(1, 0.92, 0.92, 1, 1), keys(0.3, 0.3, 0.8, 1.15, 1.3)];
  return {
    duration,
    parts: {
      hand: { x: keys(reach, 0, 0, reach * 0.7, reach), y: keys(-reach, 0, 0, -reach * 0.7, -reach), sx: size, sy: size },
      ring: { sx: spread, sy: spread, opacity: keys(0, 1, 1, 0.5, 0) },
    },
  };
}

/**
 * The `hand` part is anchored at its fingertip, (44, 8) of 124 by 176, with `ay` counted from the
 * bottom edge. Turning and scaling therefore leave the tip in place. If the drawing moves, these
 * fractions must follow.
 */
export default [
  atlas(ATLAS, { hand, ring }, { figure: true }),
  skeleton("guide/finger", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [
      { name: "ring", frame: "ring" },
      { name: "hand", frame: "hand", ax: 44 / 124, ay: 1 - 8 / 176, angle: 32, sx: 0.8, sy: 0.8 },
    ],
    animations: { clickclick1: tap(1, 16), clickclick2: tap(0.6, 30) },
  }),
  image("guide/img_guide_npc01", standing({ ...looks["daqiao"]!, camp: 3 })),
];
