/*
 * Holds the client's copy of the mine state and exchanges it with the server. Handlers store an
 * answer first and then emit the event from which views redraw, and the red dots are worked out
 * from that same state. The first ordinary answer for the own area starts a loop that checks each
 * second for finished work, refresh hours and the end of the overseer's hire. The overseer works
 * in passes: his requests carry AUTO_COLLECT, and answers with that op are led to the current
 * AutoPass.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { parseObject } from "#core/data/json";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { host } from "#host/host";
import { provideMarks } from "#login/game/user_cmd_pto";
import { provideMissions } from "#missions/room_missions";
import { Idle, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { pointRow } from "./mine_rows";
import { AutoPass } from "./auto/auto_pass";
import { type MineAutoSelect, type MineResLevels, resLevelsOf } from "./auto/auto_select";
import { isUnseenRobbery, isMineOpen, setMineDots } from "./mine_red_dots";
import {
  MINE_ADVERT,
  MINE_DIS_RET,
  MINE_RPC_OP,
  type MineDispatch,
  type MineDispatchResult,
  type MineInfo,
  type MineLogList,
  type MineMatchInfo,
  type MinePoint,
} from "./schema";
import type { MineMiscRow } from "./tables/mine";
import { efficiency, nextHour } from "./work_rules";

import type { MineCollectView } from "./dispatch/mine_collect_view";
import type { mineCalls } from "./schema";

export { MINE_DIS_FROM, MINE_DIS_RET, MINE_RPC_OP } from "./schema";

type Calls = typeof mineCalls;
const { NORMAL, AUTO_COLLECT } = MINE_RPC_OP;
/**
 * Stands for "no end known": it loses every Math.min and isDue doesn't reach it.
 */
const NEVER = Number.MAX_SAFE_INTEGER;
/** Seconds between the overseer's passes, and before he tries again. */
const PASS_EVERY = 60;
const RETRY_AFTER = 0.15;

const toast = (text: string): void => TipsManager.Instance.showTips(text);
/**
 * A time of 0 or undefined means "not set" and is not due; a time equal to now is.
 */
const isDue = (time: number | undefined): boolean => !!time && time > 0 && ServerClock.serverTime >= time;
/**
 * Ends of 0 or less are skipped: 0, 500 and 300 give 300, and no works give NEVER.
 */
const earliestEnd = (works: readonly { endTime: number }[]): number =>
  Math.min(NEVER, ...works.map(({ endTime }) => endTime).filter((time) => time > 0));
/**
 * Holds the player's uid, so each account keeps its own choice on a shared device. The player's
 * info has to be there before the first use.
 */
const selectKey = (): string => `${BasicPto.playerInfo?.uid}_${LocalStorageConfig.MINE_AUTO_SELECT}`;

/** The player's mine area, the one being visited, the areas to rob, the log and the hired overseer. */
export class MinePto {
  /** Of the area last visited. */
  static ownerName = "";

  private static _mineInfo?: MineInfo;
  private static _otherMineInfo?: MineInfo;
  private static _matchInfo?: MineMatchInfo;
  private static _logList?: MineLogList;
  /**
   * Set once the loop and the advert listener are registered, so that later answers don't register
   * them again.
   */
  private static _loopFlag = false;
  /** When the first work ends, and the first robbery of an own point. */
  private static _minEndTime = NEVER;
  private static _minRobbedTime = NEVER;
  /**
   * Unset until the mines are open; being set also tells that the refreshes are already followed.
   */
  private static _mineRefreshTime?: number;
  private static _robRefreshTime?: number;
  /**
   * The number last asked for. The answer doesn't repeat it, and it decides between the toasts for
   * sending and recalling.
   */
  private static _curDispatchNun = 0;
  private static _logRedFlag = false;
  private static _refreshRedFlag = false;

  private static _autoSelData?: MineAutoSelect;
  private static _resMap?: Map<number, MineResLevels>;
  private static _autoCollecting = false;
  private static _nextTime?: number;
  /**
   * Replaced at each pass and kept after a stop, so late answers still find it.
   */
  private static pass?: AutoPass;

