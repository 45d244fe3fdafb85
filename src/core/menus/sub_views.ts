import { PrefabAsset } from "#engine/assets/assets";
import { tapGuard } from "#engine/input/tap_guard";
import { type Component, componentClass } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { clock } from "#engine/time/time";
import type { ViewEntry } from "../catalogues/view_config";
import { ResLoader } from "../resources/res_loader";
import { TipsManager } from "../tips/tips_manager";
import { BaseView } from "../views/base_view";
import type { MenuTapData } from "./menu_tap_data";

/** Seconds for which the former screen stays while the chosen one loads: on a quick line an empty menu would only flash. */
const FLASH = 0.25;

/** What the menu is asked whenever a screen is about to be shown. */
interface Menu {
  chosen(): MenuTapData | undefined;
  place(tap: MenuTapData): Node;
  /** For the screen's `initView`. */
  params(): unknown;
}

/** The screens below a menu's tabs: each is loaded when its tab is first chosen, or ahead, and kept until the menu ends. */
export class SubViews {
  /** By tab type. */
  private readonly views = new Map<number, Node>();
  /** The prefabs to give back. */
  private readonly loaded: ViewEntry[] = [];
  private readonly loading = new Set<number>();
  private shown: Node | null = null;

  constructor(
    private readonly owner: Component,
    private readonly menu: Menu,
  ) {}

  /** One that is still on its way shows when it comes. */
  showChosen(): void {
    const tap = this.menu.chosen();
    if (!tap) return;
    const node = this.views.get(tap.type);
    if (!node) {
      this.owner.scheduleOnce(this.clear, FLASH);
      return void this.load(tap);
    }
    if (node === this.shown) return;
    this.hide();
    this.show(tap, node);
  }

  /** Below the chosen tab nobody is to press what belongs to another. */
  private readonly clear = (): void => {
    const tap = this.menu.chosen();
    if (tap && !this.views.has(tap.type)) this.hide();
  };

  /** Gives the tab a screen that the menu's own layout brings along. */
  adopt({ type, view }: Pick<MenuTapData, "type" | "view">, node: Node): void {
    if (!node.getComponent(view.tsScript)) node.addComponent(view.tsScript);
    this.views.set(type, node);
  }

  /** Gets a tab's screen, and shows it if the tab is the chosen one by then. After a failure it is tried again. */
  async load(tap: MenuTapData, isRepeated = false): Promise<void> {
    const { type } = tap;
    if (this.views.has(type) || this.loading.has(type)) return;
    this.loading.add(type);
    const askedAt = clock.elapsed();
    const failure = await this.create(tap).catch((error: Error) => error);
    this.loading.delete(type);
    if (failure) console.error(`---- load view prefab error: ${failure.message} ----`);
    // The player may have gone on to another tab meanwhile; in a hidden menu the screen wouldn't find its nodes.
    if (!this.owner.isValid || this.menu.chosen()?.type !== type || !this.owner.node.activeInHierarchy) return;
    this.hide();
    if (!failure) {
      // Whoever still taps at the former one, or at nothing, doesn't mean what comes there now.
      if (isRepeated || clock.elapsed() - askedAt > FLASH * 1000) {
        tapGuard.screenChanged();
        tapGuard.changesByItself();
      }
      return this.show(tap, this.views.get(type)!);
    }
    if (!isRepeated) TipsManager.Instance.showTips("加载失败，请检查网络后重试");
    // One without its class would fail for ever.
    if (!componentClass(tap.view.tsScript)) return;
    ResLoader.askAgain(this.owner, tap.view.bundle, tap.view.path, "prefab", () => void this.load(tap, true));
  }

  hide(): void {
    if (!this.shown) return;
    this.shown.active = false;
    this.shown.removeFromParent();
    this.shown = null;
  }

  destroy(): void {
    for (const node of this.views.values()) node.destroy();
    for (const { bundle, path } of this.loaded) ResLoader.releaseRes(bundle, path);
    this.views.clear();
  }

  private async create(tap: MenuTapData): Promise<void> {
    const { view } = tap;
    if (!componentClass(view.tsScript)) throw new Error(`Component "${view.tsScript}" is not registered: mark its class with @component`);
    const prefab = await loadPrefab(view);
    if (!this.owner.isValid) return void prefab.decRef();
    this.loaded.push(view);
    this.adopt(tap, instantiate(prefab));
  }

  private show(tap: MenuTapData, node: Node): void {
    this.shown = node;
    this.menu.place(tap).addChild(node);
    node.active = true;
    const view = node.getComponent(tap.view.tsScript);
    // The page that was open when the line broke keeps what the player has chosen there.
    if (view instanceof BaseView && !view.catchUp()) view.initView(tap.view, this.menu.params());
  }
}

function loadPrefab({ bundle, path }: ViewEntry): Promise<PrefabAsset> {
  return new Promise((resolve, reject) => {
    ResLoader.load(bundle, path, "prefab", (error, prefab) => (error ? reject(error) : resolve(prefab)));
  });
}
