import { SettingExtraConfig } from "#core/catalogues/setting_extra_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import type { NoticeExtra } from "#items/schema";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { type DUNGEON_EVENT_TYPE, DUNGEON_STATE, eventTypeOf, isFight, RequestSource } from "./dungeon_const";
import { boxesHeld, boxIds, canGoUp, canResolve, exploringHours, hasEnergy, layerRow, miscRow } from "./dungeon_rules";
import { backToEntry, closeIfOpen } from "./dungeon_screens";
import type {
  DungeonApplyEntry,
  DungeonBuffEntry,
  dungeonCalls,
  DungeonGiftRecord,
  DungeonHelpTotal,
  DungeonHpStatus,
  DungeonInfo,
  DungeonLogPlayer,
  DungeonLogRecord,
  DungeonOpenTime,
  DungeonScene,
  DungeonSettleInfo,
  DungeonSimpleInfo,
  DungeonTeamBrief,
  DungeonTeamShow,
} from "./schema";
import type { DungeonMiscRow } from "./tables/dungeon_misc";

export { DUNGEON_EVENT_TYPE, DUNGEON_LOG_TYPE, DUNGEON_STATE, DUNGEON_TEAM_LOG_TYPE } from "./dungeon_const";

type Calls = typeof dungeonCalls;

/** What a fight for a teammate has brought; the key tells whether it was won. */
export interface DungeonHelpReward {
  key: string;
  items: RewardEntry[];
  extra: NoticeExtra[];
}

const DAY = 86400;
/** Seconds that the server is given to turn a phase. */
const TURNING = 7;
const [FREE_GIFT, ADVERT_GIFT] = [1, 2];

const now = (): number => ServerClock.serverTime;
const toast = (text: string): void => TipsManager.Instance.showTips(text);
const light = (path: string, on: boolean | undefined): void => RedDotManager.Instance.setRedPointCnt(path, on ? 1 : 0);

/** Has a callback run at the first of these times that is still to come, and `late` seconds after it; else not at all. */
function arm(callback: () => void, times: number[], late = 0): void {
  GlobalSchedule.Instance.unscheduleByRealTime(callback);
  const next = times.find((time) => time > now());
  if (next) GlobalSchedule.Instance.scheduleOnceByRealTime(callback, next - now() + late);
}

/** The team dungeon: its phases, the player's team and way through the layers, logs, settlement and gifts. */
export class DungeonPto {
  static helpReward?: DungeonHelpReward;
  /** 1: fights against monsters are decided without being shown. */
  static skipFight = 0;

  private static _simpleInfo?: DungeonSimpleInfo;
  private static _info?: DungeonInfo;
  private static _openTime?: DungeonOpenTime;
  private static _lastState = -1;
  private static _initInfo = false;
  private static _teamInfos?: DungeonTeamBrief[];
  private static _teamSearchInfos?: DungeonTeamBrief[];
  private static _requestInfos?: DungeonApplyEntry[];
  private static _teamShowInfo?: DungeonTeamShow;
  private static _sceneInfo?: DungeonScene;
  /** The start of the event to which that scene belongs. */
  private static _sceneStart?: number;
  private static _tempSceneInfo?: DungeonScene;
  private static _buffInfos?: DungeonBuffEntry[];
  private static _helpTotalInfo?: DungeonHelpTotal;
  private static _monsterHp?: DungeonHpStatus;
  private static _playerHp?: DungeonHpStatus;
  private static _eventReward?: RewardEntry[];
  private static _dungeonLogInfos?: DungeonLogRecord[];
  private static _playerLogInfos?: DungeonLogRecord[];
  private static _dungeonPlayers = new Map<number, DungeonLogPlayer>();
  private static _personPlayers = new Map<number, DungeonLogPlayer>();
  private static _settleInfo?: DungeonSettleInfo;
  private static _gifts = new Map<number, DungeonGiftRecord>();
  private static _boxKeyMap?: Set<number>;

