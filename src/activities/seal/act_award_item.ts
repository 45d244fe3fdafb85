import type { RewardEntry } from "#core/data/records";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "#items/icons/item_base";

/** One reward of a milestone. */
@component("ActAwardItem")
export class ActAwardItem extends BaseComponent {
  @BindView(ItemBase) item!: ItemBase;
  @BindView() getImg!: Node;

  updateData({ id, amount }: RewardEntry, claimed: boolean): void {
    this.item.updateData(id, amount);
    this.getImg.active = claimed;
  }

  updateEft(on: boolean): void {
    this.item.updateEft(on);
  }
}
