import { fileName } from "#content/route";
import { loadSources } from "#content/sources";
import { ViewConfig } from "#core/catalogues/view_config";

/** Keeps count of the screens that the walks have opened. */
export class Coverage {
  private readonly prefabs = new Set<string>();

  /** The view manager logs each view that it opens. */
  hear(line: string): void {
    const [, name] = /^打开视图(\w+)/.exec(line) ?? [];
    const entry = name && Object.values(ViewConfig).find(({ viewName }) => viewName === name);
    if (entry) this.prefabs.add(fileName(entry.path));
  }

  /** Pages that a menu hosts are known by being on a picture. */
  see(prefabs: string[]): void {
    for (const name of prefabs) this.prefabs.add(name);
  }

  /** The prefabs of the catalogue's views, and all others that are named as a view, which no walk has shown. */
  async missed(): Promise<string[]> {
    const keys = new Map(Object.entries(ViewConfig).map(([key, { path }]) => [path, key]));
    const { prefabs } = await loadSources();
    return prefabs
      .filter(({ path }) => (keys.has(path) || path.endsWith("_view")) && !this.prefabs.has(fileName(path)))
      .map(({ path, place }) => `${keys.get(path) ?? path} (${place.split(" ").at(-1)})`);
  }
}
