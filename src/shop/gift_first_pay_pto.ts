import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { s2c } from "#net/decorators";
import type { FirstPayTier, giftFirstPayCalls } from "./schema";

type Calls = typeof giftFirstPayCalls;

const DAYS = 3;

/** What a player gets for the first purchase. */
export class GiftFirstPayPto {
  /** Nothing until the server has said. */
  static list?: FirstPayTier[];
  /** When the next day can be claimed, in server seconds. */
  static nextTime = 0;

  @s2c<Calls>()
  static rpc_client_gift_first_pay_info(tiers: FirstPayTier[], nextTime: number): void {
    const wasOpen = this.isOpen;
    this.list = tiers.toSorted((a, b) => a.giftId - b.giftId);
    this.nextTime = nextTime;
    if (wasOpen && !this.isOpen) EventManager.Instance.emit(EventConfig.GIFT_FRIST_CLOSE);
    const claimable = tiers.some(({ bought, curDay, drawedDay }) => bought && curDay > drawedDay);
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.GIFT_FRIST_GET, claimable ? 1 : 0);
    EventManager.Instance.emit(EventConfig.GIFT_FRIST_UPDATE);
  }

  /** Something can still be bought or claimed. */
  static get isOpen(): boolean {
    return !Tools.openLock(UnLockConfig.SCLB) && !!this.list?.some(({ bought, drawedDay }) => !bought || drawedDay < DAYS);
  }
}
