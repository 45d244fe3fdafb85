/** Turns declared art into files; whatever is expensive is kept in the cache by the hash of its recipe. */
import { encodeMp3, soundStart } from "../sounds/mp3";
import { synthesise } from "../sounds/synth";
import type { ArtSource, BuiltFile, Picture } from "./api";
import { cached } from "./cache";
import { pack } from "./pack";
import type { Page } from "./pack";
import { renderPng, renderSmallPng } from "./render";

/** Pixels per design unit. */
export const scale = 2;

export async function buildArt(sources: ArtSource[], cacheDir: string): Promise<BuiltFile[]> {
  const built: BuiltFile[] = [];
  // A few at a time: the renderer works on threads of its own, and a page can take 64 MB.
  const jobs = merge(sources).map((source) => async () => {
    switch (source.kind) {
      case "atlas":
        return buildAtlas(source, cacheDir);
      case "image":
        return buildImage(source.path, source.picture, cacheDir);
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
function merge(sources: ArtSource[]): ArtSource[] {
  const merged = new Map<string, ArtSource>();
  for (const source of sources) {
    const key = `${source.kind}:${source.path}`;
    const earlier = merged.get(key);
    if (!earlier) {
      merged.set(key, source.kind === "atlas" ? { ...source, frames: { ...source.frames } } : source);
      continue;
    }
    if (earlier.kind !== "atlas" || source.kind !== "atlas") {
      throw new Error(`The ${source.kind} "${source.path}" is declared twice: remove one of the recipes`);
    }
    for (const [name, picture] of Object.entries(source.frames)) {
      const other = earlier.frames[name];
      if (other && other.svg !== picture.svg) {
        throw new Error(`Atlas "${source.path}" has two different frames "${name}": rename one of them`);
      }
      earlier.frames[name] = picture;
    }
  }
  return [...merged.values()];
}

async function buildAtlas({ path, frames, few }: ArtSource & { kind: "atlas" }, cacheDir: string): Promise<BuiltFile> {
  const names = Object.keys(frames);
  if (!names.length) throw new Error(`Atlas "${path}" has no frames: add some or remove it`);
  // Names that share a drawing share its place on the page.
  const drawings = new Map<string, string>();
  for (const name of names) {
    const { width, height, svg } = frames[name]!;
    const key = `${width} ${height} ${svg}`;
    if (!drawings.has(key)) drawings.set(key, name);
  }
  const page = pack(
    [...drawings.values()].map((name) => ({
      name,
      width: Math.ceil(frames[name]!.width * scale),
      height: Math.ceil(frames[name]!.height * scale),
    })),
  );
  if (!page) {
    throw new Error(
      `Atlas "${path}" does not fit on a page of 4096 x 4096 pixels: move some of its ${names.length} frames to another atlas, or declare big pictures with image()`,
    );
  }
  const svg = pageSvg(page, frames);
  const png = few
    ? await cached(cacheDir, `small\n${svg}`, "png", () => renderSmallPng(svg))
    : await cached(cacheDir, svg, "png", () => renderPng(svg));
  const places = new Map(page.boxes.map((box) => [box.name, box]));
  const entries = names.map((name) => {
    const { width, height, svg: drawing, borders } = frames[name]!;
    const { x, y, width: w, height: h } = places.get(drawings.get(`${width} ${height} ${drawing}`)!)!;
    const size = { w, h };
    return [
      name,
      { frame: { x, y, ...size }, rotated: false, trimmed: false, spriteSourceSize: { x: 0, y: 0, ...size }, sourceSize: size, borders },
    ];
  });
  const sheet = {
    frames: Object.fromEntries(entries),
    meta: {
      image: `${path.slice(path.lastIndexOf("/") + 1)}.png`,
      format: "RGBA8888",
      size: { w: page.width, h: page.height },
      scale: String(scale),
    },
  };
  return {
    bundlePath: path,
    type: "atlas",
    files: [
      { ext: "json", data: JSON.stringify(sheet) },
      { ext: "png", data: png },
    ],
  };
}

function pageSvg(page: Page, frames: Record<string, Picture>): string {
  const parts = page.boxes.map(({ name, x, y }, index) => {
    const { width, height, svg } = frames[name]!;
    return `<svg x="${x}" y="${y}" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}">${withOwnIds(svg, index)}</svg>`;
  });
  return document(page.width, page.height, `0 0 ${page.width} ${page.height}`, parts.join("\n"));
}

/** Pictures are written apart, so their ids may clash when they share a page. */
export function withOwnIds(svg: string, index: number): string {
  return svg
    .replace(/\bid="/g, `id="f${index}-`)
    .replace(/url\(#/g, `url(#f${index}-`)
    .replace(/href="#/g, `href="#f${index}-`);
}

async function buildImage(path: string, picture: Picture, cacheDir: string): Promise<BuiltFile> {
  const { width, height } = picture;
  const svg = document(width * scale, height * scale, `0 0 ${width} ${height}`, picture.svg);
  const png = await cached(cacheDir, `small\n${svg}`, "png", () => renderSmallPng(svg));
  return { bundlePath: path, type: "image", files: [{ ext: "png", data: png }], width, height };
}

function document(width: number, height: number, viewBox: string, body: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="${viewBox}">${body}</svg>`;
}

async function buildSound(source: ArtSource & { kind: "sound" }, cacheDir: string): Promise<BuiltFile> {
  const { path, recipe } = source;
  const data = await cached(cacheDir, JSON.stringify(recipe), "mp3", async () => encodeMp3(synthesise(recipe), recipe));
  return { bundlePath: path, type: "audio", files: [{ ext: "mp3", data }], start: soundStart(recipe), duration: recipe.seconds };
}
