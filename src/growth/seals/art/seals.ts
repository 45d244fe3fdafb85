/*
 * Makes the art of the seals' screen: a backdrop, an atlas, and three skeletons that move frames
 * of this atlas. Names tie them together: `part3` shows the atlas frame `frame3` or `flash3`, and
 * the movement `lv3` or `levelup03` reveals it. Whoever renames an atlas entry must therefore
 * rename it in the skeletons too.
 */
import { atlas, image } from "#content/art/api";
import { rect, roundButton } from "#content/art/kit";
import { horizontal, picture, radial, vertical } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { haze } from "#content/art/scenery";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";
import type { PartKeys } from "#engine/motion/skeleton_data";
import { scenic } from "#shop/art/poster";

const ATLAS = "ui/seal/atlas/jade";
const QUALITIES = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/**
 * `byQuality("frame", frame)` gives `frame1` to `frame9`, made by `frame(1)` to `frame(9)`.
 */
const byQuality = <T>(prefix: string, make: (quality: number) => T) => Object.fromEntries(QUALITIES.map((q) => [`${prefix}${q}`, make(q)]));

/** The table on which the chosen seal stands, with a plate for its grade. */
const stand =
  haze(150, 90, 120, 90, "#fff0b8", 0.6) +
  rect({ x: 66, y: 166, w: 168, h: 40, r: 4 }, `fill="${vertical("#f6ead0", "#e6d2a8")}" stroke="#5e140d" stroke-width="3"`) +
  rect({ x: 44, y: 154, w: 212, h: 15, r: 6 }, `fill="${vertical("#c04a2c", "#6a180e")}" stroke="#e3b355" stroke-width="2"`) +
  rect({ x: 56, y: 204, w: 188, h: 12, r: 5 }, `fill="${vertical("#a8351f", "#5e140d")}" stroke="#e3b355" stroke-width="1.5"`);

/** Drawn at half their size. */
const frame = (quality: number) => {
  // The tint fades from 0.3 at the left to nothing at 60% of the width; the border keeps the full
  // colour all round.
  const color = qualityColor(quality);
  return picture(
    300,
    40,
    rect(
      { x: 1, y: 1, w: 298, h: 38, r: 5 },
      `fill="${horizontal([color, 0, 0.3], [color, 0.6, 0])}" stroke="${color}" stroke-width="1.5"`,
    ),
  );
};
const flash = (quality: number) =>
  picture(
    60,
    20,
    `<ellipse cx="30" cy="10" rx="30" ry="10" fill="${radial("#ffffff", [qualityColor(quality), 0.5, 0.8], [qualityColor(quality), 1, 0])}"/>`,
  );

/** A figure with a part for each quality; its movement of that quality shows this part alone. */
function perQuality(name: string, movement: string, scale: number, duration: number, keys: PartKeys) {
  // One key at time 0 holds a part at opacity 0. Each movement lists the eight other parts with
  // it, so that they don't show through.
  const hidden: PartKeys = { opacity: [[0, 0]] };
  // At scale 2 a `frame` of 300 x 40 covers 600 x 80, and at scale 5 a `flash` of 60 x 20 covers
  // 300 x 100.
  return skeleton(`ui/seal/${name}`, {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: QUALITIES.map((q) => ({ name: `part${q}`, frame: `${name}${q}`, sx: scale, sy: scale })),
    animations: byQuality(movement, (shown) => ({ duration, parts: byQuality("part", (q) => (q === shown ? keys : hidden)) })),
  });
}

/**
 * Peaks at 0.12, the moment at which `turn` has made the new part fully visible.
 */
const swell: Key[] = [
  [0, 1],
  [0.12, 1.3],
  [0.3, 1],
];
/**
 * Cross-fades two parts in 0.12 and lets the new one swell and settle until 0.3.
 */
const turn = (from: string, to: string) => ({
  duration: 0.3,
  parts: {
    [from]: {
      opacity: [
        [0, 1],
        [0.12, 0],
      ],
    },
    [to]: {
      opacity: [
        [0, 0],
        [0.12, 1],
      ],
      sx: swell,
      sy: swell,
    },
  } as Record<string, PartKeys>,
});

/**
 * The pulse of `lv` begins and ends at opacity 1, so it can repeat without a jump. The flash ends
 * at 0 and leaves nothing behind. In the lock, "01" shuts it and "02" opens it.
 */
export default [
  image("ui/seal/bg_seal", scenic(606, 240, "palace", { focus: 0.68, front: stand })),
  atlas(ATLAS, {
    btn_horse_close: roundButton(60, "padlock"),
    btn_horse_open: roundButton(60, "padlock-open", ["#5c4636", "#2a1b14"]),
    ...byQuality("frame", frame),
    ...byQuality("flash", flash),
  }),
  perQuality("frame", "lv", 2, 2, {
    opacity: [
      [0, 1],
      [1, 0.65],
      [2, 1],
    ],
  }),
  perQuality("flash", "levelup0", 5, 0.45, {
    opacity: [
      [0, 0],
      [0.12, 1],
      [0.45, 0],
    ],
    sx: [
      [0, 0.4],
      [0.45, 2.2],
    ],
  }),
  skeleton("ui/seal/lock", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [
      { name: "open", frame: "btn_horse_open" },
      { name: "shut", frame: "btn_horse_close" },
    ],
    animations: { "01": turn("open", "shut"), "02": turn("shut", "open") },
  }),
];
