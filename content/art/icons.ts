/** The vector icon set, and our own symbols. */
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { drawn } from "./drawn";

interface IconSet {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}

let set: IconSet | undefined;

function icons(): IconSet {
  const file = createRequire(import.meta.url).resolve("@iconify-json/game-icons/icons.json");
  return (set ??= JSON.parse(readFileSync(file, "utf8")) as IconSet);
}

export interface IconPlace {
  color?: string;
  /** Corner and side length of the square it is drawn into. */
  x?: number;
  y?: number;
  size?: number;
  /** Degrees, clockwise. */
  turn?: number;
  mirror?: boolean;
  opacity?: number;
}

/** Markup of one symbol of the set, cream by default: `icon("trophy-cup", { x: 8, y: 8, size: 60 })`. */
export function icon(name: string, place: IconPlace = {}): string {
  const { color = "#ffe7b0", x = 0, y = 0, size = 64, turn = 0, mirror = false, opacity = 1 } = place;
  const { icons: known, aliases } = icons();
  const own = drawn[name] && `<path fill="currentColor" fill-rule="evenodd" d="${drawn[name]}"/>`;
  const body = own ?? (known[name] ?? known[aliases?.[name]?.parent ?? ""])?.body;
  if (!body) throw new Error(`Icon "${name}" is not in the icon set: try ${near(name, Object.keys({ ...known, ...drawn })).join(", ")}`);
  const flip = mirror ? "translate(512 0) scale(-1 1)" : "";
  const rotate = turn ? `rotate(${turn} 256 256)` : "";
  return `<g transform="translate(${x} ${y}) scale(${size / 512}) ${rotate} ${flip}" opacity="${opacity}">${body.replaceAll("currentColor", color)}</g>`;
}

/** The five most similar names: most letter pairs in common. */
function near(name: string, names: string[]): string[] {
  const pairs = (text: string) => new Set(Array.from({ length: text.length - 1 }, (_, i) => text.slice(i, i + 2)));
  const wanted = pairs(name);
  const score = (other: string) => {
    const found = pairs(other);
    let common = 0;
    for (const pair of found) if (wanted.has(pair)) common++;
    return (2 * common) / (wanted.size + found.size);
  };
  return names
    .map((other) => ({ other, value: score(other) }))
    .sort((a, b) => b.value - a.value)
    .slice(0, 5)
    .map(({ other }) => other);
}
