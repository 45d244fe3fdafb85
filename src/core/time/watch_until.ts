import { GlobalSchedule } from "./global_schedule";
import { ServerClock } from "./server_clock";

/**
 * Calls back at this moment of the server's clock, in place of the moment that the callback has waited for so far. One that
 * has passed already never comes, nor does none.
 */
export function watchUntil(moment: number | undefined, callback: () => void): void {
  GlobalSchedule.Instance.unscheduleByRealTime(callback);
  const left = (moment ?? -Infinity) - ServerClock.serverTime;
  if (left >= 0) GlobalSchedule.Instance.scheduleOnceByRealTime(callback, left);
}
