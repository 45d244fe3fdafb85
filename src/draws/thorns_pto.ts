/*
 * Stores the window the server sends for its event, announces the change, and derives the open
 * state from the stored window at each read, so no flag has to be reset when a window is replaced.
 */
import { isRunning } from "#activities/time_window";
import type { ActTimeWindow } from "#activities/schema";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { thornsCalls } from "./schema";

type Calls = typeof thornsCalls;

/** The dig event. */
export class ThornsPto {
  /** When it runs; nothing until the server has said. */
  static ttInfo?: ActTimeWindow;

  @c2s() static rpc_server_thorns_time: Send<Calls, "rpc_server_thorns_time">;

  @s2c<Calls>()
  static rpc_client_thorns_time(window: ActTimeWindow): void {
    this.ttInfo = window;
    // Comes after the assignment, since listeners may read the window at once.
    EventManager.Instance.emit(EventConfig.ACT_PJZJ_MAIN_UPDATE);
  }

  static get isOpen(): boolean {
    return isRunning(UnLockConfig.PJZJ, this.ttInfo);
  }
}
