import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { asOfferDot, markSeen, provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RcmdGiftOpenUtil } from "./rcmd_gift_open_util";
import type { giftRcmdCalls, PushedGift } from "./schema";

type Calls = typeof giftRcmdCalls;

const isActive = ({ toBoughtList, expireTime }: PushedGift): boolean => toBoughtList.length > 0 && expireTime > ServerClock.serverTime;

/** Offers that the server makes when something has happened. */
export class GiftRcmdPto {
  /** The newest first. */
  static recInfos: PushedGift[] = [];
  private static watching = false;

  @c2s() static rpc_server_gift_rcmd_buy_with_rsrc: Send<Calls, "rpc_server_gift_rcmd_buy_with_rsrc">;

  @s2c<Calls>()
  static rpc_client_gift_rcmd_info(gifts: PushedGift[]): void {
    this.recInfos = gifts;
    if (gifts.length) this.watch();
  }

  /** A new gift opens its window; one that only has changed doesn't. */
  @s2c<Calls>()
  static rpc_client_gift_rcmd_push(gift: PushedGift): void {
    const at = this.recInfos.findIndex(({ rcmdId }) => rcmdId === gift.rcmdId);
    const wasActive = at >= 0 && isActive(this.recInfos[at]!);
    if (at >= 0) this.recInfos[at] = gift;
    else this.recInfos.unshift(gift);
    this.watch();
    if (!wasActive && !GameConst.IS_HOT_UPATE) RcmdGiftOpenUtil.checkRcmdGiftOpen();
    EventManager.Instance.emit(EventConfig.GIFT_REC_UPDATE);
  }

  /** The gifts of which something can still be bought. */
  static get active(): PushedGift[] {
    return this.recInfos.filter(isActive);
  }

  static get isOpen(): boolean {
    return this.active.length > 0;
  }

  /** When the first of the offers ends. */
  static get expireTime(): number {
    const { active } = this;
    return active.length ? Math.min(...active.map(({ expireTime }) => expireTime)) : (this.recInfos[0]?.expireTime ?? 0);
  }

  static getGiftRcmdTabel(rcmdId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_GIFT_RCMD, rcmdId);
  }
  static getRcmdDescTabel(offerId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_GIFT_RCMD_DATA, offerId);
  }

  static clearRed(): void {
    markSeen(RedDotConfig.ACTIVITY_REC, CommonTipsConfig.REC_RED);
  }

  private static watch(): void {
    if (!this.watching) GlobalSchedule.Instance.schedule(watchPushedGifts, 1);
    this.watching = true;
  }

  /** With the last gift its red dot goes. */
  static checkExpiry(): void {
    if (this.isOpen) return;
    GlobalSchedule.Instance.unschedule(watchPushedGifts);
    this.watching = false;
    this.clearRed();
  }
}

function watchPushedGifts(): void {
  GiftRcmdPto.checkExpiry();
}

provideMarks({ [CommonTipsConfig.REC_RED]: { show: asOfferDot(RedDotConfig.ACTIVITY_REC) } });
