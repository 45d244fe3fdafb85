/*
 * Shows one possible reward in a list cell: the entry's id and amount go on to the nested icon,
 * and selecting the cell just switches the frame around it.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { RewardEntry } from "#core/data/records";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "../icons/item_base";

/** Something that may be in a box. */
@component("ItemBoxUseRender")
export class ItemBoxUseRender extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView() imgSel!: Node;

  updateData({ id, amount }: RewardEntry): void {
    this.item.updateData(id, amount);
  }

  setSel(selected: boolean): void {
    this.imgSel.active = selected;
  }
}
