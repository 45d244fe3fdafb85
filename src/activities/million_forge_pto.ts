import { ServerClock } from "#core/time/server_clock";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";

/** The forge event. */
export class MillionForgePto {
  /** When it runs, in server seconds; nothing until the server has said. */
  static info?: { startTs: number; endTs: number };

  /** Follows what changes it; called once by the main screen. */
  static initEvents(): void {}

  static checkMillionForgeIsOpen(): boolean {
    const { serverTime } = ServerClock;
    return !!this.info && !Tools.openLock(UnLockConfig.BLCB) && serverTime >= this.info.startTs && serverTime < this.info.endTs;
  }
}
