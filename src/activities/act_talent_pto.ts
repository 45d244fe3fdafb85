import { ServerClock } from "#core/time/server_clock";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";

/** The prayer event. */
export class ActTalentPto {
  /** When it runs, in server seconds; nothing until the server has said. */
  static info?: { startTs: number; endTs: number };

  static checkIsOpen(): boolean {
    const { serverTime } = ServerClock;
    return !!this.info && !Tools.openLock(UnLockConfig.CQHD) && serverTime >= this.info.startTs && serverTime < this.info.endTs;
  }
}
