import { Texture, type TextureSource } from "pixi.js";
import type { PrefabData } from "../scene/prefab";
import { AtlasPage, type Sheet } from "./atlas_page";

export type AssetType = "prefab" | "atlas" | "image" | "skeleton" | "clip" | "particle" | "json" | "text" | "audio" | "scene";

/** One line of a bundle's index. */
export interface AssetEntry {
  /** Inside the bundle, no extension. */
  path: string;
  type: AssetType;
  /** Relative to the bundle's folder, with extension. */
  file: string;
  /** "type:bundle/path" of what the asset uses; loaded before it is delivered. */
  deps?: string[];
  /** Images: design units. */
  width?: number;
  height?: number;
  /** Audio: seconds before the sound begins in its file, and of the sound. */
  start?: number;
  duration?: number;
}

export interface BundleIndex {
  name: string;
  assets: AssetEntry[];
}

/** How the host reads files; addresses are relative to the assets' folder, or whole for remote ones. */
export interface AssetReader {
  text(url: string): Promise<string>;
  /** The decoded picture, ready for the renderer, in `into` if that is given; hosts without one make an empty source of the size. */
  image(url: string, size?: { width: number; height: number }, into?: TextureSource): Promise<TextureSource>;
  /** Makes a picture ready again that was fetched long before it is shown; only for hosts that let go of such. */
  unpack?(source: TextureSource): Promise<void>;
  bytes(url: string): Promise<ArrayBuffer>;
}

/** A loaded thing that is shared and counted: at zero references it is freed, with what only it used. */
export abstract class Asset {
  path = "";
  bundle = "";
  private count = 0;
  private freed = false;
  /** What this asset holds a reference of. */
  readonly uses: Asset[] = [];

  get refCount(): number {
    return this.count;
  }
  /** The pictures that it shows itself, without those of what it uses. */
  get sources(): TextureSource[] {
    return [];
  }
  /** False once the asset has been freed. */
  get isValid(): boolean {
    return !this.freed;
  }
  addRef(): this {
    this.count++;
    return this;
  }
  decRef(): void {
    if (this.freed || this.count === 0) return;
    if (--this.count === 0) this.free();
  }
  /** Gives a reference back and leaves the asset loaded, for whoever is about to receive it. */
  _handOver(): void {
    this.count--;
  }
  /** Lets go of everything now, whatever the count says. */
  free(): void {
    if (this.freed) return;
    this.freed = true;
    this.onFree();
    bundles.get(this.bundle)?._forget(this);
    for (const used of this.uses.splice(0)) used.decRef();
  }
  protected onFree(): void {}
}

export class TextAsset extends Asset {
  constructor(readonly text: string) {
    super();
  }
}
export class JsonAsset extends Asset {
  constructor(readonly json: unknown) {
    super();
  }
}
export class PrefabAsset extends Asset {
  constructor(readonly data: PrefabData) {
    super();
  }
  override get sources(): TextureSource[] {
    return namedFrames(this.data).flatMap(([atlas, name]) => atlas.getFrame(name)?.texture.source ?? []);
  }
}
/** A scene is a prefab whose root's children become the scene. */
export class SceneAsset extends PrefabAsset {}

export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A picture that a sprite can show: a frame of an atlas or a whole image. Sizes are design units. */
export class SpriteFrame extends Asset {
  constructor(
    readonly name: string,
    readonly texture: Texture,
    readonly borders: Borders | null = null,
    readonly atlas: SpriteAtlas | null = null,
  ) {
    super();
  }
  get width(): number {
    return this.texture.orig.width;
  }
  get height(): number {
    return this.texture.orig.height;
  }
  protected override onFree(): void {
    // A texture of an atlas is a window onto the atlas's own picture, which stays.
    if (!this.atlas) this.texture.destroy(false);
  }
}

export class ImageAsset extends Asset {
  constructor(readonly source: TextureSource) {
    super();
  }
  get width(): number {
    return this.source.width;
  }
  get height(): number {
    return this.source.height;
  }
  /** A new frame of the whole image; the frame takes over the reference that its maker holds. */
  toFrame(name: string): SpriteFrame {
    const frame = new SpriteFrame(name, new Texture({ source: this.source }));
    frame.uses.push(this);
    return frame;
  }
  override get sources(): TextureSource[] {
    return [this.source];
  }
  private whole: SpriteFrame | null = null;
  /** The whole image as a frame that ends with the image; prefabs show it. */
  get frame(): SpriteFrame {
    return (this.whole ??= new SpriteFrame(this.path, new Texture({ source: this.source })));
  }
  protected override onFree(): void {
    this.whole?.texture.destroy(false);
    this.source.destroy();
  }
}

