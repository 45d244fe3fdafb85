import { provideFacts } from "#core/data/facts";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { UnLockData } from "#core/data/unlock_data";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { claimableChests } from "#families/score_chests";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { Mission_Type, MissionConst } from "./mission_const";
import { MissionObj } from "./mission_obj";
import { MissionUtils } from "./mission_utils";
import { provideMissions, roomMissions } from "./room_missions";
import type { MissionActiveInfo, missionCalls, MissionCountInfo, MissionRecord } from "./schema";
import { counts, follows, Idle, ofKey } from "./trackers/kinds";

type Calls = typeof missionCalls;

const { RCRW, ZCRW } = UnLockConfig;
const isAnyTaskListLocked = (): boolean => !!(Tools.openLock(RCRW) || Tools.openLock(ZCRW));
/** Does the room of these missions say that they run now? */
const isRunning = (type: Mission_Type): boolean => roomMissions.running[type]?.() ?? true;

/** The player's missions of every feature, their scores and their red dots. */
export class MissionPto {
  /** How far the player has come in the chain of main missions; 0 until the server says. */
  static mainId = 0;
  /** By type, then by id in the order of arrival. */
  private static readonly _missionDic = new Map<number, Map<string, MissionObj>>();
  private static _infoList: MissionActiveInfo[] = [];
  private static _countList: MissionCountInfo[] = [];
  private static _initEvent = false;

  @c2s() static rpc_server_mission_complete: Send<Calls, "rpc_server_mission_complete">;
  @c2s() static rpc_server_mission_active_reward: Send<Calls, "rpc_server_mission_active_reward">;
  @c2s() static rpc_server_mission_set_data: Send<Calls, "rpc_server_mission_set_data">;
  @c2s() static rpc_server_spec_mission_list: Send<Calls, "rpc_server_spec_mission_list">;

  /** Adds missions and brings known ones up to date; those that the list leaves out stay. */
  @s2c<Calls>()
  static rpc_client_mission_list(missions: MissionRecord[], mainIndex: number): void {
    this.mainId = mainIndex;
    this._mainIdUpdate();
    for (const mission of missions) this.updateMission(mission);
    EventManager.Instance.emit(EventConfig.MISSION_UPDATE, missions);
    if (!this._initEvent) {
      this._initEvent = true;
      EventManager.Instance.on(EventConfig.MISSION_ACHIEVE, this.updateAchive, this);
      if (isAnyTaskListLocked()) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
    }
    for (const check of [...this.redChecks.values(), ...Object.values(roomMissions.dots)]) check();
  }

  /** All missions of a type, in place of its former ones. */
  @s2c<Calls>()
  static rpc_client_mission_extern_list(type: number, missions: MissionRecord[], mainIndex: number): void {
    this.mainId = mainIndex;
    for (const former of this.getMissionList(type)) former.dropTracker();
    this._missionDic.set(type, new Map());
    for (const mission of missions) this.updateMission(mission);
    EventManager.Instance.emit(EventConfig.MISSION_UPDATE, missions);
    EventManager.Instance.emit(EventConfig.MISSION_ACTIVITY_UPDATE, type);
    if (type === Mission_Type.MAIN_TASK) this._mainIdUpdate();
    else this.updateDots(type);
  }

  private static updateMission(record: MissionRecord): void {
    const row = MissionUtils.getRow(record.id);
    if (!row) return;
    const missions = this._missionDic.get(row.type) ?? new Map<string, MissionObj>();
    const mission = missions.get(record.id) ?? new MissionObj(record, row);
    this._missionDic.set(row.type, missions.set(record.id, mission));
    mission.updateData(record);
    if (row.type === Mission_Type.MAIN_TASK) EventManager.Instance.emit(EventConfig.TASK_MAIN_UPDATE);
  }

  private static _mainIdUpdate(): void {
    UnLockData.announce("unlockMission");
  }