  /** Each record is absent until the server has sent it, and is kept when the event is over. */
  static get simpleInfo() {
    return this._simpleInfo;
  }
  static get info() {
    return this._info;
  }
  static get openTime() {
    return this._openTime;
  }
  static get teamInfos() {
    return this._teamInfos;
  }
  static get teamSearchInfos() {
    return this._teamSearchInfos;
  }
  static get requestInfos() {
    return this._requestInfos;
  }
  static get teamShowInfo() {
    return this._teamShowInfo;
  }
  static get sceneInfo() {
    return this._sceneInfo;
  }
  static get buffInfos() {
    return this._buffInfos;
  }
  static get helpTotalInfo() {
    return this._helpTotalInfo;
  }
  static get monsterHp() {
    return this._monsterHp;
  }
  static get playerHp() {
    return this._playerHp;
  }
  static get dungeonLogInfos() {
    return this._dungeonLogInfos;
  }
  static get playerLogInfos() {
    return this._playerLogInfos;
  }
  static get dungeonPlayers() {
    return this._dungeonPlayers;
  }
  static get personPlayers() {
    return this._personPlayers;
  }
  static get settleInfo() {
    return this._settleInfo;
  }
  static get gifts() {
    return this._gifts;
  }

  /** The scene as it was before a fight, until the fight's outcome has been shown. */
  static get tempSceneInfo(): DungeonScene | undefined {
    return this._tempSceneInfo;
  }
  static set tempSceneInfo(scene: DungeonScene | undefined) {
    this._tempSceneInfo = scene;
  }

  /** Of the last won fight, until it has been shown. */
  static get eventReward(): RewardEntry[] | undefined {
    return this._eventReward;
  }
  static set eventReward(items: RewardEntry[] | undefined) {
    this._eventReward = items;
  }

  /** The dungeon's rules. */
  static get misc(): DungeonMiscRow {
    return miscRow();
  }

  // --- teams, settlement, ranks and gifts ---------------------------------------------------------------------------

  @c2s() static rpc_server_dungeon_team_request: Send<Calls, "rpc_server_dungeon_team_request">;
  @c2s() static rpc_server_dungeon_team_request_list: Send<Calls, "rpc_server_dungeon_team_request_list">;
  @c2s() static rpc_server_dungeon_team_show: Send<Calls, "rpc_server_dungeon_team_show">;
  @c2s() static rpc_server_dungeon_settle_show: Send<Calls, "rpc_server_dungeon_settle_show">;
  @c2s() static rpc_server_dungeon_gift_info: Send<Calls, "rpc_server_dungeon_gift_info">;
  @c2s() static rpc_server_dungeon_team_create: Send<Calls, "rpc_server_dungeon_team_create">;
  @c2s() static rpc_server_dungeon_team_list: Send<Calls, "rpc_server_dungeon_team_list">;
  @c2s() static rpc_server_dungeon_team_search: Send<Calls, "rpc_server_dungeon_team_search">;
  @c2s() static rpc_server_dungeon_team_revert_request: Send<Calls, "rpc_server_dungeon_team_revert_request">;
  @c2s() static rpc_server_dungeon_team_request_list_op: Send<Calls, "rpc_server_dungeon_team_request_list_op">;
  @c2s() static rpc_server_dungeon_team_kick: Send<Calls, "rpc_server_dungeon_team_kick">;
  @c2s() static rpc_server_dungeon_team_break: Send<Calls, "rpc_server_dungeon_team_break">;
  @c2s() static rpc_server_dungeon_team_leave: Send<Calls, "rpc_server_dungeon_team_leave">;
  @c2s() static rpc_server_dungeon_team_invite: Send<Calls, "rpc_server_dungeon_team_invite">;
  @c2s() static rpc_server_dungeon_player_rank: Send<Calls, "rpc_server_dungeon_player_rank">;
  @c2s() static rpc_server_dungeon_team_rank: Send<Calls, "rpc_server_dungeon_team_rank">;
  @c2s() static rpc_server_dungeon_settle_reward: Send<Calls, "rpc_server_dungeon_settle_reward">;
  @c2s() static rpc_server_dungeon_gift_buy: Send<Calls, "rpc_server_dungeon_gift_buy">;

