import type { Node } from "#engine/scene/node";

/** Idle nodes by kind, up to a number of each; whatever comes back beyond that is ended. */
export class Pools<Kind, T extends Node = Node> {
  private readonly idle = new Map<Kind, T[]>();

  constructor(private readonly most: number) {}

  take(kind: Kind): T | undefined {
    return this.idle.get(kind)?.pop();
  }

  /** Takes the node out of the scene. One that has ended with its parent is passed over. */
  put(kind: Kind, node: T): void {
    if (!node.isValid) return;
    node.removeFromParent();
    const nodes = this.idle.get(kind) ?? [];
    this.idle.set(kind, nodes);
    if (nodes.length < this.most) nodes.push(node);
    else node.destroy();
  }

  clear(): void {
    for (const nodes of this.idle.values()) for (const node of nodes) node.destroy();
    this.idle.clear();
  }
}
