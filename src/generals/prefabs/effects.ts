import { effect } from "#content/effect";

/** The light that runs along the name of a general of the highest rank. */
export default effect("tx_ui_wj_daiji_wushuang", {
  seconds: 2.4,
  layers: [
    {
      frame: "frame",
      color: "#ff9a5a",
      w: 148,
      h: 64,
      opacity: [
        [0, 90, "sineInOut"],
        [1.2, 210, "sineInOut"],
        [2.4, 90],
      ],
    },
    {
      frame: "streak",
      color: "#fff0c0",
      y: 17,
      scaleX: 0.28,
      scaleY: 0.8,
      x: [
        [0, -46],
        [1, 46, "sineInOut"],
        [2.4, 46],
      ],
      opacity: [
        [0, 0],
        [0.3, 255],
        [0.8, 255],
        [1, 0],
        [2.4, 0],
      ],
    },
  ],
});
