import { UrlConfig } from "#core/catalogues/url_config";
import type { ActionEffect } from "#core/effects/action_effect";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { playBtnEft, removeBtnEft } from "#core/widgets/button_glow";
import type { Button } from "#engine/input/button";
import { Component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { pay, type Price, productOf } from "./price";

export interface Purchase {
  /** The room's own request, for what is free or paid with items. */
  send: () => void;
  /** The button rests until this message has been handled. */
  answer: `rpc_client_${string}`;
  /** Goes with an order for money. */
  extra?: object;
}

/** The size of the buttons' glow as drawn, and the shadow around a button's face. */
const GLOW = { width: 200, height: 66, margin: 12 };

/** What gift packs, goods and draw buttons share: a button, and a price whose colour follows the player's items by itself. */
export abstract class OfferFace extends Component {
  button!: Button;
  priceIcon!: SpriteExtends;
  price!: Label;
  red!: Node;
  /** The price's colours when the player has enough, and when not. */
  protected abstract readonly colors: readonly [enough: string, short: string];
  private offer?: { price: Price; available: boolean; text?: string };
  private glow: ActionEffect | null = null;

  /** Pays the price that is shown, in its own way; does nothing for what can't be had. */
  buy({ send, answer, extra }: Purchase): void {
    if (!this.offer?.available) return;
    const request = (): void => {
      awaitAnswer(this.button, answer);
      send();
    };
    pay(this.offer.price, request, extra);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.drawAmount, this);
    this.drawAmount();
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  override onDestroy(): void {
    this.invite(false);
  }

  /** `text` stands in place of the price's own. */
  protected showPrice(price: Price, available: boolean, text?: string): void {
    this.offer = { price, available, text };
    this.priceIcon.node.active = price.by === "item" || price.by === "advert";
    if (price.by === "advert") this.priceIcon.loadSpriteFrame("icon_sign_ad", UrlConfig.COMMON_ATLAS);
    if (price.by === "item") {
      this.priceIcon.loadSmallIcon(price.id);
    }
    this.drawAmount();
  }

  /** The glow around the button. */
  protected invite(on: boolean): void {
    if (!on) {
      removeBtnEft(this.glow);
      this.glow = null;
      return;
    }
    const { node } = this.button;
    this.glow = playBtnEft(this.glow, node, (node.width - GLOW.margin) / GLOW.width, (node.height - GLOW.margin) / GLOW.height);
  }

  protected amountText(amount: number, _owned: number): string {
    return getNumberSimplify(amount);
  }

  private drawAmount(): void {
    if (!this.offer) return;
    const { price, available, text } = this.offer;
    let own = "免费";
    let short = false;
    if (price.by === "money") own = `￥${productOf(price.productId)?.CNY ?? "--"}`;
    else if (price.by === "item") {
      const owned = ItemPto.getItemCounts(price.id);
      own = this.amountText(price.amount, owned);
      short = available && owned < price.amount;
    }
    this.price.text = text ?? own;
    this.price.color = this.colors[short ? 1 : 0];
  }
}
