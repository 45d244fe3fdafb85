import type { RewardMap } from "#core/data/records";
import type { Player } from "./feature";

/** What the buying screen sent along. */
export type Extra = Readonly<Record<string, unknown>>;
type Ask<Id, Answer> = (player: Player, id: Id, extra: Extra) => Answer;

/** What is paid in one place and pays off in another: only the feature that offers it knows what it brings. */
function counter<Id>() {
  const sellers: { deliver: Ask<Id, unknown>; allow?: Ask<Id, boolean> }[] = [];
  const register = (deliver: Ask<Id, unknown>, allow?: Ask<Id, boolean>): void => void sellers.push({ deliver, allow });
  const allowed: Ask<Id, boolean> = (...sale) => sellers.every(({ allow }) => allow?.(...sale) ?? true);
  const deliver: Ask<Id, void> = (...sale) => sellers.forEach((seller) => seller.deliver(...sale));
  return [register, allowed, deliver] as const;
}

/**
 * `onPurchase(deliver, allow)` hears every purchase by its product's id. `allow` is asked before anything is paid, and says
 * false only of its own goods. Register when the module loads; for packs with limits there is `giftSeller`.
 */
export const [onPurchase, mayPurchase, deliverPurchase] = counter<string>();
/** The same for adverts that are watched to their end, or paid for instead. */
export const [onAdvert, mayAdvertise, deliverAdvert] = counter<number>();
/** `onItemsGained(hear)` hears all that `give` hands out: for a score that is paid as an item. */
export const [onItemsGained, , announceItems] = counter<RewardMap>();
/** `onItemsSpent(hear)` hears all that `take` takes. */
export const [onItemsSpent, , announceSpent] = counter<RewardMap>();
/** `onDeed(hear)` hears all that `advance` counts, by its tracker's name: for events that count the same. */
export const [onDeed, , announceDeed] = counter<{ tracker: string; amount: number; key?: number }>();
/** `onLevelEarned(hear)` hears each level that a player reaches by war merit. */
export const [onLevelEarned, , announceLevel] = counter<number>();

/** What using one piece of an item brings, for items that are no boxes. A room puts its own in when its module loads. */
export const itemEffects = new Map<number, (player: Player) => RewardMap>();
