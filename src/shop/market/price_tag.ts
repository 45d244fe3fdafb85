import type { RewardEntry } from "#core/data/records";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import type { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";

/** Fills a `PriceTag`: white, or red when the player can't pay it. */
export function showPrice(icon: SpriteExtends, label: Label, { id, amount }: RewardEntry): void {
  icon.loadSmallIcon(id);
  label.text = amount;
  label.color = ItemPto.getItemCounts(id) < amount ? "#ff0000" : "#FFFFFF";
}
