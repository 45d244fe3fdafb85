/** The two fonts of the game, in slices that the client fetches when it needs them. */
import { type FontSlice, HAN } from "#engine/text/font_index";
import { cached } from "../art/cache";
import { fontFiles } from "../art/render";
import type { PrefabSource } from "../prefab";
import type { TableSource } from "../table";
import { inWorker } from "../workers";
import { composed } from "./composed";
import { lettersOf, type SourceText, titleLetters } from "./letters";

/** Figures, Latin letters and punctuation that numbers, names and typed texts need in any case. */
const always =
  String.fromCodePoint(...Array.from({ length: 95 }, (_, i) => 32 + i)) +
  "\u00a0·×÷°±–—‘’“”…※→←↑↓★☆●○■□、。〈〉《》「」『』【】！＂＃％＆（）＊＋，－．／：；＜＝＞？＠［］～￥零一二三四五六七八九十百千万亿";

/**
 * The sources of what stands before the login, with what tells that the network fails then, and of what the main screen
 * shows, with the narrator and the announcement that greet the player there; neither grows with the rooms.
 */
const START = /^src\/(boot|login\/(flow|screens))\//;
const MAIN =
  /^(src\/(main\/hall|core\/(text|tips|views)|player\/tables|missions\/guides\/(prefabs|tables\/dialog_guide))|server\/features\/main\/gonggao)\b/;

/** The tables whose names head screens and rows in brush script, by the slice that brings them. */
const NAMED = {
  names: [
    "generals",
    "skill",
    "horse",
    "zhanfa_zhanfa",
    "magicals",
    "print",
    "character",
    "building",
    "pve_chapter",
    "dungeon_monster_event",
  ],
  treasures: ["treasure"],
};

/** Code points that share a slice. Fixed blocks, so that a new character changes one small file. */
const TEXT_BLOCK = 2048;
const TITLE_BLOCK = 256;

/** The 3755 characters that nearly every written line keeps to: the first level of the national standard. */
function commonHan(): string {
  const rows = Array.from({ length: 0xd7 - 0xb0 + 1 }, (_, row) => Array.from({ length: 94 }, (_, column) => [0xb0 + row, 0xa1 + column]));
  return new TextDecoder("gbk").decode(Uint8Array.from(rows.flat(2).slice(0, 2 * 3755)));
}

const isHan = (letter: string): boolean => letter.codePointAt(0)! >= HAN.first && letter.codePointAt(0)! <= HAN.last;

function blocks(size: number): [number, number][] {
  const count = Math.ceil((HAN.last + 1 - HAN.first) / size);
  return Array.from({ length: count }, (_, i) => [HAN.first + i * size, Math.min(HAN.last, HAN.first + (i + 1) * size - 1)]);
}

/**
 * The text font holds the characters that the project writes, and apart from them the common ones that players may type;
 * rarer ones fall back to the device's.
 * The brush font is there as a whole, since a title may be any name: known titles and names together, the rest in blocks. A
 * shelf of treasures would need dozens of these.
 */
export function planSlices(texts: SourceText[], prefabs: PrefabSource[], tables: TableSource[] = []): FontSlice[] {
  const slices: FontSlice[] = [];
  const taken = { text: new Set<string>(), title: new Set<string>() };
  const add = (font: FontSlice["font"], name: string, when: FontSlice["when"], wanted: string[]): void => {
    const letters = [...new Set(wanted)].filter((letter) => !taken[font].has(letter)).sort();
    for (const letter of letters) taken[font].add(letter);
    if (letters.length) slices.push({ font, file: `${font}_${name}.woff2`, when, letters: letters.join("") });
  };
  const from = (place: RegExp) => texts.filter(({ file }) => place.test(file));
  const prefabsFrom = (place: RegExp) => prefabs.filter((prefab) => place.test(prefab.place));
  const all = lettersOf(texts);
  // Only Han characters may come later: they are all equally wide, so texts can be laid out without them.
  const first = [...always, ...all.filter((letter) => !isHan(letter))];

  add("text", "start", "start", [...first, ...lettersOf(from(START))]);
  add("text", "main", "main", lettersOf(from(MAIN)));
  for (const [low, high] of blocks(TEXT_BLOCK)) {
    const inside = all.filter((letter) => letter.codePointAt(0)! >= low && letter.codePointAt(0)! <= high);
    add("text", low.toString(16), "later", inside);
  }
  const typed = [...commonHan()];
  for (const [low, high] of blocks(TEXT_BLOCK)) {
    const inside = typed.filter((letter) => letter.codePointAt(0)! >= low && letter.codePointAt(0)! <= high);
    add("text", `typed_${low.toString(16)}`, undefined, inside);
  }
  add("title", "start", "start", [...first, ...titleLetters(from(START), prefabsFrom(START))]);
  add("title", "main", "main", titleLetters(from(MAIN), prefabsFrom(MAIN)));
  add("title", "known", "later", titleLetters(texts, prefabs));
  for (const [slice, named] of Object.entries(NAMED)) {
    const rows = tables.filter(({ name }) => named.includes(name.replace("info_", ""))).flatMap((table) => Object.values(table.rows));
    add("title", slice, "later", rows.flatMap((row) => [...(row as { name: string }).name]).filter(isHan));
  }
  for (const range of blocks(TITLE_BLOCK)) slices.push({ font: "title", file: `title_${range[0].toString(16)}.woff2`, range });
  return slices;
}

/** The file of a slice. */
export function cutSlice({ font, letters, range }: FontSlice, cacheDir: string): Promise<Buffer> {
  const wanted = range ? String.fromCodePoint(...Array.from({ length: range[1] - range[0] + 1 }, (_, i) => range[0] + i)) : letters!;
  // Han characters need no other forms, and the search for those takes half the time.
  const noLayoutClosure = [...wanted].every(isHan);
  const composes = font === "title" && Object.keys(composed).some((letter) => wanted.includes(letter));
  const recipe = `font slice ${font} ${wanted}${composes ? JSON.stringify(composed) : ""}`;
  return cached(cacheDir, recipe, "woff2", () => inWorker("font", fontFiles[font], wanted, { noLayoutClosure, composes }));
}
