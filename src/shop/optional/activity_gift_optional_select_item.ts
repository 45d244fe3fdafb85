import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { ItemBase } from "#items/icons/item_base";

/** One option of a slot. */
@component("ActivityGiftOptionalSelectItem")
export class ActivityGiftOptionalSelectItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;

  updateData({ key, value }: { key: number; value: number }): void {
    this.item.updateData(key, value, false);
  }
}
