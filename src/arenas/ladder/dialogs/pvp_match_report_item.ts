import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRankChange } from "../../rank/rank_change";
import { ReportRow } from "../../report_row";
import type { MatchReport } from "../schema";

/** One fight on the ladder, with the places that it won or cost. */
@component("PvpMatchReportItem")
export class PvpMatchReportItem extends ReportRow<MatchReport> {
  @BindView(Button) btnReplay!: Button;
  @BindView(SpriteExtends) lblResult!: SpriteExtends;
  @BindView(Label) lblChange!: Label;
  @BindView() tagUp!: Node;
  @BindView() tagDown!: Node;
  @BindView() tapNo!: Node;

  updateData(report: MatchReport): void {
    const { ret, createTime, rankChange } = report;
    this.showReport(report, createTime);
    this.lblResult.node.active = ret !== 0;
    if (ret) this.lblResult.loadSpriteFrame(ret === 1 ? "bg_fuben_win" : "bg_fuben_lost", UrlConfig.MATCH_ATLAS);
    showRankChange(this, rankChange);
  }

  protected override onAction(): void {
    TipsManager.Instance.showTips("敬请期待");
  }
}
