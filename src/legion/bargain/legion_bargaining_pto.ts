import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { setLegionDot } from "../perks/legion_perks_pto";
import type { legionBargainCalls, LegionBargainData, LegionBargainEntry, LegionBargainInfo } from "./schema";

type Calls = typeof legionBargainCalls;

/** The merchant's offer of the day, whose price each member may bargain down once. */
export class LegionBargainingPto {
  private static _info?: LegionBargainInfo;
  private static _data?: LegionBargainData;
  private static _bitems?: LegionBargainEntry[];

  @c2s("question") static rpc_server_legion_bargaining_info: Send<Calls, "rpc_server_legion_bargaining_info">;
  @c2s("question") static rpc_server_legion_bargaining_data: Send<Calls, "rpc_server_legion_bargaining_data">;
  @c2s() static rpc_server_legion_bargaining_bargaining: Send<Calls, "rpc_server_legion_bargaining_bargaining">;
  @c2s() static rpc_server_legion_bargaining_buy: Send<Calls, "rpc_server_legion_bargaining_buy">;

  static get info(): LegionBargainInfo | undefined {
    return this._info;
  }
  static get data(): LegionBargainData | undefined {
    return this._data;
  }
  /** One for each member. */
  static get bitems(): LegionBargainEntry[] | undefined {
    return this._bitems;
  }

  static getMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BARGAINING_MISC, 1)!;
  }

  /** The item in which the merchant is paid. */
  static getItemId(): number {
    return this.getMisc().itemId;
  }

  static isShow(): boolean {
    return !!this._info && ServerClock.serverTime <= this._info.endTs;
  }

  /** Also the callback of a timer, so it names its class. */
  static reqLegionBargainingInfo(): void {
    LegionBargainingPto.rpc_server_legion_bargaining_info();
    LegionBargainingPto.rpc_server_legion_bargaining_data();
  }

  @s2c<Calls>()
  static rpc_client_legion_bargaining_info(info: LegionBargainInfo): void {
    this._info = info;
    withClock(this.followDay, this);
  }

  /** The next offer is asked for a second after this one has ended. */
  private static followDay(): void {
    this.checkRed();
    EventManager.Instance.emit(EventConfig.LEGION_BARGAIN_INFO_UPDATE);
    watchUntil(this.isShow() ? this._info!.endTs + 1 : undefined, this.reqLegionBargainingInfo);
  }

  @s2c<Calls>()
  static rpc_client_legion_bargaining_data(data: LegionBargainData): void {
    this._data = data;
    this.checkRed();
    EventManager.Instance.emit(EventConfig.LEGION_BARGAIN_DATA_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_bargaining_item_list(entries: LegionBargainEntry[]): void {
    this._bitems = entries;
    EventManager.Instance.emit(EventConfig.LEGION_BARGAIN_ITEMS_UPDATE);
  }

  /** A member has bargained. */
  @s2c<Calls>()
  static rpc_client_legion_bargaining_item_add(entry: LegionBargainEntry): void {
    if (!this._bitems) return;
    const index = this._bitems.findIndex(({ uid }) => uid === entry.uid);
    if (index >= 0) this._bitems[index] = entry;
    EventManager.Instance.emit(EventConfig.LEGION_BARGAIN_ITEMS_UPDATE);
  }

  // The offer's new state tells all that these two do.
  @s2c<Calls>() static rpc_client_legion_bargaining_bargaining(): void {}
  @s2c<Calls>() static rpc_client_legion_bargaining_buy(): void {}

  /** Lit until the player has both bargained and bought. */
  static checkRed(): void {
    const { data } = this;
    setLegionDot(RedDotConfig.LEGION_BARGAIN, this.isShow() && !!data && (!data.bargainingTs || !data.buyLegionId));
  }
}
