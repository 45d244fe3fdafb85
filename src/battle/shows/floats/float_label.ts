import type { SpriteFrame } from "#engine/assets/assets";
import { Sprite } from "#engine/drawing/sprite";
import { Component, component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";

/** Writes a float from ready-made pictures, one for each digit or word, so that all floats are drawn together and none is painted. */
@component("FloatLabel")
export class FloatLabel extends Component {
  /** The pictures by character. */
  glyphs: Record<string, SpriteFrame> = {};
  /** Stands before every text. */
  sign = "";
  /** How far the rims of neighbours lie over each other. */
  overlap = 0;
  /** Laid over the pictures of the next text. */
  color = "#ffffff";
  /** Of the text as it is written now. */
  width = 0;
  height = 0;
  private _text = "";

  get text(): string {
    return this._text;
  }
  set text(text: string) {
    this._text = text;
    const frames = [...(this.sign + text)].flatMap((character) => this.glyphs[character] ?? []);
    while (this.node.children.length < frames.length) this.node.addChild(new Node("glyph")).addComponent(Sprite).raw = true;
    this.width = frames.reduce((width, frame) => width + frame.width - this.overlap, 0);
    this.height = (frames[0]?.height ?? 0) - this.overlap / 2;
    let x = -this.width / 2;
    for (const [i, glyph] of this.node.children.entries()) {
      const frame = frames[i];
      glyph.active = !!frame;
      if (!frame) continue;
      Object.assign(glyph.getComponent(Sprite)!, { frame, color: this.color });
      glyph.x = x + (frame.width - this.overlap) / 2;
      x += frame.width - this.overlap;
    }
  }
}
