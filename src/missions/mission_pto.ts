import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { UnLockData } from "#core/data/unlock_data";
import { provideFacts } from "#core/data/facts";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { LordPto } from "#player/lord/lord_pto";
import { Mission_Type, MissionConst } from "./mission_const";
import { MissionObj } from "./mission_obj";
import type { missionCalls, MissionRecord } from "./schema";

type Calls = typeof missionCalls;

/** The player's missions. */
export class MissionPto {
  /** How far the player has come in the chain of main missions; 0 until the server says. */
  static mainId = 0;
  private static readonly missions = new Map<string, MissionObj>();

  @c2s() static rpc_server_mission_complete: Send<Calls, "rpc_server_mission_complete">;

  /** Adds missions and brings known ones up to date; those that the list leaves out stay. */
  @s2c<Calls>()
  static rpc_client_mission_list(missions: MissionRecord[], mainIndex: number): void {
    this.mainId = mainIndex;
    UnLockData.announce("unlockMission");
    for (const mission of missions) this.updateMission(mission);
    EventManager.Instance.emit(EventConfig.MISSION_UPDATE, missions);
    this.checkCollectMissionRed();
  }

  private static updateMission(record: MissionRecord): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_MISSION, record.id);
    const known = this.missions.get(record.id);
    if (!row) console.error(`任务配置表没有配 id：${record.id}`);
    else if (known) known.data = record;
    else this.missions.set(record.id, new MissionObj(record, row));
  }

  @s2c<Calls>()
  static rpc_client_mission_complete(done: string[], failed: string[]): void {
    for (const id of done) {
      const mission = this.getMissionObj(id);
      if (mission) mission.data.state = MissionConst.STATE_COMPLETED;
    }
    if (done.length) {
      this.checkCollectMissionRed();
      EventManager.Instance.emit(EventConfig.MISSION_COMPLETE, done);
    }
    for (const id of failed) TipsManager.Instance.showTips(`${id} 领取失败`);
  }

  static getMainTaskTabel(index: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_MAIN_MISSION_CONFIG, index);
  }

  /** The current mission of the main line. */
  static getMainTask(): MissionObj | undefined {
    return this.missions.get(this.getMainTaskTabel(this.mainId)?.mid ?? "");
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

  static getMissionObj(id: string): MissionObj | undefined {
    return this.missions.get(id);
  }

  static getMissionList(type: number): MissionObj[] {
    return [...this.missions.values()].filter((mission) => mission.type === type);
  }

  /** Takes rewards. Outside the main line and the opening event one mission stands for all of its kind that are done. */
  static sendMissionComplete(missions: readonly MissionObj[]): void {
    const [first] = missions;
    if (!first) return;
    const single = first.type === Mission_Type.MAIN_TASK || first.type === Mission_Type.ZHZS_TASK;
    const claimed = single ? missions : this.getMissionList(first.type).filter((mission) => mission.isCanReceive);
    this.rpc_server_mission_complete(claimed.map(({ id }) => id));
  }

  /** Shows whether a task of the lord's rank can be claimed, and whether the lord can rise. */
  static checkCollectMissionRed(): void {
    const claimable = this.getMissionList(Mission_Type.ZHUGONG_TASK).some((mission) => mission.isCanReceive);
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.ZHUGONG_TASK, claimable ? 1 : 0);
    LordPto.updateRed();
  }

  /** Shows whether a task of the legion's boss can be claimed; there are none yet. */
  static updateTaskRed(): void {
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_BOSS_ACHIEVE, 0);
  }
}

provideFacts({ mainMission: () => MissionPto.mainId });
