import { WonItems } from "#activities/won_items";
import { provideFacts } from "#core/data/facts";
import { ViewConfig } from "#core/catalogues/view_config";
import { AwaitedCommands } from "#core/data/awaited_commands";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BATTLE_BUNDLE, BUILDING_BUNDLE, ResLoader } from "#core/resources/res_loader";
import { GameConst } from "#core/settings/game_const";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { pendingLoads } from "#engine/assets/assets";
import { inTicks } from "#engine/time/scheduler";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { coverUntilPassed } from "#net/await_answer";
import { NetName, NetworkManager } from "#net/network_manager";
import { VisitPto } from "#player/visit/visit_pto";
import { BattleFightEndReason, BattleState, BattleType, LEFT_BY_RETREAT } from "./battle_const";
import { allBattleModes, battleMode, type ExitFightOpenView } from "./battle_modes";
import { battlePace } from "./battle_pace";
import { BattleTimers } from "./battle_timers";
import { BattleLine } from "./flow/battle_line";
import { BattleResources } from "./flow/battle_resources";
import { BattleStage, getBattleMapId } from "./flow/battle_stage";
import { ErrorDialog } from "./flow/error_dialog";
import { Fight } from "./flow/fight";
import { GamePto } from "./flow/game_pto";
import { LoadingCover } from "./flow/loading_cover";
import { isPrepared, leadsTo } from "./flow/phases";
import { Replay } from "./flow/replay";
import { SfightUserPto } from "./flow/sfight_user_pto";
import type { BattleResult, FightdLoginReturn, FightdServerInfo } from "./schema";

const NO_SERVER = "连接战斗服务器出错，请稍后重试";
const LINE_LOST = "受网络影响，本次战斗已中断，请重新挑战(-99)";
const NO_LINE = "与服务连接中断，战斗异常，即将退出";
const NO_DATA = "战斗数据获取失败，本次战斗已中断，请重新挑战(-99)";

/** Seconds to wait for a server's answer, and for the battle's files. */
const PATIENCE = 10;
const PATIENCE_FOR_FILES = 90;
const PATIENCE_FOR_PICTURES = 3;
const MAIN_SCENE = 1;

const isGameLineOpen = (): boolean => NetworkManager.getNet(NetName.DEFAULT).isValid;
const isMainHidden = (): boolean => ViewManager.Instance.getView(ViewConfig.MAIN.viewName)?.node.active === false;

/**
 * Leads a battle from the game server's loading notice back to the main screen, also when something fails on the way.
 * The battle server decides the fight; the client only replays it.
 */
export class BattleManager {
  private static instance?: BattleManager;
  static get Instance(): BattleManager {
    return (BattleManager.instance ??= new BattleManager());
  }

  /** What the main screen opens when it shows again: screens one after the other, or else a row of the jump table. */
  exitFightOpenViews: ExitFightOpenView[] = [];
  goId = 0;

  /** Changed by `enter` alone. */
  private _curState = BattleState.NONE;
  /** An error has ended this battle; what the servers still say of it is ignored. */
  private battleInterrupt = false;
  private battleType?: BattleType;
  private fight?: Fight;
  /** The screen and its files outlast the fights of a chain. */
  private stage?: BattleStage;
  private resources?: BattleResources;
  private isGameHide = false;
  private battleResultStar = 0;
  private _viewUid = 0;
  /** Grows whenever the battle takes another course, so that what was waited for can tell that it comes too late. */
  private turn = 0;

  private readonly timers = new BattleTimers();
  private readonly loop = new BattleTimers();
  private readonly cover = new LoadingCover();
  private readonly errorDialog = new ErrorDialog();
  private readonly line = new BattleLine({ opened: () => this.onLineOpen(), lost: () => this.fail(LINE_LOST) });

