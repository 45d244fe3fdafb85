/*
 * Shows the lord's rank beside the next one, with its tasks and war merit, and runs the promotion.
 * Rank, merit and mission events redraw the part they concern, reading afresh from LordPto and
 * BasicPto. A promotion starts an animation and a server call together; leaving marks it as under
 * way, and showResult opens the result once the animation has ended and the rank has risen,
 * whichever comes last. A refusal, or ten seconds without a result, ends it through refuse. Guides
 * left in LordPto start after the dialog is destroyed.
 */
import { AttItem, type AttRow } from "#core/widgets/att_item";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Skeleton } from "#engine/motion/skeleton";
import { random } from "#engine/time/time";
import { stopTweens, tween } from "#engine/motion/tween";
import { BasicPto } from "../basic_pto";
import { GameForcePto } from "../power/game_force_pto";
import { startPendingGuides } from "./lord_guides";
import { LordPto } from "./lord_pto";
import { PlayerTaskItem } from "./player_task_item";
import { BEATING, BLOWS } from "./promotion_times";
import { bonusesOf, progressText } from "./rank_texts";
import { UpResultView } from "./up_result_view";

/** How long the flash stands alone before the result. */
const FLASH = 1.6;
/** A server that hasn't answered by then won't. */
const PATIENCE = 10;

