import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

/** A reward with its name below. */
@component("ItemGetItem")
export class ItemGetItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName1!: Label;

  updateData(id: number, amount: number): void {
    this.item.updateData(id, amount);
    this.lblName1.text = ItemPto.getTable(id)?.name ?? "";
  }
}
