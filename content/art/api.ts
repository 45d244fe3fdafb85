/** What art recipes (`src/<room>/art/*.ts`) declare, and what the build makes of it. */
import type { SoundRecipe } from "../sounds/synth";

export type { SoundRecipe } from "../sounds/synth";
export { buildArt } from "./build";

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

export interface AtlasSource {
  kind: "atlas";
  path: string;
  frames: Record<string, Picture>;
  figure?: boolean;
}

export type ArtSource =
  | AtlasSource
  | { kind: "image"; path: string; picture: Picture; png?: boolean }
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
 * A sprite atlas: `atlas("common/atlas/common", { btn_main: mainButton() })`. It takes any number of frames, from any
 * number of rooms. The frames of one call lie together and are fetched together, so declare them where they are used.
 * With `figure` they are the parts of a large figure, and have one pixel for each unit.
 */
export function atlas(path: string, frames: Record<string, Picture>, { figure }: { figure?: boolean } = {}): ArtSource {
  return { kind: "atlas", path, frames, ...(figure && { figure }) };
}

/** A picture of its own, such as a background: `image("main_scene/ui/bg_sky", sky())`. `png` is for one with an address that others know. */
export function image(path: string, picture: Picture, { png }: { png?: boolean } = {}): ArtSource {
  return { kind: "image", path, picture, ...(png && { png }) };
}

/** Many single pictures of one folder: `...images("ui/weekly_act", { bg_treasure: behindWindow("stars") })`. */
export function images(folder: string, pictures: Record<string, Picture>): ArtSource[] {
  return Object.entries(pictures).map(([name, picture]) => image(`${folder}/${name}`, picture));
}

/** A clip of the bundle "audio": `sound("yx9001", click())`. */
export function sound(name: string, recipe: SoundRecipe): ArtSource {
  return { kind: "sound", path: name, recipe };
}
