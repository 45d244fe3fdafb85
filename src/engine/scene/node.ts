import { Container } from "pixi.js";
import { Component, type ComponentClass, componentClass, nameOfComponent } from "./component";
import { Emitter } from "./emitter";
import type { Rect, Vec2 } from "./geometry";
import { Matrix } from "./matrix";
import { scheduler } from "../time/scheduler";
import { isTouchEvent, listensToTouches, touchReceivers } from "../input/touch";

/** Events that a node itself emits. */
export const NodeEvent = {
  SIZE_CHANGED: "size-changed",
  CHILDREN_CHANGED: "children-changed",
  ACTIVE_CHANGED: "active-changed",
} as const;

/** What a renderable component hands its node to draw: a PixiJS object that can be laid out in the node's box. */
export interface Skin extends Container {
  /** Fits the picture into a box of this size whose anchor is the origin. */
  fitBox?(width: number, height: number, anchorX: number, anchorY: number): void;
}

/** Changes how a node's whole subtree is drawn (masks, draw order); it moves along when the node gets another view. */
export interface ViewTrait {
  apply(view: Container): void;
  remove(view: Container): void;
}

let nextId = 0;
/** Stands in for the picture of every ended node, so that using one is harmless. */
const grave = new Container();
const doomed = new Set<Node>();
const waitingToStart: Component[] = [];
const updating = new Set<Component>();
const lateUpdating = new Set<Component>();

/**
 * One node of the scene: a place, a box and components. x grows to the right, y up, the origin is the anchor, angles are
 * degrees counter-clockwise. Drawing goes through one PixiJS container per node; a leaf's picture is that container.
 */
export class Node {
  readonly uuid = `n${++nextId}`;
  readonly events = new Emitter();
  readonly components: Component[] = [];
  /** File name of the prefab that this node was made from, or the empty text. */
  prefab = "";
  /** Stays when the scene changes. */
  persistent = false;

  /** Made when it is first needed: most nodes get a picture before that, which then serves instead. */
  private _view: Container | null = null;
  private skin: Skin | null = null;
  private traits: ViewTrait[] | null = null;
  private _parent: Node | null = null;
  private readonly _children: Node[] = [];
  private _active = true;
  private _inHierarchy = false;
  private _dead = false;
  private _x = 0;
  private _y = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _angle = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _opacity = 255;
  private tintAlpha = 1;
  private isRoot = false;
  private touchable = false;

  constructor(public name = "") {}

  // --- tree ---------------------------------------------------------------------------------------------------------

  get parent(): Node | null {
    return this._parent;
  }
  set parent(parent: Node | null) {
    if (parent) parent.addChild(this);
    else this.removeFromParent();
  }

  get children(): readonly Node[] {
    return this._children;
  }

  /** Appends the child, or puts it at an index; it leaves its former parent first. */
  addChild(child: Node, index = this._children.length): Node {
    if (child._dead || this._dead) return child;
    if (child === this || child.isAncestorOf(this)) throw new Error(`"${child.name}" can't be put under its own child "${this.name}"`);
    const former = child._parent;
    if (former === this) {
      child.siblingIndex = index;
      return child;
    }
    if (former) former.takeOut(child);
    const at = Math.max(0, Math.min(index, this._children.length));
    if (!this._children.length) this.splitSkin();
    this._children.splice(at, 0, child);
    child._parent = this;
    this.view.addChildAt(child.view, at + this.skinOffset);
    if (former && former !== this) former.events.emit(NodeEvent.CHILDREN_CHANGED);
    child.refreshHierarchy();
    this.events.emit(NodeEvent.CHILDREN_CHANGED);
    return child;
  }

  /** Detaches the node without destroying it: pools and kept views do this. */
  removeFromParent(): void {
    const parent = this._parent;
    if (!parent) return;
    parent.takeOut(this);
    this.refreshHierarchy();
    parent.events.emit(NodeEvent.CHILDREN_CHANGED);
  }

  destroyAllChildren(): void {
    for (const child of [...this._children]) child.destroy();
  }

