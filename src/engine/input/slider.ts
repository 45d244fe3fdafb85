import { Component, component } from "../scene/component";
import { clamp } from "../scene/geometry";
import type { Node } from "../scene/node";
import { type Touch, TouchEvent } from "./touch";

/** Events on a slider's node; the listener gets the slider. */
export const SliderEvent = {
  /** The player moved it; setting `progress` in code stays silent, also inside the listener. */
  SLIDE: "slide",
} as const;

/** A handle that a finger moves along its node's box, from 0 to 1: left to right, or bottom to top. */
@component("Slider")
export class Slider extends Component {
  static copied = ["vertical", "handle", "progress"];

  private _progress = 0;
  private _handle: Node | null = null;
  private _vertical = false;
  /** Where on the handle the finger holds it, as a share of the way. */
  private grip = 0;

  get progress(): number {
    return this._progress;
  }
  set progress(progress: number) {
    this._progress = clamp(progress, 0, 1);
    this.placeHandle();
  }

  get handle(): Node | null {
    return this._handle;
  }
  set handle(handle: Node | null) {
    const working = this._enabledNow;
    if (working) this.onDisable();
    this._handle = handle;
    if (working) this.onEnable();
    this.placeHandle();
  }

  get vertical(): boolean {
    return this._vertical;
  }
  set vertical(vertical: boolean) {
    this._vertical = vertical;
    this.placeHandle();
  }

  override onEnable(): void {
    // A handle sticks out of a thin bar and has to be caught there too.
    for (const node of this.touched()) {
      node.on(TouchEvent.START, this.onTouchStart, this);
      node.on(TouchEvent.MOVE, this.onTouchMove, this);
    }
    this.placeHandle();
  }
  override onDisable(): void {
    for (const node of this.touched()) {
      node.off(TouchEvent.START, this.onTouchStart, this);
      node.off(TouchEvent.MOVE, this.onTouchMove, this);
    }
  }

  private touched(): Node[] {
    return this._handle ? [this.node, this._handle] : [this.node];
  }

  private onTouchStart(touch: Touch): void {
    touch.stop();
    const caught = this._handle?.containsWorld(touch.location);
    this.grip = caught ? this._progress - this.shareAt(touch) : 0;
    if (!caught) this.slide(touch);
  }

  private onTouchMove(touch: Touch): void {
    touch.stop();
    this.slide(touch);
  }

  private slide(touch: Touch): void {
    this.progress = this.shareAt(touch) + this.grip;
    this.node.emit(SliderEvent.SLIDE, this);
  }

  private shareAt(touch: Touch): number {
    const at = this.node.toLocal(touch.location);
    const { x, y, width, height } = this.node.box;
    return this._vertical ? (at.y - y) / (height || 1) : (at.x - x) / (width || 1);
  }

  private placeHandle(): void {
    const handle = this._handle;
    if (!handle) return;
    const { x, y, width, height } = this.node.box;
    if (this._vertical) handle.y = y + height * this._progress;
    else handle.x = x + width * this._progress;
  }
}
