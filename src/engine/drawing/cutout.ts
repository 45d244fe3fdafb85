import type { Texture } from "pixi.js";
import type { SpriteFrame } from "../assets/assets";
import { Picture } from "./picture";

/** A frame drawn without a node of its own, in its own size: a part of a figure, a particle. */
export class Cutout extends Picture {
  private readonly shown: { texture: Texture | null };

  constructor() {
    const shown = { texture: null as Texture | null };
    super({ shapePicture: (picture) => picture.fillBox(shown.texture) });
    this.shown = shown;
  }

  /** The anchor, 0 to 1 from the lower left corner, is the point on which the picture turns. */
  show(frame: SpriteFrame | null, anchorX = 0.5, anchorY = 0.5): void {
    this.shown.texture = frame?.texture ?? null;
    this.fitBox(frame?.width ?? 0, frame?.height ?? 0, anchorX, anchorY);
  }
}
