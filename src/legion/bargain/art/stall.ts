/** The travelling merchant under his awning, and what he says. */
import { images } from "#content/art/api";
import { picture, shadow, vertical } from "#content/art/paint";
import { paperTones } from "#content/art/palette";
import { standing } from "#generals/art/figure/figure";
import { drawingOf } from "#items/art/objects/objects";
import { poster } from "#shop/art/poster";

const [W, H] = [630, 330];
/**
 * Divides the width of 630 into stripes of 63.
 */
const STRIPES = 10;

const merchant = standing({
  camp: 4,
  weapon: "round_fan",
  dress: "robe",
  hat: "scarf",
  beard: "goatee",
  accent: "#d9a53c",
  cloth: "#2f7a72",
  mood: "sly",
});

const awning = Array.from({ length: STRIPES }, (_, i) => {
  const w = W / STRIPES;
  // A stripe drops straight for 26 and ends in a half ellipse 18 deep, so the awning hangs down to
  // 44. Even stripes are red and odd ones cream.
  return `<path d="M${i * w} 0 h${w} v26 a${w / 2} 18 0 0 1 ${-w} 0 Z" fill="${i % 2 ? "#f3e0b4" : "#a8351f"}"/>`;
}).join("");

/**
 * Name, left edge and size of each drawing.
 */
const wares = [
  ["错银壶", 338, 96],
  ["贡献", 440, 88],
  ["奇珍宝匣", 548, 96],
] as const;

/**
 * Later parts cover earlier ones: the merchant stands at the back and the counter in front. He is
 * shifted by half his width before scaling, which centres him on x = 128. The wares end at y =
 * 270, whatever their size, so the ledge from 262 to 272 hides their feet.
 */
const front =
  `<g transform="translate(128 34) scale(0.74) translate(${-merchant.width / 2} 0)">${merchant.svg}</g>` +
  `<g filter="${shadow()}">${awning}${wares.map(([name, x, size]) => `<g transform="translate(${x} ${270 - size}) scale(${size / 100})">${drawingOf(name)}</g>`).join("")}</g>` +
  `<rect y="266" width="${W}" height="${H - 266}" fill="${vertical("#4a2814", "#2a160c")}"/>` +
  `<rect y="262" width="${W}" height="10" fill="${vertical("#c08a4c", "#7a4a22")}"/>`;

/**
 * The tail points left, with its tip at x = 4.
 */
const bubble = `<path d="M40 5 H338 Q355 5 355 22 V78 Q355 95 338 95 H40 Q23 95 23 78 V72 L4 68 L23 52 V22 Q23 5 40 5 Z" fill="${vertical(...paperTones)}" stroke="#7a4a22" stroke-width="3" stroke-linejoin="round"/>`;

export default images("ui/legion", {
  bg_legion_bargain: poster(W, H, 300, "market", front),
  img_legion_bargain_talk: picture(360, 100, bubble),
});
