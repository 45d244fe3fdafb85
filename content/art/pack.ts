/** Places frames on an atlas page. Sizes are pixels. */
export interface Box {
  name: string;
  width: number;
  height: number;
}

export interface Placed extends Box {
  x: number;
  y: number;
}

export interface Page {
  width: number;
  height: number;
  boxes: Placed[];
}

/** Rows of falling height; the page width that wastes the least area wins. Nothing when no page holds them all. */
export function pack(boxes: readonly Box[], { max = 4096, padding = 2 } = {}): Page | undefined {
  const sorted = [...boxes].sort((a, b) => b.height - a.height || b.width - a.width || (a.name < b.name ? -1 : 1));
  let best: Page | undefined;
  for (let width = 64; width <= max; width += width < 1024 ? 64 : 256) {
    const page = packRows(sorted, width, padding);
    if (page && page.height <= max && (!best || cost(page) < cost(best))) best = page;
  }
  return best;
}

/** Area, with a slight dislike of long strips. */
function cost(page: Page): number {
  return page.width * page.height + 64 * Math.abs(page.width - page.height);
}

interface Row {
  y: number;
  height: number;
  x: number;
}

function packRows(sorted: readonly Box[], width: number, padding: number): Page | undefined {
  const rows: Row[] = [];
  const placed: Placed[] = [];
  let bottom = padding;
  for (const box of sorted) {
    if (box.width + 2 * padding > width) return undefined;
    let row = rows.find((r) => r.x + box.width + padding <= width && box.height <= r.height);
    if (!row) {
      row = { y: bottom, height: box.height, x: padding };
      rows.push(row);
      bottom += box.height + padding;
    }
    placed.push({ ...box, x: row.x, y: row.y });
    row.x += box.width + padding;
  }
  return { width, height: bottom, boxes: placed };
}
