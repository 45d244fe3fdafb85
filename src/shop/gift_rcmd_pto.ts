import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { s2c } from "#net/decorators";
import type { giftRcmdCalls, PushedGift } from "./schema";

type Calls = typeof giftRcmdCalls;

/** Offers that the server makes when something has happened. */
export class GiftRcmdPto {
  /** The newest first. */
  static recInfos: PushedGift[] = [];

  @s2c<Calls>()
  static rpc_client_gift_rcmd_info(gifts: PushedGift[]): void {
    this.recInfos = gifts;
    EventManager.Instance.emit(EventConfig.GIFT_REC_UPDATE);
  }

  private static get active(): PushedGift[] {
    return this.recInfos.filter(({ toBoughtList, expireTime }) => toBoughtList.length > 0 && expireTime > ServerClock.serverTime);
  }

  static get isOpen(): boolean {
    return this.active.length > 0;
  }

  /** When the first of the offers ends. */
  static get expireTime(): number {
    const { active } = this;
    return active.length ? Math.min(...active.map(({ expireTime }) => expireTime)) : (this.recInfos[0]?.expireTime ?? 0);
  }
}
