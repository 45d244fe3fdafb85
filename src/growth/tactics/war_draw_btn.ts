/*
 * Keeps the price, red dot and action of one draw button. The owner passes these in through
 * `updateData`; after that, events for item counts and for the research counters keep the dot up
 * to date. A click runs the owner's action only if the price is hidden or can be paid.
 */
import { playClick } from "#core/audio/click_sound";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { DrawFace } from "#families/draw_face";
import { ItemPto } from "#items/item_pto";
import { ZhanfaPto } from "./zhanfa_pto";

/** A button that draws, under what the player has of its cost. */
@component("WarDrawBtn")
export class WarDrawBtn extends ListItem {
  @BindView(Button) btnRecurit!: Button;
  @BindView() nodeCost!: Node;
  @BindView() red!: Node;

  private count = 1;
  private cost: RewardEntry = { id: 0, amount: 0 };
  private callback?: () => void;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.showDot, this);
    EventManager.Instance.on(EventConfig.ZHANFA_CNT_UPDATE, this.showDot, this);
    this.showDot();
  }

  override onDisable(): void {
    // Drops both subscriptions of `onEnable` at once, so enabling the button again doesn't double
    // them.
    EventManager.Instance.removeAll(this);
  }

  /** The price and its colour follow the player's items by themselves. */
  updateData(count: number, itemId: number, need: number, callback: () => void, owner?: unknown): void {
    this.count = count;
    this.cost = { id: itemId, amount: need };
    // The owner is bound here, as the click handler calls the action without a receiver.
    this.callback = () => callback.call(owner);
    this.getComponent(DrawFace)!.show({ cost: this.cost, withOwned: true });
    this.showDot();
  }

  /**
   * This affects more than looks: `onClickHandler` skips the check of the price while the node is
   * hidden.
   */
  setCostActive(on: boolean): void {
    this.nodeCost.active = on;
  }

  private showDot(): void {
    // The free research lights only the button for a single draw. `freeNum` is null until the
    // server answers, and null doesn't equal 0, so an unknown state doesn't count as free.
    this.red.active = (this.count === 1 && ZhanfaPto.freeNum === 0) || ItemPto.getItemCounts(this.cost.id) >= this.cost.amount;
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (!this.nodeCost.active || ItemPto.checkItemEnough(this.cost.id, this.cost.amount)) this.callback?.();
  }
}
