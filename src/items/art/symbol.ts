/** Items are things: drawn ones, and symbols cast in the colour of their material. */
import type { Picture } from "#content/art/api";
import { mix, picture } from "#content/art/paint";
import { ivory, qualityColor } from "#content/art/palette";
import { cast, solid } from "#content/art/solid";

/** A drawing of 100 units as a picture. */
export function thing(drawing: string, size = 110): Picture {
  const share = size < 60 ? 0.92 : 0.87;
  const place = `translate(${size / 2} ${(size * (1 - share)) / 2}) scale(${(size * share) / 100})`;
  return picture(size, size, `<g transform="${place}" filter="${size < 60 ? solid({ line: 2, shadow: false }) : solid()}">${drawing}</g>`);
}

export const itemSymbol = (symbol: string, tint = ivory, size = 110): Picture => thing(cast(symbol, tint), size);

/** Things without a colour of their own take that of their quality; none has the colour of the cell it lies in. */
export function tintOf(tint: string | undefined, quality: number): string {
  const ground = qualityColor(quality);
  const color = tint ?? mix(ground, "#ffd27a", 0.25);
  const apart = [1, 3, 5].map((at) => Math.abs(parseInt(color.slice(at, at + 2), 16) - parseInt(ground.slice(at, at + 2), 16)));
  return Math.max(...apart) < 70 ? mix(color, "#fff0c8", 0.5) : color;
}
