/*
 * Fills a dialog for one kind of box from the item tables and sends the request that opens some of
 * them. The item id from initView is kept, and initdata derives the range of the slider, the
 * heading and the list of contents from it. CountDialog looks after the chosen number, which the
 * button handler reads when it sends.
 */
import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { CountDialog } from "./count_dialog";
import { fitList } from "../fit_list";
import { ItemBase } from "../icons/item_base";
import { ItemBoxUseRender } from "./item_box_use_render";
import { ItemPto } from "../item_pto";

/**
 * An upper limit: 3 things give 3 columns and 8 give 5. With none the column count is 1, never 0.
 */
const COLUMNS = 5;

/** Opens boxes, several at once, and shows what may be in them. Opened with the box's item id. */
@component("ItemBoxUseView")
export class ItemBoxUseView extends CountDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(List) listItem!: List;

  private _itemId = 0;
  private _curList: RewardEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("道具详情");
    this.listItem.onRender = (cell, index) => this.onItemRender(cell, index);
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    this._itemId = id;
    this.initdata();
  }

  initdata(): void {
    const id = this._itemId;
    const owned = ItemPto.getItemCounts(id);
    const row = ItemPto.getTable(id);
    // Comes before the early return because `_max` has to drop to 0 when the last box is gone: the
    // inherited refill closes the dialog by that change.
    this.startCount(owned);
    if (!owned || !row) return;
    this.item.updateData(id, owned);
    this.lblName.text = row.name;
    this.lblDesc.text = row.desc;
    const contents = TableManager.Instance.getTable(TableConfig.INFO_ITEM_BOX, id)?.rateReward ?? [];
    // The first part of each pair is dropped and the rewards of the second are strung together.
    // Something listed in two groups appears twice.
    this._curList = contents.flatMap(([, rewards]) => rewardsToArray(rewards));
    // A few things stand in the middle.
    this.listItem.columns = Math.min(this._curList.length, COLUMNS) || 1;
    fitList(this.listItem, this._curList.length, 2);
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(ItemBoxUseRender)!.updateData(this._curList[index]!);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    // `_curCnt` is 1 even when no box is held, so only `_max` can tell that there is nothing to
    // open.
    if (!this._max) return;
    ItemPto.asker = this;
    awaitAnswer(this.btnUse, "rpc_client_item_use");
    ItemPto.rpc_server_item_use(this._itemId, this._curCnt, "");
  }
}
