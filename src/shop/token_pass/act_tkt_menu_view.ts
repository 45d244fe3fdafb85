/*
 * Holds the token pass's tabs and shows the chosen one's view inside this page. initView builds
 * the tabs and then selects one; the selection runs onSelect, which has SubViews show the matching
 * view. The page closes itself once the pass is over, both on news of that and right at opening.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonTabItem } from "#core/menus/common_tab_item";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { SubViews } from "#core/menus/sub_views";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RirurEdavadavTokenPto, TokenPassNews } from "./rirur_edavadav_token_pto";

const GIFTS = 3;

/** The token pass, a page of the welfare hub with tabs of its own. */
@component("ActTktMenuView")
export class ActTktMenuView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView() nodeContent!: Node;
  @BindView() imgTitle!: Node;
  @BindView(Button) btnTips!: Button;

  private tabs: MenuTapData[] = [];
  /**
   * These are functions because tabs is replaced at each initView and the selection changes;
   * SubViews has to read them at the time of use.
   */
  private readonly subViews = new SubViews(this, {
    chosen: () => this.tabs[this.itemTap.selectedIndex],
    place: () => this.nodeContent,
    params: () => this.viewParams,
  });

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) => {
      const { iconTitle, redConfig } = this.tabs[index]!;
      cell.getComponent(CommonTabItem)!.updateData(iconTitle, true, redConfig);
    };
    this.itemTap.onSelect = (_, index, previous) => {
      // A selection with no previous one, as at opening, makes no click sound.
      if (previous !== undefined) playClick();
      this.imgTitle.active = this.tabs[index]!.type !== GIFTS;
      this.subViews.showChosen();
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_TKT_UPDATE, this.closeIfOver, this);
  }

  override initView(viewInfo?: ViewEntry, params?: { selectType?: number }): void {
    super.initView(viewInfo, params);
    this.subViews.hide();
    // The old selection is dropped before the tabs are replaced, so its index can't point into the
    // new array.
    this.itemTap.selectSilently(-1);
    // The gifts tab is left out while openLock returns a truthy value. Code must therefore tell
    // tabs by type, not by position.
    this.tabs = [
      { type: 1, iconTitle: "奖 励", view: ViewConfig.ACT_TKT, redConfig: RedDotConfig.ACT_TKT_REWARD },
      { type: 2, iconTitle: "任 务", view: ViewConfig.ACT_TKT_MISSION, redConfig: RedDotConfig.ACT_TKT_MISSION },
      { type: GIFTS, iconTitle: "礼 包", view: ViewConfig.ACT_TKT_GIFT, redConfig: RedDotConfig.ACT_TKT_GIFT },
    ].filter(({ type }) => type !== GIFTS || !Tools.openLock(UnLockConfig.SGLLB));
    centre(this.itemTap, this.tabs.length);
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.itemTap.node);
    // An unknown type, or that of the missing gifts tab, gives -1, which becomes the first tab;
    // type 2 gives index 1. It comes after the count is set, so the chosen cell exists.
    this.itemTap.selectedIndex = Math.max(
      0,
      this.tabs.findIndex(({ type }) => type === params?.selectType),
    );
    this.closeIfOver();
  }

  /**
   * Called with news by the event and without any by initView. ENDED closes the page even if
   * checkIsOpen still returns true.
   */
  private closeIfOver(news?: TokenPassNews): void {
    if (news === TokenPassNews.ENDED || !RirurEdavadavTokenPto.checkIsOpen()) this.closeView();
  }

  override onClickHandler(): void {
    playClick();
  }

  override onDestroy(): void {
    super.onDestroy();
    // SubViews was made by this view, so it is destroyed along with it.
    this.subViews.destroy();
  }
}
