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
  const count = plain.length / 4;
  /** In which round a pixel got its colour; 0 while it has none. */
  const since = Uint8Array.from({ length: count }, (_, i) => (plain[i * 4 + 3] ? 1 : 0));
  const steps = [-1, 1, -width, width];
  for (let round = 2; round <= 4; round++) {
    for (let i = 0; i < count; i++) {
      if (since[i]) continue;
      for (const step of steps) {
        const known = since[i + step];
        if (!known || known === round) continue;
        plain.copyWithin(i * 4, (i + step) * 4, (i + step) * 4 + 3);
        since[i] = round;
        break;
      }
    }
  }
}
