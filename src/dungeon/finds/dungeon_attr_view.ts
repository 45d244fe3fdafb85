import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { ItemBase } from "#items/icons/item_base";
import { DungeonPto } from "../dungeon_pto";
import { DungeonAttrItem } from "./dungeon_attr_item";

/** The gems that the player has found, and what they add up to. */
@component("DungeonAttrView")
export class DungeonAttrView extends FramedView {
  @BindView(List) list!: List;
  @BindView(List) listAttr!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_BUFF_ITEM_INFO_UPDATE, this.updateInfo, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    DungeonPto.rpc_server_dungeon_buff_item();
    this.updateInfo();
  }

  private updateInfo(): void {
    const totals = new Map<string, number>();
    const gems = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_BALL) ?? {}).map(([id, { buff }]) => {
      const num = DungeonPto.buffInfos?.find(({ itemId }) => itemId === Number(id))?.num ?? 0;
      for (const [key, each] of Object.entries(buff)) totals.set(key, (totals.get(key) ?? 0) + num * each);
      return { id, num };
    });
    const attributes = [...totals].map(([key, val]) => ({ key, val }));
    this.list.onRender = (cell, index) =>
      cell.getComponent(ItemBase)!.updateData(gems[index]!.id, gems[index]!.num, true, false, false, true);
    this.list.count = gems.length;
    this.listAttr.onRender = (cell, index) => cell.getComponent(DungeonAttrItem)!.updateData(attributes[index]!);
    this.listAttr.count = attributes.length;
  }
}