  get siblingIndex(): number {
    return this._parent ? this._parent._children.indexOf(this) : 0;
  }
  /** Clamped to the number of siblings. */
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    const from = parent._children.indexOf(this);
    const to = Math.max(0, Math.min(index, parent._children.length - 1));
    if (from === to) return;
    parent._children.splice(from, 1);
    parent._children.splice(to, 0, this);
    parent.view.setChildIndex(this.view, to + parent.skinOffset);
    parent.events.emit(NodeEvent.CHILDREN_CHANGED);
  }

  isAncestorOf(node: Node): boolean {
    for (let n = node._parent; n; n = n._parent) if (n === this) return true;
    return false;
  }

  /** The direct child of this name. */
  childByName(name: string): Node | null {
    return this._children.find((c) => c.name === name) ?? null;
  }

  /** Follows names from child to child: "headMask/spHead"; the empty path is the node itself. */
  childByPath(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split("/")) if (name) node = node?.childByName(name) ?? null;
    return node;
  }

  /** Searches the subtree, this node first, parents before children, inactive nodes included. */
  find(name: string): Node | null {
    if (this.name === name) return this;
    for (const child of this._children) {
      const found = child.find(name);
      if (found) return found;
    }
    return null;
  }

  /** Visits the subtree, parents before children; a callback that returns false skips what lies below. */
  walk(visit: (node: Node) => boolean | void): void {
    if (visit(this) === false) return;
    for (const child of [...this._children]) child.walk(visit);
  }

  // --- life ---------------------------------------------------------------------------------------------------------

  /** The node's own switch. */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    if (this._view) this._view.visible = value;
    this.refreshHierarchy();
    this.events.emit(NodeEvent.ACTIVE_CHANGED);
    this._parent?.events.emit(NodeEvent.CHILDREN_CHANGED);
  }

  /** True when the node and everything above it is active and it hangs in the scene. */
  get activeInHierarchy(): boolean {
    return this._inHierarchy;
  }

  /** False as soon as the node is being destroyed; using such a node is harmless. */
  get isValid(): boolean {
    return !this._dead;
  }

  /** Ends the node at the end of the frame; until then its subtree can still be walked. */
  destroy(): void {
    if (this._dead) return;
    this.markDead();
    doomed.add(this);
  }

  private markDead(): void {
    this._dead = true;
    for (const child of this._children) child.markDead();
  }

  /** For a destroyed node that has left the scene: its components hear `onDestroy` now, though it ends with the frame. */
  hastenDestroyHooks(): void {
    if (!this._dead) return;
    for (const child of [...this._children]) child.hastenDestroyHooks();
    for (const c of [...this.components]) takeLeave(c);
  }

  /** Ends the node now; the engine calls it at the end of the frame. */
  private end(): void {
    if (this._parent) {
      const parent = this._parent;
      parent.takeOut(this);
      parent.events.emit(NodeEvent.CHILDREN_CHANGED);
    }
    this.refreshHierarchy();
    const { view } = this;
    this.endTree();
    view.destroy({ children: true, context: true });
  }

  private endTree(): void {
    for (const child of [...this._children]) child.endTree();
    for (const c of [...this.components]) this.endComponent(c);
    this.components.length = 0;
    this._children.length = 0;
    this._parent = null;
    this.skin = null;
    this._view = grave;
    this.events.clear();
    doomed.delete(this);
  }

  private refreshHierarchy(): void {
    const now = this._active && (this.isRoot || (this._parent?._inHierarchy ?? false));
    if (now === this._inHierarchy) return;
    if (now) {
      const found: Component[] = [];
      this.markActive(found);
      wake(found);
    } else this.sleep();
  }

  private markActive(found: Component[]): void {
    this._inHierarchy = true;
    if (this.touchable) touchReceivers.add(this);
    found.push(...this.components);
    for (const child of this._children) if (child._active) child.markActive(found);
  }

  private sleep(): void {
    if (!this._inHierarchy) return;
    this._inHierarchy = false;
    if (this.touchable) touchReceivers.delete(this);
    for (const c of [...this.components]) disable(c);
    for (const child of [...this._children]) child.sleep();
  }

  /** Makes this node the top of the scene. */
  _becomeRoot(): this {
    this.isRoot = true;
    this.refreshHierarchy();
    return this;
  }

  // --- components ---------------------------------------------------------------------------------------------------

  /** Adds a component by class or registered name and runs its first hooks when the node is active in the scene. */
  addComponent<T extends Component>(type: (new () => T) | string): T {
    const c = this._createComponent(type);
    if (this._inHierarchy) wake([c]);
    return c;
  }

  /** Adds a component without running its hooks: whoever builds a tree sets its properties first. */
  _createComponent<T extends Component>(type: (new () => T) | string): T {
    const known = typeof type === "string" ? (componentClass(type) as (new () => T) | undefined) : type;
    if (!known) throw new Error(`Component "${type}" is not registered: mark its class with @component("${type}") and import its file`);
    const c = new known();
    c.node = this;
    this.components.push(c);
    c.onAttach();
    return c;
  }

  /** The first component of the class (subclasses count) or registered name. */
  getComponent<T extends Component>(type: ComponentClass<T> | string): T | null {
    const known = typeof type === "string" ? componentClass(type) : type;
    if (known) for (const c of this.components) if (c instanceof known) return c as T;
    return null;
  }

  /** All components of a class in the subtree, this node first, inactive nodes included. */
  getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[] {
    const found: T[] = [];
    const search = (node: Node): void => {
      for (const c of node.components) if (c instanceof type) found.push(c);
      for (const child of node._children) search(child);
    };
    search(this);
    return found;
  }

  getComponentInChildren<T extends Component>(type: ComponentClass<T>): T | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this._children) {
      const found = child.getComponentInChildren(type);
      if (found) return found;
    }
    return null;
  }

  _refreshComponent(c: Component): void {
    if (c.enabledInHierarchy) wake([c]);
    else disable(c);
  }

  _removeComponent(c: Component): void {
    const at = this.components.indexOf(c);
    if (at < 0) return;
    this.endComponent(c);
    this.components.splice(at, 1);
  }

  private endComponent(c: Component): void {
    if (detached.has(c)) return;
    detached.add(c);
    takeLeave(c);
    guard(c, "onDetach", () => c.onDetach());
  }

  // --- events -------------------------------------------------------------------------------------------------------

  on(type: string, callback: (...args: never[]) => void, target?: unknown): void {
    this.events.on(type, callback, target);
    if (isTouchEvent(type)) this.noteTouchListeners();
  }
  once(type: string, callback: (...args: never[]) => void, target?: unknown): void {
    this.events.on(type, callback, target, true);
    if (isTouchEvent(type)) this.noteTouchListeners();
  }
  off(type: string, callback?: (...args: never[]) => void, target?: unknown): void {
    this.events.off(type, callback, target);
    if (isTouchEvent(type)) this.noteTouchListeners();
  }
  emit(type: string, ...args: unknown[]): void {
    this.events.emit(type, ...args);
  }

  private noteTouchListeners(): void {
    this.touchable = listensToTouches(this);
    if (this.touchable && this._inHierarchy) touchReceivers.add(this);
    else touchReceivers.delete(this);
  }

  // --- place and box ------------------------------------------------------------------------------------------------

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this._x = value;
    if (this._view) this._view.x = value;
  }
  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this._y = value;
    if (this._view) this._view.y = -value;
  }
  setPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
    this._view?.position.set(x, -y);
  }
  get position(): Vec2 {
    return { x: this._x, y: this._y };
  }

  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    this._angle = value;
    if (this._view) this._view.angle = -value;
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this.setScale(value, this._scaleY);
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this.setScale(this._scaleX, value);
  }
  /** The x factor when both are the same; setting it sets both. */
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this.setScale(value, value);
  }
  setScale(x: number, y = x): void {
    this._scaleX = x;
    this._scaleY = y;
    this._view?.scale.set(x, y);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this._height);
  }
  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this._width, value);
  }
  setSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.fitSkin();
    this.events.emit(NodeEvent.SIZE_CHANGED);
  }

  get anchorX(): number {
    return this._anchorX;
  }
  get anchorY(): number {
    return this._anchorY;
  }
  setAnchor(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.fitSkin();
  }

  /** 0 to 255; multiplies down the tree. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(value: number) {
    this._opacity = value < 0 ? 0 : value > 255 ? 255 : value;
    if (this._view) this._view.alpha = (this._opacity / 255) * this.tintAlpha;
  }

  /** The alpha of the node's colour, 0 to 1; it multiplies down the tree as the opacity does. */
  _setTintAlpha(alpha: number): void {
    this.tintAlpha = alpha;
    if (this._view) this._view.alpha = (this._opacity / 255) * alpha;
  }

  /** The node's box in its own space. */
  get box(): Rect {
    return { x: -this._anchorX * this._width, y: -this._anchorY * this._height, width: this._width, height: this._height };
  }

  /** From the node's own space to its parent's. */
  get localMatrix(): Matrix {
    return Matrix.from(this._x, this._y, this._angle, this._scaleX, this._scaleY);
  }

  /** From the node's own space to the world's: the root's own, wherever the root lies in the renderer's. */
  get worldMatrix(): Matrix {
    let m = this.isRoot ? new Matrix(1, 0, 0, 1, 0, 0) : this.localMatrix;
    for (let n = this._parent; n && !n.isRoot; n = n._parent) m = n.localMatrix.times(m);
    return m;
  }

  toWorld(point: Vec2): Vec2 {
    return this.worldMatrix.apply(point);
  }
  toLocal(point: Vec2): Vec2 {
    return this.worldMatrix.inverted().apply(point);
  }

  get worldPosition(): Vec2 {
    return this.toWorld({ x: 0, y: 0 });
  }
  set worldPosition(point: Vec2) {
    const at = this._parent ? this._parent.toLocal(point) : point;
    this.setPosition(at.x, at.y);
  }

  /** The smallest upright rectangle in world space around the node's box. */
  get worldRect(): Rect {
    return this.worldMatrix.applyRect(this.box);
  }

  /** Does the node's box contain this world point? */
  containsWorld(point: Vec2, world = this.worldMatrix): boolean {
    if (world.flat) return false;
    const p = world.inverted().apply(point);
    const b = this.box;
    return p.x >= b.x && p.x <= b.x + b.width && p.y >= b.y && p.y <= b.y + b.height;
  }

  // --- drawing ------------------------------------------------------------------------------------------------------

  /** Holds the node's place in the drawing; the scene's root hands its own to the renderer. */
  get view(): Container {
    if (!this._view) this.replaceView(new Container());
    return this._view!;
  }

  /** Gives the node its picture, or takes it away; a renderable component calls it. The former picture is not destroyed. */
  _setSkin(skin: Skin | null): void {
    const old = this.skin;
    if (old === skin) return;
    this.skin = skin;
    if (this._children.length) {
      if (old && old !== this.view) this.view.removeChild(old);
      if (skin) this.view.addChildAt(skin, 0);
    } else {
      if (old && old !== this.view) this.view.removeChild(old);
      this.replaceView(skin ?? new Container());
    }
    this.fitSkin();
  }

  get _skin(): Skin | null {
    return this.skin;
  }

  _addTrait(trait: ViewTrait): void {
    trait.apply(this.view);
    (this.traits ??= []).push(trait);
  }

  _removeTrait(trait: ViewTrait): void {
    const at = this.traits?.indexOf(trait) ?? -1;
    if (at < 0) return;
    this.traits!.splice(at, 1);
    trait.remove(this.view);
  }

  /** How many drawn objects of the node's own lie before its children's. */
  private get skinOffset(): number {
    return this.skin && this.skin !== this.view ? 1 : 0;
  }

  private fitSkin(): void {
    this.skin?.fitBox?.(this._width, this._height, this._anchorX, this._anchorY);
  }

  /** A leaf draws its picture itself; with the first child the picture moves into a container of its own. */
  private splitSkin(): void {
    const skin = this.skin;
    if (!skin || skin !== this.view) return;
    this.replaceView(new Container());
    skin.position.set(0, 0);
    skin.rotation = 0;
    skin.scale.set(1, 1);
    skin.alpha = 1;
    skin.visible = true;
    this.view.addChildAt(skin, 0);
  }

  private replaceView(next: Container): void {
    const old = this._view;
    if (old === next) return;
    next.position.set(this._x, -this._y);
    next.angle = -this._angle;
    next.scale.set(this._scaleX, this._scaleY);
    next.alpha = (this._opacity / 255) * this.tintAlpha;
    next.visible = this._active;
    if (old && this.traits) for (const trait of this.traits) trait.remove(old);
    const parent = old?.parent;
    if (old && parent) {
      const at = parent.getChildIndex(old);
      parent.removeChild(old);
      parent.addChildAt(next, at);
    }
    this._view = next;
    if (this.traits) for (const trait of this.traits) trait.apply(next);
  }

  private takeOut(child: Node): void {
    this._children.splice(this._children.indexOf(child), 1);
    this.view.removeChild(child.view);
    child._parent = null;
  }

  // --- the frame ----------------------------------------------------------------------------------------------------

  /** Runs the hooks of one frame; the app calls it. */
  static _frame(dt: number, between: () => void): void {
    for (const c of waitingToStart.splice(0)) {
      // One that was switched off before its first frame starts when it is switched on again.
      if (c._stage !== "loaded" || !c.enabledInHierarchy) continue;
      c._stage = "started";
      guard(c, "start", () => c.start());
    }
    for (const c of [...updating]) {
      if (!c._enabledNow || c._stage !== "started" || c.node._dead) continue;
      try {
        c.update(dt);
      } catch (error) {
        report(c, "update", error);
      }
    }
    between();
    for (const c of [...lateUpdating])
      if (c._enabledNow && c._stage === "started" && c.node.isValid) guard(c, "lateUpdate", () => c.lateUpdate(dt));
    Node._bury();
  }

  /** Ends every node that was destroyed during the frame. */
  static _bury(): void {
    while (doomed.size) {
      const [node] = doomed;
      doomed.delete(node!);
      node!.end();
    }
  }
}

