/** Landscape in flat layers for backgrounds: mountains, mist, clouds, towers. */
import { blur, horizontal, radial, vertical } from "./paint";

export interface Peak {
  x: number;
  height: number;
  /** Half the width at the foot. */
  reach: number;
}

/** A mountain range that stands on `base` and fills down to `bottom`. */
export function range(
  peaks: readonly Peak[],
  place: { width: number; base: number; bottom: number; fill: string; rough?: number; seed?: number },
): string {
  const { width, base, bottom, fill, rough = 5, seed = 1 } = place;
  const points: string[] = [];
  for (let x = -20; x <= width + 20; x += 10) {
    const height = Math.max(0, ...peaks.map((peak) => peak.height * Math.max(0, 1 - Math.abs(x - peak.x) / peak.reach) ** 1.3));
    const edge = Math.sin(x * 0.083 + seed) + 0.7 * Math.sin(x * 0.19 + seed * 2.7) + 0.4 * Math.sin(x * 0.41 + seed * 5.1);
    points.push(`${x} ${(base - height - edge * rough).toFixed(1)}`);
  }
  return `<path d="M-20 ${bottom} L${points.join(" L")} L${width + 20} ${bottom} Z" fill="${fill}"/>`;
}

export function sun(x: number, y: number, r: number, color = "#ffe9b4"): string {
  return (
    `<circle cx="${x}" cy="${y}" r="${r * 3.6}" fill="${radial([color, 0, 0.7], [color, 0.28, 0.45], [color, 0.6, 0.12], [color, 1, 0])}"/>` +
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${vertical("#fff1c6", "#fbd793")}"/>`
  );
}

/** A long flat cloud of stacked bars with round ends. */
export function cloud(x: number, y: number, width: number, color: string, opacity: number): string {
  const bars = [
    [0.18, -1, 0.5],
    [0, 0, 0.78],
    [0.3, 1, 0.7],
  ].map(([left, row, share]) => `<rect x="${x + width * left!}" y="${y + row! * 13}" width="${width * share!}" height="13.5" rx="6.75"/>`);
  return `<g fill="${horizontal([color, 0, 0.35], [color, 0.5, 1], [color, 1, 0.35])}" opacity="${opacity}">${bars.join("")}</g>`;
}

/** A band of haze between two layers. */
export function mist(width: number, y: number, height: number, color: string, opacity: number): string {
  return `<rect x="-20" y="${y}" width="${width + 40}" height="${height}" fill="${vertical([color, 0, 0], [color, 0.55, opacity], [color, 1, 0])}"/>`;
}

/** A roof with raised eaves; y is its lower edge. */
function roof(x: number, y: number, width: number, height: number): string {
  const [tip, foot, ridge, lift] = [width / 2, width * 0.38, width * 0.15, height * 0.42];
  return (
    `M${x - tip} ${y - lift} Q${x - width * 0.27} ${y - height * 0.34} ${x - ridge} ${y - height} H${x + ridge} ` +
    `Q${x + width * 0.27} ${y - height * 0.34} ${x + tip} ${y - lift} Q${x + width * 0.44} ${y - height * 0.04} ${x + foot} ${y} ` +
    `H${x - foot} Q${x - width * 0.44} ${y - height * 0.04} ${x - tip} ${y - lift} Z`
  );
}

/** A tower of several storeys, each with lit windows. */
export function pagoda(x: number, foot: number, width: number, storeys: number, fill: string, light = "#ffcf7a"): string {
  let [y, w] = [foot, width];
  let shape = `M${x - w * 0.46} ${y} h${w * 0.92} v${-w * 0.07} h${-w * 0.92} Z `;
  let windows = "";
  y -= w * 0.07;
  for (let i = 0; i < storeys; i++) {
    const room = w * 0.2;
    shape += `M${x - w * 0.3} ${y} V${y - room - 1} H${x + w * 0.3} V${y} Z `;
    for (const side of [-0.17, 0, 0.17]) {
      windows += `<rect x="${x + side * w - w * 0.045}" y="${y - room * 0.78}" width="${w * 0.09}" height="${room * 0.55}" rx="${w * 0.012}"/>`;
    }
    y -= room;
    shape += `${roof(x, y, w, w * 0.17)} `;
    y -= w * 0.16;
    w *= 0.84;
  }
  shape += `M${x - 2.5} ${y + 4} L${x} ${y - width * 0.26} L${x + 2.5} ${y + 4} Z M${x - 6} ${y - width * 0.05} h12 v4 h-12 Z`;
  return `<path d="${shape}" fill="${fill}"/><g fill="${light}" opacity="0.75">${windows}</g>`;
}

