import { Component, component } from "../scene/component";
import type { Node } from "../scene/node";
import { Renderable } from "../drawing/renderable";
import { inReach } from "./reach";
import { tapGuard } from "./tap_guard";
import { type Touch, TouchEvent } from "./touch";
import { clock } from "../time/time";
import { type Tween, tween } from "../motion/tween";

/** Events on a button's node; each listener gets the button component. */
export const ButtonEvent = {
  /** The finger went up on the button. */
  CLICK: "click",
  /** The button went down, or the finger slid back onto it. */
  PRESS: "press",
  /** The button is no longer held down: finger up, slid off, cancelled, or the button was switched off. */
  RELEASE: "release",
} as const;

const ZOOM_TIME = 0.08;
/** Seconds after which a resting button begins to breathe, those of half a breath, and how many times deeper than a press it goes. */
const BREATH_DELAY = 0.5;
const BREATH_TIME = 0.35;
const BREATH_DEPTH = 2.5;

/** Scales a node for a moment and puts its own scale back, unless someone else has set another one meanwhile. */
class PressZoom {
  private own: { x: number; y: number } | null = null;
  private shown = { x: 0, y: 0 };
  private value = 1;
  private running: Tween | null = null;
  private breathing = false;

  constructor(private readonly node: Node) {}

  get isValid(): boolean {
    return this.node.isValid;
  }

  get factor(): number {
    return this.value;
  }
  set factor(factor: number) {
    const { node } = this;
    if (this.own && (node.scaleX !== this.shown.x || node.scaleY !== this.shown.y)) {
      this.own = null;
      // What moves by itself would tremble.
      if (this.breathing) this.running?.stop();
    } else {
      this.own ??= { x: node.scaleX, y: node.scaleY };
      node.setScale(this.own.x * factor, this.own.y * factor);
      this.shown = { x: node.scaleX, y: node.scaleY };
    }
    this.value = factor;
    if (factor === 1) this.own = null;
  }

  to(factor: number, seconds: number): void {
    this.running?.stop();
    this.running = null;
    this.breathing = false;
    if (factor === this.value) return;
    if (seconds > 0) this.running = tween<PressZoom>(this).to(seconds, { factor }, { easing: "quadOut" }).start() as unknown as Tween;
    else this.factor = factor;
  }

  /** Shrinks, and after a while breathes until it is sent elsewhere. */
  wait(factor: number): void {
    this.running?.stop();
    this.breathing = true;
    const breath = tween<PressZoom>(this)
      .to(BREATH_TIME, { factor: 1 - (1 - factor) * BREATH_DEPTH }, { easing: "sineInOut" })
      .to(BREATH_TIME, { factor }, { easing: "sineInOut" })
      .repeatForever();
    this.running = tween<PressZoom>(this)
      .to(ZOOM_TIME, { factor }, { easing: "quadOut" })
      .delay(BREATH_DELAY)
      .then(breath)
      .start() as unknown as Tween;
  }
}

/** Turns a touch into a "click" on its node; a held button is a little smaller. Screens bind their buttons by name. */
@component("Button")
export class Button extends Component {
  static copied = ["interactable", "zoom", "target"];

  /** Size while held down; 1 keeps the size. */
  zoom = 0.94;
  /** The node that shrinks; the button's own by default. */
  target: Node | null = null;
  private press: PressZoom | null = null;
  private finger: Touch | null = null;
  private down = false;
  private _interactable = true;
  private _resting = false;
  /** Its listeners are just hearing of a press. */
  private firing = false;
  private _gray = false;
  private dearSince = -1;

  /** May it be pressed? It looks the same either way: see `gray`. */
  get interactable(): boolean {
    return this._interactable && !this._resting;
  }
  set interactable(value: boolean) {
    this._interactable = value;
    if (!value) this.letGo();
  }

  /**
   * Holds the button off for a while, whatever its screen sets `interactable` to meanwhile. The one that has just been pressed
   * stays small until then, and soon breathes: on a slow line nothing else shows that the tap was heard.
   */
  rest(on: boolean): void {
    this._resting = on;
    if (on) this.letGo();
    if (!on) this.press?.to(1, ZOOM_TIME);
    else if (this.firing) this.press?.wait(this.zoom);
  }

  /** It now pays or gives up something: a finger that is tapping here already has to pause before it presses that. */
  awaitPause(): void {
    this.dearSince = clock.elapsed();
  }

  /** Draws the whole button without colour; a grey button can still be pressed. */
  get gray(): boolean {
    return this._gray;
  }
  set gray(gray: boolean) {
    this._gray = gray;
    for (const part of this.node.getComponentsInChildren(Renderable)) part.gray = gray;
  }

  /** True while a finger holds the button down and is on it. */
  get pressed(): boolean {
    return this.down;
  }

  override onEnable(): void {
    this.node.on(TouchEvent.START, this.onTouchStart, this);
    this.node.on(TouchEvent.MOVE, this.onTouchMove, this);
    this.node.on(TouchEvent.END, this.onTouchEnd, this);
    this.node.on(TouchEvent.CANCEL, this.onTouchCancel, this);
  }

  override onDisable(): void {
    this.node.off(TouchEvent.START, this.onTouchStart, this);
    this.node.off(TouchEvent.MOVE, this.onTouchMove, this);
    this.node.off(TouchEvent.END, this.onTouchEnd, this);
    this.node.off(TouchEvent.CANCEL, this.onTouchCancel, this);
    this.letGo();
    this.press?.to(1, 0);
  }

  /** What a press does; a subclass may act before the listeners hear of it. */
  protected fire(): void {
    this.node.emit(ButtonEvent.CLICK, this);
  }

  private onTouchStart(touch: Touch): void {
    if (!this.interactable || this.finger) return;
    touch.stop();
    this.finger = touch;
    this.hold(true);
  }

  private onTouchMove(touch: Touch): void {
    if (touch !== this.finger) return;
    touch.stop();
    this.hold(inReach(this.node, touch.location));
  }

  private onTouchEnd(touch: Touch): void {
    if (touch !== this.finger) return;
    touch.stop();
    const hit = this.down;
    this.letGo();
    if (!hit || tapGuard.tappingSince <= this.dearSince) return;
    this.firing = true;
    try {
      this.fire();
    } finally {
      this.firing = false;
    }
  }

  private onTouchCancel(touch: Touch): void {
    if (touch === this.finger) this.letGo();
  }

  private letGo(): void {
    this.finger = null;
    this.hold(false);
  }

  private hold(down: boolean): void {
    if (down === this.down) return;
    this.down = down;
    if (this.zoom !== 1) {
      this.press ??= new PressZoom(this.target ?? this.node);
      this.press.to(down ? this.zoom : 1, ZOOM_TIME);
    }
    this.node.emit(down ? ButtonEvent.PRESS : ButtonEvent.RELEASE, this);
  }
}
