/** Items are cream symbols that fade to a colour of their own, with an ink edge so that they stand out on any cell. */
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { mix, picture, vertical } from "#content/art/paint";
import { ivory, qualityColor } from "#content/art/palette";

export function itemSymbol(symbol: string, tint = ivory, size = 110): Picture {
  const place = { x: size * 0.125, y: size * 0.125, size: size * 0.75 };
  const edge = `<g stroke="#24120c" stroke-width="${size < 60 ? 44 : 26}" stroke-linejoin="round" opacity="0.8">${icon(symbol, { ...place, y: place.y + size * 0.012, color: "#24120c" })}</g>`;
  return picture(
    size,
    size,
    edge + icon(symbol, { ...place, color: vertical(ivory, [mix(ivory, tint, 0.18), 0.42], mix(tint, "#ffffff", 0.12)) }),
  );
}

/** Boxes and others without a colour of their own take that of their quality. */
export const tintOf = (tint: string | undefined, quality: number): string => tint ?? mix(qualityColor(quality), "#ffd27a", 0.25);
