import { ServerClock } from "../core/server_clock";
import { Tools } from "../core/tools";
import { UnLockConfig } from "../core/unlock_config";

/** The prayer event. */
export class ActTalentPto {
  /** When it runs, in server seconds; nothing until the server has said. */
  static info?: { startTs: number; endTs: number };

  static checkIsOpen(): boolean {
    const { serverTime } = ServerClock;
    return !!this.info && !Tools.openLock(UnLockConfig.CQHD) && serverTime >= this.info.startTs && serverTime < this.info.endTs;
  }
}
