import { app, AppEvent } from "../scene/app";
import { Emitter } from "../scene/emitter";
import type { Vec2 } from "../scene/geometry";
import { Mask } from "../drawing/mask";
import type { Matrix } from "../scene/matrix";
import type { Node } from "../scene/node";
import { Button } from "./button";
import { inReach, pointInReach } from "./reach";
import { Tap, tapGuard } from "./tap_guard";
import { clock } from "../time/time";
import { TAP_DISTANCE, Touch, TouchEvent, touchReceivers, type TouchType } from "./touch";

/** Events of `input.events`; a key's listener gets its name ("Escape"). */
export const KeyEvent = { DOWN: "key-down" } as const;
/** The same for a finger that has just come down: what is still on its way can take its place before anyone looks what lies there. */
export const FingerEvent = { DOWN: "finger-down" } as const;

/** One receiver of a touch: the nodes from the target up to the root, as they were when the finger came down. */
interface Claim {
  path: readonly Node[];
  /** Buttons below a scrolling finger have been told that the touch is over for them; those of a stray tap never hear of it. */
  cancelled: boolean;
}

interface Finger {
  touch: Touch;
  claims: Claim[];
  /** When it came down. */
  since: number;
}

const captureOf: Record<TouchType, string> = {
  [TouchEvent.START]: TouchEvent.CAPTURE_START,
  [TouchEvent.MOVE]: TouchEvent.CAPTURE_MOVE,
  [TouchEvent.END]: TouchEvent.CAPTURE_END,
  [TouchEvent.CANCEL]: TouchEvent.CAPTURE_CANCEL,
};

/**
 * Takes touches and keys from the host and hands them to the nodes. A touch belongs to the topmost active, drawn
 * receiver under the finger, and stays with it until the finger leaves the screen; small receivers answer a little beyond
 * their boxes (reach.ts). Places are in world space.
 */
class Input {
  readonly events = new Emitter();
  /** A tap is being answered: what opens now, the player has asked for. */
  isPressing = false;
  private readonly fingers = new Map<number, Finger>();
  /** The frame in which a text box with a text in it lost the focus. */
  private typedUntil = -1;

  constructor() {
    // The system takes the fingers away without a word when the app leaves the screen.
    app.events.on(AppEvent.HIDE, () => this.cancelAll());
  }

  /** `ago` are the milliseconds for which a touch has waited: a slow device may have built a screen meanwhile. */
  touchStart(id: number, x: number, y: number, ago = 0): void {
    this.touchCancel(id);
    this.events.emit(FingerEvent.DOWN);
    const touch = new Touch(id, { x, y });
    // The page takes the focus from the text box just before the game hears of the finger.
    touch.endsTyping = this.typedUntil === app.frame;
    const since = clock.elapsed() - ago;
    const receivers = receiversAt(touch.location);
    // A stray tap presses nothing, but may scroll.
    const cancelled = tapGuard.isStray(touch.location, since, receivers[0]?.uuid);
    const claims: Claim[] = [];
    this.fingers.set(id, { touch, claims, since });
    for (const node of receivers) {
      const claim = { path: pathOf(node), cancelled };
      claims.push(claim);
      touch._letThrough = false;
      deliver(claim, touch, TouchEvent.START);
      if (!touch._letThrough) return;
    }
  }

  touchMove(id: number, x: number, y: number): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    const { touch } = finger;
    const from = touch.location;
    if (from.x === x && from.y === y) return;
    touch.location = { x, y };
    touch.delta = { x: x - from.x, y: y - from.y };
    for (const claim of finger.claims) deliver(claim, touch, TouchEvent.MOVE);
  }

  touchEnd(id: number, x: number, y: number, ago = 0): void {
    this.touchMove(id, x, y);
    this.finish(id, TouchEvent.END, ago);
  }

  touchCancel(id: number): void {
    this.finish(id, TouchEvent.CANCEL);
  }

  cancelAll(): void {
    for (const id of [...this.fingers.keys()]) this.touchCancel(id);
  }

  /** The host passes the key's name as browsers spell it: "Escape". */
  keyDown(key: string): void {
    this.events.emit(KeyEvent.DOWN, key);
  }

  /**
   * Ends a touch for its target and the target's parents, so that a button there doesn't fire; from then on only capture
   * listeners hear of the touch. Whoever takes over a finger calls this, as scroll views do.
   */
  cancel(target: Node, touch: Touch): void {
    for (const claim of this.fingers.get(touch.id)?.claims ?? []) {
      if (claim.path[0] !== target || claim.cancelled) continue;
      claim.cancelled = true;
      touch.simulated = true;
      bubble(claim, touch, TouchEvent.CANCEL);
      touch.simulated = false;
    }
  }

  /** A text box with a text in it tells here that it loses the focus. */
  typingEnds(): void {
    this.typedUntil = app.frame;
  }

  /** Has another finger's tap opened something above what this one holds down? */
  private isOvertaken({ touch, claims, since }: Finger): boolean {
    const { lastTap, changedAt } = tapGuard;
    if (lastTap.time <= since || changedAt < lastTap.time) return false;
    return touch.distance <= TAP_DISTANCE && receiversAt(touch.location)[0] !== claims[0]?.path[0];
  }

  /** The receiver that a touch at this point would go to, or nothing. */
  receiverAt(point: Vec2): Node | null {
    return receiversAt(point)[0] ?? null;
  }

  /** The receiver that gets the touch at this point when this one lets it through, or nothing. */
  receiverBelow(node: Node, point: Vec2): Node | null {
    return receiversAt(point).find((other) => compareDrawing(node, other) > 0) ?? null;
  }

  /** The topmost receiver drawn above a node whose box contains the point, or nothing. */
  receiverAbove(node: Node, point: Vec2): Node | null {
    const top = this.receiverAt(point);
    return top && top !== node && compareDrawing(top, node) > 0 ? top : null;
  }

  private finish(id: number, type: TouchType, ago = 0): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    this.fingers.delete(id);
    const { touch, claims } = finger;
    if (type === TouchEvent.END && this.isOvertaken(finger)) type = TouchEvent.CANCEL;
    if (type === TouchEvent.END && claims[0]?.cancelled === false)
      tapGuard.lastTap = new Tap(touch.location, clock.elapsed() - ago, claims[0].path[0]!.uuid);
    this.isPressing = type === TouchEvent.END;
    for (const claim of claims) deliver(claim, touch, type === TouchEvent.END && !endsOn(claim, touch) ? TouchEvent.CANCEL : type);
    this.isPressing = false;
  }
}

