import type { Node } from "./node";

/** Keeps nodes that are used again and again: hit effects, kill notices, coins. */
export class NodePool {
  private readonly spare: Node[] = [];

  /** `make` is asked when the pool is empty. */
  constructor(private readonly make: (() => Node) | null = null) {}

  /** A detached node, or nothing when the pool is empty and can't make one. */
  get(): Node | null {
    for (let node = this.spare.pop(); node; node = this.spare.pop()) if (node.isValid) return node;
    return this.make?.() ?? null;
  }

  /** Detaches the node and keeps it; ended nodes and those that lie here already are passed over. */
  put(node: Node): void {
    if (!node.isValid || this.spare.includes(node)) return;
    node.removeFromParent();
    this.spare.push(node);
  }

  get size(): number {
    return this.spare.length;
  }

  /** Ends the nodes that wait here. */
  clear(): void {
    for (const node of this.spare.splice(0)) node.destroy();
  }
}
