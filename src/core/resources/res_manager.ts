import { type Asset, type AssetType, type Bundle, loadBundle, loadedBundle, type Progress } from "#engine/assets/assets";

/** The bundle of every path that names no other one. */
export const DEFAULT_BUNDLE = "res";

/** What is told at the end of a load: the error alone, or nothing and what was loaded. */
export type Loaded<T> = (...result: [error: null, loaded: T] | [error: Error, loaded: undefined]) => void;

/** What `ResLoader` asks of the keeper, its path already free of the bundle's name. */
export interface LoadRequest {
  isDir: boolean;
  /** None means the default bundle. */
  bundle: string | null | undefined;
  url: string | string[];
  /** Only the preload of a directory may leave it out: everything is meant then. */
  type: AssetType | null;
  /** The end of a single load. */
  onCompleted?: Loaded<Asset>;
  /** The end of a list's or a directory's load. */
  onMultiComplete?: Loaded<Asset[]>;
  onProgess?: Progress;
}

const EVERY_TYPE: AssetType[] = ["atlas", "image", "clip", "skeleton", "particle", "prefab", "scene", "json", "text", "audio"];

/** Loads bundles and their assets for `ResLoader`: each delivered asset carries one reference, which its receiver gives back. */
export class ResManager {
  private static instance?: ResManager;
  static get Instance(): ResManager {
    return (ResManager.instance ??= new ResManager());
  }

  /** References delivered and not yet released here; those that assets hold of each other are not ours to give back. */
  private readonly delivered = new WeakMap<Asset, number>();

  loadBundle(name: string | null | undefined): Promise<Bundle> {
    return loadBundle(name ?? DEFAULT_BUNDLE);
  }

  async load(request: LoadRequest): Promise<void> {
    const { onMultiComplete, onCompleted } = request;
    let assets: Asset[];
    try {
      assets = await this.fetch(request);
      // What was there already may have been freed while the rest was on its way.
      if (assets.some((asset) => !asset.isValid)) assets = await this.fetch(request);
      const freed = assets.find((asset) => !asset.isValid);
      if (freed) throw new Error(`"${freed.path}" of the bundle "${freed.bundle}" was freed while it was loading: load it again`);
    } catch (reason) {
      const error = reason instanceof Error ? reason : new Error(String(reason));
      if (onMultiComplete) onMultiComplete(error, undefined);
      else if (onCompleted) onCompleted(error, undefined);
      else console.error("!!! onComplete callback unset !!!", error);
      return;
    }
    for (const asset of assets) this.delivered.set(asset.addRef(), (this.delivered.get(asset) ?? 0) + 1);
    if (onMultiComplete) onMultiComplete(null, assets);
    else if (onCompleted) onCompleted(null, assets[0]!);
    else console.log("!!! onComplete callback unset !!!");
  }

  /** Prepares assets without delivering them; the completion hears the error or the assets, and mostly just listens for the end. */
  async preLoad(request: LoadRequest, onComplete?: (result: unknown) => void): Promise<void> {
    const result = await this.fetch(request).catch((error: unknown) => error);
    onComplete?.(result);
  }

  /** Gives back one reference of what is loaded at each path. */
  releaseRes(bundle: string | null | undefined, url: string | string[]): void {
    const home = loadedBundle(bundle ?? DEFAULT_BUNDLE);
    for (const path of [url].flat()) this.giveBack(home?.loadedAssets.find((asset) => asset.path === path && this.delivered.get(asset)));
  }

  /** Gives back one reference of everything delivered from below a directory. */
  releaseDir(bundle: string | null | undefined, directory: string): void {
    const start = directory.replace(/^\/|\/$/g, "");
    for (const asset of loadedBundle(bundle ?? DEFAULT_BUNDLE)?.loadedAssets ?? []) {
      if (!start || asset.path.startsWith(`${start}/`)) this.giveBack(asset);
      else if (asset.path === start && asset.refCount === 0) asset.free();
    }
  }

  /** Frees what nobody holds. */
  releaseUnuse(bundle: string | null | undefined): void {
    loadedBundle(bundle ?? DEFAULT_BUNDLE)?.releaseUnused();
  }

  /** Frees everything, held or not, and forgets the bundle. */
  releaseAll(bundle: string | null | undefined): void {
    loadedBundle(bundle ?? DEFAULT_BUNDLE)?.releaseAll();
  }

  private async fetch({ bundle, isDir, url, type, onProgess }: LoadRequest): Promise<Asset[]> {
    const home = await this.loadBundle(bundle);
    if (!isDir) return home.loadList([url].flat(), type!, onProgess);
    const lists = await Promise.all((type ? [type] : EVERY_TYPE).map((t) => home.loadDir(url as string, t, onProgess)));
    return lists.flat();
  }

  private giveBack(asset: Asset | undefined): void {
    const count = asset && this.delivered.get(asset);
    if (!count) return;
    this.delivered.set(asset, count - 1);
    asset.decRef();
  }
}
