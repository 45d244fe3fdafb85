/** Turns declared art into files; whatever is expensive is kept in the cache by the hash of its recipe. */
import { soundStart } from "../sounds/mp3";
import { SYNTHESIS } from "../sounds/synth";
import { inWorker } from "../workers";
import type { ArtSource, AtlasSource, BuiltFile } from "./api";
import { buildAtlas } from "./atlas";
import { cached } from "./cache";
import { isBackground, isStretched, pixelSize, scaleOf } from "./quality";
import { renderPixels, renderPng, svgDocument } from "./render";
import { ENCODING, encodeWebp, SKY_QUALITY } from "./webp";

export async function buildArt(sources: ArtSource[], cacheDir: string): Promise<BuiltFile[]> {
  const built: BuiltFile[] = [];
  // A few at a time: the renderer and the encoder work on threads of their own.
  const jobs = byPath(sources).map((declarations) => async () => {
    const source = declarations[0]!;
    switch (source.kind) {
      case "atlas":
        return buildAtlas(source.path, declarations as AtlasSource[], cacheDir);
      case "image":
        return buildImage(source, cacheDir);
      case "sound":
        return buildSound(source, cacheDir);
    }
  });
  let next = 0;
  const worker = async () => {
    while (next < jobs.length) {
      const index = next++;
      built[index] = await jobs[index]!();
    }
  };
  await Promise.all(Array.from({ length: 8 }, worker));
  return built;
}

/** Several rooms may add frames to one atlas; anything else has one owner. */
function byPath(sources: ArtSource[]): ArtSource[][] {
  const found = new Map<string, ArtSource[]>();
  for (const source of sources) {
    const key = `${source.kind}:${source.path}`;
    const earlier = found.get(key) ?? [];
    if (earlier.length && source.kind !== "atlas") {
      throw new Error(`The ${source.kind} "${source.path}" is declared twice: remove one of the recipes`);
    }
    found.set(key, [...earlier, source]);
  }
  return [...found.values()];
}

async function buildImage({ path, picture, png }: ArtSource & { kind: "image" }, cacheDir: string): Promise<BuiltFile> {
  const svg = svgDocument(pixelSize(picture, scaleOf(picture)), picture, picture.svg);
  const exact = isStretched(picture);
  const quality = isBackground(picture) ? SKY_QUALITY : undefined;
  const ext = png ? "png" : "webp";
  const encode = async () => (png ? renderPng(svg) : encodeWebp(await renderPixels(svg), exact, quality));
  const data = await cached(cacheDir, `${ENCODING} ${exact}${quality ?? ""}\n${svg}`, ext, encode);
  return { bundlePath: path, type: "image", files: [{ ext, data }], width: picture.width, height: picture.height };
}

async function buildSound(source: ArtSource & { kind: "sound" }, cacheDir: string): Promise<BuiltFile> {
  const { path, recipe } = source;
  const data = await cached(cacheDir, `${SYNTHESIS} ${JSON.stringify(recipe)}`, "mp3", () => inWorker("sound", recipe));
  return { bundlePath: path, type: "audio", files: [{ ext: "mp3", data }], start: soundStart(recipe), duration: recipe.seconds };
}
