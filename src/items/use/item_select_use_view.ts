/*
 * Lets the player spread the boxes held over the things they offer, and sends the result as one
 * request. initdata makes a fresh map of picks, shares it through `ItemPto.selectMap`, reads the
 * choices and fills the list. The cells change the map and emit an event, whereupon updateCnt
 * draws the total and the buttons anew. On use, the picks above zero become pairs of index and
 * number.
 */
import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { dic2Arr } from "#core/data/map_tools";
import type { KeyValueEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { stepAside } from "#core/tips/step_aside";
import { TipsManager } from "#core/tips/tips_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { awaitAnswer } from "#net/await_answer";
import { fitList } from "../fit_list";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";
import { ItemSelectUseRender, totalPicks } from "./item_select_use_render";

export interface SelectUseParams {
  /** The box. */
  id: number;
  /** An item wanted from it, and how many of it are missing. */
  selId?: number;
  selNum?: number;
}

/** Opens boxes whose owner chooses what is in them; one choice for each box. */
@component("ItemSelectUseView")
export class ItemSelectUseView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(RichText) lblNum!: RichText;
  @BindView(List) listItem!: List;
  @BindView(Button) btnUse!: Button;

  private _itemId = 0;
  /** Boxes held. */
  private _max = 0;
  private _curList: KeyValueEntry<number>[] = [];
  /** The cells write into it as `ItemPto.selectMap`. */
  private picks = new Map<number, number>();

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("道具详情");
    this.bg.setCloseCallBack(this.closeView, this);
    this.listItem.onRender = (cell, index) => this.onItemRender(cell, index);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_SELECT_USE_UPDATE, this.updateCnt, this);
  }

  override initView(viewInfo: ViewEntry, params: SelectUseParams): void {
    super.initView(viewInfo, params);
    this._itemId = params.id;
    this.initdata();
    stepAside(this.node, this.btnUse.node);
  }

  /** What is picked stays, unless a request without an answer has used some up. */
  override refill(): void {
    const owned = ItemPto.getItemCounts(this._itemId);
    // From 3 boxes to 0 the dialog closes, and from 3 to 2 it is filled again. With the same
    // number nothing is touched, so the picks survive.
    if (this._max && !owned) this.closeView();
    else if (owned !== this._max) super.refill();
  }

  initdata(): void {
    this.picks = new Map();
    // The map must be in place before the list is filled, since the cells read their numbers from
    // it.
    ItemPto.selectMap = this.picks;
    const id = this._itemId;
    const row = ItemPto.getTable(id);
    this._max = ItemPto.getItemCounts(id);
    // Without a box or an item row the list is emptied and the rest is left as it was.
    if (!this._max || !row) return fitList(this.listItem, 0, 1);
    this.item.updateData(id, this._max);
    this.lblName.text = row.name;
    this.lblDesc.text = row.desc;
    const choices = TableManager.Instance.getTable(TableConfig.INFO_ITEM_CHOOSE, id)?.choose_item_list ?? [];
    // The position in this flat list is the key in `picks` and also the `idx` in the request, so
    // sorting or filtering the list would send the wrong choice.
    this._curList = choices.flatMap((choice) => dic2Arr(choice));
    // Comes before fitList, so that the cells already find the preset number when they are drawn.
    this.preselect();
    fitList(this.listItem, this._curList.length, 4);
    this.updateCnt();
  }

  /** Takes as many as are missing of what the player came for. */
  private preselect(): void {
    const { selId = 0, selNum = 0 } = this.viewParams as SelectUseParams;
    const index = this._curList.findIndex(({ key }) => key === selId);
    // Nothing is preset if no item was asked for or the box doesn't offer it.
    if (index < 0) return;
    // The value is what one box yields. With 25 missing and 10 in a box, 3 boxes are wanted; if
    // only 2 are held, the next line takes 2. A negative number counts as 0.
    const wanted = Math.ceil(Math.max(0, selNum) / this._curList[index]!.value);
    this.picks.set(index, Math.min(wanted, this._max));
    // Put off because the list is filled only after this method returns. The first row needs no
    // scrolling.
    if (index > 0) this.scheduleOnce(() => this.listItem.scrollTo(index, 0.5));
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(ItemSelectUseRender)!.updateData(this._curList[index]!, this._max);
  }

  updateCnt(): void {
    this.lblNum.text = `<color=#5e5550>已选择：</color><color=#4b8b50>${totalPicks()}/${this._max}</color>`;
    // One more pick in one cell can use up the last free box, so the plus buttons of the others
    // must follow.
    for (const cell of this.listItem.cells) cell.getComponent(ItemSelectUseRender)!.updateButtons();
  }

  override onClickHandler(_button: Button): void {
    playClick();
    // Picks that were raised and taken back are still in the map as 0 and are left out here.
    const choices = [...this.picks].flatMap(([idx, num]) => (num > 0 ? [{ idx, num }] : []));
    // The hint appears only if there are boxes to choose for; with none held the tap does nothing.
    if (!choices.length) return this._max ? TipsManager.Instance.showTips("请先选择道具") : undefined;
    ItemPto.asker = this;
    awaitAnswer(this.btnUse, "rpc_client_item_choose");
    ItemPto.rpc_server_item_choose(this._itemId, choices, "");
  }

  override onDestroy(): void {
    super.onDestroy();
    // A node ends with the frame: the dialog for the next box may be there already.
    if (ItemPto.selectMap === this.picks) ItemPto.selectMap = null;
  }
}