  static isTeamLeader(): boolean {
    return !!this._info?.teamId && !!this._teamShowInfo && this._teamShowInfo.leaderUid === BasicPto.playerInfo?.uid;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_create(ok: number, teamId: number): void {
    if (!ok) return;
    if (this._info) Object.assign(this._info, { hasCreateTeam: 1, teamId });
    this.checkTeamEmtyRed();
    closeIfOpen(ViewConfig.DUNGEON_TEAM_CREATE);
    void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_CREATE_SUCC, teamId);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_list(teams: DungeonTeamBrief[]): void {
    this._teamInfos = teams;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_INFOS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_search(teams: DungeonTeamBrief[]): void {
    if (!teams.length) toast("请输入有效的队伍id");
    this._teamSearchInfos = teams;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_SEARCH_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request(teamId: number, source: number, result: number): void {
    if (result !== 1) return;
    if (source === RequestSource.CHAT) toast("已发送申请");
    this.markRequest(teamId, 1);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_revert_request(teamId: number, result: number): void {
    if (result === 1) this.markRequest(teamId, 0);
  }

  private static markRequest(teamId: number, isRequest: number): void {
    const mark = (teams: DungeonTeamBrief[] | undefined, event: string): void => {
      const team = teams?.find((brief) => brief.teamId === teamId);
      if (team) team.isRequest = isRequest;
      if (teams) EventManager.Instance.emit(event);
    };
    mark(this._teamInfos, EventConfig.DUNGEON_TEAM_INFOS_UPDATE);
    if (ViewManager.Instance.getView(ViewConfig.DUNGEON_TEAM_SEARCH.viewName))
      mark(this._teamSearchInfos, EventConfig.DUNGEON_TEAM_SEARCH_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request_list(entries: DungeonApplyEntry[]): void {
    this._requestInfos = entries;
    this.checkTeamApplyRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_REQUESET_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request_list_op(uid: number, _op: number, result: number): void {
    if (result !== 1 || !this._requestInfos) return;
    this._requestInfos = this._requestInfos.filter((entry) => entry.uid !== uid);
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_REQUESET_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_show(team: DungeonTeamShow): void {
    this._teamShowInfo = team;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_SHOW_INFO_UPDATE);
  }

  /** The team follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_team_kick(_uid: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_team_be_kick(): void {
    toast("被踢出队伍");
    backToEntry({ noReq: 1 });
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_break(result: number): void {
    if (result === 1) backToEntry({ noReq: 1 });
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_leave(result: number): void {
    if (result === 1) backToEntry();
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_invite(result: number): void {
    if (result === 1) toast("已发送组队邀请");
  }

  @s2c<Calls>()
  static rpc_client_dungeon_settle_show(info: DungeonSettleInfo): void {
    this._settleInfo = info;
    this.checkRewardRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_SETTLE_INFO_UPDATE);
  }

  /** The settlement follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_settle_reward(_kind: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_gift_info(gifts: DungeonGiftRecord[]): void {
    this._gifts = new Map(gifts.map((gift) => [gift.giftIdx, gift]));
    this.checkGiftRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_GIFTS_INFO_UPDATE);
  }

  /** The counts follow by themselves. */
  @s2c<Calls>()
  static rpc_client_dungeon_gift_buy(_result: number): void {}

  // --- the event and its phases -------------------------------------------------------------------------------------

  @c2s() static rpc_server_dungeon_info: Send<Calls, "rpc_server_dungeon_info">;
  @c2s() static rpc_server_dungeon_open_time: Send<Calls, "rpc_server_dungeon_open_time">;

  @s2c<Calls>()
  static rpc_client_dungeon_simple_info(info: DungeonSimpleInfo): void {
    this._simpleInfo = info;
    withClock(this.followWindow, this);
  }

  private static followWindow(): void {
    const info = this._simpleInfo!;
    // The question at a phase's end is lost with a broken line; the window comes again when that is mended.
    const isOutdated = !!this._info && now() > this._info.stateEndTime + TURNING;
    if ((!this._initInfo || isOutdated) && this.isShow()) {
      this._initInfo = true;
      this.rpc_server_dungeon_info();
    }
    if (this.isShow()) this.initEvents();
    // The server may tell of the end before the client's own clock gets there.
    else if (this._info && now() >= info.actEndTime) this.onEndHandler();
    else this.removeEvents();
    EventManager.Instance.emit(EventConfig.DUNGEON_SHOW_UPDATE);
    arm(this.onStartHandler, [info.actStartTime]);
    arm(this.onEndHandler, now() < info.actStartTime ? [] : [info.actEndTime]);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_info(info: DungeonInfo): void {
    const { state, teamId } = info;
    const isNew = state !== this._lastState;
    const hasTurned = isNew && !!this._info;
    if (isNew) this.askForPhase(info);
    this._info = info;
    if (!teamId) this._teamInfos = undefined;
    this._lastState = state;
    this.checkTeamEmtyRed();
    this.checkTeamApplyRed();
    this.checkBoxRed();
    arm(this.reqDungeonInfo, [info.actStartTime, info.stateEndTime], TURNING);
    EventManager.Instance.emit(EventConfig.DUNGEON_INFO_UPDATE);
    if (hasTurned) EventManager.Instance.emit(EventConfig.DUNGEON_STATE_UPDATE);
    if (hasTurned && state === DUNGEON_STATE.REWARD) {
      this.checkLogPersonRed();
      this.checkHelpRed();
      this.checkExploreRed();
    }
    if (isNew) this.updateActTime();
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

  @s2c<Calls>()
  static rpc_client_dungeon_open_time(time: DungeonOpenTime): void {
    this._openTime = time;
  }

  /** True while the dungeon runs for this player. */
  static isShow(): boolean {
    const info = this._simpleInfo;
    return !!info && !Tools.openLock(UnLockConfig.DGTB) && now() >= info.actStartTime && now() < info.actEndTime;
  }

  /** Whether it is one of the day's hours of exploring. */
  static checkActTime(showTip = true): boolean {
    const [start, end] = exploringHours();
    const inside = now() >= start && now() <= end;
    if (!inside && showTip) toast("不在探索时间内");
    return inside;
  }

  static readonly reqDungeonInfo = (): void => this.rpc_server_dungeon_info();

  static readonly onStartHandler = (): void => {
    this.initEvents();
    EventManager.Instance.emit(EventConfig.DUNGEON_SHOW_UPDATE);
    arm(this.onEndHandler, [this._simpleInfo?.actEndTime ?? 0]);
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
      closeIfOpen(view);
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

  /** Has the dots that depend on the hours looked at again a second after these begin or end. */
  static readonly updateActTime = (): void => {
    if (this._info?.state !== DUNGEON_STATE.PLAY) return;
    const [start, end] = exploringHours();
    arm(this.dungeonCallBack, [start, end, start + DAY], 1);
  };

  static readonly dungeonCallBack = (): void => {
    this.checkExploreRed();
    this.checkHelpRed();
    GlobalSchedule.Instance.scheduleOnce(this.updateActTime);
  };

  // --- exploring ----------------------------------------------------------------------------------------------------

  @c2s() static rpc_server_dungeon_user_scene: Send<Calls, "rpc_server_dungeon_user_scene">;
  @c2s() static rpc_server_dungeon_explore: Send<Calls, "rpc_server_dungeon_explore">;
  @c2s() static rpc_server_dungeon_op: Send<Calls, "rpc_server_dungeon_op">;
  @c2s() static rpc_server_dungeon_skip: Send<Calls, "rpc_server_dungeon_skip">;
  @c2s() static rpc_server_dungeon_mark_help: Send<Calls, "rpc_server_dungeon_mark_help">;
  @c2s() static rpc_server_dungeon_help_list: Send<Calls, "rpc_server_dungeon_help_list">;
  @c2s() static rpc_server_dungeon_help: Send<Calls, "rpc_server_dungeon_help">;
  @c2s() static rpc_server_dungeon_up_layer: Send<Calls, "rpc_server_dungeon_up_layer">;
  @c2s() static rpc_server_dungeon_buff_item: Send<Calls, "rpc_server_dungeon_buff_item">;
  @c2s() static rpc_server_dungeon_use_energy_item: Send<Calls, "rpc_server_dungeon_use_energy_item">;

  @s2c<Calls>()
  static rpc_client_dungeon_user_scene(scene: DungeonScene): void {
    // That the next event begins on the first layer is no fall.
    const before = this._sceneStart === this._info?.actStartTime ? this._sceneInfo : undefined;
    if (before && scene.layer < before.layer) toast(`掉落到${layerRow(scene.layer)?.layerName ?? ""}`);
    this._sceneInfo = scene;
    this._sceneStart = this._info?.actStartTime;
    this.checkExploreRed();
    this.checkLogPersonRed();
    this.awaitEnergy();
    EventManager.Instance.emit(EventConfig.DUNGEON_SCENE_INFO_UPDATE);
  }

  /** The new scene follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_explore(_result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_op(result: number): void {
    if (result === 1 && this._sceneInfo && isFight(this._sceneInfo.eventIdx)) this._tempSceneInfo = this._sceneInfo;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_skip(result: number): void {
    if (result) toast("已避开此次战斗");
  }

  @s2c<Calls>()
  static rpc_client_dungeon_mark_help(result: number): void {
    if (result) toast("已向队友发出求助信息");
  }

  @s2c<Calls>()
  static rpc_client_dungeon_help_list(total: DungeonHelpTotal): void {
    this._helpTotalInfo = total;
    this.checkHelpRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_HELP_TOTAL_INFO_UPDATE);
  }

  /** The fight follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_help(_findUid: number, _eventId: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_up_layer(_way: number, ok: number): void {
    if (!ok) return;
    const row = layerRow(this._sceneInfo?.layer ?? 0);
    if (ViewManager.Instance.isOpen(ViewConfig.DUNGEON_NEXT_AREA.viewName)) ViewManager.Instance.closeView(ViewConfig.DUNGEON_NEXT_AREA);
    else if (row) toast(`进入到${row.layerName}`);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_buff_item(entries: DungeonBuffEntry[]): void {
    this._buffInfos = entries;
    EventManager.Instance.emit(EventConfig.DUNGEON_BUFF_ITEM_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_event_monster_hp(id: number, status: string): void {
    this._monsterHp = { id, status };
  }

  @s2c<Calls>()
  static rpc_client_dungeon_event_player_hp(id: number, status: string): void {
    this._playerHp = { id, status };
  }

  static getEnentType(eventIdx: number): DUNGEON_EVENT_TYPE {
    return eventTypeOf(eventIdx);
  }

  /** Exchanges the scenes before and after a fight, if there are two. */
  static swapSceneInfo(clear = false): void {
    if (!this._tempSceneInfo) return;
    [this._sceneInfo, this._tempSceneInfo] = [this._tempSceneInfo, clear ? undefined : this._sceneInfo];
  }

  /** When the player was last asked to leave this layer for the next; 0 for never. */
  static getNextLayerTipsTime(layer: number): number {
    return Number(BasicPto.getSettingExtra(`${SettingExtraConfig.DUNGEON_NEXT_LAYER_TIPS}${layer}`)?.v) || 0;
  }

  static setNextLayerTipsTime(layer: number): void {
    BasicPto.setSettingExtra(`${SettingExtraConfig.DUNGEON_NEXT_LAYER_TIPS}${layer}`, `${now()}`);
  }

  static updateEventReward(items: RewardEntry[]): void {
    this._eventReward = items;
  }

  static updateHelpReward(key: string, items: RewardEntry[], extra: NoticeExtra[]): void {
    this.helpReward = { key, items, extra };
  }

  /** Between two scenes the client counts the energy up itself. */
  private static readonly awaitEnergy = (): void => {
    const scene = this._sceneInfo;
    const { maxEnergy, energyRecoverTime } = this.misc;
    arm(this.updateDungeonEnergy, scene && scene.energy < maxEnergy ? [scene.energyLastRecoverTime + energyRecoverTime] : []);
  };

  static readonly updateDungeonEnergy = (): void => {
    const scene = this._sceneInfo;
    if (scene && ++scene.energy < this.misc.maxEnergy) {
      scene.energyLastRecoverTime = now();
      GlobalSchedule.Instance.scheduleOnce(this.awaitEnergy);
    }
    EventManager.Instance.emit(EventConfig.DUNGEON_SCENE_INFO_UPDATE);
  };

  // --- logs and finds -----------------------------------------------------------------------------------------------

  @c2s() static rpc_server_dungeon_log: Send<Calls, "rpc_server_dungeon_log">;
  @c2s() static rpc_server_dungeon_player_log: Send<Calls, "rpc_server_dungeon_player_log">;
  @c2s() static rpc_server_dungeon_open_box: Send<Calls, "rpc_server_dungeon_open_box">;
  @c2s() static rpc_server_sell_buy: Send<Calls, "rpc_server_sell_buy">;

  @s2c<Calls>()
  static rpc_client_dungeon_log(entries: DungeonLogRecord[], players: DungeonLogPlayer[]): void {
    this._dungeonLogInfos = entries.reverse();
    this._dungeonPlayers = new Map(players.map((player) => [player.uid, player]));
    EventManager.Instance.emit(EventConfig.DUNGEON_LOG_UPDATE, entries);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_player_log(entries: DungeonLogRecord[], players: DungeonLogPlayer[]): void {
    this._playerLogInfos = entries.reverse();
    this._personPlayers = new Map(players.map((player) => [player.uid, player]));
    EventManager.Instance.emit(EventConfig.DUNGEON_PLAYER_LOG_UPDATE, entries);
  }

  static readPersonLog(): void {
    if (this._sceneInfo) this._sceneInfo.logRed = 0;
    this.checkLogPersonRed();
  }

  // --- red dots -----------------------------------------------------------------------------------------------------

  private static isIn(state: DUNGEON_STATE): boolean {
    return this.isShow() && this._info?.state === state;
  }

  /** The scene, while the dungeon is being explored. */
  private static get played(): DungeonScene | undefined {
    return this.isIn(DUNGEON_STATE.PLAY) ? this._sceneInfo : undefined;
  }

  static checkTeamEmtyRed(): void {
    light(RedDotConfig.DUNGEON_TEAM_EMPTY, this.isIn(DUNGEON_STATE.TEAM) && !this._info?.teamId);
  }

  static checkTeamApplyRed(): void {
    light(RedDotConfig.DUNGEON_TEAM_APPLY, this.isIn(DUNGEON_STATE.TEAM) && this._requestInfos?.some(({ isView }) => !isView));
  }

  static checkExploreRed(): void {
    this.checkExploreDoRed();
    this.checkExploreEventingRed();
    this.checkNextLayerRed();
  }

  static checkExploreDoRed(): void {
    const scene = this.played;
    light(RedDotConfig.DUNGEON_EXPLORE_DO, scene && !scene.eventId && this.checkActTime(false) && hasEnergy(scene));
  }

  static checkExploreEventingRed(): void {
    const scene = this.played;
    light(RedDotConfig.DUNGEON_EXPLORE_EVENTING, scene && scene.eventId > 0 && canResolve(scene, this.checkActTime(false)));
  }

  static checkNextLayerRed(): void {
    const scene = this.played;
    light(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER, scene && !scene.eventId && this.checkActTime(false) && canGoUp(scene));
  }

  static checkHelpRed(): void {
    const total = this._helpTotalInfo;
    const calls = this.isIn(DUNGEON_STATE.PLAY) && this.checkActTime(false) && total && total.helpTimes > 0 ? total.infos : [];
    const canHelp = calls.some((call) => call.helpCdEndTime <= now() && call.findUid !== BasicPto.playerInfo?.uid && !call.fightName);
    light(RedDotConfig.DUNGEON_EXPLORE_HELP, canHelp);
    arm(this.onHelpRedCallBack, canHelp ? [] : calls.map((call) => call.helpCdEndTime).sort((a, b) => a - b), 1);
  }

  static readonly onHelpRedCallBack = (): void => this.checkHelpRed();

  static checkLogPersonRed(): void {
    light(RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON, this.played?.logRed === 1);
  }

  /** Nothing in the team's log asks to be read. */
  static checkLogTeamRed(): void {
    light(RedDotConfig.DUNGEON_EXPLORE_LOG_TEAM, false);
  }

  static checkBoxRed(): void {
    const opens = (id: number): boolean => boxesHeld(this._info, id) > 0 && ItemPto.getItemCounts(this.misc.boxKey[id] ?? 0) > 0;
    light(RedDotConfig.DUNGEON_BOX, this.isShow() && boxIds().some(opens));
  }

  static checkGiftRed(): void {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_GIFT) ?? {});
    const isLeft = rows.some(
      ([id, { type, buyTimes }]) =>
        (type === FREE_GIFT || (type === ADVERT_GIFT && ClientConfig.isSupportAds)) &&
        (buyTimes === -1 || (this._gifts.get(Number(id))?.buyCount ?? 0) < buyTimes),
    );
    light(RedDotConfig.DUNGEON_GIFT, this.isShow() && isLeft);
  }

  static checkRewardRed(): void {
    const settled = this.isIn(DUNGEON_STATE.REWARD) ? this._settleInfo : undefined;
    light(RedDotConfig.DUNGEON_REWARD_PERSON, settled && settled.userRank > 0 && !settled.isUserReward);
    light(RedDotConfig.DUNGEON_REWARD_TEAM, settled && settled.teamRank > 0 && !settled.isTeamReward);
  }

  static isBoxKey(itemId: number): boolean {
    return (this._boxKeyMap ??= new Set(Object.values(this.misc.boxKey))).has(itemId);
  }

  /** Keys and passes that come by other ways than the dungeon's own; they never put a dot out. */
  static updateItemIncrease(ids: number[]): void {
    const dots = RedDotManager.Instance;
    if (!dots.isRedDot(RedDotConfig.DUNGEON_BOX) && ids.some((id) => this.isBoxKey(id))) this.checkBoxRed();
    const passes = layerRow(this._sceneInfo?.layer ?? 0)?.upLayerItem ?? {};
    if (!dots.isRedDot(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER) && ids.some((id) => id in passes)) this.checkNextLayerRed();
  }
}
