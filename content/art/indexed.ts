/** Cut-out pictures with a palette of 256 colours: a third of the size, and no difference that an eye finds. */
import { crc32, deflateSync } from "node:zlib";

interface Tone {
  /** Premultiplied red, green, blue, and alpha. */
  at: [number, number, number, number];
  count: number;
  index: number;
}

type Box = Tone[];

/** Pixels are RGBA bytes with colours multiplied by their alpha. */
export function indexedPng(pixels: Uint8Array, width: number, height: number): Buffer {
  const tones = new Map<number, Tone>();
  const keys = new Uint32Array(width * height);
  for (let i = 0, p = 0; i < keys.length; i++, p += 4) {
    const [r, g, b, a] = [pixels[p]!, pixels[p + 1]!, pixels[p + 2]!, pixels[p + 3]!];
    // Six bits of each colour and seven of alpha: finer steps can't be told apart.
    const key = a ? ((r >> 2) << 19) | ((g >> 2) << 13) | ((b >> 2) << 7) | (a >> 1) : 0;
    keys[i] = key;
    const tone = tones.get(key);
    if (!tone) tones.set(key, { at: [r, g, b, a], count: 1, index: 0 });
    else {
      tone.count++;
      for (const [c, value] of [r, g, b, a].entries()) tone.at[c]! += (value - tone.at[c]!) / tone.count;
    }
  }
  const palette = choose([...tones.values()]);
  const lookup = new Map([...tones].map(([key, tone]) => [key, tone.index]));
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0, i = 0; y < height; y++) for (let x = 0; x < width; x++, i++) rows[y * (width + 1) + x + 1] = lookup.get(keys[i]!)!;
  return png(rows, palette, width, height);
}

/** Cuts the colours into 256 groups, then lets each settle in the middle of what is nearest to it. */
function choose(tones: Tone[]): number[][] {
  // Rare tones count for more than their area: small bright parts keep their colour.
  for (const tone of tones) tone.count = Math.sqrt(tone.count);
  const boxes: { box: Box; error: number; axis: number; middle: number }[] = [measure(tones)];
  while (boxes.length < 256) {
    let worst = 0;
    for (let i = 1; i < boxes.length; i++) if (boxes[i]!.error > boxes[worst]!.error) worst = i;
    const { box, error, axis, middle } = boxes[worst]!;
    if (!error) break;
    boxes[worst] = measure(box.filter((tone) => tone.at[axis]! <= middle));
    boxes.push(measure(box.filter((tone) => tone.at[axis]! > middle)));
  }
  let centres = boxes.map(({ box }) => mean(box));
  for (let round = 0; round < 4; round++) {
    const groups: Box[] = centres.map(() => []);
    for (const tone of tones) {
      tone.index = nearest(tone.at, centres);
      groups[tone.index]!.push(tone);
    }
    if (round < 3) centres = groups.map((group, i) => (group.length ? mean(group) : centres[i]!));
  }
  return centres;
}

function mean(box: Box): number[] {
  let total = 0;
  const sum = [0, 0, 0, 0];
  for (const { at, count } of box) {
    total += count;
    for (let c = 0; c < 4; c++) sum[c]! += at[c]! * count;
  }
  return sum.map((value) => value / total);
}

function measure(box: Box): { box: Box; error: number; axis: number; middle: number } {
  const centre = mean(box);
  const spread = [0, 0, 0, 0];
  for (const { at, count } of box) for (let c = 0; c < 4; c++) spread[c]! += (at[c]! - centre[c]!) ** 2 * count;
  const axis = spread.indexOf(Math.max(...spread));
  return { box, error: box.length > 1 ? spread[axis]! : 0, axis, middle: centre[axis]! };
}

function nearest(at: readonly number[], centres: readonly number[][]): number {
  let [best, distance] = [0, Infinity];
  for (let i = 0; i < centres.length; i++) {
    const c = centres[i]!;
    const d = (at[0]! - c[0]!) ** 2 + (at[1]! - c[1]!) ** 2 + (at[2]! - c[2]!) ** 2 + (at[3]! - c[3]!) ** 2;
    if (d < distance) [best, distance] = [i, d];
  }
  return best;
}

function png(rows: Buffer, palette: readonly number[][], width: number, height: number): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3, 0, 0, 0], 8);
  const plain = palette.map(([r, g, b, a]) => [r!, g!, b!].map((value) => (a! > 0 ? Math.min(255, Math.round((value * 255) / a!)) : 0)));
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk("IHDR", header),
    chunk("PLTE", Buffer.from(plain.flat())),
    chunk("tRNS", Buffer.from(palette.map((tone) => Math.round(tone[3]!)))),
    chunk("IDAT", deflateSync(rows, { level: 9 })),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name, "latin1"), data]);
  const [size, check] = [Buffer.alloc(4), Buffer.alloc(4)];
  size.writeUInt32BE(data.length);
  check.writeUInt32BE(crc32(body) >>> 0);
  return Buffer.concat([size, body, check]);
}
