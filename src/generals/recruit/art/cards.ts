/** The cards of a draw: their back, their rim, how they turn and the dust they raise. Drawn at twice the size of a card among ten. */
import { atlas, type Picture } from "#content/art/api";
import { lettering, rect, roundButton } from "#content/art/kit";
import { gold, lacquer } from "#content/art/palette";
import { picture, radial, vertical } from "#content/art/paint";
import { skeleton } from "#content/data";
import type { PartKeys } from "#engine/motion/skeleton_data";
import { EDGE_ON, FLIP_SECONDS } from "../flip_timing";

const [W, H] = [320, 464];
/**
 * Effects and the result view spell this path out in their frame names, so a rename must reach
 * them too.
 */
const ATLAS = "ui/draw_card/atlas/draw_card";

/**
 * A rounded box, inset equally on all sides. An inset of 4 gives 312 x 456 with a corner radius of
 * 20; the radius shrinks with the inset but not below 4.
 */
const box = (by: number) => ({ x: by, y: by, w: W - 2 * by, h: H - 2 * by, r: Math.max(4, 24 - by) });

/** A gold edge with a fret in each corner, or only in the upper two where the lower ones hold icons. */
function rim(frets = 4): string {
  const fret = `<path d="M20 78 V20 H78 M32 62 V32 H62 V50 H46 V44" fill="none" stroke="${gold[1]}" stroke-width="4" stroke-linejoin="round"/>`;
  // The two upper corners must come first, because rim(2) keeps just the start of this array. The
  // other corners are mirror images: x = 20 becomes 300 on the right.
  const corners = ["", `translate(${W} 0) scale(-1 1)`, `translate(0 ${H}) scale(1 -1)`, `translate(${W} ${H}) scale(-1 -1)`];
  return (
    rect(box(4), `fill="none" stroke="${vertical(...gold)}" stroke-width="8"`) +
    corners
      .slice(0, frets)
      .map((transform) => `<g transform="${transform}">${fret}</g>`)
      .join("")
  );
}

/**
 * Serves at full size as card_back and at 0.14, about 45 x 65, in the fans. Those turn it about
 * the middle of its lower edge, so the drawing must keep to W by H.
 */
function back(): string {
  const scales = Array.from({ length: 9 * 15 }, (_, i) => {
    const row = Math.floor(i / 9);
    // Nine half circles of width 32 fill a row between x = 16 and 304. Even rows hang down and odd
    // rows arch up. For i = 20, row and column are both 2, so the arc starts at 80, 94.
    return `M${16 + (i % 9) * 32} ${36 + row * 29} a16 16 0 0 ${row % 2} 32 0`;
  });
  const disc = (r: number, attributes: string) => `<circle cx="${W / 2}" cy="${H / 2}" r="${r}" ${attributes}/>`;
  return (
    rect(box(2), `fill="${radial([lacquer[0], 0], ["#40100a", 1])}"`) +
    `<path d="${scales.join(" ")}" fill="none" stroke="${gold[1]}" stroke-opacity="0.16" stroke-width="2"/>` +
    `<path d="M${W / 2} 62 L${W - 26} ${H / 2} L${W / 2} ${H - 62} L26 ${H / 2} Z" fill="#2a0a08" fill-opacity="0.55" stroke="${gold[1]}" stroke-width="3"/>` +
    disc(92, `fill="${vertical(...gold)}"`) +
    disc(84, `fill="${vertical("#3c2a22", "#160c08")}"`) +
    disc(76, `fill="none" stroke="${gold[1]}" stroke-width="2" stroke-dasharray="4 7"`) +
    lettering("将", { x: W / 2, y: H / 2 + 38, size: 116, fill: vertical(...gold) }) +
    rim()
  );
}

/** Small backs in a fan, for the draw buttons. */
const fan = (angles: number[]): Picture =>
  picture(
    96,
    84,
    angles.map((angle) => `<g transform="translate(48 76) rotate(${angle}) scale(0.14) translate(${-W / 2} ${-H})">${back()}</g>`).join(""),
  );

/**
 * The names tie each puff to its keys in the smoke animation below; the row lies just above the
 * lower edge of a card 232 high.
 */
const dust = [-70, -35, 0, 35, 70].map((x, i) => ({ name: `dust${i}`, frame: "dust", x, y: -108 }));
/**
 * The drift grows with the distance from the middle: the puff at -70 moves by -49, the one at 0
 * not at all, so the dust spreads. The last keys at 0.6 match the animation's duration.
 */
const drifting = (x: number): PartKeys => ({
  x: [
    [0, 0, "quartOut"],
    [0.6, x * 0.7],
  ],
  y: [
    [0, 0],
    [0.6, 24],
  ],
  opacity: [
    [0, 0],
    [0.08, 1],
    [0.6, 0],
  ],
});

/**
 * At half scale the back measures 160 x 232, and the flash, drawn at a quarter of W by H, reaches
 * the same size at scale 2. In the flip, the back shakes for 0.3 seconds, then narrows to nothing
 * at EDGE_ON, 0.5. The flash peaks at FLIP_SECONDS, 0.8, and is gone at 1.15, the end of the
 * animation. Both moments come from the shared timing constants, so whatever turns the face by
 * them stays in step.
 */
export default [
  atlas(ATLAS, {
    card_back: picture(W, H, back()),
    card_rim: picture(W, H, rim(2)),
    card_flash: picture(W / 4, H / 4, rect({ x: 0, y: 0, w: W / 4, h: H / 4, r: 6 }, `fill="#fff6dc"`)),
    dust: picture(90, 60, `<ellipse cx="45" cy="30" rx="45" ry="30" fill="${radial(["#f0d8b0", 0, 0.6], ["#f0d8b0", 1, 0])}"/>`),
    btn_ck_dj01: fan([-8]),
    btn_ck_dj02: fan([-22, 0, 22]),
    icon_ck_rdjj02: roundButton(76, "drum"),
    icon_ck_tyqj01: roundButton(76, "yin-yang"),
  }),
  skeleton("spine/recruit/flip", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [
      { name: "back", frame: "card_back", sx: 0.5, sy: 0.5 },
      { name: "flash", frame: "card_flash", sx: 2, sy: 2 },
    ],
    animations: {
      dj02: {
        duration: FLIP_SECONDS + 0.35,
        parts: {
          back: {
            angle: [0, 3, -3, 4, -4, 0].map((angle, i) => [i * 0.06, angle]),
            sx: [
              [0, 1],
              [0.3, 1.08, "sineIn"],
              [EDGE_ON, 0],
            ],
            sy: [
              [0, 1],
              [0.3, 1.08],
              [EDGE_ON, 1],
            ],
          },
          flash: {
            opacity: [
              [0, 0],
              [FLIP_SECONDS - 0.06, 0],
              [FLIP_SECONDS, 0.85],
              [FLIP_SECONDS + 0.35, 0],
            ],
          },
        },
      },
    },
  }),
  skeleton("spine/recruit/smoke", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: dust,
    animations: { animation: { duration: 0.6, parts: Object.fromEntries(dust.map(({ name, x }) => [name, drifting(x)])) } },
  }),
];
