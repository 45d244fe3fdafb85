import type { RewardEntry } from "#core/data/records";
import { getNumberSimplify } from "#core/text/number_text";
import { ButtonEvent } from "#engine/input/button";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { RichText } from "#engine/text/rich_text";
import { host } from "#host/host";
import { OfferFace } from "./offer_face";
import { FREE } from "./price";

export interface Draw {
  /** Of all draws that the button makes. */
  cost: RewardEntry;
  /** While this draw is free, what stands in place of its cost: "本次免费". */
  free?: string;
  /** The cost reads "owned/needed". */
  withOwned?: boolean;
  /** As the timed events write it: with a blank after it, and in a brighter red when the player is short. */
  ofEvent?: boolean;
}

/** Draws a `DrawButton` and pays for the draw: `show(draw)`, and `buy(purchase)` at a click. The red dot is its owner's. */
@component("DrawFace")
export class DrawFace extends OfferFace {
  cost!: Node;
  free!: RichText;
  private withOwned = false;
  private ofEvent = false;

  protected get colors(): readonly [string, string] {
    return ["#FFF263", this.ofEvent ? "#ff4d37" : "#e54121"];
  }

  show({ cost, free = "", withOwned = false, ofEvent = false }: Draw): void {
    this.withOwned = withOwned;
    this.ofEvent = ofEvent;
    this.free.text = free;
    this.cost.active = !free;
    this.showPrice(free ? FREE : { by: "item", ...cost }, true);
  }

  protected override amountText(amount: number, owned: number): string {
    return (this.withOwned ? [owned, amount] : [amount]).map(getNumberSimplify).join("/") + (this.ofEvent ? " " : "");
  }
}

/** Whether the player has ticked "跳过动画" under this key of the local storage. */
export const skipsAnimation = (key: string): boolean => host().storage.get(key) === "1";

/** Works a `SkipTick` all by itself, but for the click's sound. Ticks of one key agree, as on a draw screen and its result. */
@component("SkipFace")
export class SkipFace extends Component {
  private static readonly shown = new Set<SkipFace>();
  key = "";
  tick!: Node;

  override onEnable(): void {
    SkipFace.shown.add(this);
    this.node.on(ButtonEvent.CLICK, this.toggle, this);
    this.draw();
  }

  override onDisable(): void {
    SkipFace.shown.delete(this);
    this.node.off(ButtonEvent.CLICK, this.toggle, this);
  }

  private toggle(): void {
    host().storage.set(this.key, skipsAnimation(this.key) ? "0" : "1");
    for (const face of SkipFace.shown) face.draw();
  }

  private draw(): void {
    this.tick.active = skipsAnimation(this.key);
  }
}
