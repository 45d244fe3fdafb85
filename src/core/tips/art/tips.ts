/** What floats above every screen: the banner of the player's power, and the paper of small explanations. */
import { atlas } from "#content/art/api";
import { icon } from "#content/art/icons";
import { panel } from "#content/art/kit";
import { horizontal, picture, radial, shadow } from "#content/art/paint";
import { cream } from "#content/art/palette";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";

const edge = "#8a5a2c";

/** A lacquer band that fades out at both ends, between two gold lines. */
function band(width: number, height: number) {
  const fade = (color: string, opacity: number): string =>
    horizontal([color, 0, 0], [color, 0.2, opacity], [color, 0.8, opacity], [color, 1, 0]);
  const svg =
    `<rect y="3" width="${width}" height="${height - 6}" fill="${fade("#4a100a", 1)}"/>` +
    `<rect y="3" width="${width}" height="${height * 0.42}" fill="${fade("#b8452c", 0.3)}"/>` +
    `<rect width="${width}" height="3" fill="${fade("#ffdf9a", 1)}"/><rect y="${height - 3}" width="${width}" height="3" fill="${fade("#ffdf9a", 1)}"/>`;
  return picture(width, height, svg);
}

const swords = picture(
  120,
  120,
  `<circle cx="60" cy="60" r="58" fill="${radial(["#ffd98a", 0, 0.6], ["#ff9a4a", 0.5, 0.24], ["#ff9a4a", 1, 0])}"/>` +
    `<g filter="${shadow({ y: 2, blur: 2 })}">${icon("crossed-swords", { x: 26, y: 26, size: 68, color: cream })}</g>`,
);
const gleam = picture(
  180,
  84,
  `<path d="M60 0 H130 L110 84 H40 Z" fill="${horizontal(["#fff3c4", 0, 0], ["#fff3c4", 0.5, 0.55], ["#fff3c4", 1, 0])}"/>`,
);

const SECONDS = 1.9;
const unfold: Key[] = [
  [0, 0.1, "backOut"],
  [0.22, 1],
  [SECONDS, 1],
];

export default [
  atlas("common/atlas/common", {
    frame_tip_light: panel("#fff8e6", edge, { radius: 10, line: 2.5 }),
    tip_pointer: picture(
      36,
      22,
      `<path d="M2 0 L18 20 L34 0 Z" fill="#fff8e6"/>` +
        `<path d="M2.5 1.2 L18 20 L33.5 1.2" fill="none" stroke="${edge}" stroke-width="2.5" stroke-linejoin="round"/><rect x="4" width="28" height="2.5" fill="#fff8e6"/>`,
    ),
  }),
  atlas("spine/common/parts", { band: band(680, 92), swords, gleam }),
  // How long the banner runs is how long the numbers on it are seen.
  skeleton("spine/common/zlbx1", {
    atlas: { $asset: "atlas:spine/common/parts" },
    parts: [
      { name: "band", frame: "band" },
      { name: "swords", frame: "swords", x: -236 },
      { name: "gleam", frame: "gleam", x: -250 },
    ],
    animations: {
      zlbx1: {
        duration: SECONDS,
        parts: {
          band: { sx: unfold },
          swords: {
            sx: [
              [0, 2.2, "quartOut"],
              [0.25, 1],
            ],
            sy: [
              [0, 2.2, "quartOut"],
              [0.25, 1],
            ],
            opacity: [
              [0, 0],
              [0.15, 1],
            ],
          },
          gleam: {
            x: [
              [0.25, 0, "sineInOut"],
              [0.85, 500],
            ],
            opacity: [
              [0, 0],
              [0.25, 0],
              [0.4, 1],
              [0.7, 1],
              [0.85, 0],
            ],
          },
        },
      },
    },
  }),
];
