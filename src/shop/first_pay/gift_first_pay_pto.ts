import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ClientConfig } from "#core/settings/client_config";
import { asOfferDot, provideMarks, UserCmdPto } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { DAYS, type FirstPayTier, type giftFirstPayCalls, isClaimable } from "./schema";

type Calls = typeof giftFirstPayCalls;

/** The path of a tier's red dot. */
export const dotOf = (giftId: number): string => `${RedDotConfig.GIFT_FRIST_GET}|${giftId}`;

/** What a player gets for the first purchase. */
export class GiftFirstPayPto {
  /** Nothing until the server has said. */
  static list: FirstPayTier[] | null = null;
  /** When the next day can be claimed, in server seconds. */
  static nextTime = 0;

  @c2s() static rpc_server_gift_first_pay_draw: Send<Calls, "rpc_server_gift_first_pay_draw">;

  /** The new state follows. */
  @s2c<Calls>()
  static rpc_client_gift_first_pay_draw(): void {}

  @s2c<Calls>()
  static rpc_client_gift_first_pay_info(tiers: FirstPayTier[], nextTime: number): void {
    const wasOpen = this.isOpen;
    this.list = tiers.toSorted((a, b) => a.giftId - b.giftId);
    this.nextTime = nextTime;
    if (wasOpen && !this.isOpen) EventManager.Instance.emit(EventConfig.GIFT_FRIST_CLOSE);
    // The dot above the tiers' own is their sum.
    for (const tier of tiers) {
      RedDotManager.Instance.insertNode(dotOf(tier.giftId));
      setDot(dotOf(tier.giftId), ClientConfig.isSupportPayment && isClaimable(tier));
    }
    EventManager.Instance.emit(EventConfig.GIFT_FRIST_UPDATE);
  }

  /** Something can still be bought or claimed. */
  static get isOpen(): boolean {
    return !Tools.openLock(UnLockConfig.SCLB) && !!this.list?.some(({ bought, drawedDay }) => !bought || drawedDay < DAYS);
  }
}

provideMarks({
  [CommonTipsConfig.GIFT_NEWBIE]: { code: UnLockConfig.SCLB },
  [CommonTipsConfig.GIFT_FRIST]: {
    code: UnLockConfig.SCLB,
    // Here a mark that never came is none.
    show: () => asOfferDot(RedDotConfig.GIFT_FRIST_ONE)(UserCmdPto.isMarked(CommonTipsConfig.GIFT_FRIST)),
  },
});
