/*
 * Holds the day's affairs as the server last told them and turns them into what the pages show.
 * Requests leave through the rpc_server senders; answers arrive in the rpc_client handlers, which
 * update _info, announce a change by event, or both. The affairs page then reads the getters
 * again. In the answers a result of 1 means success, and other results are ignored. Records,
 * starts and purchases have no effect until the first sys_info has arrived.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import type { SureTipInfo } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { AffairRecord, AffairsInfo, exploreCalls } from "./schema";

type Calls = typeof exploreCalls;

/** The affairs on which generals are sent. As yet a day has no executions, free or bought. */
export class TreasureExplorePto {
  private static _info?: AffairsInfo;

  @c2s() static rpc_server_explore_buy_time: Send<Calls, "rpc_server_explore_buy_time">;
  @c2s() static rpc_server_explore_start: Send<Calls, "rpc_server_explore_start">;
  @c2s() static rpc_server_explore_speed_up: Send<Calls, "rpc_server_explore_speed_up">;
  @c2s() static rpc_server_explore_reward: Send<Calls, "rpc_server_explore_reward">;

  static getSysInfo(): AffairsInfo | undefined {
    return this._info;
  }
  static getExplorInfo(index: number): AffairRecord | undefined {
    return this._info?.infos[index];
  }
  /** Also while its reward waits. */
  static checkIsDispatched(affair?: AffairRecord): boolean {
    // Either condition is enough: endTime 1 with gids [7] is still dispatched. An affair is open
    // again once its time has passed and gids is empty.
    return !!affair && (affair.endTime > ServerClock.serverTime || affair.gids.length > 0);
  }

  static getMaxFreeTimes(): number {
    return 0;
  }
  static getBuyMaxTimes(): number {
    return 0;
  }
  static getBuyTimesCost(): RewardMap | undefined {
    return undefined;
  }
  static getLeftTimes(): number {
    // With no free executions this is bought minus started: 2 bought and 1 started leave 1.
    return this._info ? this.getMaxFreeTimes() + this._info.buyTimes - this._info.exploreTimes : 0;
  }

  static checkBuyTimes(showTip = true): boolean {
    if (!this._info) return false;
    // The comparison is strict, so a limit of 0 refuses even the first purchase, and a limit of 1
    // allows exactly one.
    const may = this._info.buyTimes < this.getBuyMaxTimes();
    if (!may && showTip) TipsManager.Instance.showTips("执行次数已达今日购买上限");
    return may;
  }

  /** Offers one more execution. */
  static gotoBuyTimesView(): void {
    // checkBuyTimes comes first and shows the toast itself; on a refusal the price is not looked
    // up. Of a price with several items the last one counts: { 101000: 50 } gives id 101000 and
    // amount 50. Without a price the method ends quietly.
    const price = this.checkBuyTimes() && rewardsToArray(this.getBuyTimesCost()).at(-1);
    if (!price) return;
    const { id, amount } = price;
    const [icon, imageAtlasStr] = UrlConfig.getItemSmallIconById(id);
    const offer: SureTipInfo = {
      text: `花费<img src='${icon}'/>${amount}${ItemPto.getTable(id)?.name}购买1次执行次数`,
      imageAtlasStr,
      // The balance is checked at the confirm, not when the offer opens. If it falls short, the
      // function returns true and sends nothing.
      sureFun: () => !ItemPto.checkItemEnough(id, amount) || this.rpc_server_explore_buy_time(),
    };
    void ViewManager.Instance.showView(ViewConfig.SURE_TIP, offer);
  }

  @s2c<Calls>()
  static rpc_client_explore_sys_info(info: AffairsInfo): void {
    this._info = info;
  }

  @s2c<Calls>()
  static rpc_client_explore_info(affair: AffairRecord): void {
    const infos = this._info?.infos ?? [];
    const index = infos.findIndex(({ eventId }) => eventId === affair.eventId);
    // Replacing in place keeps the order of the list; an eventId that is not in it is dropped.
    if (index >= 0) infos[index] = affair;
  }

  @s2c<Calls>()
  static rpc_client_explore_start(_eventId: number, result: number): void {
    if (result !== 1 || !this._info) return;
    // Counted before the event, so that a redraw started by it reads the new number from
    // getLeftTimes.
    this._info.exploreTimes++;
    ViewManager.Instance.closeView(ViewConfig.TREASURE_AFFAIRS_DISPATCH);
    EventManager.Instance.emit(EventConfig.TREASURE_AFFAIRS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_explore_speed_up(_eventId: number, result: number): void {
    if (result !== 1) return;
    EventManager.Instance.emit(EventConfig.TREASURE_AFFAIRS_UPDATE);
    ViewManager.Instance.closeView(ViewConfig.TREASURE_AFFAIRS_DISPATCH);
  }

  @s2c<Calls>()
  static rpc_client_explore_reward(_eventId: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.TREASURE_AFFAIRS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_explore_buy_time(result: number): void {
    // A refusal stays silent, with neither event nor toast.
    if (result !== 1 || !this._info) return;
    EventManager.Instance.emit(EventConfig.TREASURE_AFFAIRS_TIMES_UPDATE);
    TipsManager.Instance.showTips("购买成功");
  }
}
