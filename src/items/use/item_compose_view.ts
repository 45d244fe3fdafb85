/*
 * Turns fragments into a finished item. The id of the product leads to its fragment, and the
 * fragment's row tells how many of them one product costs; from that and the amount held follows
 * how many can be made. A change in the number of fragments runs the same calculation again. The
 * slider counts products, while the request carries the fragment's id and a number of fragments.
 */
import { playClick } from "#core/audio/click_sound";
import { heldText } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { CountDialog } from "./count_dialog";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";
import type { ItemComposeRow } from "../tables/items";

/** Makes an item from its fragments. Opened with the id of the item to make. */
@component("ItemComposeView")
export class ItemComposeView extends CountDialog {
  /** What is made, and the fragment. */
  @BindView(ItemBase) item1!: ItemBase;
  @BindView(ItemBase) item2!: ItemBase;
  @BindView(Label) lblHave!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;

  /** The fragment. */
  private _itemId = 0;
  private composeTable?: ItemComposeRow;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("提示");
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.onCounts, this);
  }

  /** Missing fragments are bought or unpacked in dialogs above this one. */
  private onCounts(id: number): void {
    // Changes to other items are ignored. Running initdata again also sets the chosen number back
    // to 1, because it ends in startCount.
    if (id === this._itemId && !this.viewInfo?.closing) this.initdata();
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    this.initdata();
  }

  initdata(): void {
    // Read from the view's parameters each time, since `_itemId` holds the fragment here and not
    // the id that the dialog was opened with.
    const id = this.viewParams as number;
    const product = ItemPto.getTable(id);
    this.item1.updateData(id);
    this.lblName.text = product?.name ?? "";
    this.lblDesc.text = product?.desc ?? "";
    this._itemId = ItemPto.getComposeFragmentId(id) ?? 0;
    this.composeTable = TableManager.Instance.getTable(TableConfig.INFO_ITEM_COMPOSE, this._itemId);
    if (!this.composeTable) return this.startCount(0);
    const { num } = this.composeTable;
    const owned = ItemPto.getItemCounts(this._itemId);
    this.lblHave.text = `拥有：${heldText(owned, num)}`;
    this.item2.updateData(this._itemId);
    // With 25 fragments at 10 apiece the limit is 2 and 5 are left over. With fewer than 10 it is
    // 0 and the slider rests.
    this.startCount(Math.floor(owned / num));
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (this.composeTable) {
      // The number is 1 even if the limit is 0, so 5 fragments at 10 apiece are checked against
      // 10. When the check fails the dialog stays open.
      const fragments = this._curCnt * this.composeTable.num;
      if (!ItemPto.checkItemEnough(this._itemId, fragments)) return;
      ItemPto.rpc_server_item_compose(this._itemId, fragments, "");
    }
    // A closing dialog takes no second tap.
    this.closeView();
  }
}
