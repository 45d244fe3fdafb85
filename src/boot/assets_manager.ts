import { parseObject } from "#core/data/json";
import { versionCompare } from "#core/settings/version";
import { type HttpAnswer, httpGet } from "#host/http";
import type { NativeFiles } from "#host/native";
import { isSafeAddress, parseManifest, type UpdateAsset, type UpdateManifest } from "./update_manifest";

/** The manifest of what has been downloaded, in the download folder. */
const MANIFEST_FILE = "project.json";
const MANIFEST_TIMEOUT = 10_000;
const ASSET_TIMEOUT = 60_000;
const PARALLEL_DOWNLOADS = 6;

export type AssetsEvent =
  | { type: "manifestNotLoaded" | "manifestNotParsed" | "upToDate" | "newVersion"; reason?: string }
  | { type: "progress"; done: number; total: number }
  | { type: "assetFailed"; path: string; reason: string }
  /** The end of a pass; after a failed one `update` tries what is missing again. */
  | { type: "finished" | "failed" };

export interface AssetsManagerOptions {
  files: NativeFiles;
  /** Where downloads go, without a slash at its end. */
  storagePath: string;
  /** Below zero when the remote version is newer. */
  compareVersions(local: string, remote: string): number;
  /** False rejects a downloaded file. */
  checkAsset(file: string, asset: UpdateAsset): boolean;
}

/** The manifest of earlier downloads, or nothing when there are none or they can't be read. */
export function downloadedManifest(files: NativeFiles, storagePath: string): UpdateManifest | undefined {
  try {
    return parseManifest(files.readText(`${storagePath}/${MANIFEST_FILE}`));
  } catch {
    return undefined;
  }
}

/**
 * Brings a native app's files to the newest published version: compares manifests, downloads what has changed beside the
 * files in use, and puts it in their place when all of it is there. The hot update drives it.
 */
export class AssetsManager {
  onEvent?: (event: AssetsEvent) => void;
  private packaged?: UpdateManifest;
  private local?: UpdateManifest;
  private remote?: { manifest: UpdateManifest; text: string };
  /** What the new version changes, and what of it is still to come. */
  private changed: string[] = [];
  private missing = new Set<string>();

  constructor(private readonly options: AssetsManagerOptions) {}

  get manifestLoaded(): boolean {
    return !!this.local;
  }

  /** The folders in which the newest version's files are looked for. */
  get searchPaths(): string[] {
    const { storagePath } = this.options;
    const folders = (this.remote?.manifest ?? this.local)?.searchPaths ?? [];
    return [...folders.map((folder) => `${storagePath}/${folder}/`), `${storagePath}/`];
  }

  /** Starts from the app's own manifest, or from that of the downloads when they are in use and not older. */
  loadLocalManifest(name: string): void {
    const { files, storagePath } = this.options;
    const packaged = parseManifest(files.readText(name));
    const downloaded = files.searchPaths.includes(`${storagePath}/`) ? downloadedManifest(files, storagePath) : undefined;
    this.packaged = packaged;
    this.local = downloaded && versionCompare(downloaded.version, packaged.version) >= 0 ? downloaded : packaged;
  }

  async checkUpdate(): Promise<void> {
    const { local } = this;
    if (!local) return;
    const event = await this.compareWithRemote(local);
    this.onEvent?.(event);
  }

  private async compareWithRemote(local: UpdateManifest): Promise<AssetsEvent> {
    let loaded = false;
    try {
      // The small manifest first; only news make the large one worth its while.
      for (const address of [local.versionUrl, local.projectUrl]) {
        loaded = false;
        const { text } = await download(address, MANIFEST_TIMEOUT);
        loaded = true;
        const manifest = parseManifest(text);
        if (this.options.compareVersions(local.version, manifest.version) >= 0) return { type: "upToDate" };
        this.remote = { manifest, text };
      }
    } catch (error) {
      this.remote = undefined;
      return { type: loaded ? "manifestNotParsed" : "manifestNotLoaded", reason: String(error) };
    }
    const { assets } = this.remote!.manifest;
    this.changed = [...assets].flatMap(([path, asset]) => (this.isInPlace(path, asset) ? [] : path));
    this.missing = new Set(this.changed);
    return { type: "newVersion" };
  }

