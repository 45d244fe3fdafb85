import { Component, component } from "../scene/component";
import { clamp } from "../scene/geometry";
import type { Node } from "../scene/node";
import { Sprite } from "./sprite";

/** Shows a share of a whole as the length of its bar; the progress can be tweened. */
@component("ProgressBar")
export class ProgressBar extends Component {
  static copied = ["bar", "totalLength", "vertical", "reverse", "progress"];

  private _bar: Node | null = null;
  private _totalLength = 0;
  private _progress = 0;
  private _vertical = false;
  /** The bar's start is kept by its anchor: prefabs give a reversed bar the anchor at its end. */
  reverse = false;

  /** The node that grows; a sprite in the mode "filled" is filled instead. */
  get bar(): Node | null {
    return this._bar;
  }
  set bar(bar: Node | null) {
    this._bar = bar;
    // A prefab may leave the length to the bar as it was drawn.
    if (bar && !this._totalLength) this._totalLength = this._vertical ? bar.height : bar.width;
    this.apply();
  }

  /** The bar's length at a progress of 1. */
  get totalLength(): number {
    return this._totalLength;
  }
  set totalLength(length: number) {
    this._totalLength = length;
    this.apply();
  }

  get vertical(): boolean {
    return this._vertical;
  }
  set vertical(vertical: boolean) {
    this._vertical = vertical;
    this.apply();
  }

  /** 0 to 1; anything beyond is cut, and no number at all counts as 0. */
  get progress(): number {
    return this._progress;
  }
  set progress(progress: number) {
    this._progress = clamp(progress || 0, 0, 1);
    this.apply();
  }

  private apply(): void {
    const { _bar: bar, _progress: progress } = this;
    if (!bar?.isValid) return;
    const sprite = bar.getComponent(Sprite);
    if (sprite?.mode === "filled") sprite.fillRange = this.reverse ? -progress : progress;
    else if (this._vertical) bar.height = this._totalLength * progress;
    else bar.width = this._totalLength * progress;
  }
}
