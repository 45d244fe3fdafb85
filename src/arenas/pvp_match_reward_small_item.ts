import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { ItemBase } from "#items/icons/item_base";

/** A small item in a row of rewards, of the ladder and of the strategy trial. */
@component("PvpMatchRewardSmallItem")
export class PvpMatchRewardSmallItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;

  updateData(itemId: number, amount: number): void {
    this.item.updateData(itemId, amount);
  }
}
