/** The light of a chest, and of an item in its place, that can be claimed. */
import { effect, type Layer } from "#content/effect";

const SECONDS = 1.6;

const light = (size: number): Layer => ({
  frame: "glow",
  color: "#ffd86a",
  w: size,
  h: size,
  opacity: [
    [0, 130, "sineInOut"],
    [SECONDS / 2, 255, "sineInOut"],
    [SECONDS, 130],
  ],
});

/** A star that is brightest at this share of the round. */
const twinkle = (x: number, y: number, at: number): Layer => ({
  frame: "spark",
  color: "#fff6d0",
  x,
  y,
  scale: [
    [0, 0.1],
    [SECONDS * at, 0.6],
    [SECONDS, 0.1],
  ],
});

const stars = [twinkle(-38, 28, 0.2), twinkle(42, 4, 0.5), twinkle(-4, 42, 0.8)];

export default [
  effect("tx_ui_lg_box", { seconds: SECONDS, layers: [light(170), ...stars] }),
  effect("tx_ui_shan", { seconds: SECONDS, layers: [light(150), ...stars] }),
];
