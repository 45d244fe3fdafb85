import { isRunning } from "#activities/time_window";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { s2c } from "#net/decorators";
import type { fightAlienCalls, YzInfo } from "./schema";

type Calls = typeof fightAlienCalls;

/** The raid against the tribes. */
export class FightAlienPto {
  /** Nothing until the server has said. */
  static yzInfo?: YzInfo;
  /** The main screen has opened the raid in this login. */
  static isLogin = false;
  private static announced = false;

  @s2c<Calls>()
  static rpc_client_fight_alien_info(info: YzInfo): void {
    this.yzInfo = info;
    if (!this.isOpen || this.announced) return;
    this.announced = true;
    EventManager.Instance.emit(EventConfig.YZ_OPEN);
  }

  static get isOpen(): boolean {
    const { actStartTime = 0, actEndTime = 0 } = this.yzInfo ?? {};
    return isRunning(UnLockConfig.YZ, { startTs: actStartTime, endTs: actEndTime });
  }
}
