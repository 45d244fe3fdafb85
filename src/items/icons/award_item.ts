import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { RewardEntry } from "#core/data/records";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "./item_base";

/** A reward that is grey and marked once it has been claimed. */
@component("AwardItem")
export class AwardItem extends ListItem {
  @BindView(ItemBase) aItem!: ItemBase;
  /** The mark of a claimed reward. */
  @BindView() getFlag!: Node;

  updateData({ id, amount }: RewardEntry, claimed: boolean): void {
    this.aItem.updateData(id, amount, true, claimed);
    this.getFlag.active = claimed;
  }

  updateEft(on: boolean): void {
    this.aItem.updateEft(on);
  }
}
