/*
 * Shows one item with its description and uses the chosen number of it. initView sets the limit
 * from the amount held and the item's row, and CountDialog keeps number, slider and buttons in
 * step. On a tap the amount is checked, and then the item goes out by one of two requests: one for
 * the energy item of the dungeon, one for the rest.
 */
import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import type { ViewEntry } from "#core/catalogues/view_config";
import { DungeonPto } from "#dungeon/dungeon_pto";
import type { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { CountDialog } from "./count_dialog";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

/** Uses items for their effect, several at once. Opened with the item id; a successful answer closes it. */
@component("ItemUseView")
export class ItemUseView extends CountDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;

  private _itemId = 0;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("道具使用");
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    this._itemId = id;
    const { name = "", desc = "", usenum = 0 } = ItemPto.getTable(id) ?? {};
    const owned = ItemPto.getItemCounts(id);
    this.lblName.text = name;
    this.lblDesc.text = desc;
    this.item.updateData(id, owned, true, false, false, true);
    // A positive `usenum` caps a single use: with a cap of 10, 25 held give 10 and 4 held give 4.
    // At 0 the whole stock may go at once.
    this.startCount(usenum > 0 ? Math.min(usenum, owned) : owned);
  }

  /**
   * `_curCnt` stays at 1 when nothing is held. Showing 0 instead also brings the slider to its
   * start, since onTouchEnded uses this value when `_max` is 0.
   */
  protected override get shownCount(): number {
    return this._max ? this._curCnt : 0;
  }

  override onClickHandler(_button: Button): void {
    this.onClickUse();
    playClick();
  }

  onClickUse(): void {
    const { _itemId: id, _curCnt: count } = this;
    if (!id || !ItemPto.checkItemEnough(id, count)) return;
    // This item has its own request, and the dialog closes right after sending it. The other path
    // leaves the dialog open and makes the button wait for the answer.
    if (id === DungeonPto.misc.recoverEnergyItemId) {
      DungeonPto.rpc_server_dungeon_use_energy_item(count);
      coverUntilPassed();
      return this.closeView();
    }
    ItemPto.asker = this;
    awaitAnswer(this.btnUse, "rpc_client_item_use");
    ItemPto.rpc_server_item_use(id, count, "");
  }
}
