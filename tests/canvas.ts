import { existsSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import type { ICanvas } from "pixi.js";
import { setCanvasMaker } from "#engine/drawing/canvas";

const require = createRequire(import.meta.url);

const fonts = [
  {
    family: "Noto Serif SC",
    built: "noto-serif-sc.ttf",
    whole: "@expo-google-fonts/noto-serif-sc/600SemiBold/NotoSerifSC_600SemiBold.ttf",
  },
  { family: "Ma Shan Zheng", built: "ma-shan-zheng.ttf", whole: "@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf" },
];

type CanvasModule = typeof import("@napi-rs/canvas");
let loaded: CanvasModule | null = null;

/** The canvas of Node.js with the game's own fonts, loaded by the first test that measures a text. */
export function nodeCanvas(width: number, height: number): ICanvas {
  if (!loaded) {
    loaded = require("@napi-rs/canvas") as CanvasModule;
    for (const { family, built, whole } of fonts) {
      const file = join(import.meta.dirname, "../build/assets/fonts", built);
      loaded.GlobalFonts.registerFromPath(existsSync(file) ? file : require.resolve(whole), family);
    }
  }
  return loaded.createCanvas(width, height) as unknown as ICanvas;
}

setCanvasMaker(nodeCanvas);
