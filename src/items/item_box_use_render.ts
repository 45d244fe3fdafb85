import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import type { RewardEntry } from "../core/records";
import { component } from "../engine/component";
import type { Node } from "../engine/node";
import { ItemBase } from "./item_base";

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
