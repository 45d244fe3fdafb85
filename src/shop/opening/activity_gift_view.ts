import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { ActivityGiftItem } from "./activity_gift_item";
import { StartupTargetPto } from "./startup_target_pto";

/** The opening event's page of gifts. */
@component("ActivityGiftView")
export class ActivityGiftView extends BaseView {
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.START_UP_UPDATE, this.redraw, this);
  }

  override initView(): void {
    super.initView();
    const { giftIds } = StartupTargetPto;
    this.list.onRender = (cell, index) => cell.getComponent(ActivityGiftItem)!.updateDate(giftIds[index]!);
    this.list.count = giftIds.length;
  }

  private redraw(): void {
    this.list.refresh();
  }
}
