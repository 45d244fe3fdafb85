/*
 * Builds the lights around generals as lists of keyframed layers: looping auras for three
 * qualities, looping lights for the four camps, and two one-second bursts. The looping effects
 * share the length CYCLE, and pulse and motes derive their key times from it, so changing it
 * stretches them together. The export flattens everything into one list.
 */
import { effect, type Layer, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

const CYCLE = 3;
/**
 * Begins and ends on the same low value, so the loop closes without a jump.
 */
const pulse = (low: number, high: number): Key[] => [
  [0, low, "sineInOut"],
  [CYCLE / 2, high, "sineInOut"],
  [CYCLE, low],
];

/** Motes that drift up through a room of this size, each in its own part of the cycle. */
const motes = (frame: string, color: string, count: number, width: number, height: number, scale: number, opacity = 230): Layer[] =>
  Array.from({ length: count }, (_, i) => {
    // Starts are spread over the first 45% of the cycle and a mote lives for 55% of it, so the
    // last one fades out before the loop restarts. With 7 motes, mote 1 starts at 3/7 of 1.35 s,
    // about 0.58 s, and ends at about 2.23 s. A count divisible by 3 would make motes share start
    // times.
    const start = (((i * 3) % count) / count) * CYCLE * 0.45;
    const [middle, end] = [start + CYCLE * 0.2, start + CYCLE * 0.55];
    // Feet take five heights from -0.5 to -0.1 of the room; at height 380, mote 1 rises from -114
    // to 76. Because x divides by count - 1, a count of at least 2 is needed.
    const foot = (((i * 2) % 5) / 10 - 0.5) * height;
    return {
      frame,
      color,
      scale,
      x: (i / (count - 1) - 0.5) * width,
      y: [
        [start, foot],
        [end, foot + height / 2],
      ],
      opacity: [
        [start, 0],
        [middle, opacity],
        [end, 0],
      ],
    };
  });

/** A general's quality: a ring of light underfoot, and sparks around the figure. */
const auras = (quality: number, color: string) => [
  effect(`tx_ui_dj_wj_daiji_0${quality}_di`, {
    seconds: CYCLE,
    layers: [
      { frame: "glow", color, y: 270, scaleX: 3, scaleY: 4, opacity: pulse(70, 130) },
      { frame: "ring", color, scaleX: pulse(2.2, 2.5), scaleY: pulse(0.42, 0.48), opacity: pulse(150, 255) },
    ],
  }),
  effect(`tx_ui_dj_wj_daiji_0${quality}`, { seconds: CYCLE, layers: [motes("spark", color, quality + 3, 320, 380, 0.35)] }),
];

/**
 * The order matters: campLights numbers the mist effects by position, so wei gets 01 and qun 04.
 */
const camps = { wei: "#86b4e8", shu: "#9ccf86", wu: "#f09a72", qun: "#c39ae0" };

/** Two of a camp make their marks shine, four its sign; the mist drifts behind its generals on the main screen. */
const campLights = ([camp, color]: [string, string], i: number) => [
  effect(`tx_ui_zr_duiwu_tips_${camp}`, {
    seconds: CYCLE,
    light: true,
    layers: [{ frame: "glow", color, scale: 0.28, opacity: pulse(70, 220) }],
  }),
  effect(`tx_ui_zr_duiwu_tips_${camp}_2`, {
    seconds: CYCLE,
    light: true,
    layers: [{ frame: "ring", color, scale: pulse(0.6, 0.7), opacity: pulse(140, 255) }, motes("spark", color, 5, 90, 100, 0.25)],
  }),
  effect(`tx_ui_wj_daiji_shuimo_0${i + 1}`, { seconds: CYCLE, layers: [motes("smoke", color, 4, 60, 150, 0.5, 120)] }),
];

/**
 * The rays reach full size at 0.6 s and go on turning while they fade. Their final scale is reach
 * / 130, about 0.85 for a reach of 110 and 2.3 for 300.
 */
const burst = (name: string, reach: number) =>
  effect(name, {
    seconds: 1,
    layers: [
      {
        frame: "rays",
        color: "#ffd98a",
        scale: [
          [0, 0.2, "quartOut"],
          [0.6, reach / 130],
        ],
        angle: [
          [0, 0],
          [1, 30],
        ],
        opacity: [
          [0, 0],
          [0.15, 230],
          [1, 0],
        ],
      },
      sparks({ count: 14, color: "#fff0b8", reach, seconds: 0.9 }),
    ],
  });

/**
 * Two levels are flattened: the group that auras or campLights returns, and the list that each
 * effect call gives.
 */
export default [
  ...[auras(4, "#c89af8"), auras(5, "#ffc064"), auras(8, "#ff8a5a"), ...Object.entries(camps).map(campLights)].flat(2),
  ...burst("tx_ui_wj_shengji", 110),
  ...burst("tx_ui_shengji_wj", 300),
];
