/*
 * Keeps the last known strength and the time of its next point, and carries the calls about
 * travels between the views and the server. Requests go out through the `c2s` fields; the `s2c`
 * methods store what comes back and then emit an event, on which views read the getters. Nothing
 * here lowers or raises the strength by itself. When none is left, a watch asks the server again
 * once the next point is due.
 */
import { WonItems } from "#activities/won_items";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { adventureCalls } from "./schema";

type Calls = typeof adventureCalls;

/**
 * Names the class only when it runs, so it can stand above the class.
 */
const askForStrength = (): void => AdventurePto.rpc_server_adventure_info();

/** Travels, and the strength that they cost; only the server changes that. */
export class AdventurePto {
  /**
   * A moment in server time, in seconds; `leftTime` is its distance from now.
   */
  private static _nextUpdateTS = 0;
  private static _leftStrength = 0;
  private static _maxStrength = 0;

  @c2s("question") static rpc_server_adventure_info: Send<Calls, "rpc_server_adventure_info">;
  @c2s() static rpc_server_adventure: Send<Calls, "rpc_server_adventure">;
  @c2s() static rpc_server_adventure_add_energy: Send<Calls, "rpc_server_adventure_add_energy">;

  /** Seconds until the next point of strength; may be negative. */
  static get leftTime(): number {
    return this._nextUpdateTS - ServerClock.serverTime;
  }
  static get leftStrength(): number {
    return this._leftStrength;
  }
  static get maxStrength(): number {
    return this._maxStrength;
  }

  static get misc() {
    // The settings are a single row with id 1, which must be there.
    return TableManager.Instance.getTable(TableConfig.INFO_ADVENTURE_MISC, 1)!;
  }

  static getPlace(id: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_ADVENTURE_PLACE, id);
  }

  @s2c<Calls>()
  static rpc_client_adventure_info(nextUpdateTs: number, strength: number, maxStrength: number): void {
    // The fields are set before the event goes out, because listeners such as
    // `AdventureView.showStrength` read them at once.
    this._nextUpdateTS = nextUpdateTs;
    this._leftStrength = strength;
    this._maxStrength = maxStrength;
    EventManager.Instance.emit(EventConfig.ADVENTURE_INFO);
    setDot(RedDotConfig.MAIN_PLAY_ADVENTURE, !Tools.openLock(UnLockConfig.YL) && strength > 0);
    // The first new point lights the dot again, whether or not the screen is open then.
    const isAwaited = !strength && this.leftTime > 0;
    // Asks one second after the point is due: for `nextUpdateTs` 1000 at 1001. With strength left,
    // or a time that has already passed, `undefined` is handed over in place of a moment, so an
    // old time can't set off request after request.
    watchUntil(isAwaited ? nextUpdateTs + 1 : undefined, askForStrength);
  }

  /**
   * A result of 0 changes nothing. Otherwise only the strength is replaced; the maximum and the
   * time of the next point stay as the last info gave them.
   */
  @s2c<Calls>()
  static rpc_client_adventure_add_energy(strength: number, result: number): void {
    if (!result) return;
    this._leftStrength = strength;
    EventManager.Instance.emit(EventConfig.ADVENTURE_INFO);
  }

  /**
   * Only a result of 1 is a success. The event goes out for failures too, since the view must end
   * its travel in either case.
   */
  @s2c<Calls>()
  static rpc_client_adventure(isTen: number, placeId: number, rewards: RewardEntry[], result: number): void {
    if (result === 1) WonItems.announceUnheard(EventConfig.ADVENTURE_RESULT, rewards);
    EventManager.Instance.emit(EventConfig.ADVENTURE_RESULT, result === 1, isTen === 1, placeId, rewards);
  }
}
