import { Component, component } from "../scene/component";
import { drawApart } from "../drawing/draw_order";
import { easings } from "../motion/easing";
import { clamp, type Vec2 } from "../scene/geometry";
import { input } from "../input/input";
import { tapGuard } from "../input/tap_guard";
import { type Node, NodeEvent } from "../scene/node";
import { ScrollHints } from "./scroll_hints";
import { TAP_DISTANCE, type Touch, TouchEvent } from "../input/touch";

/** Events on a scroll view's node; each listener gets the scroll view. Places set in code emit none of them. */
export const ScrollEvent = {
  /** A finger or a timed scroll set the content moving. */
  BEGAN: "scroll-began",
  /** The content moved a bit. */
  SCROLLING: "scrolling",
  /** The finger that moved the content went up. */
  RELEASED: "scroll-released",
  /** The content came to rest. */
  ENDED: "scroll-ended",
} as const;

/** Units per second: nobody flicks faster, and what is slower stands still. */
const TOP_SPEED = 6000;
const STILL = 15;
/** Seconds of a frame that is long beside a flick. */
const LONG_FRAME = 1 / 40;
/** What runs faster than this nobody aims at: the finger only stops it. */
const RACING = 200;
/** Shares of the speed lost per second, as exponents: on the way and beyond an edge; and how fast an edge pulls back. */
const FRICTION = 2.5;
const EDGE_FRICTION = 18;
const EDGE_PULL = 11;
/** Seconds in which nothing moves; a browser may draw two frames at the same time. */
const INSTANT = 1e-6;
/** Seconds in which the content follows a turn of the wheel. */
const WHEEL_TIME = 0.15;

/** A scroll position; an axis that is left out stays as it is. */
type Place = Partial<Vec2>;

interface Glide {
  from: Vec2;
  to: () => Place;
  time: number;
  duration: number;
}

/**
 * A window ("view", which cuts) onto a larger "content" that follows the finger, runs on and springs back at the edges.
 * Of nested ones, the innermost that can move the finger's way follows; a subclass may override the touch hooks and
 * decide by itself.
 */
@component("ScrollView")
export class ScrollView extends Component {
  static copied = ["content", "horizontal", "vertical", "inertia", "elastic", "hints"];

  horizontal = false;
  vertical = true;
  /** Runs on after a flick. */
  inertia = true;
  /** Can be pulled over the edges and springs back. */
  elastic = true;
  /** Ends the touch for the buttons under a finger that begins to scroll. */
  cancelInner = true;
  /** Shows at its edges where the content goes on. */
  hints = true;

  private readonly edges = new ScrollHints();
  private _content: Node | null = null;
  private margins: { left: number; right: number; top: number; bottom: number } | null = null;
  /** The finger that is down on this view. */
  protected finger: Touch | null = null;
  /** Further ones scroll nothing; nor do they press anything when they swipe, or on content that follows the first. */
  private readonly others = new Set<Touch>();
  private dragging = false;
  private moving = false;
  private speed: Vec2 = { x: 0, y: 0 };
  private dragged: Vec2 = { x: 0, y: 0 };
  private glide: Glide | null = null;

  /** The node that moves; "view/content" by default. */
  get content(): Node | null {
    return (this._content ??= this.node.childByPath("view/content"));
  }
  set content(content: Node | null) {
    this._content = content;
    // Before anything is aligned to the screen: the view has to follow that already.
    this.prepare();
  }

  /** The window: the content's parent. */
  get view(): Node | null {
    return this.content?.parent ?? null;
  }

  // --- position -----------------------------------------------------------------------------------------------------

  /** How far the content is scrolled to the right: 0 at the start, below 0 or above `maxScrollX` while pulled over an edge. */
  get scrollX(): number {
    const { content, view } = this;
    return content && view ? view.box.x - content.x - content.box.x : 0;
  }
  set scrollX(x: number) {
    this.scrollToOffset({ x });
  }

  /** How far the content is scrolled down: 0 at the top. */
  get scrollY(): number {
    const { content, view } = this;
    return content && view ? content.y + top(content) - top(view) : 0;
  }
  set scrollY(y: number) {
    this.scrollToOffset({ y });
  }