/** A city gate: battered wall with an arch and a hall of two roofs above it. */
export function gate(x: number, foot: number, width: number, fill: string, light = "#ffcf7a"): string {
  const wall = width * 0.3;
  const top = foot - wall;
  const merlons = Array.from(
    { length: 15 },
    (_, i) => `M${x - width * 0.5 + (i * width) / 14.6} ${top + 1} v${-width * 0.03} h${width * 0.04} v${width * 0.03} Z`,
  );
  const arch = (w: number, h: number) => `M${x - w} ${foot} V${foot - h + w} A${w} ${w} 0 0 1 ${x + w} ${foot - h + w} V${foot} Z`;
  const hall = width * 0.1;
  const shape =
    `M${x - width * 0.54} ${foot} L${x - width * 0.5} ${top} H${x + width * 0.5} L${x + width * 0.54} ${foot} Z ${merlons.join(" ")} ` +
    `M${x - width * 0.3} ${top} v${-hall} h${width * 0.6} v${hall} Z ${roof(x, top - hall, width * 0.86, width * 0.13)} ` +
    `M${x - width * 0.2} ${top - hall - width * 0.1} v${-hall * 0.9} h${width * 0.4} v${hall * 0.9} Z ${roof(x, top - hall * 1.9 - width * 0.1 + 1, width * 0.62, width * 0.15)}`;
  const windows = [-0.24, -0.16, -0.08, 0, 0.08, 0.16, 0.24].map(
    (at) => `<rect x="${x + at * width - width * 0.018}" y="${top - hall * 0.74}" width="${width * 0.036}" height="${hall * 0.56}"/>`,
  );
  const upper = [-0.12, -0.04, 0.04, 0.12].map(
    (at) =>
      `<rect x="${x + at * width - width * 0.016}" y="${top - hall * 1.72 - width * 0.1}" width="${width * 0.032}" height="${hall * 0.46}"/>`,
  );
  return `<path d="${shape}" fill="${fill}"/><g fill="${light}" opacity="0.75">${windows.join("")}${upper.join("")}<path d="${arch(width * 0.07, width * 0.19)}"/></g>`;
}

/** A flight of birds, far away. */
export function birds(x: number, y: number, count: number, color: string): string {
  const one = (i: number) => {
    const [bx, by, s] = [x + i * 34 + (i % 2) * 9, y + Math.abs(i - count / 2) * 13, 9 + (i % 3) * 2];
    return `M${bx - s} ${by - s * 0.4} Q${bx - s * 0.4} ${by - s * 0.75} ${bx} ${by} Q${bx + s * 0.4} ${by - s * 0.75} ${bx + s} ${by - s * 0.4}`;
  };
  const path = Array.from({ length: count }, (_, i) => one(i)).join(" ");
  return `<path d="${path}" fill="none" stroke="${color}" stroke-width="2.2" stroke-linecap="round"/>`;
}

/** A war banner on a pole that stands on y. */
export function banner(x: number, y: number, height: number, cloth: string, pole: string, wind = 1): string {
  const [w, h, top] = [height * 0.3 * wind, height * 0.42, y - height];
  return (
    `<rect x="${x - 1.6}" y="${top - 10}" width="3.2" height="${height + 10}" fill="${pole}"/>` +
    `<path d="M${x} ${top} Q${x + w * 0.5} ${top - 7} ${x + w} ${top + 4} L${x + w * 0.82} ${top + h * 0.5} L${x + w} ${top + h} Q${x + w * 0.5} ${top + h - 9} ${x} ${top + h} Z" fill="${cloth}"/>`
  );
}

/** Soft light behind a title. */
export function haze(x: number, y: number, rx: number, ry: number, color: string, opacity: number): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${color}" opacity="${opacity}" filter="${blur(40)}"/>`;
}
