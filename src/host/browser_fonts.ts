import { askAgain } from "#engine/assets/ask_again";
import type { AssetReader } from "#engine/assets/assets";
import type { FontSlice } from "#engine/text/font_index";
import { fetchFonts, setFontSlices } from "#engine/text/font_slices";
import { refreshTexts } from "#engine/text/text_texture";

const faces = { text: { family: "Noto Serif SC", weight: "600" }, title: { family: "Ma Shan Zheng", weight: "400" } };

function unicodeRange({ letters, range }: FontSlice): string {
  if (range) return `U+${range[0].toString(16)}-${range[1].toString(16)}`;
  return Array.from(letters!, (letter) => `U+${letter.codePointAt(0)!.toString(16)}`).join();
}

/** Makes the game's fonts known, and loads what the first screens need of them. Until their list can be had, the device's own must do. */
export async function loadFonts(assets: AssetReader): Promise<void> {
  let slices: FontSlice[];
  try {
    slices = JSON.parse(await assets.text("fonts/fonts.json")) as FontSlice[];
  } catch (error) {
    console.warn("The game's fonts can't be loaded:", error);
    return askAgain(() => void loadFonts(assets));
  }
  setFontSlices(slices, async (slice) => {
    const { family, weight } = faces[slice.font];
    const face = new FontFace(family, await assets.bytes(`fonts/${slice.file}`), { weight, unicodeRange: unicodeRange(slice) });
    document.fonts.add(await face.load());
  });
  await fetchFonts("start");
  // When the list comes late, there are texts in the device's font.
  refreshTexts();
}
