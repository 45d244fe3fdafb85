import { type Tile, GRID_WIDTH, GRID_HEIGHT } from "#battle/grid";
import { MapUtil } from "#battle/map_util";
import { TouchEvent, type Touch } from "#engine/input/touch";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";

/** What a finger can do to a layout. */
export interface Editable {
  /** The wall brush is on. */
  readonly palaceWalling: boolean;
  /** False when the stroke can't go on. */
  paintWall(tile: Tile): boolean;
  endStroke(): void;
  /** Picks up what lies there; false when nothing is held then. */
  pickAt(point: Vec2): boolean;
  /** False when the held piece would leave the defence area. */
  moveBy(cols: number, rows: number): boolean;
}

/** Turns the first finger on the map into strokes of the wall brush and steps of the held piece. */
export class LayoutTouches {
  private touch?: Touch;
  private isPainting = false;
  private isDragging = false;
  /** The way of the finger that has not become steps yet. */
  private moveDiffSum: Vec2 = { x: 0, y: 0 };
  private last: Vec2 = { x: 0, y: 0 };

  constructor(
    private readonly node: Node,
    private readonly layer: Editable,
  ) {}

  listen(on: boolean): void {
    const set = on ? "on" : "off";
    this.node[set](TouchEvent.START, this.onStart, this);
    this.node[set](TouchEvent.MOVE, this.onMove, this);
    this.node[set](TouchEvent.END, this.onEnd, this);
    this.node[set](TouchEvent.CANCEL, this.onEnd, this);
    this.touch = undefined;
  }

  private onStart(touch: Touch): void {
    if (this.touch && this.touch.id !== touch.id) return;
    this.touch = touch;
    this.last = this.node.toLocal(touch.location);
    this.moveDiffSum = { x: 0, y: 0 };
    const { palaceWalling } = this.layer;
    this.isPainting = palaceWalling && this.layer.paintWall(MapUtil.xy2rowCol(this.last));
    this.isDragging = !palaceWalling && this.layer.pickAt(this.last);
  }

  private onMove(touch: Touch): void {
    if (touch !== this.touch) return;
    const [from, to] = [this.last, this.node.toLocal(touch.location)];
    const way = { x: to.x - from.x, y: to.y - from.y };
    this.last = to;
    if (this.isPainting) this.sweep(from, way);
    else if (this.isDragging) this.drag(way);
  }

  private onEnd(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = undefined;
    if (this.layer.palaceWalling) this.layer.endStroke();
  }

  /** A quick finger passes tiles between two events; they get their walls too. */
  private sweep(from: Vec2, way: Vec2): void {
    const steps = Math.ceil(Math.max(Math.abs(way.x) / GRID_WIDTH, Math.abs(way.y) / GRID_HEIGHT));
    for (let i = 1; i <= steps && this.isPainting; i++)
      this.isPainting = this.layer.paintWall(MapUtil.xy2rowCol(from.x + (way.x * i) / steps, from.y + (way.y * i) / steps));
  }

  private drag(way: Vec2): void {
    const sum = this.moveDiffSum;
    sum.x += way.x;
    sum.y += way.y;
    const [cols, rows] = [Math.trunc(sum.x / GRID_WIDTH), Math.trunc(sum.y / GRID_HEIGHT)];
    if ((cols || rows) && this.layer.moveBy(cols, rows)) this.moveDiffSum = { x: sum.x % GRID_WIDTH, y: sum.y % GRID_HEIGHT };
  }
}
