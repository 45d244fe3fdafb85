import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import type { Label } from "#engine/text/label";
import { countDown, type End, momentOf } from "#families/countdown";
import { VERBS } from "./games";

/** Counts down to an event's end: "01:02:03后结束". Without the text `over` the label keeps what it showed last. */
export function countToEnd(label: Label, end: End, over?: string): void {
  const text = (left: number): string => `${TimeUtils.CD2Str(left)}后结束`;
  countDown(label, end, { text, over: over ?? (momentOf(end) > ServerClock.serverTime ? text(1) : label.text) });
}

/** "探宝时间结束" */
export const overText = (actId: number): string => (VERBS[actId] ? `${VERBS[actId]}时间结束` : "");