export const input = new Input();

/** Did the finger leave the screen where the receiver is? One that hardly moved did: a pressed button has shrunk under it. */
function endsOn({ path }: Claim, touch: Touch): boolean {
  return touch.distance <= TAP_DISTANCE || inReach(path[0]!, touch.location);
}

/** The receivers under a point, the topmost first; among them the nearest small one that the finger has just missed. */
function receiversAt(point: Vec2): Node[] {
  const places = new Map<Node, Matrix>();
  const worldOf = (node: Node): Matrix => {
    let m = places.get(node);
    if (!m) {
      m = node.parent ? worldOf(node.parent).times(node.localMatrix) : node.worldMatrix;
      places.set(node, m);
    }
    return m;
  };
  const found: Node[] = [];
  const missed: { node: Node; by: number }[] = [];
  for (const node of touchReceivers) {
    if (!node.isValid) continue;
    const hit = node.containsWorld(point, worldOf(node));
    const meant = hit ? point : pointInReach(node, point, worldOf(node));
    if (!meant || !reachable(node, meant)) continue;
    if (hit) found.push(node);
    else missed.push({ node, by: Math.hypot(meant.x - point.x, meant.y - point.y) });
  }
  const topFirst = (a: Node, b: Node): number => compareDrawing(b, a);
  found.sort(topFirst);
  const [nearest] = missed
    .filter(({ node }) => !missed.some((other) => other.node !== node && node.isAncestorOf(other.node)) && mayTake(node, found))
    .sort((a, b) => a.by - b.by);
  return nearest ? [...found, nearest.node].sort(topFirst) : found;
}

/** A small receiver takes a touch from what it lies on (its row, its dialog), never from a neighbour that was hit. */
function mayTake(node: Node, hit: readonly Node[]): boolean {
  const below = hit.find((other) => compareDrawing(node, other) > 0);
  if (!below) return true;
  if (below.getComponent(Button)) return below.isAncestorOf(node);
  const { x, y, width, height } = node.worldRect;
  return below.containsWorld({ x: x + width / 2, y: y + height / 2 });
}

/** Is the node drawn, and the point not cut away by a mask of its parents? */
function reachable(node: Node, point: Vec2): boolean {
  for (let n: Node | null = node; n; n = n.parent) {
    if (!n.view.visible || !n.view.renderable) return false;
    if (n !== node && n.getComponent(Mask)?.shows(point) === false) return false;
  }
  return true;
}

/** The node itself first, the root last. */
function pathOf(node: Node): Node[] {
  const path: Node[] = [];
  for (let n: Node | null = node; n; n = n.parent) path.push(n);
  return path;
}

/** Above 0 when `a` is drawn after `b`: children after their parent, later siblings after earlier ones. */
function compareDrawing(a: Node, b: Node): number {
  const up = pathOf(a).reverse();
  const other = pathOf(b).reverse();
  let at = 0;
  while (at < up.length && up[at] === other[at]) at++;
  const x = up[at];
  const y = other[at];
  if (!x || !y) return up.length - other.length;
  return x.siblingIndex - y.siblingIndex;
}

function deliver(claim: Claim, touch: Touch, type: TouchType): void {
  touch.path = claim.path;
  touch._stopped = false;
  for (let i = claim.path.length - 1; i >= 0 && !touch._stopped; i--) call(claim.path[i]!, touch, captureOf[type]);
  if (!claim.cancelled && !touch._stopped) bubble(claim, touch, type);
}

function bubble(claim: Claim, touch: Touch, type: TouchType): void {
  touch._stopped = false;
  for (const node of claim.path) {
    call(node, touch, type);
    if (touch._stopped) return;
  }
}

function call(node: Node, touch: Touch, type: string): void {
  if (!node.isValid || !node.activeInHierarchy || !node.events.has(type)) return;
  touch.currentTarget = node;
  try {
    node.emit(type, touch);
  } catch (error) {
    console.error(`A listener of "${type}" on "${node.name}" failed:`, error);
  }
}
