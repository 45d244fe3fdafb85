import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";

/** Has a callback run at the first of these times that is still to come, and `late` seconds after it; else not at all. */
export function arm(callback: () => void, times: number[], late = 0): void {
  const next = times.find((time) => time > ServerClock.serverTime);
  watchUntil(next && next + late, callback);
}
