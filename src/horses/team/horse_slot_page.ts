/*
 * Ties a page to one team slot and keeps its horse, level price and red dots current. showSlot is
 * the way in: it stores the slot, then the horse id, whose setter moves the red dot callbacks to
 * that slot, and then refresh passes the horse record to the inherited sheet. Subclasses print the
 * price through showCost. Answers and item changes come back as events and end in refresh or
 * drawCost, so levelUp itself draws nothing.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showSmallIcon } from "#growth/item_marks";
import { ItemPto } from "#items/item_pto";
import { slotDot } from "../horse_dots";
import { HorsePto } from "../horse_pto";
import { kindQuality } from "../horse_rules";
import { HorseSheet } from "../horse_sheet";
import type { HorseRecord } from "../schema";

/** Base of the two pages that show a team slot's horse and raise its level. */
export abstract class HorseSlotPage extends HorseSheet {
  @BindView() nodeHave!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnStrength!: Button;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconCoin!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() lblGradeMax!: Node;
  @BindView(Button) btnFusion!: Button;
  @BindView() lvRed!: Node;
  @BindView() fusionRed!: Node;
  @BindView(Button) btnCloseChange!: Button;
  @BindView() chooseNode!: Node;

  /** The shown class. */
  protected slot = 1;
  private _hid = "";
  private followed: string[] = [];

  protected abstract showCost(owned: number, cost: number): void;

  get hid(): string {
    return this._hid;
  }
  /** The marks follow the shown slot from now on. */
  set hid(hid: string) {
    this._hid = hid;
    // deleteCb needs the very paths that were registered, and slot may have changed by now, so
    // they come from followed instead of being built again.
    for (const path of this.followed) this.deleteCb(path, this.node.name);
    this.followed = [];
    this.followSlot();
  }

  protected followSlot(): void {
    this.followLeaf("lvup", this.lvRed);
    this.followLeaf("fusion", this.fusionRed);
  }

  /**
   * Paths followed here are noted in followed and dropped at the next change of hid. A path given
   * straight to followDot isn't noted and stays registered.
   */
  protected followLeaf(leaf: Parameters<typeof slotDot>[1], mark: Node): void {
    this.followed.push(slotDot(this.slot, leaf));
    this.followDot(slotDot(this.slot, leaf), mark);
  }

  protected followDot(path: string, mark: Node): void {
    this.setRedCb(path, this.node.name, () => (mark.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_UPGRADE_BACK, this.onUpgrade, this);
    EventManager.Instance.on(EventConfig.HORSE_APPLY_BACK, this.onApply, this);
    EventManager.Instance.on(EventConfig.HORSE_UPDATE_INFO, this.onHorses, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  protected showSlot(slot: number, hid = HorsePto.getFormationHid(slot)): void {
    // slot has to be set before hid, because the setter builds the new paths from it.
    this.slot = slot;
    this.hid = hid;
    this.refresh();
  }

  protected refresh(): void {
    this.nodeHave.active = !!this.hid;
    this.nodeEmpty.active = !this.hid;
    this.show(HorsePto.getHorseItem(this.hid));
  }

  protected override draw(horse: HorseRecord): void {
    super.draw(horse);
    // At the highest level the price and the button give way to lblGradeMax, and no price is
    // drawn.
    const rises = horse.lv < HorsePto.getMaxLv();
    this.lblGradeMax.active = !rises;
    this.nodeCost.active = this.btnStrength.node.active = rises;
    if (!rises) return;
    this.drawCost();
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnStrength.node);
  }

  private get cost(): number | undefined {
    return this.horse && HorsePto.getGradeCost(this.horse.lv, kindQuality(this.horse));
  }

  private drawCost(): void {
    const feed = HorsePto.getMisc().upGradeCostItemId;
    showSmallIcon(this.iconCoin, feed);
    // Compares with undefined, so a cost of 0 would still be shown. Without a horse just the icon
    // is set, as can happen when an item update comes on an empty slot.
    if (this.cost !== undefined) this.showCost(ItemPto.getItemCounts(feed), this.cost);
  }

  /** Asks for one level; false when there is none to be had, or too little feed. */
  protected levelUp(): boolean {
    // True means the request went out, not that the level has risen; the page changes when
    // HORSE_UPGRADE_BACK arrives.
    const paid = this.cost !== undefined && ItemPto.checkItemEnough(HorsePto.getMisc().upGradeCostItemId, this.cost);
    if (paid) HorsePto.rpc_server_horse_upgrade(this.hid);
    return paid;
  }

  private onUpgrade(hid: string): void {
    if (hid === this.hid) this.refresh();
  }

  /** The player may have gone on to another slot meanwhile. */
  private onApply(slot: number, hid: string): void {
    // With slot 2 shown, an answer for slot 2 brings its own hid. One for slot 3 passes undefined,
    // so the default in showSlot reads slot 2 from the formation again.
    this.showSlot(this.slot, slot === this.slot ? hid : undefined);
  }

  protected onHorses(hids: readonly string[]): void {
    if (hids.includes(this.hid)) this.refresh();
  }

  private onItems(ids: readonly number[]): void {
    if (ids.includes(HorsePto.getMisc().upGradeCostItemId)) this.drawCost();
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    if (button === this.btnCloseChange) this.chooseNode.active = false;
    else if (button === this.btnFusion && this.hid) void ViewManager.Instance.showView(ViewConfig.HORSE_FUSION, this.hid);
  }
}
