/** Letters that the brush font lacks though the game's names need them, made of strokes of those that it has. */

/** The outlines of a letter by their place in its glyph, and how they are scaled and moved. */
type Part = readonly [letter: string, outlines: readonly number[], scaleX?: number, scaleY?: number, x?: number, y?: number];

export const composed: Record<string, readonly Part[]> = {
  惇: [
    ["惊", [2, 5]],
    ["淳", [1, 3, 4, 6]],
  ],
  郃: [
    ["颌", [1, 2, 4, 5, 7]],
    ["郊", [3, 4]],
  ],
  彧: [
    ["或", [0, 1, 2, 3]],
    ["衫", [0], 0.72, 0.46, 140, 350],
    ["衫", [0], 0.72, 0.46, 130, 215],
  ],
  骍: [
    ["骗", [0, 1]],
    ["锌", [0, 2, 4, 5, 6]],
  ],
  釭: [
    ["金", [0, 1, 2, 3], 0.5, 0.95, 0, 30],
    ["杠", [0], 0.92, 1, 60, 20],
  ],
  韘: [
    ["韬", [4, 5]],
    ["碟", [0, 1, 2, 6, 7]],
  ],
};

interface Point {
  x: number;
  y: number;
  /** On the outline; others bend it. */
  on: boolean;
}

const [ON, SHORT_X, SHORT_Y, REPEATED, SAME_X, SAME_Y, OVERLAPS] = [1, 2, 4, 8, 16, 32, 64];

/** The tables of a TrueType font, by their names. */
function tablesOf(font: Buffer): Map<string, Buffer> {
  const entries = Array.from({ length: font.readUInt16BE(4) }, (_, i) => font.subarray(12 + i * 16, 28 + i * 16));
  return new Map(
    entries.map((entry) => {
      const start = entry.readUInt32BE(8);
      return [entry.toString("latin1", 0, 4), font.subarray(start, start + entry.readUInt32BE(12))];
    }),
  );
}

/** The glyph of each of the first 65,536 characters that a font has. */
export function glyphsIn(font: Buffer): Map<number, number> {
  const cmap = tablesOf(font).get("cmap")!;
  const starts = Array.from({ length: cmap.readUInt16BE(2) }, (_, i) => cmap.readUInt32BE(8 + i * 8));
  const table = cmap.subarray(starts.find((start) => cmap.readUInt16BE(start) === 4));
  const doubled = table.readUInt16BE(6);
  const found = new Map<number, number>();
  for (let at = 14; at < 14 + doubled; at += 2) {
    const [last, first, delta] = [at, at + 2 + doubled, at + 2 + doubled * 2].map((place) => table.readUInt16BE(place)) as [
      number,
      number,
      number,
    ];
    const offsetAt = at + 2 + doubled * 3;
    const offset = table.readUInt16BE(offsetAt);
    for (let code = first; code <= last && code < 0xffff; code++) {
      const listed = offset ? table.readUInt16BE(offsetAt + offset + (code - first) * 2) : code;
      const glyph = listed && (listed + delta) & 0xffff;
      if (glyph) found.set(code, glyph);
    }
  }
  return found;
}

function outlinesOf(glyph: Buffer): Point[][] {
  const ends = Array.from({ length: glyph.readInt16BE(0) }, (_, i) => glyph.readUInt16BE(10 + i * 2));
  let at = 10 + ends.length * 2;
  at += 2 + glyph.readUInt16BE(at);
  const flags: number[] = [];
  while (flags.length <= ends.at(-1)!) {
    const flag = glyph[at++]!;
    flags.push(flag, ...Array<number>(flag & REPEATED ? glyph[at++]! : 0).fill(flag));
  }
  const read = (short: number, same: number): number[] => {
    let value = 0;
    return flags.map((flag) => {
      if (flag & short) value += flag & same ? glyph[at++]! : -glyph[at++]!;
      else if (!(flag & same)) {
        value += glyph.readInt16BE(at);
        at += 2;
      }
      return value;
    });
  };
  const xs = read(SHORT_X, SAME_X);
  const ys = read(SHORT_Y, SAME_Y);
  const points = flags.map((flag, i): Point => ({ x: xs[i]!, y: ys[i]!, on: !!(flag & ON) }));
  return ends.map((end, i) => points.slice(i ? ends[i - 1]! + 1 : 0, end + 1));
}

