import { Button, ButtonEvent } from "../input/button";
import { component, nameOfComponent } from "../scene/component";
import type { Vec2 } from "../scene/geometry";
import { type Cell, type CellTemplate, keepTemplate, listCell, makeCell, releaseTemplate, templateSize } from "./list_cell";
import { ListLines } from "./list_lines";
import type { Node } from "../scene/node";
import { ScrollView } from "./scroll_view";

export type { CellTemplate, ListCell } from "./list_cell";

/** Seconds that a page takes to snap over its own length. */
const SNAP_TIME = 0.5;

/**
 * Shows any number of rows with only as many cells as are visible. The cells are the children of "view/content", in the
 * order of the rows; they are reused for other rows while scrolling. Nearly every screen fills one or more:
 * `list.onRender = (cell, index) => ...; list.count = rows.length`.
 */
@component("List")
export class List extends ScrollView {
  static override copied = [
    ...["template", "direction", "columns", "gapX", "gapY", "padTop", "padBottom", "padLeft", "padRight"],
    ...["select", "repeatSelect", "page"],
  ];

  /** Fills a cell with the row of this index. */
  onRender: ((cell: Node, index: number) => void) | null = null;
  /**
   * Told of each selection: the cell (null when it isn't shown or nothing is selected), its index (-1 for none), the
   * index selected before (absent when there was none) and whether a tap chose it.
   */
  onSelect: ((cell: Node | null, index: number, previous: number | undefined, byTouch: boolean) => void) | null = null;
  /** Told where a list with pages came to rest after a swipe. */
  onPage: ((index: number) => void) | null = null;
  /** Chooses the template for each row; without it all rows use `template`. */
  templateFor: ((index: number) => CellTemplate) | null = null;

  /** Cells side by side across the way; 0 is as many as fit. */
  columns = 1;
  gapX = 0;
  gapY = 0;
  padTop = 0;
  padBottom = 0;
  padLeft = 0;
  padRight = 0;
  /** "auto" selects as soon as `onSelect` is set or something was selected in code. */
  select: "auto" | "none" | "single" = "auto";
  /** Selecting the selected row again, by tap or in code, runs `onSelect` again. */
  repeatSelect = false;
  /** Comes to rest on whole rows (pages) after a swipe. */
  page = false;

  private _template: CellTemplate | null = null;
  private readonly ownTemplates = new Set<CellTemplate>();
  private _direction: "vertical" | "horizontal" = "vertical";
  private _count = 0;
  private _selected = -1;
  private everSelected = false;
  private lines = new ListLines(0, 0);
  private readonly shown = new Map<number, Cell>();
  private spare: Cell[] = [];
  private round = 0;
  /** The rows wait to be drawn until the list is active. */
  private stale = false;
  private filling = false;
  private again = false;
  private seen: Vec2 = { x: 0, y: 0 };
  private awaited: number | null = null;
  private snapping: number | null = null;

  // --- rows ---------------------------------------------------------------------------------------------------------

  /**
   * The number of rows. Setting it draws every visible cell before the setter returns, also when the number is the same;
   * the scroll position stays, and so does the selection while its row exists. A list that isn't active in the scene draws when it becomes so.
   */
  get count(): number {
    return this._count;
  }
  set count(count: number) {
    this._count = Math.max(0, Math.floor(count) || 0);
    if (this._selected >= this._count) this._selected = -1;
    this.fill(true);
  }

  get direction(): "vertical" | "horizontal" {
    return this._direction;
  }
  set direction(direction: "vertical" | "horizontal") {
    this._direction = direction;
    this.vertical = direction === "vertical";
    this.horizontal = !this.vertical;
  }

  /** What cells are made from; a change takes effect with the next `count` or `refresh`. */
  get template(): CellTemplate | null {
    return this._template;
  }
  set template(template: CellTemplate | null) {
    if (template === this._template) return;
    this._template = template;
    this.lines = new ListLines(0, 0);
    if (template && !this.ownTemplates.has(template) && keepTemplate(template, this.node)) this.ownTemplates.add(template);
  }

  /** The template's size, for screens that compute their own from it. */
  get cellWidth(): number {
    return this._template ? templateSize(this._template).x : 0;
  }
  get cellHeight(): number {
    return this._template ? templateSize(this._template).y : 0;
  }

  /** The cell that shows a row, or null when the row isn't visible. */
  cellAt(index: number): Node | null {
    return this.shown.get(index)?.node ?? null;
  }

  /** The row that a cell shows, or -1. */
  indexOf(cell: Node): number {
    return this.find(cell)?.index ?? -1;
  }

  /** The visible cells in the order of their rows. */
  get cells(): Node[] {
    return [...this.shown.values()].sort((a, b) => a.index - b.index).map((cell) => cell.node);
  }

