/** The camp and the six towers, each around the centre of its footprint. */
import { lettering } from "#content/art/kit";
import { horizontal, radial, vertical } from "#content/art/paint";
import { ink } from "#generals/art/figure/look";
import { at, both, cloth, disc, metal, shape, stroke, tone } from "#generals/art/figure/strokes";
import { plinth, roof, type Tier } from "./masonry";
import { box, crystal, each, EDGED, flag, flame, glow, GOLD, LIT, oval, RED, ring, rod, times } from "./shapes";

const from = (tier: Tier, level: number, svg: string): string => (tier.level >= level ? svg : "");
const lantern = (x: number, y: number, r = 4.5): string => oval(x, y, r, r * 1.3, "#f0502c", EDGED);

export function baseCamp(tier: Tier): string {
  const tiles = tier.level === 1 ? tier.roof : "#d9962f";
  const casement = (x: number): string => box(x - 7, 9, 14, 13, LIT, 1.2) + stroke(`M${x} 9v13M${x - 7} 15.5h14`, "#8a4a2c", 1.1);
  const plaque = tier.level === 1 ? -22 : -41;
  return [
    each([-1, 1], (wind) => flag(52 * wind, -10, 46 + 11 * tier.level, RED, { sign: "令", wind })),
    plinth(tier, 120, -14, 58, 14),
    box(-17, 40, 34, 20, tier.top, 1.4) + stroke("M-16 46h32M-16 51h32M-16 56h32", tier.side, 1.6) + box(-8, 32, 16, 27, RED, 0, 0),
    box(-45, -4, 90, 37, "#f0dcb4") + both(casement(32)),
    box(-13, 7, 26, 26, "#5e140d") + stroke("M0 8v24", "#e3b355", 1.2) + both(disc(4, 21, 1.6, GOLD, 0)),
    each([-45, -19, 19, 45], (x) => box(x - 3, -4, 6, 38, RED, 1.3)),
    roof(4, 132, tier.level === 1 ? 40 : 28, tiles),
    from(tier, 2, box(-28, -42, 56, 19, RED) + both(box(15, -37, 8, 9, LIT, 1)) + roof(-38, 96, 25, tiles)),
    from(tier, 3, box(-15, -72, 30, 12, RED) + both(box(3, -69, 7, 7, LIT, 1)) + roof(-69, 62, 16, tiles)),
    box(-11, plaque, 22, 21, "#27406e", 1.4, 3) + lettering("帅", { x: 0, y: plaque + 17, size: 18, fill: "#ffe27a" }),
    both(lantern(54, 11) + from(tier, 3, lantern(39, -31, 3.5))),
  ].join("");
}

export function bowTower(tier: Tier): string {
  const wood = tier.level === 1 ? "#a87444" : RED;
  return [
    plinth(tier, 54, -8, 28),
    rod("M-15 10L13 -16M15 10L-13 -16", "#a87444") + both(shape("M-21 13L-16 -20H-10L-14 13Z", "#8a5230", 1.5)),
    from(
      tier,
      3,
      shape("M-19 13L-15 -16H15L19 13Z", vertical(tier.top, "#b4ac9a"), 1.5) + shape("M-6 13V3A6 6 0 0 1 6 3V13Z", "#5e140d", 1.3),
    ),
    box(-16, -40, 32, 20, "#3c2a22") + disc(0, -31, 5, "#f0c8a0", 1.2) + stroke("M-9 -28Q0 -19 9 -28", GOLD, 2),
    both(box(-18, -42, 4, 22, wood, 1.2)) +
      box(-23, -25, 46, 11, cloth(wood)) +
      times(5, (i) => stroke(`M${-16 + i * 8} -23v7`, "#f0b070", 1.2)),
    roof(-38, 62, 18, tier.roof),
    from(tier, 3, roof(-54, 38, 11, tier.roof) + both(lantern(27, -31, 3))),
  ].join("");
}

export function cannonBase(tier: Tier): string {
  const deck = tier.level === 1 ? "#a87444" : RED;
  return plinth(tier, 56, -22, 28) + oval(0, 3, 22, 15, "#5a3420", EDGED) + oval(0, -2, 22, 15, deck, EDGED) + ring(0, -2, 16, 10, GOLD, 2);
}

/** Around its pivot, the dragon's mouth downwards. */
export function cannonBarrel(tier: Tier): string {
  const iron = [
    horizontal("#3a3020", "#b09858", "#6a5a34", "#2c2418"),
    horizontal("#2c3038", "#8d99a4", "#4a525c", "#22252c"),
    horizontal("#5e140d", "#f07a50", "#a8351f", "#4a100a"),
  ][tier.level - 1]!;
  return [
    both(box(9, -13, 8, 24, tier.level > 2 ? metal : "#a87444", 1.4, 3)) + disc(0, -27, 4, metal, 1.3),
    shape("M-11 -17Q0 -32 11 -17L7 24H-7Z", iron, 1.7) + box(-11.5, -14, 23, 4, GOLD, 1.2, 2) + box(-10, 2, 20, 4, GOLD, 1.2, 2),
    from(tier, 2, both(shape("M5 22L17 9L12 26Z", "#fff0b8", 1.3))),
    from(
      tier,
      3,
      times(4, (i) => shape(`M-3 ${-14 + i * 8}l3 -6l3 6Z`, GOLD, 1)),
    ),
    shape("M-10 21Q0 15 10 21L12 37Q0 42 -12 37Z", metal, 1.6) + both(disc(5, 26, 2.4, "#d6402c", 1)) + oval(0, 37, 7, 3.4, ink),
  ].join("");
}