  @c2s() static rpc_server_mine_info: Send<Calls, "rpc_server_mine_info">;
  @c2s() static rpc_server_mine_log: Send<Calls, "rpc_server_mine_log">;
  @c2s("question") static rpc_server_goto_mine_info: Send<Calls, "rpc_server_goto_mine_info">;
  @c2s() static rpc_server_mine_dispatch: Send<Calls, "rpc_server_mine_dispatch">;
  @c2s() static rpc_server_mine_multi_dispatch: Send<Calls, "rpc_server_mine_multi_dispatch">;
  @c2s() static rpc_server_buy_miner: Send<Calls, "rpc_server_buy_miner">;
  @c2s() static rpc_server_refresh_all_mine: Send<Calls, "rpc_server_refresh_all_mine">;
  @c2s() static rpc_server_mine_match_info: Send<Calls, "rpc_server_mine_match_info">;
  @c2s() static rpc_server_mine_match_refresh: Send<Calls, "rpc_server_mine_match_refresh">;
  @c2s() static rpc_server_mine_enter: Send<Calls, "rpc_server_mine_enter">;
  @c2s() static rpc_server_mine_leave: Send<Calls, "rpc_server_mine_leave">;
  @c2s() static rpc_server_mine_red_view: Send<Calls, "rpc_server_mine_red_view">;
  @c2s() static rpc_server_mine_auto_trial: Send<Calls, "rpc_server_mine_auto_trial">;
  @c2s() static rpc_server_mine_anti_rob: Send<Calls, "rpc_server_mine_anti_rob">;
  @c2s() static rpc_server_buy_energy: Send<Calls, "rpc_server_buy_energy">;
  @c2s() static rpc_server_unlock_pro_mine: Send<Calls, "rpc_server_unlock_pro_mine">;

