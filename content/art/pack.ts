/** Places frames on atlas pages. Sizes are pixels. */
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

/** A page is fetched as a whole, so it stays small; only a frame that is larger itself gets a larger one. */
const SIDE = 1024;
/** The longest side that every graphics card takes. */
const LONGEST = 4096;

/** Fills one page after the other in the order of the boxes, since neighbours in a recipe tend to be shown together. */
export function packPages(boxes: readonly Box[], padding: number): Page[] {
  const pages: Page[] = [];
  for (let rest = boxes; rest.length;) {
    let page = pack(rest, SIDE, padding);
    // The most boxes that fit, by halving.
    for (let [fit, over] = [0, page ? 0 : rest.length]; over - fit > 1;) {
      const count = (fit + over) >> 1;
      const tried = pack(rest.slice(0, count), SIDE, padding);
      if (tried) [page, fit] = [tried, count];
      else over = count;
    }
    page ??= pack(rest.slice(0, 1), LONGEST, padding);
    if (!page) throw new Error(`The frame "${rest[0]!.name}" is larger than ${LONGEST} pixels: draw it smaller, or in pieces`);
    pages.push(page);
    rest = rest.slice(page.boxes.length);
  }
  return pages;
}

/** Rows of falling height; the page width that wastes the least area wins. Nothing when no page holds them all. */
function pack(boxes: readonly Box[], max: number, padding: number): Page | undefined {
  const sorted = [...boxes].sort((a, b) => b.height - a.height || b.width - a.width || (a.name < b.name ? -1 : 1));
  let best: Page | undefined;
  for (let width = 64; width <= max; width += 64) {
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