  get maxScrollX(): number {
    return Math.max(0, (this.content?.width ?? 0) - (this.view?.width ?? 0));
  }
  get maxScrollY(): number {
    return Math.max(0, (this.content?.height ?? 0) - (this.view?.height ?? 0));
  }

  /** Ends what runs and brings the content to a place, kept within the edges, at once or over a time in seconds. */
  scrollToOffset(to: Place, seconds = 0): void {
    if (seconds > 0) return this.glideTo(() => to, seconds);
    this.stopScrolling();
    const edge = [to.x, to.y].some((at, i) => at !== undefined && (at <= 0 || at >= (i ? this.maxScrollY : this.maxScrollX)));
    // Whoever asks for an edge means it, even if it shifts when what lies there is drawn.
    if (edge) this.arrive(() => to);
    else this.settle(to);
  }

  /** Scrolls on by a way, as a mouse wheel does; false when the content can't go that way. */
  scrollBy(way: number): boolean {
    const axis = this.canScroll("y") ? "y" : "x";
    const [at, max] = axis === "y" ? [this.scrollY, this.maxScrollY] : [this.scrollX, this.maxScrollX];
    // Quick turns add up.
    const to = clamp((this.glide?.to()[axis] ?? at) + way, 0, max);
    if (this.finger || !this.canScroll(axis) || to === at) return false;
    this.glideTo(() => ({ [axis]: to }), WHEEL_TIME);
    return true;
  }

  /** Back to the start at once. */
  rewind(): void {
    this.scrollToOffset({ x: this.horizontal ? 0 : undefined, y: this.vertical ? 0 : undefined });
  }

  /** Ends inertia and timed scrolls; content beyond an edge stays there until the finger has left. */
  stopScrolling(): void {
    this.glide = null;
    this.speed = { x: 0, y: 0 };
    this.dragged = { x: 0, y: 0 };
  }

  /** True from the first movement until the content rests. */
  get scrolling(): boolean {
    return this.moving;
  }

  /** The place is asked for anew each frame: it may shift while the content grows. */
  protected glideTo(to: () => Place, seconds: number): void {
    this.stopScrolling();
    if (seconds > 0) {
      // What was tapped may move away from under the finger.
      tapGuard.screenChanged();
      this.glide = { from: { x: this.scrollX, y: this.scrollY }, to, time: 0, duration: seconds };
      this.begin();
    } else this.arrive(to);
  }

  /** Goes to a place at once; what comes into view there may shift the place, so it looks again. */
  private arrive(to: () => Place): void {
    for (let round = 0; round < 8; round++) {
      const { scrollX, scrollY } = this;
      this.settle(to());
      if (this.scrollX === scrollX && this.scrollY === scrollY) return;
    }
  }

  /** Puts the content where it is asked to be, within the edges. An axis that doesn't scroll is only moved on request. */
  protected settle(to: Place = {}): void {
    const { scrollX, scrollY } = this;
    const x = to.x ?? (this.horizontal ? scrollX : undefined);
    const y = to.y ?? (this.vertical ? scrollY : undefined);
    this.place(x === undefined ? scrollX : clamp(x, 0, this.maxScrollX), y === undefined ? scrollY : clamp(y, 0, this.maxScrollY));
  }

  /** Puts the content at a scroll position as it is. */
  protected place(x: number, y: number): void {
    const { content, view } = this;
    if (!content || !view) return;
    const left = view.box.x - x - content.box.x;
    const up = top(view) + y - top(content);
    if (left === content.x && up === content.y) return;
    content.setPosition(left, up);
    this.onMoved();
  }

  /** Shifts the content without a movement that anyone would see: what lies before the visible part changed its size. */
  protected shift(x: number, y: number): void {
    if (this.glide) this.glide.from = { x: this.glide.from.x + x, y: this.glide.from.y + y };
    this.place(this.scrollX + x, this.scrollY + y);
  }

  /** Called after each movement, whoever caused it. */
  protected onMoved(): void {}

