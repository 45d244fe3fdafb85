import { TimeUtils } from "#core/time/time_utils";
import type { Label } from "#engine/text/label";
import type { End } from "#families/countdown";
import { countToEnd } from "../weekly/time_left";

/** What an event's time update carries, unless it only tells of a new window. */
export enum EventNews {
  ENDED = 0,
  UNLOCKED = 1,
}

/** Counts down to an event's end, and stays at "00:00后结束". */
export function countDownToZero(label: Label, end: End): void {
  countToEnd(label, end, `${TimeUtils.CD2Str(0)}后结束`);
}