  /** Called when the main screen has shown for the first time. */
  init(): void {
    const on = (event: string, handler: (...values: any[]) => void): void => void EventManager.Instance.on(event, handler, this);
    on(EventConfig.BATTLE_SHOW_LOADING, this.onLoadingNotice);
    on(EventConfig.BATTLE_RECEIVE_FIGHT_INFO, this.onFightInfo);
    on(EventConfig.BATTLE_FIGHTD_LOGIN_RESULT, this.onLoginResult);
    on(EventConfig.BATTLE_FIGHTD_CLOSE, this.onCloseReason);
    on(EventConfig.BATTLE_ROOM_USER_AUTH, this.onRoomCheck);
    on(EventConfig.BATTLE_FIGHT_SCENE_DATA_RECEIVE, this.onSnapshot);
    on(EventConfig.BATTLE_DATA_UNREADABLE, this.onNoData);
    on(EventConfig.BATTLE_PREPEAR_EDN, this.onPrepared);
    on(EventConfig.BATTLE_HANDLE_DROP_SOLDIER, this.onDropSoldier);
    on(EventConfig.BATTLE_HANDLE_PULL_OUT, this.onPullOut);
    on(EventConfig.BATTLE_RESULT_RECEIVE, this.onResult);
    on(EventConfig.BATTLE_NEXT_FIGHT, this.gotoNextFight);
    on(EventConfig.BATTLE_EXIT, this.onBattleFinish);
    on(EventConfig.GAME_NETWORK_DISCONN, this.onGameLineLost);
    on(EventConfig.GAME_HIDE_IN_BACK, this.onGameHide);
    on(EventConfig.GAME_RE_SHOW, this.onGameReShow);
    on("rpc_client_enter_scene", this.onEnterScene);
    for (const bundle of [BATTLE_BUNDLE, BUILDING_BUNDLE]) ResLoader.preLoadDir(bundle, "/", null);
  }

  get state(): BattleState {
    return this._curState;
  }

  /** The kind of the current or the last battle. */
  getBattleType(): BattleType | undefined {
    return this.battleType;
  }

  /** The number of the frame that was played last. */
  get battleFrame(): number {
    return battlePace.curBattleFrame;
  }

  /** There is a screen for the next fight. */
  private get battleInited(): boolean {
    return !!this.stage?.battleInited;
  }

  private get battlePrepared(): boolean {
    return !!this.fight && isPrepared(this._curState);
  }

  /** Goes on to a phase, unless the battle has taken another course: then whatever leads there comes too late. */
  private enter(phase: BattleState): boolean {
    const isDue = leadsTo(this._curState, phase, this.battleInterrupt);
    if (isDue) this._curState = phase;
    return isDue;
  }

  // --- asking for a fight -------------------------------------------------------------------------------------------

  /** Nothing else shows on a slow line that the fight was asked for, and it would begin over whatever the player does by then. */
  private ask(send?: () => void): void {
    send?.();
    if (AwaitedCommands.hasJustSent) coverUntilPassed();
  }

  gotoPvEUnify(): void {
    this.ask(battleMode(BattleType.PvEUnify).start);
  }

  gotoPvPSiege(): void {
    this.ask(battleMode(BattleType.PvPSiege).start);
  }

  gotoPvPSiegeRevenge(repId: string, uid: number): void {
    this.ask(() => battleMode(BattleType.PvPSiege).start?.({ repId, uid }));
  }

  gotoPvPMatch(challenger: { rank: number; fightStatus: number } | undefined, skipFlag: number): void {
    battleMode(BattleType.PvPMatch).start?.(challenger, skipFlag);
  }

  gotoFriendBattle(uid = this._viewUid): void {
    this._viewUid = uid;
    this.ask(() => VisitPto.rpc_server_visit_fight(uid));
  }

  gotoFightSelf(): void {
    this.ask(() => VisitPto.rpc_server_visit_fight_self());
  }

  /** What the result's next button does, as the mode has it. Tells whether anything came of it. */
  gotoNextFight(): boolean {
    const { next, canNext } = battleMode(this.battleType);
    if (!next || !this.canFinish || canNext?.() === false) return false;
    this.onBattleFinish(next === "leave", false);
    if (next === "leave") return true;
    if (isGameLineOpen()) next();
    else this.fail(LINE_LOST);
    return true;
  }

  // --- into the battle ----------------------------------------------------------------------------------------------

  private onLoadingNotice(): void {
    GameConst.IS_IN_BATTLE = true;
    this.dropFight();
    this.battleInterrupt = false;
    this.errorDialog.dismiss();
    if (!this.battleInited) this.closeStage();
    this.enter(this.battleInited ? BattleState.NEXT_LOADING : BattleState.ENTER_LOADING);
    void this.cover.show(true);
    this.watch();
  }

