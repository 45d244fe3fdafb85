import { versionCompare } from "#core/settings/version";
import { host } from "#host/host";
import type { NativeFiles } from "#host/native";
import { type AssetsEvent, AssetsManager, downloadedManifest } from "./assets_manager";

/** How a hot update stands. Progress and single files (5, 6, 7, 10) never reach the state callback. */
export enum HotUpdateState {
  ERROR_NO_LOCAL_MANIFEST = 0,
  ERROR_DOWNLOAD_MANIFEST = 1,
  ERROR_PARSE_MANIFEST = 2,
  NEW_VERSION_FOUND = 3,
  ALREADY_UP_TO_DATE = 4,
  UPDATE_PROGRESSION = 5,
  ASSET_UPDATED = 6,
  ERROR_UPDATING = 7,
  UPDATE_FINISHED = 8,
  UPDATE_FAILED = 9,
  ERROR_DECOMPRESS = 10,
}

/** The manifest that the app is packed with. */
export interface ManifestAsset {
  /** Its file name, as the app's files know it. */
  readonly nativeUrl: string;
}

export type UpdateStateCallback = (state: HotUpdateState) => void;
/** Gets the share of the files that have come (0 to 1), their number and that of all. */
export type UpdateProgressCallback = (share: number, done: number, total: number) => void;

/** The app reads this key at its start and looks for files in these folders first. */
const SEARCH_PATHS_KEY = "HotUpdateSearchPaths";
const DOWNLOAD_FOLDER = "remote-assets";
const MAX_PASSES = 3;

const CHECK_STATES: Partial<Record<AssetsEvent["type"], HotUpdateState>> = {
  manifestNotLoaded: HotUpdateState.ERROR_DOWNLOAD_MANIFEST,
  manifestNotParsed: HotUpdateState.ERROR_PARSE_MANIFEST,
  upToDate: HotUpdateState.ALREADY_UP_TO_DATE,
  newVersion: HotUpdateState.NEW_VERSION_FOUND,
};

export function HotUpdateLog(text: string): void {
  console.log(`[hot update] ${text}`);
}

const storagePath = (files: NativeFiles): string => (files.writablePath || "/") + DOWNLOAD_FOLDER;
/** True for folders of downloads, those of an earlier installation included. */
const isDownloadFolder = (path: string): boolean => path.split("/").includes(DOWNLOAD_FOLDER);

/**
 * Updates the scripts and assets of a native app; the splash screen asks it for news and shows how it goes. Elsewhere its
 * operations do nothing.
 */
export class HotUpdate {
  private static _remoteVersion = "0.0.0";
  private _manifestAsset?: ManifestAsset;
  private _am?: AssetsManager;
  private _checking = false;
  private _updating = false;
  private _canRetry = false;
  private _retryCount = 0;
  private _statusCallback?: UpdateStateCallback;
  private _progressCallback?: UpdateProgressCallback;
  private _updateInit = false;

  /** The published version, as the last comparison saw it; after a finished update the one that is installed. */
  static get remoteVersion(): string {
    HotUpdateLog(`call get remoteVersion ${this._remoteVersion}`);
    return this._remoteVersion;
  }
  static set remoteVersion(version: string) {
    HotUpdateLog(`call set remoteVersion ${version}`);
    this._remoteVersion = version;
  }

  /**
   * Removes the downloads when the app is packed with a newer version, or when they are damaged. True means that this run
   * has started from them: restart the game, so that all of it comes from the package.
   */
  static async dropOlderDownloads(packagedVersion: string): Promise<boolean> {
    const files = host().native?.files;
    if (!files) return false;
    const inUse = files.searchPaths.some(isDownloadFolder);
    const downloads = downloadedManifest(files, storagePath(files));
    if (downloads ? versionCompare(downloads.version, packagedVersion) >= 0 : !inUse) return false;
    HotUpdateLog(`drop the downloads of version ${downloads?.version}, the app has ${packagedVersion}`);
    host().storage.remove(SEARCH_PATHS_KEY);
    files.searchPaths = files.searchPaths.filter((path) => !isDownloadFolder(path));
    await files.remove(storagePath(files));
    return inUse;
  }

