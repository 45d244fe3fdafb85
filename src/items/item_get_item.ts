import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import { ItemBase } from "./item_base";
import { ItemPto } from "./item_pto";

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