  private onFightInfo(battleType: BattleType, curRoomId: number, curRoomPasswd: string, curFightdServer?: FightdServerInfo): void {
    if (!this.enter(BattleState.USER_INFO_RECIVE)) return;
    GameConst.IS_IN_BATTLE = true;
    this.dropFight();
    // The screen is set up for one type.
    if (this.stage?.battleType !== battleType) this.closeStage();
    this.battleType = battleType;
    const replay = new Replay({
      isLineOpen: () => this.line.isOpen,
      hasSpeedUp: () => !!this.stage?.hasSpeedUp,
      onChase: (running) => this.stage?.onChase(running),
      onStart: () => this.startFight(fight),
      onRunOut: () => this.endReplay(fight),
    });
    const fight = (this.fight = new Fight(battleType, { curRoomId, curRoomPasswd, curFightdServer }, replay));
    this.timers.after(1, () => this.connect(curFightdServer?.url));
  }

  private connect(url?: string): void {
    this.enter(BattleState.FIGHTD_CONNECT);
    if (!url) return this.fail(NO_SERVER);
    this.watch();
    try {
      this.line.connect(url);
    } catch {
      this.fail(NO_SERVER);
    }
  }

  private onLineOpen(): void {
    if (this.enter(BattleState.FIGHTD_LOGIN)) this.fight?.logIn();
  }

  private onLoginResult({ result, msg }: FightdLoginReturn): void {
    if (result < 0) this.onCloseReason(result, msg);
  }

  private onCloseReason(code: number, msg: string): void {
    this.line.serverCutout = true;
    this.fail(`${msg}(${code})`);
  }

  private onRoomCheck(fightId: number): void {
    if (fightId < 0) this.fail(`战斗房间验证失败(${fightId})，本次战斗已中断，请重新挑战(-99)`);
  }

  private onSnapshot(frameRate: number): void {
    const { fight, stage, resources } = this;
    if (!fight || !this.enter(BattleState.SCENE_DATA_RECEIVE)) return;
    fight.replay.begin(frameRate);
    this.watch(PATIENCE_FOR_FILES);
    if (!stage || !resources) return this.openStage(fight.battleType, frameRate);
    stage.resetAll();
    this.timers.after(1, () => this.when(resources.update(), () => stage.initNextBattle(frameRate)));
  }

  private openStage(type: BattleType, frameRate: number): void {
    this.resources = new BattleResources();
    this.when(this.resources.preload(getBattleMapId(type)), () => {
      const views = ViewManager.Instance;
      views.enterBattle();
      const stage = (this.stage = new BattleStage(type));
      const shown = views.showView(ViewConfig.BATTLE);
      // It may open for a battle that was given up meanwhile.
      shown.then(
        () => this.stage || stage.close(),
        () => {},
      );
      this.when(shown, () => {
        stage.initBattle(frameRate);
        this.enter(BattleState.BATTLE_VIEW_INIT);
      });
    });
  }

  private onPrepared(): void {
    if (!this.fight || !this.enter(BattleState.BATTLE_VIEW)) return;
    this.timers.cancel(this.onNoData);
    this.uncover();
    SfightUserPto.rpc_server_sfight_user_start_fight();
    this.stage?.onPrepared();
    this.loop.every(0, this.battleHeartbeat);
  }

  /** Opens the cover when all below it can be seen. A picture is fetched when it is first drawn, which takes a frame, however slow. */
  private uncover(): void {
    this.timers.after(0, () => this.uncoverWhenDrawn());
  }

  private uncoverWhenDrawn(patience = PATIENCE_FOR_PICTURES): void {
    this.timers.after(0.1, () => {
      if (pendingLoads() && patience > 0) return this.uncoverWhenDrawn(patience - 0.1);
      this.cover.hide();
      this.stage?.onShown();
    });
  }

  /** Goes on when something is there, unless the battle has taken another course meanwhile. */
  private when(awaited: Promise<unknown>, goOn: () => void): void {
    const turn = this.turn;
    awaited
      .then(() => turn === this.turn && goOn())
      .catch((error: unknown) => {
        console.error("The battle can't be shown:", error);
        if (turn === this.turn) this.onNoData();
      });
  }

  /** Gives the battle up unless it gets further in time. */
  private watch(seconds = PATIENCE): void {
    this.timers.after(seconds, this.onNoData);
  }

