import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { showBoard } from "#families/rank_board";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { ReportsView } from "../reports_view";
import { CaptureRecordItem } from "./capture_record_item";
import { PvpPto } from "./pvp_pto";

/** The player's sieges, and those of the player's city. */
@component("CaptureRecordView")
export class CaptureRecordView extends ReportsView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) listRecord!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PVP_UPDATE_REPORT, this.showReports, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bg.setCloseCallBack(this.closeView, this);
    PvpPto.rpc_server_pvp_report_info();
    this.showReports();
  }

  protected override showTab(kind: number, stays: boolean): void {
    const reports = PvpPto.getRecordList(kind).sort((a, b) => b.createTime - a.createTime);
    const { listRecord: list, nodeEmpty } = this;
    showBoard(reports, {
      list,
      nodeEmpty,
      stays,
      render: (cell, report) => cell.getComponent(CaptureRecordItem)!.updateData(report, kind),
    });
  }

  protected override onDefencesSeen(): void {
    if (PvpPto.logRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.PVP_DEF_REPORT);
  }
}
