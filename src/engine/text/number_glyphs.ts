import { ImageSource, Texture } from "pixi.js";
import { createPaper, type Paper } from "../drawing/canvas";
import type { Patches } from "../drawing/picture";
import { advanceOf, charactersOf } from "./text_font";
import type { TextLayout, TextStyle } from "./text_layout";
import { alignedStart, baselineOf, overhang, paintLines, type TextAlign } from "./text_paint";
import { textEvents, textResolution, TEXTS_CHANGED } from "./text_texture";

const SIDE = 512;
/** Looks with glyphs of their own; further ones are painted like any text. */
const MOST_SHEETS = 24;

interface Glyph {
  /** Pixels on the sheet. */
  x: number;
  y: number;
  width: number;
}

interface Layer {
  outlineWidth: number;
  glyphs: Map<string, Glyph>;
}

/**
 * Ready-made letters of one look on one texture. Numbers that change all the time (damage, countdowns, counts) are put
 * together from them, so that a new number costs neither painting nor memory.
 */
export class GlyphSheet {
  readonly texture: Texture;
  private readonly context: Paper["context"];
  /** Outlined letters are drawn a second time without the outline, which would else lie over each neighbour. */
  private readonly layers: Layer[];
  private readonly margin: number;
  private readonly rowHeight: number;
  private x = 0;
  private y = 0;

  constructor(
    private readonly style: TextStyle,
    private readonly scale: number,
  ) {
    const { canvas, context } = createPaper(SIDE, SIDE);
    this.context = context;
    this.texture = new Texture({ source: new ImageSource({ resource: canvas as HTMLCanvasElement, resolution: scale }) });
    this.layers = [...new Set([style.outlineWidth, 0])].map((outlineWidth) => ({ outlineWidth, glyphs: new Map() }));
    this.margin = overhang([style]);
    this.rowHeight = Math.ceil((style.size + 2 * this.margin) * scale);
  }

  /** Makes sure that all letters are there; false when they don't fit on the sheet. */
  has(text: string): boolean {
    let fresh = false;
    for (const layer of this.layers) {
      for (const character of charactersOf(text)) {
        if (character === "\n" || layer.glyphs.has(character)) continue;
        if (!this.add(character, layer)) return false;
        fresh = true;
      }
    }
    if (fresh) this.texture.source.update();
    return true;
  }

  private add(character: string, { outlineWidth, glyphs }: Layer): boolean {
    const { style, scale, margin, context } = this;
    const advance = advanceOf(character, style.font, style.size);
    const width = Math.ceil((advance + 2 * margin) * scale);
    if (this.x + width > SIDE) {
      this.x = 0;
      this.y += this.rowHeight;
    }
    if (width > SIDE || this.y + this.rowHeight > SIDE) return false;
    context.setTransform(scale, 0, 0, scale, this.x + margin * scale, this.y + margin * scale);
    const piece = { text: character, style: { ...style, outlineWidth, spacing: 0 } };
    paintLines(
      context,
      [{ pieces: [{ piece, text: character, x: 0, width: advance }], width: advance, height: style.size }],
      "left",
      advance,
    );
    glyphs.set(character, { x: this.x, y: this.y, width });
    this.x += width;
    return true;
  }

  /** The text as patches of the sheet; (left, top) is the upper left corner of its box. */
  patches(layout: TextLayout, align: TextAlign, left: number, top: number): Patches {
    const { style, scale, margin, rowHeight } = this;
    const positions: number[] = [];
    const uvs: number[] = [];
    const indices: number[] = [];
    let lineTop = top;
    for (const line of layout.lines) {
      const y = lineTop + baselineOf(line) - baselineOf({ ...line, height: style.size }) - margin;
      for (const { glyphs } of this.layers) {
        let x = left + alignedStart(align, layout.width - line.width) - margin;
        for (const character of charactersOf(line.pieces.map((p) => p.text).join(""))) {
          const glyph = glyphs.get(character)!;
          const right = x + glyph.width / scale;
          const bottom = y + rowHeight / scale;
          const a = positions.length / 2;
          positions.push(x, y, right, y, right, bottom, x, bottom);
          const [u0, v0, u1, v1] = [glyph.x / SIDE, glyph.y / SIDE, (glyph.x + glyph.width) / SIDE, (glyph.y + rowHeight) / SIDE];
          uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
          indices.push(a, a + 1, a + 2, a, a + 2, a + 3);
          x += advanceOf(character, style.font, style.size) + style.spacing;
        }
      }
      lineTop += line.height;
    }
    return { positions: new Float32Array(positions), uvs: new Float32Array(uvs), indices: new Uint16Array(indices) };
  }
}

const sheets = new Map<string, GlyphSheet>();
textEvents.on(TEXTS_CHANGED, () => {
  // Labels let go of them in the same round.
  const old = [...sheets.values()];
  sheets.clear();
  for (const sheet of old) sheet.texture.destroy(true);
});

/** The sheet that can write this text, or null when the text has to be painted as a whole. */
export function glyphSheetFor(text: string, style: TextStyle): GlyphSheet | null {
  if (style.font !== "number" || style.underline) return null;
  const scale = textResolution();
  const key = JSON.stringify(Object.values({ ...style, spacing: 0 }));
  let sheet = sheets.get(key);
  if (!sheet) {
    if (sheets.size >= MOST_SHEETS) return null;
    sheet = new GlyphSheet(style, scale);
    sheets.set(key, sheet);
  }
  return sheet.has(text) ? sheet : null;
}
