import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { isOffered } from "#families/price";
import { DungeonPto } from "../dungeon_pto";
import { type DungeonGiftEntry, DungeonGiftItem, GiftStatus, priceOf } from "./dungeon_gift_item";

/** The dungeon's daily packs, those that are sold out last. */
@component("DungeonGiftView")
export class DungeonGiftView extends FramedView {
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_GIFTS_INFO_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    DungeonPto.rpc_server_dungeon_gift_info();
  }

  private draw(): void {
    const entries = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_GIFT) ?? {})
      .filter(([, row]) => isOffered(priceOf(row)))
      .map(([id, { buyTimes }]): DungeonGiftEntry => {
        const amount = DungeonPto.gifts.get(Number(id))?.buyCount ?? 0;
        return { giftId: Number(id), amount, status: buyTimes > 0 && amount >= buyTimes ? GiftStatus.SOLD_OUT : GiftStatus.AVAILABLE };
      })
      .sort((a, b) => a.status - b.status || a.giftId - b.giftId);
    this.list.onRender = (cell, index) => cell.getComponent(DungeonGiftItem)!.updateData(entries[index]!);
    this.list.count = entries.length;
  }
}
