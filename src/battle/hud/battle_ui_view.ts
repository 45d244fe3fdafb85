/*
 * Joins the controller, the map and the player's clicks into one HUD. initBattle picks the rules
 * of the fight type, and initNextBattle clears the last fight and lays out the next. The view then
 * runs through preparation, fight and end, marked by battlePrepared and battleStart, which decide
 * what a click or a frame may do. Unit cards are left to DropList, kill messages to KillBanners,
 * boss damage to BossDamage and the opening to BattleIntro. Frame events drive both clocks, and
 * statistics are opened and closed by events.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { NodeUtils } from "#core/views/node_utils";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { Animation, AnimationEvent } from "#engine/motion/animation";
import { restartParticles } from "#engine/motion/particles";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { host } from "#host/host";
import { GuideManager } from "#missions/guides/guide_manager";
import { BasicPto } from "#player/basic_pto";
import { BattleType } from "../battle_const";
import { battleMode } from "../battle_modes";
import { GamePto } from "../flow/game_pto";
import { SfightUserPto } from "../flow/sfight_user_pto";
import type { FightType } from "../game_obj_const";
import { BattleIntro } from "./battle_intro";
import { BattleUiPlunderItem } from "./battle_ui_plunder_item";
import { BossDamage } from "./boss_damage";
import { type DropItem, DropList, type SoldierDrop } from "./drop_list";
import { hudRules, type HudRules } from "./hud_rules";
import { KillBanners } from "./kill_banners";

/**
 * Holds "1" or "0"; a player who has never chosen has no value and counts as wanting speed.
 */
const SPEED_KEY = "battle_speed_up";
/** The height of the foot, without and with the statistics. */
const FOOT = 163;
const FOOT_OPEN = 695;
/**
 * In seconds.
 */
const SEARCH_REST = 5;

/** All that lies over the map during a fight: clocks, bars, buttons and the list of units to drop. */
@component("BattleUiView")
export class BattleUiView extends BaseView {
  static ins?: BattleUiView;

  @BindView(BattleIntro) intro!: BattleIntro;
  @BindView(Label) lblLeftTime!: Label;
  @BindView() handleArea!: Node;
  @BindView() bgHandle!: Node;
  @BindView(List) listDrop!: List;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnDropAll!: Button;
  @BindView() nodeResult!: Node;
  @BindView(Label) lblPercent!: Label;
  @BindView(Label) lblLayer!: Label;
  @BindView(Animation) nodeVectory!: Animation;
  @BindView(Button) btnSearchNext!: Button;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() nodeSpeed!: Node;
  @BindView(Button) btnSpeedUp!: Button;
  @BindView(Button) btnSpeedDown!: Button;
  @BindView(Button) btnShowStat!: Button;
  @BindView(BossDamage) nodeHurt!: BossDamage;
  @BindView() bloodCnt!: Node;
  @BindView(ProgressBar) barBlood!: ProgressBar;
  @BindView(Label) lblBloodCnt!: Label;
  @BindView(List) listPlunder!: List;
  @BindView() nodeKills!: Node;
  /**
   * Must be set before onLoad, which hands it to KillBanners without checking for null.
   */
  killInfoPrefab: PrefabAsset | null = null;

  private battleType!: BattleType;
  private rules: HudRules = {};
  private frameRate = 0;
  /**
   * True from the end of the preparation's setup until the fight ends; dropping everything is
   * refused without it.
   */
  private battlePrepared = false;
  private battleStart = false;
  /**
   * Once set, changes of speed are no longer sent to the server.
   */
  private serverEnd = false;
  private hasDropSoldier = false;
  /**
   * Also set when single drops have used up the list, so that the button for dropping all does not
   * come back.
   */
  private hasDropAllSoldier = false;
  private speedUp = false;
  private showPulloutSureView = false;
  /**
   * Both totals are in frames, not seconds, to be compared with the frame numbers of the update
   * event.
   */
  private totalViewFrame = 0;
  /** The last frame of the preparation so far. */
  private viewFrame = 0;
  private totalFightFrame = 0;
  /**
   * How many shields are already shown, so that an update animates only the new ones.
   */
  private curSheild = 0;
  private drops!: DropList;
  private kills!: KillBanners;

