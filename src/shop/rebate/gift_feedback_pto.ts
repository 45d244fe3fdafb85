import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { asOfferDot, provideMarks } from "#login/game/user_cmd_pto";
import { AwardState } from "#main/preview/award_state";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { giftFeedbackCalls } from "./schema";

type Calls = typeof giftFeedbackCalls;

const LOCKED = 3;

/** The rebate fund: bought once, it pays on each of its days. */
export class GiftFeedbackPto {
  private static _dayNo = -1;
  private static _dayRec = new Set<number>();

  @c2s() static rpc_server_activity_gift_feedback_get_reward: Send<Calls, "rpc_server_activity_gift_feedback_get_reward">;

  /** The fund's day; from 1 on once it has been bought. */
  static get dayNo(): number {
    return this._dayNo;
  }
  /** The days that have been claimed. */
  static get dayRec(): ReadonlySet<number> {
    return this._dayRec;
  }

  /** All its days, rising. */
  static get days(): number[] {
    return Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_GIFT_FEEDBACK) ?? {}).map(Number);
  }

  /** As a `DevelopmentAwardItem` shows it. */
  static stateOf(day: number): number {
    if (this.dayNo <= 0) return LOCKED;
    if (this.dayRec.has(day)) return AwardState.CLAIMED;
    return day <= this.dayNo ? AwardState.CLAIMABLE : AwardState.PLAIN;
  }

  /** The place among `days` of the first that can be claimed, else -1. */
  static get firstClaimable(): number {
    return this.days.findIndex((day) => this.stateOf(day) === AwardState.CLAIMABLE);
  }

  @s2c<Calls>()
  static rpc_client_activity_gift_feedback(dayNo: number, claimed: number[]): void {
    this._dayNo = dayNo;
    this._dayRec = new Set(claimed);
    setDot(
      RedDotConfig.ACTIVITY_FLJJ_GET,
      ClientConfig.isSupportPayment && !Tools.openLock(UnLockConfig.CZHKLB) && this.firstClaimable >= 0,
    );
    EventManager.Instance.emit(EventConfig.GIFT_FEEDBACK_UPDATE);
  }
}

provideMarks({ [CommonTipsConfig.FLJJ_RED]: { code: UnLockConfig.CZHKLB, show: asOfferDot(RedDotConfig.ACTIVITY_FLJJ_TIP) } });
