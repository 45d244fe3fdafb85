/** The arrow that rises beside a general who has grown stronger. */
import { atlas } from "../../../content/art/api";
import { picture, shadow, vertical } from "../../../content/art/paint";
import { gold } from "../../../content/art/palette";
import { skeleton } from "../../../content/data";

const arrow = picture(
  56,
  64,
  `<path d="M28 4 L52 30 H38 V58 H18 V30 H4 Z" fill="${vertical("#fffbe0", ...gold)}" stroke="#5a2d12" stroke-width="3" stroke-linejoin="round" filter="${shadow({ y: 2, blur: 2 })}"/>`,
);

/**
 * The atlas is declared under this path and the skeleton refers to it by the same one, so both
 * must change together.
 */
const path = "spine/player/parts";

/**
 * Both parts show the one arrow frame. The low one is opaque from 0.2 to 0.7; the high one,
 * smaller, stays hidden until 0.15 and is opaque from 0.35 to 0.8. Both reach opacity 0 at 1, the
 * full duration, so nothing is left on view.
 */
export default [
  atlas(path, { arrow }),
  skeleton("spine/player/up", {
    atlas: { $asset: `atlas:${path}` },
    parts: [
      { name: "low", frame: "arrow", y: -14 },
      { name: "high", frame: "arrow", y: 14, sx: 0.8, sy: 0.8 },
    ],
    animations: {
      up02: {
        duration: 1,
        parts: {
          low: { y: [[0, -40, "quartOut"], [0.6, 0]], opacity: [[0, 0], [0.2, 1], [0.7, 1], [1, 0]] },
          high: { y: [[0, -20], [0.15, -20, "quartOut"], [0.8, 24]], opacity: [[0, 0], [0.15, 0], [0.35, 1], [0.8, 1], [1, 0]] },
        },
      },
    },
  }),
];