  /** Called when the finger that moved or stopped the content went up; a subclass may scroll on to where it should rest. */
  protected onReleased(): void {}

  /** Called when the content has come to rest. */
  protected onRest(): void {}

  // --- life ---------------------------------------------------------------------------------------------------------

  override onPreload(): void {
    this.prepare();
  }

  override onEnable(): void {
    this.node.on(TouchEvent.CAPTURE_START, this.onTouchStart, this);
    this.node.on(TouchEvent.CAPTURE_MOVE, this.onTouchMove, this);
    this.node.on(TouchEvent.CAPTURE_END, this.onTouchEnd, this);
    this.node.on(TouchEvent.CAPTURE_CANCEL, this.onTouchCancel, this);
  }

  override onDisable(): void {
    this.node.off(TouchEvent.CAPTURE_START, this.onTouchStart, this);
    this.node.off(TouchEvent.CAPTURE_MOVE, this.onTouchMove, this);
    this.node.off(TouchEvent.CAPTURE_END, this.onTouchEnd, this);
    this.node.off(TouchEvent.CAPTURE_CANCEL, this.onTouchCancel, this);
    this.finger = null;
    this.others.clear();
    this.dragging = false;
    this.moving = false;
    this.stopScrolling();
    if (this.node.isValid) this.settle();
  }

  override onDetach(): void {
    this.node.off(NodeEvent.SIZE_CHANGED, this.onResized, this);
    this._content?.off(NodeEvent.SIZE_CHANGED, this.onContentResized, this);
  }

  /** Notes how the view lies in the node's box, so that it can follow when the node's size changes. */
  protected prepare(): boolean {
    const { content, view, node } = this;
    if (this.margins || !content || !view) return !!this.margins;
    const box = node.box;
    const left = view.x + view.box.x - box.x;
    const bottom = view.y + view.box.y - box.y;
    this.margins = { left, bottom, right: box.width - view.width - left, top: box.height - view.height - bottom };
    node.on(NodeEvent.SIZE_CHANGED, this.onResized, this);
    content.on(NodeEvent.SIZE_CHANGED, this.onContentResized, this);
    return true;
  }

  protected onResized(): void {
    const { margins, view, node } = this;
    if (!margins || !view) return;
    const { scrollX, scrollY } = this;
    const { x, y, width, height } = node.box;
    view.setSize(width - margins.left - margins.right, height - margins.top - margins.bottom);
    view.setPosition(x + margins.left - view.box.x, y + margins.bottom - view.box.y);
    this.place(scrollX, scrollY);
    if (!this.busy) this.settle();
  }

  /** Content that got smaller must not leave the view empty. */
  protected onContentResized(): void {
    if (!this.busy) this.settle();
  }

  /** A finger or a movement of its own has the content; nobody else may pull it back into the edges. */
  protected get busy(): boolean {
    return this.moving || !!this.finger;
  }

  // --- touch: a subclass may override these hooks -------------------------------------------------------------------

  protected onTouchStart(touch: Touch): void {
    if (this.finger) {
      this.others.add(touch);
      if (this.dragging) this.cancelTarget(touch);
      return;
    }
    this.finger = touch;
    if (Math.hypot(this.speed.x, this.speed.y) > RACING) this.cancelTarget(touch);
    this.stopScrolling();
  }

  protected onTouchMove(touch: Touch): void {
    const follows = this.dragging && touch === this.finger;
    if (!follows && (touch.distance <= TAP_DISTANCE || scrollerFor(touch) !== this)) return;
    this.cancelTarget(touch);
    this.follow(touch);
  }

  protected onTouchEnd(touch: Touch): void {
    this.release(touch);
  }

  protected onTouchCancel(touch: Touch): void {
    this.release(touch);
  }

  /** Can the content move along this axis at all? */
  canScroll(axis: "x" | "y"): boolean {
    return axis === "x" ? this.horizontal && this.maxScrollX > 0 : this.vertical && this.maxScrollY > 0;
  }

