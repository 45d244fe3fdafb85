import { mkdir, readFile, rename, rm, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import type { AssetEntry, BundleIndex } from "#engine/assets/assets";
import { filesBelow, projectDir } from "./sources";

/** Gathers what a build makes and writes only what changed, each file at one stroke. */
export class Output {
  private readonly bundles = new Map<string, AssetEntry[]>();
  private readonly files = new Map<string, string | Buffer>();

  constructor(readonly folder: string) {}

  /** Writes the bundle's index even when nothing is in it, for bundles that the client always opens. */
  open(bundle: string): void {
    if (!this.bundles.has(bundle)) this.bundles.set(bundle, []);
  }

  add(bundle: string, entry: AssetEntry, data: string | Buffer): void {
    this.open(bundle);
    this.bundles.get(bundle)!.push(entry);
    this.file(`${bundle}/${entry.file}`, data);
  }

  /** A file that no index lists: an atlas's picture, a font. */
  file(path: string, data: string | Buffer): void {
    if (this.files.has(path)) throw new Error(`two assets would be written to ${path}: give one another path`);
    this.files.set(path, data);
  }

  /** Ends the build. After errors the files and entries of the last good build stay, so that others can go on working. */
  async write(keepOld: boolean): Promise<{ written: number; total: number }> {
    for (const [name, assets] of this.bundles) {
      if (keepOld) assets.push(...(await this.oldEntries(name, assets)));
      assets.sort((a, b) => (a.path + a.type < b.path + b.type ? -1 : 1));
      const index: BundleIndex = { name, assets };
      this.files.set(`${name}/bundle.json`, JSON.stringify(index));
    }
    let written = 0;
    const jobs = [...this.files].map(async ([path, data]) => {
      const file = join(projectDir, this.folder, path);
      const bytes = typeof data === "string" ? Buffer.from(data) : data;
      const old = await readFile(file).catch(() => undefined);
      if (old?.equals(bytes)) return;
      written++;
      await mkdir(dirname(file), { recursive: true });
      await writeFile(`${file}.new`, bytes);
      await rename(`${file}.new`, file);
    });
    await Promise.all(jobs);
    if (!keepOld) {
      for (const file of await filesBelow(this.folder)) {
        const path = file.slice(this.folder.length + 1);
        if (this.files.has(path)) continue;
        await rm(join(projectDir, file), { force: true });
      }
    }
    return { written, total: this.files.size };
  }

  private async oldEntries(bundle: string, now: AssetEntry[]): Promise<AssetEntry[]> {
    const text = await readFile(join(projectDir, this.folder, bundle, "bundle.json"), "utf8").catch(() => "");
    if (!text) return [];
    const known = new Set(now.map((entry) => `${entry.type}:${entry.path}`));
    return (JSON.parse(text) as BundleIndex).assets.filter((entry) => !known.has(`${entry.type}:${entry.path}`));
  }
}
