/*
 * Lets the player set how many boxes go to one of the offered things. The numbers live in
 * `ItemPto.selectMap` under the cell's `listId`, and `_num` is the cell's copy. A tap changes the
 * copy, writes it to the map and emits an event, so that the view can draw the total and the
 * buttons of the other cells anew.
 */
import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ListItem } from "#core/widgets/list_item";
import type { KeyValueEntry } from "#core/data/records";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

/** How many boxes the choices take together. */
export const totalPicks = (): number => [...(ItemPto.selectMap?.values() ?? [])].reduce((sum, count) => sum + count, 0);

/** One thing that a box offers, and how often the player takes it. */
@component("ItemSelectUseRender")
export class ItemSelectUseRender extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnSub!: Button;
  @BindView(Label) lblNum!: Label;
  @BindView(Label) lblName!: Label;

  private _num = 0;
  /** Boxes held. */
  private _max = 0;

  updateData({ key, value }: KeyValueEntry<number>, max: number): void {
    this._max = max;
    // Read back from the map, so a cell that is filled again shows the earlier choice. `listId`
    // has to match the index that the view's preselect uses as key.
    this._num = ItemPto.selectMap?.get(this.listId) ?? 0;
    this.item.updateData(key, value);
    this.lblName.text = ItemPto.getTable(key)?.name ?? "";
    this.lblNum.text = this._num;
    this.updateButtons();
  }

  /** What the other choices take leaves less for this one. */
  updateButtons(): void {
    this.btnAdd.gray = totalPicks() >= this._max;
    this.btnSub.gray = this._num <= 0;
  }

  override onClickHandler(button: Button): void {
    playClick();
    // updateButtons sets only `gray`, so the limits are tested here too. With 5 boxes held and
    // picks of 3 and 2, plus does nothing in any cell.
    if (button === this.btnAdd ? totalPicks() >= this._max : this._num <= 0) return;
    this._num += button === this.btnAdd ? 1 : -1;
    this.updateNum();
  }

  updateNum(): void {
    // Stored before the event goes out, because listeners add up the map. A choice taken back
    // stays in it as 0.
    ItemPto.selectMap!.set(this.listId, this._num);
    this.lblNum.text = this._num;
    EventManager.Instance.emit(EventConfig.ITEM_SELECT_USE_UPDATE);
  }
}
