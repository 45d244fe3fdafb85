/** Rendered pixels to WebP files. */
import type { Placed } from "./pack";

/** RGBA bytes with colours multiplied by their alpha, as the renderer gives them. */
export interface Pixels {
  pixels: Uint8Array;
  width: number;
  height: number;
}

const QUALITY = 85;
/** For backgrounds, whose wide skies would show blots; being smooth, they stay small all the same. */
export const SKY_QUALITY = 94;
/** For the parts of moving figures, whose ink hides what their colours lose. */
export const FIGURE_QUALITY = 78;
/** Stands in the cache's keys: change it with anything below that changes the files. */
export const ENCODING = `webp ${QUALITY} a`;

/** With `exact` no detail is given up: stretching would blow the encoder's noise up to streaks and blots. */
export async function encodeWebp({ pixels, width, height }: Pixels, exact: boolean, quality = QUALITY): Promise<Buffer> {
  // Loaded late: most builds find every picture in the cache.
  const { default: sharp } = await import("sharp");
  const plain = unmultiplied(pixels);
  if (!exact) bleed(plain, width);
  return sharp(plain, { raw: { width, height, channels: 4 } })
    .webp(exact ? { lossless: true } : { quality, smartSubsample: true, alphaQuality: 100, effort: 5 })
    .toBuffer();
}

/** Repeats each frame's outermost pixels around it, so that a stretched or tiled frame doesn't fade at its edges. */
export function extrude({ pixels, width }: Pixels, boxes: readonly Placed[], by: number): void {
  const copy = (to: number, from: number, count: number) => pixels.copyWithin(to * 4, from * 4, (from + count) * 4);
  for (const box of boxes) {
    const first = box.y * width + box.x;
    const last = first + (box.height - 1) * width;
    for (let row = first; row <= last; row += width) {
      for (let i = 1; i <= by; i++) {
        copy(row - i, row, 1);
        copy(row + box.width - 1 + i, row + box.width - 1, 1);
      }
    }
    for (let i = 1; i <= by; i++) {
      copy(first - by - i * width, first - by, box.width + 2 * by);
      copy(last - by + i * width, last - by, box.width + 2 * by);
    }
  }
}

function unmultiplied(pixels: Uint8Array): Uint8ClampedArray {
  const plain = new Uint8ClampedArray(pixels);
  for (let p = 0; p < plain.length; p += 4) {
    const alpha = plain[p + 3]!;
    if (alpha && alpha < 255) for (let c = p; c < p + 3; c++) plain[c] = (plain[c]! * 255) / alpha;
  }
  return plain;
}

/** Clear pixels take their neighbours' colour; the encoder mixes neighbours, and their black would give dark fringes. */
function bleed(plain: Uint8ClampedArray, width: number): void {
  const colours = new Uint32Array(plain.buffer);
  /** A rim of clear pixels on all sides spares the question whether a neighbour exists. */
  const known = new Uint8Array(colours.length + 2 * width);
  for (let i = 0; i < colours.length; i++) if (colours[i]! >>> 24) known[i + width] = 1;
  const neighbour = (at: number): number =>
    known[at - 1] ? at - 1 : known[at + 1] ? at + 1 : known[at - width] ? at - width : known[at + width] ? at + width : 0;
  for (let round = 0; round < 3; round++) {
    const reached: number[] = [];
    for (let at = width; at < known.length - width; at++) {
      if (known[at]) continue;
      const from = neighbour(at);
      if (!from) continue;
      colours[at - width] = colours[from - width]! & 0xffffff;
      reached.push(at);
    }
    for (const at of reached) known[at] = 1;
  }
}
