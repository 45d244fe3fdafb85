import { parseColor } from "../scene/color";
import { NodeEvent } from "../scene/node";
import { cancelRedraw, requestRedraw } from "../drawing/redraw";
import { Renderable } from "../drawing/renderable";
import { hasLetters, SLICE_ENDED, sliceEvents } from "./font_slices";
import type { FontName } from "./text_font";
import type { TextLayout, TextStyle } from "./text_layout";
import type { TextAlign } from "./text_paint";
import { textEvents, textResolution, TEXTS_CHANGED } from "./text_texture";

/** What labels and rich texts share: a look, lines, and a size that is known as soon as a property is set. */
export abstract class TextComponent extends Renderable {
  static override copied = ["font", "size", "lineHeight", "outlineColor", "outlineWidth", "align"];

  protected override wholePixels = true;
  protected readonly style: TextStyle = {
    font: "text",
    size: 24,
    color: "#ffffff",
    outlineColor: "#000000",
    outlineWidth: 0,
    spacing: 0,
    bold: false,
    italic: false,
    underline: false,
  };
  protected layout: TextLayout = { lines: [], width: 0, height: 0 };
  private _text = "";
  private _lineHeight = 0;
  protected _align: TextAlign = "center";

  /** Lays the text out, which gives the node its size, and asks for a redraw. */
  protected abstract measure(): void;
  /** The node's size has changed. */
  protected abstract onSize(): void;
  abstract redraw(): void;
  protected abstract get painted(): boolean;

  override onAttach(): void {
    super.onAttach();
    this.applyEffect();
    textEvents.on(TEXTS_CHANGED, this.measure, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.onSize, this);
  }

  override onDetach(): void {
    textEvents.off(TEXTS_CHANGED, this.measure, this);
    this.node.off(NodeEvent.SIZE_CHANGED, this.onSize, this);
    sliceEvents.off(SLICE_ENDED, this.onLetters, this);
    cancelRedraw(this);
    super.onDetach();
  }

  override onEnable(): void {
    // Hidden texts wait with their painting until they show.
    if (!this.painted) requestRedraw(this);
  }

  /** Is the text shown, and are its letters there? It is redrawn when those that it lacks have come. */
  protected readyToPaint(): boolean {
    if (!this.node.activeInHierarchy || !textResolution()) return false;
    const text = this.layout.lines.flatMap((line) => line.pieces.map((piece) => piece.text)).join("");
    if (hasLetters(text, this.font)) return true;
    sliceEvents.on(SLICE_ENDED, this.onLetters, this);
    return false;
  }

  private onLetters(): void {
    sliceEvents.off(SLICE_ENDED, this.onLetters, this);
    requestRedraw(this);
  }

  get text(): string {
    return this._text;
  }
  /** Numbers are welcome too. */
  set text(text: string | number) {
    const next = text === undefined || text === null ? "" : String(text);
    if (next === this._text) return;
    this._text = next;
    this.measure();
  }

  get font(): FontName {
    return this.style.font;
  }
  set font(font: FontName) {
    this.change("font", font);
  }
  get size(): number {
    return this.style.size;
  }
  set size(size: number) {
    this.change("size", size);
  }
  get outlineColor(): string {
    return this.style.outlineColor;
  }
  set outlineColor(color: string) {
    this.change("outlineColor", parseColor(color)?.text ?? "#000000");
  }
  /** On each side of the letters; 0 is no outline. */
  get outlineWidth(): number {
    return this.style.outlineWidth;
  }
  set outlineWidth(width: number) {
    this.change("outlineWidth", width);
  }
  protected change<K extends keyof TextStyle>(key: K, value: TextStyle[K]): void {
    if (this.style[key] === value) return;
    this.style[key] = value;
    this.measure();
  }

  /** Of each line; 0 takes what the letters need. */
  get lineHeight(): number {
    return this._lineHeight;
  }
  set lineHeight(height: number) {
    if (height === this._lineHeight) return;
    this._lineHeight = height;
    this.measure();
  }
  get align(): TextAlign {
    return this._align;
  }
  set align(align: TextAlign) {
    if (align === this._align) return;
    this._align = align;
    this.measure();
  }

  /** Width of the widest line, whatever the node's box is. */
  get textWidth(): number {
    return this.layout.width;
  }
  get textHeight(): number {
    return this.layout.height;
  }
  get lineCount(): number {
    return this.layout.lines.length;
  }
}
