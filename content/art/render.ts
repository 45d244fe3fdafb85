/** Vector markup to pixels. */
import { createRequire } from "node:module";
import { renderAsync, Resvg } from "@resvg/resvg-js";
import type { Pixels } from "./webp";

const require = createRequire(import.meta.url);

/** The two fonts of the game, as whole TTF files. */
export const fontFiles = {
  text: require.resolve("@expo-google-fonts/noto-serif-sc/600SemiBold/NotoSerifSC_600SemiBold.ttf"),
  title: require.resolve("@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf"),
};

/** Lettering never depends on the fonts of the machine. */
const render = (svg: string) =>
  renderAsync(svg, { font: { loadSystemFonts: false, fontFiles: svg.includes("<text") ? Object.values(fontFiles) : [] } });

/** Renders one whole SVG document. */
export async function renderPng(svg: string): Promise<Buffer> {
  return (await render(svg)).asPng();
}

export async function renderPixels(svg: string): Promise<Pixels> {
  const { pixels, width, height } = await render(svg);
  return { pixels, width, height };
}

/** The units that a drawing covers around its origin, with a little room. */
export function boundsOf(body: string): { x: number; y: number; width: number; height: number } {
  const far = 1000;
  const { x, y, width, height } = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * far}" height="${2 * far}"><g transform="translate(${far} ${far})">${body}</g></svg>`,
    { font: { loadSystemFonts: false, fontFiles: body.includes("<text") ? Object.values(fontFiles) : [] } },
  ).getBBox()!;
  const [left, top] = [Math.floor(x - 3), Math.floor(y - 3)];
  return { x: left - far, y: top - far, width: Math.ceil(x + width + 3) - left, height: Math.ceil(y + height + 3) - top };
}

/** Points on a grid of so many units that a drawing covers, at most `reach` from its origin. */
export function covered(body: string, reach: number, step: number): [x: number, y: number][] {
  const side = (2 * reach) / step;
  const { pixels } = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="${-reach} ${-reach} ${2 * reach} ${2 * reach}">${body}</svg>`,
    { font: { loadSystemFonts: false } },
  ).render();
  const points: [number, number][] = [];
  for (let i = 0; i < side * side; i++) {
    if (pixels[i * 4 + 3]! > 96) points.push([((i % side) + 0.5) * step - reach, (Math.floor(i / side) + 0.5) * step - reach]);
  }
  return points;
}

interface Size {
  width: number;
  height: number;
}

/** A document of so many pixels that shows a drawing of so many units. */
export function svgDocument(pixels: Size, units: Size, body: string): string {
  const size = `width="${pixels.width}" height="${pixels.height}" viewBox="0 0 ${units.width} ${units.height}" preserveAspectRatio="none"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" ${size}>${body}</svg>`;
}

/** Pictures are written apart, so their ids may clash when they share a page. */
export function withOwnIds(svg: string, index: number): string {
  return svg
    .replace(/\bid="/g, `id="f${index}-`)
    .replace(/url\(#/g, `url(#f${index}-`)
    .replace(/href="#/g, `href="#f${index}-`);
}
