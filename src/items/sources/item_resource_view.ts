import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { fitList } from "../fit_list";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";
import { ItemResourceItem } from "./item_resource_item";

/** Lists where an item comes from, with a few words about each place. Opened with the item id. */
@component("ItemResourceView")
export class ItemResourceView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(List) list!: List;
  @BindView(Label) nameLabel!: Label;
  @BindView(Label) countsLabel!: Label;

  /** Rows of the source table. */
  curList: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("获取途径");
    this.bg.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => this.onItemRender(cell, index);
  }

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    const { name = "", source = [] } = ItemPto.getTable(id) ?? {};
    this.nameLabel.text = name;
    this.countsLabel.text = `当前拥有：${ItemPto.getItemCounts(id)}`;
    this.item.updateData(id);
    this.curList = source.map(sourceRowOf);
    fitList(this.list, source.length, 4);
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(ItemResourceItem)!.updateData(this.curList[index]!);
  }
}

/** Items name their sources by jump id; a number to which no row leads is taken as a row's own. */
function sourceRowOf(source: number): number {
  const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_ITEMS_RESOURCE) ?? {};
  return Number(Object.entries(rows).find(([, { jumpId }]) => jumpId === source)?.[0] ?? source);
}
