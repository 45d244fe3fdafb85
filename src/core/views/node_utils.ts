import type { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";

/** The chores with nodes that views repeat. */
export class NodeUtils {
  /** Moves the node; an axis without a number keeps its place. */
  static setNodePos(node: Node, x?: number | null, y?: number | null): void {
    node.setPosition(typeof x === "number" ? x : node.x, typeof y === "number" ? y : node.y);
  }

  /** Resizes the node, with the flag its direct children too. */
  static setNodeContentSize(node: Node, size: { width: number; height: number }, children = false): void {
    for (const resized of children ? [node, ...node.children] : [node]) resized.setSize(size.width, size.height);
  }

  /** The first node of this name: the node itself, then what lies below it, parents before their children. */
  static getNodeInChild(node: Node | null | undefined, name: string): Node | null {
    return node ? NodeUtils.circleFind(node, name) : null;
  }

  static circleFind(node: Node, name: string): Node | null {
    return node.find(name);
  }

  /** Greys all pictures from the node downwards, or gives them their colour back. */
  static setGray(node: Node, gray = true): void {
    for (const sprite of node.getComponentsInChildren(Sprite)) sprite.gray = gray;
  }
}
