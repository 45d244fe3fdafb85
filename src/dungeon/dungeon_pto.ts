import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { s2c } from "#net/decorators";
import { joined } from "#net/joined";
import { arm } from "./arm";
import { DUNGEON_STATE } from "./dungeon_const";
import { DungeonPhasePto } from "./dungeon_phase_pto";
import { exploringHours, layerRow } from "./dungeon_rules";
import { backToEntry, isOpen } from "./dungeon_screens";
import { DungeonExplorePto } from "./explore/dungeon_explore_pto";
import { DungeonFindsPto } from "./finds/dungeon_finds_pto";
import { DungeonGiftPto } from "./gifts/dungeon_gift_pto";
import { DungeonLogPto } from "./log/dungeon_log_pto";
import type { dungeonCalls, DungeonInfo, DungeonSimpleInfo } from "./schema";
import { DungeonSettlePto } from "./standings/dungeon_settle_pto";
import { DungeonTeamPto } from "./team/dungeon_team_pto";

export { DUNGEON_EVENT_TYPE, DUNGEON_LOG_TYPE, DUNGEON_STATE, DUNGEON_TEAM_LOG_TYPE } from "./dungeon_const";

type Calls = typeof dungeonCalls;

const DAY = 86400;
/** Seconds that the server is given to turn a phase. */
const TURNING = 7;

/** What nobody can do any more once the teams stand. */
const FORMING = [
  ViewConfig.DUNGEON_TEAM_APPLY,
  ViewConfig.DUNGEON_TEAM_CREATE,
  ViewConfig.DUNGEON_TEAM_LIST,
  ViewConfig.DUNGEON_TEAM_SEARCH,
];

const now = (): number => ServerClock.serverTime;

/**
 * The team dungeon, as its screens and the other rooms know it: follows the event through its phases, and offers all that
 * its parts keep. Each record is absent until the server has sent it, and is kept when the event is over.
 */
