/*
 * Shows the battles of one round, split into those the legion started and those it defended. The
 * dialog asks for the reports through its base class; setFightTypeData then marks the chosen tab
 * and gives the matching list to showBoard, which fills the rows. A row takes both fighters from
 * its report, draws them with showSide and keeps the report for clicks on the avatars. The base
 * class also holds _selectTurn, which decides the round whose reports are read.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { openCard } from "#legion/legion_looks";
import { LegionBattlePto, ReportKind } from "../legion_battle_pto";
import { showFace } from "./looks";
import { RoundDialog } from "./round_dialog";
import { type LegionBattleReportEntry, STARS_TO_WIN } from "./schema";

/** One of those who fought, with the outcome. */
function showSide({ node }: Button, stamp: SpriteExtends, uid: number, won: boolean): void {
  // Both avatar buttons have children of the same names, so these are looked up below the given
  // button rather than bound to fields of the row.
  const picture = (name: string): SpriteExtends => node.find(name)!.getComponent(SpriteExtends)!;
  showFace(
    { imgAvatar: picture("imgAvatar"), imgFrame: picture("imgFrame"), lblName: node.find("lblName")!.getComponent(Label)! },
    LegionBattlePto.getPlayerByUid(uid),
  );
  stamp.loadSpriteFrame(won ? "img_log_win01" : "img_log_lose02", UrlConfig.COMMON_ATLAS);
}

/** One battle: the attacker at the left, the defender at the right. */
@component("LegionBattleReportItem")
export class LegionBattleReportItem extends ListItem {
  @BindView(Button) btnAvatar1!: Button;
  @BindView(Button) btnAvatar2!: Button;
  @BindView(Label) lblPower1!: Label;
  @BindView(Label) lblPower2!: Label;
  @BindView(SpriteExtends) lblResult1!: SpriteExtends;
  @BindView(SpriteExtends) lblResult2!: SpriteExtends;
  @BindView() nodeResult!: Node;
  @BindView(Label) timeLabel!: Label;

  private report?: LegionBattleReportEntry;

  updateData(report: LegionBattleReportEntry): void {
    this.report = report;
    // The time passed since the battle: ServerClock's time less the moment of the fight.
    this.timeLabel.text = getTimeDesc(ServerClock.serverTime - report.fightTime, TimeType.TIME_6);
    // Stars count from 0 here: with report.star at 2, the children 0 and 1 light up and the rest
    // go dark, which also clears what an earlier report left in the cell.
    for (const [i, star] of this.nodeResult.children.entries()) star.active = report.star > i;
    this.lblPower1.text = getNumberSimplify(report.atkForce);
    this.lblPower2.text = getNumberSimplify(report.defForce);
    // The two tests are opposites, so exactly one side gets the winner's stamp: at STARS_TO_WIN or
    // more the attacker, below it the defender.
    showSide(this.btnAvatar1, this.lblResult1, report.atker, report.star >= STARS_TO_WIN);
    showSide(this.btnAvatar2, this.lblResult2, report.defer, report.star < STARS_TO_WIN);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Any button other than btnAvatar1 counts as the defender's.
    if (this.report) openCard(button === this.btnAvatar1 ? this.report.atker : this.report.defer);
  }
}

/** The battles of a round, those that the legion began and those that it withstood. */
@component("LegionBattleReportView")
export class LegionBattleReportView extends RoundDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnTypeAttack!: Button;
  @BindView(Button) btnTypeDefence!: Button;
  @BindView(Label) lblTypeAttack!: Label;
  @BindView(Label) lblTypeDefence!: Label;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("战 报");
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BATTLE_FIGHT_REPORT, this.updateView, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // The button of the second round shows only while the current turn is 2.
    this.btnTurn2.node.active = LegionBattlePto.getTurn() === 2;
    this.askForRounds(LegionBattlePto.rpc_server_legion_battle_report);
  }

  protected showTurn(): void {
    // Goes back to the attack tab, whichever was open before.
    this.setFightTypeData(ReportKind.ATTACK);
  }

  setFightTypeData(kind: ReportKind): void {
    for (const [{ node }, label, chosen] of [
      [this.btnTypeAttack, this.lblTypeAttack, kind === ReportKind.ATTACK],
      [this.btnTypeDefence, this.lblTypeDefence, kind !== ReportKind.ATTACK],
    ] as const) {
      label.color = chosen ? "#985a3c" : "#70594d";
      node.find("chosen")!.active = chosen;
    }
    // Missing reports count as an empty list, so the board is still redrawn and doesn't keep the
    // rows of the previous tab or round.
    showBoard(LegionBattlePto.getFightReports(this._selectTurn, kind) ?? [], {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      render: (cell, report) => cell.getComponent(LegionBattleReportItem)!.updateData(report),
    });
  }

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    // A tab switch leaves _selectTurn alone, so it stays within the same round.
    if (button === this.btnTypeAttack) this.setFightTypeData(ReportKind.ATTACK);
    if (button === this.btnTypeDefence) this.setFightTypeData(ReportKind.DEFENCE);
  }
}