  // --- the fight ----------------------------------------------------------------------------------------------------

  private readonly playTicks = inTicks(() => this.battlePrepared && this.fight?.replay.tick());

  private readonly battleHeartbeat = (dt: number): void => {
    if (!this.stage?.isOpen) return this.doExitBattle(true);
    if (!this.isGameHide) this.playTicks(dt);
    this.stage?.battleHeartbeat(dt);
  };

  private startFight(fight: Fight): void {
    fight.replay.battleStart = true;
    SfightUserPto.pvpSideSearchNextFlag = false;
    this.enter(BattleState.BATTLE_START);
    this.stage?.onBattleStart();
  }

  private onDropSoldier(): void {
    this.stage?.onDropSoldier();
  }

  private onGameHide(): void {
    this.isGameHide = true;
  }

  private onGameReShow(): void {
    this.isGameHide = false;
    if (this.battlePrepared) this.fight?.replay.onReturnFromBackground();
  }

  private onPullOut(): void {
    const { fight } = this;
    if (!fight || fight.replay.serverEnded) return;
    if (!this.line.isOpen) return this.breakOff(NO_LINE);
    SfightUserPto.rpc_server_sfight_user_retreat();
    this.watch();
  }

  private onResult(result: BattleResult, reason: BattleFightEndReason, ext: string): void {
    const { fight } = this;
    const normal = reason === BattleFightEndReason.END_FIGHT_REASON_NORMAL;
    const retreated = reason === BattleFightEndReason.END_FIGHT_REASON_VISIT_RETREAT;
    if (fight?.replay.serverEnded || (!fight && (normal || retreated))) return;
    fight?.keepResult(result, reason, ext);
    this.stage?.onServerEnd();
    if (this.battleInterrupt || !GameConst.IS_IN_BATTLE || this._curState === BattleState.EXIT_LOADING) return;
    // The last frames may still be on their way, and come while those in hand are played.
    if (normal && this.battlePrepared) this.line.serverCutout = true;
    else this.line.disconnect();
    if (!fight || !(normal || (retreated && this.battlePrepared))) return this.leave();
    if (this.battlePrepared) this.timers.cancel(this.onNoData);
    if (normal) return;
    if (SfightUserPto.pvpSideSearchNextFlag && this.gotoNextFight()) return;
    if (!LEFT_BY_RETREAT.includes(fight.battleType)) return this.showResult(fight);
    // No panel lists what was won until then.
    WonItems.announce(GamePto.getResultItems().filter(({ amount }) => amount > 0));
    this.leave();
  }

  private endReplay(fight: Fight): void {
    this.line.disconnect();
    fight.replay.battleEnd = true;
    fight.replay.battleStart = false;
    this.enter(BattleState.BATTLE_END);
    this.stage?.onBattleEnd();
    if (fight.endedNormally) this.showResult(fight);
  }

  private showResult(fight: Fight): void {
    const result = fight.battleResult!;
    this.enter(BattleState.BATTLE_SHOW_RESULT);
    EventManager.Instance.emit(EventConfig.BATTLE_END_NORMAL_MISSION, fight.battleType);
    this.stage?.showScore(result);
    // A full victory has its fireworks first.
    const delay = result.percent >= 100 || result.star >= 3 ? 2.4 : 1;
    this.timers.after(delay, () => this.stage?.showBattleResult(result, fight.battleExtJson));
  }

  // --- failures -----------------------------------------------------------------------------------------------------

  private readonly onNoData = (): void => this.fail(NO_DATA);

  private onGameLineLost(): void {
    if (this._curState !== BattleState.EXIT_LOADING) this.fail(LINE_LOST);
  }

  private fail(message: string): void {
    if (!GameConst.IS_IN_BATTLE) return;
    if (this._curState === BattleState.EXIT_LOADING) return this.doExitBattle(true);
    if (this.battleInterrupt) return;
    this.battleInterrupt = true;
    this.cover.hide();
    this.line.close();
    this.stage?.onServerEnd();
    this.timers.cancel(this.onNoData);
    if (!this.battleInited) {
      TipsManager.Instance.showTips(message);
      return this.doExitBattle(true);
    }
    // What has come is played to its end: the result may still arrive on the other line.
    const replay = this.fight?.replay;
    const isPlaying = (): boolean => !!replay?.battleStart && (replay.chaseFrame || SfightUserPto.getCmdQueueSize() > 0);
    const check = (): void => (isPlaying() ? void this.timers.after(1, check) : this.breakOff(message));
    if (isPlaying()) this.timers.after(2, check);
    else this.breakOff(message);
  }

