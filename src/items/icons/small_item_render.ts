import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { ItemBase } from "./item_base";

/** A cell that holds an item's icon, for lists that draw it smaller. */
@component("SmallItemRender")
export class SmallItemRender extends ListItem {
  @BindView(ItemBase) item!: ItemBase;

  updateData(id: number, amount: number, isClick = true, glow = false): void {
    this.item.updateData(id, amount, isClick);
    this.updateEft(glow);
  }

  updateEft(on = true): void {
    this.item.updateEft(on);
  }

  ckickItem(): void {
    this.item.openView();
  }
}
