import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { type giftChaozhiCalls, type ValuePackPeriod, type ValuePackState, ValuePackType } from "./schema";

type Calls = typeof giftChaozhiCalls;

export const VALUE_PACK_TABS = [
  { type: ValuePackType.DAILY, dot: RedDotConfig.ACTIVITY_CZ_DAILY },
  { type: ValuePackType.WEEKLY, dot: RedDotConfig.ACTIVITY_CZ_WEEK },
] as const;

/** The daily and weekly value packs. */
export class GiftChaozhiPto {
  private static readonly _giftMap = new Map<number, ValuePackState[]>();
  private static readonly _giftTimeMap = new Map<number, number>();

  @c2s() static rpc_server_gift_chaozhi_draw_reward: Send<Calls, "rpc_server_gift_chaozhi_draw_reward">;

  /** Types that the message leaves out stay as they are. */
  @s2c<Calls>()
  static rpc_client_gift_chaozhi_info(periods: ValuePackPeriod[]): void {
    for (const { giftType, giftList, expireTime } of periods) {
      this._giftMap.set(giftType, giftList);
      this._giftTimeMap.set(giftType, expireTime);
    }
    this.redDot();
    EventManager.Instance.emit(EventConfig.CZ_GIFT_UPDATE);
  }

  static getGiftInfos(type: number): ValuePackState[] | null {
    return this._giftMap.get(type) ?? null;
  }

  /** When the packs of a type begin anew; 0 until the server has said. */
  static getGiftTime(type: number): number {
    return this._giftTimeMap.get(type) ?? 0;
  }

  static getCzGiftTabel(giftId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_CZ_GIFT, giftId);
  }

  /** Shows whether a free pack is left. */
  static redDot(): void {
    if (!ClientConfig.isSupportPayment) return;
    const isFreeAndLeft = ({ giftId, bought }: ValuePackState): boolean => {
      const row = this.getCzGiftTabel(giftId);
      return !!row && !row.product_id && !bought;
    };
    for (const { type, dot } of VALUE_PACK_TABS)
      setDot(dot, !Tools.openLock(UnLockConfig.CZLB) && !!this.getGiftInfos(type)?.some(isFreeAndLeft));
  }
}
