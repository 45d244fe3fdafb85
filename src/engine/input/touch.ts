import type { Vec2 } from "../scene/geometry";
import type { Node } from "../scene/node";

/**
 * Touch events of a node. They go to the topmost receiver under the finger and from there up through its parents; the
 * CAPTURE ones come first, from the scene's root down to the target, so that a parent sees a touch before its children.
 */
export const TouchEvent = {
  START: "touch-start",
  MOVE: "touch-move",
  /** The finger left the screen on the target: a tap, or the end of a movement on it. */
  END: "touch-end",
  /** It left the screen elsewhere, or was taken away; who moves things listens to both. */
  CANCEL: "touch-cancel",
  CAPTURE_START: "capture-touch-start",
  CAPTURE_MOVE: "capture-touch-move",
  CAPTURE_END: "capture-touch-end",
  CAPTURE_CANCEL: "capture-touch-cancel",
} as const;

export type TouchType = (typeof TouchEvent)["START" | "MOVE" | "END" | "CANCEL"];

const touchEvents: ReadonlySet<string> = new Set(Object.values(TouchEvent));

export function isTouchEvent(type: string): boolean {
  return touchEvents.has(type);
}

/** A finger this close to its start is still tapping. */
export const TAP_DISTANCE = 7;

/** All nodes that listen to touches and are active in the scene; Node keeps it, the input looks for targets in it. */
export const touchReceivers = new Set<Node>();

export function listensToTouches(node: Node): boolean {
  for (const type of touchEvents) if (node.events.has(type)) return true;
  return false;
}

/** One finger from its start to its end, as the listeners of touch events see it. Places are in world space. */
export class Touch {
  readonly startLocation: Vec2;
  location: Vec2;
  /** The last movement. */
  delta: Vec2 = { x: 0, y: 0 };
  /** The receiver under the finger when it came down, then its parents up to the root, as they were at that moment. */
  path: readonly Node[] = [];
  /** The node whose listeners are being called. */
  currentTarget!: Node;
  /** True for a cancel that the game made up, so that a button under a scrolling finger doesn't fire. */
  simulated = false;
  /** It has put the keyboard away: where it would also close what was typed into, it should do no more. */
  endsTyping = false;
  /** Set by `stop`; the input clears it before each event. */
  _stopped = false;
  _letThrough = false;

  constructor(
    readonly id: number,
    at: Vec2,
  ) {
    this.startLocation = at;
    this.location = at;
  }

  /** The receiver under the finger when it came down. */
  get target(): Node {
    return this.path[0]!;
  }

  /** How far the finger is from where it came down. */
  get distance(): number {
    return Math.hypot(this.location.x - this.startLocation.x, this.location.y - this.startLocation.y);
  }

  /** Keeps this event from the nodes that would hear it next. */
  stop(): void {
    this._stopped = true;
  }

  /** Called at the start of a touch: what lies below the receiver gets this touch too, to its end. */
  letThrough(): void {
    this._letThrough = true;
  }
}
