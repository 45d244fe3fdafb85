import { expect, test } from "vitest";
import { icon } from "./icons";
import { islands } from "./islands";
import { renderPixels, svgDocument } from "./render";

const SIZE = { width: 128, height: 128 };
const cover = async (svg: string) =>
  (await renderPixels(svgDocument(SIZE, { width: 512, height: 512 }, svg))).pixels.filter((_, i) => i % 4 === 3);

test.each(["burning-meteor", "crossed-swords", "tiger-head", "pestle-mortar", "yin-yang"])(
  "the pieces of %s together are the whole",
  async (name) => {
    const whole = icon(name, { size: 512 });
    const pieces = islands(/ d="([^"]+)"/.exec(whole)![1]!);
    expect(pieces.length).toBeGreaterThan(1);
    const [a, b] = await Promise.all([cover(whole), cover(pieces.map(({ d }) => `<path fill-rule="evenodd" d="${d}"/>`).join(""))]);
    expect(a.filter((value, i) => Math.abs(value - b[i]!) > 90).length).toBeLessThan(10);
  },
);
