import type { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { OfferFace } from "./offer_face";
import { type Price, productOf } from "./price";
import { type Rewards, showRewards } from "./rewards";

export interface Gift {
  name: string;
  price: Price;
  /** Those of the product by default, for a pack that costs money. */
  rewards?: Rewards;
  bought: number;
  /** Below 0 there is none. */
  limit: number;
  /** The words before "0/1"; "每日限购" by default. */
  limitWords?: string;
  /** On the button in place of the price: "领 取". */
  priceText?: string;
}

export const isSoldOut = ({ bought, limit }: Pick<Gift, "bought" | "limit">): boolean => limit >= 0 && bought >= limit;

/** Draws a `GiftPack` and pays for it: the cell's own class calls `show(gift)`, and `buy(purchase)` at a click. */
@component("GiftFace")
export class GiftFace extends OfferFace {
  title!: Label;
  limit!: Label;
  rewards!: List;
  soldOut!: Node;
  lit!: Node;
  /** What is used up still says how often. */
  keepsLimit = false;
  protected readonly colors = ["#F6F7CB", "#C0635C"] as const;
  private shown?: Gift;

  show(gift: Gift): void {
    const { name, price, rewards, bought, limit, limitWords = "每日限购", priceText } = gift;
    const available = !isSoldOut(gift);
    // The finger may still be tapping for the free pack that was here.
    if (this.shown && this.shown.name !== name && price.by === "item") this.button.awaitPause();
    this.shown = gift;
    this.title.text = name;
    showRewards(this.rewards, rewards ?? (price.by === "money" ? productOf(price.productId)?.reward : undefined) ?? []);
    this.limit.text = `${limitWords}${bought}/${limit}`;
    this.limit.node.active = limit >= 0 && (available || this.keepsLimit);
    this.soldOut.active = !available;
    this.lit.active = available;
    this.button.node.active = available;
    this.red.active = available && (price.by === "nothing" || price.by === "advert");
    this.showPrice(price, available, priceText);
    this.invite(available && price.by === "nothing");
  }
}
