import { playClick } from "#core/audio/click_sound";
import { CommonTabItem } from "#core/menus/common_tab_item";
import type { List } from "#engine/lists/list";

/** Fills a `TabBar` and chooses its first tab. */
export function showTabs<Tab extends { name: string; red?: string }>(list: List, tabs: readonly Tab[], choose: (tab: Tab) => void): void {
  list.onRender = (cell, index) => cell.getComponent(CommonTabItem)!.updateData(tabs[index]!.name, true, tabs[index]!.red);
  list.onSelect = (_cell, index, _previous, byTouch) => {
    if (byTouch) playClick();
    choose(tabs[index]!);
  };
  list.count = tabs.length;
  list.selectSilently(0);
  choose(tabs[0]!);
}
