import { Component, component } from "../scene/component";
import { type Node, NodeEvent } from "../scene/node";
import { cancelRedraw, requestRedraw } from "../drawing/redraw";

export type LayoutKind = "row" | "column" | "grid";
/** Where children stand across the row or column, and where the lines of a grid begin. */
export type LayoutAlign = "start" | "center" | "end";

/**
 * Arranges the node's active children in a row, a column or a grid: once before the frame is drawn after anything has
 * changed, or at once with `arrange`. Hidden children take no room.
 */
@component("Layout")
export class Layout extends Component {
  static copied = ["kind", "gapX", "gapY", "padTop", "padBottom", "padLeft", "padRight", "resize", "columns", "align"];

  private readonly settings = {
    kind: "row" as LayoutKind,
    gapX: 0,
    gapY: 0,
    padTop: 0,
    padBottom: 0,
    padLeft: 0,
    padRight: 0,
    resize: false,
    columns: 0,
    align: "center" as LayoutAlign,
  };
  private followed: Node[] = [];
  private arranging = false;

  get kind(): LayoutKind {
    return this.settings.kind;
  }
  set kind(kind: LayoutKind) {
    this.change("kind", kind);
  }
  get gapX(): number {
    return this.settings.gapX;
  }
  set gapX(gap: number) {
    this.change("gapX", gap);
  }
  get gapY(): number {
    return this.settings.gapY;
  }
  set gapY(gap: number) {
    this.change("gapY", gap);
  }
  get padTop(): number {
    return this.settings.padTop;
  }
  set padTop(pad: number) {
    this.change("padTop", pad);
  }
  get padBottom(): number {
    return this.settings.padBottom;
  }
  set padBottom(pad: number) {
    this.change("padBottom", pad);
  }
  get padLeft(): number {
    return this.settings.padLeft;
  }
  set padLeft(pad: number) {
    this.change("padLeft", pad);
  }
  get padRight(): number {
    return this.settings.padRight;
  }
  set padRight(pad: number) {
    this.change("padRight", pad);
  }
  /** The node takes the size of its content. */
  get resize(): boolean {
    return this.settings.resize;
  }
  set resize(resize: boolean) {
    this.change("resize", resize);
  }
  /** Of a grid; 0 is as many as fit into the node's width. */
  get columns(): number {
    return this.settings.columns;
  }
  set columns(columns: number) {
    this.change("columns", columns);
  }
  get align(): LayoutAlign {
    return this.settings.align;
  }
  set align(align: LayoutAlign) {
    this.change("align", align);
  }

  private change<K extends keyof Layout["settings"]>(key: K, value: Layout["settings"][K]): void {
    if (this.settings[key] === value) return;
    this.settings[key] = value;
    this.later();
  }

  override onEnable(): void {
    this.node.on(NodeEvent.CHILDREN_CHANGED, this.later, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.later, this);
    this.later();
  }
  override onDisable(): void {
    this.node.off(NodeEvent.CHILDREN_CHANGED, this.later, this);
    this.node.off(NodeEvent.SIZE_CHANGED, this.later, this);
    this.follow([]);
    cancelRedraw(this);
  }

  private later(): void {
    if (this._enabledNow && !this.arranging) requestRedraw(this);
  }
  redraw(): void {
    this.arrange();
  }

  /** Children whose size changes call for a new arrangement. */
  private follow(children: Node[]): void {
    for (const child of this.followed) if (!children.includes(child)) child.off(NodeEvent.SIZE_CHANGED, this.later, this);
    for (const child of children) child.on(NodeEvent.SIZE_CHANGED, this.later, this);
    this.followed = children;
  }

  /** Puts the children in their places now. */
  arrange(): void {
    cancelRedraw(this);
    const children = this.node.children.filter((child) => child.active && child.isValid);
    if (this._enabledNow) this.follow(children);
    this.arranging = true;
    if (this.kind === "grid") this.arrangeGrid(children);
    else this.arrangeLine(children, this.kind === "row");
    this.arranging = false;
  }

  private arrangeLine(children: Node[], row: boolean): void {
    const { node, settings: s } = this;
    const gap = row ? s.gapX : s.gapY;
    const sizes = children.map(shownSize);
    const length = sizes.reduce((sum, size) => sum + (row ? size.width : size.height), 0) + gap * Math.max(0, children.length - 1);
    const thick = Math.max(0, ...sizes.map((size) => (row ? size.height : size.width)));
    if (s.resize) {
      if (row) node.setSize(length + s.padLeft + s.padRight, Math.max(node.height, thick + s.padTop + s.padBottom));
      else node.setSize(Math.max(node.width, thick + s.padLeft + s.padRight), length + s.padTop + s.padBottom);
    }
    const { x, y, width, height } = node.box;
    let left = x + s.padLeft;
    let top = y + height - s.padTop;
    for (const [i, child] of children.entries()) {
      const size = sizes[i]!;
      if (row) {
        place(child, left, top - offset(s.align, height - s.padTop - s.padBottom - size.height));
        left += size.width + gap;
      } else {
        place(child, left + offset(s.align, width - s.padLeft - s.padRight - size.width), top);
        top -= size.height + gap;
      }
    }
  }

  private arrangeGrid(children: Node[]): void {
    const { node, settings: s } = this;
    const sizes = children.map(shownSize);
    const cellWidth = Math.max(0, ...sizes.map((size) => size.width));
    const cellHeight = Math.max(0, ...sizes.map((size) => size.height));
    const room = node.width - s.padLeft - s.padRight;
    const columns = Math.max(1, s.columns || Math.floor((room + s.gapX + 0.01) / (cellWidth + s.gapX || 1)));
    const rows = Math.ceil(children.length / columns);
    const across = Math.min(columns, children.length || 1);
    const used = across * (cellWidth + s.gapX) - s.gapX;
    if (s.resize) {
      // With a fixed number of columns the width follows the content too, else it decides how many there are.
      const width = s.columns ? used + s.padLeft + s.padRight : node.width;
      node.setSize(width, Math.max(0, rows * (cellHeight + s.gapY) - s.gapY) + s.padTop + s.padBottom);
    }
    const { x, y, width, height } = node.box;
    const start = x + s.padLeft + offset(s.align, width - s.padLeft - s.padRight - used);
    for (const [i, child] of children.entries()) {
      const size = sizes[i]!;
      const left = start + (i % columns) * (cellWidth + s.gapX) + (cellWidth - size.width) / 2;
      const top = y + height - s.padTop - Math.floor(i / columns) * (cellHeight + s.gapY) - (cellHeight - size.height) / 2;
      place(child, left, top);
    }
  }
}

const shownSize = (node: Node) => ({ width: node.width * Math.abs(node.scaleX), height: node.height * Math.abs(node.scaleY) });

const offset = (align: LayoutAlign, room: number): number => (align === "start" ? 0 : align === "end" ? room : room / 2);

/** Puts the node's upper left corner at a place in its parent's space. */
function place(node: Node, left: number, top: number): void {
  const { width, height } = shownSize(node);
  node.setPosition(left + width * node.anchorX, top - height * (1 - node.anchorY));
}
