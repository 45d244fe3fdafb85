import {
  type Asset,
  type AssetType,
  type ImageAsset,
  type JsonAsset,
  loadedBundle,
  type PrefabAsset,
  type Progress,
  type SceneAsset,
  type SpriteAtlas,
  type TextAsset,
} from "#engine/assets/assets";
import { askAgain } from "#engine/assets/ask_again";
import type { AudioClip } from "#engine/assets/audio";
import type { Clip } from "#engine/drawing/clip";
import type { ParticleAsset } from "#engine/motion/particles_data";
import type { SkeletonAsset } from "#engine/motion/skeleton_data";
import type { Component } from "#engine/scene/component";
import { DEFAULT_BUNDLE, type Loaded, type LoadRequest, ResManager } from "./res_manager";

export { DEFAULT_BUNDLE };
export const MAIN_SCENE_BUNDLE = "main_scene";
export const COMMON_BUNDLE = "common";
export const BATTLE_BUNDLE = "battle";
export const BUILDING_BUNDLE = "building";
export const DATA_BUNDLE = "data";
export const AUDIO_BUNDLE = "audio";
/** The name of the main scene, which lies in its own bundle. */
export const MAIN_SCENE = "scene_main";

/** Bundles that a path can name by its first segment, in the order in which they are tried. */
const ROUTED = [MAIN_SCENE_BUNDLE, COMMON_BUNDLE, BATTLE_BUNDLE, BUILDING_BUNDLE];

/** What a load of each type delivers. */
export interface AssetKinds {
  prefab: PrefabAsset;
  atlas: SpriteAtlas;
  image: ImageAsset;
  skeleton: SkeletonAsset;
  clip: Clip;
  particle: ParticleAsset;
  json: JsonAsset;
  text: TextAsset;
  audio: AudioClip;
  scene: SceneAsset;
}

/** None: the path's first segment chooses the bundle. */
type BundleName = string | null | undefined;
type PreloadEnd = (result: unknown) => void;

/**
 * Loads and releases every asset of the game. Whoever receives an asset owns one reference of it and gives it back, with
 * `releaseRes` or the asset's own `decRef`. Misuse fails at once, a failed load reaches the completion as its error.
 */
export class ResLoader {
  static load<K extends AssetType>(bundle: BundleName, path: string, type: K, onComplete: Loaded<AssetKinds[K]>): void;
  static load<K extends AssetType>(bundle: BundleName, paths: string[], type: K, onComplete: Loaded<AssetKinds[K][]>): void;
  static load<K extends AssetType>(
    bundle: BundleName,
    path: string,
    type: K,
    onProgress: Progress | null,
    onComplete: Loaded<AssetKinds[K]>,
  ): void;
  static load<K extends AssetType>(
    bundle: BundleName,
    paths: string[],
    type: K,
    onProgress: Progress | null,
    onComplete: Loaded<AssetKinds[K][]>,
  ): void;
  static load(...args: unknown[]): void {
    const done = completion(args);
    const request = makeRequest(args, false);
    void ResManager.Instance.load({ ...request, [Array.isArray(request.url) ? "onMultiComplete" : "onCompleted"]: done });
  }

  /** Loads everything of the type below a directory; "/" is the whole bundle. */
  static loadDir<K extends AssetType>(bundle: BundleName, directory: string, type: K, onComplete: Loaded<AssetKinds[K][]>): void;
  static loadDir<K extends AssetType>(
    bundle: BundleName,
    directory: string,
    type: K,
    onProgress: Progress | null,
    onComplete: Loaded<AssetKinds[K][]>,
  ): void;
  static loadDir(...args: unknown[]): void {
    const onMultiComplete = completion(args) as Loaded<Asset[]>;
    void ResManager.Instance.load({ ...makeRequest(args, true), onMultiComplete });
  }

