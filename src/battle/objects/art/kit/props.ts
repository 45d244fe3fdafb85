/** What stands around a field; each thing stands on (x, y). */
import { horizontal } from "#content/art/paint";
import { at, both, cloth, darker, disc, lighter, metal, shape, stroke, tone } from "#generals/art/figure/strokes";
import { box, each, EDGED, flame, glow, GOLD, oval, RED, ring, rod, shade, times } from "./shapes";

export const tuft = (x: number, y: number, color: string): string =>
  stroke(`M${x - 4} ${y - 5}l2 5M${x} ${y - 8}v8M${x + 4} ${y - 6}l-2 6`, color, 1.7);

export function rock(x: number, y: number, scale: number, color = "#a39684"): string {
  const faces = tone("M-9 -8L-2 -13L8 -9L0 -5Z", lighter(color, 0.4)) + tone("M0 -5L8 -9L13 1H2Z", darker(color, 0.25));
  return at(x, y, shade(3, 2, 15, 5) + shape("M-13 2L-10 -9L-2 -14L9 -10L14 2Z", color, 1.8 / scale) + faces, { scale });
}

const PUFFS = [
  [-15, -24],
  [15, -25],
  [0, -21],
  [-8, -39],
  [9, -40],
] as const;

export function tree(x: number, y: number, scale: number, color: string): string {
  const parts = [
    shade(7, 1, 27, 9) + shape("M-4 1L-2 -16H3L5 1Z", "#6a4028", 1.6),
    each([3.2, 0], (line) => each(PUFFS, ([a, b]) => disc(a, b, 15, darker(color, 0.3), line))),
    each(PUFFS, ([a, b]) => disc(a - 1.5, b - 3, 12, color, 0)),
    each(PUFFS, ([a, b]) => oval(a - 4, b - 7, 6.3, 4, lighter(color, 0.3))),
  ];
  return at(x, y, parts.join(""), { scale });
}

export function pine(x: number, y: number, scale: number, color: string): string {
  const bough = (i: number): string =>
    at(0, -10 - i * 15, shape("M-27 0Q-10 -12 0 -30Q10 -12 27 0Q0 8 -27 0Z", horizontal(lighter(color, 0.2), color, darker(color)), 1.7), {
      scale: 1 - i * 0.2,
    });
  return at(x, y, shade(6, 1, 24, 8) + box(-3, -10, 7, 11, "#5a3420") + times(3, bough), { scale });
}

export function tent(x: number, y: number, scale: number, band: string): string {
  const parts = [
    shade(5, 1, 40, 9) + shape("M-32 0V-18Q-12 -26 0 -46Q12 -26 32 -18V0Q0 8 -32 0Z", horizontal("#fbf0d6", "#e6d2a8", "#b89c70"), 1.8),
    shape("M-35 -18Q0 -10 35 -18V-12Q0 -4 -35 -12Z", band, 1.5) + shape("M-8 4Q-5 -4 0 -8Q5 -4 8 4Z", "#3c2a22", 1.4),
    stroke("M0 -46L-14 -16M0 -46L14 -16", "#b89c70", 1.3) + disc(0, -47, 3, "#c2452c", 1.3),
  ];
  return at(x, y, parts.join(""), { scale });
}

export function stakes(x: number, y: number, count: number): string {
  const pair = (i: number): string =>
    rod(`M${x + i * 16 - 7} ${y}l14 -20`, "#a87444", 2.8) + rod(`M${x + i * 16 + 7} ${y}l-14 -20`, "#c9985c", 2.8);
  return shade(x + count * 7, y + 2, count * 9, 4) + times(count, pair) + box(x - 9, y - 12, count * 16 + 2, 4.5, "#8a5a34", 1.3, 2);
}

export function brazier(x: number, y: number): string {
  const stand = shade(3, 1, 16, 5) + rod("M-10 0L-4 -20M10 0L4 -20M0 3V-20", "#5a4030", 2);
  return at(
    x,
    y,
    glow(0, -20, 95, "#ffb050", 0.5) + stand + flame(0, -27, 0.8) + shape("M-16 -30H16Q14 -17 0 -17Q-14 -17 -16 -30Z", metal, 1.6),
  );
}

export function drum(x: number, y: number): string {
  const skin =
    disc(0, -34, 24, cloth(RED), 1.8) +
    disc(0, -34, 17, "#f6e4b8", 1.4) +
    disc(0, -34, 5, RED, 0) +
    ring(0, -34, 20.5, 20.5, GOLD, 2.4, "2 6");
  return at(x, y, shade(3, 1, 26, 7) + rod("M-20 0L12 -30M20 0L-12 -30", "#7a4a2c", 3.4) + skin);
}

export function skull(x: number, y: number, turn: number): string {
  const horns = both(shape("M5 -6Q20 -6 20 -20Q14 -11 5 -12Z", "#e0d2b0", 1.3));
  return at(x, y, horns + shape("M-8 -12H8L7 -2L3 9H-3L-7 -2Z", "#f4ead0", 1.3) + both(oval(3.6, -4, 2, 2.4, "#3c2a22")), { turn });
}

export function pillar(x: number, y: number, color: string): string {
  const shaft = box(-13, -84, 26, 76, horizontal(lighter(color, 0.2), color, darker(color, 0.5)));
  const bands = each([-72, -26], (top) => box(-15, top, 30, 6, metal, 1.2));
  return at(x, y, shade(8, 2, 30, 9) + box(-20, -12, 40, 15, "#6a6480", 1.6, 3) + shaft + bands + oval(0, -86, 19, 8, "#8a84a0", EDGED));
}