  @s2c<Calls>()
  static rpc_client_mission_complete(done: string[], failed: string[]): void {
    const claimed = done.flatMap((id) => this.getMissionObj(id) ?? []);
    for (const mission of claimed) {
      mission.dropTracker();
      mission.setState(MissionConst.STATE_COMPLETED);
      // The next one of the main line comes with a later list.
      if (mission.type === Mission_Type.MAIN_TASK) this._missionDic.get(mission.type)!.delete(mission.id);
    }
    for (const type of new Set(claimed.map((mission) => mission.type))) this.updateDots(type);
    if (done.length) EventManager.Instance.emit(EventConfig.MISSION_COMPLETE, done);
    for (const id of failed) TipsManager.Instance.showTips(`${escapeRichText(id)} 领取失败`);
  }

  @s2c<Calls>()
  static rpc_client_mission_active_info(infos: MissionActiveInfo[]): void {
    this._infoList = infos;
    EventManager.Instance.emit(EventConfig.MISSION_UPDATE_SCORE);
    this.checkDailyRed();
    this.checkWeekRed();
    this.updateDots(Mission_Type.ZHZS_TASK);
  }

  @s2c<Calls>()
  static rpc_client_mission_complete_count(counts: MissionCountInfo[]): void {
    this._countList = counts;
    EventManager.Instance.emit(EventConfig.MISSION_CNT_MISSION);
  }

  // The lists tell all that these two do.
  @s2c<Calls>() static rpc_client_mission_set_data(): void {}
  @s2c<Calls>() static rpc_client_mission_main_mission(): void {}

  /** Takes rewards. Outside the main line and the opening event one mission stands for all of its kind that are done. */
  static sendMissionComplete(missions: readonly MissionObj[]): void {
    const [first] = missions;
    if (!first) return;
    const single = first.type === Mission_Type.MAIN_TASK || first.type === Mission_Type.ZHZS_TASK;
    const claimed = single ? missions : this.getMissionList(first.type).filter((mission) => mission.isCanReceive);
    this.rpc_server_mission_complete(claimed.map(({ id }) => id));
  }

  // --- questions ----------------------------------------------------------------------------------------------------

  /** A new list, which the caller may sort. */
  static getMissionList(type: number): MissionObj[] {
    return [...(this._missionDic.get(type)?.values() ?? [])];
  }

  static getMissionObj(id: string): MissionObj | undefined {
    const row = MissionUtils.getRow(id);
    return row && this._missionDic.get(row.type)?.get(id);
  }

  /** The score of a type; nothing until the server has sent it. */
  static getInfos(type: number): MissionActiveInfo | undefined {
    return this._infoList.find((info) => info.type === type);
  }

  /** What the chests of a score hold, by the score that opens each. */
  static getChests({ type, grade }: MissionActiveInfo): Record<number, RewardMap> {
    const byLevel = TableManager.Instance.getTable(TableConfig.INFO_MISSION_MISC, type)?.target_reward;
    return Tools.getFloorValue(grade, byLevel) ?? {};
  }

  /** The thresholds of the chests that can be opened now, ascending. */
  static getClaimableChests(info: MissionActiveInfo): number[] {
    return claimableChests(Object.keys(this.getChests(info)).map(Number), info);
  }

  static getCountList(type: number): MissionCountInfo | undefined {
    return this._countList.find((info) => info.type === type);
  }

