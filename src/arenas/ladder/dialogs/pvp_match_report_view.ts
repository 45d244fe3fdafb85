import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { showBoard } from "#families/rank_board";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { ReportsView } from "../../reports_view";
import { MatchPto } from "../match_pto";
import { PvpMatchReportItem } from "./pvp_match_report_item";

/** The player's attacks and defences on the ladder. */
@component("PvpMatchReportView")
export class PvpMatchReportView extends ReportsView {
  @BindView(CommonPopupBg1) bg1!: CommonPopupBg1;
  @BindView(List) list!: List;

  protected override readonly defenceDot = RedDotConfig.MATCH_LOG;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.UPATE_MATCH_REPORT, this.showReports, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bg1.setCloseCallBack(this.closeView, this);
    MatchPto.rpc_server_match_reprot();
    this.showReports();
  }

  protected override showTab(tab: number, stays: boolean): void {
    const reports = MatchPto.reportList.filter(({ side }) => side === tab + 1);
    const { list, nodeEmpty } = this;
    showBoard(reports, { list, nodeEmpty, stays, render: (cell, report) => cell.getComponent(PvpMatchReportItem)!.updateData(report) });
  }

  protected override onDefencesSeen(): void {
    if (MatchPto.logRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.MATCH_DEF_REPORT);
  }
}