  override onLoad(): void {
    super.onLoad();
    BattleUiView.ins = this;
    this.drops = new DropList(this.listDrop);
    this.kills = new KillBanners(this.killInfoPrefab!, this.nodeKills);
    // Whichever clip ends, js2 follows, so the js1 started by a full victory passes into it until
    // the node is hidden.
    this.nodeVectory.events.on(AnimationEvent.FINISHED, () => this.nodeVectory.play("js2"));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BATTLE_FRAME_UPDATE, this.onFrameUpdate, this);
    EventManager.Instance.on(EventConfig.BATTLE_HIDE_STATISTICS, this.onHideStatistics, this);
  }

  override onDestroy(): void {
    this.kills.destroy();
    if (BattleUiView.ins === this) BattleUiView.ins = undefined;
  }

  // --- what the controller says -------------------------------------------------------------------------------------

  get hasSpeedUp(): boolean {
    return this.speedUp;
  }

  /**
   * Stores the type and the rules that initNextBattle reads, so it has to come first; further
   * fights of the same type can then call initNextBattle alone.
   */
  initBattle(battleType: BattleType, frameRate: number, viewSec: number, fightSec: number): void {
    this.battleType = battleType;
    this.rules = hudRules(battleType);
    this.initNextBattle(frameRate, viewSec, fightSec);
    GuideManager.ins.firstFight();
  }

  initNextBattle(frameRate: number, viewSec: number, fightSec: number): void {
    // Comes before the rest, because it hides parts and zeroes texts that the lines below set
    // anew.
    this.resetAll();
    const { rules } = this;
    const mode = battleMode(this.battleType);
    const defends = this.battleType === BattleType.DefensePavilion;
    this.frameRate = frameRate;
    // For example, 30 seconds at 20 frames a second give 600 frames.
    this.totalViewFrame = viewSec * frameRate;
    this.totalFightFrame = fightSec * frameRate;
    this.lblLeftTime.text = TimeUtils.second2MS(fightSec);
    this.intro.show(rules, defends);
    this.intro.showSeconds(viewSec);
    this.nodeResult.active = !!rules.destruction;
    // Without statistics the speed buttons take the place of the statistics button.
    if (!rules.statistics) this.nodeSpeed.x = this.btnShowStat.node.x;
    this.lblLayer.text = mode.caption?.() ?? "";
    this.bloodCnt.active = rules.boss === "hp";
    this.barBlood.progress = 1;
    this.onBossHpCntUpdate(SfightUserPto.bossHpLayer);
    if (rules.boss === "damage") this.nodeHurt.begin(mode.bossRewards?.());
    // Hiding this area also blocks onDropAllClick, which checks it, so a defender never triggers a
    // drop, not even at the start of the fight.
    this.handleArea.active = this.btnDropAll.node.active = !defends;
    // A defender has no units, plunder or search to show; resetAll has already emptied the lists
    // and hidden the search button.
    if (defends) return;
    this.drops.setDropListData(GamePto.getAttackGeneralDatas(), GamePto.getAttackSoldierDatas());
    this.showPlunder();
    this.offerSearch();
  }

  onBattlePrepearEnd(): void {
    // Until now the close button did not react, since resetAll had switched it off.
    this.battlePrepared = this.btnClose.interactable = true;
  }

  /** No cover lies over the screen any more. */
  onShown(): void {
    this.intro.playVersus();
  }

  onDropSoldier(): void {
    this.hasDropSoldier = true;
    this.endIntro();
  }

  onBattleStart(): void {
    this.battleStart = true;
    this.endIntro();
    this.btnShowStat.node.active = !!this.rules.statistics;
    // A player who has dropped nothing by the start gets everything dropped at once. This may set
    // hasDropAllSoldier, which the next line reads, so the order matters.
    if (!this.hasDropSoldier) this.onDropAllClick();
    if (this.rules.statistics && this.hasDropAllSoldier && BasicPto.isAutoOpenStatics) this.showStatistics();
    // Only a stored "0" keeps normal speed, and then no request is needed, because speedUp was
    // already cleared by resetAll. Any other value switches speed on and tells the server.
    if (host().storage.get(SPEED_KEY) === "0") this.btnSpeedUp.node.active = true;
    else this.setSpeedUp(true);
  }

  onFightResultUpdate(percent: number, stars: number, _starFlags: readonly number[]): void {
    // Rules without destruction hide this node, and the result is then not drawn.
    if (!this.nodeResult.active) return;
    // Rounds down, so 99.9 still reads 99% and 100% appears only when it is reached.
    this.lblPercent.text = `${Math.floor(percent)}%`;
    // Going from 1 to 3 stars takes the shields at index 1 and 2; an unchanged number gives an
    // empty slice and no animation.
    for (const shield of this.shields.slice(this.curSheild, stars)) {
      shield.active = true;
      tween(shield).to(0.5, { scale: 2 }).to(0.5, { scale: 1 }).start();
    }
    this.curSheild = stars;
  }

  onServerEnd(): void {
    this.serverEnd = true;
  }

  /**
   * Also part of resetAll, so it must stand being called when no fight is running.
   */
  onBattleEnd(): void {
    this.battlePrepared = this.battleStart = this.btnClose.interactable = false;
    // Comes before the buttons are hidden, because onHideStatistics answers this event by showing
    // some of them again.
    EventManager.Instance.emit(EventConfig.BATTLE_HIDE_STATISTICS);
    for (const button of [this.btnShowStat, this.btnSpeedUp, this.btnSpeedDown]) button.node.active = false;
    // Closes the question about leaving only if this view still has it open, so that another use
    // of the same dialog is left alone.
    if (this.showPulloutSureView) ViewManager.Instance.closeView(ViewConfig.SURE_TIP);
    this.showPulloutSureView = false;
  }

  onExitBattle(): void {
    this.resetAll();
  }

  // --- what the map says --------------------------------------------------------------------------------------------

  showKillTips(killerFid: number, victimFid: number): void {
    this.kills.show(this.battleType, killerFid, victimFid);
  }

  onBattleFullVectory(): void {
    const { node } = this.nodeVectory;
    node.active = true;
    this.nodeVectory.play("js1");
    restartParticles(node);
    // resetAll cancels this timer and hides the node itself, so a new fight does not inherit it.
    this.scheduleOnce(() => (node.active = false), 1.6);
  }

  onBossHpUpdate(_gid: number, hp: number, hpMax: number): void {
    this.barBlood.progress = hp / hpMax;
  }

  onBossHpCntUpdate(layers: number): void {
    this.lblBloodCnt.text = `x${layers}`;
  }

  get hasDropsLeft(): boolean {
    return this.drops.totalDropLeftCount > 0;
  }

  getCurDropType(): FightType | undefined {
    return this.drops.curSelectType;
  }

  getCurDropItem(autoAdvance: boolean): DropItem | null | undefined {
    return this.drops.getCurDropItem(autoAdvance);
  }

  getSoldiers(): SoldierDrop[] {
    return this.drops.getSoldiers();
  }

  onDropItemFinish(isDropAll: boolean): void {
    this.drops.onDropItemFinish(isDropAll);
    // The rest runs when the last unit is gone: nothing is left for the button to drop, and the
    // guide is stopped.
    if (this.hasDropsLeft) return;
    this.btnDropAll.node.active = false;
    this.hasDropAllSoldier = true;
    GuideManager.ins.stopGuide();
  }

  onGeneralPerformSkill(gid: number): void {
    this.drops.onGeneralPerformSkill(gid);
  }

  onGeneralHpUpdate(gid: number, hp: number, hpMax: number): void {
    // The fields of the update are passed one at a time: this call carries hit points only, the
    // next two energy and death.
    this.drops.updateGeneral(gid, { hp: [hp, hpMax] });
  }

  onGeneralEnergyUpdate(gid: number, energy: number, energyMax: number): void {
    this.drops.updateGeneral(gid, { energy: [energy, energyMax] });
  }

  onGeneralDie(gid: number): void {
    this.drops.updateGeneral(gid, { dead: true });
  }

  // --- what the player does -----------------------------------------------------------------------------------------

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.askRetreat();
    else if (button === this.btnDropAll) this.onDropAllClick();
    else if (button === this.btnSearchNext) this.searchNext();
    else if (button === this.btnShowStat) this.showStatistics();
    else this.setSpeedUp(button === this.btnSpeedUp);
  }

  /**
   * Serves the button, the automatic drop during preparation and the start of the fight. It marks
   * the drop as done before the event goes out, so listeners already see the new state.
   */
  private onDropAllClick(): void {
    if (!this.battlePrepared || !this.handleArea.active) return;
    this.btnDropAll.node.active = false;
    this.hasDropAllSoldier = true;
    this.drops.gotoCanDropPosition(true);
    EventManager.Instance.emit(EventConfig.BATTLE_DROP_ALL_SOLDIER);
  }

  private setSpeedUp(on: boolean): void {
    // Exactly one of the two speed buttons is active afterwards, and it offers the opposite of the
    // present speed.
    this.speedUp = this.btnSpeedDown.node.active = on;
    this.btnSpeedUp.node.active = !on;
    host().storage.set(SPEED_KEY, on ? "1" : "0");
    // The choice is stored for the next fight even when the server no longer needs to hear of it.
    if (this.serverEnd) return;
    if (on) SfightUserPto.rpc_server_sfight_user_quick();
    else SfightUserPto.rpc_server_sfight_user_unquick();
  }

  private showStatistics(): void {
    // The open panel takes up the foot, so these make way until onHideStatistics brings them back.
    this.btnShowStat.node.active = this.btnDropAll.node.active = this.nodeSpeed.active = false;
    this.bgHandle.height = FOOT_OPEN;
    EventManager.Instance.emit(EventConfig.BATTLE_SHOW_STATISTICS);
  }

  private onHideStatistics(): void {
    this.btnShowStat.node.active = this.nodeSpeed.active = true;
    // The button returns only while there has been no full drop, otherwise closing the panel would
    // offer it again.
    this.btnDropAll.node.active = !this.hasDropAllSoldier;
    this.bgHandle.height = FOOT;
  }

  private askRetreat(): void {
    // Leaving without a question is possible only where the rules allow it and while nothing has
    // been dropped or begun.
    if (this.rules.freeRetreat && !this.battleStart && !this.hasDropSoldier) return this.retreat();
    // Remembers the open dialog, so that onBattleEnd can close it if the fight ends before the
    // player answers.
    this.showPulloutSureView = true;
    SureTipView.openSureTip({
      title: "撤退",
      text: "是否退出当前战斗？",
      sureStr: "退出",
      cancelStr: "继续",
      hideCloseBtn: true,
      sureFun: () => this.retreat(),
      closeFun: () => (this.showPulloutSureView = false),
    });
  }

  /**
   * Lowers the flags first, so the listeners of the event find the view out of the fight and with
   * no question pending.
   */
  private retreat(): void {
    this.battlePrepared = this.battleStart = this.showPulloutSureView = false;
    EventManager.Instance.emit(EventConfig.BATTLE_HANDLE_PULL_OUT);
  }

  private offerSearch(): void {
    // The cost is a pair, the id for the icon and the amount; a mode without one has no search
    // button.
    const cost = battleMode(this.battleType).searchCost?.();
    this.btnSearchNext.node.active = !!cost;
    if (!cost) return;
    this.iconCost.loadSmallIcon(cost[0]);
    this.lblCost.text = String(cost[1]);
    // A rest cut short by resetAll never reaches its own end, so the button is freed here.
    this.restSearch(false);
  }

  private searchNext(): void {
    // Only an explicit false stops the search; a mode without canNext gives undefined and goes on.
    if (battleMode(this.battleType).canNext?.() === false) return;
    // Raised before the retreat is requested, so the flag is in place by the time an answer can
    // arrive.
    SfightUserPto.pvpSideSearchNextFlag = true;
    SfightUserPto.rpc_server_sfight_user_retreat();
    this.restSearch(true);
    // The button rests for five seconds, which keeps quick clicks from sending several retreats.
    this.scheduleOnce(() => this.restSearch(false), SEARCH_REST);
  }

  private restSearch(resting: boolean): void {
    this.btnSearchNext.interactable = !resting;
    NodeUtils.setGray(this.btnSearchNext.node, resting);
  }

  // --- the rest -----------------------------------------------------------------------------------------------------

  private get shields(): Node[] {
    return ["sheild1", "sheild2", "sheild3"].map((name) => this.nodeResult.childByName(name)!);
  }

  private onFrameUpdate(curBattleFrame: number): void {
    if (!this.battleStart) return this.onPreparationFrame(curBattleFrame);
    // Frames run on from the preparation, whose last frame is subtracted. If it ended at 200,
    // frame 260 is fight frame 60.
    const fightFrame = curBattleFrame - this.viewFrame;
    const left = this.totalFightFrame - fightFrame;
    // Rounds up, so 1739 frames left at 20 a second show 87 seconds and zero appears only at the
    // very end. Past the limit the last text stays.
    if (left >= 0) this.lblLeftTime.text = TimeUtils.second2MS(Math.ceil(left / this.frameRate));
  }

  private onPreparationFrame(frame: number): void {
    // Stops changing when the fight starts and so becomes the zero point for onFrameUpdate.
    this.viewFrame = frame;
    const { autoDropKey } = this.rules;
    // Asked on each preparation frame: while the battle is not yet prepared onDropAllClick returns
    // at once, and the next frame tries again.
    if (autoDropKey && !this.hasDropSoldier && !this.hasDropAllSoldier && host().storage.get(autoDropKey) === "1") this.onDropAllClick();
    const seconds = Math.ceil((this.totalViewFrame - frame) / this.frameRate);
    if (seconds >= 0) this.intro.showSeconds(seconds);
  }

  /**
   * Reached by the first drop, by the start and by a reset; repeating it does no harm. Searching
   * for another opponent ends with it.
   */
  private endIntro(): void {
    this.intro.hide();
    this.btnSearchNext.node.active = false;
  }

  private showPlunder(): void {
    const items = GamePto.getPlunderItems();
    // The renderer is set before the count, so it is in place when the list starts to fill its
    // cells.
    this.listPlunder.onRender = (cell, index) => cell.getComponent(BattleUiPlunderItem)!.setItemData(items[index]!);
    this.listPlunder.count = items.length;
  }

  private resetAll(): void {
    // Drops the timers of the search button and of the victory display, which belong to the fight
    // before.
    this.unscheduleAll();
    // Cleared before onBattleEnd, whose event makes onHideStatistics read hasDropAllSoldier and
    // show the drop button again.
    this.hasDropSoldier = this.hasDropAllSoldier = this.speedUp = this.serverEnd = false;
    this.onBattleEnd();
    this.endIntro();
    this.viewFrame = this.curSheild = 0;
    this.lblLeftTime.text = "00:00";
    this.lblPercent.text = "0%";
    for (const shield of this.shields) {
      // A tween still running would go on changing the scale after it has been set back to 1.
      stopTweens(shield);
      shield.scale = 1;
      shield.active = false;
    }
    this.nodeHurt.node.active = this.nodeVectory.node.active = false;
    this.listPlunder.count = 0;
    this.kills.clear();
    this.drops.clear();
  }
}
