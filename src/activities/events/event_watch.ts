import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import type { Label } from "#engine/text/label";
import type { End } from "#families/countdown";
import { countToEnd } from "../weekly/time_left";

export { withClock } from "#core/time/with_clock";

/** What an event's time update carries, unless it only tells of a new window. */
export enum EventNews {
  ENDED = 0,
  UNLOCKED = 1,
}

/** Calls back at this moment of the server's clock, in place of the moment set before; never, if it has passed already. */
export function watchUntil(moment: number, callback: () => void): void {
  const left = moment - ServerClock.serverTime;
  GlobalSchedule.Instance.unscheduleByRealTime(callback);
  if (left >= 0) GlobalSchedule.Instance.scheduleOnceByRealTime(callback, left);
}

/** Counts down to an event's end, and stays at "00:00后结束". */
export function countDownToZero(label: Label, end: End): void {
  countToEnd(label, end, `${TimeUtils.CD2Str(0)}后结束`);
}
