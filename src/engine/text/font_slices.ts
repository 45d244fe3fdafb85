/** The fonts come in slices. A text whose letters are still on their way waits for them, and never shows in another font. */
import { askAgain } from "../assets/ask_again";
import { counted } from "../assets/assets";
import { Emitter } from "../scene/emitter";
import { type FontSlice, HAN } from "./font_index";
import type { FontName } from "./text_font";

/** Told when a slice has come, or has failed to. */
export const sliceEvents = new Emitter();
export const SLICE_ENDED = "slice-ended";

let slices: FontSlice[] = [];
let install: (slice: FontSlice) => Promise<void>;
/** By font and character, the slices that have it. */
const homes = new Map<string, FontSlice[]>();
const loads = new Map<FontSlice, Promise<void>>();
const arrived = new Set<FontSlice>();
/** Their texts show in the device's font until a further try succeeds. */
const failed = new Set<FontSlice>();

/** The host says which slices there are and how one is installed; without any, all letters count as there. */
export function setFontSlices(index: FontSlice[], installSlice: typeof install): void {
  slices = index;
  install = installSlice;
  for (const state of [homes, loads, arrived, failed]) state.clear();
}

/** Fetches ahead what will be needed by then; it never fails. */
export async function fetchFonts(when: FontSlice["when"]): Promise<void> {
  const wanted = slices.filter((slice) => slice.when === when);
  // What nobody waits for leaves the line to the screen that is just filling.
  if (when === "later") for (const slice of wanted) await load(slice);
  else await Promise.all(wanted.map(load));
}

function load(slice: FontSlice): Promise<void> {
  if (!loads.has(slice))
    loads.set(
      slice,
      counted(() => fetchSlice(slice)),
    );
  return loads.get(slice)!;
}

async function fetchSlice(slice: FontSlice): Promise<void> {
  try {
    await install(slice);
    arrived.add(slice);
    sliceEvents.emit(SLICE_ENDED, { late: failed.delete(slice) });
  } catch (error) {
    console.warn(`The font "${slice.file}" can't be loaded:`, error);
    loads.delete(slice);
    failed.add(slice);
    askAgain(askForFailed);
    sliceEvents.emit(SLICE_ENDED, { late: false });
  }
}

function askForFailed(): void {
  for (const slice of failed) void load(slice);
}

/** The slice that has to come before this character can be painted, if any. */
export function missingSlice(character: string, name: FontName): FontSlice | undefined {
  const code = character.codePointAt(0)!;
  if (code < HAN.first || code > HAN.last) return undefined;
  const font = name === "title" ? "title" : "text";
  let found = homes.get(font + character);
  if (!found) {
    const holds = ({ letters, range }: FontSlice) => (range ? code >= range[0] && code <= range[1] : letters!.includes(character));
    homes.set(font + character, (found = slices.filter((slice) => slice.font === font && holds(slice))));
  }
  return found.some((slice) => arrived.has(slice)) ? undefined : found[0];
}

/** Can the text be painted now? What it lacks is fetched. */
export function hasLetters(text: string, font: FontName): boolean {
  let ready = true;
  for (const character of text) {
    const slice = missingSlice(character, font);
    if (!slice) continue;
    void load(slice);
    if (!failed.has(slice)) ready = false;
  }
  return ready;
}
