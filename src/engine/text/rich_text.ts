import type { SpriteAtlas, SpriteFrame } from "../assets/assets";
import { parseColor } from "../scene/color";
import { component } from "../scene/component";
import type { Rect, Vec2 } from "../scene/geometry";
import { Picture } from "../drawing/picture";
import { requestRedraw } from "../drawing/redraw";
import { parseRichText, type RichImage, type RichLink, type RichPart } from "./rich_text_markup";
import { TextComponent } from "./text_component";
import { LINE } from "./text_font";
import { layoutText, type TextLine, type TextPiece, type TextStyle } from "./text_layout";
import { alignedStart, overhang, paintLines, type TextAlign } from "./text_paint";
import { releaseTexture, type SharedTexture, takeTexture } from "./text_texture";
import { type Touch, TouchEvent } from "../input/touch";

/** Called with the touch and the link's parameter. */
export type LinkHandler = (touch: Touch, param: string) => void;

interface RichPiece extends TextPiece {
  frame?: SpriteFrame | null;
  link?: RichLink;
}

/** Longer texts are painted in several pictures: no graphics card takes one of any height. */
const BLOCK = 1000;

/**
 * Shows text with tags: colours, sizes, outlines, inline pictures and links. Size, line count and widest line are known
 * as soon as a property is set. A link reaches only what stands in `handlers`, whoever wrote the text.
 */
@component("RichText")
export class RichText extends TextComponent {
  static override copied = ["atlas", "maxWidth", "text"];

  /** The functions that links may name. */
  readonly handlers: Record<string, LinkHandler> = {};

  protected override _align: TextAlign = "left";
  private _maxWidth = 0;
  private _atlas: SpriteAtlas | null = null;
  /** What is painted, from the top down; the first is drawn by the node's own picture. */
  private blocks: { shared: SharedTexture; top: number }[] = [];
  private margin = 0;

  override onAttach(): void {
    super.onAttach();
    this.picture.allowChildren = true;
  }

  override onDetach(): void {
    this.node.off(TouchEvent.END, this.onTouch, this);
    for (const { shared } of this.blocks.splice(0)) releaseTexture(shared);
    super.onDetach();
  }

  /** Where inline pictures come from; give it before the text, or the text is laid out twice. */
  get atlas(): SpriteAtlas | null {
    return this._atlas;
  }
  set atlas(atlas: SpriteAtlas | null) {
    if (atlas === this._atlas) return;
    this._atlas = atlas;
    this.measure();
  }

  /** Where lines break; 0 breaks none and gives the node the text's width. */
  get maxWidth(): number {
    return this._maxWidth;
  }
  set maxWidth(width: number) {
    if (width === this._maxWidth) return;
    this._maxWidth = width;
    this.measure();
  }

  protected override applyColor(): void {
    this.change("color", this.color);
  }

  /** Inline pictures stand elsewhere in another box. */
  protected onSize(): void {
    requestRedraw(this);
  }

  protected measure(): void {
    const pieces = parseRichText(this.text).map((part) => this.pieceOf(part));
    this.layout = layoutText(pieces, { maxWidth: this._maxWidth || undefined, lineHeight: this.lineHeight || undefined });
    this.margin = overhang([this.style, ...pieces.map((p) => p.style)]);
    this.node.setSize(this._maxWidth || this.layout.width, this.layout.height || this.lineHeight || this.size * LINE);
    // Only a text with links takes part in touches.
    if (pieces.some((p) => p.link)) this.node.on(TouchEvent.END, this.onTouch, this);
    else this.node.off(TouchEvent.END, this.onTouch, this);
    requestRedraw(this);
  }

  private pieceOf({ text, style, image }: RichPart): RichPiece {
    const { link, color, outlineColor, ...rest } = style;
    const own: TextStyle = { ...this.style, ...rest };
    if (color) own.color = parseColor(color)?.text ?? this.style.color;
    if (outlineColor) own.outlineColor = parseColor(outlineColor)?.text ?? "#000000";
    const piece: RichPiece = { text, style: own, link };
    if (!image) return piece;
    piece.frame = this._atlas?.getFrame(image.name) ?? null;
    piece.box = this.imageSize(image, piece.frame, own.size);
    return piece;
  }

