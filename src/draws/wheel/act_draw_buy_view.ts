/*
 * Shows the bowl's rewards and whether it is active, and closes itself when the event ends.
 * `build` fills the window from the present state of `TargetLotteryPto`, on opening and again at
 * each bowl or target update. A click on the buy button only starts the purchase; the window
 * changes when an update event runs `build` again.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { priceText } from "#families/price";
import { markSeen } from "#login/game/user_cmd_pto";
import { TargetLotteryPto } from "./target_lottery_pto";
import { bowlRewards, inOrder, wheelMisc } from "./targets";
import { ActDrawBuyItem, buyBowl } from "./wheel_cells";

/** The treasure bowl: once it is bought, it pays more coupons for the targets that have been completed. */
@component("ActDrawBuyView")
export class ActDrawBuyView extends BaseView {
  @BindView(Button) btnBuy!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Label) lblCny!: Label;
  @BindView() imgActive!: Node;
  @BindView(Label) lblDone!: Label;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_DRAW_BUY_UPDATE, this.build, this);
    // Target updates matter here too, because `build` prints and sorts by the progress made on
    // targets.
    EventManager.Instance.on(EventConfig.ACT_DRAW_MISSION_UPDATE, this.build, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    markSeen(RedDotConfig.DRAW_MISSION_NOBUY, CommonTipsConfig.DRAW_BUY_RED);
    this.lblCny.text = priceText(wheelMisc().treasureBowlPid);
    this.build();
  }

  override update(): void {
    // Without a window the end counts as 0, which any server time has reached, so the view closes
    // at its first update.
    if (ServerClock.serverTime >= (TargetLotteryPto.ttInfo?.endTs ?? 0)) this.closeView();
  }

  private build(): void {
    const { isBowlActive, bowlProgress } = TargetLotteryPto;
    const ids = inOrder(bowlRewards(), bowlProgress);
    // The button and the seal occupy the same place in the prefab, so exactly one of them is
    // shown.
    this.btnBuy.node.active = !isBowlActive;
    this.imgActive.active = isBowlActive;
    this.lblDone.text = `已完成达标任务数量： ${bowlProgress.value}`;
    // The renderer closes over the `ids` of this call, so it is set anew before the count.
    this.list.onRender = (cell, index) => cell.getComponent(ActDrawBuyItem)!.updateData(ids[index]!);
    this.list.count = ids.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnBuy) buyBowl();
    else this.closeView();
  }
}
