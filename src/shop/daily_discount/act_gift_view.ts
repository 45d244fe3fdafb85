import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { ActGiftItem } from "./act_gift_item";
import { DailyDiscountPto } from "./daily_discount_pto";
import { DiscountStatus } from "./discount_status";

const RULES = 54;

/** The daily discount, a page of the welfare hub. */
@component("ActGiftView")
export class ActGiftView extends BaseView {
  @BindView(List) list!: List;
  /** The chest with the free pack, and the same once it has been emptied. */
  @BindView(Button) btnClick!: Button;
  @BindView() freeTaken!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GIFT_UPDATE, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
  }

  private refresh(): void {
    const { list, misc } = DailyDiscountPto;
    const free = DailyDiscountPto.getGiftInfo(misc.freeGiftId);
    this.freeTaken.active = free?.status === DiscountStatus.DONE;
    this.btnClick.node.active = !!free && !this.freeTaken.active;
    this.nodeEmpty.active = !list;
    this.list.onRender = (cell, index) => cell.getComponent(ActGiftItem)!.updateData(misc.listArr[index]!);
    this.list.count = list ? misc.listArr.length : 0;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTips) return void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, RULES);
    awaitAnswer(button, "rpc_client_daily_discount_get_reward");
    DailyDiscountPto.rpc_server_daily_discount_get_reward(DailyDiscountPto.misc.freeGiftId);
  }
}
