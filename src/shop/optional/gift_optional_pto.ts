import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ViewManager } from "#core/views/view_manager";
import { giftPrice, isOffered } from "#families/price";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { ActivityGiftOptionalSelectView } from "./activity_gift_optional_select_view";
import type { activityGiftOptionalCalls, OptionalGiftState } from "./schema";
import type { OptionalGiftRow } from "./tables/gift_optional";

type Calls = typeof activityGiftOptionalCalls;

/** A pack as it is listed. */
export interface OptionalGift {
  info: OptionalGiftState;
  row: OptionalGiftRow;
  soldOut: boolean;
}

/** Packs whose content the player chooses. */
export class GiftOptionalPto {
  /** Nothing until the server has sent them. */
  static gos?: OptionalGiftState[];

  @c2s("question") static rpc_server_activity_gift_optional_info: Send<Calls, "rpc_server_activity_gift_optional_info">;
  @c2s() static rpc_server_activity_gift_optional_buy: Send<Calls, "rpc_server_activity_gift_optional_buy">;
  @c2s() static rpc_server_activity_gift_optional_select: Send<Calls, "rpc_server_activity_gift_optional_select">;

  @s2c<Calls>()
  static rpc_client_activity_gift_optional_info(gifts: OptionalGiftState[]): void {
    this.gos = gifts;
    this.checkGiftRed();
    EventManager.Instance.emit(EventConfig.GIFT_OPTIONAL_UPDATE);
  }

  // The next state tells the outcome.
  @s2c<Calls>() static rpc_client_activity_gift_optional_buy(): void {}

  @s2c<Calls>()
  static rpc_client_activity_gift_optional_select(_giftId: string, _indexes: number[], result: number): void {
    const picker = ViewManager.Instance.getView(ViewConfig.GIFT_OPTIONAL_SELECT.viewName) as ActivityGiftOptionalSelectView | null;
    if (result === 1 && picker?.hasAsked) picker.closeView();
  }

  static getTable(giftId: string): OptionalGiftRow | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_GIFT_OPTIONAL, giftId);
  }

  /** The packs that can be paid for on this device, in the server's order. */
  static get offered(): OptionalGift[] {
    return (this.gos ?? []).flatMap((info) => {
      const row = this.getTable(info.giftId);
      return row && isOffered(giftPrice(row.giftType)) ? { info, row, soldOut: row.limit !== -1 && info.amount >= row.limit } : [];
    });
  }

  /** Shows whether a pack is left that costs nothing, or an advert. */
  static checkGiftRed(): void {
    const isLeft = this.offered.some(({ row, soldOut }) => !soldOut && (row.giftType === 1 || row.giftType === 2));
    setDot(RedDotConfig.ACTIVITY_ZXLB, isLeft && !Tools.openLock(UnLockConfig.ZXLB));
  }
}
