/** Takes the outline of a symbol apart. */

type Point = readonly [x: number, y: number];

interface Ring {
  d: string;
  points: Point[];
  area: number;
}

/** How many numbers a command takes; its last two are where it ends. */
const LENGTHS: Record<string, number> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 };
/** The flags of an arc may stand without a space between them. */
const NUMBER = /[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?/iy;
const FLAG = /[01]/y;

function numbers(text: string, command: string): number[] {
  const found: number[] = [];
  let at = 0;
  while (at < text.length) {
    const pattern = command === "a" && [3, 4].includes(found.length % 7) ? FLAG : NUMBER;
    pattern.lastIndex = at;
    const match = pattern.exec(text);
    if (match) found.push(Number(match[0]));
    at += match ? match[0].length : 1;
  }
  return found;
}

function onCurve(from: Point, a: Point, b: Point, to: Point, t: number): Point {
  const at = (i: 0 | 1) => (1 - t) ** 3 * from[i] + 3 * (1 - t) ** 2 * t * a[i] + 3 * (1 - t) * t ** 2 * b[i] + t ** 3 * to[i];
  return [at(0), at(1)];
}

/** Each closed line, with an absolute beginning. */
function rings(d: string): Ring[] {
  const found: Ring[] = [];
  let [x, y] = [0, 0];
  let start: Point = [0, 0];
  for (const [, letter, rest] of d.matchAll(/([a-z])([^a-df-z]*)/gi)) {
    const command = letter!.toLowerCase();
    const relative = letter === command;
    const values = numbers(rest!, command);
    const length = LENGTHS[command]!;
    // What follows a move's first point are lines; a line after the end of a ring begins another one.
    for (let i = 0; i < (length ? values.length : 1); i += length || 1) {
      const part = values.slice(i, i + length);
      if (command === "z") [x, y] = start;
      else if (command === "h") x = part[0]! + (relative ? x : 0);
      else if (command === "v") y = part[0]! + (relative ? y : 0);
      else {
        const [fromX, fromY] = relative ? [x, y] : [0, 0];
        const end: Point = [part.at(-2)! + fromX, part.at(-1)! + fromY];
        if (command === "c") {
          const [a, b]: Point[] = [
            [part[0]! + fromX, part[1]! + fromY],
            [part[2]! + fromX, part[3]! + fromY],
          ];
          found.at(-1)!.points.push(...[0.25, 0.5, 0.75].map((t) => onCurve([x, y], a!, b!, end, t)));
        }
        [x, y] = end;
      }
      if (command === "m" && i === 0) {
        start = [x, y];
        found.push({ d: `M${x} ${y}`, points: [start], area: 0 });
        continue;
      }
      const ring = found.at(-1)!;
      ring.d += command === "m" ? `${relative ? "l" : "L"}${part.join(" ")}` : `${letter}${part.join(" ")}`;
      ring.points.push([x, y]);
    }
  }
  for (const ring of found) {
    const { points } = ring;
    ring.area = Math.abs(points.reduce((sum, [ax, ay], i) => sum + ax * points.at(i - 1)![1] - points.at(i - 1)![0] * ay, 0)) / 2;
  }
  return found.filter(({ points }) => points.length > 2);
}

/** Does the line go around the point? */
const around = ({ points }: Ring, [x, y]: Point): boolean =>
  points.reduce((inside, [ax, ay], i) => {
    const [bx, by] = points.at(i - 1)!;
    return ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax ? !inside : inside;
  }, false);

/** The separate pieces of an outline, each with its holes and its share of the largest one's area. */
export function islands(outline: string): { d: string; share: number }[] {
  const all = rings(outline).sort((a, b) => b.area - a.area);
  const pieces: { ring: Ring; d: string }[] = [];
  for (const ring of all) {
    const outside = all.filter((other) => other !== ring && other.area > ring.area && around(other, ring.points[0]!));
    const owner = outside.length % 2 ? pieces.findLast((piece) => outside.includes(piece.ring)) : undefined;
    if (owner) owner.d += ring.d;
    else pieces.push({ ring, d: ring.d });
  }
  return pieces.map(({ ring, d }) => ({ d, share: ring.area / all[0]!.area }));
}