/**
 * Named frames on any number of pages. A page is fetched when one of its frames is first asked for: the frame has its
 * size at once, and shows as soon as the page is there. Prefabs, clips and figures come with the pages that they name.
 */
export class SpriteAtlas extends Asset {
  private readonly pages: AtlasPage[];
  private readonly frames = new Map<string, { frame: SpriteFrame; page: AtlasPage }>();

  constructor(sheet: Sheet, read: AssetReader["image"]) {
    super();
    this.pages = sheet.pages.map((page) => new AtlasPage(page, (...what) => counted(() => read(...what))));
    for (const [name, place] of Object.entries(sheet.frames)) {
      const page = this.pages[place.page]!;
      this.frames.set(name, { page, frame: new SpriteFrame(name, page.cut(place), place.borders ?? null, this) });
    }
  }
  /** In the sheet's order. */
  get frameNames(): string[] {
    return [...this.frames.keys()];
  }
  getFrame(name: string): SpriteFrame | null {
    const found = this.frames.get(name);
    found?.page.want();
    return found?.frame ?? null;
  }
  /** Ends when these frames can be shown, and fails when a page of theirs can't be fetched. */
  async loadFrames(names: string[]): Promise<void> {
    await Promise.all(names.map((name) => this.frames.get(name)?.page.load()));
  }
  protected override onFree(): void {
    for (const { frame } of this.frames.values()) frame.texture.destroy(false);
    for (const page of this.pages) page.destroy();
  }
}

/** All frames of loaded atlases that a file's data names. */
function namedFrames(data: unknown): [atlas: SpriteAtlas, name: string][] {
  const found: [SpriteAtlas, string][] = [];
  const visit = (value: unknown): void => {
    if (!value || typeof value !== "object") return;
    const { $frame } = value as { $frame?: [atlas: string, frame: string] };
    if (!$frame) return Object.values(value).forEach(visit);
    const atlas = findAsset("atlas", $frame[0]);
    if (atlas instanceof SpriteAtlas) found.push([atlas, $frame[1]]);
  };
  visit(data);
  return found;
}

/** Waits for the pages of all frames that a file's data names. */
export async function loadNamedFrames(data: unknown): Promise<void> {
  await Promise.all(namedFrames(data).map(([atlas, name]) => atlas.loadFrames([name])));
}

/** Waits until all that an asset shows can be drawn at once, also where it was fetched long ago. It never fails. */
export async function unpackPictures(asset: Asset): Promise<void> {
  const all = new Set([asset]);
  for (const { uses } of all) for (const used of uses) all.add(used);
  const sources = new Set([...all].flatMap((used) => used.sources));
  await counted(() => Promise.allSettled([...sources].map((source) => theReader().unpack?.(source))));
}

async function readPrefab(text: Promise<string>): Promise<PrefabData> {
  const data = JSON.parse(await text) as PrefabData;
  await loadNamedFrames(data);
  return data;
}

/** Makes the asset of one type from its file; other engine files add the types they own. */
export type AssetMaker = (context: MakerContext) => Promise<Asset>;

interface MakerContext {
  entry: AssetEntry;
  url: string;
  reader: AssetReader;
  deps: Asset[];
  /** The text of a layout, which is fetched along with what it uses: on a slow line every wait after another is felt. */
  layout?: Promise<string>;
}

const LAYOUTS: readonly AssetType[] = ["prefab", "scene"];

