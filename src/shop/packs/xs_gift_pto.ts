import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { DiscountBuyRecord, xsGiftCalls } from "./schema";

type Calls = typeof xsGiftCalls;

/** The event of discount packs. */
export class XsGiftPto {
  /** Server seconds; 0 until the first state. */
  static endTime = 0;
  /** 1 once the free reward is taken; null until the first state. */
  static freeFlag: number | null = null;
  static buyData: DiscountBuyRecord[] = [];

  @c2s() static rpc_server_xs_gift_get_free_reward: Send<Calls, "rpc_server_xs_gift_get_free_reward">;

  @s2c<Calls>()
  static rpc_client_xs_gift_act_info(endTime: number, freeFlag: number, buyData: DiscountBuyRecord[]): void {
    const isFirst = !this.endTime;
    this.endTime = endTime;
    this.freeFlag = freeFlag;
    this.buyData = buyData;
    if (isFirst) EventManager.Instance.emit(EventConfig.DISCOUNT_MAIN_UPDATE);
    this.updateRed();
    EventManager.Instance.emit(EventConfig.DISCOUNT_UPDATE);
  }

  static getBuyNum(idx: number): number {
    return this.buyData.find((record) => record.idx === idx)?.cnt ?? 0;
  }

  /** Shows whether the free reward is left. */
  static updateRed(): void {
    if (!Tools.openLock(UnLockConfig.XSLY)) setDot(RedDotConfig.DISCOUNT, this.freeFlag === 0);
  }
}
