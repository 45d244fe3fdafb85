/** What the scenes of the forge, prayer, horse, target and seal events are furnished with. */
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { goldEdge, rect } from "#content/art/kit";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";

export const EDGE = `stroke="#2a1408" stroke-width="2.5" stroke-linejoin="round"`;

export const many = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");
export const placed = (x: number, y: number, size: number, svg: string): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">${svg}</g>`;
export const glow = (x: number, y: number, r: number, color: string, opacity: number): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${radial([color, 0, opacity], [color, 1, 0])}"/>`;

/** A scene with round corners and a gold line. A place goes to `land`: it must not share a group with shadows. */
export function framed(width: number, height: number, svg: string, line = 2, land = ""): Picture {
  const box = { x: 0, y: 0, w: width, h: height, r: 16 };
  return picture(
    width,
    height,
    `<clipPath id="scene">${rect(box, "")}</clipPath><g clip-path="url(#scene)">${land}</g><g clip-path="url(#scene)">${svg}</g>${goldEdge(box, line)}`,
  );
}

/** A tiled roof with raised eaves, from its lower left corner. */
export const tiledRoof = (x: number, y: number, width: number, height: number, tiles = "#3c4a52"): string =>
  `<path d="M${x - 22} ${y - 20} Q${x + 20} ${y - 16} ${x + 44} ${y - height} H${x + width - 44} Q${x + width - 20} ${y - 16} ${x + width + 22} ${y - 20} Q${x + width + 12} ${y} ${x + width - 8} ${y} H${x + 8} Q${x - 12} ${y} ${x - 22} ${y - 20}Z" fill="${vertical(mix(tiles, "#ffffff", 0.12), mix(tiles, "#000000", 0.3))}" ${EDGE}/>` +
  many(
    Math.floor((width - 70) / 18),
    (i) => `<path d="M${x + 44 + i * 18} ${y - height + 3} V${y - 3}" stroke="#12181c" stroke-opacity=".45" stroke-width="3"/>`,
  );

export const pillar = (x: number, top: number, foot: number, width = 20, wood = "#8a2c1a"): string =>
  `<rect x="${x - width / 2}" y="${top}" width="${width}" height="${foot - top}" fill="${horizontal(mix(wood, "#ffd0a0", 0.2), mix(wood, "#000000", 0.4))}" ${EDGE}/>`;

/** A red lantern that hangs from (0, 0): 80 long. */
export const hangingLantern = (): string =>
  glow(0, 42, 62, "#ffb050", 0.55) +
  `<path d="M0 0 V22 M0 62 V82" stroke="#e3b355" stroke-width="3"/><ellipse cy="42" rx="23" ry="20" fill="${radial(["#ffc070", 0], ["#d6402c", 0.8], ["#8a1c10", 1])}" ${EDGE}/><ellipse cy="42" rx="10" ry="20" fill="none" stroke="#8a1c10" stroke-opacity=".6"/><path d="M-10 20 h20 v5 h-20Z M-10 59 h20 v5 h-20Z" fill="#e3b355"/>`;

/** A brick furnace that stands on (0, 0): 150 wide, 230 high. */
export const furnace = (): string =>
  `<path d="M-75 0 Q-76 -110 -30 -150 L-24 -230 H24 L30 -150 Q76 -110 75 0Z" fill="${horizontal("#8a5238", "#4a2a1e")}" ${EDGE}/>` +
  many(9, (i) => {
    const half = [73, 71, 66, 58, 46, 32, 27, 26, 25][i]!;
    return `<path d="M${-half} ${-22 - i * 24} h${2 * half} m${-half * (i % 2 ? 0.7 : 1.3)} 0 v22" fill="none" stroke="#2a1408" stroke-opacity=".4" stroke-width="2"/>`;
  }) +
  `<path d="M-40 -14 V-58 A40 40 0 0 1 40 -58 V-14Z" fill="${vertical("#5a1408", "#ff7a2a", "#ffe08a")}" ${EDGE}/>` +
  icon("flame", { x: -30, y: -76, size: 60, color: "#fff3b0" }) +
  glow(0, -44, 140, "#ff9a3a", 0.42);
