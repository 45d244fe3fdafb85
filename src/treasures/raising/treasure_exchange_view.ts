/*
 * Lets the player choose a number of fragments and pays for them with essence. The buttons change
 * selectNum within the bounds of the getters, and draw shows the number, the cost and whether the
 * exchange can be used. Sending does not close the dialog: it closes when an item update brings
 * the fragments, so a refusal leaves it open with its count.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { getNumberSimplify } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button, ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { TreasureMainPto } from "../treasure_main_pto";

/**
 * Used both as the standing line in the dialog and as the tip on a tap that asks for too many.
 */
const ENOUGH = "碎片已足够升至满阶";

/** Exchanges essence for a treasure's fragments, as many as the player can pay and the treasure can still use. */
@component("TreasureExchangeView")
export class TreasureExchangeView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(ItemBase) item1!: ItemBase;
  @BindView(Label) nameLabel!: Label;
  @BindView(Label) lblHave!: Label;
  @BindView(Label) numLabel!: Label;
  @BindView(Button) reduceBtn!: Button;
  @BindView(Button) plusBtn!: Button;
  @BindView(Button) maxBtn!: Button;
  @BindView(Button) btnUse!: Button;

  private _tid = 0;
  private selectNum = 1;
  /**
   * Tells the awaited fragments from others that arrive before anything was sent.
   */
  private hasSent = false;

  private get essence(): number {
    return TreasureMainPto.sundry.treasureScoreItem;
  }
  /** Essence for one fragment. */
  private get price(): number {
    return TreasureMainPto.getRules(this._tid)?.scoreItemNum ?? 1;
  }
  /** The fragments that the player's essence is worth. */
  private get haveNum(): number {
    // Rounded down, since a part of a fragment cannot be bought: 63 essence at 10 each gives 6.
    return Math.floor(ItemPto.getItemCounts(this.essence) / this.price);
  }
  private get totalCounts(): number {
    // The smaller of what can be paid and what is still needed, and not below 0. With 6 affordable
    // and 102 needed it is 6.
    return Math.max(0, Math.min(this.haveNum, TreasureMainPto.needToExchangeCounts(this._tid)));
  }

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
    // These three get their own listener and so share count, which tells them apart by the button
    // passed in.
    for (const { node } of [this.reduceBtn, this.plusBtn, this.maxBtn]) node.on(ButtonEvent.CLICK, this.count, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  override initView(viewInfo: ViewEntry, tid = 0): void {
    super.initView(viewInfo, tid);
    this._tid = tid;
    const row = TreasureMainPto.getTable(tid);
    if (!row) return;
    this.item.updateData(this.essence, 1);
    this.item1.updateData(row.fragmentId, 1);
    this.nameLabel.text = ItemPto.getTable(row.fragmentId)?.name ?? "";
    this.draw();
  }

  private draw(): void {
    this.numLabel.text = this.selectNum;
    // The left cell shows the whole cost: 6 fragments at 10 each show 60.
    this.item.setCunts(this.selectNum * this.price);
    this.item1.setCunts(this.selectNum);
    this.btnUse.gray = this.selectNum <= 0;
    if (TreasureMainPto.needToExchangeCounts(this._tid) <= 0) this.lblHave.text = ENOUGH;
    else this.lblHave.text = `拥有${ItemPto.getTable(this.essence)?.name}：${getNumberSimplify(ItemPto.getItemCounts(this.essence))}`;
  }

  /** The fragments' arrival is the server's yes. */
  private onItems(ids: readonly number[]): void {
    // The fragments are tested first, because one update may name both them and the essence, and
    // then the dialog should close and not just redraw.
    if (this.hasSent && ids.includes(TreasureMainPto.getTable(this._tid)?.fragmentId ?? 0)) this.closeView();
    else if (ids.includes(this.essence)) this.draw();
  }

  private count(button: Button): void {
    playClick();
    // Stepping down stops at 1, unless not even one fragment can be paid for; then it goes to 0.
    if (button === this.reduceBtn) this.selectNum = this.selectNum > 1 ? this.selectNum - 1 : Math.min(this.haveNum, 1);
    else this.selectNum = button === this.maxBtn ? this.totalCounts : Math.min(this.selectNum + 1, this.totalCounts);
    this.draw();
  }

  override onClickHandler(_button: Button): void {
    if (this.selectNum <= 0 || this._tid <= 0) return;
    playClick();
    // The count starts at 1 without being held to totalCounts, so need and essence are both
    // checked again here.
    if (this.selectNum > TreasureMainPto.needToExchangeCounts(this._tid)) return TipsManager.Instance.showTips(ENOUGH);
    if (!ItemPto.checkItemEnough(this.essence, this.selectNum * this.price)) return;
    // Set before the call goes out, so that the update that answers it finds the flag.
    this.hasSent = true;
    awaitAnswer(this.btnUse, "rpc_client_treasure_convert");
    TreasureMainPto.rpc_server_treasure_convert(this._tid, this.selectNum);
  }
}
