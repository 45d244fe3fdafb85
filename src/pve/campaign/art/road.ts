/** The tax cart's road: the land that passes by, and the parts of cart and horse. */
import { roof } from "#battle/objects/art/kit/masonry";
import { pine, rock, tree, tuft } from "#battle/objects/art/kit/props";
import { box, centred, each, flag, GOLD, oval, RED, ring, rod, Scatter, shade, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { hut } from "#content/art/places/houses";
import { lights, sceneIn } from "#content/art/places/light";
import { place } from "#content/art/places/place";
import { tree as leafy } from "#content/art/places/plants";
import { put } from "#content/art/places/spots";
import { range } from "#content/art/scenery";
import { at, cloth, disc, metal, shape, stroke } from "#generals/art/figure/strokes";

const W = 750;
const [WOOD, COAT, MANE] = ["#9a6438", "#b8683a", "#3c2a22"];
/**
 * Shared by the stones and tufts of the road below; the other pictures here are laid out by hand.
 */
const chance = new Scatter(733);

const country = picture(W, 320, place("fields", { width: W, height: 320, focus: 0.7, horizon: 0.62, size: 1.5 }));

/** Both ends are level, so that it can repeat. */
const ridge = (peaks: [x: number, height: number, reach: number][], base: number, fill: string): string =>
  range(
    peaks.map(([x, height, reach]) => ({ x, height, reach })),
    { width: W, base, bottom: 170, fill, rough: 0 },
  );

/** The village that the cart passes. */
const far = sceneIn(lights.gold).plane(0.2);
/**
 * Painted from far to near: green hills, then trees and huts, then the yellow fields. The fields
 * come last so that they cover the feet of what stands behind them.
 */
const hills = picture(
  W + 2,
  170,
  ridge(
    [
      [190, 26, 180],
      [560, 34, 180],
    ],
    104,
    vertical("#a8b46c", "#b8b868"),
  ) +
    put("90 108 1.1, 300 104 0.9, 470 100 1, 690 108 1.1", (i) => leafy(far, "#7c9c46", i + 3)) +
    put("180 106 1.2, 246 112 1.4, 560 106 1.3, 622 110 1", () => hut(far)) +
    ridge(
      [
        [130, 12, 120],
        [400, 16, 170],
        [640, 10, 100],
      ],
      118,
      vertical("#ecc864", "#c8a048"),
    ),
);

/**
 * The roadway lies between y 44 and 136, with a border of 4 on both sides of its surface. Stones
 * keep to 56 to 126, inside it, and tufts go by turns above and below. A stone's centre stays 14
 * from the ends and its radius is under 11, so none is cut where the picture meets its next copy.
 */
const road = picture(
  W + 2,
  160,
  `<rect width="${W + 2}" height="160" fill="${vertical("#9cb05e", "#6f8c44")}"/><rect y="44" width="${W + 2}" height="92" fill="#b4945c"/><rect y="48" width="${W + 2}" height="84" fill="${vertical("#e2c48c", "#d0ac70")}"/>` +
    stroke(`M0 84H${W + 2}M0 112H${W + 2}`, "#b4945c", 3, 0.6) +
    times(34, () =>
      oval(chance.span(14, W - 14), chance.span(56, 126), chance.span(2, 11), chance.span(1.4, 3), chance.pick(["#c09c62", "#f0dcac"])),
    ) +
    times(44, (i) => tuft(chance.span(8, W - 8), i % 2 ? chance.span(16, 48) : chance.span(138, 158), "#55763a")),
);

/**
 * The origin is the ground under the object, 12 above the lower edge, which leaves space for a
 * shadow and for things set slightly forward.
 */
const wayside = (...svg: string[]): Picture => picture(140, 130, at(70, 118, svg.join("")));

/**
 * All measures but the outlines follow the radius, so the same drawing serves the heap and the
 * single coin: a radius of 10 gives a square hole of 5.2, one of 17 a hole of 8.84.
 */
const coin = (x: number, y: number, r: number): string =>
  disc(x, y, r, metal, 1.6) +
  ring(x, y, r * 0.74, r * 0.74, "#b9802c", 1.2) +
  box(x - r * 0.26, y - r * 0.26, r * 0.52, r * 0.52, "#6a4018", 0.8, 0);
/**
 * Stands on its origin, like the chest and the heap, so the loads can place and stack them by
 * their feet.
 */
const sack = (x: number, y: number): string =>
  at(
    x,
    y,
    shape("M-22 0Q-30 -26 -8 -38L-13 -48Q0 -44 13 -48L8 -38Q30 -26 22 0Z", cloth("#e2c890"), 1.8) +
      stroke("M-9 -38H9", RED, 3) +
      at(0, -18, box(-7, -7, 14, 14, RED, 0), { turn: 45 }),
  );
/**
 * The two metal bands are given by their left edges; being 6 wide, they cover -21 to -15 and 15 to
 * 21, the same distance from the middle.
 */
const chest = (x: number, y: number): string =>
  at(
    x,
    y,
    box(-30, -40, 60, 40, cloth(RED), 1.8, 7) +
      each([-21, 15], (left) => box(left, -40, 6, 40, metal, 1)) +
      stroke("M-30 -25H30", "#2a1710", 1.6) +
      disc(0, -24, 5, GOLD, 1.2),
  );
/**
 * The coins are laid on the mound, later ones over earlier ones. In the largest load the heap is
 * raised by 38 and painted before the chests, which are 40 high, so its lower edge disappears
 * behind them.
 */
const heap =
  shape("M-66 0Q-44 -42 0 -52Q44 -42 66 0Z", vertical(...gold), 1.8) +
  each(
    [
      [-40, -12],
      [-18, -30],
      [6, -42],
      [26, -24],
      [2, -16],
      [44, -10],
    ],
    ([x, y]) => coin(x!, y!, 10),
  );

/** The load stands on the middle of the picture's lower edge. */
const load = (svg: string): Picture => picture(170, 110, at(85, 108, svg));

/**
 * The order is the painting order: the dark shape behind the neck, the body, the mane, then the
 * eye with the bridle, and the saddlecloth with the harness on top. Legs and tail aren't part of
 * it; they are pictures of their own in the cart's atlas.
 */
const horse = [
  shape("M34 -52Q14 -34 16 -6L32 -16Z", MANE, 1.6),
  shape(
    "M-48 -8Q-50 -24 -26 -22Q0 -16 18 -22Q28 -44 42 -56L46 -68L52 -56Q64 -50 78 -30Q80 -20 68 -20L54 -28Q48 -8 46 6Q42 24 20 24H-26Q-50 22 -48 -8Z",
    cloth(COAT),
    2,
  ),
  shape("M44 -58Q22 -54 12 -22L22 -24Q30 -42 46 -50Z", MANE, 1.4),
  disc(57, -43, 2.6, "#1c120e", 0) + stroke("M66 -40L60 -25M50 -52L54 -29", RED, 2.4),
  shape("M-20 -21H8V8Q-6 14 -20 8Z", cloth("#3f7a68"), 1.6) +
    stroke("M-18 4Q-6 10 6 4", GOLD, 2) +
    rod("M22 -24Q38 -14 45 2", RED, 3.4) +
    disc(44, 7, 4.5, GOLD, 1.2),
];

/**
 * Leg and tail start at the middle of their pictures, so turning such a picture about its centre
 * swings the part from its root. The wagon's 5 slats stand 39 apart, and the last ends at 82,
 * flush with the side. The wheel's 6 rods are whole diameters turned in steps of 30 degrees, which
 * makes 12 spokes; a seventh would fall on the first.
 */
export default [
  image("ui/pass/bg_evening", country),
  image("ui/pass/bg_hills", hills),
  image("ui/pass/bg_road", road),
  atlas("ui/pass/atlas/pve", {
    img_pve_scenery06: wayside(tree(0, 0, 1.7, "#d9822f")),
    img_pve_scenery07: wayside(pine(-18, -2, 1.5, "#3f7550"), pine(26, 2, 1, "#4f8858")),
    img_pve_scenery08: wayside(
      shade(4, 1, 44, 7),
      rod("M-26 0V-46M26 0V-46M-26 -14H26", RED, 3.4),
      box(-36, -4, 72, 8, "#b4a890"),
      roof(-44, 104, 36, "#5c7a78"),
    ),
    img_pve_scenery09: wayside(rock(-20, 0, 1.8), rock(16, 3, 1.1), flag(30, 0, 84, RED, { sign: "驿" })),
    img_pve_scenery010: wayside(tree(-20, 0, 1.3, "#5f9444"), tree(28, 3, 1, "#e890a0")),
    coin: centred(40, 40, coin(0, 0, 17)),
  }),
  atlas("ui/pass/atlas/cart", {
    shadow: centred(340, 24, shade(0, 0, 165, 10, 0.25)),
    horse: centred(170, 150, ...horse),
    leg: centred(24, 116, shape("M-9 0Q0 -8 9 0L5 26L4 46H-4L-5 26Z", COAT, 1.8), box(-5, 44, 12, 8, MANE, 1.4)),
    tail: centred(80, 100, shape("M2 -2Q-30 -8 -34 40Q-20 34 -16 22Q-12 8 2 6Z", MANE, 1.6)),
    wagon: centred(
      330,
      260,
      flag(-78, -10, 104, RED, { sign: "税", wind: -1 }),
      rod("M70 8L160 -8", WOOD, 4.5),
      box(-82, -20, 164, 36, cloth(WOOD), 2, 4),
      times(5, (i) => box(-82 + i * 39, -27, 8, 43, "#7a4a28", 1.4)),
      box(-86, 10, 172, 9, RED, 1.6),
    ),
    wheel: centred(
      88,
      88,
      times(6, (i) => at(0, 0, rod("M0 -36V36", "#c9985c", 2.6), { turn: i * 30 })),
      ring(0, 0, 37, 37, "#2a1710", 10),
      ring(0, 0, 37, 37, "#b9854c", 6.5),
      disc(0, 0, 9, metal, 1.8),
    ),
    load1: load(sack(-26, 0) + sack(20, 0)),
    load2: load(sack(-6, -26) + chest(38, 0) + sack(-46, 0) + sack(-12, 2)),
    load3: load(at(0, -38, heap) + chest(-36, 0) + chest(36, 0)),
  }),
];
