import { ink } from "#core/pieces/art";
import type { Rect } from "#engine/scene/geometry";
import { cutToSight, nameOn, restingTexts } from "./picture_check";
import type { Screen, ShownText } from "./screen";

type Ink = ShownText["inks"][number];

/** A picture of the page; the game lies in its middle, as large as fits. */
export interface Shot {
  width: number;
  height: number;
  /** Bytes of a pixel: 3 or 4. */
  channels: number;
  data: Uint8Array;
}

const LINEAR = Array.from({ length: 256 }, (_, i) => (i <= 10 ? i / 3294 : ((i / 255 + 0.055) / 1.055) ** 2.4));
const brightness = (r: number, g: number, b: number): number => 0.2126 * LINEAR[r]! + 0.7152 * LINEAR[g]! + 0.0722 * LINEAR[b]!;
const brightnessOf = (color: string): number => {
  const [r, g, b] = [1, 3, 5].map((i) => Number.parseInt(color.slice(i, i + 2), 16));
  return brightness(r!, g!, b!);
};
const between = (a: number, b: number): number => (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);

/** Letters and their soft edges cover less than this share of a line; the rest is what lies behind. */
const LETTERS = 0.75;

/** The colours that layouts choose for their ground. The rule is 4.5, of which a gradient below the words may take a little. */
const CHOSEN = new Set<string>(Object.values(ink));
const READABLE = 4.1;
/** Qualities, gains, prices and conditions have one colour on every ground: those must at least be seen. */
const VISIBLE = 2.4;

/** How strongly letters stand against what lies behind them: 1 can't be seen, 21 is black on white. An outline counts as what lies behind. */
function contrastOf({ rect, color, edge, alpha }: Ink, screen: Screen, { width, height, channels, data }: Shot): number {
  const letters = brightnessOf(color);
  if (edge) return between(letters, brightnessOf(edge));
  const scale = Math.min(width / screen.width, height / screen.height);
  const [left, foot] = [(width - screen.width * scale) / 2 + rect.x * scale, (height + screen.height * scale) / 2 - rect.y * scale];
  const found: number[] = [];
  for (let y = Math.max(0, Math.ceil(foot - rect.height * scale)); y < Math.min(height, foot); y++)
    for (let x = Math.max(0, Math.ceil(left)); x < Math.min(width, left + rect.width * scale); x++) {
      const at = (y * width + x) * channels;
      const seen = brightness(data[at]!, data[at + 1]!, data[at + 2]!);
      found.push(between(seen, letters * alpha + seen * (1 - alpha)));
    }
  return found.sort((a, b) => a - b)[Math.floor(found.length * LETTERS)] ?? 21;
}

const touch = (a: Rect, b: Rect): boolean => a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** The texts that hardly stand out from what lies behind them, a line each. */
export function faintOn(screen: Screen, before: Screen, shot: Shot): string[] {
  return restingTexts(screen, before).flatMap((text) => {
    const covered = screen.panels.some(({ order, rect }) => order > text.order && text.lines.some((line) => touch(line, rect)));
    // At a list's edge words fade away.
    const { parts } = cutToSight(text, screen);
    const whole = text.lines.every(({ height }, i) => parts[i] && parts[i].height > height - 1);
    if (covered || !whole) return [];
    const faint = text.inks
      .map((one) => ({ ...one, contrast: contrastOf(one, screen, shot) }))
      .find(({ color, contrast }) => contrast < (CHOSEN.has(color) ? READABLE : VISIBLE));
    return faint ? [`${nameOn(screen, text)} in ${faint.color} stands only ${faint.contrast.toFixed(1)}:1 against what is behind it`] : [];
  });
}