const makers = new Map<AssetType, AssetMaker>([
  ["text", async ({ url, reader }) => new TextAsset(await reader.text(url))],
  ["json", async ({ url, reader }) => new JsonAsset(JSON.parse(await reader.text(url)))],
  ["prefab", async ({ layout }) => new PrefabAsset(await readPrefab(layout!))],
  ["scene", async ({ layout }) => new SceneAsset(await readPrefab(layout!))],
  [
    "image",
    async ({ entry, url, reader }) => {
      const size = { width: entry.width ?? 1, height: entry.height ?? 1 };
      const source = await reader.image(url, size);
      // Art is drawn larger than it is shown; the index knows the size it is meant to have.
      if (entry.width) source.resolution = source.pixelWidth / entry.width;
      return new ImageAsset(source);
    },
  ],
  [
    "atlas",
    async ({ url, reader }) => {
      const sheet = JSON.parse(await reader.text(url)) as Sheet;
      const folder = url.slice(0, url.lastIndexOf("/") + 1);
      return new SpriteAtlas(sheet, (image, size, into) => reader.image(folder + image, size, into));
    },
  ],
]);

export function registerAssetType(type: AssetType, maker: AssetMaker): void {
  makers.set(type, maker);
}

let reader: AssetReader | null = null;

/** The host installs how files are read before the first bundle is loaded. */
export function setAssetReader(next: AssetReader): void {
  reader = next;
}

function theReader(): AssetReader {
  if (!reader) throw new Error("No asset reader is installed: the host calls setAssetReader before anything loads");
  return reader;
}

export type Progress = (finished: number, total: number, item: string) => void;

let pending = 0;
/** How many loads are under way; tests wait until there are none. */
export const pendingLoads = (): number => pending;

/** Runs work that counts as a load. */
export async function counted<T>(work: () => Promise<T>): Promise<T> {
  pending++;
  try {
    return await work();
  } finally {
    pending--;
  }
}

/**
 * Waits for all loads and adds a reference to each asset as it arrives: its other users may give theirs back while the
 * rest is still on its way. When one fails, nothing stays held.
 */
async function holdAll(loads: Promise<Asset>[]): Promise<Asset[]> {
  const results = await Promise.allSettled(loads.map(async (load) => (await load).addRef()));
  const held = results.flatMap((result) => (result.status === "fulfilled" ? [result.value] : []));
  const failed = results.find((result) => result.status === "rejected");
  if (!failed) return held;
  for (const asset of held) asset._handOver();
  throw failed.reason;
}

/** A named set of assets with its index; hands out each asset once loaded and frees it at zero references. */
export class Bundle {
  private readonly entries = new Map<string, AssetEntry>();
  private readonly loaded = new Map<string, Asset>();
  private readonly loading = new Map<string, Promise<Asset>>();

  constructor(
    readonly name: string,
    private readonly folder: string,
    index: BundleIndex,
  ) {
    for (const entry of index.assets) this.entries.set(`${entry.type}:${entry.path}`, entry);
  }

  /** Loads one asset; it carries no reference of its own yet, whoever keeps it adds one. */
  async load<T extends Asset = Asset>(path: string, type: AssetType, onProgress?: Progress): Promise<T> {
    const asset = await counted(() => this.fetch(path, type));
    onProgress?.(1, 1, path);
    return asset as T;
  }

  async loadList<T extends Asset = Asset>(paths: string[], type: AssetType, onProgress?: Progress): Promise<T[]> {
    let finished = 0;
    const loadOne = async (path: string): Promise<Asset> => {
      const asset = await this.fetch(path, type);
      onProgress?.(++finished, paths.length, path);
      return asset;
    };
    const assets = await counted(() => holdAll(paths.map(loadOne)));
    for (const asset of assets) asset._handOver();
    return assets as T[];
  }

  /** Loads every asset of the type below a directory; "" or "/" is the whole bundle. */
  loadDir<T extends Asset = Asset>(directory: string, type: AssetType, onProgress?: Progress): Promise<T[]> {
    return this.loadList(this.list(directory, type), type, onProgress);
  }

  /** Paths of the type's assets below a directory, in the index's order. */
  list(directory: string, type?: AssetType): string[] {
    const start = directory.replace(/^\/|\/$/g, "");
    return [...this.entries.values()]
      .filter((e) => (!type || e.type === type) && (!start || e.path.startsWith(`${start}/`)))
      .map((e) => e.path);
  }

  has(path: string, type: AssetType): boolean {
    return this.entries.has(`${type}:${path}`);
  }

  /** What is loaded at a path, of the given type or of any. */
  get(path: string, type?: AssetType): Asset | null {
    if (type) return this.loaded.get(`${type}:${path}`) ?? null;
    for (const [key, asset] of this.loaded) if (key.slice(key.indexOf(":") + 1) === path) return asset;
    return null;
  }

