import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";

/** Has a callback run at the first of these times that is still to come, and `late` seconds after it; else not at all. */
export function arm(callback: () => void, times: number[], late = 0): void {
  const now = ServerClock.serverTime;
  GlobalSchedule.Instance.unscheduleByRealTime(callback);
  const next = times.find((time) => time > now);
  if (next) GlobalSchedule.Instance.scheduleOnceByRealTime(callback, next - now + late);
}
