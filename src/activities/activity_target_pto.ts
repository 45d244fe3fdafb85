import { ServerClock } from "#core/time/server_clock";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";

/** The target event. */
export class ActivityTargetPto {
  /** When it runs, in server seconds; nothing until the server has said. */
  static info?: { startTs: number; endTs: number };

  static get isOpen(): boolean {
    const { serverTime } = ServerClock;
    return !!this.info && !Tools.openLock(UnLockConfig.DB) && serverTime >= this.info.startTs && serverTime < this.info.endTs;
  }

  /** Shows whether a reached target can be claimed. */
  static taskRedUpdate(): void {}
  /** Shows whether a free gift is left. */
  static giftRedUpdate(): void {}
}