  releaseUnused(): void {
    for (const asset of [...this.loaded.values()]) if (asset.refCount === 0) asset.free();
  }

  releaseAll(): void {
    for (const asset of [...this.loaded.values()]) asset.free();
    bundles.delete(this.name);
  }

  get loadedAssets(): Asset[] {
    return [...this.loaded.values()];
  }

  _forget(asset: Asset): void {
    for (const [key, known] of this.loaded) if (known === asset) return void this.loaded.delete(key);
  }

  /** The asset with all it uses; a failed load is forgotten, so that the next request tries again. */
  async fetch(path: string, type: AssetType): Promise<Asset> {
    const key = `${type}:${path}`;
    const known = this.loaded.get(key);
    if (known) return known;
    const running = this.loading.get(key);
    if (running) return running;
    const load = this.make(path, type, key).finally(() => this.loading.delete(key));
    this.loading.set(key, load);
    return load;
  }

  private async make(path: string, type: AssetType, key: string): Promise<Asset> {
    const entry = this.entries.get(key);
    const maker = makers.get(type);
    if (!entry) throw new Error(`Bundle "${this.name}" has no ${type} "${path}"`);
    if (!maker) throw new Error(`Assets of type "${type}" can't be loaded: import the engine file that registers them`);
    const url = `${this.folder}/${entry.file}`;
    const layout = LAYOUTS.includes(type) ? theReader().text(url) : undefined;
    // Should what it uses fail first, nobody hears of this one.
    layout?.catch(() => {});
    const deps = await holdAll((entry.deps ?? []).map((dep) => fetchDependency(dep)));
    try {
      const asset = await maker({ entry, url, reader: theReader(), deps, layout });
      asset.path = path;
      asset.bundle = this.name;
      asset.uses.push(...deps);
      this.loaded.set(key, asset);
      return asset;
    } catch (error) {
      for (const dep of deps) dep.decRef();
      throw error;
    }
  }
}

const bundles = new Map<string, Bundle>();
const loadingBundles = new Map<string, Promise<Bundle>>();

/** The bundle of paths that name no other one. */
const DEFAULT = "res";

/** The one bundle of this name, loaded on first use. */
export function loadBundle(name: string): Promise<Bundle> {
  const known = bundles.get(name);
  if (known) return Promise.resolve(known);
  let running = loadingBundles.get(name);
  if (!running) {
    running = counted(async () => {
      const index = JSON.parse(await theReader().text(`${name}/bundle.json`)) as BundleIndex;
      const bundle = new Bundle(name, name, index);
      bundles.set(name, bundle);
      return bundle;
    }).finally(() => loadingBundles.delete(name));
    loadingBundles.set(name, running);
  }
  return running;
}

export const loadedBundle = (name: string): Bundle | null => bundles.get(name) ?? null;

async function fetchDependency(dep: string): Promise<Asset> {
  const [, type, name, path] = /^(\w+):([^/]+)\/(.+)$/.exec(dep) ?? [];
  if (!type || !name || !path) throw new Error(`"${dep}" is no dependency: bundle indexes write "type:bundle/path"`);
  return (await loadBundle(name)).fetch(path, type as AssetType);
}

/** A loaded asset by game path: the first segment may name its bundle, else it lies in the default one. */
export function findAsset(type: string, path: string): Asset | null {
  const slash = path.indexOf("/");
  const own = slash > 0 ? bundles.get(path.slice(0, slash))?.get(path.slice(slash + 1), type as AssetType) : null;
  return own ?? bundles.get(DEFAULT)?.get(path, type as AssetType) ?? null;
}

/** Downloads a picture from an address of its own; only http and https ones. It carries no reference yet. */
export async function loadRemoteImage(address: string): Promise<ImageAsset> {
  if (!/^https?:\/\//i.test(address)) throw new Error(`"${address}" is no http address`);
  const image = new ImageAsset(await counted(() => theReader().image(address)));
  image.path = address;
  return image;
}

/** Forgets every bundle; tests start anew with it. */
export function resetAssets(): void {
  for (const bundle of [...bundles.values()]) bundle.releaseAll();
  bundles.clear();
}
