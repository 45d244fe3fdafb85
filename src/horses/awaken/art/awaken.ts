/** The summit by night behind the awakening's track, and the emblems of its stages. */
import { atlas, image } from "#content/art/api";
import { goldEdge, rect, roundButton } from "#content/art/kit";
import { picture } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { skeleton } from "#content/data";
import { swing } from "#content/figure";
import type { PartKeys } from "#engine/motion/skeleton_data";

/**
 * Names both the atlas that receives the frames and the one the skeleton draws from, so the two
 * must stay equal.
 */
const ATLAS = "ui/horse/atlas/horse";

/** By `AwakenType` minus 1. */
const EMBLEMS = [
  ["flame", ["#d08a2c", "#7a3c10"]],
  ["sea-dragon", ["#d6402c", "#6e140a"]],
  ["lotus", ["#4f9a7a", "#1f4a3a"]],
  ["horseshoe", ["#5f7fc8", "#26366c"]],
] as const;

/**
 * Each kind gets a grey look and a coloured one: the first kind has movement "01" with frame
 * "awaken_off1", and "jh01" with "awaken_on1". The coloured look has four times the pulse.
 */
const looks = EMBLEMS.flatMap(([symbol, tones], i) => [
  { movement: `0${i + 1}`, frame: `awaken_off${i + 1}`, pulse: 0.01, drawn: roundButton(72, symbol, ["#55505a", "#26222c"]) },
  { movement: `jh0${i + 1}`, frame: `awaken_on${i + 1}`, pulse: 0.04, drawn: roundButton(72, symbol, tones) },
]);

/**
 * Picture size, clip, scene, tint and gold edge all take their measures from this box.
 */
const box = { x: 0, y: 0, w: 606, h: 600, r: 14 };
const night =
  `<clipPath id="night">${rect(box, "")}</clipPath><g clip-path="url(#night)">${place("summit", { width: box.w, height: box.h, focus: 0.85, horizon: 0.72, size: 1.9, light: "night" })}</g>` +
  rect(box, `fill="#171428" fill-opacity=".5"`) +
  goldEdge(box, 3);

/**
 * Twelve spikes at 30 degrees apart close the circle, turned about the middle of the 112 wide
 * picture.
 */
const rays = Array.from({ length: 12 }, (_, i) => `<path d="M56 1 L63 20 H49 Z" transform="rotate(${i * 30} 56 56)"/>`);

/**
 * One curve for both axes keeps the emblem round while it swells. Its period of 2 equals the
 * duration of the animations below.
 */
function shown(pulse: number): PartKeys {
  const breath = swing(2, pulse, { rest: 1 });
  return { sx: breath, sy: breath };
}

/**
 * The skeleton holds all eight emblems as parts, and the movement played picks the one to see: it
 * pulses while the other seven get opacity 0. Leaving those out would let the emblems overlap. The
 * comparison by identity works because both loops run over the same `looks`.
 */
export default [
  image("ui/horse/bg_horse_awaken", picture(box.w, box.h, night)),
  atlas(ATLAS, {
    ...Object.fromEntries(looks.map(({ frame, drawn }) => [frame, drawn])),
    awaken_rays: picture(112, 112, `<g fill="${gold[1]}">${rays.join("")}</g>`),
    // From the rim of a stage at the lower left to that of the next.
    awaken_line: picture(100, 130, `<path d="M26 96 L74 34" stroke="#fff" stroke-width="7" stroke-linecap="round"/>`),
  }),
  skeleton("ui/horse/awaken_emblem", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: looks.map(({ frame }) => ({ name: frame, frame })),
    animations: Object.fromEntries(
      looks.map((look) => [
        look.movement,
        {
          duration: 2,
          parts: Object.fromEntries(
            looks.map((one): [string, PartKeys] => [one.frame, one === look ? shown(look.pulse) : { opacity: [[0, 0]] }]),
          ),
        },
      ]),
    ),
  }),
];
