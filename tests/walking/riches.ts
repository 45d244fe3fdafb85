import { ItemId } from "#items/item_const";
import { give } from "#server/features/items/items";
import type { Play } from "../page";

const AMOUNT = 987_654_321;

/** Nine digits of all money, without a word. */
export function enrich({ player }: Play): void {
  give(player, "player.bornReward", { [ItemId.yuanbao]: AMOUNT, [ItemId.jinBi]: AMOUNT, [ItemId.VOUCHER]: AMOUNT });
}
