import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

/** The line that rises for an item received; `TipsManager` shows it. */
@component("ItemTips")
export class ItemTips extends BaseView {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) itemName!: Label;

  updateData({ id, amount }: RewardEntry): void {
    const { name, quality } = ItemPto.getTable(id)!;
    this.item.updateData(id, 0);
    // It passes over what the player is tapping, and over guides, which would end with the explanation.
    this.item.node.off(TouchEvent.END);
    this.itemName.text = `${name}x${amount}`;
    this.itemName.color = Tools.getQualityColor(quality);
  }
}
