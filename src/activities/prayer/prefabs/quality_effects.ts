import { effect, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

const SECONDS = 1.1;

/** The light over the censer, from green to red: it tells the best of what a prayer has won. */
export default ["#a8e884", "#86b8ff", "#c78cff", "#ffb04a", "#ff6a50"].map((color, i) => {
  const fading = (frame: string, size: number) => ({
    frame,
    color,
    scale: [
      [0, 0.2, "quartOut"],
      [SECONDS, size * (1 + i * 0.2)],
    ] satisfies Key[],
    opacity: [
      [0, 255],
      [SECONDS * 0.6, 220],
      [SECONDS, 0],
    ] satisfies Key[],
  });
  return effect(`tx_ui_pinzhi_0${i + 1}`, {
    seconds: SECONDS,
    light: true,
    layers: [fading("rays", 1), fading("glow", 1.6), sparks({ count: 6 + 2 * i, color: "#fff6d8", reach: 140 + 20 * i, seconds: 1 })],
  });
});
