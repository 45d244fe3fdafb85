/** Lights of the main screen that never rest; its layout plays their clips. */
import { clip } from "#content/data";
import type { Key } from "#engine/motion/keyframes";

/** Two twinkles on a weapon's corners. */
const twinkle = (at: number): Record<string, Key[]> => ({
  opacity: [
    [0, 0],
    [at, 0],
    [at + 0.25, 255, "sineInOut"],
    [at + 0.7, 0],
    [2.4, 0],
  ],
  scale: [
    [0, 0.1],
    [at, 0.1],
    [at + 0.25, 0.34, "sineInOut"],
    [at + 0.7, 0.1],
    [2.4, 0.1],
  ],
  angle: [
    [0, 0],
    [at, 0],
    [at + 0.7, 90],
  ],
});

/** Embers that rise before a general. */
const ember = (at: number, x: number): Record<string, Key[]> => ({
  opacity: [
    [0, 0],
    [at, 0],
    [at + 0.2, 230],
    [at + 1.3, 0],
    [2.8, 0],
  ],
  x: [
    [at, x],
    [at + 1.3, x + (x > 0 ? -14 : 14), "sineInOut"],
  ],
  y: [
    [at, -70],
    [at + 1.3, 90],
  ],
  scale: [
    [at, 0.16],
    [at + 1.3, 0.05],
  ],
});

export default [
  clip("effect/clip/main_twinkle", { duration: 2.4, loop: true, nodes: { star1: twinkle(0.1), star2: twinkle(1.3) } }),
  clip("effect/clip/main_embers", {
    duration: 2.8,
    loop: true,
    nodes: Object.fromEntries(
      [
        [-46, 0],
        [30, 0.4],
        [-14, 0.9],
        [48, 1.3],
      ].map(([x, at], i) => [`ember${i + 1}`, ember(at!, x!)]),
    ),
  }),
];
