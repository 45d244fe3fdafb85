import type { List } from "#engine/lists/list";

/**
 * Fills a list and makes it as high as its lines, so that a growing dialog has no empty paper. Beyond `most` lines it
 * scrolls; half a line more shows that it does.
 */
export function fitList(list: List, count: number, most: number): void {
  const lines = Math.max(1, Math.ceil(count / list.columns));
  const step = list.cellHeight + list.gapY;
  list.node.height = list.padTop + (lines > most ? (most + 0.5) * step : lines * step - list.gapY + list.padBottom);
  list.count = count;
  list.scrollTo(0);
}
