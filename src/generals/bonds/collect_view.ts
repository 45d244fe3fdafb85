/*
 * Lists the player's bonds of the kind it is opened with, and builds the list anew whenever
 * BondPto announces a change. Each pass reads the stored bonds, sorts a copy and hands the records
 * to the cells.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { CollectType } from "../general_const";
import { BondPto } from "./bond_pto";
import { GeneralCollectItem } from "./general_collect_item";

/** The bonds of one kind; those that can be raised come first. */
@component("CollectView")
export class CollectView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  private kind = CollectType.General;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.COLLECT_UPDATE, this.showBonds, this);
  }

  override initView(viewInfo: ViewEntry, kind: CollectType): void {
    super.initView(viewInfo, kind);
    // Has to be set before showBonds, which reads it here and at each later update.
    this.kind = kind;
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.showBonds();
  }

  private showBonds(): void {
    // Rows rely on the table entry, so bonds without one are dropped. A ready bond at level 0
    // comes before an unready one at 5; after that the higher level leads, then the lower id.
    const bonds = (BondPto.getBondInfos(this.kind) ?? [])
      .filter(({ bondId }) => BondPto.getTable(bondId))
      .sort((a, b) => Number(BondPto.isReady(b)) - Number(BondPto.isReady(a)) || b.lv - a.lv || a.bondId - b.bondId);
    this.nodeEmpty.active = !bonds.length;
    // Set anew each time because it closes over this pass's array; the old one would go on drawing
    // the former records.
    this.list.onRender = (cell, i) => cell.getComponent(GeneralCollectItem)!.updateData(bonds[i]!);
    this.list.count = bonds.length;
    if (bonds.length) EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }
}
