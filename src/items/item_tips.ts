import { BaseView } from "../core/base_view";
import { BindView } from "../core/bind_view";
import type { RewardEntry } from "../core/records";
import { Tools } from "../core/tools";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import { ItemBase } from "./item_base";
import { ItemPto } from "./item_pto";

/** The line that rises for an item received; `TipsManager` shows it. */
@component("ItemTips")
export class ItemTips extends BaseView {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) itemName!: Label;

  updateData({ id, amount }: RewardEntry): void {
    const { name, quality } = ItemPto.getTable(id)!;
    this.item.updateData(id, 0);
    this.itemName.text = `${name}x${amount}`;
    this.itemName.color = Tools.getQualityColor(quality);
  }
}