/** The rank of the lord: its bonuses and tasks, and the promotion to the next one. */
@component("PlayerUpView")
export class PlayerUpView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lv!: Label;
  @BindView(Label) nextLv!: Label;
  @BindView(Label) nowName!: Label;
  @BindView(Label) nextName!: Label;
  @BindView() attrNode!: Node;
  @BindView() attrUp!: Node;
  @BindView(List) taskList!: List;
  @BindView(ProgressBar) pro!: ProgressBar;
  @BindView(Label) proLabel!: Label;
  @BindView(Label) lblHint!: Label;
  @BindView(Button) btnUp!: Button;
  @BindView() actionNode!: Node;
  @BindView(Skeleton) gong!: Skeleton;
  @BindView() proMask!: Node;
  @BindView(Label) numLabel!: Label;
  @BindView(UpResultView) upView!: UpResultView;
  @BindView() upResult!: Node;
  @BindView(Button) btnBg!: Button;

  private _taskIds: readonly string[] = [];
  /** The rank that is being left; nothing while no promotion is under way. */
  private leaving?: number;
  private isAnimated = false;
  /** What the animation has left of the bar, in percent. */
  private rest = 100;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("晋 升");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // A cell is drawn from its index, so _init has to fill _taskIds before it sets the count.
    this.taskList.onRender = (cell, i) => cell.getComponent(PlayerTaskItem)!.updateData(this._taskIds[i]!);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.PLAYER_UP_UPDATE, this.onRankUpdate, this);
    events.on(EventConfig.PLAYER_EXP_UP, this.showMerit, this);
    events.on(EventConfig.MISSION_COMPLETE, this.onMissionComplete, this);
    events.on(EventConfig.MISSION_UPDATE, this.onMissionUpdate, this);
    events.on(LordPto.UPGRADE_ANSWERED, this.onAnswer, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this._init();
  }

  private _init(): void {
    const level = LordPto.info?.lv ?? 0;
    // Ranks run from 1 to 33, so before the server's first message level 0 finds no rank and the
    // view is left as it is. At level 1 the caps shown are 5 and 10; at 33 there is no next rank,
    // so MAX stands in its place and the button goes.
    const [rank, next] = [LordPto.getRank(level), LordPto.getRank(level + 1)];
    if (!rank) return;
    this.lv.text = `等级：${rank.maxLv}`;
    this.nowName.text = rank.name;
    this._taskIds = rank.missions;
    this.taskList.count = rank.missions.length;
    showBonuses(this.attrNode, bonusesOf(level));
    // The names already stand in the left column. Going from rank 1 to 2, these rows show 7%
    // beside 3.5%.
    showBonuses(
      this.attrUp,
      bonusesOf(level + 1).map(({ num }) => ({ name: "", num })),
    );
    this.nextName.text = next?.name ?? "MAX";
    this.nextLv.text = next ? `等级：${next.maxLv}` : "MAX";
    this.attrUp.active = !!next;
    this.btnUp.node.active = !!next;
    if (!next) this.lblHint.text = "已晋升至最高官职";
    this.showMerit();
  }

  private showMerit(): void {
    const { grade = 0, exp = 0 } = BasicPto.playerInfo ?? {};
    const need = BasicPto.getPlayerLvTabel(grade)?.exp;
    // A level without a row, or one that needs no merit, gives an empty bar instead of a division
    // by zero.
    this.pro.progress = need ? exp / need : 0;
    this.proLabel.text = progressText(exp, need ?? 0);
    this.showButton();
  }

  /** Full merit is not asked for here: the button then leads to where it is earned. */
  private showButton(): void {
    const done = LordPto.areTasksDone;
    // While a task is still to come from the server the button stays as it was; onMissionUpdate
    // asks again.
    if (done === undefined) return;
    this.btnUp.interactable = done;
    this.btnUp.gray = !done;
  }

  private onMissionComplete(ids: readonly string[]): void {
    if (ids.some((id) => this._taskIds.includes(id))) this.showButton();
  }

  /** The tasks of a new rank may come after the rank itself. */
  private onMissionUpdate(): void {
    this.taskList.refresh();
    this.showButton();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnBg) return this.endPromotion();
    if (button !== this.btnUp) return;
    if (LordPto.isMeritFull) return this.promote();
    LordPto.guideIds = BasicPto.getPlayerTabel?.guideIds ?? [];
    this.closeView();
  }

  // --- the promotion: the animation runs while the server answers, and the result needs both --------------------------

  private promote(): void {
    // A second touch during the animation would send another request and start the blows again.
    if (this.leaving !== undefined) return;
    // Noted before the request, so that the rank that comes back can be compared with it: leaving
    // 4 and receiving 5 counts as risen.
    this.leaving = LordPto.info?.lv;
    this.isAnimated = false;
    this.rest = 100;
    LordPto.rpc_server_lord_upgrade();
    // The child keeps its full width while the mask shrinks, so it serves as the measure for
    // refilling the bar.
    this.proMask.width = this.proMask.children[0]!.width;
    this.numLabel.node.scale = 0;
    this.actionNode.active = true;
    this.gong.play("beat", false);
    this.btnBg.interactable = false;
    AudioManager.ins.playSound(AudioConfig.JS);
    for (const [i, time] of BLOWS.entries()) this.scheduleOnce(() => this.strike(i === BLOWS.length - 1), time);
    this.scheduleOnce(() => {
      this.isAnimated = true;
      this.showResult();
    }, BEATING);
    this.scheduleOnce(() => this.refuse(), PATIENCE);
  }

  /** The last blow leaves the bar nearly empty. */
  private strike(isLast: boolean): void {
    // An earlier blow takes 30 to 39 percent, the last all but 1 to 10. With random() at 0.5, 0.2
    // and 0.4 the portions are 35, 32 and 33 - 4 - 1 = 28, which leaves 5 percent.
    const portion = isLast ? this.rest - Math.floor(10 * random()) - 1 : Math.floor(10 * random() + 30);
    this.rest -= portion;
    this.proMask.width = (this.rest / 100) * this.proMask.children[0]!.width;
    this.numLabel.text = Tools.getNumberSimplify(Math.floor((portion / 100) * GameForcePto.total));
    const { node } = this.numLabel;
    stopTweens(node);
    // The rise by 200 is relative, so without this reset the next number would start where the
    // former one stopped.
    node.setPosition(0, 0);
    node.scale = 0;
    tween(node).to(0.1, { scale: 1 }, { easing: "backOut" }).by(0.5, { y: 200 }).to(0.1, { scale: 0 }).start();
  }

  private onRankUpdate(): void {
    this._init();
    this.showResult();
  }

  private showResult(): void {
    const hasRisen = this.leaving !== undefined && (LordPto.info?.lv ?? 0) > this.leaving;
    // Both callers may come too early, and a further rank update after the result has opened must
    // not start the flash again.
    if (!hasRisen || !this.isAnimated || this.upResult.active) return;
    // Drops the timeout, which would otherwise report a failure over the result. It has to come
    // before the flash is scheduled, or it would cancel that too.
    this.unscheduleAll();
    this.upResult.active = true;
    this.scheduleOnce(() => {
      this.btnBg.interactable = true;
      this.upView.node.active = true;
      this.upView.updateData();
    }, FLASH);
  }

  private onAnswer(result: number): void {
    if (result !== 1) this.refuse();
  }

  private refuse(): void {
    // An answer that comes after the timeout finds nothing under way and shows no second tip.
    if (this.leaving === undefined) return;
    TipsManager.Instance.showTips("晋升失败");
    this.endPromotion();
  }

  private endPromotion(): void {
    this.leaving = undefined;
    this.unscheduleAll();
    for (const node of [this.upView.node, this.upResult, this.actionNode]) node.active = false;
  }

  override onDestroy(): void {
    super.onDestroy();
    // The view is going, so the global schedule carries the call; startPendingGuides empties the
    // list itself.
    if (LordPto.guideIds.length) GlobalSchedule.Instance.scheduleOnce(startPendingGuides, 0);
  }
}

function showBonuses(column: Node, bonuses: readonly AttRow[]): void {
  for (const [i, node] of column.children.entries()) {
    // Rows without a bonus are hidden, and bonuses beyond the rows of the column are not shown.
    const bonus = bonuses[i];
    node.active = !!bonus;
    if (bonus) node.getComponent(AttItem)!.updateData(bonus);
  }
}