  init(manifest: ManifestAsset, onState: UpdateStateCallback, onProgress: UpdateProgressCallback): void {
    const files = host().native?.files;
    if (!files) return;
    this._manifestAsset = manifest;
    this._statusCallback = onState;
    this._progressCallback = onProgress;
    this._am = new AssetsManager({
      files,
      storagePath: storagePath(files),
      compareVersions: (a, b) => this.versionCompareHandle(a, b),
      checkAsset: (file, { md5, size }) => files.size(file) === size && files.md5(file) === md5.toLowerCase(),
    });
    HotUpdateLog("!!! HotUpdate is ready !!!");
    this._updateInit = true;
  }

  /** Below zero when b is newer. Other than elsewhere, more parts in b make it newer even when they are 0. */
  private versionCompareHandle(a: string, b: string): number {
    HotUpdateLog(`!!! Version Compare: version A is ${a}, version B is ${b} !!!`);
    HotUpdate.remoteVersion = b;
    const [local, remote] = [a.split("."), b.split(".")];
    for (const [i, part] of local.entries()) {
      const difference = Number.parseInt(part, 10) - Number.parseInt(remote[i] ?? "0", 10);
      if (difference) return difference;
    }
    return remote.length > local.length ? -1 : 0;
  }

  /** Asks whether a newer version is published. */
  checkUpdate(): void {
    if (!this._am || this._checking || !this._updateInit) return;
    if (!this.loadManifest()) {
      this._statusCallback?.(HotUpdateState.ERROR_NO_LOCAL_MANIFEST);
      return;
    }
    this._am.onEvent = (event) => this.checkCb(event);
    this._checking = true;
    void this._am.checkUpdate();
  }

  private loadManifest(): boolean {
    try {
      if (!this._am!.manifestLoaded) this._am!.loadLocalManifest(this._manifestAsset!.nativeUrl);
    } catch (error) {
      HotUpdateLog(`the app's manifest can't be used: ${error}`);
    }
    return this._am!.manifestLoaded;
  }

  private checkCb(event: AssetsEvent): void {
    this._checking = false;
    const state = CHECK_STATES[event.type];
    if (state === undefined) return;
    if ("reason" in event) HotUpdateLog(`check failed: ${event.reason}`);
    this._am!.onEvent = undefined;
    this._statusCallback?.(state);
  }

  /** Downloads the version that the check has found. */
  hotUpdate(): void {
    if (!this._am || this._updating) return;
    this._am.onEvent = (event) => this.updateCb(event);
    this._updating = true;
    void this._am.update();
  }

  private updateCb(event: AssetsEvent): void {
    if (event.type === "progress") {
      this._progressCallback?.(event.done / event.total, event.done, event.total);
    } else if (event.type === "assetFailed") {
      HotUpdateLog(`!!! updateCb ERROR_UPDATING ${event.path} !!! ${event.reason}`);
    } else if (event.type === "finished") {
      this._am!.onEvent = undefined;
      this._updating = false;
      this.useDownloads();
      this._statusCallback?.(HotUpdateState.UPDATE_FINISHED);
    } else if (event.type === "failed") {
      this._updating = false;
      this._canRetry = true;
      if (++this._retryCount >= MAX_PASSES) this._statusCallback?.(HotUpdateState.UPDATE_FAILED);
      else this.retry();
    }
  }

  /** Has the game's files looked for in the downloads first, now and at later starts. */
  private useDownloads(): void {
    const files = host().native!.files;
    const folders = this._am!.searchPaths;
    HotUpdateLog(JSON.stringify(folders));
    const paths = [...new Set([...folders, ...files.searchPaths.filter((path) => !isDownloadFolder(path))])];
    host().storage.set(SEARCH_PATHS_KEY, JSON.stringify(paths));
    files.searchPaths = paths;
  }

  /** Tries what failed in the last pass again. */
  retry(): void {
    HotUpdateLog("!!! HotUpdate retry !!!");
    if (!this._am || this._updating || !this._canRetry) return;
    this._canRetry = false;
    this._updating = true;
    void this._am.update();
  }

  destroy(): void {
    this._manifestAsset = undefined;
    this._statusCallback = undefined;
    this._progressCallback = undefined;
  }
}
