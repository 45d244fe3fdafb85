/** The rough stone trembles and bursts, in the light of the best that it holds. */
import { qualityColor } from "#content/art/palette";
import { effect, type Layer, sparks } from "#content/effect";

/**
 * Moment in the one second at which the stone gives way: the shaking ends, the halves fly apart,
 * the pale glow reaches 0.8 and the sparks are already 0.05 under way.
 */
const BURST = 0.65;

/**
 * Both halves share the same shaking keys, so they look like one stone until the burst; the third
 * key, for instance, is -5 at 0.65 * 2 / 7 = 0.186. Only then does `side` send them 320 apart from
 * the centre and tilt them in opposite ways.
 */
const half = (side: 1 | -1): Layer => ({
  frame: "ui/treasure/atlas/identify:img_stone_half",
  scaleX: -side,
  x: [...[0, 5, -5, 7, -7, 9, -9, 0].map((x, i): [number, number] => [(BURST * i) / 7, x]), [1, side * 320]],
  angle: [
    [BURST, 0],
    [1, side * -40],
  ],
  opacity: [
    [0.8, 255],
    [1, 0],
  ],
});

/**
 * The place in this list, not the quality, numbers the effect: quality 8 is fifth and becomes 05,
 * with rays up to 5 and 34 sparks. `tierOf` keeps the same order to find the name again.
 */
export default [2, 3, 4, 5, 8].flatMap((quality, i) => {
  const color = qualityColor(quality);
  return effect(`tx_ui_bw_ck_g_0${i + 1}`, {
    seconds: 1,
    layers: [
      {
        frame: "rays",
        color,
        scale: [
          [0, 0.8],
          [1, 3 + i * 0.5],
        ],
        angle: [
          [0, 0],
          [1, 70],
        ],
      },
      {
        frame: "glow",
        color,
        scale: [
          [0, 2],
          [1, 5],
        ],
      },
      half(1),
      half(-1),
      {
        frame: "glow",
        color: "#fff6dc",
        scale: [
          [0, 0],
          [BURST, 0.8, "quadIn"],
          [1, 7],
        ],
      },
      sparks({ count: 10 + i * 6, color, reach: 380, seconds: 0.3, delay: BURST - 0.05, size: 0.9 }),
    ],
  });
});
