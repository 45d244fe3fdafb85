/*
 * Gives tests the built assets from disk: text and bytes go through `read`, which refuses web
 * addresses and names the asset that couldn't be read.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { TextureSource } from "pixi.js";
import type { AssetReader } from "#engine/assets/assets";

const folder = join(import.meta.dirname, "../build/assets");

async function read(url: string): Promise<Buffer> {
  if (/^https?:/i.test(url)) throw new Error(`Tests have no network: ${url}`);
  return readFile(join(folder, url)).catch(() => {
    throw new Error(`The built content has no "${url}"`);
  });
}

/** The built content; pictures are empty, but as large as the real ones. */
export const diskAssets: AssetReader = {
  text: async (url) => (await read(url)).toString("utf8"),
  // The copy has a buffer of exactly the file's length, while a Node `Buffer` may be a slice of a
  // larger one.
  bytes: async (url) => new Uint8Array(await read(url)).buffer,
  async image(url, size = { width: 100, height: 100 }) {
    if (/^https?:/i.test(url)) await read(url);
    return new TextureSource(size);
  },
};
