/*
 * Defines the lights and falling particles that accompany a result, as data registered under the
 * names which the banner's prefab refers to. Short effects mark the moment when a banner or shield
 * appears, and long ones loop behind it for as long as the result stands. Their timing is tied to
 * `ResultBanner`, which waits half a second for the burst, so a change of seconds here needs the
 * same change there.
 */
import { particle } from "#content/data";
import { effect, type Layer, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";
import { flare, light, run } from "../../hud/prefabs/motions";

/** Swells and sinks so many times in a loop. */
const breath = (seconds: number, times: number, low: number, high: number): Key[] =>
  Array.from({ length: 2 * times + 1 }, (_, i) => [(i * seconds) / (2 * times), i % 2 ? high : low, "sineInOut"]);

/** The rays look the same after a third of a turn. */
const rays = (color: string, scale: number, way: number): Layer => ({
  frame: "rays",
  color,
  scale,
  angle: run(0, 12, 0, way * 120, "linear"),
});

/**
 * Both particle kinds start from a flat strip slightly wider than the 750 of the view, and head
 * within 20 degrees of 270, which is straight down.
 */
const falling = { width: 760, height: 40, direction: [250, 290] as [number, number] };

/**
 * The looping effects end as they begin, or a jump would show at each turn. The glory's breath has
 * nine keys, 1.5 seconds apart, that start and end at 4.4. The twinkle lights its sparks at 0, 1
 * and 2 seconds for 0.9 each, within its three. The star's ring and sparks wait for 0.5, the time
 * a shield takes to swell and shrink back.
 */
export default [
  // Light gathers for half a second, and bursts as the banner comes.
  ...effect("tx_ui_js_show", {
    seconds: 1.4,
    light: true,
    layers: [
      { frame: "ring", color: "#ffc850", scale: run(0, 0.5, 4, 0.3, "quadIn"), opacity: [...run(0, 0.4, 0, 255), [0.5, 0]] },
      { frame: "glow", color: "#ffe0a0", scale: run(0, 0.6, 0.3, 4.5, "quartIn"), opacity: [...run(0, 0.5, 120, 255), [1.1, 0]] },
      { frame: "streak", color: "#fff0c0", scale: run(0.45, 0.5, 1, 3.2), opacity: flare(0.45, 0.7) },
      { frame: "ring", color: "#ffe0a0", scale: run(0.5, 0.7, 0.8, 5), opacity: flare(0.5, 0.7) },
      sparks({ count: 26, color: "#ffe490", reach: 400, seconds: 0.8, delay: 0.5, size: 0.9 }),
    ],
  }),
  ...effect("tx_ui_js_glory", {
    seconds: 12,
    light: true,
    layers: [{ frame: "glow", color: "#ff8a20", scale: breath(12, 4, 4.4, 5.2) }, rays("#ffc850", 3.1, 1), rays("#c87020", 2.4, -1)],
  }),
  ...effect("tx_ui_js_twinkle", {
    seconds: 3,
    light: true,
    layers: [-150, 10, 160].map((x, i) => ({
      frame: "spark",
      color: "#fff6d0",
      x,
      y: i === 1 ? 70 : 30,
      opacity: flare(i, 0.9),
      scale: 1.2,
    })),
  }),
  ...effect("tx_ui_js_gloom", {
    seconds: 6,
    light: true,
    layers: [{ frame: "glow", color: "#3a4c66", scale: breath(6, 1, 4, 4.8) }],
  }),
  ...effect("tx_ui_js_star", {
    seconds: 1,
    light: true,
    layers: [
      { frame: "ring", color: "#ffe0a0", scale: run(0.5, 0.5, 0.6, 1.7), opacity: flare(0.5, 0.5) },
      sparks({ count: 9, color: "#ffe490", reach: 130, seconds: 0.4, delay: 0.5 }),
    ],
  }),
  particle("battle/view/particle/petals", {
    ...falling,
    frame: { $frame: ["battle/view/atlas/battle_ui", "js_petal"] },
    rate: 14,
    life: [2.6, 4],
    speed: [90, 190],
    gravityY: -24,
    scale: [[0.7, 1.3], 0.6],
    opacity: [255, 0],
    angle: [0, 360],
    spin: [-220, 220],
    color: "#ffd060",
  }),
  particle("battle/view/particle/ashes", {
    ...falling,
    frame: light("dot"),
    rate: 10,
    life: [3, 5],
    speed: [50, 110],
    scale: [[0.2, 0.5], 0.2],
    opacity: [170, 0],
    color: "#b8c4d0",
  }),
];