  /** Is there such an asset? Nothing while its bundle isn't loaded. */
  static has(bundle: BundleName, path: string, type: AssetType): boolean | undefined {
    const at = route(bundle, path);
    return loadedBundle(at.bundle ?? DEFAULT_BUNDLE)?.has(at.url as string, type);
  }

  /** After a failed load: the component asks again in a while, for as long as it is shown. What doesn't exist never comes. */
  static askAgain(component: Component, bundle: BundleName, path: string, type: AssetType, ask: () => void): void {
    if (component.isValid && ResLoader.has(bundle, path, type) !== false) askAgain(ask, component);
  }

  /** Prepares assets for later; the completion hears the error, or what was loaded, as its only argument. */
  static preLoad(bundle: BundleName, path: string | string[], type: AssetType, onComplete?: PreloadEnd): void;
  static preLoad(bundle: BundleName, path: string | string[], type: AssetType, onProgress: Progress | null, onComplete?: PreloadEnd): void;
  static preLoad(...args: unknown[]): void {
    preload(args, false);
  }

  /** The same for a directory, where the type may be null for everything. */
  static preLoadDir(bundle: BundleName, directory: string, type: AssetType | null, onComplete?: PreloadEnd): void;
  static preLoadDir(
    bundle: BundleName,
    directory: string,
    type: AssetType | null,
    onProgress: Progress | null,
    onComplete?: PreloadEnd,
  ): void;
  static preLoadDir(...args: unknown[]): void {
    preload(args, true);
  }

  /** Gives back one reference of the asset loaded at each path. */
  static releaseRes(bundle: BundleName, path: string | string[]): void {
    const at = route(bundle, path);
    ResManager.Instance.releaseRes(at.bundle, at.url);
  }

  /** Gives back one reference of each asset that was loaded from below the directory. */
  static releaseDir(bundle: BundleName, directory: string): void {
    const at = route(bundle, directory);
    ResManager.Instance.releaseDir(at.bundle, at.url as string);
  }

  /** Frees what nobody holds. */
  static releaseUnuse(bundle: BundleName): void {
    ResManager.Instance.releaseUnuse(bundle);
  }

  /** Frees the whole bundle, whoever still uses it. */
  static releaseAll(bundle: BundleName): void {
    ResManager.Instance.releaseAll(bundle);
  }
}

function completion(args: unknown[]): unknown {
  const done = args.at(-1);
  if (args.length < 4 || typeof done !== "function") throw new Error("onCompleteCallback is necessary");
  return done;
}

function preload(args: unknown[], isDir: boolean): void {
  if (args.length < 3) {
    throw new Error(" bundle and path is necessary, but bundle can be null, in this case, will be default bundle <res>");
  }
  void ResManager.Instance.preLoad(makeRequest(args, isDir), (args.length > 4 ? args[4] : args[3]) as PreloadEnd | undefined);
}

/** Checks and reads the arguments that all loads share: bundle, path, type and, of five, the progress callback. */
function makeRequest(args: unknown[], isDir: boolean): LoadRequest {
  const [bundle, path, type, onProgress] = args as [BundleName, string | string[], AssetType, Progress | null];
  if (!path) throw new Error(" path is null or empty string ");
  if (Array.isArray(path) && path.some((p) => !p)) throw new Error("one of path array is null or empty string ");
  return { ...route(bundle, path), isDir, type, onProgess: (args.length === 5 && onProgress) || undefined };
}

function route(bundle: BundleName, url: string | string[]): { bundle: BundleName; url: string | string[] } {
  if (bundle) return { bundle, url };
  for (const name of ROUTED) {
    const inside = (path: string): string => {
      if (path === name || path === `${name}/`) return "/";
      return path.startsWith(`${name}/`) ? path.slice(name.length + 1) : path;
    };
    // One path that names the bundle takes the whole list there.
    if ([url].flat().some((path) => inside(path) !== path))
      return { bundle: name, url: Array.isArray(url) ? url.map(inside) : inside(url) };
  }
  return { bundle: null, url };
}
