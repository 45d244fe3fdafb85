import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { ServerClock } from "./server_clock";

/**
 * Calls back as soon as the server's clock is known: the login's messages come before the first heartbeat, so a timer or a
 * red dot that they set by the time must wait for it. The same callback with the same target waits only once.
 */
export function withClock(callback: () => void, target: unknown): void {
  if (ServerClock.serverTime) callback.call(target);
  else EventManager.Instance.once(EventConfig.HEARTBEAT_BACK, callback, target);
}
