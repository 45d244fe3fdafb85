import { effect, type Layer, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

const own = (frame: string): string => `ui/weekly_act/atlas/hunts:${frame}`;
const SECONDS = 1.5;

const from = (at: number): Key[] => [
  [0, 0, "hold"],
  [at, 255],
];

/** Light breaks out at this moment. */
const burst = (at: number): Layer[] => [
  {
    frame: "rays",
    color: "#ffd86a",
    opacity: from(at),
    angle: [
      [0, 0],
      [SECONDS, -50],
    ],
    scale: [
      [at, 0.4, "quartOut"],
      [SECONDS, 2.3],
    ],
  },
  { frame: "glow", color: "#ffe9a8", scale: 3, opacity: from(at) },
];

const OPENS = 0.6;
/** It rattles, and its lid flies off. */
const coffer: Layer[] = [
  { frame: own("coffer"), y: -50, angle: [0, 5, -5, 7, -7, 8, 0].map((angle, i): Key => [i * 0.1, angle]) },
  {
    frame: own("coffer_lid"),
    angle: [...[0, 6, -6, 9, -9, 10, 0].map((angle, i): Key => [i * 0.1, angle, "quartOut"]), [1.1, 24]],
    x: [
      [OPENS, 0, "quartOut"],
      [1.1, -70],
    ],
    y: [
      [OPENS, 38, "quartOut"],
      [1.1, 170],
    ],
  },
];

/** A banner that is planted at this moment. */
const planted = (x: number, scale: number, at: number): Layer => ({
  frame: own("flag"),
  x: x + 62 * scale,
  scale,
  opacity: from(at - 0.2),
  y: [
    [at - 0.2, 520, "quartIn"],
    [at, 150 * scale - 130],
  ],
  angle: [0, -5, 3, 0].map((angle, i): Key => [at + i * 0.1, angle]),
});

const twinkle = (x: number, y: number, at: number): Layer => ({
  frame: "spark",
  color: "#fff6d0",
  x,
  y,
  scale: [
    [0, 0],
    [at, 0],
    [at + 0.4, 0.7],
    [at + 0.8, 0],
  ],
});

export default [
  effect("tx_ui_lyxb_bao", {
    seconds: SECONDS,
    layers: [burst(OPENS), coffer, sparks({ count: 22, color: "#fff0b8", reach: 330, seconds: 0.8, delay: OPENS, size: 0.8 })],
  }),
  effect("tx_ui_spyw_qizi", {
    seconds: SECONDS,
    layers: [
      burst(0.7),
      { frame: own("hill"), y: -150 },
      [planted(-170, 0.62, 0.25), planted(150, 0.62, 0.42), planted(-10, 1, 0.7)],
      sparks({ count: 18, color: "#fff0b8", reach: 300, seconds: 0.7, delay: 0.7, size: 0.8 }),
    ],
  }),
  // The finds glitter in their pit.
  effect("tx_ui_lyxb_idle", {
    seconds: 3,
    loop: true,
    layers: [twinkle(-58, 60, 0.1), twinkle(70, -30, 0.7), twinkle(36, 84, 1.3), twinkle(-96, -44, 2)],
  }),
];