  /** Moves the content by the finger's last movement; the first time the content begins to scroll. */
  protected follow(touch: Touch): void {
    const { view } = this;
    if (touch !== this.finger || !view) return;
    if (!this.dragging) {
      this.dragging = true;
      this.dragged = { x: 0, y: 0 };
      for (const other of this.others) this.cancelTarget(other);
      this.begin();
    }
    const now = view.toLocal(touch.location);
    const before = view.toLocal({ x: touch.location.x - touch.delta.x, y: touch.location.y - touch.delta.y });
    const { scrollX, scrollY } = this;
    const x = this.canScroll("x") ? this.pull(scrollX, before.x - now.x, this.maxScrollX) : scrollX;
    const y = this.canScroll("y") ? this.pull(scrollY, now.y - before.y, this.maxScrollY) : scrollY;
    if (x === scrollX && y === scrollY) return;
    this.dragged.x += x - scrollX;
    this.dragged.y += y - scrollY;
    this.place(x, y);
    this.node.emit(ScrollEvent.SCROLLING, this);
  }

  /** Ends the touch for the buttons under it, once. */
  protected cancelTarget(touch: Touch): void {
    if (this.cancelInner && touch.target !== this.node) input.cancel(touch.target, touch);
  }

  /** The finger went up or was taken away: the content runs on and comes to rest. */
  protected release(touch: Touch): void {
    this.others.delete(touch);
    if (touch !== this.finger) return;
    this.finger = null;
    const { dragging } = this;
    this.dragging = false;
    const { x, y } = this.speed;
    if (!this.inertia || Math.hypot(x, y) < STILL) this.speed = { x: 0, y: 0 };
    if (this.moving) this.onReleased();
    else this.settle();
    if (dragging) this.node.emit(ScrollEvent.RELEASED, this);
  }

  private pull(at: number, by: number, max: number): number {
    if (!this.elastic) return clamp(at + by, 0, max);
    const beyond = at + by < 0 || at + by > max;
    return at + (beyond ? by / 2 : by);
  }

  // --- movement -----------------------------------------------------------------------------------------------------

  override update(dt: number): void {
    if (this.dragging) this.measureSpeed(dt);
    else if (this.moving && !this.finger) {
      this.measureLast(dt);
      this.run(dt);
    }
    if (this.hints) this.showHints();
  }

  private showHints(): void {
    const { view, edges, scrollX, scrollY } = this;
    if (!view) return;
    edges.update(view, "top", this.canScroll("y") ? scrollY : 0);
    edges.update(view, "bottom", this.canScroll("y") ? this.maxScrollY - scrollY : 0);
    edges.update(view, "left", this.canScroll("x") ? scrollX : 0);
    edges.update(view, "right", this.canScroll("x") ? this.maxScrollX - scrollX : 0);
  }

  private begin(): void {
    if (this.moving) return;
    this.moving = true;
    // Only what really scrolls is worth a drawing of its own.
    if (this.content) drawApart(this.content);
    this.node.emit(ScrollEvent.BEGAN, this);
  }

  private end(): void {
    if (!this.moving) return;
    this.moving = false;
    this.onRest();
    this.node.emit(ScrollEvent.ENDED, this);
  }

  private measureSpeed(dt: number): void {
    if (dt <= 0) return;
    const { speed, dragged } = this;
    // A long frame tells more than a short one.
    const share = 1 - 0.5 ** (60 * dt);
    const mix = (old: number, way: number): number => clamp(old + (way / dt - old) * share, -TOP_SPEED, TOP_SPEED);
    this.speed = { x: mix(speed.x, dragged.x), y: mix(speed.y, dragged.y) };
    this.dragged = { x: 0, y: 0 };
  }

  /** The finger's way since the last frame: on a slow device that may be the whole flick. */
  private measureLast(dt: number): void {
    const { speed, dragged, inertia } = this;
    if (inertia && dt > LONG_FRAME && (dragged.x || dragged.y)) {
      this.measureSpeed(dt);
      // The finger wasn't there for the whole frame.
      if (Math.hypot(this.speed.x, this.speed.y) < Math.hypot(speed.x, speed.y)) this.speed = speed;
    }
    this.dragged = { x: 0, y: 0 };
  }

