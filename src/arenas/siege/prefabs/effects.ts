import { effect } from "#content/effect";

const SECONDS = 2.4;

/** A dome of light over the base camp, under the truce board. */
export default effect("tx_ui_mianzhan_hd", {
  seconds: SECONDS,
  loop: true,
  atlas: "ui/capture/atlas/capture",
  layers: [
    {
      frame: "dome",
      y: 14,
      opacity: [
        [0, 170, "sineInOut"],
        [SECONDS / 2, 255, "sineInOut"],
        [SECONDS, 170],
      ],
    },
    {
      frame: "truce",
      y: [
        [0, 112, "sineInOut"],
        [SECONDS / 2, 120, "sineInOut"],
        [SECONDS, 112],
      ],
    },
  ],
});
