import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { ItemPto } from "#items/item_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { ACT_Id } from "../act_id";
import { ActivityPto } from "../activity_pto";
import type { ExchangeEntry, WeeklyGiftEntry } from "../schema";
import type { forgeEventCalls } from "./schema";

type Calls = typeof forgeEventCalls;

const offerOf = (exchangeId: number) => TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_EXCHANGE, exchangeId);

/** The forge event, the fourth weekly activity: forging earns a score, and its missions pay for a vault of offers. */
export class MillionForgePto {
  static score = 0;
  /** 1 once the period's rank reward has been taken. */
  static rankRwrdDrawed = 0;
  static isUsingDouble = 0;
  static exchangeList: ExchangeEntry[] = [];
  static giftList: WeeklyGiftEntry[] = [];
  private static _roundNum?: number;

  @c2s() static rpc_server_million_forge_set_use_double: Send<Calls, "rpc_server_million_forge_set_use_double">;
  @c2s() static rpc_server_million_forge_exchange: Send<Calls, "rpc_server_million_forge_exchange">;
  @c2s() static rpc_server_million_forge_add_double: Send<Calls, "rpc_server_million_forge_add_double">;
  @c2s() static rpc_server_million_forge_rank_draw: Send<Calls, "rpc_server_million_forge_rank_draw">;

  @s2c<Calls>()
  static rpc_client_million_forge_info(score: number, roundNum: number, rankRwrdDrawed: number, isUsingDouble: number): void {
    this.score = score;
    this.roundNum = roundNum;
    this.rankRwrdDrawed = rankRwrdDrawed;
    this.isUsingDouble = isUsingDouble;
    this.updateExchangeRed();
    this.updateRankRed();
    EventManager.Instance.emit(EventConfig.MILLION_FORGE_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_million_forge_set_use_double(flag: number): void {
    this.isUsingDouble = flag;
    EventManager.Instance.emit(EventConfig.MILLION_FORGE_USE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_million_forge_exchange_list(list: ExchangeEntry[]): void {
    this.exchangeList = list;
    this.updateExchangeRed();
    EventManager.Instance.emit(EventConfig.ACT_EXCHANGE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_million_forge_exchange(result: number, exchangeId: number): void {
    if (result !== 1) return;
    const entry = this.exchangeList.find((offer) => offer.exchangeId === exchangeId);
    if (entry) entry.leftCnt--;
    this.rpc_client_million_forge_exchange_list(this.exchangeList);
  }

  @s2c<Calls>()
  static rpc_client_million_forge_gift_list(list: WeeklyGiftEntry[]): void {
    this.giftList = list;
    this.updateGiftRed();
    EventManager.Instance.emit(EventConfig.ACT_GIFT_UPDATE);
  }

  // No screen asks for these two.
  @s2c<Calls>() static rpc_client_million_forge_add_double(): void {}
  @s2c<Calls>() static rpc_client_million_forge_rank_draw(): void {}

  static checkMillionForgeIsOpen(): boolean {
    return !Tools.openLock(UnLockConfig.BLCB) && ActivityPto.checkIsOpen(ACT_Id.MILLION_FORGE);
  }

  /** Until when forging counts, in server seconds. */
  static getExStopTime(): number {
    return (ActivityPto.getActInfo(ACT_Id.MILLION_FORGE)?.endTime ?? 0) - this.misc.exStopHour * TimeUtils.ONE_HOUR_SEC;
  }

  static get hasStopped(): boolean {
    return ServerClock.serverTime >= this.getExStopTime();
  }

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_MILLION_FORGE_MISC, 1)!;
  }

  /** The level of the vault that has been reached. */
  static get roundNum(): number {
    return this._roundNum ?? 0;
  }
  static set roundNum(round: number) {
    if (round === this._roundNum) return;
    this._roundNum = round;
    EventManager.Instance.emit(EventConfig.ACT_EXCHANGE_ROUND_UPDATE);
  }

  /** Called once by the main screen. */
  static initEvents(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.FUNC_OPEN, (code: string) => code === UnLockConfig.BLCB && this.followOpening(), this);
    events.on(EventConfig.ACT_INFO_UPDATE, this.followOpening, this);
    events.on(EventConfig.ACT_END, this.updateAllRed, this);
    events.on(EventConfig.ACT_EXSTOP_TIME, this.onStop, this);
    events.on(EventConfig.ITEM_UPDATE, this.onItems, this);
    events.on(EventConfig.UPDATE_RANK_INFO, this.updateRankRed, this);
    this.followOpening();
  }

  private static followOpening(): void {
    this.updateAllRed();
    if (this.checkMillionForgeIsOpen() && !RankPto.getRank(Rank_Type.MILLION_FORGE))
      RankPto.rpc_server_fetch_rank_info(Rank_Type.MILLION_FORGE);
  }

  private static onStop(actId: number): void {
    if (actId === ACT_Id.MILLION_FORGE && !Tools.openLock(UnLockConfig.BLCB)) RankPto.rpc_server_fetch_rank_info(Rank_Type.MILLION_FORGE);
  }

  /** All offers cost the same item. */
  private static onItems(ids: readonly number[]): void {
    const cost = offerOf(this.exchangeList[0]?.exchangeId ?? 0)?.cost ?? {};
    if (ids.some((id) => id in cost)) this.updateExchangeRed();
  }

  /** An event that has left the hub has no dots. */
  private static updateAllRed(): void {
    this.updateGiftRed();
    this.updateExchangeRed();
    this.updateRankRed();
    MissionPto.checkMillionForgeMissionRed();
  }

  private static updateGiftRed(): void {
    const isFree = ({ giftId, leftCnt }: WeeklyGiftEntry): boolean =>
      leftCnt > 0 && !!TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_GIFT, giftId)?.freeReward;
    setDot(RedDotConfig.MILLION_FORGE_GIFT, this.checkMillionForgeIsOpen() && this.giftList.some(isFree));
  }

  private static updateExchangeRed(): void {
    const canHave = ({ exchangeId, leftCnt }: ExchangeEntry): boolean => {
      const row = offerOf(exchangeId);
      if (!row || leftCnt <= 0 || this.roundNum < row.roundLimit) return false;
      return rewardsToArray(row.cost).every(({ id, amount }) => ItemPto.checkItemEnough(id, amount, false));
    };
    setDot(RedDotConfig.MILLION_FORGE_EXCHANGE, this.checkMillionForgeIsOpen() && this.exchangeList.some(canHave));
  }

  private static updateRankRed(): void {
    const isDue = this.checkMillionForgeIsOpen() && this.hasStopped && this.rankRwrdDrawed !== 1;
    const isRanked = (RankPto.getRank(Rank_Type.MILLION_FORGE)?.mine.rankOrder ?? -1) !== -1;
    setDot(RedDotConfig.MILLION_FORGE_RANK, isDue && isRanked);
  }
}

provideMissions({
  trackers: {
    // It stops counting some hours before its end.
    MillionForgeCntTemplate: counts<number>(EventConfig.BOX_OPEN_MISSION, (amount) =>
      MillionForgePto.checkMillionForgeIsOpen() && !MillionForgePto.hasStopped ? carried(amount) : undefined,
    ),
  },
  running: { [Mission_Type.MILLION_FORGE_TASK]: () => MillionForgePto.checkMillionForgeIsOpen() },
});
