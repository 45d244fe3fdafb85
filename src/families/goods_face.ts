import type { RewardEntry } from "#core/data/records";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import type { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { OfferFace } from "./offer_face";
import { FREE } from "./price";

export interface Goods {
  reward: RewardEntry;
  /** An amount of 0 is free. */
  cost: RewardEntry;
  /** What is left: "限购：3". */
  stock?: string;
  soldOut?: boolean;
  /** The share of the full price that is asked: 80 shows "8折". */
  percent?: number;
  /** What unlocks it, while it is locked. */
  lock?: string;
}

/** Draws a `GoodsCard`. At a click the card's own class opens its count dialog, or calls `buy(purchase)`. */
@component("GoodsFace")
export class GoodsFace extends OfferFace {
  item!: ItemBase;
  title!: Label;
  stock!: Label;
  soldOut!: Node;
  discount!: Node;
  discountText!: Label;
  lock!: Node;
  lockText!: Label;
  protected readonly colors = ["#FFFFFF", "#ff0000"] as const;

  show({ reward, cost, stock = "", soldOut = false, percent = 100, lock = "" }: Goods): void {
    const free = cost.amount <= 0;
    const locked = !!lock && !soldOut;
    const available = !soldOut && !locked;
    this.item.updateData(reward.id, reward.amount, true, soldOut);
    this.title.text = ItemPto.getTable(reward.id)?.name ?? "";
    this.stock.text = soldOut ? "" : stock;
    this.soldOut.active = soldOut;
    this.discount.active = !free && percent < 100;
    this.discountText.text = `${percent / 10}折`;
    this.lock.active = locked;
    this.lockText.text = lock;
    this.button.node.active = !locked;
    this.button.enabled = !soldOut;
    this.button.gray = soldOut;
    this.red.active = available && free;
    this.showPrice(free ? FREE : { by: "item", ...cost }, available);
    this.invite(available && free);
  }
}
