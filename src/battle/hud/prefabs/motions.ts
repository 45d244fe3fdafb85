/*
 * Holds the motion data of the battle HUD: clips, two light effects and two particle systems, each
 * under the path by which the layout asks for it. The tracks are lists of keys, mostly made by
 * `run` and `flare`; a key holds a time in seconds, a value and perhaps an easing. Since both
 * helpers return plain arrays, a track can spread one and append further keys, provided that the
 * times keep rising.
 */
import { clip, particle } from "#content/data";
import { effect, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

/** From one value to another, beginning at a time. */
export const run = (start: number, seconds: number, from: number, to: number, easing: Key[2] = "quartOut"): Key[] => [
  [start, from, easing],
  [start + seconds, to],
];

/** Bright at once, then fading. */
export const flare = (start: number, seconds: number, peak = 255): Key[] => [
  [start, 0],
  [start + 0.05, peak],
  [start + seconds, 0],
];

/**
 * Particle data takes its frame as this pair of atlas and name, while the layers of an effect give
 * the bare name.
 */
export const light = (frame: string): { $frame: [string, string] } => ({ $frame: ["effect/atlas/light", frame] });

/**
 * In the versus clip the cards slide in until 0.4 while the sign drops from scale 4 to 0.9 between
 * 0.25 and 0.5, then settles at 1 by 0.65, within the duration of 0.7. In the victory pair `js1`
 * leaves the rays at angle 0, where `js2` starts, so they do not jump between the clips.
 */
export default [
  clip("battle/view/clip/versus/newAnimation", {
    duration: 0.7,
    nodes: {
      userInfo: { x: run(0, 0.4, -420, 0) },
      enemyInfo: { x: run(0, 0.4, 420, 0) },
      sign: { scale: [...run(0.25, 0.25, 4, 0.9, "quadIn"), [0.65, 1]], opacity: run(0.25, 0.15, 0, 255) },
    },
  }),
  ...effect("tx_ui_battle_vs", {
    seconds: 0.6,
    light: true,
    layers: [
      { frame: "streak", color: "#ffe0a0", scaleX: run(0, 0.4, 0.5, 2.8), opacity: flare(0, 0.6) },
      { frame: "ring", color: "#ffd060", scale: run(0, 0.5, 0.5, 1.8), opacity: flare(0, 0.5) },
      sparks({ count: 12, color: "#ffe8a0", reach: 170, seconds: 0.5 }),
    ],
  }),
  particle("battle/view/particle/embers", {
    frame: light("dot"),
    rate: 12,
    life: [0.6, 1.2],
    width: 100,
    height: 60,
    direction: [60, 120],
    speed: [50, 110],
    scale: [[0.3, 0.6], 0.1],
    opacity: [255, 0],
    color: "#ffb040",
    glow: true,
  }),

  ...effect("tx_ui_battle_skill", {
    seconds: 0.9,
    light: true,
    layers: [
      { frame: "glow", color: "#ffc850", opacity: flare(0, 0.5, 200) },
      { frame: "frame", color: "#ffd060", w: 132, h: 132, opacity: flare(0, 0.9) },
      sparks({ count: 6, color: "#fff0b8", reach: 62, seconds: 0.6, size: 0.4 }),
    ],
  }),

  clip("battle/view/clip/full_victory/js1", {
    duration: 0.5,
    nodes: {
      stroke: { scaleX: run(0, 0.25, 0, 1) },
      words: { scale: [...run(0.05, 0.22, 3.2, 0.92, "quadIn"), [0.4, 1]], opacity: run(0.05, 0.12, 0, 255) },
      "lights/rays": { scale: run(0.25, 0.25, 0, 3.2), angle: run(0, 0.5, -10, 0, "linear") },
      "lights/ring": { scale: run(0.25, 0.25, 1, 5), opacity: flare(0.25, 0.25) },
    },
  }),
  clip("battle/view/clip/full_victory/js2", {
    duration: 6,
    loop: true,
    nodes: { "lights/rays": { angle: run(0, 6, 0, 120, "linear") } },
  }),
  particle("battle/view/particle/burst", {
    frame: light("spark"),
    burst: 46,
    life: [0.8, 1.5],
    width: 320,
    height: 40,
    direction: [0, 360],
    speed: [160, 480],
    gravityY: -320,
    scale: [[0.4, 0.9], 0.1],
    opacity: [255, 60],
    spin: [-200, 200],
    color: "#ffd870",
    glow: true,
  }),
];
