/** The invaders' camp in the southern jungle, by torchlight. */
import { brazier, skull, tuft } from "#battle/objects/art/kit/props";
import { box, flag, oval, RED, ring, Scatter, shade, times } from "#battle/objects/art/kit/shapes";
import { image } from "#content/art/api";
import { picture } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { at, both, cloth, shape, tone } from "#generals/art/figure/strokes";

const [W, H] = [596, 640];
const chance = new Scatter(412);

/**
 * `y` is the upper edge of a block 58 high. The four teeth are 7 wide each and start at -14, so
 * they fill the mouth's 28 exactly.
 */
const mask = (y: number, color: string): string =>
  box(-24, y, 48, 58, cloth(color), 1.8, 6) +
  both(shape(`M4 ${y + 22}L19 ${y + 12}V${y + 25}Z`, "#ffe070", 1.2)) +
  box(-14, y + 36, 28, 12, "#2a1710", 0) +
  times(4, (i) => tone(`M${i * 7 - 14} ${y + 36}h7l-3.5 8Z`, "#fff3d6"));

/**
 * The masks' upper edges lie 58 apart, the height of one block, so they stack without a gap and
 * the lowest stands on 0. A changed height in `mask` needs these offsets changed too.
 */
const totem =
  shade(4, 2, 34, 9) + mask(-58, "#8a5a34") + mask(-116, "#3f7a68") + mask(-174, RED) + at(0, -186, skull(0, 0, 0), { scale: 2 });

/**
 * Later pieces cover earlier ones, so the ground comes first and the flags last. The totems stand
 * 226 to either side of the middle, at 72 and 524.
 */
export default image(
  "ui/alien_invade/bg_camp",
  picture(
    W,
    H,
    place("jungle", { width: W, height: H, horizon: 0.62, size: 2.4, light: "dusk" }) +
      oval(298, 530, 200, 52, "#94704a") +
      ring(298, 530, 180, 43, "#c9482c", 5, "22 12") +
      shade(298, 534, 110, 20, 0.4) +
      times(26, () => tuft(chance.span(0, W), chance.span(450, 630), "#4f6434")) +
      at(W / 2, 0, both(at(226, 490, totem) + at(196, 590, brazier(0, 0), { scale: 1.5 }))) +
      flag(112, 440, 130, "#2f6440", { sign: "蛮" }) +
      flag(484, 440, 130, "#2f6440", { sign: "蛮", wind: -1 }),
  ),
);
