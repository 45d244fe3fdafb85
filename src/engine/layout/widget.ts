import { Component, component } from "../scene/component";
import { type Node, NodeEvent } from "../scene/node";

type Margin = "top" | "bottom" | "left" | "right" | "centerX" | "centerY";

/**
 * Keeps its node at distances from the edges or the centre of its parent. Opposite edges together stretch the node. It
 * follows the parent's size, and code may change the margins at any time.
 */
@component("Widget")
export class Widget extends Component {
  // Before the components that ask for their node's place while they load.
  static override executionOrder = -10;
  static copied = ["top", "bottom", "left", "right", "centerX", "centerY"];

  private readonly margins: Partial<Record<Margin, number>> = {};
  private followed: Node | null = null;
  private aligning = false;

  get top(): number | undefined {
    return this.margins.top;
  }
  set top(margin: number | undefined) {
    this.setMargin("top", margin);
  }
  get bottom(): number | undefined {
    return this.margins.bottom;
  }
  set bottom(margin: number | undefined) {
    this.setMargin("bottom", margin);
  }
  get left(): number | undefined {
    return this.margins.left;
  }
  set left(margin: number | undefined) {
    this.setMargin("left", margin);
  }
  get right(): number | undefined {
    return this.margins.right;
  }
  set right(margin: number | undefined) {
    this.setMargin("right", margin);
  }
  /** Offset of the centres, to the right. */
  get centerX(): number | undefined {
    return this.margins.centerX;
  }
  set centerX(offset: number | undefined) {
    this.setMargin("centerX", offset);
  }
  /** Offset of the centres, upwards. */
  get centerY(): number | undefined {
    return this.margins.centerY;
  }
  set centerY(offset: number | undefined) {
    this.setMargin("centerY", offset);
  }

  private setMargin(margin: Margin, value: number | undefined): void {
    const next = value ?? undefined;
    if (this.margins[margin] === next) return;
    this.margins[margin] = next;
    if (this._enabledNow) this.align();
  }

  override onPreload(): void {
    this.align();
  }
  override onEnable(): void {
    this.followed = this.node.parent;
    this.followed?.on(NodeEvent.SIZE_CHANGED, this.align, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.align, this);
    this.align();
  }
  override onDisable(): void {
    this.followed?.off(NodeEvent.SIZE_CHANGED, this.align, this);
    this.followed = null;
    this.node.off(NodeEvent.SIZE_CHANGED, this.align, this);
  }

  /** Takes the node to its place now. */
  align(): void {
    const { node, margins } = this;
    const { parent } = node;
    if (!parent || this.aligning) return;
    this.aligning = true;
    const box = parent.box;
    const { top, bottom, left, right, centerX, centerY } = margins;
    const across = along(
      { start: box.x, size: box.width },
      { low: left, high: right, center: centerX },
      node.width * Math.abs(node.scaleX),
      node.anchorX,
    );
    const up = along(
      { start: box.y, size: box.height },
      { low: bottom, high: top, center: centerY },
      node.height * Math.abs(node.scaleY),
      node.anchorY,
    );
    const width = left !== undefined && right !== undefined ? across.size / (Math.abs(node.scaleX) || 1) : node.width;
    const height = top !== undefined && bottom !== undefined ? up.size / (Math.abs(node.scaleY) || 1) : node.height;
    node.setSize(Math.max(0, width), Math.max(0, height));
    node.setPosition(across.at ?? node.x, up.at ?? node.y);
    this.aligning = false;
  }
}

interface Edges {
  low?: number;
  high?: number;
  center?: number;
}

/** Place and size of a node on one axis; no place when nothing holds it there. */
function along(room: { start: number; size: number }, edges: Edges, size: number, anchor: number): { at?: number; size: number } {
  const { low, high, center } = edges;
  const end = room.start + room.size;
  if (low !== undefined && high !== undefined) {
    const stretched = room.size - low - high;
    return { at: room.start + low + stretched * anchor, size: stretched };
  }
  if (low !== undefined) return { at: room.start + low + size * anchor, size };
  if (high !== undefined) return { at: end - high - size * (1 - anchor), size };
  if (center !== undefined) return { at: room.start + room.size / 2 + center + size * (anchor - 0.5), size };
  return { size };
}
