/** The stage on which the generals wait for a challenger, and the plates of the levels. */
import { brazier, drum } from "#battle/objects/art/kit/props";
import { box, each, flag, GOLD, RED, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { lettering, rect } from "#content/art/kit";
import { horizontal, picture, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { at, cloth } from "#generals/art/figure/strokes";
import { framedScene } from "../../art/framed_scene";

/**
 * The stage picture and both plates share this size. The coordinates in `stage` are fixed numbers
 * made for it; only the lettering follows W, at 606 / 2 = 303.
 */
const [W, H] = [606, 200];
/**
 * Pieces are painted in the order of the array, so later ones cover earlier ones, and the
 * lettering has to stay last. The nine studs start at 128 and step by 42, the last at 464, which
 * keeps them within the platform's 110 to 496. The outer two flags stand lower, at 186, and the
 * inner two at 144.
 */
const stage = [
  box(110, 150, 386, 44, cloth("#8a2a18"), 2) + box(100, 142, 406, 12, cloth("#a87444"), 2),
  times(9, (i) => box(128 + i * 42, 162, 14, 24, GOLD, 1.2)),
  each([..."魏蜀吴群"], (sign, i) =>
    flag([76, 150, 456, 530][i]!, i % 3 ? 144 : 186, 112, ["#3d63a6", "#3d8250", RED, "#775591"][i]!, { sign, wind: i < 2 ? -1 : 1 }),
  ),
  at(192, 144, drum(0, 0), { scale: 0.8 }) + brazier(414, 144),
  lettering("以武会友", { x: W / 2, y: 78, size: 54, fill: "#ffe7b0", edge: "#5e140d", line: 7 }),
].join("");

/** Dark at the left, behind the general. */
function plate(paper: string, wash: string, edge: string, line: number): Picture {
  // The inset of 2 leaves room for the edge: a stroke 4 wide reaches 2 beyond the shape and so
  // just touches the picture's border.
  const shape = { x: 2, y: 2, w: W - 4, h: H - 4, r: 12 };
  // The wash is gone at 36% of the width, a little past the masked portrait of the general.
  const washed = horizontal([wash, 0], [wash, 0.2, 0.75], [wash, 0.36, 0]);
  return picture(
    W,
    H,
    rect(shape, `fill="${vertical("#fffaec", paper)}"`) + rect(shape, `fill="${washed}" stroke="${edge}" stroke-width="${line}"`),
  );
}

/**
 * TrialMingjiangItem picks the plates by these names: bg_challenge_02, with its thicker edge, for
 * the level open to fight, and bg_challenge_01 for the rest.
 */
export default [
  image("ui/copy/bg_trial_mj", framedScene(W, H, stage, H, place("pass", { width: W, height: H, horizon: 0.72, size: 1.1 }))),
  atlas("ui/copy/atlas/trial_mj", {
    bg_challenge_01: plate("#f5e7c6", "#4a3a34", "#c4a066", 2),
    bg_challenge_02: plate("#fbdc96", "#9c2c18", "#d98f22", 4),
  }),
];
