import type { SpriteFrame } from "../assets/assets";
import { component } from "../scene/component";
import { type FillKind, filledPatches, slicedPatches, tiledPatches } from "./patches";
import type { Picture } from "./picture";
import { Renderable } from "./renderable";

export type SpriteMode = "simple" | "sliced" | "tiled" | "filled";

const NO_BORDERS = { left: 0, top: 0, right: 0, bottom: 0 };

/**
 * Shows a frame of an atlas or an image in its node's box. It counts no references: whoever gives it a frame keeps the
 * frame alive as long as it shows.
 */
@component("Sprite")
export class Sprite extends Renderable {
  static override copied = ["frame", "mode", "fill", "fillStart", "fillRange", "raw"];

  private _frame: SpriteFrame | null = null;
  private _mode: SpriteMode = "simple";
  private _fill: FillKind = "horizontal";
  private _fillStart = 0;
  private _fillRange = 1;
  private _raw = false;

  /** The picture, or null for none. */
  get frame(): SpriteFrame | null {
    return this._frame;
  }
  set frame(frame: SpriteFrame | null) {
    if (frame === this._frame) return;
    this._frame = frame;
    if (this._raw) this.takeSize();
    this.picture.reshape();
  }

  /** simple: stretched; sliced: nine patches by the frame's borders; tiled: repeated; filled: a part of it. */
  get mode(): SpriteMode {
    return this._mode;
  }
  set mode(mode: SpriteMode) {
    this._mode = mode;
    this.picture.reshape();
  }

  get fill(): FillKind {
    return this._fill;
  }
  set fill(fill: FillKind) {
    this._fill = fill;
    this.picture.reshape();
  }

  /** Where the filled part begins, 0 to 1: from the left, from the bottom, or from the right counter-clockwise. */
  get fillStart(): number {
    return this._fillStart;
  }
  set fillStart(start: number) {
    this._fillStart = start;
    this.picture.reshape();
  }

  /** How much is filled, 0 to 1; below 0 it runs the other way. */
  get fillRange(): number {
    return this._fillRange;
  }
  set fillRange(range: number) {
    if (range === this._fillRange) return;
    this._fillRange = range;
    this.picture.reshape();
  }

  /** While set, the node takes the size of each frame that is shown. */
  get raw(): boolean {
    return this._raw;
  }
  set raw(raw: boolean) {
    this._raw = raw;
    if (raw) this.takeSize();
  }

  private takeSize(): void {
    if (this._frame) this.node.setSize(this._frame.width, this._frame.height);
  }

  shapePicture(picture: Picture): void {
    const texture = this._frame?.texture ?? null;
    if (!texture || texture.destroyed || this._mode === "simple") {
      picture.fillBox(texture);
      return;
    }
    picture.texture = texture;
    const { box } = picture;
    if (this._mode === "sliced") picture.patches = slicedPatches(texture, box, this._frame!.borders ?? NO_BORDERS);
    else if (this._mode === "tiled") picture.patches = tiledPatches(texture, box);
    else picture.patches = filledPatches(texture, box, { kind: this._fill, start: this._fillStart, range: this._fillRange });
  }
}
