/** The light of a draw; a card's fall, the burst when it has turned, and the light it keeps, for a card of 160 x 232. */
import { effect, type Layer, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

/** Purple, orange, red. */
const COLORS = ["#b070ff", "#ffa030", "#ff4a30"];
const GOLD = "#ffe6a0";
/**
 * Length of a burst in seconds; its layers and fading are timed by it, so they end together.
 */
const BURST = 0.6;
const ROUND = 3;

/**
 * Fast at first, then settling, and beginning at once.
 */
const over = (seconds: number, from: number, to: number): Key[] => [
  [0, from, "quartOut"],
  [seconds, to],
];
const fading: Key[] = [
  [0, 255],
  [BURST, 0],
];
/**
 * Ends at the value it started from, so that a repeat shows no jump.
 */
const pulse = (low: number): Key[] => [
  [0, low, "sineInOut"],
  [ROUND / 2, 255, "sineInOut"],
  [ROUND, low],
];
const falling = (from: number, to: number): Key[] => [
  [0, from, "quadIn"],
  [0.26, to],
];

/**
 * The card's picture is twice its size on screen, so the fall ends at scale 0.5, which is 160 x
 * 232. It lands at 0.26, just before the effect ends.
 */
const drop = effect("tx_ui_dj_ck2_chuxian_00", {
  seconds: 0.28,
  layers: [
    {
      frame: "ui/draw_card/atlas/draw_card:card_back",
      y: falling(200, 0),
      scale: falling(1, 0.5),
      angle: falling(-18, 0),
      opacity: over(0.2, 0, 255),
    },
  ],
});

/**
 * Rank runs from 1 to 3 and adds to the burst: rank 1 has a glow, a ring and 8 sparks, rank 2
 * gains a streak, rank 3 also a beam and 24 sparks. An empty array stands for a layer that is left
 * out.
 */
const burst = (color: string, rank: number) =>
  effect(`tx_ui_dj_ck2_chuxian_0${rank}`, {
    seconds: BURST,
    light: true,
    layers: [
      { frame: "glow", color, scale: over(BURST, 1.5, 2 + rank), opacity: fading },
      { frame: "ring", color, scale: over(BURST, 0.8, 1.3 + rank * 0.6), opacity: fading },
      rank > 1 ? { frame: "streak", color: GOLD, scaleX: over(BURST, 0.5, rank), opacity: fading } : [],
      rank > 2 ? { frame: "beam", color, y: 120, scaleX: over(BURST, 5, 1), scaleY: 3.4, opacity: fading } : [],
      sparks({ count: rank * 8, color: rank > 1 ? GOLD : color, reach: 150 + rank * 50, seconds: BURST - 0.1, size: 0.6 }),
    ],
  });

/** The rays' picture repeats after a third of a turn. */
const rays = (color: string, scale: number, turn: number): Layer => ({
  frame: "rays",
  color,
  scale,
  angle: [
    [0, 0],
    [ROUND * 3, turn],
  ],
});

/**
 * Rank 1 has no rays and breathes once in 3 seconds. Higher ranks glow steadily for 9 seconds, in
 * which the rays turn by 120 degrees and so end on the picture they began with. At rank 3 a golden
 * set turns the other way.
 */
const shine = (color: string, rank: number) =>
  effect(`tx_ui_dj_ck2_g_0${rank}`, {
    seconds: rank > 1 ? ROUND * 3 : ROUND,
    light: true,
    layers: [
      rank > 1 ? rays(color, 0.8 + rank * 0.28, 120) : [],
      rank > 2 ? rays(GOLD, 1.3, -120) : [],
      { frame: "glow", color, w: 250 + rank * 40, h: 340 + rank * 40, opacity: rank > 1 ? 255 : pulse(130) },
      { frame: "frame", color, w: 196, h: 268, opacity: rank > 1 ? 255 : pulse(150) },
    ],
    sprays:
      rank > 1
        ? [
            {
              frame: "spark",
              color: GOLD,
              rate: rank * 4,
              life: [1, 1.8],
              width: 210,
              height: 220,
              direction: 90,
              speed: [30, 70],
              scale: [[0.2, 0.4], 0],
              glow: true,
            },
          ]
        : [],
  });

/**
 * Slow at first, then ever faster, the reverse of over. It takes one second, which leaves 0.1 of
 * the summons at full size.
 */
const swelling = (from: number, to: number): Key[] => [
  [0, from, "quadIn"],
  [1, to],
];

/** Light gathers over the altar, rises as a pillar and fills the screen. */
const summons = (color: string, rank: number) =>
  effect(`tx_ui_dj_ck2_0${rank}`, {
    seconds: 1.1,
    light: true,
    layers: [
      { frame: "rays", color, scale: swelling(1.5, 4 + rank), angle: swelling(0, 90), opacity: over(0.5, 0, 255) },
      { frame: "beam", color, y: 300, scaleX: over(0.7, 0.5, 7 + rank * 2), scaleY: over(0.4, 1, 5) },
      [0, 0.18, 0.36].map((start): Layer => ({
        frame: "ring",
        color: GOLD,
        scale: [
          [start, 5, "quadIn"],
          [start + 0.5, 0.2],
        ],
        opacity: [
          [start, 0],
          [start + 0.3, 220],
          [start + 0.5, 0],
        ],
      })),
      { frame: "glow", color, scale: swelling(1, 16) },
      { frame: "glow", color: "#fff6dc", scale: swelling(0.2, 9) },
      sparks({ count: 10 + rank * 8, color: GOLD, reach: 520, seconds: 0.6, delay: 0.4, size: 1.1 }),
    ],
  });

/**
 * Ranks are counted from 1 because drop already has the name that a burst of rank 0 would get. The
 * order of COLORS decides the rank: purple is 1, red is 3.
 */
export default [drop, ...COLORS.flatMap((color, i) => [summons(color, i + 1), burst(color, i + 1), shine(color, i + 1)])];
