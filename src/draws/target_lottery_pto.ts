/*
 * Keeps the time window of one timed event as the server reports it, tells listeners when it
 * changes, and works out from it whether the event runs.
 */
import { isRunning } from "#activities/time_window";
import type { ActTimeWindow } from "#activities/schema";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { targetLotteryCalls } from "./schema";

type Calls = typeof targetLotteryCalls;

/** The coupon wheel. */
export class TargetLotteryPto {
  /** When it runs; nothing until the server has said. */
  static ttInfo?: ActTimeWindow;

  @c2s() static rpc_server_target_lottery_time: Send<Calls, "rpc_server_target_lottery_time">;
  @c2s() static rpc_server_target_lottery_info: Send<Calls, "rpc_server_target_lottery_info">;

  @s2c<Calls>()
  static rpc_client_target_lottery_time(window: ActTimeWindow): void {
    this.ttInfo = window;
    // Emitted only after the window is stored, so a listener that reads `isOpen` or `ttInfo` in
    // response gets the new window.
    EventManager.Instance.emit(EventConfig.ACT_DRAW_MAIN_UPDATE);
  }

  static get isOpen(): boolean {
    return isRunning(UnLockConfig.DBDB, this.ttInfo);
  }
}
