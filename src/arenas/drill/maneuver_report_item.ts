/*
 * Fills one row of the drill log and lets the player answer a defeat from it. updateData draws the
 * whole row and ends in updateItem, which redraws just the button and its price, so it can also
 * run alone when the ticket count changes. A press reaches onAction with the row's report and goes
 * on to startDrill.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ReportRow } from "../report_row";
import { ManeuverPto } from "./maneuver_pto";
import { type ManeuverReport, WinFlag } from "./schema";
import { showCost, startDrill } from "./tickets";

/** One drill; a defeat can be answered once, for a ticket. */
@component("ManeuverReportItem")
export class ManeuverReportItem extends ReportRow<ManeuverReport> {
  @BindView(SpriteExtends) imgResult!: SpriteExtends;
  @BindView(Label) lblResult!: Label;
  @BindView(Label) lblScroce!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnChallenge!: Button;

  updateData(report: ManeuverReport): void {
    const won = report.winFlag === WinFlag.WON;
    this.showReport(report, report.createTs);
    this.lblPower.text = Tools.getNumberSimplify(report.force);
    this.lblResult.text = won ? "胜利" : "失败";
    this.lblScroce.node.active = report.scoreDelta !== 0;
    // A loss brings its own minus sign: -5 reads "积分-5", while a gain of 5 reads "积分5" without a
    // plus.
    this.lblScroce.text = `积分${report.scoreDelta}`;
    this.lblResult.color = this.lblScroce.color = won ? "#AD3825" : "#62696C";
    this.imgResult.loadSpriteFrame(won ? "bg_Practicing_03" : "bg_Practicing_02", UrlConfig.PRACTICING);
    this.updateItem();
  }

  updateItem(): void {
    // Before the row has a report the optional chain gives undefined, which is not LOST, so the
    // button and price are hidden.
    const offered = this.report?.winFlag === WinFlag.LOST && this.report.isRevenge === 0;
    this.nodeCost.active = this.btnChallenge.node.active = offered;
    if (!offered) return;
    showCost(this, { id: ManeuverPto.misc.itemId, amount: 1 });
    this.lblCost.text = "1";
  }

  protected override onAction(button: Button, { uid, repId }: ManeuverReport): void {
    // Passing repId makes startDrill send kind 1 instead of 0.
    startDrill(button, uid, repId);
  }
}
