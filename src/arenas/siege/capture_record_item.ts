import { BattleManager } from "#battle/battle_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemId } from "#items/item_const";
import { awaitAnswer } from "#net/await_answer";
import { ReportRow } from "../report_row";
import type { PvpReport } from "./schema";

/** One siege: the stars of an attack, or the way to revenge for a defence. */
@component("CaptureRecordItem")
export class CaptureRecordItem extends ReportRow<PvpReport> {
  @BindView(SpriteExtends) iconItem!: SpriteExtends;
  @BindView(Label) lblScroce!: Label;
  @BindView() nodeStar!: Node;
  @BindView(SpriteExtends) star_1!: SpriteExtends;
  @BindView(SpriteExtends) star_2!: SpriteExtends;
  @BindView(SpriteExtends) star_3!: SpriteExtends;
  @BindView(Button) btnReplay!: Button;
  @BindView(Button) btnRevenge!: Button;

  /** The kind is 0 for an attack. */
  updateData(report: PvpReport, kind = 0): void {
    const { star, scoreChange } = report;
    this.showReport(report, report.createTime, kind ? !star : star > 0);
    this.iconItem.loadSpriteFrame(UrlConfig.getItemIconById(ItemId.zhangong));
    this.lblScroce.text = `${scoreChange}`;
    this.lblScroce.color = scoreChange > 0 ? "#8DFB51" : "#FC4F3D";
    this.nodeStar.active = !kind;
    for (const [i, flag] of [this.star_1, this.star_2, this.star_3].entries())
      flag.loadSpriteFrame(i < star ? "icon_log_flag01" : "icon_log_flag02", UrlConfig.COMMON_ATLAS);
    this.btnReplay.node.x = kind ? 79 : 280;
    this.btnRevenge.node.active = !!kind && report.revengeFlag === 1;
  }

  protected override onAction(button: Button, { repId, uid }: PvpReport): void {
    if (button === this.btnReplay) return TipsManager.Instance.showTips("敬请期待");
    awaitAnswer(button, "rpc_client_pvp_revenge_check");
    BattleManager.Instance.gotoPvPSiegeRevenge(repId, uid);
  }
}
