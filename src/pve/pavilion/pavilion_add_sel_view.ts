import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { DefenceWarPto } from "./defence_war_pto";
import { AdditionStatus, PavilionAdditionItem } from "./pavilion_addition_item";
import { isSameAddition, MAX_PROP_COUNT, slotsAt } from "./pavilion_const";
import type { DefenceWarProp } from "./schema";

const GIVE_UP = -1;

const raisesHeld = (offer: DefenceWarProp): boolean => DefenceWarPto.getCurPropList().some((held) => isSameAddition(held, offer));

/** The choice of one of the offered additions, as often as the player has choices left. */
@component("PavilionAddSelView")
export class PavilionAddSelView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblLeftSelct!: Label;
  @BindView(List) listSelect!: List;
  @BindView(List) listAddition!: List;
  @BindView(Button) btnConfirm!: Button;
  @BindView(Button) btnCancel!: Button;

  private chapter = 0;
  private left = 0;
  /** The day whose choices these are. */
  private day?: number;
  private offers: DefenceWarProp[] = [];

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_PROP_LIST, this.showOffers, this);
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_PROP_UPDATE, this.onHeldChange, this);
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_SEL_PROP, this.onResult, this);
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_SWAP_PROP, this.onResult, this);
    EventManager.Instance.on(EventConfig.DEFENSE_WAR_INFO, this.closeOnNewDay, this);
  }

  override initView(viewInfo: ViewEntry, params: { curChapter: number; leftSelctNum: number }): void {
    super.initView(viewInfo, params);
    this.chapter = params.curChapter;
    this.day = DefenceWarPto.getDefenseInfo()?.dayNo;
    this.bgCommon.setTitle("选择加成");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.showLeft(params.leftSelctNum);
    this.listAddition.onRender = (cell, index) => cell.getComponent(PavilionAdditionItem)!.showHeld(index, this.chapter);
    this.listAddition.count = MAX_PROP_COUNT;
    this.listSelect.onRender = (cell, index) => this.renderOffer(cell.getComponent(PavilionAdditionItem)!, index);
    this.listSelect.onSelect = (_cell, _index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.listSelect.refresh();
    };
    this.showOffers();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnConfirm) return this.confirm();
    ViewConfig.SURE_TIP.remainedOpen = true;
    SureTipView.openSureTip({
      title: "提示",
      text: "是否放弃本次属性加成选择？",
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => void (this.isValid && this.choose(GIVE_UP)),
    });
  }

  private confirm(): void {
    const selectIndex = this.listSelect.selectedIndex;
    const offer = this.offers[selectIndex];
    if (!offer) return;
    const slots = slotsAt(this.chapter, TableManager.Instance.getWholeTable(TableConfig.INFO_DEFENCE_PROP_LOCK));
    if (DefenceWarPto.getCurPropList().length < slots || raisesHeld(offer)) this.choose(selectIndex);
    else void ViewManager.Instance.showView(ViewConfig.PAVILION_ADDITION_SWAP_VIEW, { curChpater: this.chapter, selectIndex });
  }

  private choose(index: number): void {
    for (const button of [this.btnConfirm, this.btnCancel]) awaitAnswer(button, "rpc_client_defence_war_select_prop");
    DefenceWarPto.rpc_server_defence_war_select_prop(index, DefenceWarPto.dayNo);
  }

  private renderOffer(item: PavilionAdditionItem, index: number): void {
    const offer = this.offers[index]!;
    item.setAddition(index + 1, AdditionStatus.FILL, offer);
    item.updateLevelUp(raisesHeld(offer));
    item.updateSelect(index === this.listSelect.selectedIndex);
  }

  private showOffers(): void {
    this.offers = [...DefenceWarPto.getPropSelectList()];
    this.listSelect.count = this.offers.length;
    if (this.offers.length) this.listSelect.selectedIndex = 0;
  }

  private onHeldChange(): void {
    this.listAddition.refresh();
    this.listSelect.refresh();
  }

  private showLeft(left: number): void {
    this.left = left;
    this.lblLeftSelct.text = `剩余次数:${left}`;
  }

  private onResult(result: number): void {
    if (result !== 1) return TipsManager.Instance.showTips("选择失败，请重试");
    this.showLeft(this.left - 1);
    if (this.left <= 0) this.closeView();
  }

  private closeOnNewDay(): void {
    if (DefenceWarPto.dayNo === this.day) return;
    ViewManager.Instance.closeView(ViewConfig.PAVILION_ADDITION_SWAP_VIEW);
    this.closeView();
  }
}
