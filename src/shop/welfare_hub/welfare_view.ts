import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonMenuTap } from "#core/menus/common_menu_tap";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { SubViews } from "#core/menus/sub_views";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { welfareTabs } from "./welfare_tabs";

/** The pages that the layout brings along. */
const PLACED = [
  { type: 1, view: ViewConfig.SIGN_MOMTH },
  { type: 7, view: ViewConfig.SHOP },
];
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
  private queue: MenuTapData[] = [];
  private readonly pages = new SubViews(this, {
    chosen: () => this.chosen,
    place: () => this.nodeContent,
    params: () => this.viewParams,
  });

  override onLoad(): void {
    super.onLoad();
    for (const tab of PLACED) {
      const page = this.nodeContent.childByName(tab.view.path.split("/").at(-1)!)!;
      page.removeFromParent();
      this.pages.adopt(tab, page);
    }
    this.itemTap.onRender = (cell, index) => cell.getComponent(CommonMenuTap)!.updateData(this.tabs[index]!, TAB_WIDTH);
    this.itemTap.onSelect = (cell, index, previous, byTouch) => {
      if (byTouch) playClick();
      if (previous !== undefined) this.tabAt(previous)?.setSelect(false);
      cell?.getComponent(CommonMenuTap)!.setSelect(true, byTouch);
      // The chosen tab comes into full view, with a neighbour on each side.
      if (byTouch) this.itemTap.scrollTo(Math.max(0, index - 1), 0.2);
      this.pages.showChosen();
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.CLOSE_VIEW, this.onPageClosed, this);
  }

  /** A page closes itself when its event is over; its tab goes with it. */
  private onPageClosed(entry?: ViewEntry): void {
    if (entry && entry === this.chosen?.view) this.scheduleOnce(() => this.initView(this.viewInfo!));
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
    if (!tabs.length) return this.pages.hide();
    if (tabs[chosen]!.type !== before) this.itemTap.scrollTo(Math.max(0, chosen - 1));
    this.itemTap.selectedIndex = chosen;
    this.unschedule(this.preLoadPrefabs);
    if (this.queue.length) this.schedule(this.preLoadPrefabs, PRELOAD_INTERVAL, undefined, PRELOAD_DELAY);
  }

  /** The type of the chosen tab. */
  selectType(): number | undefined {
    return this.chosen?.type;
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
    this.pages.destroy();
  }

  private get chosen(): MenuTapData | undefined {
    return this.tabs[this.itemTap.selectedIndex];
  }

  private tabAt(index: number): CommonMenuTap | null | undefined {
    return this.itemTap.cellAt(index)?.getComponent(CommonMenuTap);
  }

  private readonly preLoadPrefabs = (): void => {
    const tab = this.queue.pop();
    if (tab) void this.pages.load(tab);
    else this.unschedule(this.preLoadPrefabs);
  };
}
