import { Container } from "pixi.js";
import { Emitter } from "./emitter";
import { Node } from "./node";
import { flushRedraws } from "../drawing/redraw";
import { scheduler } from "../time/scheduler";
import { tweens } from "../motion/tween";

export const DESIGN_WIDTH = 750;
export const DESIGN_HEIGHT = 1340;

/** Events of the app as a whole: the frame's drawing, the background, the visible size and the scene. */
export const AppEvent = {
  BEFORE_DRAW: "before-draw",
  AFTER_DRAW: "after-draw",
  HIDE: "hide",
  SHOW: "show",
  RESIZE: "resize",
  SCENE: "scene",
} as const;

/** Whoever puts the stage on a screen; tests run without one. */
export interface Renderer {
  render(stage: Container): void;
}

/** A frame longer than this counts as this long: a stall must not make everything jump. */
const LONGEST_FRAME = 0.25;

/** The running game: its root node, its visible size and its frame loop. World space starts at the lower left corner. */
class App {
  readonly events = new Emitter();
  readonly stage = new Container();
  readonly root = new Node("root");
  renderer: Renderer | null = null;
  /** Frames since the start. */
  frame = 0;
  /** Nothing moves any more, for whoever looks into a failure. */
  paused = false;
  private width = DESIGN_WIDTH;
  private height = DESIGN_HEIGHT;
  private hidden = false;

  constructor() {
    this.root.setAnchor(0, 0);
    this.root._becomeRoot();
    this.stage.addChild(this.root.view);
    this.setVisibleSize(DESIGN_WIDTH, DESIGN_HEIGHT);
  }

  get visibleWidth(): number {
    return this.width;
  }
  get visibleHeight(): number {
    return this.height;
  }

  /** Called by the host whenever the window changes; sizes are in design units. */
  setVisibleSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.root.setSize(width, height);
    // The world's y grows up from the bottom edge, the renderer's down from the top.
    this.root.setPosition(0, -height);
    this.events.emit(AppEvent.RESIZE);
  }

  /** Replaces the scene: everything below the root that isn't marked as persistent ends. */
  runScene(scene: Node): void {
    for (const child of [...this.root.children]) if (!child.persistent) child.destroy();
    Node._bury();
    this.root.addChild(scene, 0);
    this.events.emit(AppEvent.SCENE, scene);
  }

  /** One frame: starts, updates, timers, tweens, late updates, ends of destroyed nodes, drawing. */
  step(seconds: number): void {
    if (this.paused) return;
    const dt = Math.min(seconds, LONGEST_FRAME);
    this.frame++;
    scheduler.beginFrame();
    Node._frame(dt, () => {
      scheduler.update(dt);
      tweens.update(dt);
    });
    flushRedraws();
    this.events.emit(AppEvent.BEFORE_DRAW);
    this.renderer?.render(this.stage);
    this.events.emit(AppEvent.AFTER_DRAW);
  }

  get inBackground(): boolean {
    return this.hidden;
  }

  /** The host says that the app went to the background or came back; the host also stops calling `step` meanwhile. */
  setBackground(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.events.emit(hidden ? AppEvent.HIDE : AppEvent.SHOW);
  }
}

export const app = new App();
