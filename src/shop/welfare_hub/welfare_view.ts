import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonMenuTap } from "#core/menus/common_menu_tap";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ResLoader } from "#core/resources/res_loader";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { welfareTabs } from "./welfare_tabs";

interface Page {
  node: Node;
  view: ViewEntry;
  /** It came from a prefab of its own, which has to be given back. */
  loaded: boolean;
}

const TAB_WIDTH = 180;
const PRELOAD_DELAY = 0.5;
const PRELOAD_INTERVAL = 0.05;

/** The welfare hub: one page at a time, each loaded at its first tap or in the background, and kept as long as the hub. */
@component("WelfareView")
export class WelfareView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView() nodeContent!: Node;
  @BindView(Button) btnClose!: Button;

  private tabs: MenuTapData[] = [];
  /** By tab type. */
  private readonly pages = new Map<number, Page>();
  private readonly loading = new Set<number>();
  private queue: MenuTapData[] = [];
  private shown?: Page;
  /** The pages that the layout brings along, by name, until their tabs claim them. */
  private readonly placed = new Map<string, Node>();

  override onLoad(): void {
    super.onLoad();
    for (const node of [...this.nodeContent.children]) {
      node.removeFromParent();
      this.placed.set(node.name, node);
    }
    this.itemTap.onRender = (cell, index) => cell.getComponent(CommonMenuTap)!.updateData(this.tabs[index]!, TAB_WIDTH);
    this.itemTap.onSelect = (cell, index, previous, byTouch) => {
      if (byTouch) playClick();
      if (previous !== undefined) this.tabAt(previous)?.setSelect(false);
      cell?.getComponent(CommonMenuTap)!.setSelect(true, byTouch);
      // The chosen tab comes into full view, with a neighbour on each side.
      if (byTouch) this.itemTap.scrollTo(Math.max(0, index - 1), 0.2);
      this.bringUp();
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.CLOSE_VIEW, this.onPageClosed, this);
  }

  /** A page closes itself when its event is over; its tab goes with it. */
  private onPageClosed(entry?: ViewEntry): void {
    if (entry && entry === this.shown?.view) this.scheduleOnce(() => this.initView(this.viewInfo!));
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    const before = this.selectType();
    const tabs = (this.tabs = welfareTabs());
    const wanted = params?.selectType ?? 0;
    const found = tabs.findIndex(({ type, redConfig }) => (wanted > 0 ? type === wanted : RedDotManager.Instance.isRedDot(redConfig!)));
    const chosen = Math.max(0, found);
    // Tabs may have come and gone since the last opening: the selection goes by type.
    this.itemTap.selectSilently(-1);
    this.itemTap.count = tabs.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.itemTap.node);
    this.queue = tabs.filter(({ type }, index) => (wanted > 0 ? type !== wanted : index !== 0 && index !== chosen));
    for (const tab of tabs) this.adopt(tab);
    if (!tabs.length) return this.hidePage();
    if (tabs[chosen]!.type !== before) this.itemTap.scrollTo(Math.max(0, chosen - 1));
    this.itemTap.selectedIndex = chosen;
    this.unschedule(this.preLoadPrefabs);
    if (this.queue.length) this.schedule(this.preLoadPrefabs, PRELOAD_INTERVAL, undefined, PRELOAD_DELAY);
  }

  /** The type of the chosen tab. */
  selectType(): number | undefined {
    return this.tabs[this.itemTap.selectedIndex]?.type;
  }

  /** Has the tab follow another red dot. */
  updateRedKey(listIndex: number, path: string): void {
    const tab = this.tabs[listIndex];
    if (tab) tab.redConfig = path;
    this.tabAt(listIndex)?.updateRedKey(path);
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const node of this.placed.values()) node.destroy();
    for (const { node, view, loaded } of this.pages.values()) {
      node.destroy();
      if (loaded) ResLoader.releaseRes(view.bundle, view.path);
    }
    this.pages.clear();
  }

  private tabAt(index: number): CommonMenuTap | null | undefined {
    return this.itemTap.cellAt(index)?.getComponent(CommonMenuTap);
  }

  private adopt(tab: MenuTapData): void {
    const name = tab.view.path.split("/").at(-1)!;
    const node = this.placed.get(name);
    this.placed.delete(name);
    if (node) this.register(tab, node, false);
  }

  private register({ type, view }: MenuTapData, node: Node, loaded: boolean): void {
    if (!node.getComponent(view.tsScript)) node.addComponent(view.tsScript);
    this.pages.set(type, { node, view, loaded });
  }

  private readonly preLoadPrefabs = (): void => {
    const tab = this.queue.pop();
    if (!tab) this.unschedule(this.preLoadPrefabs);
    else if (!this.pages.has(tab.type) && !this.loading.has(tab.type)) this.load(tab);
  };

  /** Shows the chosen tab's page, now or when it has come. */
  private bringUp(): void {
    const tab = this.tabs[this.itemTap.selectedIndex];
    if (!tab || this.loading.has(tab.type)) return;
    const page = this.pages.get(tab.type);
    if (page && page === this.shown) return;
    this.hidePage();
    if (page) this.showPage(page);
    else this.load(tab);
  }

  /** After a failure the next tap on the tab tries again. */
  private load(tab: MenuTapData): void {
    const { type, view } = tab;
    this.loading.add(type);
    ResLoader.load(view.bundle, view.path, "prefab", (error, prefab) => {
      if (!this.isValid) return error ? undefined : void prefab.decRef();
      this.loading.delete(type);
      if (!error) this.register(tab, instantiate(prefab), true);
      if (this.selectType() !== type || !this.node.activeInHierarchy) return;
      if (!error) return this.bringUp();
      console.error(`---- load view prefab error: ${error.message} ----`);
      this.hidePage();
      TipsManager.Instance.showTips("加载失败，请检查网络后重试");
    });
  }

  private showPage(page: Page): void {
    const { node, view } = page;
    this.shown = page;
    this.nodeContent.addChild(node);
    node.active = true;
    (node.getComponent(view.tsScript) as BaseView).initView(view, this.viewParams);
  }

  private hidePage(): void {
    if (!this.shown) return;
    this.shown.node.active = false;
    this.shown.node.removeFromParent();
    this.shown = undefined;
  }
}
