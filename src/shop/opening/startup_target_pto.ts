import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { claimableChests } from "#families/score_chests";
import type { Score } from "#families/score_chests";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { startupTargetCalls, StartupTargetInfo } from "./schema";

type Calls = typeof startupTargetCalls;

export const dotOfDay = (day: number): string => `${RedDotConfig.ACTIVITY_ZHZS_TASK}|${day}`;

/** Can one of these missions be claimed? Those that the player lacks are logged after `complaint`. */
function canClaimAny(ids: readonly string[], complaint: string): boolean {
  const missions = ids.map((id) => MissionPto.getMissionObj(id) ?? console.warn(`${complaint}${id}`));
  return missions.some((mission) => mission?.canGet());
}

/** The opening event: tasks by the day, missions of power, and gifts. */
export class StartupTargetPto {
  /** Null until the server has said. */
  static startUpInfo: StartupTargetInfo | null = null;

  @c2s() static rpc_server_startup_target_draw_gift: Send<Calls, "rpc_server_startup_target_draw_gift">;

  @s2c<Calls>()
  static rpc_client_startup_target_info(info: StartupTargetInfo): void {
    this.startUpInfo = info;
    withClock(this.updateRed, this);
    EventManager.Instance.emit(EventConfig.START_UP_UPDATE);
  }

  /** The event's rules: the item that stands for its score. */
  static get miscTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_STARTUP_MISC, 1);
  }
  static getTaskTabel(day: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TASK_ACTIVITY, day);
  }
  static getWarTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_WAR_TASK, 1);
  }
  static getGiftTabel(giftId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_GIFT_TASK, giftId);
  }

  static get days(): number[] {
    return Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_TASK_ACTIVITY) ?? {}).map(Number);
  }

  /** In the order of the list. */
  static get giftIds(): string[] {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_GIFT_TASK) ?? {});
    return rows.sort(([, a], [, b]) => a.sort - b.sort).map(([id]) => id);
  }

  /** What the score boxes hold, by threshold. */
  static get boxes(): Record<number, RewardMap> {
    return TableManager.Instance.getTable(TableConfig.INFO_MISSION_MISC, Mission_Type.ZHZS_TASK)?.target_reward[1] ?? {};
  }

  static get score(): Score {
    return MissionPto.getInfos(Mission_Type.ZHZS_TASK) ?? { value: 0, took: [] };
  }

  static get claimableBoxes(): number[] {
    return claimableChests(Object.keys(this.boxes).map(Number), this.score);
  }

  static isDayOpen(day: number): boolean {
    return day <= (this.startUpInfo?.dayno ?? 0);
  }

  static getGiftBuyNum(giftId: string): number {
    return this.startUpInfo?.giftList.find((gift) => gift.giftId === giftId)?.curBought ?? 0;
  }

  /** Otherwise the dots stay as they are. */
  private static get isRunning(): boolean {
    const { serverTime } = ServerClock;
    const inTime = serverTime > 0 && serverTime < (this.startUpInfo?.finishTick ?? 0);
    return ClientConfig.isSupportPayment && inTime && !Tools.openLock(UnLockConfig.ZHZS);
  }

  /** Sets all dots of the event: what was done before it opened can be claimed at once. */
  static updateRed(): void {
    if (!this.isRunning) return;
    const isFreeAndLeft = (id: string): boolean => {
      const { freeReward, buyLimit } = this.getGiftTabel(id)!;
      return !!freeReward && this.getGiftBuyNum(id) < buyLimit;
    };
    setDot(RedDotConfig.ACTIVITY_ZHZS_GIFT, this.giftIds.some(isFreeAndLeft));
    this.updateTaskRed();
    this.updateWarRed();
  }

  static updateTaskRed(): void {
    if (!this.isRunning) return;
    setDot(RedDotConfig.ACTIVITY_ZHZS_TASK_SCORE, this.claimableBoxes.length > 0);
    for (const day of this.days)
      setDot(dotOfDay(day), this.isDayOpen(day) && canClaimAny(this.getTaskTabel(day)!.msnIdList, "诸侯之始积分任务缺少："));
  }

  static updateWarRed(): void {
    if (this.isRunning) setDot(RedDotConfig.ACTIVITY_ZHZS_WAR, canClaimAny(this.getWarTabel()?.msnIdList ?? [], "诸侯之始战力任务缺少："));
  }
}

provideMissions({
  dots: {
    [Mission_Type.ZHZS_TASK]: () => StartupTargetPto.updateTaskRed(),
    [Mission_Type.ZHZS_FORCE_TASK]: () => StartupTargetPto.updateWarRed(),
  },
});