  /** Ends a broken battle with its result if there is one, else with the error dialog. */
  private breakOff(message: string): void {
    const { fight } = this;
    // A result that shows is sure, and the reconnecting line speaks for itself.
    const hasResult = (): boolean => this._curState === BattleState.BATTLE_SHOW_RESULT;
    if (hasResult()) return;
    if (fight && this.battlePrepared && !fight.replay.battleEnd && (fight.replay.battleStart || fight.endedNormally)) this.endReplay(fight);
    if (hasResult()) return;
    this.onBattleFinish(false, true);
    this.errorDialog.show(message, () => {
      this.enter(BattleState.EXIT_LOADING);
      this.when(this.cover.show(false), () => this.doExitBattle(true));
    });
  }

  // --- out of the battle --------------------------------------------------------------------------------------------

  /** A second tap on a button that leads out counts for nothing. */
  private get canFinish(): boolean {
    return !!this.fight;
  }

  /** Ends the fight: to leave (by way of the jump `goId`, if given), for the next one, or interrupted by an error. */
  onBattleFinish(leave: boolean, interrupted: boolean, goId = 0): void {
    if (interrupted) {
      this.battleInterrupt = true;
      this.dropFight();
      this.line.close();
    } else if (!this.canFinish) return;
    else if (leave) this.leave(goId);
    else {
      this.finish(BattleState.NEXT_LOADING);
      void this.cover.show(false);
      this.watch();
    }
  }

  private leave(goId = 0): void {
    this.finish(BattleState.EXIT_LOADING);
    this.goId = goId;
    this.line.close();
    this.when(this.cover.show(false), () => this.doExitBattle(false));
  }

  private finish(state: BattleState): void {
    this.battleResultStar = this.fight?.battleResult?.star ?? 0;
    this.battleInterrupt = false;
    this.dropFight();
    this.enter(state);
  }

  /** Forgets the fight with all that waits for it. */
  private dropFight(): void {
    const replay = this.fight?.replay;
    if (replay?.battleStart) this.stage?.onBattleEnd();
    this.turn++;
    this.fight = undefined;
    this.timers.clear();
    this.line.disconnect();
    SfightUserPto.clearCmdQueue();
    SfightUserPto.clearInitData();
    SfightUserPto.pvpSideSearchNextFlag = false;
  }

  private closeStage(): void {
    this.loop.clear();
    this.stage?.close();
    this.resources?.release();
    this.stage = this.resources = undefined;
  }

  private doExitBattle(afterError: boolean): void {
    this.fight = undefined;
    this.dropFight();
    this.line.close();
    this.errorDialog.dismiss();
    this.closeStage();
    if (!afterError) {
      this.exitFightOpenViews = battleMode(this.battleType).reopen?.({ stars: this.battleResultStar, goId: this.goId }) ?? [];
      // Without a line it is the new login that leads into the main scene.
      if (isGameLineOpen()) UserCmdPto.rpc_server_enter_scene(MAIN_SCENE, "");
      return this.watch();
    }
    this.battleInterrupt = true;
    this.exitFightOpenViews = [];
    this.goId = 0;
    this.showMain(isMainHidden());
    this.cover.hide();
  }

  private onEnterScene(scene: number): void {
    if (scene !== MAIN_SCENE || this.stage || this._curState !== BattleState.EXIT_LOADING || !GameConst.IS_IN_BATTLE) return;
    this.timers.clear();
    this.timers.after(0, () => {
      GuideManager.ins.firstAfterFightExit();
      // The main screen opens the fight's own one again, and would be seen for a moment.
      this.uncover();
    });
    this.showMain(true);
    for (const mode of allBattleModes()) mode.afterAnyBattle?.(this.battleType);
  }

  private showMain(refresh: boolean): void {
    try {
      if (refresh) ViewManager.Instance.exitBattle();
    } finally {
      GameConst.IS_IN_BATTLE = false;
    }
  }
}

// For the item store: importing this class would load the result screens before the item icon that they bind.
provideFacts({ battleType: () => BattleManager.Instance.getBattleType() });