export function iceTower(tier: Tier): string {
  const size = 0.72 + 0.14 * tier.level;
  return [
    plinth(tier, 54, -12, 28),
    shape("M-20 -6V8A20 9 0 0 0 20 8V-6Z", horizontal("#b9d4e4", "#7fa4c4", "#52729a"), 1.6),
    from(tier, 3, stroke("M-19 3A19 9 0 0 0 19 3", GOLD, 2.4)),
    oval(0, -6, 20, 9, "#e4f4fa", EDGED) + oval(0, -6, 14, 5.5, "#3f86c8") + glow(0, -28, 42, "#9fe6ff", 0.85),
    from(tier, 3, both(crystal(15, -3, 0.5, 50))),
    from(tier, 2, crystal(-12, -5, 0.62 * size, -24)),
    crystal(12, -5, 0.7 * size, 22) + crystal(0, -3, size, 0),
  ].join("");
}

export function fireTower(tier: Tier): string {
  return [
    plinth(tier, 54, -10, 28),
    shape("M-19 13L-13 -22H13L19 13Z", horizontal("#6a5250", "#43302e", "#2e1f1e"), 1.7),
    shape("M-7 13V1A7 7 0 0 1 7 1V13Z", vertical("#ffe27a", "#f0602a"), 1.3) +
      stroke("M-14 -11H14M-9 -18l3 5M8 -8l4 8l-2 6", "#f0702a", 1.6),
    flame(0, -29, 0.6 + 0.18 * tier.level),
    shape("M-25 -37L-19 -30H19L25 -37Q24 -18 10 -17H-10Q-24 -18 -25 -37Z", tier.level > 1 ? metal : cloth("#8a6a44"), 1.6),
    disc(0, -24, 3.2, "#d6402c", 1.1),
    from(tier, 3, both(flame(22, 4, 0.4) + box(17, 3, 10, 8, metal, 1.2, 3))),
  ].join("");
}

export function thunderTower(tier: Tier): string {
  const post = (x: number, y: number, h: number): string =>
    box(x - 3, y - h, 6, h + 1, "#7d6aa0", 1.3) + disc(x, y - h - 2, 3.6, GOLD, 1.2);
  const orb = 8.5 + 2 * tier.level;
  return [
    plinth(tier, 56, -20, 28),
    oval(0, -1, 24, 15, "#4a3870", EDGED) + ring(0, -1, 18, 10.5, "#d8b8ff", 2.6, "8 4"),
    both(post(15, -9, 12 + 4 * tier.level)) + shape("M-6 2L-3 -28H3L6 2Z", metal, 1.4),
    glow(0, -40, 38, "#c08cff", 0.95) + disc(0, -40, orb, radial("#ffffff", "#c9a0ff", "#7a44c8"), 1.6),
    shape("M2 -50L-6 -38H-1L-3 -30L6 -42H1Z", "#fff27a", 0.9),
    from(tier, 3, at(0, -40, ring(0, 0, 23, 7, GOLD, 2.2), { turn: -18 })),
    both(post(22, 8, 8 + 4 * tier.level)) + post(0, 15, 8 + 4 * tier.level),
  ].join("");
}

export const taoistBase = (tier: Tier): string => glow(0, 0, 42, "#a8f0a0", 0.7) + plinth(tier, 54, -10, 28);

/** It stands some 22 above its base's centre. */
export function taoistShrine(tier: Tier): string {
  const r = 8.5;
  const half = tone(`M0 ${-r}A${r} ${r} 0 0 1 0 ${r}A${r / 2} ${r / 2} 0 0 1 0 0A${r / 2} ${r / 2} 0 0 0 0 ${-r}Z`, ink);
  const taiji = disc(0, 0, r, "#fff3d6", 1.4) + half + disc(0, -r / 2, r / 6, ink, 0) + disc(0, r / 2, r / 6, "#fff3d6", 0);
  const storey = (y: number, w: number): string =>
    box(-w / 4.4, y - 2, w / 2.2, 11, RED) + box(-3, y, 6, 8, LIT, 1) + roof(y, w, 12, "#3f8a66");
  const peak = -14 - 18 * tier.level;
  const parts = [
    box(-16, -15, 32, 27, "#f6ead0") + both(box(-18, -15, 5, 27, RED, 1.2)) + at(0, 1, taiji) + roof(-12, 60, 14, "#3f8a66"),
    from(tier, 2, storey(-32, 46)) + from(tier, 3, storey(-50, 34)),
    disc(0, peak, 4.5, metal, 1.2) + disc(0, peak - 6, 2.8, metal, 1.2),
  ];
  return at(0, 22, parts.join(""));
}
