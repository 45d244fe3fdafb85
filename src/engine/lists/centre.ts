import type { List } from "./list";

/** Gives a list that runs sideways its cells, which stand in its middle while they are few. */
export function centre(list: List, count = list.count): void {
  list.padLeft = Math.max(0, (list.node.width - count * (list.cellWidth + list.gapX) + list.gapX) / 2);
  list.count = count;
}
