/*
 * Shows the player's items in a grid, with a second tab for what can be composed when recipes
 * exist. A tab sets the mode, from which updateList takes fresh ids, sorts them and hands their
 * count to the list. The list then asks for its cells, so rendering and taps both read curList and
 * _selectType by index. Item events run the same path again for the current tab.
 */
import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { SettingExtraConfig } from "#core/catalogues/setting_extra_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { BagItem, BagMode } from "./bag_item";
import { ItemPto } from "../item_pto";
import { openUse } from "../item_shortage";

export interface BagTap {
  type: BagMode;
  name: string;
}

/** The player's items: a tap uses one, or explains it. */
@component("BagView")
export class BagView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemList!: List;
  @BindView(List) itemTap!: List;
  /** Shown in place of an empty list. */
  @BindView() nodeEmpty!: Node;

  /** The items shown, in their order. */
  curList: number[] = [];
  readonly tapData: readonly BagTap[] = [
    { type: BagMode.ITEMS, name: "道 具" },
    { type: BagMode.COMPOSE, name: "合 成" },
  ];
  /**
   * Functions, not arrays, so that updateList reads the current state each time; the Record type
   * demands a source for each mode.
   */
  private readonly lists: Record<BagMode, () => Iterable<number>> = {
    [BagMode.ITEMS]: () => ItemPto.getBagShowList(),
    [BagMode.COMPOSE]: () => this.getComposeList(),
  };
  private _selectType = BagMode.ITEMS;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("背包");
    this.bg.setCloseCallBack(this.closeView, this);
    this.itemList.repeatSelect = true;
    this.itemList.onRender = (cell, index) => this.onItemRender(cell, index);
    this.itemList.onSelect = (cell, index) => cell && this.onClick(cell, index);
    this.itemTap.onRender = (cell, index) => this.onTapRender(cell, index);
    // A change of tab by code stays silent, while the list changes in both cases.
    this.itemTap.onSelect = (cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.onClickTap(cell, index);
    };
    if (!this.getComposeList().length) this.dropTabs();
  }

  /** One list alone needs no tabs, and has their room. */
  private dropTabs(): void {
    // With the sizes of the prefab the list grows from 820 to 896 and moves from y -38 to 0.
    const { node } = this.itemList;
    this.itemTap.node.active = false;
    node.height = node.parent!.height;
    node.y = 0;
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_SHOW_UPDATE, this.onUpdateHandler, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.itemTap.count = this.getComposeList().length ? this.tapData.length : 1;
    // The tab is marked without its callback, so the list has to be filled by the next call.
    this.itemTap.selectSilently(0);
    this.updateList(BagMode.ITEMS);
    this.markRead();
  }

  /** The gifts of today have been seen. */
  private markRead(): void {
    const now = Math.floor(ServerClock.serverTime);
    // Skipped when the stored time already lies on today, so that the setting isn't written again.
    if (!Tools.isSameDay(ItemPto.bagReadTime, now)) BasicPto.setSettingExtra(SettingExtraConfig.BAG_RED_READ_TIME, `${now}`);
    ItemPto.giftRed = 0;
  }

  /** A refresh keeps the place to which the player has scrolled. */
  updateList(mode: BagMode, refresh = false): void {
    this._selectType = mode;
    // Mode and ids must be in place before the count is set below, because cells are drawn from
    // them. The spread gives sort an array of its own, so the source keeps its order.
    this.curList = [...this.lists[mode]()].sort(this.doSort);
    const filled = this.curList.length > 0;
    this.itemList.node.active = filled;
    this.nodeEmpty.active = !filled;
    this.itemList.count = this.curList.length;
    if (!refresh) this.itemList.scrollTo(0);
  }

  /** The best first. */
  doSort(this: void, a: number, b: number): number {
    // Qualities 5 and 3 give 3 - 5 = -2, which puts the 5 first. Equal qualities go by the lower
    // id, and an item without a row counts as quality 0.
    return (ItemPto.getTable(b)?.quality ?? 0) - (ItemPto.getTable(a)?.quality ?? 0) || a - b;
  }

  /**
   * These are the products, not the fragments they are made of. A missing table gives an empty
   * list, which is what hides the tabs.
   */
  getComposeList(): number[] {
    const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_ITEM_COMPOSE) ?? {};
    return Object.values(rows).map(({ composeItemId }) => composeItemId);
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(BagItem)!.updateData(this.curList[index]!, this._selectType);
  }

  onClick(cell: Node, index: number): void {
    playClick();
    const id = this.curList[index]!;
    // When composing, the id is that of the product. Otherwise openUse has the first say, and the
    // explanation comes when it returns false.
    if (this._selectType === BagMode.COMPOSE) void ViewManager.Instance.showView(ViewConfig.ITEM_COMPOSE_VIEW, id);
    else if (!openUse(ItemPto, id)) JumpViewUtils.clickItemShowView(id, ItemPto.getItemCounts(id), cell);
  }

  onTapRender(cell: Node, index: number): void {
    cell.getComponent(CommonTabItem)!.updateData(this.tapData[index]!.name, true);
  }

  onClickTap(_cell: Node | null, index: number): void {
    this.updateList(this.tapData[index]!.type);
  }

  /**
   * The ids are ignored: a change may add, remove or reorder items, so the whole list is built
   * anew.
   */
  onUpdateHandler(_ids: readonly number[]): void {
    this.updateList(this._selectType, true);
  }
}