  /** Looks at the downloads themselves: an update that was killed may have left any version there, which hides the app's own file. */
  private isInPlace(path: string, asset: UpdateAsset): boolean {
    const { files, checkAsset } = this.options;
    if (files.md5(this.file(path))) return checkAsset(this.file(path), asset);
    const own = this.packaged!.assets.get(path);
    return own?.md5 === asset.md5 && own.size === asset.size;
  }

  /** One pass over everything that is still missing; at its end the new version is in place, or the pass has failed. */
  async update(): Promise<void> {
    if (!this.remote) {
      this.onEvent?.({ type: "failed" });
      return;
    }
    const waiting = [...this.missing];
    const work = async (): Promise<void> => {
      for (let path = waiting.shift(); path !== undefined; path = waiting.shift()) {
        try {
          await this.fetchAsset(path);
          this.missing.delete(path);
          this.onEvent?.({ type: "progress", done: this.changed.length - this.missing.size, total: this.changed.length });
        } catch (error) {
          this.onEvent?.({ type: "assetFailed", path, reason: String(error) });
        }
      }
    };
    await Promise.all(Array.from({ length: PARALLEL_DOWNLOADS }, work));
    const installed = !this.missing.size && (await this.install());
    this.onEvent?.({ type: installed ? "finished" : "failed" });
  }

  private async fetchAsset(path: string): Promise<void> {
    const { files, checkAsset } = this.options;
    const { assets, assetsUrl } = this.remote!.manifest;
    const asset = assets.get(path)!;
    // An update that was interrupted goes on where it stopped.
    if (checkAsset(this.newFile(path), asset) || checkAsset(this.file(path), asset)) return;
    const { data } = await download(`${assetsUrl.replace(/\/$/, "")}/${path.split("/").map(encodeURIComponent).join("/")}`, ASSET_TIMEOUT);
    await files.write(this.newFile(path), data);
    if (checkAsset(this.newFile(path), asset)) return;
    await files.remove(this.newFile(path));
    throw new Error("its md5 or size is not that of the manifest");
  }

  /** Puts the new files in the place of the old ones. The manifest comes last: until then the old version counts. */
  private async install(): Promise<boolean> {
    const { files, storagePath, checkAsset } = this.options;
    const { manifest, text } = this.remote!;
    try {
      // The paths of all that this update, and those killed before it, may leave behind.
      const begunFile = `${storagePath}-begun.json`;
      const begun = [...new Set([...(parseObject<string[]>(files.readText(begunFile)) ?? []), ...this.changed])];
      await files.write(begunFile, new TextEncoder().encode(JSON.stringify(begun)));
      for (const path of this.changed) {
        if (checkAsset(this.newFile(path), manifest.assets.get(path)!)) await files.move(this.newFile(path), this.file(path));
      }
      for (const path of [...this.local!.assets.keys(), ...begun]) if (!manifest.assets.has(path)) await files.remove(this.file(path));
      await files.write(this.file(MANIFEST_FILE), new TextEncoder().encode(text));
      await files.remove(`${storagePath}-new`);
      await files.remove(begunFile);
      this.local = manifest;
      return true;
    } catch (error) {
      this.onEvent?.({ type: "assetFailed", path: MANIFEST_FILE, reason: String(error) });
      return false;
    }
  }

  private file(path: string): string {
    return `${this.options.storagePath}/${path}`;
  }
  private newFile(path: string): string {
    return `${this.options.storagePath}-new/${path}`;
  }
}

async function download(address: string, timeoutMs: number): Promise<HttpAnswer> {
  const answer = await httpGet(address, timeoutMs);
  if (!isSafeAddress(answer.url)) throw new Error(`${address} leads to an address without https`);
  if (answer.status !== 200) throw new Error(`${address} answers with status ${answer.status}`);
  return answer;
}
