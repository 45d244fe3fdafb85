/*
 * Sells one step more of the time for which taxes can accrue. Opening the popup picks the product
 * that fits the raises bought so far and shows the old cap, the new cap and the price. A tap
 * places the order, and the popup closes when a payment succeeds.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { PayPto } from "#sdk/pay_pto";
import { PvePto } from "../campaign/pve_pto";
import { capOffer } from "./tax_rules";

/** Sells a higher cap for the taxes. */
@component("PassTimeBuyView")
export class PassTimeBuyView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) timeLbl!: Label;
  @BindView(Label) nextLbl!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) sureLabel!: Label;

  /**
   * Chosen once in initView; the price label and the order both use it, so the player is charged
   * for the product shown.
   */
  private _info!: { productId: string };

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("");
    this.bgCommon.hideTitleBg();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    // Listens for successful payments in general, without comparing the product.
    EventManager.Instance.on(EventConfig.PAY_SUCCESS, this.closeView, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const misc = PvePto.pveMiscInfo!;
    // Before any tax data arrives, the starting cap and no raises are assumed.
    const { buyIncHook = 0, maxHookTime = misc.init_hook_time } = PvePto.pveHookInfo ?? {};
    this._info = capOffer(misc, buyIncHook);
    this.timeLbl.text = `${maxHookTime}小时`;
    // A cap of 12 hours with a step of 2 shows 12 on the left and 14 here.
    this.nextLbl.text = `${maxHookTime + misc.per_inc_time}小时`;
    this.sureLabel.text = `￥${TableManager.Instance.getTable(TableConfig.INFO_IOS_IAP, this._info.productId)!.CNY}`;
  }

  /**
   * The popup has one button of its own, so the handler doesn't ask which was tapped; closing goes
   * through the frame's callback.
   */
  override onClickHandler(): void {
    playClick();
    // Raised before the order is placed, and only if rewards are waiting. With an empty list or no
    // data the flag keeps its value.
    if (PvePto.pveHookInfo?.rewards.length) PvePto.rewardFlag = true;
    PayPto.createOrder(this._info.productId);
  }
}
