import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { RewardEntry } from "#core/data/records";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "#items/icons/item_base";
import { AwardState } from "./award_state";

/** A reward with its claim state; reward tracks place it in their rows (`AwardCell`). */
@component("DevelopmentAwardItem")
export class DevelopmentAwardItem extends ListItem {
  @BindView(ItemBase) aItem!: ItemBase;
  @BindView() maskNode!: Node;
  /** Marks what has been claimed. */
  @BindView() getNode!: Node;
  @BindView() lock!: Node;

  updateData({ id, amount }: RewardEntry, state: number): void {
    const within = state === AwardState.PLAIN || state === AwardState.CLAIMABLE;
    this.aItem.updateData(id, amount);
    this.aItem.updateEft(state === AwardState.CLAIMABLE);
    this.maskNode.active = !within;
    this.getNode.active = state === AwardState.CLAIMED;
    this.lock.active = !within && state !== AwardState.CLAIMED;
  }
}
