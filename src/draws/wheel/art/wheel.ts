/** A lacquer wheel in a hall full of lanterns, and the bowl that is never empty. */
import { EDGE, framed, glow, hangingLantern, many, pillar, placed } from "#activities/art/event_scenery";
import { atlas, images, type Picture } from "#content/art/api";
import { lacquerPlate, panel } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { drawingOf } from "#items/art/objects/objects";
import { poster, slogan } from "#shop/art/poster";

/**
 * Fill and edge shared by the bowl's metal parts and the arrow's hub, written as attributes to be
 * put inside a tag.
 */
const BRASS = `fill="${vertical(...gold)}" ${EDGE}`;

/** 540 across, around (0, 0); the grand prize's field is at the top. */
const disc =
  `<circle r="270" fill="${vertical(...lacquer)}" ${EDGE}/><circle r="266" fill="none" stroke="${gold[1]}" stroke-width="4"/>` +
  many(10, (i) => {
    // Field 0, at the top, has a colour of its own. The other nine alternate, odd ones light, so
    // both neighbours of the top field, 1 and 9, are light. Each field reaches 18 degrees to
    // either side, as 76 / 234 is the tangent of 18 degrees, and ten of them close the circle.
    const fill = i ? (i % 2 ? "#f6ead0" : "#ecc98c") : "#e8603a";
    return `<path transform="rotate(${36 * i})" d="M0 0 L-76 -234 A246 246 0 0 1 76 -234Z" fill="${fill}" stroke="${gold[2]}" stroke-width="2.5"/>`;
  }) +
  `<circle r="246" fill="${radial(["#5e140d", 0, 0.55], ["#5e140d", 0.55, 0], ["#5e140d", 1, 0.12])}" stroke="${gold[1]}" stroke-width="4"/>` +
  many(20, (i) => `<circle transform="rotate(${18 * i})" cy="-257" r="5.5" fill="#fff3c0"/>`);

/**
 * The disc's middle is at (310, 284). The prefab puts slots and arrow 136 above the middle of this
 * 840 high picture, and 420 - 136 = 284, so neither can be moved alone.
 */
function hall(): Picture {
  // Painted from back to front: the disc comes last and covers the top of its stand.
  const svg = [
    `<rect width="620" height="840" fill="${vertical("#4a1410", ["#8a2c1a", 0.4], "#2a0e0a")}"/>`,
    pillar(22, 0, 640, 44) + pillar(598, 0, 640, 44) + glow(310, 284, 380, "#ffb050", 0.6),
    placed(62, 0, 1.1, hangingLantern()) + placed(558, 0, 1.1, hangingLantern()),
    `<path d="M0 600 H620 V840 H0Z" fill="${vertical("#4a2a1e", "#1c120e")}"/>`,
    `<path d="M250 480 H370 L420 600 H200Z" fill="${vertical(...lacquer)}" ${EDGE}/>`,
    placed(310, 284, 1, disc),
  ];
  return framed(620, 840, svg.join(""), 3);
}

/**
 * `bowl` lays four of these at x -54, -18, 18 and 54, the outer two 8 lower. Its body is drawn
 * after them and so lies in front.
 */
const ingot = placed(0, -28, 0.56, drawingOf("元宝"));
/**
 * The transforms apply from right to left: the coupon is scaled, raised by 70 and then tilted
 * about (x, -96), so it leans out like a card in a fan. With x 32 and 22 degrees its origin lands
 * near (58, -161).
 */
const coupon = (x: number, angle: number): string =>
  `<g transform="translate(${x} -96) rotate(${angle}) translate(0 -70) scale(.8)">${drawingOf("夺宝券")}</g>`;

/** Stands on (0, 0): 180 wide, 160 high. */
const bowl =
  glow(0, -84, 92, "#ffd86a", 0.7) +
  coupon(-32, -22) +
  coupon(32, 22) +
  coupon(0, 0) +
  many(4, (i) => placed(-54 + 36 * i, i % 3 ? -100 : -92, 1, ingot)) +
  `<path d="M-40 -18 H40 L52 -2 H-52Z" ${BRASS}/><path d="M-78 -80 H78 Q80 -16 0 -14 Q-80 -16 -78 -80Z" fill="${vertical("#d04a2a", lacquer[1])}" ${EDGE}/>` +
  `<rect x="-88" y="-90" width="176" height="16" rx="8" ${BRASS}/><circle cy="-45" r="19" ${BRASS}/><path d="M-6 -51 h12 v12 h-12Z" fill="#5e140d"/>`;

/**
 * Points straight up with its hub in the middle of the square, because `PrizeWheel` turns the
 * sprite and takes angle 0 for the top slot.
 */
const arrow = picture(
  290,
  290,
  placed(
    145,
    145,
    1,
    `<path d="M0 -140 L30 -84 H13 L20 -40 H-20 L-13 -84 H-30Z" fill="${vertical("#f0603a", lacquer[0])}" stroke="${gold[0]}" stroke-width="4" stroke-linejoin="round"/>` +
      `<circle r="58" ${BRASS}/><circle r="46" fill="none" stroke="${gold[2]}" stroke-width="3" stroke-dasharray="5 6"/><path d="M-16 -16 h32 v32 h-32Z" fill="#5e140d" ${EDGE}/>`,
  ),
);

/**
 * The prefabs name these by path, and the atlas frames by path and frame, so a key renamed here
 * must be renamed there.
 */
export default [
  ...images("ui/act_draw", {
    bg_wheel: hall(),
    bg_banner: poster(620, 176, 166, "market", slogan("七日达标 送2024抽", 226, 84, 50)),
    bg_bowl: poster(
      606,
      240,
      220,
      "market",
      placed(476, 222, 1.25, bowl) + slogan("激活聚宝盆", 184, 70, 54) + slogan("达标再领八百夺宝券", 184, 120, 32),
    ),
  }),
  atlas("ui/act_draw/act_draw", {
    arrow,
    bowl: picture(190, 172, placed(95, 172, 1, bowl)),
    day_on: lacquerPlate(86, 68, 12),
    slip: panel("#f6ead0", gold[2], { radius: 18 }),
  }),
];
