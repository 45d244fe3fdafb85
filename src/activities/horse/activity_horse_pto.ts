import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { EventNews } from "../events/event_watch";
import type { horseEventCalls, HorseGiftState } from "./schema";

type Calls = typeof horseEventCalls;

/** The horse event: draws for a coin of its own, daily missions, challenges and daily gifts. */
export class ActivityHorsePto {
  /** Nothing until the server has said. */
  static giftList?: HorseGiftState[];
  /** -1 once the event has ended. */
  private static startTime = 0;
  private static _endTime = 0;

  @c2s() static rpc_server_activity_horse_pick: Send<Calls, "rpc_server_activity_horse_pick">;
  @c2s() static rpc_server_activity_horse_buy_free_gift: Send<Calls, "rpc_server_activity_horse_buy_free_gift">;

  @s2c<Calls>()
  static rpc_client_activity_horse_info(startTime: number, endTime: number): void {
    const wasAnnounced = this.startTime > 0;
    this.startTime = startTime;
    this._endTime = endTime;
    if (wasAnnounced && !this.isRunning) this.watchEnd();
    withClock(this.followWindow, this);
  }

  @s2c<Calls>()
  static rpc_client_activity_horse_gift_info(giftList: HorseGiftState[]): void {
    this.giftList = giftList;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_HORSE_UPDATE_GIFT);
  }

  // These two only confirm: the rewards come as a notice of the item store, the counts as a new list.
  @s2c<Calls>() static rpc_client_activity_horse_pick(): void {}
  @s2c<Calls>() static rpc_client_activity_horse_buy_free_gift(): void {}

  static checkIsOpen(): boolean {
    return this.isRunning && !Tools.openLock(UnLockConfig.BLXM);
  }

  static get endTime(): number {
    return this._endTime;
  }

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_HORSE_MISC, 1)!;
  }

  static getGiftTable(giftId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_HORSE_GIFT, giftId);
  }

  /** The start isn't compared with the clock: the server announces the event when it begins. */
  private static get isRunning(): boolean {
    return this.startTime > 0 && ServerClock.serverTime < this._endTime;
  }

  private static followWindow(): void {
    watchUntil(this._endTime, this.watchEnd);
    if (Tools.openLock(UnLockConfig.BLXM)) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
    else this.open();
    EventManager.Instance.emit(EventConfig.ACT_HORSE_TIME_UPDATE);
  }

  private static open(): void {
    this.updateAllRed();
    if (!this.checkIsOpen()) return;
    EventManager.Instance.on(EventConfig.CROSS_DAY, this.crossDay, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
  }

  private static readonly watchEnd = (): void => {
    this.startTime = -1;
    EventManager.Instance.emit(EventConfig.ACT_HORSE_TIME_UPDATE, EventNews.ENDED);
    EventManager.Instance.off(EventConfig.CROSS_DAY, this.crossDay, this);
    EventManager.Instance.off(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
    this.updateAllRed();
  };

  private static funcOpen(code: string): void {
    if (code !== UnLockConfig.BLXM) return;
    this.open();
    EventManager.Instance.emit(EventConfig.ACT_HORSE_TIME_UPDATE, EventNews.UNLOCKED);
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
  }

  private static crossDay(): void {
    const renewed = this.giftList?.map(({ giftId }) => ({ giftId, leftCnt: this.getGiftTable(giftId)?.limitBuy ?? 0 }));
    if (renewed) this.rpc_client_activity_horse_gift_info(renewed);
  }

  private static itemUpdate(ids: number[]): void {
    if (ids.includes(this.misc.drawCostItemId)) this.updateRed();
  }

  private static updateRed(): void {
    const open = this.checkIsOpen();
    const coins = open ? ItemPto.getItemCounts(this.misc.drawCostItemId) : 0;
    const isFree = ({ giftId, leftCnt }: HorseGiftState): boolean => {
      const row = this.getGiftTable(giftId);
      return !!row?.freeReward && !row.cost && leftCnt > 0;
    };
    setDot(RedDotConfig.ACT_HORSE_DO_1, coins >= 1);
    setDot(RedDotConfig.ACT_HORSE_DO_10, coins >= 10);
    setDot(RedDotConfig.ACT_HORSE_GIFT, open && !!this.giftList?.some(isFree));
  }

  private static updateAllRed(): void {
    this.updateRed();
    MissionPto.checkActHorseMissionRed();
    MissionPto.checkActHorseChallengeMissionRed();
  }
}

provideMissions({
  running: {
    [Mission_Type.ACT_HORSE_TASK]: () => ActivityHorsePto.checkIsOpen(),
    [Mission_Type.ACT_HORSE_CHALLENGE_TASK]: () => ActivityHorsePto.checkIsOpen(),
  },
});