  static getMainTaskTabel(index: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_MAIN_MISSION_CONFIG, index);
  }

  /** The current mission of the main line. */
  static getMainTask(): MissionObj | undefined {
    return this._missionDic.get(Mission_Type.MAIN_TASK)?.get(this.getMainTaskTabel(this.mainId)?.mid ?? "");
  }

  /** What the main screen reminds the player of: the main line, else the first open task of the day or the week. */
  static getMainPanelTask(): MissionObj | undefined {
    const open = (mission: MissionObj | undefined): boolean => !!mission && !mission.isCompleted();
    const main = this.getMainTask();
    if (open(main)) return main;
    const lists = [Mission_Type.DAILY_TASK, Mission_Type.WEEK_TASK].map((type) => this.getMissionList(type).sort(this.doSort));
    return lists.flat().find(open);
  }

  /** The order of lists: open ones first, of these the ones that can be claimed. */
  static readonly doSort = (a: MissionObj, b: MissionObj): number =>
    Number(a.isCompleted()) - Number(b.isCompleted()) ||
    Number(b.isCanReceive) - Number(a.isCanReceive) ||
    a.getConfig().sort - b.getConfig().sort;

  // --- red dots -----------------------------------------------------------------------------------------------------

  /** What sets the dots of each type, in the order in which all are run; those of other types are their rooms' own. */
  private static readonly redChecks = new Map<number, () => void>([
    [Mission_Type.DAILY_TASK, MissionPto.checkDailyRed],
    [Mission_Type.WEEK_TASK, MissionPto.checkWeekRed],
    [Mission_Type.LEGION_TASK, MissionPto.checkLegionMissionRed],
    [Mission_Type.GUY_HUNT_TASK, MissionPto.checkGuyHuntMissionRed],
    [Mission_Type.TREA_HUNT_TASK, MissionPto.checkTreaHuntMissionRed],
    [Mission_Type.WAR_SIMULATE_TASK, MissionPto.checkWarSimMissionRed],
    [Mission_Type.MILLION_FORGE_TASK, MissionPto.checkMillionForgeMissionRed],
    [Mission_Type.GUY_HUNT_ACTIVE_TASK, MissionPto.checkGuyHuntActiveMissionRed],
    [Mission_Type.TREA_HUNT_ACTIVE_TASK, MissionPto.checkTreaHuntActiveMissionRed],
    [Mission_Type.WAR_SIMULATE_ACTIVE_TASK, MissionPto.checkWarSimActiveMissionRed],
    [Mission_Type.ACT_TALENT_TASK, MissionPto.checkActTalentMissionRed],
    [Mission_Type.ACT_HORSE_TASK, MissionPto.checkActHorseMissionRed],
    [Mission_Type.ACT_HORSE_CHALLENGE_TASK, MissionPto.checkActHorseChallengeMissionRed],
    [Mission_Type.FENGJIN_TASK, MissionPto.checkActFengjinMissionRed],
    [Mission_Type.ACT_TKT_TASK, MissionPto.checkActTktMissionRed],
    [Mission_Type.ZHUGONG_TASK, MissionPto.checkCollectMissionRed],
    [Mission_Type.PJZJ_TASK, MissionPto.checkPjzjMissionRed],
    [Mission_Type.BHHM_MISSIPN, MissionPto.checkBhhmMissionRed],
    [Mission_Type.LEGION_BOSS, MissionPto.updateTaskRed],
  ]);

  private static updateDots(type: Mission_Type): void {
    (this.redChecks.get(type) ?? roomMissions.dots[type])?.();
  }

  private static updateAchive(_id: string, type: number): void {
    this.updateDots(type);
  }

  private static funcOpen(code: string): void {
    if (code !== RCRW && code !== ZCRW) return;
    this.checkDailyRed();
    this.checkWeekRed();
    if (!isAnyTaskListLocked()) EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
  }

  /** Can a mission of the type be claimed? */
  static checkMissionRed(type: number): boolean {
    return this.getMissionList(type).some((mission) => mission.isCanReceive);
  }

  /** Can a chest of the type be opened? */
  static checkScoreRed(type: number): boolean {
    const info = this.getInfos(type);
    return !!info && this.getClaimableChests(info).length > 0;
  }

  static checkDailyRed(): void {
    if (Tools.openLock(RCRW)) return;
    setDot(RedDotConfig.TASK_DAILY_SCORE, MissionPto.checkScoreRed(Mission_Type.DAILY_TASK));
    setDot(RedDotConfig.TASK_DAILY_MISSION, MissionPto.checkMissionRed(Mission_Type.DAILY_TASK));
  }
  static checkWeekRed(): void {
    if (Tools.openLock(ZCRW)) return;
    setDot(RedDotConfig.TASK_WEEK_SCORE, MissionPto.checkScoreRed(Mission_Type.WEEK_TASK));
    setDot(RedDotConfig.TASK_WEEK_MISSION, MissionPto.checkMissionRed(Mission_Type.WEEK_TASK));
  }
  static checkLegionMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.LEGION_MISSION_RECEIVE, Mission_Type.LEGION_TASK);
  }
  static checkGuyHuntMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.GUY_HUNT_CHALLENGE, Mission_Type.GUY_HUNT_TASK);
  }
  static checkTreaHuntMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.TREA_HUNT_CHALLENGE, Mission_Type.TREA_HUNT_TASK);
  }
  static checkWarSimMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.WAR_SIM_CHALLENGE, Mission_Type.WAR_SIMULATE_TASK);
  }
  static checkMillionForgeMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.MILLION_FORGE_CHALLENGE, Mission_Type.MILLION_FORGE_TASK);
  }
  static checkGuyHuntActiveMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.GUY_HUNT_ACTIVE_MISSION, Mission_Type.GUY_HUNT_ACTIVE_TASK);
  }
  static checkTreaHuntActiveMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.TREA_HUNT_ACTIVE_MISSION, Mission_Type.TREA_HUNT_ACTIVE_TASK);
  }
  static checkWarSimActiveMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.WAR_SIM_ACTIVE_MISSION, Mission_Type.WAR_SIMULATE_ACTIVE_TASK);
  }
  static checkActTalentMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.ACT_TALENT_MISSION, Mission_Type.ACT_TALENT_TASK);
  }
  static checkActHorseMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.ACT_HORSE_MISSION, Mission_Type.ACT_HORSE_TASK);
  }
  static checkActHorseChallengeMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.ACT_HORSE_CHALLENGE, Mission_Type.ACT_HORSE_CHALLENGE_TASK);
  }
  static checkActFengjinMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.FENGJIN_TASK, Mission_Type.FENGJIN_TASK);
  }
  static checkActTktMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.ACT_TKT_MISSION, Mission_Type.ACT_TKT_TASK);
  }
  static checkCollectMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.ZHUGONG_TASK, Mission_Type.ZHUGONG_TASK);
    roomMissions.dots[Mission_Type.ZHUGONG_TASK]?.();
  }
  static checkPjzjMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.PJZJ_MISSION, Mission_Type.PJZJ_TASK);
  }
  static checkBhhmMissionRed(): void {
    MissionPto.showClaimable(RedDotConfig.LEGION_BHHM_MISSION, Mission_Type.BHHM_MISSIPN);
  }

  /** Shows whether an achievement against the legion's boss can be claimed, once the boss can be fought. */
  static updateTaskRed(): void {
    const { taskList = [] } = TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS_MISC, 1) ?? {};
    const canClaim = (id: string): boolean => !!MissionPto.getMissionObj(id)?.isCanReceive;
    setDot(RedDotConfig.LEGION_BOSS_ACHIEVE, isRunning(Mission_Type.LEGION_BOSS) && taskList.some(canClaim));
  }

  /** Shows whether missions of a type can be claimed, while they run. */
  private static showClaimable(dot: string, type: Mission_Type): void {
    setDot(dot, isRunning(type) && MissionPto.checkMissionRed(type));
  }
}

provideFacts({ mainMission: () => MissionPto.mainId });

provideMissions({
  trackers: {
    DailyMissionCompeteCntTemplate: follows(
      EventConfig.MISSION_CNT_MISSION,
      (mission) => MissionPto.getCountList(mission.getKey())?.count ?? 0,
    ),
    // Battles of any room, and logins.
    FightCountsTemplate: counts(EventConfig.BATTLE_END_NORMAL_MISSION, ofKey),
    LoginCntTemplate: Idle,
  },
});