  /** Draws the cell of one row again if it is shown, or all visible ones. */
  refresh(index?: number): void {
    if (index === undefined) return this.fill(true);
    const cell = this.shown.get(index);
    if (!cell) return;
    if (this.active) this.render(cell);
    this.fill(!this.active);
  }

  /** Takes over the size that a cell has got after it was drawn; the rows after it move. */
  remeasure(_cell?: Node): void {
    // A cell that grows while it is drawn is measured afterwards anyway.
    if (!this.filling) this.fill(false);
  }

  /** Takes a cell's row out, as after the cell's own vanishing animation: the count drops and the rows after it move up. */
  removeCell(node: Node): void {
    const cell = this.find(node);
    if (!cell) return;
    const { index } = cell;
    this.shown.delete(index);
    // Its animation has bent it out of shape: it isn't used again.
    node.removeFromParent();
    node.destroy();
    if (this.perLine === 1) this.lines.remove(index);
    if (this._selected === index) this._selected = -1;
    else if (this._selected > index) this._selected--;
    this.count = this._count - 1;
  }

  // --- selection ----------------------------------------------------------------------------------------------------

  /**
   * The selected row, -1 for none. Setting it marks the cells and runs `onSelect` at once; the same row again does so
   * only with `repeatSelect`. The handler may refuse by setting the previous one back. Rows that don't exist are ignored.
   */
  get selectedIndex(): number {
    return this._selected;
  }
  set selectedIndex(index: number) {
    this.choose(index, false);
  }

  /** Moves the selection and its marks without running `onSelect`. Set `count` first: rows that don't exist are ignored. */
  selectSilently(index: number): void {
    if (index >= this._count) return;
    const before = this.shown.get(this._selected);
    this._selected = Math.max(-1, index);
    this.everSelected ||= index >= 0;
    const now = this.shown.get(index);
    if (now) this.mark(now);
    if (before && before !== now) this.mark(before);
  }

  private choose(index: number, byTouch: boolean): void {
    if (index >= this._count || (index === this._selected && !this.repeatSelect)) return;
    const previous = this._selected < 0 ? undefined : this._selected;
    this.selectSilently(index);
    this.onSelect?.(this.cellAt(index), this._selected, previous, byTouch);
  }

  private mark(cell: Cell): void {
    const item = listCell(cell.node);
    if (item && this.selects) item.selected = cell.index === this._selected;
  }

  private get selects(): boolean {
    return this.select === "single" || (this.select === "auto" && (!!this.onSelect || this.everSelected));
  }

  // --- scrolling ----------------------------------------------------------------------------------------------------

  /** Brings a row to the start of the view (as far as the end allows), at once or over a time in seconds. */
  scrollTo(index: number, seconds = 0): void {
    if (!this.active) {
      this.awaited = index;
      return;
    }
    this.snapping = null;
    this.glideTo(() => this.placeOf(index), seconds);
  }

  /** Pages rest on whole rows, which a wheel doesn't know of. */
  override scrollBy(way: number): boolean {
    return !this.page && super.scrollBy(way);
  }

  private placeOf(index: number): Partial<Vec2> {
    const line = Math.floor(Math.max(0, Math.min(index, this._count - 1)) / this.perLine);
    const at = this.lines.start(line);
    return this.vertical ? { y: at } : { x: at };
  }

  private get scrolled(): number {
    return this.vertical ? this.scrollY : this.scrollX;
  }

  protected override onMoved(): void {
    if (!this.filling) this.fill(false);
  }

  protected override onReleased(): void {
    this.snapping = null;
    if (!this.page) return;
    const step = this.lines.size + this.lines.gap;
    if (!step || !this._count) return;
    const at = this.scrolled;
    const target = Math.min(Math.max(0, Math.ceil(at / step - 0.5)), this.lines.count - 1);
    this.glideTo(() => this.placeOf(target * this.perLine), Math.max(1e-3, (SNAP_TIME * Math.abs(target * step - at)) / step));
    this.snapping = target * this.perLine;
  }

  protected override onRest(): void {
    const target = this.snapping;
    this.snapping = null;
    if (target !== null) this.onPage?.(target);
  }

  // --- life ---------------------------------------------------------------------------------------------------------

  override onEnable(): void {
    super.onEnable();
    this.fill(this.stale);
    if (this.awaited !== null) this.scrollTo(this.awaited);
    this.awaited = null;
  }

  override lateUpdate(): void {
    // The content may have been moved by a tween or by the screen's own code.
    const { content } = this;
    if (content && (content.x !== this.seen.x || content.y !== this.seen.y)) this.fill(false);
  }

