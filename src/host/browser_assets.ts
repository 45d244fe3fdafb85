import type { AssetReader } from "#engine/assets/assets";
import { decodePicture, unpackPicture } from "./browser_pictures";
import { download } from "./download";
import { SiteFiles } from "./site_files";

/** Reads the game's files over HTTP, by the list that the page names. */
export function fetchedAssets(): AssetReader {
  const site = new SiteFiles(document.querySelector<HTMLLinkElement>("link#files")!.href, location.href);
  const read = (url: string): Promise<Blob> => (/^https?:/i.test(url) ? download(url) : site.read(url));
  return {
    text: async (url) => (await read(url)).text(),
    bytes: async (url) => (await read(url)).arrayBuffer(),
    image: async (url, size, into) => decodePicture(await read(url), size, into),
    unpack: unpackPicture,
  };
}
