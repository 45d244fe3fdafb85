import type { AssetReader } from "#engine/assets/assets";
import type { FontSlice } from "#engine/text/font_index";
import { fetchFonts, setFontSlices } from "#engine/text/font_slices";

const faces = { text: { family: "Noto Serif SC", weight: "600" }, title: { family: "Ma Shan Zheng", weight: "400" } };

function unicodeRange({ letters, range }: FontSlice): string {
  if (range) return `U+${range[0].toString(16)}-${range[1].toString(16)}`;
  return Array.from(letters!, (letter) => `U+${letter.codePointAt(0)!.toString(16)}`).join();
}

/** Makes the game's fonts known, and loads what the first screens need of them. */
export async function loadFonts(assets: AssetReader): Promise<void> {
  setFontSlices(JSON.parse(await assets.text("fonts/fonts.json")) as FontSlice[], async (slice) => {
    const { family, weight } = faces[slice.font];
    const face = new FontFace(family, await assets.bytes(`fonts/${slice.file}`), { weight, unicodeRange: unicodeRange(slice) });
    document.fonts.add(await face.load());
  });
  await fetchFonts("start");
}
