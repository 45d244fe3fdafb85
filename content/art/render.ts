/** Vector markup to PNG. */
import { createRequire } from "node:module";
import { renderAsync } from "@resvg/resvg-js";
import { indexedPng } from "./indexed";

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

/** The same, small when it is a cut-out; wide skies would show the steps of a palette. */
export async function renderSmallPng(svg: string): Promise<Buffer> {
  const image = await render(svg);
  const { pixels, width, height } = image;
  let clear = 0;
  for (let i = 3; i < pixels.length; i += 4) if (!pixels[i]) clear++;
  return clear > (width * height) / 10 ? indexedPng(pixels, width, height) : image.asPng();
}
