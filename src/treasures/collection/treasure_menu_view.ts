/*
 * Switches between two pages that live side by side in one window. `onLoad` binds the tab list,
 * `initView` fills it and picks a tab, and that selection leads through `onSelect` to `showPage`,
 * which shows one page and starts it. The order of `TABS` must match the order of the children of
 * `nodeContent`, because one index serves both.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonMenuTap } from "#core/menus/common_menu_tap";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

const blank = { title: "", atlas: UrlConfig.COMMON_ATLAS, titleAtlas: "" };
const TABS: readonly MenuTapData[] = [
  { ...blank, type: 1, iconTitle: "宝 物", view: ViewConfig.TREASURE, redConfig: RedDotConfig.TREASURE_MAIN },
  { ...blank, type: 2, iconTitle: "鉴 宝", view: ViewConfig.TREASURE_RECRUIT, redConfig: RedDotConfig.TREASURE_RECRUIT },
];

/** The treasure house: the collection and the appraisal under two tabs. */
@component("TreasureMenuView")
export class TreasureMenuView extends BaseView {
  @BindView(List) itemTap!: List;
  /** Holds a page for each tab. */
  @BindView() nodeContent!: Node;
  @BindView(Button) btnClose1!: Button;

  override onLoad(): void {
    super.onLoad();
    const tabs = this.itemTap;
    tabs.onRender = (cell, i) => cell.getComponent(CommonMenuTap)!.updateData(TABS[i]!, tabs.node.width / TABS.length);
    // On the first selection there is no previous tab to switch off. The click sounds only for a
    // touch, not when `initView` selects.
    tabs.onSelect = (cell, index, previous, byTouch) => {
      if (byTouch) playClick();
      if (previous !== undefined) tabs.cellAt(previous)?.getComponent(CommonMenuTap)!.setSelect(false);
      cell?.getComponent(CommonMenuTap)!.setSelect(true, byTouch);
      this.showPage(index);
    };
  }

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    this.itemTap.count = TABS.length;
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.itemTap.node);
    // A caller names a tab by its `type`, not its index: 2 finds index 1. Without a match the
    // search gives -1, which is raised to 0 and opens the first tab.
    const asked = TABS.findIndex(({ type }) => type === params?.selectType);
    this.itemTap.selectedIndex = Math.max(0, asked);
  }

  private showPage(index: number): void {
    const pages = this.nodeContent.children;
    for (const [i, page] of pages.entries()) page.active = i === index;
    // Runs at each selection, so a page starts anew when its tab is chosen again. The page gets
    // its own view entry but the parameters of the whole window.
    pages[index]!.getComponent(BaseView)!.initView(TABS[index]!.view, this.viewParams);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
  }
}