  @s2c<Calls>()
  static rpc_client_mine_info(info: MineInfo, op: MINE_RPC_OP): void {
    this._mineInfo = info;
    // A hire that has run out is set to 0, which keeps the loop from treating it as just ended.
    if (info.autoEndTime <= ServerClock.serverTime) {
      info.autoEndTime = 0;
      if (this._autoCollecting) this.stopAutoCollect();
    }
    // An answer to the overseer's request feeds only his pass; the end times, the event and the
    // dots below stay as they were.
    if (op === AUTO_COLLECT) return this.pass?.getAutoMineInfo();

    this._minEndTime = earliestEnd([...info.disInfos, ...info.publicMines]);
    // Points with a negative totalSpeed are the ones counted as being robbed.
    this._minRobbedTime = earliestEnd(info.publicMines.filter(({ totalSpeed }) => totalSpeed < 0));
    if (!this._mineRefreshTime && isMineOpen()) withClock(this.followRefreshes, this);
    if (!this._loopFlag) {
      this._loopFlag = true;
      GlobalSchedule.Instance.schedule(watchMiners, 1);
      EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.checkActiveRefreshRed, this);
    }
    // Sent after the end times are renewed; the owner's id tells listeners whose area has come.
    EventManager.Instance.emit(EventConfig.MINE_INFO_UPDATE, info.ownerOneId);
    this.checkIsRobbedRed();
    // Lit only when both energy and an idle miner are left.
    setMineDots(info.energy > 0 && this.getLeftMiner() > 0, RedDotConfig.MINE_WORKER);
    this.checkActiveRefreshRed();
    this.checkAutoRed();
  }

  @s2c<Calls>()
  static rpc_client_goto_mine_info(_flag: number, info: MineInfo, _op: MINE_RPC_OP): void {
    this._otherMineInfo = info;
    // In a visited area only the points that the player is robbing matter for the loop.
    const robbed = info.publicMines.filter(({ robOneId, robNum }) => this.isOwnId(robOneId) && robNum > 0);
    // Lowers the time but doesn't raise it, so the own works stay watched: 900 with a robbery
    // ending at 700 gives 700.
    this._minEndTime = Math.min(this._minEndTime, earliestEnd(robbed));
    EventManager.Instance.emit(EventConfig.MINE_INFO_UPDATE, info.ownerOneId);
  }

  @s2c<Calls>()
  static rpc_client_mine_dispatch(_oneId: string, ret: MINE_DIS_RET, _op: MINE_RPC_OP): void {
    // A failure leaves the dialog open, so the player can try again.
    if (ret !== MINE_DIS_RET.DIS_RET_SUCC) return toast("派遣失败");
    toast(this._curDispatchNun ? "派遣成功" : "已撤回所有矿工");
    const views = ViewManager.Instance;
    const { viewName } = ViewConfig.MINE_COLLECT;
    if (!views.isOpen(viewName)) return;
    const dialog = views.getView(viewName) as MineCollectView | null;
    // The dialog that asked may have made way for that of another point.
    if (!dialog?.hasSent) return;
    dialog.removeListener();
    dialog.closeView();
  }

  @s2c<Calls>()
  static rpc_client_mine_multi_dispatch(results: MineDispatchResult[]): void {
    this.pass?.onResults(results);
  }

  @s2c<Calls>()
  static rpc_client_mine_anti_rob(_result: number): void {
    ViewManager.Instance.closeView(ViewConfig.MINE_COLLECT);
  }

  @s2c<Calls>()
  static rpc_client_buy_miner(result: number): void {
    if (result === 1) toast("购买成功");
  }

  @s2c<Calls>()
  static rpc_client_buy_energy(result: number): void {
    if (result === 1) toast("购买成功");
  }

  @s2c<Calls>()
  static rpc_client_unlock_pro_mine(result: number): void {
    if (result !== 1) return;
    toast("解锁成功");
    // The answer carries only a result, so the area is asked for anew.
    this.rpc_server_mine_info(NORMAL);
  }

  @s2c<Calls>()
  static rpc_client_refresh_all_mine(result: number): void {
    if (result !== 1) return;
    toast("刷新成功");
    EventManager.Instance.emit(EventConfig.MINE_REFRESH_ALL_MINE);
  }

  @s2c<Calls>()
  static rpc_client_mine_match_info(info: MineMatchInfo, op: MINE_RPC_OP): void {
    // Must be stored before the pass goes on, as the pass reads it through its matches callback.
    this._matchInfo = info;
    EventManager.Instance.emit(EventConfig.MINE_MATCH_INFO_UPDATE);
    if (op === AUTO_COLLECT) this.pass?.getAutoMatchInfo();
  }

  /** The new lists follow by themselves. */
  @s2c<Calls>()
  static rpc_client_mine_match_refresh(ok: number, op: MINE_RPC_OP): void {
    // The overseer's own refreshes pass without a toast.
    if (ok && op === NORMAL) toast("刷新成功");
  }

  @s2c<Calls>()
  static rpc_client_mine_log(log: MineLogList): void {
    this._logList = log;
    EventManager.Instance.emit(EventConfig.MINE_LOG_UPDATE);
    // Only lights the flag; an answer without newer entries doesn't put it out.
    if (log.infos.some(({ time }) => time > log.lastReadTime)) this.logRedFlag = true;
  }

  /** The hire shows in the area that follows. */
  @s2c<Calls>()
  static rpc_client_mine_auto_trial(_result: number): void {}

  static get misc(): MineMiscRow {
    // The settings are the single row 1; the table has to be loaded before this is read.
    return TableManager.Instance.getTable(TableConfig.INFO_MINE_MISC, 1)!;
  }

  /** Each record is absent until the server has sent it. */
  static getMineInfo(): MineInfo | undefined {
    return this._mineInfo;
  }

  static getOhterMineInfo(): MineInfo | undefined {
    return this._otherMineInfo;
  }

  static getMatchInfo(): MineMatchInfo | undefined {
    return this._matchInfo;
  }

  static getLogList(): MineLogList | undefined {
    return this._logList;
  }

  static isOwnId(oneId: string): boolean {
    // An empty id is nobody's, and no id is the player's before the own area has come.
    return !!oneId && oneId === this._mineInfo?.ownerOneId;
  }

  /** Where the player's miners work in this area. */
  static dispatchesIn(oneId: string): MineDispatch[] {
    return this._mineInfo?.disInfos.filter((dispatch) => dispatch.oneId === oneId) ?? [];
  }

  static getTotalMinder(): number {
    return this._mineInfo?.totalMinerNum ?? 0;
  }

  static getDispatchMinerCnt(): number {
    return this._mineInfo?.disInfos.reduce((sum, { num }) => sum + num, 0) ?? 0;
  }

  static getLeftMiner(): number {
    // With 6 miners and dispatches of 2 and 3, 1 is left; the floor of 0 covers dispatches that
    // exceed the total.
    return Math.max(0, this.getTotalMinder() - this.getDispatchMinerCnt());
  }

  static getMinerEff(): number {
    return this._mineInfo ? efficiency(this._mineInfo.energy, this.misc) : 0;
  }

  /** `num` is how many shall work there afterwards; 0 recalls all. */
  static rpcMineDispatch(oneId: string, mineType: number, idx: number, num: number, op = NORMAL): void {
    // Kept before sending, because the toast for the answer depends on it.
    this._curDispatchNun = num;
    this.rpc_server_mine_dispatch(oneId, mineType, idx, num, op);
  }

  /** The player has seen who robs this point. */
  static sendMineRedView(point: MinePoint, idx: number): void {
    // Added to the local record without waiting for the server. The dot isn't touched here; it
    // follows at the next checkIsRobbedRed.
    point.redList.push(point.robOneId);
    this.rpc_server_mine_red_view(idx);
  }

  // --- time ---------------------------------------------------------------------------------------------------------

  private static followRefreshes(): void {
    this.updateRefreshTime();
    this.updateRobRefreshTime();
  }

  static updateRefreshTime(): void {
    // Due one second past the refresh hour. While the mines are closed the time stays as it is, so
    // a later answer can still start the following.
    if (isMineOpen()) this._mineRefreshTime = nextHour(ServerClock.serverTime, this.misc.refreshTime) + 1;
  }

  static updateRobRefreshTime(): void {
    this._robRefreshTime = nextHour(ServerClock.serverTime, [this.misc.robAutoRefresh]) + 1;
  }

  static readonly onMinerLoop = (): void => {
    // The end time isn't moved here; it stays due, and the call repeats each second, until an
    // answer brings a new one.
    if (isDue(this._minEndTime)) this.rpc_server_mine_info(NORMAL);
    // The end of a robbery lights the log as well, but doesn't ask for the area. Repeats have no
    // effect, since the setter ignores an unchanged value.
    if (isDue(this._minEndTime) || isDue(this._minRobbedTime)) this.logRedFlag = true;
    if (isDue(this._mineRefreshTime)) {
      // With the mine view open the flag stays off; the time moves on in either case, so each
      // refresh is handled once.
      if (!ViewManager.Instance.isOpen(ViewConfig.MINE_VIEW.viewName)) this.refreshRedFlag = true;
      this.updateRefreshTime();
    }
    if (isDue(this._robRefreshTime)) {
      this.updateRobRefreshTime();
      this.rpc_server_mine_match_info(NORMAL);
    }
    if (this._mineInfo && isDue(this._mineInfo.autoEndTime)) {
      // Set to 0 so that this branch runs once for each hire.
      this._mineInfo.autoEndTime = 0;
      this.stopAutoCollect();
      // Called in its own right, because stopAutoCollect changes no dots when the overseer wasn't
      // at work.
      this.checkAutoRed();
      EventManager.Instance.emit(EventConfig.MINE_AUTO_ENDTIME_UPDATE);
    }
  };

  // --- red dots -----------------------------------------------------------------------------------------------------

  /** New points have come while the player was elsewhere. */
  static get refreshRedFlag(): boolean {
    return this._refreshRedFlag;
  }
  static set refreshRedFlag(on: boolean) {
    // Dots are touched only on a real change, so the loop may set the flag every second.
    if (on === this._refreshRedFlag) return;
    this._refreshRedFlag = on;
    setMineDots(on, RedDotConfig.MINE_REFRESH, RedDotConfig.RES_MINE_REFRESH);
  }

  /** The log has something new. */
  static get logRedFlag(): boolean {
    return this._logRedFlag;
  }
  static set logRedFlag(on: boolean) {
    if (on === this._logRedFlag) return;
    this._logRedFlag = on;
    setMineDots(on, RedDotConfig.MINE_LOG);
  }

  static checkIsRobbedRed(): void {
    // One unseen robbery is enough, and the dot goes out once none is left.
    if (this._mineInfo) setMineDots(this._mineInfo.publicMines.some(isUnseenRobbery), RedDotConfig.MINE_ROB, RedDotConfig.RES_MINE_ROB);
  }

  /**
   * A fixed arrow function, since the scheduler needs the same reference to cancel it.
   */
  private static readonly checkActiveRefreshRed = (): void => {
    if (!isMineOpen() || !ClientConfig.isSupportAds) return;
    // Events, new areas and the timer all lead here; dropping the waiting timer keeps at most one.
    GlobalSchedule.Instance.unscheduleByRealTime(this.checkActiveRefreshRed);
    const playable = !!RewardAdHandler.getAdInfoById(MINE_ADVERT) && RewardAdHandler.checkAdCanPlay(MINE_ADVERT);
    // Needs a playable advert and no point still running. An area without points, or not yet
    // received, counts as finished.
    setMineDots(playable && (this._mineInfo?.publicMines.every(({ isEnd }) => isEnd) ?? true), RedDotConfig.MINE_ACTIVE_REFRESH);
    const cooldown = RewardAdHandler.getAdCdWithSec(MINE_ADVERT);
    // Looks again when the cooldown ends, as no other event need come then.
    if (cooldown > 0) GlobalSchedule.Instance.scheduleOnceByRealTime(this.checkActiveRefreshRed, cooldown);
  };

  private static checkAutoRed(): void {
    const info = this._mineInfo;
    if (!info || ClientConfig.isVerify) return;
    // Reminds of a hire that is still valid while the overseer stands idle.
    setMineDots(info.autoEndTime > ServerClock.serverTime && !this._autoCollecting, RedDotConfig.MINE_AUTO_COLLECT_EMPTY);
    setMineDots(!info.useFreeAuto, RedDotConfig.MINE_AUTO_COLLECT_TRIAL);
  }

  // --- the overseer -------------------------------------------------------------------------------------------------

  static get autoCollecting(): boolean {
    return this._autoCollecting;
  }
  static set autoCollecting(on: boolean) {
    // Keeps MINE_AUTO_COLLECT_UPDATE to real changes of state.
    if (on === this._autoCollecting) return;
    this._autoCollecting = on;
    this.checkAutoRed();
    EventManager.Instance.emit(EventConfig.MINE_AUTO_COLLECT_UPDATE);
  }

  /** Of the next pass. */
  static get nextTime(): number | undefined {
    return this._nextTime;
  }

  static startAutoCollect(): void {
    // Set before the flag, whose setter emits an event, so that listeners already find the time of
    // the next pass.
    this._nextTime = ServerClock.serverTime + PASS_EVERY;
    GlobalSchedule.Instance.schedule(this.onAutoCollectLoop, 1);
    this.autoCollecting = true;
    // Comes last because it may stop everything again when nothing is ticked.
    this.findAutoMine();
  }

  /** A pass that is under way goes on to its end. */
  static stopAutoCollect(): void {
    this._nextTime = undefined;
    GlobalSchedule.Instance.unschedule(this.onAutoCollectLoop);
    this.autoCollecting = false;
  }

  static refreshMineBackAutoCollect(): void {
    if (this._autoCollecting) this.findAutoMine();
  }

  private static readonly onAutoCollectLoop = (): void => {
    if (!isDue(this._nextTime)) return;
    // Counted from now and not from the missed time: a pass due at 1060 but noticed at 1200 is
    // followed by one at 1260, without catching up.
    this._nextTime = ServerClock.serverTime + PASS_EVERY;
    this.findAutoMine();
  };

  /**
   * Works on whichever pass is current when the timer fires.
   */
  private static readonly retryPass = (): void => this.pass?.checkIsHasEmptyMiner();

  private static findAutoMine(): void {
    // A retry still waiting from the pass before must not run into the new one.
    GlobalSchedule.Instance.unscheduleByRealTime(this.retryPass);
    if (!this.checkIsSelTarget()) return this.stopAutoCollect();
    // Without a free miner nothing is sent; the loop tries again at its next pass.
    if (this.getLeftMiner()) this.sendAutoMineInfo();
  }

  private static sendAutoMineInfo(): void {
    // Created before the request below, so that the answer finds it. Its callbacks read the state
    // when called and so see answers stored later.
    this.pass = new AutoPass({
      area: () => this._mineInfo,
      matches: () => this._matchInfo,
      freeMiners: () => this.getLeftMiner(),
      selection: () => this.getAutoSelectData(),
      rowOf: pointRow,
      // With a last refresh at 1000 and a wait of 300, a new one is allowed from 1300 on.
      mayRefresh: ({ lastRefreshTime }) => isDue(lastRefreshTime + this.misc.matchRefreshTime),
      sendAutoMatchInfo: () => this.rpc_server_mine_match_info(AUTO_COLLECT),
      refreshMatches: () => this.rpc_server_mine_match_refresh(AUTO_COLLECT),
      dispatch: (orders) => this.rpc_server_mine_multi_dispatch(orders),
      // Goes back to this pass after a short wait, unless findAutoMine cancels it first.
      delayCheckMiner: () => GlobalSchedule.Instance.scheduleOnceByRealTime(this.retryPass, RETRY_AFTER),
    });
    // The answer comes back through rpc_client_mine_info, which hands over to the pass.
    this.rpc_server_mine_info(AUTO_COLLECT);
  }

  /** Tells the player when nothing is ticked. */
  static checkIsSelTarget(): boolean {
    const ticked = Object.values(this.getAutoSelectData()).some((choice) => choice?.isSel);
    if (!ticked) toast("请先设定需要采集的设定");
    return ticked;
  }

  static getAutoSelectData(): MineAutoSelect {
    // Read from storage once, then kept. Callers get the kept object itself, so changes to it
    // count at once but last only after setAutoSelectData.
    return (this._autoSelData ??= parseObject<MineAutoSelect>(host().storage.get(selectKey())) ?? {});
  }

  /**
   * Without an argument it saves the kept object, including changes made in place.
   */
  static setAutoSelectData(data = this.getAutoSelectData()): void {
    this._autoSelData = data;
    host().storage.set(selectKey(), JSON.stringify(data));
  }

  static get resMap(): Map<number, MineResLevels> {
    // Built from the collection table at first use and kept from then on.
    return (this._resMap ??= resLevelsOf(Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_COLLECTION) ?? {})));
  }

  static getResList(): MineResLevels[] {
    return [...this.resMap.values()];
  }

  /** The lowest level at which the overseer takes an item's points; -1 when there are none. */
  static getResSelLv(itemId: number): number {
    const lowest = this.resMap.get(itemId)?.lvArr[0];
    const chosen = this.getAutoSelectData()[itemId]?.showLv ?? 0;
    // A showLv of 0 or none means no choice. With levels 3 and 5, no choice gives 3 and a choice
    // of 5 gives 5; an item without levels gives -1.
    return lowest === undefined ? -1 : chosen > 0 ? chosen : lowest;
  }
}

function watchMiners(): void {
  MinePto.onMinerLoop();
}

// MINE_INFO_UPDATE is also sent for visited areas, but the counts are read from the player's own
// record and are 0 until it has come.
provideMissions({
  trackers: {
    MineBuyCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.proNum ?? 0),
    MineColletCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.collCount ?? 0),
    MineRobCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.robCount ?? 0),
    MineCollectOrRobCompeteTemplate: Idle,
  },
});

// Goes through the setter, so the red dot follows the mark.
provideMarks({ [CommonTipsConfig.MINE_LOG]: { show: (on) => void (MinePto.logRedFlag = on) } });
