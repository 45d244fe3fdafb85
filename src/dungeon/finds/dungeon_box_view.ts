import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { DungeonPto } from "../dungeon_pto";
import { boxIds } from "../dungeon_rules";
import { DungeonBoxItem } from "./dungeon_box_item";

/** The boxes that the player has picked up, to be opened with their keys. */
@component("DungeonBoxView")
export class DungeonBoxView extends FramedView {
  @BindView(List) list!: List;

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.DUNGEON_INFO_UPDATE, this.updateList, this);
    events.on(EventConfig.ITEM_INCREASE, (ids: number[]) => ids.some((id) => DungeonPto.isBoxKey(id)) && this.updateList(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateList();
  }

  private updateList(): void {
    const ids = boxIds();
    this.list.onRender = (cell, index) => cell.getComponent(DungeonBoxItem)!.updateData(ids[index]!);
    this.list.count = ids.length;
  }
}
