import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ClientConfig } from "#core/settings/client_config";
import { ItemPto } from "#items/item_pto";
import { PayPto } from "#sdk/pay_pto";
import type { ProductRow } from "#sdk/products";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { YuekaPto } from "#shop/cards/yueka_pto";

/** The four ways to pay. */
export type Price =
  | { by: "nothing" }
  | { by: "advert"; id: number }
  | { by: "item"; id: number; amount: number }
  | { by: "money"; productId: string };

export const FREE: Price = { by: "nothing" };

/** The price of a gift table's row from its type (1 free, 2 advert, 3 item, 4 money) and what the row says of it. */
export function giftPrice(type: number, { id = 0, num = 0 }: { id?: number | string; num?: number } = {}): Price {
  if (type === 2) return { by: "advert", id: Number(id) };
  if (type === 3) return { by: "item", id: Number(id), amount: num };
  return type === 4 ? { by: "money", productId: String(id) } : FREE;
}

/** What is paid by an advert isn't listed where there are none. */
export const isOffered = (price: Price): boolean => price.by !== "advert" || ClientConfig.isSupportAds;

/** The price and the contents of what is sold for money. */
export const productOf = (productId: string): ProductRow | undefined =>
  TableManager.Instance.getTable(TableConfig.INFO_IOS_IAP, productId) ?? undefined;

/** "￥30" */
export const priceText = (productId: string): string => `￥${productOf(productId)?.CNY ?? "--"}`;

/** Plays an advert if it can be played now, or spares a card holder watching it. The server grants the reward. */
export function watchAdvert(id: number, onWatched?: () => void): void {
  const ended = (ok: boolean): void => void (ok && onWatched?.());
  if (YuekaPto.isJumpAdv) RewardAdHandler.vipPlayAd(id, ended);
  else if (RewardAdHandler.checkAdCanPlay(id)) RewardAdHandler.playAd(id, ended);
}

/**
 * Starts the order (with `extra` as its data) or the advert, or else calls `send`, the room's own request. A player who
 * lacks the items is led to them instead.
 */
export function pay(price: Price, send: () => void, extra?: object): void {
  if (price.by === "money") PayPto.createOrder(price.productId, extra);
  else if (price.by === "advert") watchAdvert(price.id);
  else if (price.by === "nothing" || ItemPto.checkItemEnough(price.id, price.amount)) send();
}
