import type { RewardMap } from "#core/data/records";
import { type Extra, onAdvert, onPurchase } from "../deliveries";
import type { Player } from "../feature";
import { give, take } from "../features/items/items";
import { serverTable } from "../tables";
import type { EventName } from "./events";
import { weekOf } from "./time";

/** A pack. With a `product` it costs money or vouchers, with an `advert` an advert, with a `cost` items, else nothing. */
export interface Gift {
  readonly id: number | string;
  /** By default the product's. */
  readonly reward?: RewardMap;
  readonly cost?: RewardMap;
  /** A row of "info_adv". */
  readonly advert?: number;
  /** A row of "info_ios_iap". */
  readonly product?: string;
  /** How often it can be had; without one, or at 0 or less, always. */
  readonly limit?: number;
  /** When the count starts anew: each day, each week, each edition of an event; by default never. */
  readonly renews?: "day" | "week" | EventName;
}

export interface GiftShop<G extends Gift> {
  /** The source of `give`. */
  readonly source: string;
  /** All gifts of the shop, as they are for this player. */
  gifts(player: Player): readonly G[];
  /** Can it be had now? By default always, or while the event is open by which it renews. */
  isOffered?(player: Player, gift: G): boolean;
  /**
   * For a shop whose gifts change with its event: the `productType` of them all. None can be ordered that isn't there now; what was
   * ordered before brings what its product says.
   */
  readonly productType?: number;
  /** Among gifts that share a product: is it this one, by what the buying screen sent along? Else the first that is left. */
  meant?(gift: G, extra: Extra): boolean;
  /** After the reward, however it was paid: send the new counts. */
  onSold(player: Player, gift: G): void;
}

export interface GiftSeller<G extends Gift> {
  /** Sells what is free or costs items. False, and nothing changes, when it is not on offer, sold out or too dear. */
  buy(player: Player, id: G["id"], count?: number): boolean;
  /** How often it has been had since its count started anew. */
  bought(player: Player, id: G["id"]): number;
}

/** Sells a room's gifts in all four ways, within their limits. Call it once, when the room's module loads. */
export function giftSeller<G extends Gift>(shop: GiftShop<G>): GiftSeller<G> {
  const sales = new WeakMap<Player, Map<G["id"], { period: number; count: number }>>();
  const find = (player: Player, id: G["id"]): G | undefined => shop.gifts(player).find((gift) => gift.id === id);

  function bought(player: Player, gift: G): number {
    const sale = sales.get(player)?.get(gift.id);
    return sale?.period === periodOf(player, gift) ? sale.count : 0;
  }

  function isLeft(player: Player, gift: G, count = 1): boolean {
    const { limit = 0, renews } = gift;
    const isOffered =
      shop.isOffered?.(player, gift) ?? (!renews || renews === "day" || renews === "week" || player.server.calendar.run(renews).isOpen);
    return isOffered && (limit <= 0 || bought(player, gift) + count <= limit);
  }

  function hand(player: Player, gift: G, count = 1): void {
    const sale = { period: periodOf(player, gift), count: bought(player, gift) + count };
    sales.set(player, (sales.get(player) ?? new Map()).set(gift.id, sale));
    give(player, shop.source, times(gift.reward ?? serverTable("info_ios_iap")[gift.product ?? ""]?.reward ?? {}, count));
    shop.onSold(player, gift);
  }

  const sellable = (player: Player, among: G[]): boolean => !among.length || among.some((gift) => isLeft(player, gift));
  /** What has been paid for is delivered, even if its time ran out meanwhile. */
  function deliver(player: Player, among: G[]): void {
    const gift = among.find((one) => isLeft(player, one)) ?? among[0];
    if (gift) hand(player, gift);
  }

  const ofProduct = (player: Player, id: string, extra: Extra): G[] =>
    shop.gifts(player).filter((gift) => gift.product === id && (shop.meant?.(gift, extra) ?? true));
  const ofAdvert = (player: Player, id: number): G[] => shop.gifts(player).filter((gift) => gift.advert === id);
  /** A product of this shop whose gift isn't there now. */
  const isGone = (id: string, among: G[]): boolean =>
    !among.length && !!shop.productType && serverTable("info_ios_iap")[id]?.productType === shop.productType;
  onPurchase(
    (player, id, extra) => {
      const among = ofProduct(player, id, extra);
      if (isGone(id, among)) give(player, shop.source, serverTable("info_ios_iap")[id]!.reward);
      else deliver(player, among);
    },
    (player, id, extra) => {
      const among = ofProduct(player, id, extra);
      return sellable(player, among) && !isGone(id, among);
    },
  );
  onAdvert(
    (player, id) => deliver(player, ofAdvert(player, id)),
    (player, id) => sellable(player, ofAdvert(player, id)),
  );

  return {
    buy(player, id, count = 1) {
      const gift = find(player, id);
      if (!gift || gift.product || gift.advert || !Number.isInteger(count) || count < 1 || !isLeft(player, gift, count)) return false;
      if (gift.cost && !take(player, times(gift.cost, count))) return false;
      hand(player, gift, count);
      return true;
    },
    bought(player, id) {
      const gift = find(player, id);
      return gift ? bought(player, gift) : 0;
    },
  };
}

function periodOf({ server }: Player, { renews }: Gift): number {
  if (!renews) return 0;
  if (renews === "day") return server.today();
  return renews === "week" ? weekOf(server.today()) : server.calendar.run(renews).edition;
}

function times(items: RewardMap, count: number): RewardMap {
  return Object.fromEntries(Object.entries(items).map(([id, amount]) => [id, amount * count]));
}
