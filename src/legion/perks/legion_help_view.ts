/*
 * Shows the calls for help in the legion and keeps them current while the screen is open. Opening
 * it, or a change in the waiting requests, asks the server for the rows; the answer is stored in
 * LegionPto, whose event then leads to showRows. That answer does not emit the event that asks for
 * rows, so the two listeners cannot set each other off in a loop.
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
import { LegionPto } from "../legion_pto";
import { LegionHelpItem } from "./legion_help_item";
import type { LegionHelpEntry } from "./schema";

/** The members who ask for help with their forges; those whom the player has helped come last. */
@component("LegionHelpView")
export class LegionHelpView extends BaseView {
  @BindView(CommonPopupBg1) comm!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  private rows: LegionHelpEntry[] = [];

  override onLoad(): void {
    super.onLoad();
    // The index points into the sorted rows, not into the list that LegionPto holds.
    this.list.onRender = (cell, index) => cell.getComponent(LegionHelpItem)!.updateData(this.rows[index]!);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_HELP_ITEM_UPDATE, this.showRows, this);
    // Another member has asked or helped, or an upgrade has ended.
    EventManager.Instance.on(EventConfig.LEGION_HELP_INFO_UPDATE, this.askForRows, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.comm.setTitle("军团协助");
    this.comm.setCloseCallBack(this.closeView, this);
    this.askForRows();
  }

  private askForRows(): void {
    LegionPto.rpc_server_legion_help_list();
  }

  private showRows(): void {
    // toSorted leaves the list in LegionPto untouched and keeps the order among equals: isHelped
    // values of 1, 0, 1, 0 give the second, fourth, first and third entry.
    this.rows = (LegionPto.getHelpItemList() ?? []).toSorted((a, b) => a.isHelped - b.isHelped);
    // Set after rows, because onRender looks up each index there.
    this.list.count = this.rows.length;
    this.nodeEmpty.active = !this.rows.length;
  }
}