  private run(dt: number): void {
    const { scrollX, scrollY } = this;
    let resting = false;
    if (this.glide) resting = this.runGlide(this.glide, dt);
    else {
      const x = this.horizontal ? this.coast(scrollX, this.speed.x, this.maxScrollX, dt) : { at: scrollX, speed: 0 };
      const y = this.vertical ? this.coast(scrollY, this.speed.y, this.maxScrollY, dt) : { at: scrollY, speed: 0 };
      this.speed = { x: x.speed, y: y.speed };
      this.place(x.at, y.at);
      resting = dt > INSTANT && Math.abs(x.at - scrollX) < 0.01 && Math.abs(y.at - scrollY) < 0.01;
    }
    if (this.scrollX !== scrollX || this.scrollY !== scrollY) this.node.emit(ScrollEvent.SCROLLING, this);
    // A listener may have set it moving again.
    if (resting && !this.glide && !this.speed.x && !this.speed.y) this.end();
  }

  private runGlide(glide: Glide, dt: number): boolean {
    glide.time += dt;
    if (glide.time >= glide.duration - 1e-6) {
      this.glide = null;
      this.arrive(glide.to);
      return true;
    }
    const share = easings.quadOut(glide.time / glide.duration);
    const { x, y } = glide.to();
    const way = (from: number, to: number, max: number): number => from + (clamp(to, 0, max) - from) * share;
    this.place(
      x === undefined ? this.scrollX : way(glide.from.x, x, this.maxScrollX),
      y === undefined ? this.scrollY : way(glide.from.y, y, this.maxScrollY),
    );
    return false;
  }

  /** One axis without a finger: runs on and slows down; beyond an edge it brakes hard and is pulled back. */
  private coast(at: number, speed: number, max: number, time: number): { at: number; speed: number } {
    for (let left = time; left > INSTANT; left -= 1 / 60) {
      const dt = Math.min(left, 1 / 60);
      const over = at - clamp(at, 0, max);
      if (!over && !speed) break;
      at += speed * dt;
      speed *= Math.exp(-(over ? EDGE_FRICTION : FRICTION) * dt);
      if (over) at -= over * (1 - Math.exp(-EDGE_PULL * dt));
      const edge = clamp(at, 0, max);
      if (Math.abs(speed) < STILL || (!this.elastic && at !== edge)) speed = 0;
      if (!speed && (!this.elastic || Math.abs(at - edge) < 0.5)) at = edge;
    }
    return { at, speed };
  }
}

/** A node's upper edge in its own space. */
function top(node: Node): number {
  return node.box.y + node.height;
}

/** A mouse wheel was turned over a point: the innermost view there that can go that way scrolls. False when nothing there can scroll at all. */
export function turnWheel(x: number, y: number, way: number): boolean {
  let scrolls = false;
  for (let node = input.receiverAt({ x, y }); node; node = node.parent) {
    const view = node.getComponent(ScrollView);
    if (!view?.enabledInHierarchy) continue;
    if (view.scrollBy(way)) return true;
    scrolls ||= view.canScroll("x") || view.canScroll("y");
  }
  return scrolls;
}

const scrollers = new WeakMap<Touch, ScrollView | null>();

/**
 * Which of the scroll views around a touch follows it, decided once when the finger has left its start: the innermost
 * that can move the finger's main way, else the innermost that can move at all.
 */
export function scrollerFor(touch: Touch): ScrollView | null {
  const known = scrollers.get(touch);
  if (known !== undefined) return known;
  const main = Math.abs(touch.location.x - touch.startLocation.x) > Math.abs(touch.location.y - touch.startLocation.y) ? "x" : "y";
  const around = touch.path.map((node) => node.getComponent(ScrollView)).filter((view) => view?.enabledInHierarchy);
  const found = around.find((view) => view!.canScroll(main)) ?? around.find((view) => view!.canScroll(main === "x" ? "y" : "x")) ?? null;
  scrollers.set(touch, found);
  return found;
}