/** Components that have had their `onDetach`. */
const detached = new WeakSet<Component>();

function takeLeave(c: Component): void {
  if (c._stage === "dead") return;
  const born = c._stage !== "new";
  disable(c);
  c._stage = "dead";
  scheduler.unscheduleTarget(c);
  if (born) guard(c, "onDestroy", () => c.onDestroy());
}

function guard(c: Component, hook: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    report(c, hook, error);
  }
}

function report(c: Component, hook: string, error: unknown): void {
  console.error(`${nameOfComponent(c)}.${hook} on "${c.node.name}" failed:`, error);
}

function order(c: Component): number {
  return (c.constructor as typeof Component).executionOrder;
}

/** First hooks of components whose nodes have just become active: all bindings, then all loads, then all enables. */
function wake(found: Component[]): void {
  if (found.some((c) => order(c) !== 0)) found.sort((a, b) => order(a) - order(b));
  const fresh = found.filter((c) => c._stage === "new");
  for (const c of fresh) guard(c, "onPreload", () => c.onPreload());
  for (const c of fresh) {
    if (c._stage !== "new" || !c.node.activeInHierarchy) continue;
    c._stage = "loaded";
    guard(c, "onLoad", () => c.onLoad());
  }
  for (const c of found) {
    if (c._enabledNow || c._stage === "new" || c._stage === "dead" || !c.enabledInHierarchy) continue;
    c._enabledNow = true;
    if (c.update !== Component.prototype.update) updating.add(c);
    if (c.lateUpdate !== Component.prototype.lateUpdate) lateUpdating.add(c);
    if (c._stage === "loaded") waitingToStart.push(c);
    guard(c, "onEnable", () => c.onEnable());
  }
}

function disable(c: Component): void {
  if (!c._enabledNow) return;
  c._enabledNow = false;
  updating.delete(c);
  lateUpdating.delete(c);
  guard(c, "onDisable", () => c.onDisable());
}