  /** Pictures larger than their line shrink to it, unless the tag gives a size. */
  private imageSize(image: RichImage, frame: SpriteFrame | null, size: number): { width: number; height: number } {
    if (!frame) return { width: 0, height: 0 };
    const { width, height } = frame;
    const room = this.lineHeight || size * LINE;
    const share = image.height ? image.height / height : image.width ? image.width / width : Math.min(1, room / height);
    return { width: image.width ?? width * share, height: image.height ?? height * share };
  }

  protected get painted(): boolean {
    return this.blocks.length > 0;
  }

  shapePicture(picture: Picture): void {
    this.shapeBlock(picture, 0);
  }

  private shapeBlock(picture: Picture, index: number): void {
    const block = this.blocks[index];
    const { box } = this.picture;
    const { quad } = picture;
    picture.texture = block?.shared.texture ?? null;
    if (!block) return;
    quad.minX = box.minX + this.left - this.margin;
    quad.minY = box.minY + block.top - this.margin;
    quad.maxX = quad.minX + block.shared.texture.width;
    quad.maxY = quad.minY + block.shared.texture.height;
  }

  /** From the box's left edge to where the widest line begins. */
  private get left(): number {
    return alignedStart(this.align, this.node.width - this.layout.width);
  }

  /** Paints the text and places its pictures; the frame calls it after a change. */
  redraw(): void {
    const before = this.blocks;
    this.blocks = [];
    for (const child of [...this.picture.children]) child.destroy();
    if (this.readyToPaint()) {
      this.paintBlocks();
      this.addImages();
    }
    for (const { shared } of before) releaseTexture(shared);
    this.applyEffect();
    this.picture.reshape();
  }

  private paintBlocks(): void {
    let top = 0;
    let lines: TextLine[] = [];
    let height = 0;
    const paint = () => {
      if (lines.some((line) => line.pieces.some((p) => p.text))) this.blocks.push({ shared: this.paint(lines, height), top });
      top += height;
      height = 0;
      lines = [];
    };
    for (const line of this.layout.lines) {
      if (height + line.height > BLOCK) paint();
      lines.push(line);
      height += line.height;
    }
    paint();
    for (let i = 1; i < this.blocks.length; i++)
      this.picture.addChild(new Picture({ shapePicture: (picture) => this.shapeBlock(picture, i) }));
  }

  private paint(lines: TextLine[], height: number): SharedTexture {
    const { margin, layout } = this;
    const looks = lines.map((line) => [line.height, line.width, line.pieces.map((p) => [p.text, p.x, Object.values(p.piece.style)])]);
    const look = JSON.stringify([looks, layout.width, margin, this.align]);
    return takeTexture(look, layout.width + 2 * margin, height + 2 * margin, (context) => {
      context.translate(margin, margin);
      paintLines(context, lines, this.align, layout.width);
    });
  }

  private addImages(): void {
    for (const { piece, rect } of this.placed()) {
      const { frame, box } = piece as RichPiece;
      if (!frame || !box) continue;
      const picture = new Picture({ shapePicture: (p) => p.fillBox(frame.texture) });
      // In the picture's own space y grows downwards.
      picture.fitBox(box.width, box.height, 0, 1);
      picture.position.set(rect.x, -(rect.y + rect.height / 2 + box.height / 2));
      this.picture.addChild(picture);
    }
  }

  protected override applyEffect(): void {
    super.applyEffect();
    for (const child of this.picture.children) (child as unknown as Picture).setEffect(this.picture.effect);
  }

  /** Every piece with its place in the node's space. */
  private *placed(): Generator<{ piece: TextPiece; rect: Rect }> {
    const { x, y, height } = this.node.box;
    let top = y + height;
    for (const line of this.layout.lines) {
      const start = x + alignedStart(this.align, this.node.width - line.width);
      for (const { piece, x: at, width } of line.pieces)
        yield { piece, rect: { x: start + at, y: top - line.height, width, height: line.height } };
      top -= line.height;
    }
  }

  /** The link at a place in the node's space. */
  linkAt(point: Vec2): RichLink | null {
    for (const { piece, rect } of this.placed()) {
      const { link } = piece as RichPiece;
      const inside = point.x >= rect.x && point.x <= rect.x + rect.width && point.y >= rect.y && point.y <= rect.y + rect.height;
      if (link && inside) return link;
    }
    return null;
  }

  private onTouch(touch: Touch): void {
    const link = this.linkAt(this.node.toLocal(touch.location));
    if (link && Object.hasOwn(this.handlers, link.handler)) this.handlers[link.handler]!(touch, link.param);
  }
}
