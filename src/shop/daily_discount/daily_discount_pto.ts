import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { DiscountStatus } from "./discount_status";
import type { dailyDiscountCalls, DailyDiscountEntry } from "./schema";

type Calls = typeof dailyDiscountCalls;

/** The packs that can be had once a day. */
export class DailyDiscountPto {
  /** Nothing until the server has said. */
  static list?: DailyDiscountEntry[];
  /** On how many days the continuous pack has been claimed. */
  static cdayNo = 0;

  @c2s() static rpc_server_daily_discount_get_reward: Send<Calls, "rpc_server_daily_discount_get_reward">;

  @s2c<Calls>()
  static rpc_client_daily_discount_info(cdayNo: number, list: DailyDiscountEntry[]): void {
    this.cdayNo = cdayNo;
    this.list = list;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.GIFT_UPDATE);
  }

  /** Only confirms; the new states follow. */
  @s2c<Calls>()
  static rpc_client_daily_discount_get_reward(): void {}

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_DAILY_DISCOUNT_MISC, 1)!;
  }

  static getGiftInfo(giftId: number): DailyDiscountEntry | null {
    return this.list?.find((entry) => entry.giftId === giftId) ?? null;
  }

  /** Can a paid pack be claimed? */
  static get isGet(): boolean {
    return !!this.list?.some(({ giftId, status }) => giftId !== 0 && status === DiscountStatus.CLAIMABLE);
  }

  static updateRed(): void {
    setDot(RedDotConfig.ACTIVITY_GIFT, !!this.list?.some(({ status }) => status === DiscountStatus.CLAIMABLE));
  }
}
