/*
 * Keeps the client's view of the weekly activities between two server lists. Each list first
 * raises events against the former one, then replaces it and yields two shorter lists to watch:
 * activities not yet over and stop notices still due. The scheduled check takes out what has
 * passed, marks those activities as ended and tells listeners. The lists share their row objects,
 * so a state changed through one is seen through the other.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { s2c } from "#net/decorators";
import { ACT_Id } from "./act_id";
import type { runningActCalls, RunningActInfo } from "./schema";

export { ACT_Id };

const [ENDED, OPEN] = [0, 1];

/** Which weekly activities are running, and when each ends. The server sends the whole list whenever it changes. */
export class ActivityPto {
  /**
   * Undefined until the first list arrives, which is how `emitOpenOrClose` knows that there is
   * nothing to compare.
   */
  private static _actInfoList?: RunningActInfo[];
  private static _noFinishedList: RunningActInfo[] = [];
  /** The stop notices that are still to come. */
  private static _specialList: { actId: number; endTime: number }[] = [];

  static get actInfoList(): readonly RunningActInfo[] {
    return this._actInfoList ?? [];
  }
  static get noFinishedList(): readonly RunningActInfo[] {
    return this._noFinishedList;
  }

  @s2c<typeof runningActCalls>()
  static rpc_client_running_act_list(list: RunningActInfo[]): void {
    // Must come before `_actInfoList` is replaced, since it reads the former list to find what has
    // ended.
    this.emitOpenOrClose(list);
    const now = ServerClock.serverTime;
    this._actInfoList = list;
    // An activity still marked open past its end stays in, so that the next check ends it and
    // raises the event.
    this._noFinishedList = list.filter(({ state, endTime }) => endTime >= now || state === OPEN);
    // Moments already past are dropped, so a list sent again doesn't repeat their notices.
    this._specialList = this._noFinishedList.flatMap(({ actId, endTime }) => {
      const stop = stopMoment(actId, endTime);
      return stop !== undefined && stop > now ? [{ actId, endTime: stop + 1 }] : [];
    });
    if (this._noFinishedList.length) GlobalSchedule.Instance.schedule(watchEnds, 1);
    EventManager.Instance.emit(EventConfig.ACT_INFO_UPDATE);
  }

  static getActInfo(actId: number): RunningActInfo | null {
    return this._actInfoList?.find((info) => info.actId === actId) ?? null;
  }

  static checkIsOpen(actId: number): boolean {
    return this.getActInfo(actId)?.state === OPEN;
  }

  /** Listeners still see the former list. */
  private static emitOpenOrClose(newList: RunningActInfo[]): void {
    if (!this._actInfoList) return;
    // An activity absent from the new list counts as ended: from 1 and 2 to only 2, the event
    // names 1.
    const stateIn = (id: number): number => newList.find(({ actId }) => actId === id)?.state ?? ENDED;
    const ended = this._actInfoList.map(({ actId }) => actId).filter((id) => stateIn(id) === ENDED);
    if (ended.length) EventManager.Instance.emit(EventConfig.ACT_END, ended);
    // Carries the whole new list, not just what has newly opened.
    if (newList.length) EventManager.Instance.emit(EventConfig.ACT_OPEN, newList);
  }

  static actOnLoop(): void {
    const hasPassed = ({ endTime }: { endTime: number }): boolean => endTime < ServerClock.serverTime;
    // The ids are gathered before the lists are cut, as they couldn't be found there afterwards.
    const [ended, stopped] = [this._noFinishedList, this._specialList].map((list) =>
      list
        .filter(hasPassed)
        .map(({ actId }) => actId)
        .reverse(),
    ) as [number[], number[]];
    this._noFinishedList = this._noFinishedList.filter((info) => !hasPassed(info));
    this._specialList = this._specialList.filter((notice) => !hasPassed(notice));
    // States change before the events go out, so a listener that asks `checkIsOpen` gets false.
    for (const actId of ended) this.getActInfo(actId)!.state = ENDED;
    for (const actId of stopped) EventManager.Instance.emit(EventConfig.ACT_EXSTOP_TIME, actId);
    if (ended.length) EventManager.Instance.emit(EventConfig.ACT_END, ended);
  }
}

function watchEnds(): void {
  ActivityPto.actOnLoop();
}

/** The visit hunt's row says it for all four activities; without its hours there are no stop notices. */
function stopMoment(actId: number, endTime: number): number | undefined {
  // Ids outside 1 to 4, such as 999, have no stop moment.
  if (actId < ACT_Id.GUY_HUNT || actId > ACT_Id.MILLION_FORGE) return undefined;
  const hours = TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_MISC, ACT_Id.GUY_HUNT)?.exStopHour;
  // With 2 hours it lies two hours before the end; 0 is a valid value and gives the end itself.
  return hours === undefined ? undefined : endTime - hours * TimeUtils.ONE_HOUR_SEC;
}
