/** A colour as code and prefabs write it: "#rgb", "#rrggbb" or "#rrggbbaa". */
export type ColorText = string;

/** "#rrggbb" and the alpha from 0 to 255; the alpha is undefined when the text names none. */
export interface ParsedColor {
  text: string;
  value: number;
  alpha?: number;
}

const known = new Map<string, ParsedColor>();

/** Reads a colour, or says nothing for what is none: texts of players and servers may hold anything. */
export function parseColor(color: ColorText): ParsedColor | null {
  const found = known.get(color);
  if (found) return found;
  const digits = /^#?([0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.exec(color.trim())?.[1]?.toLowerCase();
  if (!digits) return null;
  const long = digits.length === 3 ? [...digits].map((d) => d + d).join("") : digits;
  const parsed: ParsedColor = { text: `#${long.slice(0, 6)}`, value: Number.parseInt(long.slice(0, 6), 16) };
  if (long.length === 8) parsed.alpha = Number.parseInt(long.slice(6), 16);
  if (known.size > 2000) known.clear();
  known.set(color, parsed);
  return parsed;
}
