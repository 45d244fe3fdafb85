import { BlockInput } from "#engine/input/block_input";
import { Node } from "#engine/scene/node";
import { stopTweens, tween } from "#engine/motion/tween";

const DEPTH = 360;
const SWING = 20;

const moving = new WeakSet<Node>();
/** How high the places lie to which dialogs are still rising. */
const places = new WeakMap<Node, number>();

/** Is the view on its way in or out? */
export const isMoving = (node: Node): boolean => moving.has(node);

/** A dialog rises into its place. */
export function rise(node: Node): void {
  stopTweens(node);
  moving.add(node);
  const { y } = node;
  places.set(node, y);
  node.y = y - DEPTH;
  node.scale = 0.8;
  node.opacity = 0;
  tween(node)
    .to(0.1, { y: y + SWING, scale: 1, opacity: 255 })
    .to(0.08, { y })
    .call(() => {
      moving.delete(node);
      places.delete(node);
    })
    .start();
}

/** Puts a dialog that is still rising into its place. */
export function settle(node: Node): void {
  const y = places.get(node);
  if (y === undefined) return;
  places.delete(node);
  stopTweens(node);
  Object.assign(node, { y, scale: 1, opacity: 255 });
  tween(node)
    .delay(0.1)
    .call(() => moving.delete(node))
    .start();
}

/** A view drops away, and can't be touched meanwhile: a second tap would do the same thing twice. The answer ends this at once. */
export function drop(node: Node, onEnd: () => void): () => void {
  places.delete(node);
  stopTweens(node);
  moving.add(node);
  const { y } = node;
  const cover = node.addChild(new Node("cover"));
  cover.setSize(node.width, node.height);
  cover.addComponent(BlockInput);
  const end = (): void => {
    stopTweens(node);
    moving.delete(node);
    cover.destroy();
    // It may be shown again.
    node.y = y;
    node.scale = 1;
    node.opacity = 255;
    onEnd();
  };
  tween(node)
    .to(0.1, { y: y + SWING })
    .to(0.08, { y: y - DEPTH, opacity: 0 })
    .call(end)
    .start();
  return end;
}
