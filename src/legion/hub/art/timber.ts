/** What the camp is built of. Each stands on its origin, with y downwards. */
import { lettering } from "#content/art/kit";
import { horizontal, mix, radial, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { at, many } from "#content/art/placing";
import { smallFigure } from "#generals/art/figure/small";
import { steel } from "#generals/art/figure/strokes";

export const EDGE = `stroke="#2f1a10" stroke-width="2" stroke-linejoin="round"`;
export const [RED, BLUE, GREEN, WOOD] = ["#b5341e", "#35608f", "#3f7a68", "#8f5e32"];

const lit = (color: string): string => horizontal(mix(color, "#ffe9c0", 0.18), mix(color, "#1c0d06", 0.28));

export const shape = (path: string, color: string): string => `<path d="${path}" fill="${lit(color)}" ${EDGE}/>`;
export const line = (path: string, color: string, width = 2): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** Its foot's middle is at x, y. */
export const block = (x: number, y: number, w: number, h: number, color: string): string =>
  shape(`M${x - w / 2} ${y} v${-h} h${w} v${h}Z`, color);
export const shade = (rx: number): string => `<ellipse cx="4" rx="${rx}" ry="${rx * 0.13}" fill="#1c0d06" opacity=".32"/>`;
export const glow = (x: number, y: number, r: number): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${radial(["#ffb84a", 0, 0.85], ["#ffb84a", 1, 0])}"/>`;

/** Tiles with upturned eaves, which lie at y. */
export function roof(y: number, half: number, height: number, color: string): string {
  const ridge = half * 0.55;
  return (
    `<path d="M${-half} ${y - 12} Q${-half * 0.72} ${y - 10} ${-ridge} ${y - height} H${ridge} Q${half * 0.72} ${y - 10} ${half} ${y - 12} Q${half - 6} ${y} ${half - 22} ${y} H${22 - half} Q${6 - half} ${y} ${-half} ${y - 12}Z" fill="${vertical(mix(color, "#ffe9c0", 0.15), mix(color, "#1c0d06", 0.25))}" ${EDGE}/>` +
    many(11, (i) =>
      line(`M${((i - 5) * ridge) / 5.4} ${y - height + 4} L${((i - 5) * half) / 6.4} ${y - 3}`, mix(color, "#ffe9c0", 0.35), 1.5),
    ) +
    line(`M${-ridge - 7} ${y - height - 7} l7 7 H${ridge} l7 -7`, gold[1], 4.5)
  );
}

/** A pole with a three-cornered flag that flies to the right, or with a `way` of -1 to the left. */
export const pennant = (x: number, y: number, height: number, color: string, way = 1): string =>
  line(`M${x} ${y} v${-height - 8}`, "#3a2210", 3.5) +
  `<path d="M${x} ${y - height} q${16 * way} 12 ${36 * way} 16 q${-16 * way} 14 ${-36 * way} 18Z" fill="${color}" stroke="${gold[1]}" stroke-width="2"/>`;

export const lantern = (x: number, y: number): string =>
  `${glow(x, y + 14, 24)}${line(`M${x} ${y} v32`, "#2f1a10")}<ellipse cx="${x}" cy="${y + 15}" rx="9" ry="11" fill="${radial("#ffe9a0", "#e0401c")}"/>`;

export const sign = (text: string, x: number, y: number, size: number, fill = "#ffe7b0"): string => lettering(text, { x, y, size, fill });

export const FLAME =
  `<path d="M0 -60 Q5 -42 14 -36 L17 -45 Q32 -4 0 0 Q-30 -4 -15 -36 L-10 -28 Q-12 -46 0 -60Z" fill="${vertical("#ffb03a", "#e0401c")}"/>` +
  `<path d="M0 -34 Q17 -5 0 -2 Q-16 -5 0 -34Z" fill="#fff0b0"/>`;

/** A soldiers' tent, 120 wide. */
export const smallTent = (trim: string): string =>
  shade(66) +
  shape("M-60 0 L-52 -36 Q-18 -48 0 -74 Q18 -48 52 -36 L60 0Z", "#dcc694") +
  line("M-52 -36 Q0 -26 52 -36", trim, 6) +
  `<path d="M-16 0 L0 -30 L16 0Z" fill="#3a2210"/>`;

const spear =
  line("M0 66 V-150", "#2b1512", 11) +
  line("M0 66 V-150", "#8c5a34", 5) +
  `<path d="M0 -202 L14 -150 H-14Z" fill="${steel}" stroke="#2b1512" stroke-width="4"/>`;

/** A soldier with a spear, 96 high. */
export const soldier = (coat: string): string =>
  at(
    0,
    0,
    0.34,
    smallFigure(
      { camp: 3, weapon: "spear", dress: "armour", hat: "helmet", build: "strong", mood: "fierce", accent: RED, cloth: coat },
      spear,
    ),
  );
