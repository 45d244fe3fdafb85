import type { AssetReader } from "#engine/assets/assets";
import { download, SiteFiles } from "./site_files";
import { decodePicture } from "./browser_pictures";

/** Reads the game's files over HTTP, by the list that the page names. */
export function fetchedAssets(): AssetReader {
  const site = new SiteFiles(document.querySelector<HTMLLinkElement>("link#files")!.href);
  const read = (url: string): Promise<Response> => (/^https?:/i.test(url) ? download(url) : site.read(url));
  return {
    text: async (url) => (await read(url)).text(),
    bytes: async (url) => (await read(url)).arrayBuffer(),
    image: async (url, size, into) => decodePicture(await (await read(url)).blob(), size, into),
  };
}

interface FontFile {
  family: string;
  weight: number;
  format: string;
  file: string;
}

/** Loads the game's fonts, so that the first text is painted with them. */
export async function loadFonts(assets: AssetReader): Promise<void> {
  const files = JSON.parse(await assets.text("fonts/fonts.json")) as FontFile[];
  const loads = files
    .filter((f) => f.format === "woff2")
    .map(async ({ family, weight, file }) => {
      const font = new FontFace(family, await assets.bytes(`fonts/${file}`), { weight: `${weight}` });
      document.fonts.add(await font.load());
    });
  await Promise.all(loads);
}
