/*
 * Lets the player choose how many of the strength item to use, and sends that number to the
 * server. The slider and the two step buttons both end in `setCount`, which holds the number in
 * range and redraws label, slider and bar together. The new strength arrives through
 * `AdventurePto`, not through this view.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { getNumberSimplify } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { Slider, SliderEvent } from "#engine/input/slider";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Purchases } from "#families/ask_to_spend";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { AdventurePto } from "./adventure_pto";

/** Turns pills into strength. */
@component("AdventureUseView")
export class AdventureUseView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblOwn!: Label;
  @BindView(Label) lblInfo!: Label;
  @BindView(Label) lblNum!: Label;
  @BindView(Slider) slider!: Slider;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnSub!: Button;
  @BindView(Button) btnUse!: Button;

  /**
   * Read from the bag when the view is filled; it is the upper limit of `count` and the full
   * length of the slider.
   */
  private owned = 0;
  /**
   * Between 1 and `owned`, or 0 when the player has none.
   */
  private count = 0;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Rounded up, so a small push already counts: 0.31 of 10 gives 4. At the far left the result
    // is 0, which `setCount` lifts to 1.
    this.slider.node.on(SliderEvent.SLIDE, () => this.setCount(Math.ceil(this.slider.progress * this.owned)));
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const id = AdventurePto.misc.recvEnergyItemId;
    const { name = "", desc = "" } = ItemPto.getTable(id) ?? {};
    this.owned = ItemPto.getItemCounts(id);
    this.item.updateData(id);
    this.lblName.text = name;
    this.lblOwn.text = `拥有：${getNumberSimplify(this.owned)}`;
    this.lblInfo.text = desc;
    this.setCount(1);
  }

  /** The number stays, unless some were used without an answer. */
  override refill(): void {
    // Read before the refill, since `initView` sets both fields anew and puts the number back to
    // 1.
    const { owned, count } = this;
    super.refill();
    if (this.owned === owned) this.setCount(count);
  }

  /**
   * Any button other than `btnUse` and `btnAdd` takes one away. A count of 0 means that the player
   * owns none, so nothing is sent.
   */
  override onClickHandler(button: Button): void {
    if (button !== this.btnUse) this.setCount(this.count + (button === this.btnAdd ? 1 : -1));
    else if (!this.count) TipsManager.Instance.showTips("道具不足");
    else {
      Purchases.buyOnce("rpc_client_adventure_add_energy", () => AdventurePto.rpc_server_adventure_add_energy(this.count));
      this.closeView();
    }
    playClick();
  }

  private setCount(wanted: number): void {
    // The upper limit is applied last and so wins: with 5 owned, 9 becomes 5 and 0 becomes 1, but
    // with none owned the result is 0.
    this.count = Math.min(this.owned, Math.max(wanted, 1));
    this.lblNum.text = `数量：${this.count}`;
    // 3 of 12 puts both at 0.25, which the slider's handler turns back into 3. The 1 in place of 0
    // avoids dividing zero by zero.
    this.slider.progress = this.slider.getComponent(ProgressBar)!.progress = this.count / (this.owned || 1);
  }
}
