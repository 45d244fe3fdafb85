/*
 * Keeps the contest's period as the server last sent it and tells whether the contest is open now.
 * If it isn't open when the message arrives, the class waits for the feature's unlock and then
 * announces the contest once.
 */
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { s2c } from "#net/decorators";
import type { AdventureRankInfo, pveAdventureCalls } from "./schema";

type Calls = typeof pveAdventureCalls;

/** The host's contest for the progress in the campaign. */
export class PveAdventureRankPto {
  private static _info?: AdventureRankInfo;

  /** Nothing until the server has said. */
  static get info(): AdventureRankInfo | undefined {
    return this._info;
  }

  static get endTime(): number {
    return this._info?.endTime ?? 0;
  }

  @s2c<Calls>()
  static rpc_client_pve_adventure_main(info: AdventureRankInfo): void {
    this._info = info;
    // Handler and target are passed as a pair, and funcOpen removes the same pair; with a fresh
    // closure here the off call would find nothing to remove.
    if (!this.isOpen()) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
  }

  static funcOpen(code: string): void {
    if (code !== UnLockConfig.MXCB) return;
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
    EventManager.Instance.emit(EventConfig.PVE_ADVENTURE_RANK);
  }

  static isOpen(): boolean {
    const now = ServerClock.serverTime;
    // Needs the feature unlocked, a period received and the clock strictly between its ends: at
    // exactly endTime it is already closed.
    return !Tools.openLock(UnLockConfig.MXCB) && !!this._info && this._info.beginTime < now && now < this._info.endTime;
  }
}
