import { effect, sparks } from "#content/effect";

export default [
  // A new point bursts out of the ground.
  ...effect("tx_ui_msxf_bao", {
    seconds: 0.7,
    layers: [
      {
        frame: "glow",
        color: "#ffd86a",
        scale: [
          [0, 0.4, "quartOut"],
          [0.7, 1.5],
        ],
        opacity: [
          [0, 255],
          [0.7, 0],
        ],
      },
      sparks({ count: 12, color: "#fff0b8", reach: 100, seconds: 0.6 }),
    ],
  }),
  // Rings spread from a button whose work goes on.
  ...effect("tx_ui_dj_tips_01", {
    seconds: 1.4,
    loop: true,
    layers: [
      {
        frame: "ring",
        color: "#ffd86a",
        y: 14,
        scale: [
          [0, 0.42, "sineOut"],
          [1.4, 0.72],
        ],
        opacity: [
          [0, 255],
          [1.4, 0],
        ],
      },
    ],
  }),
];
