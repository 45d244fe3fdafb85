import { PrefabAsset } from "#engine/assets/assets";
import { type Component, componentClass } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { ViewEntry } from "../catalogues/view_config";
import { ResLoader } from "../resources/res_loader";
import { BaseView } from "../views/base_view";
import type { MenuTapData } from "./menu_tap_data";

/** What the menu is asked whenever a screen is about to be shown. */
interface Menu {
  chosen(): MenuTapData | undefined;
  place(tap: MenuTapData): Node;
  /** For the screen's `initView`. */
  params(): unknown;
}

/** The screens below a menu's tabs: each is loaded when its tab is first chosen, and kept until the menu ends. */
export class SubViews {
  /** By tab type. */
  private readonly views = new Map<number, { node: Node; info: ViewEntry }>();
  private readonly loading = new Set<number>();
  private shown: Node | null = null;

  constructor(
    private readonly owner: Component,
    private readonly menu: Menu,
  ) {}

  async showChosen(): Promise<void> {
    const tap = this.menu.chosen();
    if (!tap) return;
    const known = this.views.get(tap.type)?.node;
    if (known && known === this.shown) return;
    this.hide();
    if (this.loading.has(tap.type)) return;
    const node = known ?? (await this.create(tap));
    // The player may have gone on to another tab meanwhile; in a hidden menu the screen wouldn't find its nodes.
    if (!node || this.menu.chosen()?.type !== tap.type || !this.owner.node.activeInHierarchy) return;
    this.hide();
    this.shown = node;
    this.menu.place(tap).addChild(node);
    node.active = true;
    const view = node.getComponent(tap.view.tsScript);
    if (view instanceof BaseView) view.initView(tap.view, this.menu.params());
  }

  hide(): void {
    if (!this.shown) return;
    this.shown.active = false;
    this.shown.removeFromParent();
    this.shown = null;
  }

  destroy(): void {
    for (const { node, info } of this.views.values()) {
      node.destroy();
      ResLoader.releaseRes(info.bundle, info.path);
    }
    this.views.clear();
  }

  /** The tab's screen, or nothing when it can't be made; choosing the tab again tries again. */
  private async create({ type, view }: MenuTapData): Promise<Node | null> {
    this.loading.add(type);
    try {
      if (!componentClass(view.tsScript)) throw new Error(`Component "${view.tsScript}" is not registered: mark its class with @component`);
      const prefab = await load(view);
      if (!this.owner.isValid) {
        prefab.decRef();
        return null;
      }
      const node = instantiate(prefab);
      this.views.set(type, { node, info: view });
      if (!node.getComponent(view.tsScript)) node.addComponent(view.tsScript);
      return node;
    } catch (error) {
      console.error(`---- load view prefab error: ${(error as Error).message} ----`);
      return null;
    } finally {
      this.loading.delete(type);
    }
  }
}

function load({ bundle, path }: ViewEntry): Promise<PrefabAsset> {
  return new Promise((resolve, reject) => {
    ResLoader.load(bundle, path, "prefab", (error, prefab) => (error ? reject(error) : resolve(prefab)));
  });
}
