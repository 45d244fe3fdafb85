import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import type { dungeonCalls, DungeonGiftRecord } from "../schema";

type Calls = typeof dungeonCalls;

const [FREE_GIFT, ADVERT_GIFT] = [1, 2];

/** The day's gift packs. */
export class DungeonGiftPto {
  private static _gifts = new Map<number, DungeonGiftRecord>();

  @c2s("question") static rpc_server_dungeon_gift_info: Send<Calls, "rpc_server_dungeon_gift_info">;
  @c2s() static rpc_server_dungeon_gift_buy: Send<Calls, "rpc_server_dungeon_gift_buy">;

  static get gifts() {
    return this._gifts;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_gift_info(gifts: DungeonGiftRecord[]): void {
    this._gifts = new Map(gifts.map((gift) => [gift.giftIdx, gift]));
    this.checkGiftRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_GIFTS_INFO_UPDATE);
  }

  /** The counts follow by themselves. */
  @s2c<Calls>()
  static rpc_client_dungeon_gift_buy(_result: number): void {}

  static checkGiftRed(): void {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_GIFT) ?? {});
    const isLeft = rows.some(
      ([id, { type, buyTimes }]) =>
        (type === FREE_GIFT || (type === ADVERT_GIFT && ClientConfig.isSupportAds)) &&
        (buyTimes === -1 || (this._gifts.get(Number(id))?.buyCount ?? 0) < buyTimes),
    );
    setDot(RedDotConfig.DUNGEON_GIFT, DungeonPhasePto.isShow() && isLeft);
  }
}
