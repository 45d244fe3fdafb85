import type { ICanvasRenderingContext2D } from "pixi.js";
import { advanceOf, BASELINE, charactersOf, fontText } from "./text_font";
import type { PlacedPiece, TextLine, TextStyle } from "./text_layout";

export type TextAlign = "left" | "center" | "right";

/** In font sizes; around small letters a thicker one runs together into a blot. */
const THICKEST_OUTLINE = 0.1;

/** Numbers and words between Chinese letters, painted by themselves: beside these, browsers kern them although told not to. */
const LATIN = /([ -~]+)(?!\uFE0F)/;

/** Where a line begins in a box of this width. */
export const alignedStart = (align: TextAlign, room: number): number => (align === "left" ? 0 : align === "right" ? room : room / 2);

/** How far the letters' feet lie below the line's top: the largest letters stand in the line's middle. */
export function baselineOf(line: TextLine): number {
  const size = Math.max(0, ...line.pieces.filter((p) => !p.piece.box).map((p) => p.piece.style.size));
  return (line.height - size) / 2 + size * BASELINE;
}

/** How far letters and outlines may reach beyond their line. */
export function overhang(styles: TextStyle[]): number {
  return Math.ceil(Math.max(0, ...styles.map((s) => s.outlineWidth + s.size * 0.25)));
}

/** Paints lines one below the other; (0, 0) of the context is the upper left corner of the text's box. */
export function paintLines(context: ICanvasRenderingContext2D, lines: TextLine[], align: TextAlign, width: number): void {
  context.textBaseline = "alphabetic";
  context.lineJoin = "round";
  // Widths are added up letter by letter, so letters must stand where they were measured.
  (context as { fontKerning?: string }).fontKerning = "none";
  let top = 0;
  for (const line of lines) {
    const x = alignedStart(align, width - line.width);
    const y = top + baselineOf(line);
    // All outlines first: one must not lie over the neighbour's letters.
    for (const placed of line.pieces) if (placed.text && placed.piece.style.outlineWidth > 0) paintPiece(context, placed, x, y, true);
    for (const placed of line.pieces) if (placed.text) paintPiece(context, placed, x, y, false);
    top += line.height;
  }
}

function paintPiece(context: ICanvasRenderingContext2D, placed: PlacedPiece, lineX: number, y: number, outline: boolean): void {
  const { style } = placed.piece;
  const x = lineX + placed.x;
  context.font = fontText(style.font, style.size, style.italic);
  const bolder = style.bold ? style.size / 18 : 0;
  const draw = (text: string, at: number) => {
    if (outline || bolder) {
      context.strokeStyle = outline ? style.outlineColor : style.color;
      context.lineWidth = (outline ? Math.min(style.outlineWidth, style.size * THICKEST_OUTLINE) * 2 : 0) + bolder;
      context.strokeText(text, at, y);
    }
    if (outline) return;
    context.fillStyle = style.color;
    context.fillText(text, at, y);
  };
  let at = x;
  for (const part of style.spacing ? charactersOf(placed.text) : placed.text.split(LATIN)) {
    draw(part, at);
    for (const character of charactersOf(part)) at += advanceOf(character, style.font, style.size) + style.spacing;
  }
  if (!style.underline) return;
  const thick = Math.max(1, style.size / 14);
  const under = y + style.size * 0.13;
  const grow = outline ? style.outlineWidth : 0;
  context.fillStyle = outline ? style.outlineColor : style.color;
  context.fillRect(x - grow, under - grow, placed.width + 2 * grow, thick + 2 * grow);
}
