/** Small shapes that the field's pictures share. Here y grows downwards, as in every recipe. */
import type { Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture, radial, vertical } from "#content/art/paint";
import { ink } from "#generals/art/figure/look";
import { at, cloth, disc, shape, stroke, tone } from "#generals/art/figure/strokes";

export const GOLD = "#f0c860";
export const RED = "#b23c27";
export const LIT = "#ffcf7a";
export const EDGED = `stroke="${ink}" stroke-width="1.6"`;

/** Scatters things the same way in every build. */
export class Scatter {
  constructor(private seed: number) {}

  span(low: number, high: number): number {
    this.seed = (this.seed * 48271) % 2147483647;
    return Math.round((low + (this.seed / 2147483647) * (high - low)) * 100) / 100;
  }

  chance(share: number): boolean {
    return this.span(0, 1) < share;
  }

  pick<T>(choices: readonly T[]): T {
    return choices[Math.floor(this.span(0, choices.length)) % choices.length]!;
  }

  /** A patch with an uneven edge. */
  blob(x: number, y: number, rx: number, ry: number, fill: string, opacity = 1): string {
    const corners = Array.from({ length: 11 }, (_, i) => {
      const [reach, turn] = [this.span(0.78, 1.15), (i / 11) * 2 * Math.PI];
      return [x + Math.cos(turn) * rx * reach, y + Math.sin(turn) * ry * reach] as const;
    });
    const corner = (i: number) => corners[i % corners.length]!;
    const middle = (i: number) => `${(corner(i)[0] + corner(i + 1)[0]) / 2} ${(corner(i)[1] + corner(i + 1)[1]) / 2}`;
    return tone(`M${middle(0)}${times(corners.length, (i) => `Q${corner(i + 1).join(" ")} ${middle(i + 1)}`)}Z`, fill, opacity);
  }
}

export const times = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

export const each = <T>(things: readonly T[], draw: (thing: T, i: number) => string): string => things.map(draw).join("");

/** A picture of what was drawn around the origin. */
export const centred = (width: number, height: number, ...svg: string[]): Picture =>
  picture(width, height, at(width / 2, height / 2, svg.join("")));

export const box = (x: number, y: number, w: number, h: number, fill: string, line = 1.6, round = 1.5): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" fill="${fill}" stroke="${ink}" stroke-width="${line}"/>`;

export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more = ""): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;

export const ring = (x: number, y: number, rx: number, ry: number, color: string, line: number, dashes = ""): string =>
  oval(x, y, rx, ry, "none", `stroke="${color}" stroke-width="${line}"${dashes && ` stroke-dasharray="${dashes}"`}`);

export const shade = (x: number, y: number, rx: number, ry: number, opacity = 0.3): string =>
  oval(x, y, rx, ry, ink, `opacity="${opacity}"`);

export const glow = (x: number, y: number, r: number, color: string, opacity = 0.8): string =>
  oval(x, y, r, r, radial([color, 0, opacity], [color, 0.45, opacity * 0.45], [color, 1, 0]));

/** A line with an edge of ink. */
export const rod = (d: string, color: string, line = 2.4): string => stroke(d, ink, line + 2.6) + stroke(d, color, line);

export function flag(x: number, y: number, height: number, color: string, { sign = "", wind = 1 } = {}): string {
  const [w, h] = [height * 0.42, height * 0.46];
  const fringe = times(2, () => `l-4 ${h / 4}l4 ${h / 4}`);
  const sheet = shape(`M1 ${-height}q${w / 2} -5 ${w} 2${fringe}q${-w / 2} -7 ${-w} -2Z`, cloth(color), 1.5);
  const writing = sign && lettering(sign, { x: wind * w * 0.47, y: -height + h * 0.74, size: h * 0.72, fill: "#fff3d6" });
  return at(
    x,
    y,
    `${rod(`M0 0V${-height - 4}`, "#a8702a", 1.6)}<g transform="scale(${wind} 1)">${sheet}</g>${disc(0, -height - 5, 2.6, GOLD, 1.2)}${writing}`,
  );
}

export function flame(x: number, y: number, scale: number): string {
  const parts = [
    glow(0, -12, 32, "#ffa030", 0.7),
    shape(
      "M0 2C-16 2 -16 -12 -10 -21C-9 -16 -6 -15 -5 -15C-8 -25 -2 -32 3 -38C3 -28 11 -25 10 -16C12 -17 13 -19 13 -22C19 -10 15 2 0 2Z",
      vertical("#f0602a", "#e8401c"),
      1.2,
      "#8c1f10",
    ),
    tone("M0 1C-10 1 -10 -8 -6 -12C-4 -9 -2 -10 -2 -11C-3 -17 0 -21 2 -24C3 -17 10 -14 9 -6C8 -1 5 1 0 1Z", "#ffb838"),
    tone("M0 1C-6 0 -4 -7 1 -12C2 -7 7 -1 0 1Z", "#fff6c8"),
  ];
  return at(x, y, parts.join(""), { scale });
}

/** A shard of ice or rock crystal that grows from its foot. */
export function crystal(
  x: number,
  y: number,
  scale: number,
  turn: number,
  [light, body, dark] = ["#eafcff", "#8fdcf6", "#4aa4dc"],
): string {
  const faces = tone("M0 -2L-8 -12V-38L0 -50Z", light!) + tone("M0 -2L8 -12V-38L3 -34Z", dark!);
  return at(x, y, shape("M0 0L-9 -12V-38L0 -52L9 -38V-12Z", body!, 1.6 / scale, "#23305e") + faces, { scale, turn });
}
