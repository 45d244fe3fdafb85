/** What art recipes (`src/<room>/art/*.ts`) declare, and what the build makes of it. */
import type { SoundRecipe } from "../sounds/synth";

export type { SoundRecipe } from "../sounds/synth";
export { buildArt } from "./build";
export { buildFonts } from "../fonts/build";
export type { FontFile } from "../fonts/build";

/** Nine-slice insets in design units. */
export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A vector recipe: the markup inside an `<svg>` of this size, in design units. */
export interface Picture {
  width: number;
  height: number;
  svg: string;
  borders?: Borders;
}

export type ArtSource =
  | { kind: "atlas"; path: string; frames: Record<string, Picture>; few?: boolean }
  | { kind: "image"; path: string; picture: Picture }
  | { kind: "sound"; path: string; recipe: SoundRecipe };

/** One asset, ready to be written below its bundle. */
export interface BuiltFile {
  /** As declared, e.g. "common/atlas/common"; a sound has its bare name. */
  bundlePath: string;
  type: "atlas" | "image" | "audio";
  /** The first file is the asset itself, the others belong to it. Extensions without a dot. */
  files: { ext: string; data: Buffer | string }[];
  /** Images: size in design units. */
  width?: number;
  height?: number;
  /** Sounds: seconds before the sound begins in its file, and of the sound. */
  start?: number;
  duration?: number;
  deps?: string[];
}

/**
 * A sprite atlas: `atlas("common/atlas/common", { btn_main: mainButton() })`. With `few` its page has a palette of
 * 256 colours and a third of the size: for the parts of one figure and other pages in few colours.
 */
export function atlas(path: string, frames: Record<string, Picture>, { few }: { few?: boolean } = {}): ArtSource {
  return { kind: "atlas", path, frames, ...(few && { few }) };
}

/** A picture of its own, such as a background: `image("main_scene/ui/bg_sky", sky())`. */
export function image(path: string, picture: Picture): ArtSource {
  return { kind: "image", path, picture };
}

/** Many single pictures of one folder: `...images("ui/items", { item_1: itemPicture("two-coins") })`. */
export function images(folder: string, pictures: Record<string, Picture>): ArtSource[] {
  return Object.entries(pictures).map(([name, picture]) => image(`${folder}/${name}`, picture));
}

/** A clip of the bundle "audio": `sound("yx9001", click())`. */
export function sound(name: string, recipe: SoundRecipe): ArtSource {
  return { kind: "sound", path: name, recipe };
}
