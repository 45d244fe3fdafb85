import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { CommonMenuView } from "#core/menus/common_menu_view";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { ResItem } from "#items/icons/res_item";

/** The type of the gift tab in every event's menu. */
export const GIFT_TAB = 3;

export interface EventMenu {
  title: string;
  tabs: MenuTapData[];
  /** The item that the counter shows; its plus button leads to the gift tab. */
  itemId: number;
  /** A text of `TextConfig`. */
  rules: number;
  /** The tabs get it among their parameters. */
  actId?: number;
}

/** An event's tabs, under the count of its item and a button for its rules. A subclass closes it at the event's end. */
export abstract class EventMenuView extends BaseView {
  @BindView(CommonMenuView) menu!: CommonMenuView;
  @BindView(ResItem) res!: ResItem;
  @BindView(Button) btnTips!: Button;

  protected abstract describe(): EventMenu;

  override initView(viewInfo: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    const { title, tabs, itemId, actId } = this.describe();
    const gifts = tabs.findIndex(({ type }) => type === GIFT_TAB);
    this.res.setResType(itemId);
    this.res.bindCallBack(() => gifts >= 0 && this.menu.jumpToIndex(gifts));
    this.menu.setTitle(title);
    this.menu.setCloseCallBack(this.closeView, this);
    this.menu.initView(tabs, { ...params, ...(actId && { actId }) });
  }

  updateRedKey(index: number, key: string): void {
    this.menu.updateRedKey(index, key);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, this.describe().rules);
  }
}
