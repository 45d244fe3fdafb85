import { setDrawn } from "#engine/drawing/draw_order";
import type { Node } from "#engine/scene/node";
import { BaseView } from "./base_view";

/** Keeps all full-screen views but the newest out of drawing and touch: a stack of them costs only the top one. */
export class CoveredViews {
  /** The ids of the covered views' nodes. */
  readonly map = new Map<string, true>();
  private nodes: Node[] = [];

  constructor(private readonly layer: Node) {}

  /** To be called whenever a view came or went, in whatever order they did. */
  update(): void {
    const before = this.nodes;
    this.nodes = this.layer.children.slice(0, -1).filter((node) => node.getComponent(BaseView));
    for (const node of before) if (!this.nodes.includes(node)) setDrawn(node, true);
    this.map.clear();
    for (const node of this.nodes) {
      setDrawn(node, false);
      this.map.set(node.uuid, true);
    }
  }
}
