import { app } from "#engine/scene/app";
import { type PrefabAsset, unpackPictures } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { ResLoader } from "../resources/res_loader";
import type { ViewEntry } from "../catalogues/view_config";

/** Makes the views' nodes and keeps them with the prefabs that they come from; what is no longer used is let go. */
export class ViewNodes {
  /** By view name. */
  readonly viewCache = new Map<string, Node>();
  /** By path: entries with the same layout share it. */
  private readonly viewPrefabs = new Map<string, PrefabAsset>();
  /** The node that each view had last, by view name; it lasts to the end of the frame in which it was destroyed. */
  private readonly destroyed = new Map<string, Node>();
  /** The frame in which the newest of them was destroyed. */
  private lastFrame = 0;

  /** Is the view's node there, or the prefab to make it from? */
  has(entry: ViewEntry): boolean {
    return this.viewCache.has(entry.viewName) || this.viewPrefabs.has(entry.path);
  }

  /** The node of a view that `has` answers true for; it is made when there is none yet. */
  createView(entry: ViewEntry): Node {
    const node = this.viewCache.get(entry.viewName) ?? instantiate(this.viewPrefabs.get(entry.path)!);
    this.viewCache.set(entry.viewName, node);
    return node;
  }

  destroy(entry: ViewEntry, node: Node): void {
    node.destroy();
    // Their hooks have run, and they hold whole screens.
    if (app.frame > this.lastFrame + 1) this.destroyed.clear();
    this.lastFrame = app.frame;
    this.destroyed.set(entry.viewName, node);
    this.viewCache.delete(entry.viewName);
    // Another entry's view may have been made from the same prefab and show its pictures.
    const inUse = [...this.viewCache.values()].some((other) => other.prefab === node.prefab);
    if (entry.keepViewPrefab || inUse) return;
    if (this.viewPrefabs.delete(entry.path)) ResLoader.releaseRes(entry.bundle, entry.path);
  }

  /** What the view's former node undoes in `onDestroy` (a flag, a global timer) must not hit the one that opens now. */
  finishFormer({ viewName }: ViewEntry): void {
    const former = this.destroyed.get(viewName);
    this.destroyed.delete(viewName);
    former?.hastenDestroyHooks();
  }

  /** Loads the view's prefab, ready to be drawn, and keeps it. */
  getViewPrefab({ bundle, path }: ViewEntry): Promise<PrefabAsset> {
    return new Promise((resolve, reject) => {
      ResLoader.load(bundle, path, "prefab", async (error, prefab) => {
        if (error) {
          console.error(`---- load view prefab error: ${error.message} ----`);
          return reject(error);
        }
        await unpackPictures(prefab);
        // However many asked meanwhile, one reference is kept.
        if (this.viewPrefabs.has(path)) prefab.decRef();
        else this.viewPrefabs.set(path, prefab);
        resolve(prefab);
      });
    });
  }
}
