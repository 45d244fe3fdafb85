/** The two fonts of the game, cut down to the characters that the project itself writes. */
import { mkdir, readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import subsetFont from "subset-font";
import { cached } from "../art/cache";
import { fontFiles } from "../art/render";

export interface FontFile {
  family: "Noto Serif SC" | "Ma Shan Zheng";
  weight: number;
  /** woff2 for browsers; ttf for checks in Node.js, which measure with the same glyphs. */
  format: "woff2" | "ttf";
  /** Name inside the output folder. */
  file: string;
}

const fonts = [
  { family: "Noto Serif SC", weight: 600, name: "noto-serif-sc", source: fontFiles.text },
  { family: "Ma Shan Zheng", weight: 400, name: "ma-shan-zheng", source: fontFiles.title },
] as const;

/** Figures, Latin letters and punctuation that numbers, names and typed texts need in any case. */
const always =
  String.fromCodePoint(...Array.from({ length: 95 }, (_, i) => 32 + i)) +
  "\u00a0·×÷°±–—‘’“”…※→←↑↓★☆●○■□、。〈〉《》「」『』【】！＂＃％＆（）＊＋，－．／：；＜＝＞？＠［］～￥零一二三四五六七八九十百千万亿";

/** Writes the subsets for these texts into `outDir`. Characters that a font lacks fall back to the device's fonts. */
export async function buildFonts(texts: Iterable<string>, outDir: string, cacheDir: string): Promise<FontFile[]> {
  const characters = new Set(always);
  for (const text of texts) for (const character of text) if (character >= " ") characters.add(character);
  const wanted = [...characters].sort().join("");
  await mkdir(outDir, { recursive: true });
  const jobs = fonts.flatMap(({ family, weight, name, source }) =>
    (["woff2", "ttf"] as const).map(async (format): Promise<FontFile> => {
      const file = `${name}.${format}`;
      const data = await cached(cacheDir, `font ${name} ${wanted}`, format, async () =>
        subsetFont(await readFile(source), wanted, { targetFormat: format === "ttf" ? "truetype" : "woff2" }),
      );
      const old = await readFile(join(outDir, file)).catch(() => undefined);
      if (!old?.equals(data)) await writeFile(join(outDir, file), data);
      return { family, weight, format, file };
    }),
  );
  return Promise.all(jobs);
}