  override onDetach(): void {
    super.onDetach();
    for (const cell of this.spare) cell.node.destroy();
    this.spare = [];
    for (const template of this.ownTemplates) releaseTemplate(template);
    this.ownTemplates.clear();
  }

  protected override onResized(): void {
    super.onResized();
    this.fill(false);
  }

  protected override onContentResized(): void {
    if (!this.filling) super.onContentResized();
  }

  // --- cells --------------------------------------------------------------------------------------------------------

  private get active(): boolean {
    return this.node.activeInHierarchy;
  }

  /** The space for cells across the way. */
  private get breadth(): number {
    const { view } = this;
    return this.vertical ? (view?.width ?? 0) - this.padLeft - this.padRight : (view?.height ?? 0) - this.padTop - this.padBottom;
  }

  private get perLine(): number {
    if (this.columns > 0) return this.columns;
    const size = this.vertical ? this.cellWidth : this.cellHeight;
    const gap = this.vertical ? this.gapX : this.gapY;
    return Math.max(1, Math.floor((this.breadth + gap) / (size + gap || 1) + 1e-6));
  }

  /** Makes the visible cells the right ones; with `redraw` all of them are rendered anew. */
  private fill(redraw: boolean): void {
    if (!this.active || !this.node.isValid) {
      this.stale ||= redraw;
      return;
    }
    if (redraw) this.round++;
    // A render handler that changes the list is heard when the running round is over.
    this.again = true;
    if (this.filling || !this.prepare()) return;
    this.stale = false;
    this.filling = true;
    try {
      for (let round = 0; this.again && round < 100; round++) {
        this.again = false;
        this.arrange();
      }
    } finally {
      this.filling = false;
      this.again = false;
    }
    if (!this.busy) this.settle();
    this.seen = { x: this.content!.x, y: this.content!.y };
  }

  /** One round: cells for the visible rows, rendered where needed and measured. Asks for another one when sizes changed. */
  private arrange(): void {
    const perLine = this.perLine;
    this.measureTemplate(perLine);
    const { lines } = this;
    const [first, last] = this.visibleLines();
    const from = first * perLine;
    const to = Math.min(this._count, (last + 1) * perLine);
    // The first line that was there before keeps its place on the screen when sizes above it turn out to be different.
    let anchor = first;
    while (anchor <= last && !this.shown.has(anchor * perLine)) anchor++;
    if (anchor > last) anchor = first;
    const anchored = lines.start(anchor);

    const fresh = this.takeCells(from, to);
    for (const cell of this.spare) if (cell.node.parent) cell.node.removeFromParent();
    this.order(from, to, fresh);
    for (let index = from; index < to; index++) this.put(this.shown.get(index)!, perLine);
    for (let index = from; index < to; index++) {
      const cell = this.shown.get(index);
      if (cell && (fresh.has(cell) || cell.round !== this.round)) this.render(cell);
      if (this.again) return;
    }

    let changed = false;
    for (let line = first; line * perLine < to; line++) {
      let size = 0;
      for (let index = line * perLine; index < Math.min(to, (line + 1) * perLine); index++) {
        const cell = this.shown.get(index)!;
        size = Math.max(size, this.vertical ? cell.node.height * cell.scale.y : cell.node.width * cell.scale.x);
      }
      if (lines.measure(line, size)) changed = true;
    }
    if (!changed) {
      for (let index = from; index < to; index++) this.put(this.shown.get(index)!, perLine);
      return;
    }
    this.again = true;
    const moved = lines.start(anchor) - anchored;
    if (moved) this.shift(this.vertical ? 0 : moved, this.vertical ? moved : 0);
    this.sizeContent();
  }

  private measureTemplate(perLine: number): void {
    const template = this._template ?? (this._count ? this.templateFor?.(0) : null);
    if (!template && this._count)
      throw new Error(`${nameOfComponent(this)} "${this.node.name}" has no template: give it a child or a prefab as its cell`);
    const size = template ? templateSize(template) : { x: 0, y: 0 };
    const main = this.vertical ? size.y : size.x;
    const gap = this.vertical ? this.gapY : this.gapX;
    if (main !== this.lines.size || gap !== this.lines.gap) this.lines = new ListLines(main, gap);
    this.lines.count = Math.ceil(this._count / perLine);
    this.sizeContent();
  }

  private sizeContent(): void {
    const { scrollX, scrollY } = this;
    const { length } = this.lines;
    const view = this.view!;
    if (this.vertical) this.content!.setSize(view.width, length && length + this.padTop + this.padBottom);
    else this.content!.setSize(length && length + this.padLeft + this.padRight, view.height);
    // With an anchor in its middle the content would have moved.
    this.place(scrollX, scrollY);
    if (!this.busy) this.settle();
  }

