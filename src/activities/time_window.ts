import { ServerClock } from "#core/time/server_clock";
import { Tools } from "#core/data/tools";

/** Does the event run now, and may the player see it? */
export function isRunning(code: string, window: { startTs: number; endTs: number } | undefined): boolean {
  const { serverTime } = ServerClock;
  return !!window && !Tools.openLock(code) && window.startTs < serverTime && serverTime < window.endTs;
}
