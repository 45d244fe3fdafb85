import { type ScheduleTarget, scheduler } from "../time/scheduler";

/** Seconds until what could not be loaded is asked for again. */
export const ASK_AGAIN = 5;

const nobody: ScheduleTarget = {};

/** Calls once, in a while, about what has failed to load. One call is due for each callback and target, and rests while the target does. */
export function askAgain(ask: () => void, target: ScheduleTarget = nobody): void {
  scheduler.schedule(ask, target, { repeat: 0, delay: ASK_AGAIN });
}