export class DungeonPto extends joined(
  DungeonPhasePto,
  DungeonTeamPto,
  DungeonExplorePto,
  DungeonLogPto,
  DungeonFindsPto,
  DungeonSettlePto,
  DungeonGiftPto,
) {
  private static _lastState = -1;
  private static _initInfo = false;
  private static _boxKeyMap?: Set<number>;

  @s2c<Calls>()
  static rpc_client_dungeon_simple_info(info: DungeonSimpleInfo): void {
    this.simpleInfo = info;
    withClock(this.followWindow, this);
  }

  private static followWindow(): void {
    const info = this.simpleInfo!;
    // The question at a phase's end is lost with a broken line; the window comes again when that is mended.
    const isOutdated = !!this.info && now() > this.info.stateEndTime + TURNING;
    if ((!this._initInfo || isOutdated) && this.isShow()) {
      this._initInfo = true;
      this.rpc_server_dungeon_info();
    }
    if (this.isShow()) {
      this.initEvents();
      // The info may have come first.
      if (this.info) this.checkInfoReds();
    }
    // The server may tell of the end before the client's own clock gets there.
    else if (this.info && now() >= info.actEndTime) this.onEndHandler();
    else this.removeEvents();
    EventManager.Instance.emit(EventConfig.DUNGEON_SHOW_UPDATE);
    arm(this.onStartHandler, [info.actStartTime]);
    arm(this.onEndHandler, now() < info.actStartTime ? [] : [info.actEndTime]);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_info(info: DungeonInfo): void {
    const { state, teamId } = info;
    const isNew = state !== this._lastState;
    const hasTurned = isNew && !!this.info;
    // Whoever has asked to join may be anywhere by now; the list tells it itself.
    if (state === DUNGEON_STATE.TEAM && teamId && this.info?.teamId === 0) {
      if (!isOpen(ViewConfig.DUNGEON_TEAM_LIST)) TipsManager.Instance.showTips(`加入ID${teamId}队伍`);
      ViewManager.Instance.closeIfOpen(ViewConfig.DUNGEON_TEAM_TIPS);
    }
    if (isNew) this.askForPhase(info);
    this.info = info;
    if (!teamId) {
      this.dropTeamInfos();
      // The team may have ended while the line was down.
      if (this.isShow()) backToEntry({ noReq: 1 });
    }
    this._lastState = state;
    this.checkInfoReds();
    arm(this.reqDungeonInfo, [info.actStartTime, info.stateEndTime], TURNING);
    EventManager.Instance.emit(EventConfig.DUNGEON_INFO_UPDATE);
    if (hasTurned) EventManager.Instance.emit(EventConfig.DUNGEON_STATE_UPDATE);
    if (hasTurned && state !== DUNGEON_STATE.TEAM) for (const view of FORMING) ViewManager.Instance.closeIfOpen(view);
    if (hasTurned && state === DUNGEON_STATE.REWARD) {
      this.checkLogPersonRed();
      this.checkHelpRed();
      this.checkExploreRed();
    }
    if (isNew) this.updateActTime();
  }

  private static checkInfoReds(): void {
    this.checkTeamEmtyRed();
    this.checkTeamApplyRed();
    this.checkBoxRed();
  }

  private static askForPhase({ state, teamId }: DungeonInfo): void {
    if (state === DUNGEON_STATE.TEAM && teamId > 0) this.rpc_server_dungeon_team_request_list(0);
    if (state === DUNGEON_STATE.PLAY) {
      this.rpc_server_dungeon_user_scene();
      this.rpc_server_dungeon_help_list();
    }
    if (state === DUNGEON_STATE.REWARD) this.rpc_server_dungeon_settle_show();
    // The day's own question comes too early for a dungeon that opens on it.
    if (this._lastState === -1 || state === DUNGEON_STATE.TEAM) this.rpc_server_dungeon_gift_info();
  }

  static readonly reqDungeonInfo = (): void => this.rpc_server_dungeon_info();

  static readonly onStartHandler = (): void => {
    this.initEvents();
    EventManager.Instance.emit(EventConfig.DUNGEON_SHOW_UPDATE);
    arm(this.onEndHandler, [this.simpleInfo?.actEndTime ?? 0]);
  };

  static readonly onEndHandler = (): void => {
    this.removeEvents();
    EventManager.Instance.emit(EventConfig.DUNGEON_SHOW_UPDATE);
    this.checkRewardRed();
    this.checkBoxRed();
    this.checkTeamApplyRed();
    this.checkTeamEmtyRed();
    this.checkExploreRed();
    this.checkLogPersonRed();
    this.checkHelpRed();
    this.checkGiftRed();
    for (const view of [
      ViewConfig.DUNGEON_VIEW,
      ViewConfig.DUNGEON_EXPLORE,
      ViewConfig.DUNGEON_TEAM,
      ViewConfig.DUNGEON_REWARD,
      ViewConfig.DUNGEON_RANK,
      ViewConfig.DUNGEON_GIFT,
      ViewConfig.DUNGEON_INTELLIGENCE,
      ViewConfig.DUNGEON_BOX,
      ViewConfig.DUNGEON_MAP,
      ViewConfig.DUNGEON_ATTR,
    ])
      ViewManager.Instance.closeIfOpen(view);
  };

  /** Has the dots that depend on the hours looked at again a second after these begin or end. */
  static readonly updateActTime = (): void => {
    if (this.info?.state !== DUNGEON_STATE.PLAY) return;
    const [start, end] = exploringHours();
    arm(this.dungeonCallBack, [start, end, start + DAY], 1);
  };

  static readonly dungeonCallBack = (): void => {
    this.checkExploreRed();
    this.checkHelpRed();
    GlobalSchedule.Instance.scheduleOnce(this.updateActTime);
  };

  static initEvents(): void {
    const events = EventManager.Instance;
    events.removeAll(this);
    events.on(EventConfig.DUNGEON_EVENT_REWARD_UPDATE, this.updateEventReward, this);
    events.on(EventConfig.DUNGEON_HELP_REWARD_UPDATE, this.updateHelpReward, this);
    events.on(EventConfig.ITEM_INCREASE, this.updateItemIncrease, this);
  }

  static removeEvents(): void {
    this._boxKeyMap = undefined;
    EventManager.Instance.removeAll(this);
  }

  static isBoxKey(itemId: number): boolean {
    return (this._boxKeyMap ??= new Set(Object.values(this.misc.boxKey))).has(itemId);
  }

  /** Keys and passes that come by other ways than the dungeon's own; they never put a dot out. */
  static updateItemIncrease(ids: number[]): void {
    const dots = RedDotManager.Instance;
    if (!dots.isRedDot(RedDotConfig.DUNGEON_BOX) && ids.some((id) => this.isBoxKey(id))) this.checkBoxRed();
    const passes = layerRow(this.sceneInfo?.layer ?? 0)?.upLayerItem ?? {};
    if (!dots.isRedDot(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER) && ids.some((id) => id in passes)) this.checkNextLayerRed();
  }
}
