import { parseColor } from "../scene/color";
import { component } from "../scene/component";
import { type GlyphSheet, glyphSheetFor } from "./number_glyphs";
import type { Picture } from "../drawing/picture";
import { requestRedraw } from "../drawing/redraw";
import { TextComponent } from "./text_component";
import { LINE, spelled } from "./text_font";
import { layoutText, type TextLayout, type TextStyle } from "./text_layout";
import { alignedStart, overhang, paintLines } from "./text_paint";
import { releaseTexture, type SharedTexture, takeTexture } from "./text_texture";

/**
 * none: the node takes the text's size; clamp: what lies outside the node's box is cut off; shrink: letters become
 * smaller until all fits; height: the width is fixed, lines wrap and the node takes the text's height.
 */
export type TextOverflow = "none" | "clamp" | "shrink" | "height";

const SMALLEST = 10;
const EMOJI = /\p{Extended_Pictographic}|\p{Regional_Indicator}/u;
const starts = { top: "left", center: "center", bottom: "right" } as const;

/** Shows a text of one look. Its size is known as soon as a property is set; it is painted at most once a frame. */
@component("Label")
export class Label extends TextComponent {
  static override copied = ["overflow", "wrap", "spacing", "valign", "text"];

  private _valign: "top" | "center" | "bottom" = "center";
  private _overflow: TextOverflow = "none";
  private _wrap = false;
  /** The look as shown: smaller letters when the text had to shrink. */
  private shownStyle = this.style;
  private shared: SharedTexture | null = null;
  /** In place of a painted texture, for numbers. */
  private glyphs: GlyphSheet | null = null;
  private measuring = false;
  /** The node's size as others set it: prefabs may name the text before they say that it has to fit a box. */
  private readonly given = { width: 0, height: 0 };

  override onAttach(): void {
    super.onAttach();
    this.onSize();
  }

  override onDetach(): void {
    if (this.shared) releaseTexture(this.shared);
    this.shared = null;
    super.onDetach();
  }

  get spacing(): number {
    return this.style.spacing;
  }
  /** Extra room between letters. */
  set spacing(spacing: number) {
    this.change("spacing", spacing);
  }
  get valign(): "top" | "center" | "bottom" {
    return this._valign;
  }
  set valign(valign: "top" | "center" | "bottom") {
    if (valign === this._valign) return;
    this._valign = valign;
    this.measure();
  }
  get overflow(): TextOverflow {
    return this._overflow;
  }
  set overflow(overflow: TextOverflow) {
    if (overflow === this._overflow) return;
    this._overflow = overflow;
    this.resize(this.given.width, this.given.height);
    this.measure();
  }
  /** Breaks lines at the box's edge; the overflow "height" does so in any case. */
  get wrap(): boolean {
    return this._wrap;
  }
  set wrap(wrap: boolean) {
    if (wrap === this._wrap) return;
    this._wrap = wrap;
    this.measure();
  }

  private resize(width: number, height: number): void {
    this.measuring = true;
    this.node.setSize(width, height);
    this.measuring = false;
  }

  /** Words wrap anew, or shrink, in another box. */
  protected onSize(): void {
    if (this.measuring) return;
    this.given.width = this.node.width;
    this.given.height = this.node.height;
    if (this._overflow !== "none") this.measure();
  }

  protected measure(): void {
    const { node, style, _overflow: overflow } = this;
    const wraps = overflow !== "none" && (this._wrap || overflow === "height") && node.width > 0;
    const lay = (size: number): TextLayout => {
      this.shownStyle = size === style.size ? style : { ...style, size };
      const lineHeight = (this.lineHeight * size) / style.size || undefined;
      return layoutText(this.text ? [{ text: spelled(this.text, style.font), style: this.shownStyle }] : [], {
        maxWidth: wraps ? node.width : undefined,
        lineHeight,
      });
    };
    this.layout = lay(style.size);
    if (overflow === "shrink") this.shrink(lay, wraps);
    const height = this.layout.height || this.lineHeight || style.size * LINE;
    if (overflow === "none") this.resize(this.layout.width, height);
    else if (overflow === "height") this.resize(node.width, height);
    requestRedraw(this);
  }

