import { isRunning } from "#activities/time_window";
import type { ActTimeWindow } from "#activities/schema";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionAllyCalls } from "./schema";

type Calls = typeof legionAllyCalls;

/** The event in which legions of several hosts form an alliance. */
export class LegionAllyPto {
  /** 1 when this host takes part. */
  static flag = 0;
  /** When it runs; nothing until the server has said. */
  static info?: ActTimeWindow;
  /** The shared tent; nothing until the server has said. */
  static allyInfo?: { lv: number };
  /** The level of its vault that has been opened. */
  static exUnlockLv = 0;

  @c2s() static rpc_server_legion_ally_info: Send<Calls, "rpc_server_legion_ally_info">;
  @c2s() static rpc_server_legion_ally_exchange: Send<Calls, "rpc_server_legion_ally_exchange">;
  @c2s() static rpc_server_legion_ally_buy_gift: Send<Calls, "rpc_server_legion_ally_buy_gift">;

  @s2c<Calls>()
  static rpc_client_legion_ally_area_combine(flag: number): void {
    this.flag = flag;
  }

  @s2c<Calls>()
  static rpc_client_legion_ally_time_info(window: ActTimeWindow): void {
    this.info = window;
    EventManager.Instance.emit(EventConfig.BHHM_MAIN_UPDATE);
  }

  static get isOpen(): boolean {
    return this.flag === 1 && isRunning(UnLockConfig.BHHM, this.info);
  }
}
