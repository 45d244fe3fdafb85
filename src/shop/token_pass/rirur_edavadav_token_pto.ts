import type { RewardMap } from "#core/data/records";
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
import { AwardState } from "#main/preview/award_state";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { isClaimable } from "../reward_track";
import type { LevelRewardState } from "../schema";
import type { TokenGiftState, tokenPassCalls } from "./schema";
import type { TokenLevelRow } from "./tables/act_tkt";

type Calls = typeof tokenPassCalls;

/** What `ACT_TKT_UPDATE` carries, unless it only tells of a new state. */
export enum TokenPassNews {
  ENDED = 0,
  UNLOCKED = 1,
}

/** The token pass: a season of levels with free and paid rewards, of daily gifts, and of blessings for buying those. */
export class RirurEdavadavTokenPto {
  /** Nothing until the server has said. */
  static rewards?: LevelRewardState[];
  static gifts?: TokenGiftState[];
  static socre = 0;
  static isBuyed = false;
  /** Today's free gift has been taken. */
  static freeDrawed = false;
  static jackpotDrawed = false;
  private static _startTime = 0;
  private static _endTime = 0;
  private static purchases = 0;
  /** The place of the current blessing in `jackPotList`, from 1. */
  private static position = 0;
  private static _jackPotList?: number[];

  @c2s() static rpc_server_activity_tkt_draw: Send<Calls, "rpc_server_activity_tkt_draw">;
  @c2s() static rpc_server_activity_tkt_draw_daily: Send<Calls, "rpc_server_activity_tkt_draw_daily">;
  @c2s() static rpc_server_activity_tkt_draw_jackpot: Send<Calls, "rpc_server_activity_tkt_draw_jackpot">;
  @c2s() static rpc_server_activity_tkt_buy_free_gift: Send<Calls, "rpc_server_activity_tkt_buy_free_gift">;

  @s2c<Calls>()
  static rpc_client_activity_tkt_info(startTime: number, endTime: number, bought: number, dailyTaken: number): void {
    this._startTime = startTime;
    this._endTime = endTime;
    this.isBuyed = bought === 1;
    this.freeDrawed = dailyTaken === 1;
    withClock(this.followSeason, this);
  }

  private static followSeason(): void {
    this.updateLevels();
    watchUntil(this._endTime, this.watchSeasonEnd);
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
    if (Tools.openLock(UnLockConfig.SGL)) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TKT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_activity_tkt_jackpot_info(purchases: number, position: number, claimed: number): void {
    this.purchases = purchases;
    this.position = position;
    this.jackpotDrawed = claimed === 1;
    this.updateGiftRed();
    EventManager.Instance.emit(EventConfig.ACT_TKT_JACKPOT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_activity_tkt_point(score: number): void {
    this.socre = score;
    this.updateLevels();
    EventManager.Instance.emit(EventConfig.ACT_TKT_SCORE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_activity_tkt_reward_info(levels: LevelRewardState[]): void {
    this.rewards = levels;
    this.updateLevels({ untilClaimable: true });
    EventManager.Instance.emit(EventConfig.ACT_TKT_REWARDS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_activity_tkt_gift_info(gifts: TokenGiftState[]): void {
    this.gifts = gifts;
    this.updateGiftRed();
    EventManager.Instance.emit(EventConfig.ACT_TKT_GIFT_UPDATE);
  }

  // These four only confirm; the new state follows.
  @s2c<Calls>() static rpc_client_activity_tkt_buy_free_gift(): void {}
  @s2c<Calls>() static rpc_client_activity_tkt_draw(): void {}
  @s2c<Calls>() static rpc_client_activity_tkt_draw_daily(): void {}
  @s2c<Calls>() static rpc_client_activity_tkt_draw_jackpot(): void {}

  // --- questions ----------------------------------------------------------------------------------------------------

  static checkIsOpen(): boolean {
    return this._startTime > 0 && ServerClock.serverTime < this._endTime && !Tools.openLock(UnLockConfig.SGL);
  }

  static get endTime(): number {
    return this._endTime;
  }

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_TKT_MISC, 1)!;
  }

  static getRewardTable(levelId: number): TokenLevelRow | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_TKT, levelId);
  }

  static getGiftTable(giftId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_ACT_TKT_GIFT, giftId);
  }

  /** The ids of the blessings, rising. */
  static get jackPotList(): number[] {
    return (this._jackPotList ??= Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_ACT_TKT_JACKPOT) ?? {}).map(Number));
  }

  private static get jackpot() {
    const id = this.position > 0 ? this.jackPotList[this.position - 1] : undefined;
    return id === undefined ? undefined : TableManager.Instance.getTable(TableConfig.INFO_ACT_TKT_JACKPOT, id);
  }

  static getBuyGiftsCnts(): number {
    return this.purchases;
  }

  /** The purchases that the current blessing needs, and what it brings. */
  static getCurMax(): number {
    return this.jackpot?.giftBuyCnt ?? 0;
  }
  static getCurReward(): RewardMap | undefined {
    return this.jackpot?.reward;
  }

  static get canDrawJackpot(): boolean {
    return !!this.jackpot && !this.jackpotDrawed && this.purchases >= this.getCurMax();
  }

  // --- states and red dots ------------------------------------------------------------------------------------------

  /** What isn't claimed follows the score. */
  private static updateLevels({ untilClaimable = false } = {}): void {
    if (!this.rewards || !this.checkIsOpen()) return setDot(RedDotConfig.ACT_TKT_REWARD, false);
    const follow = (state: number, met: boolean) => (state === AwardState.CLAIMED ? state : met ? AwardState.CLAIMABLE : AwardState.PLAIN);
    for (const level of this.rewards) {
      const met = this.socre >= (this.getRewardTable(level.rewardId)?.cost ?? Infinity);
      level.freeDrawed = follow(level.freeDrawed, met);
      level.payDrawed = follow(level.payDrawed, met && this.isBuyed);
      if (untilClaimable && isClaimable(level)) break;
    }
    EventManager.Instance.emit(EventConfig.ACT_TKT_REWARDS_UPDATE);
    setDot(RedDotConfig.ACT_TKT_REWARD, this.rewards.some(isClaimable));
  }

  private static updateGiftRed(): void {
    const sells = this.checkIsOpen() && !Tools.openLock(UnLockConfig.SGLLB);
    const isFree = ({ giftId, leftCnt }: TokenGiftState): boolean => leftCnt > 0 && !!this.getGiftTable(giftId)?.freeReward;
    setDot(RedDotConfig.ACT_TKT_GIFT_LIST, sells && !!this.gifts?.some(isFree));
    setDot(RedDotConfig.ACT_TKT_GIFT_DAILY, sells && !this.freeDrawed);
    setDot(RedDotConfig.ACT_TKT_GIFT_PAY, sells && this.canDrawJackpot);
  }

  private static updateRed(): void {
    this.updateGiftRed();
    MissionPto.checkActTktMissionRed();
  }

  private static funcOpen(code: string): void {
    if (code !== UnLockConfig.SGL) return;
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TKT_UPDATE, TokenPassNews.UNLOCKED);
  }

  private static readonly watchSeasonEnd = (): void => {
    this._startTime = -1;
    this.updateLevels();
    this.updateRed();
    EventManager.Instance.emit(EventConfig.ACT_TKT_UPDATE, TokenPassNews.ENDED);
  };
}

provideMissions({ running: { [Mission_Type.ACT_TKT_TASK]: () => RirurEdavadavTokenPto.checkIsOpen() } });