  private shrink(lay: (size: number) => TextLayout, wraps: boolean): void {
    const { width, height } = this.node;
    if (!width || !height) return;
    const { size } = this.style;
    // A line's own air may hang over the box; its letters may not.
    const fits = () => this.layout.width <= width + 0.5 && this.layout.height - this.shownStyle.size * (LINE - 1) <= height + 0.5;
    if (!wraps && !fits()) {
      const share = Math.min(width / this.layout.width, height / (this.layout.height - size * (LINE - 1)));
      this.layout = lay(Math.max(SMALLEST, Math.floor(size * share * 10) / 10));
    }
    for (let next = size - 1; wraps && next >= SMALLEST && !fits(); next--) this.layout = lay(next);
  }

  /** Plain letters take their colour from the picture, so that a change costs nothing. Outlines and emoji have colours of their own. */
  private get hasColors(): boolean {
    return this.outlineWidth > 0 || EMOJI.test(this.text);
  }

  protected override applyColor(value: number): void {
    this.style.color = this.color;
    if (this.hasColors) requestRedraw(this);
    else super.applyColor(value);
  }

  shapePicture(picture: Picture): void {
    const { box, quad } = picture;
    const left = box.minX + alignedStart(this.align, box.maxX - box.minX - this.layout.width);
    const top = box.minY + this.above(box.maxY - box.minY);
    picture.texture = this.glyphs?.texture ?? this.shared?.texture ?? null;
    picture.patches = this.glyphs?.patches(this.layout, this.align, left, top) ?? null;
    if (!this.shared) return;
    const clamped = this._overflow === "clamp";
    const margin = overhang([this.shownStyle]);
    quad.minX = clamped ? box.minX : left - margin;
    quad.minY = clamped ? box.minY : top - margin;
    quad.maxX = quad.minX + this.shared.texture.width;
    quad.maxY = quad.minY + this.shared.texture.height;
  }

  /** Room above the text in a box of this height. */
  private above(height: number): number {
    return alignedStart(starts[this._valign], height - this.layout.height);
  }

  protected get painted(): boolean {
    return this.shared !== null || this.glyphs !== null;
  }

  /** Paints the text; the frame calls it after a change. */
  redraw(): void {
    const before = this.shared;
    this.shared = null;
    this.glyphs = null;
    if (this.text && this.readyToPaint()) {
      const style = { ...this.shownStyle, color: this.hasColors ? this.color : "#ffffff" };
      if (this._overflow !== "clamp") this.glyphs = glyphSheetFor(this.text, style);
      if (!this.glyphs) this.shared = this.paint(style);
    }
    if (before) releaseTexture(before);
    this.picture.tint = this.hasColors ? 0xffffff : parseColor(this.color)!.value;
    this.picture.reshape();
  }

  private paint(style: TextStyle): SharedTexture {
    const { layout, node, align } = this;
    const clamped = this._overflow === "clamp";
    const margin = overhang([style]);
    const width = clamped ? node.width : layout.width + 2 * margin;
    const height = clamped ? node.height : layout.height + 2 * margin;
    const lines = layout.lines.map((line) => ({ ...line, pieces: line.pieces.map((p) => ({ ...p, piece: { ...p.piece, style } })) }));
    const x = clamped ? alignedStart(align, width - layout.width) : margin;
    const y = clamped ? this.above(height) : margin;
    const texts = lines.map((line) => line.pieces.map((p) => p.text).join(""));
    const look = JSON.stringify([texts, width, height, x, y, align, ...Object.values(style)]);
    return takeTexture(look, width, height, (context) => {
      context.translate(x, y);
      paintLines(context, lines, align, layout.width);
    });
  }
}
