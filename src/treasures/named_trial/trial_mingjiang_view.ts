/*
 * Lists the levels of the trial in a popup and keeps them current. initView fills the list from
 * the level table and scrolls to the level of interest, after which events do the rest. New trial
 * counters or a change of the month card refresh the whole list, while a change in the player's
 * items only recolours the price.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { TrialMingjiangItem } from "./trial_mingjiang_item";
import { TrialMingjiangPto } from "./trial_mingjiang_pto";

/** All levels of the named generals' trial. */
@component("TrialMingjiangView")
export class TrialMingjiangView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Button) btnTips!: Button;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.bgCommon.setTitle("名将试炼");
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TRIAL_MJ_INFO_UPDATE, this.redraw, this);
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.redraw, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Integer keys come in ascending order, so the rows follow the ladder and index 0 is level 1.
    const ids = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_TRIAL_MINGJIANG_LEVEL) ?? {}).map(Number);
    // The renderer is in place before the count is set, so that cells have something to draw them.
    this.list.onRender = (cell, index) => cell.getComponent(TrialMingjiangItem)!.updateData(ids[index]!);
    // Set before the scroll, which needs the rows. With curLevel 5 the last id below it is 4, at
    // index 3; with curLevel 1 there is none, and Math.max turns the -1 into 0.
    this.list.count = ids.length;
    // The level that can be swept comes first.
    this.list.scrollTo(
      Math.max(
        0,
        ids.findLastIndex((id) => id < TrialMingjiangPto.curLevel),
      ),
    );
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  /**
   * The button isn't looked at, since the help sign is the one button bound here; the levels'
   * buttons are handled by their own cells.
   */
  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.TRIAL_MJ);
  }

  private redraw(): void {
    this.list.refresh();
  }

  private onItems(ids: readonly number[] = []): void {
    const cost = TrialMingjiangPto.nextSwapCost;
    // Only the item that pays for the next sweep matters, and only the existing cells are touched.
    // Once the sweeps are used up there is no price, and nothing is done.
    if (cost && ids.includes(cost.id)) for (const cell of this.list.cells) cell.getComponent(TrialMingjiangItem)!.updateItem();
  }
}
