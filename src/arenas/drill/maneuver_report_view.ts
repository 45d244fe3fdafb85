/*
 * Lists the player's drills and redraws them on two events. Opening the view asks for the reports
 * and at once draws what ManeuverPto already holds; MANEUVER_REPORT_UPDATE then draws the list
 * again. ITEM_UPDATE takes a shorter path and touches only the button and price of the existing
 * rows.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showBoard } from "#families/rank_board";
import { ResItem } from "#items/icons/res_item";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { ManeuverPto } from "./maneuver_pto";
import { ManeuverReportItem } from "./maneuver_report_item";
import { countTickets } from "./tickets";

/** The player's drills, the newest first. */
@component("ManeuverReportView")
export class ManeuverReportView extends BaseView {
  @BindView(CommonPopupBg1) bg1!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(ResItem) res!: ResItem;

  override onLoad(): void {
    this.bg1.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MANEUVER_REPORT_UPDATE, this.showReports, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItemUpdate, this);
    countTickets(this, this.res);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    ManeuverPto.rpc_server_maneuver_report_info();
    this.showReports();
    // The click is reported only while logRedFlag is set.
    if (ManeuverPto.logRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.MANEUVER_REPORT);
  }

  private showReports(): void {
    // sort reorders the very array it is called on. With createTs 100 and 200, b - a is positive
    // and the later drill goes first.
    const reports = ManeuverPto.reportList?.sort((a, b) => b.createTs - a.createTs);
    const { list, nodeEmpty } = this;
    // A missing list leaves the view as it is, but an empty array is truthy and goes on to
    // showBoard together with nodeEmpty.
    if (!reports) return;
    showBoard(reports, {
      list,
      nodeEmpty,
      stays: true,
      render: (cell, report) => cell.getComponent(ManeuverReportItem)!.updateData(report),
    });
  }

  private onItemUpdate(ids?: number[]): void {
    // A call without ids, or with none for the ticket, changes nothing.
    if (ids?.includes(ManeuverPto.misc.itemId)) for (const cell of this.list.cells) cell.getComponent(ManeuverReportItem)!.updateItem();
  }
}
