import { type BoundsData, Texture, ViewContainer } from "pixi.js";
import type { Skin } from "../scene/node";
import type { PictureElement } from "./picture_pipe";
import "./picture_pipe";

/** Corners and their places in the texture, for pictures that are more than one rectangle. y grows downwards here. */
export interface Patches {
  positions: Float32Array;
  /** In the texture's source, 0 to 1. */
  uvs: Float32Array;
  indices: Uint16Array;
}

/** Who decides what a picture shows; asked at most once a frame, when the picture is drawn. */
export interface PictureOwner {
  shapePicture(picture: Picture): void;
}

/**
 * What sprites and texts draw with: one texture in one rectangle or in patches, fitted into the node's box without any
 * scale of its own. All pictures of a screen, grey or glowing ones too, are drawn together in as few calls as possible.
 */
export class Picture extends ViewContainer implements Skin {
  override readonly renderPipeId = "picture";
  override readonly batched = true;
  texture: Texture | null = null;
  patches: Patches | null = null;
  /** The rectangle that the texture fills. */
  readonly quad: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** The node's box. */
  readonly box: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** Switches and the value of the effect; see picture_pipe.ts. */
  effect = 0;
  /** What the renderer keeps of it; found faster here than in PixiJS's own table, which has it too. */
  _element: PictureElement | null = null;
  private _hidden = false;
  private unshaped = true;

  constructor(private readonly maker: PictureOwner) {
    super({});
  }

  fitBox(width: number, height: number, anchorX: number, anchorY: number): void {
    const { box } = this;
    box.minX = -anchorX * width;
    box.maxX = box.minX + width;
    box.maxY = anchorY * height;
    box.minY = box.maxY - height;
    this.reshape();
  }

  /** What the picture shows has changed: its owner shapes it anew before the next drawing. */
  reshape(): void {
    this.unshaped = true;
    this.onViewUpdate();
  }

  /** Draws nothing while set; the node's own visibility stays untouched. */
  set hidden(hidden: boolean) {
    if (hidden === this._hidden) return;
    this._hidden = hidden;
    this.onViewUpdate();
  }

  setEffect(effect: number): void {
    if (effect === this.effect) return;
    this.effect = effect;
    this.onViewUpdate();
  }

  /** The texture to draw now, or nothing. */
  _shape(): Texture | null {
    if (this.unshaped) {
      this.unshaped = false;
      this.maker.shapePicture(this);
    }
    return this._hidden || !this.texture || this.texture.destroyed ? null : this.texture;
  }

  /** Lets the texture fill the whole box, less what was trimmed off it. */
  fillBox(texture: Texture | null): void {
    this.texture = texture;
    this.patches = null;
    const { quad, box } = this;
    const trim = texture?.trim;
    if (trim) {
      const { width, height } = texture.orig;
      const x = (box.maxX - box.minX) / width;
      const y = (box.maxY - box.minY) / height;
      quad.minX = box.minX + trim.x * x;
      quad.maxX = quad.minX + trim.width * x;
      quad.minY = box.minY + trim.y * y;
      quad.maxY = quad.minY + trim.height * y;
    } else Object.assign(quad, box);
  }

  protected override updateBounds(): void {
    const { minX, minY, maxX, maxY } = this.box;
    Object.assign(this._bounds, { minX, minY, maxX, maxY });
  }
}
