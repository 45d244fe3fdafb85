import { app } from "#engine/scene/app";
import type { Vec2 } from "#engine/scene/geometry";
import { FingerEvent, input } from "#engine/input/input";
import type { Node } from "#engine/scene/node";

const FRAME = 1 / 60;

/** The middle of a node's box in world space: where a player would touch it, also while its dialog is still rising. */
export function middleOf(node: Node): Vec2 {
  input.events.emit(FingerEvent.DOWN);
  const { x, y, width, height } = node.worldRect;
  return { x: x + width / 2, y: y + height / 2 };
}

/** Touches a place or the middle of a node for a moment. */
export function tap(at: Node | Vec2): void {
  const { x, y } = "uuid" in at ? middleOf(at) : at;
  input.touchStart(0, x, y);
  input.touchEnd(0, x, y);
}

/** Moves a finger in a straight line, a frame for each step, and lifts it; held still at the end, nothing runs on. */
export function drag(from: Node | Vec2, by: Vec2, { steps = 10, hold = true } = {}): void {
  const { x, y } = "uuid" in from ? middleOf(from) : from;
  input.touchStart(0, x, y);
  for (let i = 1; i <= steps; i++) {
    input.touchMove(0, x + (by.x * i) / steps, y + (by.y * i) / steps);
    app.step(FRAME);
  }
  if (hold) frames(20);
  input.touchEnd(0, x + by.x, y + by.y);
}

export function frames(count: number): void {
  for (let i = 0; i < count; i++) app.step(FRAME);
}
