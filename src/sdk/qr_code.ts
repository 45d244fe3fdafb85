/** Error-correction bytes of each block, and the number of blocks, by version, for the level that survives 25 % damage. */
const CORRECTION = [
  13, 22, 18, 26, 18, 24, 18, 22, 20, 24, 28, 26, 24, 20, 30, 24, 28, 28, 26, 30, 28, 30, 30, 30, 30, 28, 30, 30, 30, 30, 30, 30, 30, 30,
  30, 30, 30, 30, 30, 30,
];
const BLOCKS = [
  1, 1, 2, 2, 4, 4, 6, 6, 8, 8, 8, 10, 12, 16, 12, 17, 16, 18, 21, 20, 23, 23, 25, 27, 29, 34, 34, 35, 38, 40, 43, 45, 48, 51, 53, 56, 59,
  62, 65, 68,
];
const LEVEL_BITS = 3;
const MASKS: ((x: number, y: number) => boolean)[] = [
  (x, y) => (x + y) % 2 === 0,
  (_, y) => y % 2 === 0,
  (x) => x % 3 === 0,
  (x, y) => (x + y) % 3 === 0,
  (x, y) => (Math.floor(x / 3) + Math.floor(y / 2)) % 2 === 0,
  (x, y) => ((x * y) % 2) + ((x * y) % 3) === 0,
  (x, y) => (((x * y) % 2) + ((x * y) % 3)) % 2 === 0,
  (x, y) => (((x + y) % 2) + ((x * y) % 3)) % 2 === 0,
];

type Grid = boolean[][];

/** The QR code of a text (UTF-8, correction level Q) as rows of modules, true for dark; without the quiet zone. */
export function qrCode(text: string): Grid {
  const data = new TextEncoder().encode(text);
  const version = BLOCKS.findIndex((_, i) => data.length <= dataBytes(i + 1) - (i < 9 ? 2 : 3)) + 1;
  if (!version) throw new Error(`A QR code can't hold ${data.length} bytes`);
  const code = new Code(version);
  code.drawData(withCorrection(packed(data, version), version));
  return code.finish();
}

/** Bytes that a version carries in all. */
function rawBytes(version: number): number {
  let modules = (16 * version + 128) * version + 64;
  if (version >= 2) {
    const marks = Math.floor(version / 7) + 2;
    modules -= (25 * marks - 10) * marks - 55;
    if (version >= 7) modules -= 36;
  }
  return modules >> 3;
}
const dataBytes = (version: number): number => rawBytes(version) - CORRECTION[version - 1]! * BLOCKS[version - 1]!;

/** The data with its header, filled up to the version's size. */
function packed(data: Uint8Array, version: number): number[] {
  const bits = [..."0100", ...data.length.toString(2).padStart(version < 10 ? 8 : 16, "0")];
  for (const byte of data) bits.push(...byte.toString(2).padStart(8, "0"));
  const size = dataBytes(version);
  bits.push(..."0000".slice(0, size * 8 - bits.length));
  while (bits.length % 8) bits.push("0");
  const bytes = Array.from({ length: bits.length / 8 }, (_, i) => Number.parseInt(bits.slice(i * 8, i * 8 + 8).join(""), 2));
  for (let pad = 0xec; bytes.length < size; pad ^= 0xec ^ 0x11) bytes.push(pad);
  return bytes;
}

/** Multiplication in the field of 256 elements. */
function multiply(a: number, b: number): number {
  let product = 0;
  for (let i = 7; i >= 0; i--) product = (product << 1) ^ ((product >> 7) * 0x11d) ^ (((b >> i) & 1) * a);
  return product;
}

/** Splits the data into blocks, gives each its correction bytes, and deals them out byte by byte. */
function withCorrection(data: number[], version: number): number[] {
  const size = CORRECTION[version - 1]!;
  const count = BLOCKS[version - 1]!;
  const divisor: number[] = [...Array<number>(size - 1).fill(0), 1];
  for (let i = 0, root = 1; i < size; i++, root = multiply(root, 2)) {
    for (let j = 0; j < size; j++) divisor[j] = multiply(divisor[j]!, root) ^ (divisor[j + 1] ?? 0);
  }
  const short = Math.floor(data.length / count);
  const longer = data.length % count;
  let at = 0;
  const blocks = Array.from({ length: count }, (_, i) => data.slice(at, (at += short + (i >= count - longer ? 1 : 0))));
  const corrections = blocks.map((block) => {
    const rest = Array<number>(size).fill(0);
    for (const byte of block) {
      const factor = byte ^ rest.shift()!;
      rest.push(0);
      for (let i = 0; i < size; i++) rest[i]! ^= multiply(divisor[i]!, factor);
    }
    return rest;
  });
  const deal = (from: number[][], length: number): number[] =>
    Array.from({ length }, (_, i) => from.map((block) => block[i]).filter((byte) => byte !== undefined)).flat();
  return [...deal(blocks, short + 1), ...deal(corrections, size)];
}

/** The remainder that protects the format and version bits. */
function remainder(value: number, bits: number, divisor: number): number {
  let rest = value;
  for (let i = 0; i < bits; i++) rest = (rest << 1) ^ ((rest >> (bits - 1)) * divisor);
  return rest;
}

/** The square while it is drawn. */
class Code {
  private readonly size: number;
  private readonly dark: Grid;
  /** Modules that carry no data. */
  private readonly fixed: Grid;

