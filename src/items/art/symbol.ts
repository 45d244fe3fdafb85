/** Items are things: drawn ones, and symbols cast in the colour of their material. */
import type { Picture } from "#content/art/api";
import { picture } from "#content/art/paint";
import { cast, solid } from "#content/art/solid";

/** A drawing of 100 units as a picture. */
export function thing(drawing: string, size = 110): Picture {
  const share = size < 60 ? 0.92 : 0.87;
  const place = `translate(${size / 2} ${(size * (1 - share)) / 2}) scale(${(size * share) / 100})`;
  return picture(size, size, `<g transform="${place}" filter="${size < 60 ? solid({ line: 2, shadow: false }) : solid()}">${drawing}</g>`);
}

/** A symbol of the icon set, cast in the colour of its material; its fittings are of gold, or of steel when it is golden itself. */
export function itemSymbol(symbol: string, tint: string, size = 110): Picture {
  const warm = parseInt(tint.slice(1, 3), 16) > parseInt(tint.slice(5, 7), 16);
  return thing(cast(symbol, tint, warm ? "#dce8f4" : "#f4bc4c"), size);
}
