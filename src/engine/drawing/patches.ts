import type { BoundsData, Texture } from "pixi.js";
import type { Borders } from "../assets/assets";
import type { Patches } from "./picture";

/** Collects rectangles and fans of one texture; coordinates in the texture are in its design units. */
class PatchList {
  private readonly positions: number[] = [];
  private readonly uvs: number[] = [];
  private readonly indices: number[] = [];
  private readonly u: (x: number) => number;
  private readonly v: (y: number) => number;

  constructor(texture: Texture) {
    const { uvs, orig, trim } = texture;
    // What was trimmed off is not in the atlas: nothing but the frame's edge lies there.
    const share = (at: number, start: number, size: number) => Math.max(0, Math.min(1, (at - start) / (size || 1)));
    this.u = (x) => uvs.x0 + (uvs.x2 - uvs.x0) * share(x, trim?.x ?? 0, trim?.width ?? orig.width);
    this.v = (y) => uvs.y0 + (uvs.y2 - uvs.y0) * share(y, trim?.y ?? 0, trim?.height ?? orig.height);
  }

  corner(x: number, y: number, textureX: number, textureY: number): number {
    this.positions.push(x, y);
    this.uvs.push(this.u(textureX), this.v(textureY));
    return this.positions.length / 2 - 1;
  }

  rect(to: BoundsData, from: BoundsData): void {
    const a = this.corner(to.minX, to.minY, from.minX, from.minY);
    this.corner(to.maxX, to.minY, from.maxX, from.minY);
    this.corner(to.maxX, to.maxY, from.maxX, from.maxY);
    this.corner(to.minX, to.maxY, from.minX, from.maxY);
    this.indices.push(a, a + 1, a + 2, a, a + 2, a + 3);
  }

  triangle(a: number, b: number, c: number): void {
    this.indices.push(a, b, c);
  }

  done(): Patches {
    return { positions: new Float32Array(this.positions), uvs: new Float32Array(this.uvs), indices: new Uint16Array(this.indices) };
  }
}

/** Nine patches: corners keep their size, edges and the middle stretch. A box smaller than the corners shrinks them. */
export function slicedPatches(texture: Texture, box: BoundsData, borders: Borders): Patches {
  const list = new PatchList(texture);
  const { width, height } = texture.orig;
  const w = box.maxX - box.minX;
  const h = box.maxY - box.minY;
  const shrinkX = Math.min(1, w / (borders.left + borders.right || 1));
  const shrinkY = Math.min(1, h / (borders.top + borders.bottom || 1));
  const xs = [box.minX, box.minX + borders.left * shrinkX, box.maxX - borders.right * shrinkX, box.maxX];
  const ys = [box.minY, box.minY + borders.top * shrinkY, box.maxY - borders.bottom * shrinkY, box.maxY];
  const us = [0, borders.left, width - borders.right, width];
  const vs = [0, borders.top, height - borders.bottom, height];
  for (let row = 0; row < 4; row++) for (let column = 0; column < 4; column++) list.corner(xs[column]!, ys[row]!, us[column]!, vs[row]!);
  for (let row = 0; row < 3; row++)
    for (let column = 0; column < 3; column++) {
      const a = row * 4 + column;
      list.triangle(a, a + 1, a + 5);
      list.triangle(a, a + 5, a + 4);
    }
  return list.done();
}

/** More tiles than this are a mistake in a size, and would take the memory of a whole screen. */
const MOST_TILES = 4000;

/** The picture again and again from the upper left corner, the last ones cut. */
export function tiledPatches(texture: Texture, box: BoundsData): Patches {
  const list = new PatchList(texture);
  const { width, height } = texture.orig;
  const tiles = (room: number, size: number, most: number) => Math.max(1, Math.min(Math.ceil(room / (size || 1)), most));
  const columns = tiles(box.maxX - box.minX, width, MOST_TILES);
  const rows = tiles(box.maxY - box.minY, height, Math.floor(MOST_TILES / columns));
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      const minX = box.minX + column * width;
      const minY = box.minY + row * height;
      const maxX = Math.min(minX + width, box.maxX);
      const maxY = Math.min(minY + height, box.maxY);
      list.rect({ minX, minY, maxX, maxY }, { minX: 0, minY: 0, maxX: maxX - minX, maxY: maxY - minY });
    }
  return list.done();
}

export type FillKind = "horizontal" | "vertical" | "radial";

/**
 * A part of the picture: from `start` on, `range` of it, both shares of the whole. Horizontal starts at the left,
 * vertical at the bottom, radial at the right, counter-clockwise; a negative range runs the other way.
 */
export function filledPatches(texture: Texture, box: BoundsData, fill: { kind: FillKind; start: number; range: number }): Patches {
  const list = new PatchList(texture);
  const { width, height } = texture.orig;
  const place = (x: number, y: number): [number, number, number, number] => [
    box.minX + x * (box.maxX - box.minX),
    box.minY + y * (box.maxY - box.minY),
    x * width,
    y * height,
  ];
  if (fill.kind !== "radial") {
    const low = Math.max(0, Math.min(fill.start, fill.start + fill.range));
    const high = Math.min(1, Math.max(fill.start, fill.start + fill.range));
    const [minX, maxX, minY, maxY] = fill.kind === "horizontal" ? [low, high, 0, 1] : [0, 1, 1 - high, 1 - low];
    const [x0, y0, u0, v0] = place(minX!, minY!);
    const [x1, y1, u1, v1] = place(Math.max(minX!, maxX!), Math.max(minY!, maxY!));
    list.rect({ minX: x0, minY: y0, maxX: x1, maxY: y1 }, { minX: u0, minY: v0, maxX: u1, maxY: v1 });
    return list.done();
  }
  const range = Math.max(-1, Math.min(1, fill.range));
  const from = Math.min(fill.start, fill.start + range);
  const to = from + Math.abs(range);
  // The edge's corners lie at the odd eighths; between two of them the outline is straight. Always seven spokes, so that
  // a running fill needs no other room from frame to frame.
  const turns = [from];
  for (let eighth = Math.floor(from * 4 - 0.5) + 1; turns.length < 6; eighth++) turns.push(Math.min(to, (eighth + 0.5) / 4));
  turns.push(to);
  const middle = list.corner(...place(0.5, 0.5));
  let last = -1;
  for (const turn of turns) {
    const angle = turn * Math.PI * 2;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const reach = 0.5 / Math.max(Math.abs(cos), Math.abs(sin));
    const corner = list.corner(...place(0.5 + cos * reach, 0.5 - sin * reach));
    if (last >= 0) list.triangle(middle, corner, last);
    last = corner;
  }
  return list.done();
}

const ELLIPSE_CORNERS = 48;

/** The ellipse that touches the box's edges, in the colour of the texture's middle. */
export function ellipsePatches(texture: Texture, box: BoundsData): Patches {
  const list = new PatchList(texture);
  const { width, height } = texture.orig;
  const corner = (x: number, y: number) =>
    list.corner(box.minX + (0.5 + x / 2) * (box.maxX - box.minX), box.minY + (0.5 + y / 2) * (box.maxY - box.minY), width / 2, height / 2);
  const middle = corner(0, 0);
  for (let i = 0; i <= ELLIPSE_CORNERS; i++) {
    const angle = (i / ELLIPSE_CORNERS) * Math.PI * 2;
    const at = corner(Math.cos(angle), Math.sin(angle));
    if (i) list.triangle(middle, at - 1, at);
  }
  return list.done();
}
