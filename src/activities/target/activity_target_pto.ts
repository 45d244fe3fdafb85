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
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { targetCalls, TargetGiftState, TargetRewardState } from "./schema";
import type { ComplianceActRow } from "./tables/compliance";

type Calls = typeof targetCalls;

/** The target event: one value that the server counts, rounds of targets for it, and gifts. */
export class ActivityTargetPto {
  /** Each is null until the server has said. */
  static actId: number | null = null;
  static endTime: number | null = null;
  static curVal: number | null = null;
  static roundNum: number | null = null;
  static rewardList: TargetRewardState[] = [];
  static giftList: TargetGiftState[] = [];
  private static startTime: number | null = null;

  @c2s() static rpc_server_activity_target_draw: Send<Calls, "rpc_server_activity_target_draw">;
  @c2s() static rpc_server_activity_target_buy_free_gift: Send<Calls, "rpc_server_activity_target_buy_free_gift">;

  @s2c<Calls>()
  static rpc_client_activity_target_info(actId: number, startTime: number, endTime: number): void {
    this.actId = actId;
    this.startTime = startTime;
    this.endTime = endTime;
    withClock(this.watchWindow, this);
  }

  @s2c<Calls>()
  static rpc_client_activity_target_reward_list(curVal: number, rewardList: TargetRewardState[], roundNum: number): void {
    this.curVal = curVal;
    this.rewardList = rewardList;
    this.roundNum = roundNum;
    this.taskRedUpdate();
    EventManager.Instance.emit(EventConfig.DABIAO_LIST_UPDATE);
  }

  /** The entries change with the list that follows. */
  @s2c<Calls>()
  static rpc_client_activity_target_draw(_rewardId: number, result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.DABIAO_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_activity_target_gift_info(giftList: TargetGiftState[]): void {
    this.giftList = giftList;
    this.giftRedUpdate();
    EventManager.Instance.emit(EventConfig.DABIAO_GIFT_UPDATE);
  }

  /** The new counts follow. */
  @s2c<Calls>() static rpc_client_activity_target_buy_free_gift(): void {}

  /** Whether it runs, be it unlocked or not. */
  static get isOpen(): boolean {
    return ServerClock.serverTime >= (this.startTime ?? Infinity) && ServerClock.serverTime < (this.endTime ?? 0);
  }

  static get actCfg(): ComplianceActRow | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_COMPLIANCE_ACT, this.actId ?? 0);
  }

  static getTaskTable(rewardId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_COMPLIANCE_TASK, rewardId);
  }

  static getGiftTable(giftId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_COMPLIANCE_GIFT, giftId);
  }

  static isClaimable({ rewardId, drawed }: TargetRewardState): boolean {
    return drawed !== 1 && (this.curVal ?? 0) >= (this.getTaskTable(rewardId)?.cond ?? Infinity);
  }

  static taskRedUpdate(): void {
    if (Tools.openLock(UnLockConfig.DB)) return;
    setDot(RedDotConfig.COMLIANCE_TASK, this.isOpen && this.rewardList.some((target) => this.isClaimable(target)));
  }

  static giftRedUpdate(): void {
    if (Tools.openLock(UnLockConfig.DB)) return;
    const isFree = ({ giftId, boughtCnt }: TargetGiftState): boolean => {
      const row = this.getGiftTable(giftId);
      return !!row?.freeReward && boughtCnt < row.buyLimit;
    };
    setDot(RedDotConfig.COMLIANCE_GIFT, this.isOpen && this.giftList.some(isFree));
  }

  /** Runs again a second after the window's next edge, by when the server's clock has surely passed it. */
  private static readonly watchWindow = (): void => {
    this.taskRedUpdate();
    this.giftRedUpdate();
    EventManager.Instance.emit(EventConfig.DABIAO_ACT_UPDATE);
    const edge = [this.startTime, this.endTime].find((moment) => moment !== null && moment > ServerClock.serverTime);
    watchUntil(edge ? edge + 1 : undefined, this.watchWindow);
  };
}
