import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import type { ChargeMilestone } from "./milestones";

/** What the two ladders of the accumulated recharge share; each subclass has its own state. */
export abstract class ChargeLadder {
  /** Nothing until the server has said. */
  static actType?: number;
  static endTs: number;
  /** Yuan, or days. */
  static cnt: number;
  /** The rows that have been claimed. */
  static ids: number[];

  static get isOpen(): boolean {
    return this.endTs > ServerClock.serverTime;
  }

  protected static store(actType: number, endTs: number, cnt: number, ids: number[]): void {
    const first = this.actType === undefined;
    Object.assign(this, { actType, endTs, cnt, ids });
    if (first) EventManager.Instance.emit(EventConfig.CHARGE_MAIN_UPDATE);
  }

  protected static updateRed(path: string, milestones: ChargeMilestone[]): void {
    setDot(
      path,
      milestones.some(({ id, demand }) => !this.ids.includes(id) && demand <= this.cnt),
    );
  }
}
