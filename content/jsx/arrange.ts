import type { NodeData } from "#engine/scene/prefab";
import { fail } from "../errors";
import type { ArrangeProps, GridProps } from "./types";

/** Children that keep their own place inside a row, column or grid. */
export const freeNodes = new WeakSet<NodeData>();

interface Box {
  node: NodeData;
  w: number;
  h: number;
}

function boxes(parent: string, kids: NodeData[]): Box[] {
  return kids
    .filter((kid) => !freeNodes.has(kid))
    .map((node) => {
      if (node.w === undefined || node.h === undefined) {
        fail(`<${parent}>`, `the size of its child "${node.name}" is unknown: give it w and h (or free)`);
      }
      return { node, w: node.w! * Math.abs(node.sx ?? 1), h: node.h! * Math.abs(node.sy ?? 1) };
    });
}

function paddingOf({ padding = 0 }: ArrangeProps): { top: number; right: number; bottom: number; left: number } {
  if (typeof padding === "number") return { top: padding, right: padding, bottom: padding, left: padding };
  const [top, right, bottom = top, left = right] = padding;
  return { top, right, bottom, left };
}

const round = (value: number): number => Math.round(value * 100) / 100;

/** Puts a child's left upper corner at a place measured from its parent's left upper corner, plus its own x and y. */
function put({ node, w, h }: Box, left: number, top: number, parent: NodeData): void {
  const ax = (node.sx ?? 1) < 0 ? 1 - (node.ax ?? 0.5) : (node.ax ?? 0.5);
  const ay = (node.sy ?? 1) < 0 ? 1 - (node.ay ?? 0.5) : (node.ay ?? 0.5);
  node.x = round((node.x ?? 0) + left + w * ax - parent.w! * (parent.ax ?? 0.5));
  node.y = round((node.y ?? 0) - top - h * (1 - ay) + parent.h! * (1 - (parent.ay ?? 0.5)));
}

/** Computes the places of a row's or column's children, and the size it was not given. */
export function arrangeLine(node: NodeData, props: ArrangeProps, along: "row" | "column"): void {
  const items = boxes(along, node.kids ?? []);
  const pad = paddingOf(props);
  const [main, cross] = along === "row" ? (["w", "h"] as const) : (["h", "w"] as const);
  const [padMain, padCross] = along === "row" ? [pad.left + pad.right, pad.top + pad.bottom] : [pad.top + pad.bottom, pad.left + pad.right];
  const sum = items.reduce((total, item) => total + item[main], 0);
  let gap = props.gap ?? 0;
  const needed = sum + gap * Math.max(0, items.length - 1);
  node[main] ??= needed + padMain;
  node[cross] ??= Math.max(0, ...items.map((item) => item[cross])) + padCross;
  const spare = node[main]! - padMain - needed;
  if (spare < -0.5) {
    fail(
      `<${along} name="${node.name}">`,
      `its children need ${round(needed + padMain)} units but it has ${node[main]}: make it larger or them smaller`,
    );
  }
  let at = along === "row" ? pad.left : pad.top;
  const justify = props.justify ?? "start";
  if (justify === "center") at += spare / 2;
  if (justify === "end") at += spare;
  if (justify === "between" && items.length > 1) gap += spare / (items.length - 1);
  if (justify === "around") {
    at += spare / items.length / 2;
    gap += spare / items.length;
  }
  for (const item of items) {
    const room = node[cross]! - padCross - item[cross];
    const start = along === "row" ? pad.top : pad.left;
    const across = start + (props.align === "start" ? 0 : props.align === "end" ? room : room / 2);
    if (along === "row") put(item, at, across, node);
    else put(item, across, at, node);
    at += item[main] + gap;
  }
}

/** The same for a grid: equal cells as large as the largest child. */
export function arrangeGrid(node: NodeData, props: GridProps): void {
  const items = boxes("grid", node.kids ?? []);
  const pad = paddingOf(props);
  const gapX = props.gapX ?? props.gap ?? 0;
  const gapY = props.gapY ?? props.gap ?? 0;
  const cellW = Math.max(0, ...items.map((item) => item.w));
  const cellH = Math.max(0, ...items.map((item) => item.h));
  const columns = Math.max(1, props.columns);
  const rows = Math.ceil(items.length / columns);
  const needW = columns * cellW + (columns - 1) * gapX;
  const needH = rows * cellH + Math.max(0, rows - 1) * gapY;
  node.w ??= needW + pad.left + pad.right;
  node.h ??= needH + pad.top + pad.bottom;
  const spare = node.w - pad.left - pad.right - needW;
  const left = pad.left + (props.justify === "center" ? spare / 2 : props.justify === "end" ? spare : 0);
  items.forEach((item, index) => {
    const column = index % columns;
    const row = Math.floor(index / columns);
    const x = left + column * (cellW + gapX) + (cellW - item.w) / 2;
    put(item, x, pad.top + row * (cellH + gapY) + (cellH - item.h) / 2, node);
  });
}
