import type { ActTimeWindow } from "#activities/schema";
import { isRunning } from "#activities/time_window";
import { WonItems } from "#activities/won_items";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { asDot, provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { hasFreeGift } from "../daily_gifts";
import type { GiftBuyRecord } from "../schema";
import { prizesOf } from "./prizes";
import type {
  LotteryCouponInfo,
  LotteryDrawInfo,
  LotteryTargetRecord,
  LotteryTargetVal,
  targetLotteryCalls,
  TreasureBowlInfo,
} from "./schema";
import { anyClaimable, bowlRewards, type Progress, targetsOf } from "./targets";

type Calls = typeof targetLotteryCalls;

/** The advert that brings an extra turn of the wheel. */
export const WHEEL_ADVERT = 15;

export const dayDotOf = (day: number): string => `${RedDotConfig.DRAW_MISSION}|${day}`;

const replaced = <Entry extends { type: number }>(entries: Entry[], entry: Entry): Entry[] =>
  entries.map((old) => (old.type === entry.type ? entry : old));

/** The coupon wheel: seven days of targets that pay coupons, the wheel that takes them, a treasure bowl and daily gifts. */
export class TargetLotteryPto {
  /** Each is nothing until the server has said. */
  static ttInfo?: ActTimeWindow;
  static tcsInfo?: LotteryTargetVal[];
  static tgrsInfo?: LotteryTargetRecord[];
  static countNum?: LotteryCouponInfo;
  static tb?: TreasureBowlInfo;
  static drawInfo?: LotteryDrawInfo;
  static giftInfo?: GiftBuyRecord[];

  @c2s("question") static rpc_server_target_lottery_time: Send<Calls, "rpc_server_target_lottery_time">;
  @c2s("question") static rpc_server_target_lottery_info: Send<Calls, "rpc_server_target_lottery_info">;
  @c2s() static rpc_server_target_lottery_draw: Send<Calls, "rpc_server_target_lottery_draw">;
  @c2s() static rpc_server_target_lottery_get_target_reward: Send<Calls, "rpc_server_target_lottery_get_target_reward">;
  @c2s() static rpc_server_target_lottery_get_treasure_bowl_reward: Send<Calls, "rpc_server_target_lottery_get_treasure_bowl_reward">;
  @c2s() static rpc_server_target_lottery_gift_buy: Send<Calls, "rpc_server_target_lottery_gift_buy">;

  @s2c<Calls>()
  static rpc_client_target_lottery_time(window: ActTimeWindow): void {
    if (!this.ttInfo) {
      EventManager.Instance.on(EventConfig.CROSS_DAY, this.askAnew, this);
      EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateDraw, this);
    }
    this.ttInfo = window;
    withClock(this.watchBegin, this);
    EventManager.Instance.emit(EventConfig.ACT_DRAW_MAIN_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_target_val(values: LotteryTargetVal[], records: LotteryTargetRecord[]): void {
    this.tcsInfo = values;
    this.tgrsInfo = records;
    for (const { type } of values) this.updateMissionRed(type);
    EventManager.Instance.emit(EventConfig.ACT_DRAW_MISSION_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_coupon(info: LotteryCouponInfo): void {
    this.countNum = info;
    this.updateDraw();
    this.updateBuyRed();
    EventManager.Instance.emit(EventConfig.ACT_DRAW_COUNT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_treasure_bowl(info: TreasureBowlInfo): void {
    this.tb = info;
    this.updateBuyRed();
    EventManager.Instance.emit(EventConfig.ACT_DRAW_BUY_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_lottery(info: LotteryDrawInfo): void {
    this.drawInfo = info;
    EventManager.Instance.emit(EventConfig.ACT_DRAW_COUNT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_gift(gifts: GiftBuyRecord[]): void {
    this.giftInfo = gifts;
    this.updateRedGift();
    EventManager.Instance.emit(EventConfig.ACT_DRAW_GIFT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_one_target_val(value: LotteryTargetVal): void {
    if (!this.tcsInfo) return;
    this.tcsInfo = replaced(this.tcsInfo, value);
    this.announceDay(value.type);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_one_target_get_record(record: LotteryTargetRecord): void {
    if (!this.tgrsInfo) return;
    this.tgrsInfo = replaced(this.tgrsInfo, record);
    this.announceDay(record.type);
  }

  @s2c<Calls>()
  static rpc_client_target_lottery_draw(_count: number, result: number, ids: number[]): void {
    if (result !== 1) return;
    WonItems.announceUnheard(EventConfig.ACT_DRAW_AWARD_END, prizesOf(ids));
    EventManager.Instance.emit(EventConfig.ACT_DRAW_AWARD_END, ids);
  }

  /** What these three have changed comes as records. */
  @s2c<Calls>() static rpc_client_target_lottery_get_target_reward(): void {}
  @s2c<Calls>() static rpc_client_target_lottery_get_treasure_bowl_reward(): void {}
  @s2c<Calls>() static rpc_client_target_lottery_gift_buy(): void {}

  static get isOpen(): boolean {
    return isRunning(UnLockConfig.DBDB, this.ttInfo);
  }

  static get isBowlActive(): boolean {
    return (this.tb?.actTs ?? 0) > 0;
  }

  /** Turns that adverts can still bring today. */
  static get advertsLeft(): number {
    return ClientConfig.isSupportAds ? RewardAdHandler.getAdLeftPlayCnt(WHEEL_ADVERT) : 0;
  }

  static getMissiomInfo(type: number): LotteryTargetVal | null {
    return this.tcsInfo?.find((entry) => entry.type === type) ?? null;
  }

  static getMissiomGetInfo(type: number): LotteryTargetRecord | null {
    return this.tgrsInfo?.find((entry) => entry.type === type) ?? null;
  }

  static getGiftInfo(giftId: number): GiftBuyRecord | null {
    return this.giftInfo?.find((entry) => entry.giftId === giftId) ?? null;
  }

  static dayProgress(type: number): Progress {
    return { value: Tools.getInt64(this.getMissiomInfo(type)?.val ?? [0, 0]), claimed: this.getMissiomGetInfo(type)?.ids ?? [] };
  }

  static get bowlProgress(): Progress {
    return { value: this.countNum?.targetAmount ?? 0, claimed: this.tb?.ids ?? [] };
  }

  /** A day that has not begun is dark, whatever the last edition has left. */
  static updateMissionRed(day: number): void {
    const hasBegun = this.isOpen && (this.ttInfo?.dayNo ?? 0) >= day;
    if (!RedDotManager.Instance.searchNode(dayDotOf(day))) RedDotManager.Instance.insertNode(dayDotOf(day));
    setDot(dayDotOf(day), hasBegun && anyClaimable(targetsOf(day), this.dayProgress(day)));
  }

  static updateBuyRed(): void {
    setDot(RedDotConfig.DRAW_MISSION_BUY, this.isOpen && this.isBowlActive && anyClaimable(bowlRewards(), this.bowlProgress));
  }

  static updateDraw(): void {
    setDot(RedDotConfig.DRAW_DRAW, this.isOpen && ((this.countNum?.couponAmount ?? 0) > 0 || this.advertsLeft > 0));
  }

  static updateRedGift(): void {
    setDot(RedDotConfig.DRAW_GIFT, this.isOpen && hasFreeGift(TableConfig.INFO_DRAW_GIFT, this.giftInfo ?? []));
  }

  /** Runs again once the event has begun: its records come in the very second of `startTs`, when it isn't open yet. */
  private static readonly watchBegin = (): void => {
    this.updateDots();
    watchUntil(this.ttInfo!.startTs + 1, this.watchBegin);
  };

  /** All dots come and go with the event. */
  private static updateDots(): void {
    for (const { type } of this.tcsInfo ?? []) this.updateMissionRed(type);
    this.updateBuyRed();
    this.updateDraw();
    this.updateRedGift();
  }

  private static announceDay(day: number): void {
    this.updateMissionRed(day);
    EventManager.Instance.emit(EventConfig.ACT_DRAW_MISSION_UPDATE);
  }

  private static askAnew(): void {
    this.rpc_server_target_lottery_time();
    this.rpc_server_target_lottery_info();
  }
}

provideMarks({ [CommonTipsConfig.DRAW_BUY_RED]: { code: UnLockConfig.DBDB, show: asDot(RedDotConfig.DRAW_MISSION_NOBUY) } });
