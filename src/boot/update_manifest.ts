import { parseAddress } from "#host/address";

/** One file of an update. */
export interface UpdateAsset {
  /** Digest of the content, 32 hexadecimal digits. */
  md5: string;
  /** Bytes. */
  size: number;
}

/**
 * What an update server publishes as "project.json", and an app is packed with. "version.json" is the same without its
 * assets, so that asking for news costs little.
 */
export interface UpdateManifest {
  version: string;
  /** Address of the folder below which the assets lie. */
  assetsUrl: string;
  /** Addresses of the newest "version.json" and "project.json". */
  versionUrl: string;
  projectUrl: string;
  /** Folders of the download folder in which the game's files are looked for, before the download folder itself. */
  searchPaths: string[];
  /** By path below the download folder. */
  assets: Map<string, UpdateAsset>;
}

/** Updates bring code that runs, so they come over https only; a server on the same machine may do without. */
export function isSafeAddress(address: unknown): address is string {
  const url = typeof address === "string" ? parseAddress(address) : null;
  return url?.protocol === "https:" || (url?.protocol === "http:" && /^(localhost|127(\.\d+){3}|\[::1\])$/.test(url.hostname));
}

/** True for a path that stays below the folder it is added to. */
const staysInside = (path: unknown): path is string =>
  typeof path === "string" && !/[\\:\0]/.test(path) && path.split("/").every((part) => part !== "" && part !== "." && part !== "..");

/** Reads a manifest; an error says what is wrong with it. */
export function parseManifest(text: string): UpdateManifest {
  const data = JSON.parse(text) as Partial<Record<keyof UpdateManifest, unknown>> | null;
  if (typeof data?.version !== "string" || !data.version) throw new Error("the manifest has no version");
  for (const key of ["assetsUrl", "versionUrl", "projectUrl"] as const) {
    if (!isSafeAddress(data[key])) throw new Error(`the manifest's ${key} is no https address`);
  }
  const searchPaths: unknown = data.searchPaths ?? [];
  if (!Array.isArray(searchPaths) || !searchPaths.every(staysInside)) throw new Error("a search path leaves the download folder");
  const assets = new Map(Object.entries((data.assets ?? {}) as Record<string, UpdateAsset>));
  for (const [path, asset] of assets) {
    if (!staysInside(path)) throw new Error(`the asset "${path}" leaves the download folder`);
    if (!/^[\da-f]{32}$/i.test(asset?.md5) || !Number.isSafeInteger(asset.size)) throw new Error(`the asset "${path}" has no md5 or size`);
  }
  const { version, assetsUrl, versionUrl, projectUrl } = data as unknown as UpdateManifest;
  return { version, assetsUrl, versionUrl, projectUrl, searchPaths: searchPaths as string[], assets };
}
