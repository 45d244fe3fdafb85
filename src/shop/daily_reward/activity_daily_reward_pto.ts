import { isRunning } from "#activities/time_window";
import { ViewConfig } from "#core/catalogues/view_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { dailyRewardCalls, DailyRewardWindow } from "./schema";

type Calls = typeof dailyRewardCalls;

/** The small gift that can be claimed at some hours of the day. */
export class ActivityDailyRewardPto {
  /** The current or next hours; nothing until the server has said. */
  static info?: DailyRewardWindow;
  private static watching = false;

  @c2s("question") static rpc_server_daily_reward_info: Send<Calls, "rpc_server_daily_reward_info">;
  @c2s() static rpc_server_daily_reward_do: Send<Calls, "rpc_server_daily_reward_do">;

  @s2c<Calls>()
  static rpc_client_daily_reward_info(window: DailyRewardWindow): void {
    this.info = window;
    withClock(this.followWindow, this);
  }

  private static followWindow(): void {
    // Also before the hours begin: a clock that is a little behind must not miss them.
    if (!this.watching && ServerClock.serverTime < this.time) {
      this.watching = true;
      GlobalSchedule.Instance.schedule(this.watchWindow, 1);
    }
    EventManager.Instance.emit(EventConfig.ACT_DAILY_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_daily_reward_do(result: number): void {
    if (result !== 1) return;
    ViewManager.Instance.closeView(ViewConfig.FL);
    EventManager.Instance.emit(EventConfig.ACT_DAILY_UPDATE);
  }

  static get time(): number {
    return this.info?.endTime ?? 0;
  }

  static get isOpen(): boolean {
    const { info } = this;
    return !!info && !info.isReward && isRunning(UnLockConfig.MRJL, { startTs: info.startTime, endTs: info.endTime });
  }

  /** Asks for the next hours once these are over. */
  private static watchWindow(): void {
    if (ServerClock.serverTime <= ActivityDailyRewardPto.time) return;
    GlobalSchedule.Instance.unschedule(ActivityDailyRewardPto.watchWindow);
    ActivityDailyRewardPto.watching = false;
    ActivityDailyRewardPto.rpc_server_daily_reward_info();
  }
}
