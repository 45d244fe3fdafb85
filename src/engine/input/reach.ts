import { clamp, type Vec2 } from "../scene/geometry";
import type { Matrix } from "../scene/matrix";
import type { Node } from "../scene/node";

/** What a fingertip covers: a smaller receiver answers in a box of this size around its middle. */
export const FINGER = 80;

/** The point of a small node that a finger beside it is taken to mean; nothing when the finger is too far from it. */
export function pointInReach(node: Node, finger: Vec2, world: Matrix = node.worldMatrix): Vec2 | null {
  const { x, y, width, height } = node.box;
  if (!width || !height || world.flat) return null;
  const a = world.apply({ x, y });
  const b = world.apply({ x: x + width, y: y + height });
  const along = (axis: "x" | "y"): number | null => {
    const [middle, half] = [(a[axis] + b[axis]) / 2, Math.abs(a[axis] - b[axis]) / 2];
    if (Math.abs(finger[axis] - middle) > Math.max(half, FINGER / 2)) return null;
    // A hair inside, so that a mask that ends at the same edge shows it.
    return clamp(finger[axis], middle - half * 0.98, middle + half * 0.98);
  };
  const [nearX, nearY] = [along("x"), along("y")];
  return nearX === null || nearY === null ? null : { x: nearX, y: nearY };
}

/** Is the finger on the node, or near enough to a small one? */
export const inReach = (node: Node, finger: Vec2): boolean => node.containsWorld(finger) || !!pointInReach(node, finger);