  private visibleLines(): [first: number, last: number] {
    const { lines } = this;
    const view = this.view!;
    const room = this.vertical ? view.height : view.width;
    const at = this.scrolled - (this.vertical ? this.padTop : this.padLeft);
    if (!lines.count || room <= 0) return [0, -1];
    // A line without any size counts as a unit high, so that it can grow again.
    const end = (line: number): number => lines.start(line) + Math.max(1, lines.sizeOf(line));
    let first = lines.lineAt(at);
    while (first < lines.count && end(first) <= at) first++;
    let last = lines.lineAt(at + room);
    while (last >= first && lines.start(last) >= at + room) last--;
    return [first, last];
  }

  /** Gives every row of the range a cell: the one it has, one that went out of sight, or a new one. */
  private takeCells(from: number, to: number): Set<Cell> {
    for (const [index, cell] of this.shown) {
      if (index >= from && index < to && cell.node.isValid && cell.template === this.templateOf(index)) continue;
      this.shown.delete(index);
      if (cell.node.isValid) this.spare.push(cell);
    }
    const fresh = new Set<Cell>();
    for (let index = from; index < to; index++) {
      if (this.shown.has(index)) continue;
      const template = this.templateOf(index);
      const at = this.spare.findLastIndex((cell) => cell.template === template);
      const cell = at < 0 ? makeCell(template) : this.spare.splice(at, 1)[0]!;
      if (cell.index >= 0) for (const view of cell.inner) view.rewind();
      cell.index = index;
      cell.at = null;
      this.shown.set(index, cell);
      fresh.add(cell);
    }
    return fresh;
  }

  private templateOf(index: number): CellTemplate {
    return this.templateFor?.(index) ?? this._template!;
  }

  /** Brings the content's children into the order of the rows, with as few moves as scrolling needs. */
  private order(from: number, to: number, fresh: Set<Cell>): void {
    const content = this.content!;
    const { children } = content;
    // Cells that went out of sight at the start and come back at the end are the first children now.
    const leading = children.findIndex((node) => !fresh.has(this.find(node)!));
    for (let i = 0; i < leading; i++) content.addChild(children[0]!, children.length - 1);
    for (let index = from; index < to; index++) {
      const { node } = this.shown.get(index)!;
      if (children[index - from] !== node) content.addChild(node, index - from);
    }
  }

  private put(cell: Cell, perLine: number): void {
    const { node, scale, index } = cell;
    const content = this.content!;
    const width = node.width * scale.x;
    const height = node.height * scale.y;
    const line = this.lines.start(Math.floor(index / perLine));
    const across = this.across(index % perLine, perLine, this.vertical ? width : height);
    const left = this.vertical ? this.padLeft + across : this.padLeft + line;
    const down = this.vertical ? this.padTop + line : this.padTop + across;
    const { box } = content;
    const x = box.x + left + node.anchorX * width;
    const y = box.y + box.height - down - (1 - node.anchorY) * height;
    if (cell.at?.x === x && cell.at.y === y) return;
    cell.at = { x, y };
    node.setPosition(x, y);
  }

  /** Where a cell begins across the way; the cells of a line stand in the middle together. */
  private across(column: number, perLine: number, own: number): number {
    if (perLine === 1) return (this.breadth - own) / 2;
    const size = this.vertical ? this.cellWidth : this.cellHeight;
    const gap = this.vertical ? this.gapX : this.gapY;
    return (this.breadth - perLine * (size + gap) + gap) / 2 + column * (size + gap);
  }

  private render(cell: Cell): void {
    cell.round = this.round;
    const { node, index } = cell;
    if (!cell.tappable && this.selects) this.makeTappable(cell);
    this.introduce(cell);
    try {
      this.onRender?.(node, index);
    } catch (error) {
      console.error(`Rendering row ${index} of "${this.node.name}" failed:`, error);
    }
    // The handler may have given the cell its component only now.
    this.introduce(cell);
    this.mark(cell);
  }

  private introduce(cell: Cell): void {
    const item = listCell(cell.node);
    if (!item) return;
    item.ownerList = this;
    item.listId = cell.index;
    if (cell.registered) return;
    cell.registered = true;
    item._registerEvent?.();
  }

  private makeTappable(cell: Cell): void {
    cell.tappable = true;
    if (!cell.node.getComponent(Button)) cell.node.addComponent(Button).zoom = 1;
    cell.node.on(ButtonEvent.CLICK, () => {
      if (this.selects) this.choose(cell.index, true);
    });
  }

  private find(node: Node): Cell | undefined {
    for (const cell of this.shown.values()) if (cell.node === node) return cell;
    return undefined;
  }
}
