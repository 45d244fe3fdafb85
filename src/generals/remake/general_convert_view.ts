/*
 * Runs the dialog that swaps the stars of the general it was opened for with those of a second
 * one. The second general is picked in another view and comes back through an event to setTarget,
 * which alone changes the target and decides whether btnSure can be used. showPrice runs on each
 * change of target and once a second; the buy node that it shows or hides is also the flag by
 * which confirm and convert tell a paid swap from a free one. refill tells by the stars whether a
 * swap has already happened.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { heldText } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { closeOnYes } from "#families/close_on_yes";
import { ItemPto } from "#items/item_pto";
import { markSeen } from "#login/game/user_cmd_pto";
import { awaitAnswer } from "#net/await_answer";
import { GeneralPto } from "../general_pto";
import type { GeneralRecord } from "../schema";
import { PickMode } from "../team/general_change_view";
import { GeneralConvertItem } from "./general_convert_item";
import { PricedDialog } from "./priced_dialog";

/** Lets two generals of one class swap their stars: free from time to time, else for an item. */
@component("GeneralConvertView")
export class GeneralConvertView extends PricedDialog {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnAdd!: Button;
  @BindView(GeneralConvertItem) general!: GeneralConvertItem;
  @BindView(GeneralConvertItem) generalTo!: GeneralConvertItem;
  /** Stands in the target's place until there is one. */
  @BindView() add!: Node;
  @BindView(RichText) timeLabel!: RichText;

  private target?: GeneralRecord;
  /** Both generals' stars when the target was picked. */
  private pickedStars = "";

  protected get price(): RewardEntry {
    return rewardsToArray(GeneralPto.genMiscTable.convertCost)[0]!;
  }

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("武将转换");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.resIcon.node.on(ButtonEvent.CLICK, this.explainPrice, this);
    // The wait can run out while the dialog is open, so the price is worked out anew each second
    // and turns free without a reopening.
    this.schedule(this.showPrice, 1);
    markSeen(RedDotConfig.GENERAL_CONVERT, CommonTipsConfig.GENERAL_CONVERT);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_CONVER_CHOOSE, this.setTarget, this);
  }

  override initView(viewInfo: ViewEntry, gid: string): void {
    super.initView(viewInfo, gid);
    const general = GeneralPto.getGeneralInfoById(gid);
    if (general) this.general.updateData(general);
    this.setTarget(undefined);
  }

  override refill(): void {
    // Taken before super.refill, since initView clears the target. With 17 and 5 stars the text
    // kept at picking is "17,5"; after a swap it reads "5,17", and the dialog closes.
    const { target } = this;
    // They have been swapped, and the answer was lost with the line.
    if (target && this.starsWith(target) !== this.pickedStars) return this.closeView();
    super.refill();
    this.setTarget(GeneralPto.getGeneralInfoById(target?.gid ?? "") ?? undefined);
  }

  private starsWith({ gid }: GeneralRecord): string {
    // The dialog's own general comes first, so the order tells whose stars are whose. A general
    // that isn't found leaves its place blank.
    return [this.gid, gid].map((one) => GeneralPto.getGeneralInfoById(one)?.star).join();
  }

  private setTarget(target: GeneralRecord | undefined): void {
    this.target = target;
    if (target) this.pickedStars = this.starsWith(target);
    this.generalTo.node.active = !!target;
    this.add.active = !target;
    if (target) this.generalTo.updateData(target);
    this.btnSure.interactable = !!target;
    this.btnSure.gray = !target;
    this.showPrice();
  }

  private showPrice(): void {
    // With nextConvertTime at 1000 and the server at 940, wait is 60 and the price shows; from
    // 1000 on it is 0 or less and the convert is free. Without userInfo it counts as free too.
    const wait = (GeneralPto.userInfo?.nextConvertTime ?? 0) - ServerClock.serverTime;
    const { id, amount } = this.price;
    this.buy.active = wait > 0;
    this.sureLabel.text = wait > 0 ? "确 定" : "本次免费";
    this.timeLabel.text = wait > 0 ? `${Tools.getTimeDesc(wait, TimeType.TIME_5)} 后刷新免费次数` : "";
    this.resNum.text = heldText(ItemPto.getItemCounts(id), amount);
    this.resNum.color = ItemPto.checkItemEnough(id, amount, false) ? "#5A4C31" : "#AD3825";
  }

  private explainPrice(): void {
    playClick();
    const [{ id }, { node }] = [this.price, this.resIcon];
    void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, {
      id,
      counts: ItemPto.getItemCounts(id),
      pos: node.worldPosition,
      itemH: node.height * node.scaleY,
    });
  }

  protected confirm(): void {
    const spent = this.buy.active ? ItemPto.getTable(this.price.id)?.name : "免费次数";
    SureTipView.openSureTip({ text: `每7天可以进行一次免费转换，确认消耗${spent}进行本次转换操作？`, sureFun: () => this.convert() });
  }

  private convert(): void {
    // Runs from the tip, some time after the tap: the dialog may be gone by then, and a wait that
    // has ended makes the payment check needless. A free convert never asks canPay.
    if (!this.isValid || !this.target || (this.buy.active && !this.canPay())) return;
    closeOnYes(this, this.btnSure, "rpc_client_general_convert", { refusal: "转换失败" });
    // btnAdd is tied to the same answer as btnSure, because another target picked meanwhile would
    // not be the one that was sent.
    awaitAnswer(this.btnAdd, "rpc_client_general_convert");
    GeneralPto.rpc_server_general_convert(this.gid, this.target.gid);
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    if (button !== this.btnAdd) return;
    // Narrows the picker to the class of this general. The choice is not returned here but arrives
    // as GENERAL_CONVER_CHOOSE, which onEnable listens for.
    const params = {
      type: GeneralPto.templateOf(this.gid)?.fightType,
      num: PickMode.CONVERT,
      gen: GeneralPto.getGeneralInfoById(this.gid),
    };
    void ViewManager.Instance.showView(ViewConfig.GENERAL_CHANGE, params);
  }
}
