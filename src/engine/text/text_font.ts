import type { ICanvasRenderingContext2D } from "pixi.js";
import { createPaper } from "../drawing/canvas";
import { missingSlice } from "./font_slices";

/** text: body text and numbers; title: brush script; number: as text, but drawn from ready-made glyphs; level: as text, with "#" for "Lv.". */
export type FontName = "text" | "title" | "number" | "level";

const SERIF = '"Noto Serif SC", serif';
const faces: Record<FontName, { weight: number; families: string }> = {
  text: { weight: 600, families: SERIF },
  title: { weight: 400, families: `"Ma Shan Zheng", ${SERIF}` },
  number: { weight: 600, families: SERIF },
  level: { weight: 600, families: SERIF },
};

/** The letters that a label draws for its text. */
export const spelled = (text: string, font: FontName): string => (font === "level" ? text.replaceAll("#", "Lv.") : text);

/** The font as a canvas wants it. */
export function fontText(font: FontName, size: number, italic = false): string {
  const { weight, families } = faces[font];
  return `${italic ? "italic " : ""}${weight} ${size}px ${families}`;
}

/** Where the letters stand in a line: their feet lie this share of the size below the top of their square. */
export const BASELINE = 0.88;
/** Height of a line in font sizes, when nothing else is said. */
export const LINE = 1.3;

const MEASURED_SIZE = 100;
let advances = new Map<string, number>();
let context: ICanvasRenderingContext2D | null = null;

/** How far a character moves the pen. Letters never move closer to certain neighbours, so that widths add up. */
export function advanceOf(character: string, font: FontName, size: number): number {
  const key = font === "title" ? `t${character}` : character;
  let share = advances.get(key);
  if (share === undefined) {
    if (missingSlice(character, font)) return size;
    context ??= createPaper(1, 1).context;
    context.font = fontText(font, MEASURED_SIZE);
    // Thousandths of the size: hosts differ in the last digits.
    share = Math.round((context.measureText(character).width / MEASURED_SIZE) * 1000) / 1000;
    advances.set(key, share);
  }
  return share * size;
}

/** Fonts have arrived since: widths are measured anew. */
export function forgetAdvances(): void {
  advances = new Map();
}

const JOINED = /\p{M}|\p{Join_Control}|\p{Emoji_Modifier}|\p{Regional_Indicator}/u;
let segmenter: Intl.Segmenter | null = null;

/** The text's characters as readers see them: a composed emoji is one. */
export function charactersOf(text: string): string[] {
  if (!JOINED.test(text) || !("Segmenter" in Intl)) return [...text];
  segmenter ??= new Intl.Segmenter("zh", { granularity: "grapheme" });
  return Array.from(segmenter.segment(text), (s) => s.segment);
}
