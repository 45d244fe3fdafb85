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
import { BoxStatus, type DrawActData, type DrawActInfo, type DrawAmountBox, type DrawGiftState, type prayerCalls } from "./schema";
import type { ActDrawRow } from "./tables/act_draw";

type Calls = typeof prayerCalls;

/** The prayer draw: its edition and window, the player's counters, the target boxes and the daily gifts. */
export class ActTalentPto {
  /** Each is nothing until the server has said. */
  static taInfo?: DrawActInfo;
  static data?: DrawActData;
  static taas?: DrawAmountBox[];
  static tags?: DrawGiftState[];
  /** From the start step to the end step: the dots follow the player's items and the day. */
  private static running = false;

  @c2s() static rpc_server_draw_act_draw: Send<Calls, "rpc_server_draw_act_draw">;
  @c2s() static rpc_server_draw_act_get_amount_reward: Send<Calls, "rpc_server_draw_act_get_amount_reward">;
  @c2s() static rpc_server_draw_act_gift_buy: Send<Calls, "rpc_server_draw_act_gift_buy">;

  @s2c<Calls>()
  static rpc_client_draw_act_act_info(info: DrawActInfo): void {
    const replaced = this.taInfo?.actId !== info.actId;
    this.taInfo = info;
    if (this.running && (replaced || !this.checkIsOpen())) this.watchEnd();
    withClock(this.followWindow, this);
  }

  @s2c<Calls>()
  static rpc_client_draw_act_act_data(data: DrawActData): void {
    this.data = data;
    for (const box of this.taas ?? []) if (box.status === BoxStatus.UNMET && box.id <= data.amount) box.status = BoxStatus.CLAIMABLE;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TALENT_UPDATE_INFO);
  }

  @s2c<Calls>()
  static rpc_client_draw_act_amount_status(boxes: DrawAmountBox[]): void {
    this.taas = boxes;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TALENT_UPDATE_AMOUNT);
  }

  @s2c<Calls>()
  static rpc_client_draw_act_gift_status(gifts: DrawGiftState[]): void {
    this.tags = gifts;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TALENT_UPDATE_GIFT);
  }

  @s2c<Calls>()
  static rpc_client_draw_act_draw(_count: number, _ver: number, hits: number[], result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.ACT_TALENT_DRAW_RESULT, hits);
  }

  /** One claim takes every box that is reached. */
  @s2c<Calls>()
  static rpc_client_draw_act_get_amount_reward(_ver: number, result: number): void {
    if (result !== 1) return;
    for (const box of this.taas ?? []) if (box.status === BoxStatus.CLAIMABLE) box.status = BoxStatus.CLAIMED;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TALENT_UPDATE_AMOUNT);
  }

  /** The new counts follow. */
  @s2c<Calls>() static rpc_client_draw_act_gift_buy(): void {}

  static checkIsOpen(): boolean {
    const { taInfo } = this;
    const { serverTime } = ServerClock;
    return !!taInfo && !Tools.openLock(UnLockConfig.CQHD) && serverTime >= taInfo.startTs && serverTime < taInfo.endTs;
  }

  static get actCfg(): ActDrawRow | undefined {
    return this.taInfo && TableManager.Instance.getTable(TableConfig.INFO_ACT_DRAW, this.taInfo.actId);
  }

  /** What every request ends with. */
  static get ver(): number {
    return this.taInfo?.ver ?? 0;
  }

  static getActName(): string {
    return this.actCfg?.name ?? "";
  }

  static getGiftTable(giftId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_DRAW_GIFT, giftId);
  }

  private static followWindow(): void {
    watchUntil(this.taInfo!.endTs, this.watchEnd);
    EventManager.Instance.emit(EventConfig.ACT_TALENT_TIME_UPDATE);
    if (Tools.openLock(UnLockConfig.CQHD)) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
    else this.start();
  }

  private static start(): void {
    if (!this.checkIsOpen()) return;
    this.running = true;
    EventManager.Instance.on(EventConfig.CROSS_DAY, this.crossDay, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
    this.updateRed();
    MissionPto.checkActTalentMissionRed();
  }

  private static readonly watchEnd = (): void => {
    this.running = false;
    EventManager.Instance.emit(EventConfig.ACT_TALENT_TIME_UPDATE, EventNews.ENDED);
    EventManager.Instance.off(EventConfig.CROSS_DAY, this.crossDay, this);
    EventManager.Instance.off(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
    // The server's clock may still lag a second behind the timer.
    this.updateRed(false);
    setDot(RedDotConfig.ACT_TALENT_MISSION, false);
  };

  private static funcOpen(code: string): void {
    if (code !== UnLockConfig.CQHD) return;
    this.start();
    EventManager.Instance.emit(EventConfig.ACT_TALENT_TIME_UPDATE, EventNews.UNLOCKED);
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
  }

  private static crossDay(): void {
    if (this.tags) this.rpc_client_draw_act_gift_status(this.tags.map(({ id }) => ({ id, amount: 0 })));
  }

  private static itemUpdate(ids: number[]): void {
    if (ids.includes(this.actCfg?.actItemId ?? 0)) this.updateRed();
  }

  private static updateRed(open = this.checkIsOpen()): void {
    const owned = ItemPto.getItemCounts(this.actCfg?.actItemId ?? 0);
    const isFree = ({ id, amount }: DrawGiftState): boolean => {
      const row = this.getGiftTable(id);
      return !!row?.freeReward && !row.cost && amount < row.limitBuy;
    };
    setDot(RedDotConfig.ACT_TALENT_DO_1, open && owned >= 1);
    setDot(RedDotConfig.ACT_TALENT_DO_10, open && owned >= 10);
    setDot(RedDotConfig.ACT_TALENT_TARGET, open && !!this.taas?.some(({ status }) => status === BoxStatus.CLAIMABLE));
    setDot(RedDotConfig.ACT_TALENT_GIFT, open && !!this.tags?.some(isFree));
  }
}

provideMissions({ running: { [Mission_Type.ACT_TALENT_TASK]: () => ActTalentPto.checkIsOpen() } });
