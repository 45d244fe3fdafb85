import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { s2c } from "#net/decorators";
import type { startupTargetCalls, StartupTargetInfo } from "./schema";

type Calls = typeof startupTargetCalls;

/** The opening event. */
export class StartupTargetPto {
  /** Nothing until the server has said. */
  static startUpInfo?: StartupTargetInfo;

  @s2c<Calls>()
  static rpc_client_startup_target_info(info: StartupTargetInfo): void {
    this.startUpInfo = info;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.START_UP_UPDATE);
  }

  /** The event's rules: the item that stands for its score. */
  static miscTabel?: { scoreId: number };

  /** Show whether a task or chest of a day, and whether a task of power, can be claimed. */
  static updateTaskRed(): void {}
  static updateWarRed(): void {}

  /** Shows whether a free gift is left. */
  static updateRed(): void {}
}
