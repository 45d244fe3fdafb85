import { isRunning } from "#activities/time_window";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { s2c } from "#net/decorators";
import type { DailyRewardWindow, dailyRewardCalls } from "./schema";

type Calls = typeof dailyRewardCalls;

/** The small gift that can be claimed at some hours of the day. */
export class ActivityDailyRewardPto {
  /** The current or next hours; nothing until the server has said. */
  static info?: DailyRewardWindow;

  @s2c<Calls>()
  static rpc_client_daily_reward_info(window: DailyRewardWindow): void {
    this.info = window;
    EventManager.Instance.emit(EventConfig.ACT_DAILY_UPDATE);
  }

  static get time(): number {
    return this.info?.endTime ?? 0;
  }

  static get isOpen(): boolean {
    const { info } = this;
    return !!info && !info.isReward && isRunning(UnLockConfig.MRJL, { startTs: info.startTime, endTs: info.endTime });
  }
}