const shorts = (...values: number[]): Buffer => {
  const data = Buffer.alloc(values.length * 2);
  for (const [i, value] of values.entries()) data.writeUInt16BE(value & 0xffff, i * 2);
  return data;
};
const longs = (...values: number[]): Buffer => {
  const data = Buffer.alloc(values.length * 4);
  for (const [i, value] of values.entries()) data.writeUInt32BE(value, i * 4);
  return data;
};
const padded = (data: Buffer): Buffer => Buffer.concat([data, Buffer.alloc(-data.length & 3)]);

function glyphOf(outlines: Point[][]): Buffer {
  const points = outlines.flat();
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const steps = (values: number[]) => values.map((value, i) => value - (values[i - 1] ?? 0));
  let end = -1;
  return padded(
    Buffer.concat([
      shorts(outlines.length, Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)),
      shorts(...outlines.map(({ length }) => (end += length)), 0),
      Buffer.from(points.map(({ on }, i) => Number(on) | (i ? 0 : OVERLAPS))),
      shorts(...steps(xs), ...steps(ys)),
    ]),
  );
}

/** The brush font with the letters above. */
export function withComposed(font: Buffer): Buffer {
  const tables = tablesOf(font);
  const table = (name: string): Buffer => tables.get(name)!;
  const codes = glyphsIn(font);
  const count = table("maxp").readUInt16BE(4);
  const long = table("head").readInt16BE(50);
  const starts = Array.from({ length: count + 1 }, (_, i) =>
    long ? table("loca").readUInt32BE(i * 4) : table("loca").readUInt16BE(i * 2) * 2,
  );
  const widths = table("hhea").readUInt16BE(34);
  const metrics = Array.from({ length: count }, (_, i) => {
    const width = table("hmtx").readUInt16BE(Math.min(i, widths - 1) * 4);
    return [width, table("hmtx").readUInt16BE(i < widths ? i * 4 + 2 : widths * 4 + (i - widths) * 2)];
  });
  const glyphs = [padded(table("glyf"))];
  let size = glyphs[0]!.length;
  starts[count] = size;

  for (const [letter, parts] of Object.entries(composed)) {
    const outlines = parts.flatMap(([from, chosen, scaleX = 1, scaleY = 1, x = 0, y = 0]) => {
      const glyph = codes.get(from.codePointAt(0)!)!;
      const all = outlinesOf(table("glyf").subarray(starts[glyph], starts[glyph + 1]));
      return chosen.map((i) => all[i]!.map((p) => ({ ...p, x: Math.round(p.x * scaleX + x), y: Math.round(p.y * scaleY + y) })));
    });
    const glyph = glyphOf(outlines);
    codes.set(letter.codePointAt(0)!, metrics.length);
    metrics.push([metrics[codes.get(parts[0]![0].codePointAt(0)!)!]![0]!, Math.min(...outlines.flat().map(({ x }) => x))]);
    glyphs.push(glyph);
    starts.push((size += glyph.length));
  }

  const changed = (name: string, at: number, value: number): Buffer => {
    const data = Buffer.from(table(name));
    data.writeUInt16BE(value, at);
    return data;
  };
  const groups = [...codes].sort(([a], [b]) => a - b).flatMap(([code, glyph]) => [code, code, glyph]);
  tables.set(
    "cmap",
    Buffer.concat([shorts(0, 1, 3, 10), longs(12), shorts(12, 0), longs(16 + groups.length * 4, 0, groups.length / 3, ...groups)]),
  );
  tables.set("glyf", Buffer.concat(glyphs));
  tables.set("loca", longs(...starts));
  tables.set("head", changed("head", 50, 1));
  tables.set("maxp", changed("maxp", 4, metrics.length));
  tables.set("hhea", changed("hhea", 34, metrics.length));
  tables.set("hmtx", shorts(...metrics.flat()));
  // Names of glyphs are for those who draw fonts.
  tables.set("post", Buffer.concat([longs(0x30000), table("post").subarray(4, 32)]));

  const names = [...tables.keys()].sort();
  let start = 12 + names.length * 16;
  const entries = names.map((name) => {
    const { length } = table(name);
    const entry = Buffer.concat([Buffer.from(name, "latin1"), longs(0, start, length)]);
    start += length + (-length & 3);
    return entry;
  });
  return Buffer.concat([longs(0x10000), shorts(names.length, 0, 0, 0), ...entries, ...names.map((name) => padded(table(name)))]);
}
