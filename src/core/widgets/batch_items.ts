import { app, AppEvent } from "#engine/scene/app";
import { Component, component } from "#engine/scene/component";
import { setDrawOrder } from "#engine/drawing/draw_order";
import type { Rect } from "#engine/scene/geometry";
import { Mask } from "#engine/drawing/mask";
import type { Node } from "#engine/scene/node";
import { host } from "#host/host";
import { ViewManager } from "../views/view_manager";

/** The cells themselves, whatever their names. */
const CELLS = "98K";

/** On the content of a list: draws like parts of all visible cells together. Native apps do without. */
@component("BatchItems")
export class BatchItems extends Component {
  /** The visible window, mostly the scroll view's view. */
  culling: Node | null = null;
  /** The view that holds the list; while a newer one covers it, nothing is sorted. */
  v: Node | null = null;
  /** The nodes of each name in all cells, and these groups in the order in which they are drawn. */
  private groups = new Map<string, Node[]>();
  private queue: Node[][] = [];

  override onEnable(): void {
    if (["android", "ios"].includes(host().platform)) return;
    app.events.on(AppEvent.BEFORE_DRAW, this.sort, this);
  }

  override onDisable(): void {
    app.events.off(AppEvent.BEFORE_DRAW, this.sort, this);
    setDrawOrder(this.node, null);
  }

  private sort(): void {
    if (this.v && ViewManager.Instance.outViewMap.has(this.v.uuid)) return;
    this.groups = new Map();
    this.queue = [];
    const window = this.culling?.worldRect;
    for (const cell of this.node.children) {
      if (cell.active && (!window || meet(cell.worldRect, window))) this.collect(cell, CELLS, null, true);
    }
    setDrawOrder(this.node, this.queue.flat());
  }

  /** Puts the node and what lies below it into groups; answers with the last one, which the next new group follows. */
  private collect(node: Node, key: string, previous: Node[] | null, visible: boolean): Node[] {
    let group = this.groups.get(key);
    if (!group) {
      this.groups.set(key, (group = []));
      this.queue.splice(previous ? this.queue.indexOf(previous) + 1 : 0, 0, group);
    }
    // What a mask cuts is drawn with it.
    const whole = !!node.getComponent(Mask);
    if (visible && (node._skin || whole)) group.push(node);
    if (whole) return group;
    let last = group;
    for (const child of node.children) last = this.collect(child, child.name, last, visible && child.active);
    return last;
  }
}

function meet(a: Rect, b: Rect): boolean {
  return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
}
