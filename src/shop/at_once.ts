import { rewardsToArray } from "#core/data/map_tools";
import type { Label } from "#engine/text/label";
import { productOf } from "#families/price";
import { ItemPto } from "#items/item_pto";

/** Tells on the `AtOnce` tag of a fund's button what comes with the purchase itself, until it is bought. */
export function showAtOnce(label: Label, productId: string, isOffered: boolean): void {
  const [reward] = rewardsToArray(productOf(productId)?.reward);
  label.node.parent!.active = isOffered && !!reward;
  if (reward) label.text = `立得${reward.amount}${ItemPto.getTable(reward.id)?.name}`;
}
