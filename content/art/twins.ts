/** Finds drawings that nobody could tell apart in a small cell. */
import type { Picture } from "./api";
import { cached } from "./cache";
import { renderPixels, svgDocument } from "./render";

/** The pixels of a small cell, and the squares into which they are gathered: what is finer, no glance catches. */
const [SIZE, SQUARES] = [60, 20];
/**
 * How far two drawings lie apart at least: 0 is the same, 1 is white beside nothing. What differs in its metal alone has
 * 0.17; a few strokes of a sign on the same ground make 0.1.
 */
const LIMIT = 0.165;

export interface Drawing {
  name: string;
  picture: Picture;
}

/** Red, green, blue and cover of each square. */
async function glance({ picture }: Drawing, cacheDir: string): Promise<Float32Array> {
  const svg = svgDocument({ width: SIZE, height: SIZE }, picture, picture.svg);
  const data = await cached(cacheDir, `glance ${SQUARES}\n${svg}`, "glance", async () => {
    const { pixels } = await renderPixels(svg);
    const step = SIZE / SQUARES;
    const squares = new Float32Array(SQUARES * SQUARES * 4);
    for (let i = 0; i < pixels.length; i++) {
      const [x, y] = [(i >> 2) % SIZE, Math.floor((i >> 2) / SIZE)];
      squares[(Math.floor(y / step) * SQUARES + Math.floor(x / step)) * 4 + (i & 3)]! += pixels[i]! / (255 * step * step);
    }
    return Buffer.from(squares.buffer);
  });
  return new Float32Array(new Uint8Array(data).buffer);
}

/** The mean distance over what either of them covers, or nothing as soon as it must be above the limit. */
function distance(a: Float32Array, b: Float32Array, limit: number): number | undefined {
  let [sum, cover] = [0, 0];
  for (let i = 0; i < a.length; i += 4) {
    sum += Math.hypot(a[i]! - b[i]!, a[i + 1]! - b[i + 1]!, a[i + 2]! - b[i + 2]!, a[i + 3]! - b[i + 3]!);
    cover += Math.max(a[i + 3]!, b[i + 3]!);
    if (sum > limit * (cover + (a.length - i) / 4)) return undefined;
  }
  return sum < limit * cover ? sum / cover : undefined;
}

/** One message for each pair. */
export async function findTwins(drawings: Drawing[], cacheDir: string, limit = LIMIT): Promise<string[]> {
  const recipe = drawings.map(({ name, picture }) => `${name} ${picture.svg}`).join("\n");
  const found = await cached(cacheDir, `twins ${limit} ${SQUARES}\n${recipe}`, "json", async () => {
    const glances = await Promise.all(drawings.map((drawing) => glance(drawing, cacheDir)));
    const messages = drawings.flatMap(({ name }, i) =>
      drawings.slice(0, i).flatMap((other, j) => {
        const apart = distance(glances[i]!, glances[j]!, limit);
        return apart === undefined
          ? []
          : `"${other.name}" and "${name}" look alike at ${SIZE} pixels (${apart.toFixed(3)} apart, ${limit} needed): give one another outline or material`;
      }),
    );
    return Buffer.from(JSON.stringify(messages));
  });
  return JSON.parse(found.toString()) as string[];
}
