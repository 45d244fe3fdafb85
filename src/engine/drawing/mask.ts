import { type Container, Texture } from "pixi.js";
import type { SpriteFrame } from "../assets/assets";
import { ClipArea } from "./clip_pipe";
import { Component, component } from "../scene/component";
import type { Vec2 } from "../scene/geometry";
import { NodeEvent, type ViewTrait } from "../scene/node";
import { ellipsePatches } from "./patches";
import { Picture } from "./picture";
import { packEffect, SHAPE_MATERIAL } from "./picture_pipe";

export type MaskShape = "rect" | "ellipse" | "picture";

/**
 * Shows the node's children only inside its box, an ellipse in it or the solid parts of a picture; inverted, only
 * outside of it (a dark layer with a hole). Upright rectangles cost next to nothing, the other shapes two draw calls.
 */
@component("Mask")
export class Mask extends Component {
  static copied = ["shape", "frame", "inverted", "enabled"];

  private readonly area = new ClipArea();
  private drawnShape: Picture | null = null;
  private trait: ViewTrait | null = null;
  private _shape: MaskShape = "rect";
  private _frame: SpriteFrame | null = null;
  private _inverted = false;

  override onAttach(): void {
    this.node.on(NodeEvent.SIZE_CHANGED, this.fit, this);
    this.cut();
  }
  override onDetach(): void {
    this.node.off(NodeEvent.SIZE_CHANGED, this.fit, this);
    if (this.node.isValid) this.uncut();
  }

  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(value: boolean) {
    super.enabled = value;
    this.cut();
  }

  get shape(): MaskShape {
    return this._shape;
  }
  set shape(shape: MaskShape) {
    if (shape === this._shape) return;
    this._shape = shape;
    this.cut();
  }

  /** The picture whose solid parts show, for the shape "picture". */
  get frame(): SpriteFrame | null {
    return this._frame;
  }
  set frame(frame: SpriteFrame | null) {
    this._frame = frame;
    this.drawnShape?.reshape();
  }

  get inverted(): boolean {
    return this._inverted;
  }
  set inverted(inverted: boolean) {
    if (inverted === this._inverted) return;
    this._inverted = inverted;
    this.cut();
  }

  /** Does the mask let a child show, and be touched, at this world point? Pictures count as their box. */
  shows(point: Vec2): boolean {
    if (!this.enabled) return true;
    const { x, y, width, height } = this.node.box;
    const at = this.node.toLocal(point);
    const right = (at.x - x) / (width || 1) - 0.5;
    const up = (at.y - y) / (height || 1) - 0.5;
    const inside = this._shape === "ellipse" ? right * right + up * up <= 0.25 : Math.abs(right) <= 0.5 && Math.abs(up) <= 0.5;
    return inside !== this._inverted;
  }

  private uncut(): void {
    if (this.trait) this.node._removeTrait(this.trait);
    this.trait = null;
    this.drawnShape?.destroy();
    this.drawnShape = null;
  }

  private cut(): void {
    this.uncut();
    if (!this.enabled) return;
    this.trait = this._shape === "rect" && !this._inverted ? this.rectTrait() : this.shapeTrait();
    this.fit();
    this.node._addTrait(this.trait);
  }

  private rectTrait(): ViewTrait {
    return { apply: (view) => view.addEffect(this.area), remove: (view) => view.removeEffect(this.area) };
  }

  private shapeTrait(): ViewTrait {
    const shape = new Picture(this);
    shape.setEffect(packEffect(false, false, SHAPE_MATERIAL, 0));
    this.drawnShape = shape;
    return {
      apply: (view: Container) => {
        // A leaf's picture holds no shape, and has no children to cut either.
        if (view instanceof Picture) return;
        view.addChild(shape);
        view.setMask({ mask: shape, inverse: this._inverted });
      },
      remove: (view: Container) => {
        if (view instanceof Picture) return;
        view.mask = null;
        view.removeChild(shape);
      },
    };
  }

  private fit(): void {
    const { width, height, anchorX, anchorY } = this.node;
    this.drawnShape?.fitBox(width, height, anchorX, anchorY);
    const { rect } = this.area;
    rect.minX = -anchorX * width;
    rect.maxX = rect.minX + width;
    rect.maxY = anchorY * height;
    rect.minY = rect.maxY - height;
  }

  shapePicture(picture: Picture): void {
    picture.fillBox(this._shape === "picture" ? (this._frame?.texture ?? null) : Texture.WHITE);
    if (this._shape === "ellipse") picture.patches = ellipsePatches(Texture.WHITE, picture.box);
  }
}
