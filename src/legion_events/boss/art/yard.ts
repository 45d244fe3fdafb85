/** The yard in which the boss waits, and the drums of those who cheer. */
import { image } from "#content/art/api";
import { picture, radial, vertical } from "#content/art/paint";
import { cream, gold } from "#content/art/palette";
import { at, many } from "#content/art/placing";
import { place } from "#content/art/places/place";
import { BLUE, EDGE, FLAME, glow, line, RED, shade, shape, sign, soldier } from "#legion/hub/art/timber";
import { framed } from "../../art/framed";

const [W, H] = [606, 620];
/**
 * Ground line for what stands at the back: soldiers at 430, drums at 470.
 */
const WALL = 400;

/**
 * Drawn with its foot at the origin and upwards into negative y. The 16 studs are 0.3927 radians
 * apart, a sixteenth of a full turn, on a radius of 52.5, midway between the skin at 45 and the
 * rim at 60.
 */
const drum = (color: string, word: string): string =>
  shade(62) +
  line("M-46 0 L26 -70 M46 0 L-26 -70 M-36 -12 H36", "#4a2c18", 9) +
  `<circle cy="-94" r="60" fill="${color}" ${EDGE}/><circle cy="-94" r="45" fill="${radial("#fbf0d2", "#e0c48c")}" ${EDGE}/>` +
  many(16, (i) => `<circle cx="${Math.cos(i * 0.3927) * 52.5}" cy="${Math.sin(i * 0.3927) * 52.5 - 94}" r="2.800" fill="${gold[0]}"/>`) +
  sign(word, 0, -75, 56, color);

/**
 * The flame is painted before the bowl, so that the bowl covers its lower end.
 */
const brazier =
  glow(0, -96, 64) +
  shade(28) +
  line("M-18 0 L0 -64 L18 0 M0 -64 V4", "#3a302c", 6) +
  at(0, -74, 0.85, FLAME) +
  shape("M-30 -80 H30 L17 -58 H-17Z", "#8a6a3a");

/**
 * Order is depth: later entries cover earlier ones. Two equal ellipses 16 apart make the platform
 * look thick. The shadow at its middle has no figure in this picture.
 */
const yard = [
  at(40, WALL + 70, 0.72, drum(RED, "战")) + at(118, WALL + 30, 0.8, soldier(RED)) + at(490, WALL + 30, 0.8, soldier(BLUE)),
  at(566, WALL + 70, 0.72, drum(RED, "胜")),
  `<ellipse cx="303" cy="526" rx="206" ry="52" fill="#5c5046" ${EDGE}/><ellipse cx="303" cy="510" rx="206" ry="52" fill="${vertical("#c4b8a4", "#9c9080")}" ${EDGE}/>`,
  `<ellipse cx="303" cy="510" rx="172" ry="39" fill="none" stroke="${RED}" stroke-width="5"/>` + at(300, 516, 1, shade(110)),
  at(112, 512, 0.8, brazier) + at(500, 512, 0.8, brazier),
].join("");

/**
 * Painted after the drum, so the sticks cross in front of it.
 */
const sticks =
  line("M-70 -20 L-52 -66 M70 -20 L52 -66", "#5a2d12", 5) +
  many(2, (i) => `<circle cx="${i ? 52 : -52}" cy="-66" r="8" fill="${RED}" ${EDGE}/>`);

/**
 * Both drum buttons put the foot at y 160, which leaves the top of the rim at 160 - 94 - 60 = 6,
 * inside the picture of 172.
 */
export default [
  image("ui/legion/bg_boss_yard", framed(W, H, yard, place("jungle", { width: W, height: H, horizon: 0.6, size: 2.3 }))),
  image("ui/legion/img_boss_box_glow", picture(150, 150, glow(75, 75, 75) + glow(75, 75, 70))),
  image("ui/legion/img_cheer_drum_coin", picture(170, 172, at(85, 160, 1, drum(BLUE, "勇") + sticks))),
  image("ui/legion/img_cheer_drum_money", picture(170, 172, at(85, 160, 1, drum(RED, "威") + sticks))),
  image(
    "ui/legion/icon_cheer",
    picture(
      46,
      46,
      `<path d="M6 20 Q1 31 7 40 Q23 48 39 40 Q45 31 40 20Z" fill="${cream}"/><ellipse cx="23" cy="20" rx="17" ry="6" fill="${cream}" stroke="${RED}" stroke-width="2"/>${line("M7 30 Q23 37 39 30", RED) + line("M5 3 L19 15 M41 3 L27 15", cream, 4)}`,
    ),
  ),
];
