import { advanceOf, charactersOf, type FontName, LINE } from "./text_font";

/** How a stretch of text looks. */
export interface TextStyle {
  font: FontName;
  size: number;
  color: string;
  outlineColor: string;
  /** On each side of the letters; 0 is none. */
  outlineWidth: number;
  /** Extra room between letters. */
  spacing: number;
  bold: boolean;
  italic: boolean;
  underline: boolean;
}

/** A stretch of one look: text, or something with a width of its own such as an inline picture. */
export interface TextPiece {
  text: string;
  style: TextStyle;
  box?: { width: number; height: number };
}

/** A part of a piece that lies in one line. */
export interface PlacedPiece {
  piece: TextPiece;
  text: string;
  /** From the line's start. */
  x: number;
  width: number;
}

export interface TextLine {
  pieces: PlacedPiece[];
  width: number;
  height: number;
}

export interface TextLayout {
  lines: TextLine[];
  /** Of the widest line. */
  width: number;
  height: number;
}

export interface LayoutOptions {
  /** Lines break where they would grow wider; endless by default. */
  maxWidth?: number;
  /** Of every line; by default what its largest letters need. */
  lineHeight?: number;
}

/** Written between two characters, it keeps them in one line and shows nothing. */
export const JOINER = "\u2060";

interface Glyph {
  text: string;
  /** Stays with the one before. */
  joined?: boolean;
  piece: TextPiece;
  width: number;
}

const NOT_FIRST = /^[!%),.:;?\]}¢°·’”†‡›℃∶、。〃〆〉》」』】〕〗〞﹚﹜！＂％＇），．：；？］｜｝～ー…—]/u;
const NOT_LAST = /^[$(£¥·‘“〈《「『【〔〖〝﹙﹛＄（．［｛￡￥]/u;
/** Letters, figures and what stands between them: they stay together as a word. */
const WORD = /^[\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}\p{Nd}'_@#&+/.,:%-]/u;

function mayBreak(before: Glyph, after: Glyph): boolean {
  if (after.joined) return false;
  if (after.text === " ") return false;
  if (before.text === " ") return true;
  if (before.piece.box || after.piece.box) return true;
  if (NOT_FIRST.test(after.text) || NOT_LAST.test(before.text)) return false;
  return !(WORD.test(before.text) && WORD.test(after.text));
}

/** Breaks pieces into lines as Chinese is set: anywhere but inside words and not before or after certain marks. */
export function layoutText(pieces: TextPiece[], { maxWidth = Number.POSITIVE_INFINITY, lineHeight }: LayoutOptions = {}): TextLayout {
  const lines: TextLine[] = [];
  let line: Glyph[] = [];
  let width = 0;
  let last = pieces[0]?.style;
  const close = (glyphs: Glyph[]) => lines.push(makeLine(glyphs, lineHeight, last));

  const add = (glyph: Glyph) => {
    // Blanks may hang over the edge: they never push a word down.
    if (width + glyph.width > maxWidth + 0.01 && line.length && glyph.text !== " ") {
      let at = line.length;
      if (!mayBreak(line[at - 1]!, glyph)) {
        do at--;
        while (at > 0 && !mayBreak(line[at - 1]!, line[at]!));
        // A word longer than the line breaks where the line ends.
        if (at === 0) at = line.length;
      }
      const rest = line.splice(at);
      close(line);
      line = rest;
      width = rest.reduce((sum, g) => sum + g.width, 0);
    }
    line.push(glyph);
    width += glyph.width;
  };

  for (const piece of pieces) {
    const { style, box } = piece;
    last = style;
    if (box) {
      add({ text: "", piece, width: box.width });
      continue;
    }
    let joined = false;
    for (const text of charactersOf(piece.text)) {
      if (text === JOINER) {
        joined = true;
        continue;
      }
      if (text === "\n" || text === "\r\n") {
        close(line);
        line = [];
        width = 0;
      } else if (text !== "\r") add({ text, joined, piece, width: advanceOf(text, style.font, style.size) + style.spacing });
      joined = false;
    }
  }
  if (pieces.length) close(line);
  return { lines, width: Math.max(0, ...lines.map((l) => l.width)), height: lines.reduce((sum, l) => sum + l.height, 0) };
}

function makeLine(glyphs: Glyph[], lineHeight: number | undefined, style: TextStyle | undefined): TextLine {
  const pieces: PlacedPiece[] = [];
  let x = 0;
  let height = glyphs.length ? 0 : (style?.size ?? 0) * LINE;
  for (const { text, piece, width } of glyphs) {
    const open = pieces.at(-1);
    if (open?.piece === piece) {
      open.text += text;
      open.width += width;
    } else pieces.push({ piece, text, x, width });
    x += width;
    height = Math.max(height, piece.box?.height ?? piece.style.size * LINE);
  }
  return { pieces, width: x, height: lineHeight || height };
}
