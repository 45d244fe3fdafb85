import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";

export interface DialogTab<Type> {
  type: Type;
  name: string;
  /** The dialog's title while the tab is chosen. */
  title?: string;
  /** The path of its red dot. */
  red?: string;
}

/** Base of the legion events' dialogs with tabs above one list. It opens at the first tab. */
export abstract class TabbedDialog<Type> extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;

  protected abstract readonly tabs: readonly DialogTab<Type>[];

  /** That of the chosen tab. */
  protected get type(): Type {
    return this.tabs[Math.max(0, this.itemTap.selectedIndex)]!.type;
  }

  protected abstract showTab(): void;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.itemTap.onRender = (cell, index) =>
      cell.getComponent(CommonTabItem)!.updateData(this.tabs[index]!.name, true, this.tabs[index]!.red);
    this.itemTap.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      const { title } = this.tabs[index]!;
      if (title) this.bgCommon.setTitle(title);
      this.showTab();
    };
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.count = this.tabs.length;
    this.itemTap.selectSilently(-1);
    this.itemTap.selectedIndex = 0;
  }
}