  constructor(private readonly version: number) {
    this.size = version * 4 + 17;
    const empty = (): Grid => Array.from({ length: this.size }, () => Array<boolean>(this.size).fill(false));
    this.dark = empty();
    this.fixed = empty();
    this.drawPatterns();
  }

  private set(x: number, y: number, dark: boolean): void {
    if (x < 0 || y < 0 || x >= this.size || y >= this.size) return;
    this.dark[y]![x] = dark;
    this.fixed[y]![x] = true;
  }

  /** Squares in one another around a centre; `rings` of them, the dark ones given. */
  private drawMark(x: number, y: number, radius: number, isDark: (ring: number) => boolean): void {
    for (let dy = -radius; dy <= radius; dy++) {
      for (let dx = -radius; dx <= radius; dx++) this.set(x + dx, y + dy, isDark(Math.max(Math.abs(dx), Math.abs(dy))));
    }
  }

  private drawPatterns(): void {
    const { size, version } = this;
    for (let i = 0; i < size; i++) {
      this.set(6, i, i % 2 === 0);
      this.set(i, 6, i % 2 === 0);
    }
    for (const [x, y] of [
      [3, 3],
      [size - 4, 3],
      [3, size - 4],
    ] as const)
      this.drawMark(x, y, 4, (ring) => ring !== 2 && ring !== 4);
    if (version > 1) {
      const count = Math.floor(version / 7) + 2;
      const step = version === 32 ? 26 : Math.ceil((size - 13) / (count * 2 - 2)) * 2;
      const places = [6, ...Array.from({ length: count - 1 }, (_, i) => size - 7 - (count - 2 - i) * step)];
      const last = count - 1;
      for (const [i, x] of places.entries()) {
        for (const [j, y] of places.entries()) {
          const corner = (i === 0 && j === 0) || (i === 0 && j === last) || (i === last && j === 0);
          if (!corner) this.drawMark(x, y, 2, (ring) => ring !== 1);
        }
      }
    }
    this.drawFormat(0);
    if (version < 7) return;
    const bits = (version << 12) | remainder(version, 12, 0x1f25);
    for (let i = 0; i < 18; i++) {
      const [near, far] = [Math.floor(i / 3), size - 11 + (i % 3)];
      this.set(far, near, ((bits >> i) & 1) === 1);
      this.set(near, far, ((bits >> i) & 1) === 1);
    }
  }

  private drawFormat(mask: number): void {
    const value = (LEVEL_BITS << 3) | mask;
    const bits = ((value << 10) | remainder(value, 10, 0x537)) ^ 0x5412;
    const { size } = this;
    for (let i = 0; i < 15; i++) {
      const dark = ((bits >> i) & 1) === 1;
      // Once around the upper left corner, once along the two others.
      if (i < 8) this.set(8, i < 6 ? i : i + 1, dark);
      else this.set(i === 8 ? 7 : 14 - i, 8, dark);
      if (i < 8) this.set(size - 1 - i, 8, dark);
      else this.set(8, size - 15 + i, dark);
    }
    this.set(8, size - 8, true);
  }

  /** Two columns at a time from the right, up and down in turn. */
  drawData(bytes: number[]): void {
    const { size } = this;
    let i = 0;
    let up = true;
    for (let right = size - 1; right > 0; right -= 2, up = !up) {
      if (right === 6) right = 5;
      for (let row = 0; row < size; row++) {
        const y = up ? size - 1 - row : row;
        for (const x of [right, right - 1]) {
          if (this.fixed[y]![x]) continue;
          this.dark[y]![x] = (((bytes[i >> 3] ?? 0) >> (7 - (i & 7))) & 1) === 1;
          i++;
        }
      }
    }
  }

  private applyMask(mask: number): void {
    for (let y = 0; y < this.size; y++) {
      for (let x = 0; x < this.size; x++) if (!this.fixed[y]![x] && MASKS[mask]!(x, y)) this.dark[y]![x] = !this.dark[y]![x];
    }
  }

  /** Chooses the mask that leaves the fewest shapes to confuse a camera. */
  finish(): Grid {
    const costs = MASKS.map((_, mask) => {
      this.applyMask(mask);
      this.drawFormat(mask);
      const cost = penalty(this.dark);
      this.applyMask(mask);
      return cost;
    });
    const best = costs.indexOf(Math.min(...costs));
    this.applyMask(best);
    this.drawFormat(best);
    return this.dark;
  }
}

function penalty(dark: Grid): number {
  let cost = 0;
  let count = 0;
  const columns = dark.map((_, x) => dark.map((row) => row[x]!));
  for (const line of [...dark, ...columns]) {
    const text = line.map(Number).join("");
    for (const [run] of text.matchAll(/0{5,}|1{5,}/g)) cost += run.length - 2;
    cost += 40 * [...text.matchAll(/(?=00001011101|10111010000)/g)].length;
  }
  for (const [y, row] of dark.entries()) {
    for (const [x, module] of row.entries()) {
      count += module ? 1 : 0;
      if (x && y && module === row[x - 1] && module === dark[y - 1]![x] && module === dark[y - 1]![x - 1]) cost += 3;
    }
  }
  return cost + 10 * Math.floor(Math.abs((count * 20) / dark.length ** 2 - 10));
}
