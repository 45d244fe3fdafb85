import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { giftsOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";
import { LegionBrawlGiftItem } from "./legion_brawl_gift_item";

/** The brawl's daily packs. */
@component("LegionBrawlGiftView")
export class LegionBrawlGiftView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_GIFT_UPDATE, this.fill, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    LegionBrawlPto.rpc_server_legion_brawl_gift_info();
  }

  private fill(): void {
    const gifts = giftsOf(LegionBrawlPto.gifts);
    this.list.onRender = (cell, index) => cell.getComponent(LegionBrawlGiftItem)!.updateData(gifts[index]!);
    this.list.count = gifts.length;
  }

  private onItems(ids: number[]): void {
    for (const cell of this.list.cells) cell.getComponent(LegionBrawlGiftItem)!.updateCostId(ids);
  }
}
