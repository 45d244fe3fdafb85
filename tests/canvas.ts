import { createRequire } from "node:module";
import type { ICanvas } from "pixi.js";
import { setCanvasMaker } from "#engine/drawing/canvas";

const require = createRequire(import.meta.url);

const fonts = {
  "Noto Serif SC": "@expo-google-fonts/noto-serif-sc/600SemiBold/NotoSerifSC_600SemiBold.ttf",
  "Ma Shan Zheng": "@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf",
};

type CanvasModule = typeof import("@napi-rs/canvas");
let loaded: CanvasModule | null = null;

/** The canvas of Node.js with the game's own fonts, loaded by the first test that measures a text. */
export function nodeCanvas(width: number, height: number): ICanvas {
  if (!loaded) {
    loaded = require("@napi-rs/canvas") as CanvasModule;
    for (const [family, file] of Object.entries(fonts)) loaded.GlobalFonts.registerFromPath(require.resolve(file), family);
  }
  return loaded.createCanvas(width, height) as unknown as ICanvas;
}

setCanvasMaker(nodeCanvas);
