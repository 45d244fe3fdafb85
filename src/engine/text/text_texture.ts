import { type ICanvasRenderingContext2D, ImageSource, Texture } from "pixi.js";
import { createPaper } from "../drawing/canvas";
import { Emitter } from "../scene/emitter";
import { SLICE_ENDED, sliceEvents } from "./font_slices";
import { forgetAdvances } from "./text_font";

/** Told whenever all texts have to be laid out and painted anew. */
export const textEvents = new Emitter();
export const TEXTS_CHANGED = "texts-changed";

/** The longest side that every graphics card takes. */
const LONGEST = 4096;
/** How many textures that nobody shows are kept for the next cell or second that needs them. */
const SPARE = 60;

let resolution = 0;

/** Device pixels per design unit, so that letters are painted as large as they are shown; 0 paints none at all. */
export const textResolution = (): number => resolution;

/** The host calls it once the renderer stands and whenever the screen's size changes; until then no text is painted. */
export function setTextResolution(next: number): void {
  if (next === resolution) return;
  resolution = next;
  textEvents.emit(TEXTS_CHANGED);
}

/** Paints all texts anew, for fonts that have come after them. */
export function refreshTexts(): void {
  forgetAdvances();
  for (const [key, shared] of spare) drop(key, shared);
  generation++;
  textEvents.emit(TEXTS_CHANGED);
}

sliceEvents.on(SLICE_ENDED, ({ late }: { late: boolean }) => late && refreshTexts());

/** A painted text that several labels may show. */
export interface SharedTexture {
  readonly texture: Texture;
  key: string;
  users: number;
}

let generation = 0;
const shown = new Map<string, SharedTexture>();
/** The oldest first. */
const spare = new Map<string, SharedTexture>();

function drop(key: string, shared: SharedTexture): void {
  spare.delete(key);
  shared.texture.destroy(true);
}

/** The texture painted under this key, painted now if there is none; give it back with `releaseTexture`. */
export function takeTexture(
  look: string,
  width: number,
  height: number,
  paint: (context: ICanvasRenderingContext2D) => void,
): SharedTexture {
  const key = `${generation} ${resolution} ${look}`;
  let shared = shown.get(key) ?? spare.get(key);
  if (!shared) shared = { key, users: 0, texture: paintTexture(width, height, paint) };
  spare.delete(key);
  shown.set(key, shared);
  shared.users++;
  return shared;
}

export function releaseTexture(shared: SharedTexture): void {
  if (--shared.users > 0) return;
  shown.delete(shared.key);
  spare.set(shared.key, shared);
  if (spare.size > SPARE) {
    const [oldest] = spare;
    drop(...oldest!);
  }
}

/** How many painted texts are in memory, shown and spare; for checks. */
export const paintedTexts = (): { shown: number; spare: number } => ({ shown: shown.size, spare: spare.size });

/** Paints into a texture of its own; sizes are design units, the context is scaled to them. */
export function paintTexture(width: number, height: number, paint: (context: ICanvasRenderingContext2D) => void): Texture {
  const scale = Math.min(resolution || 1, LONGEST / Math.max(width, height, 1));
  const { canvas, context } = createPaper(width * scale, height * scale);
  context.scale(scale, scale);
  paint(context);
  return new Texture({ source: new ImageSource({ resource: canvas as HTMLCanvasElement, resolution: scale }) });
}
