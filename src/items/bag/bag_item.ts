import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

/** What the bag lists. */
export enum BagMode {
  ITEMS = 1,
  /** What can be made from fragments. */
  COMPOSE = 2,
}

/** When a cell bears its mark. */
const IS_MARKED: Record<BagMode, (id: number) => boolean> = {
  [BagMode.ITEMS]: (id) => ItemPto.getItemCounts(id) > 0 && ItemPto.canOpen(id),
  [BagMode.COMPOSE]: canCompose,
};

/** A cell of the bag: the item, how many there are, and a mark when it can be opened or made. */
@component("BagItem")
export class BagItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView() redCommon!: Node;

  /** The item shown. */
  data = 0;

  updateData(id: number, mode: BagMode): void {
    this.data = id;
    const count = ItemPto.getItemCounts(id);
    this.item.updateData(id, count, false);
    this.redCommon.active = IS_MARKED[mode](id);
  }
}

function canCompose(id: number): boolean {
  const fragment = ItemPto.getComposeFragmentId(id) ?? 0;
  const row = TableManager.Instance.getTable(TableConfig.INFO_ITEM_COMPOSE, fragment);
  return !!row && ItemPto.getItemCounts(fragment) >= row.num;
}
