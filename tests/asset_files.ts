import { TextureSource } from "pixi.js";
import { type AssetEntry, type AssetType, pendingLoads, resetAssets, setAssetReader, SpriteAtlas } from "#engine/assets/assets";
import type { Sheet } from "#engine/assets/atlas_page";

export interface AssetFile {
  /** What the file holds; an atlas may just list its frames. */
  content?: unknown;
  deps?: string[];
  /** Seconds of a sound. */
  duration?: number;
}

/** Bundles that lie in memory: their files by "type:path". */
export type MemoryBundles = Record<string, Record<string, AssetFile>>;

/** Serves assets without any files; what is loaded before is forgotten. */
export function serveAssets(bundles: MemoryBundles) {
  resetAssets();
  /** Every address that was read, in order. */
  const reads: string[] = [];
  /** Addresses that can't be read. */
  const broken = new Set<string>();
  const texts = new Map<string, string>();
  for (const [name, files] of Object.entries(bundles)) {
    const assets = Object.entries(files).map(([key, { content, deps, duration }]): AssetEntry => {
      const [type, path] = key.split(":") as [AssetType, string];
      const file = `${path}.${type}`;
      const sheet = type === "atlas" && Array.isArray(content) ? sheetOf(content as string[]) : content;
      texts.set(`${name}/${file}`, typeof sheet === "string" ? sheet : JSON.stringify(sheet ?? null));
      return { path, type, file, ...(deps && { deps }), ...(duration && { duration }), ...(type === "image" && { width: 10, height: 10 }) };
    });
    texts.set(`${name}/bundle.json`, JSON.stringify({ name, assets }));
  }
  const read = async (url: string): Promise<string> => {
    reads.push(url);
    if (broken.has(url)) throw new Error(`${url} is broken`);
    const text = texts.get(url);
    if (text === undefined) throw new Error(`There is no ${url}`);
    return text;
  };
  setAssetReader({
    text: read,
    bytes: async (url) => new TextEncoder().encode(await read(url)).buffer as ArrayBuffer,
    image: async (url, size = { width: 10, height: 10 }) => {
      reads.push(url);
      if (broken.has(url)) throw new Error(`${url} is broken`);
      return new TextureSource(size);
    },
  });
  return { reads, broken };
}

/** An atlas of clear frames, all of one size. */
export const memoryAtlas = (frames: string[], size: [number, number]): SpriteAtlas =>
  new SpriteAtlas(sheetOf(frames, size), async (_url, _size, into) => into!);

function sheetOf(frames: string[], size: [number, number] = [10, 10]): Sheet {
  return {
    pages: [{ image: "sheet.png", width: 64, height: 64, scale: 2 }],
    frames: Object.fromEntries(frames.map((name) => [name, { page: 0, at: [0, 0, 20, 20], size }])),
  };
}

/** Waits until nothing is loading any more and everyone has been told. */
export async function loaded(): Promise<void> {
  do await new Promise((done) => setImmediate(done));
  while (pendingLoads());
}
