import type { PrefabAsset } from "../engine/assets";
import type { Node } from "../engine/node";
import { instantiate } from "../engine/prefab";
import { ResLoader } from "./res_loader";
import type { ViewEntry } from "./view_config";

/** Makes the views' nodes and keeps them with the prefabs that they come from; what is no longer used is let go. */
export class ViewNodes {
  /** By view name. */
  readonly viewCache = new Map<string, Node>();
  /** By path: entries with the same layout share it. */
  private readonly viewPrefabs = new Map<string, PrefabAsset>();

  /** The view's node, made from its prefab, at once when that is loaded; nothing for a screen that is still to come. */
  make(entry: ViewEntry): Node | Promise<Node | undefined> {
    const prefab = this.viewPrefabs.get(entry.path);
    if (prefab) return this.createView(entry, prefab);
    return this.getViewPrefab(entry).then((loaded) => loaded && this.createView(entry, loaded));
  }

  destroy(entry: ViewEntry, node: Node): void {
    node.destroy();
    this.viewCache.delete(entry.viewName);
    // Another entry's view may have been made from the same prefab and show its pictures.
    const inUse = [...this.viewCache.values()].some((other) => other.prefab === node.prefab);
    if (entry.keepViewPrefab || inUse) return;
    if (this.viewPrefabs.delete(entry.path)) ResLoader.releaseRes(entry.bundle, entry.path);
  }

  private createView(entry: ViewEntry, prefab: PrefabAsset): Node {
    // A second request may have been quicker.
    const node = this.viewCache.get(entry.viewName) ?? instantiate(prefab);
    this.viewCache.set(entry.viewName, node);
    return node;
  }

  private getViewPrefab({ viewName, bundle, path }: ViewEntry): Promise<PrefabAsset | undefined> {
    return new Promise((resolve, reject) => {
      ResLoader.load(bundle, path, "prefab", (error, prefab) => {
        if (error && ResLoader.has(bundle, path, "prefab") === false) {
          console.warn(`There is no screen ${viewName} yet: write its prefab "${path}"`);
          return resolve(undefined);
        }
        if (error) {
          console.error(`---- load view prefab error: ${error.message} ----`);
          return reject(error);
        }
        // However many asked meanwhile, one reference is kept.
        if (this.viewPrefabs.has(path)) prefab.decRef();
        else this.viewPrefabs.set(path, prefab);
        resolve(prefab);
      });
    });
  }
}
