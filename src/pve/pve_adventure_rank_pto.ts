/*
 * Stores the contest's period from the server and emits an event for each message, so listeners
 * can ask isOpen again. The unlock and the period are judged together by the shared isRunning.
 */
import { isRunning } from "#activities/time_window";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { s2c } from "#net/decorators";
import type { AdventureRankInfo, pveAdventureCalls } from "./schema";

type Calls = typeof pveAdventureCalls;

/** The host's contest for the progress in the campaign. */
export class PveAdventureRankPto {
  /** Nothing until the server has said. */
  static info?: AdventureRankInfo;

  @s2c<Calls>()
  static rpc_client_pve_adventure_main(info: AdventureRankInfo): void {
    // Stored before the event goes out, so that a listener calling isOpen sees the new period.
    this.info = info;
    EventManager.Instance.emit(EventConfig.PVE_ADVENTURE_RANK);
  }

  static isOpen(): boolean {
    // Before the first message both ends are 0, which stands for a period without length.
    const { beginTime = 0, endTime = 0 } = this.info ?? {};
    return isRunning(UnLockConfig.MXCB, { startTs: beginTime, endTs: endTime });
  }
}
