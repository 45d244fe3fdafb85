/*
 * Describes the light effects of talents and tactics as layers with keyframes, under the names by
 * which they are played. course turns a few values into evenly timed keys, flash builds a common
 * burst from them, and the exported list adds the special ones.
 */
import { effect, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

const [BLUE, GOLD] = ["#8fe0ff", "#ffe6a0"];
/** Green, blue, purple, orange, red. */
const QUALITIES = ["#70d060", "#50a0ff", "#b070ff", "#ffa030", "#ff4a30"];

/**
 * Spreads the values evenly over the time: course(1.1, 0, 230, 0) has keys at 0, 0.55 and 1.1. It
 * needs two values or more, as a single one would divide 0 by 0.
 */
const course = (seconds: number, ...values: number[]): Key[] =>
  values.map((value, i) => [(seconds * i) / (values.length - 1), value, "sineInOut"]);

/**
 * Size 3 lets the glow grow from 3 to 6 and the ring from 1.2 to 4.2, with sparks reaching 330.
 * The sparks stop 0.1 seconds early, within the life of the flash.
 */
const flash = (name: string, color: string, size: number, seconds = 0.6) =>
  effect(name, {
    seconds,
    light: true,
    layers: [
      { frame: "glow", color, scale: course(seconds, size, size * 2), opacity: course(seconds, 255, 0) },
      { frame: "ring", color, scale: course(seconds, size * 0.4, size * 1.4), opacity: course(seconds, 255, 0) },
      sparks({ count: 12, color: GOLD, reach: size * 110, seconds: seconds - 0.1 }),
    ],
  });

/**
 * Each quality yields two effects numbered from 01 to 05, growing with the index: sparks rise from
 * 10 to 30.
 */
export default [
  effect("tx_ui_tf_chou", {
    seconds: 1.1,
    light: true,
    layers: [
      { frame: "rays", color: BLUE, scale: 1.7, angle: course(1.1, 0, 120), opacity: course(1.1, 0, 255, 0) },
      { frame: "ring", color: GOLD, scale: course(1.1, 3, 1.4, 0.4), opacity: course(1.1, 0, 230, 0) },
      { frame: "glow", color: BLUE, scale: course(1.1, 1, 2.2, 3), opacity: course(1.1, 0, 200, 255, 0) },
      sparks({ count: 14, color: BLUE, reach: 220, seconds: 0.4, delay: 0.6 }),
    ],
  }),
  effect("tx_ui_tf_shengji_1", {
    seconds: 0.9,
    light: true,
    layers: [{ frame: "beam", color: GOLD, y: 420, scaleX: course(0.9, 1, 5, 1), scaleY: 5, opacity: course(0.9, 0, 255, 0) }],
  }),
  flash("tx_ui_tf_shengji_2", GOLD, 3, 0.9),
  flash("tx_ui_tf_tihuan", GOLD, 1),
  flash("tx_ui_tf_lw_shengji", BLUE, 2),
  flash("tx_ui_zf_shengji", GOLD, 1.6),
  ...QUALITIES.flatMap((color, i) => [
    effect(`tx_ui_zf_ck_g_0${i + 1}`, {
      seconds: 1,
      light: true,
      layers: [
        { frame: "rays", color, scale: course(1, 1, 4 + i), angle: course(1, 0, 90), opacity: course(1, 0, 255, 255) },
        { frame: "glow", color, scale: course(1, 2, 3, 12) },
        { frame: "ring", color: GOLD, scale: course(1, 5, 0.5, 6), opacity: course(1, 0, 255, 0) },
        sparks({ count: 10 + i * 5, color: GOLD, reach: 460, seconds: 0.5, delay: 0.4, size: 1 }),
      ],
    }),
    effect(`tx_ui_bw_ck_0${i + 1}`, {
      seconds: 2,
      light: true,
      layers: [{ frame: "glow", color, w: 200 + i * 20, h: 320 + i * 20, opacity: course(2, 140, 255, 140) }],
    }),
  ]),
].flat();
