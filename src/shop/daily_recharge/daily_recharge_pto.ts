import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { dailyRechargeCalls, DailyRechargeInfo } from "./schema";
import type { DailyRechargeRow } from "./tables/daily_recharge";

type Calls = typeof dailyRechargeCalls;

/** A run of days, each of which rewards a recharge. */
export class DailyRechargePto {
  /** Nothing until the server has said. */
  static info?: DailyRechargeInfo;

  @c2s("question") static rpc_server_daily_recharge_info: Send<Calls, "rpc_server_daily_recharge_info">;
  @c2s() static rpc_server_daily_recharge_reward: Send<Calls, "rpc_server_daily_recharge_reward">;
  @c2s() static rpc_server_daily_recharge_day_free: Send<Calls, "rpc_server_daily_recharge_day_free">;

  @s2c<Calls>()
  static rpc_client_daily_recharge_info(info: DailyRechargeInfo): void {
    if (!this.info) EventManager.Instance.on(EventConfig.CROSS_DAY, () => this.rpc_server_daily_recharge_info(), this);
    this.info = info;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.DAILY_RECHARGE);
  }

  // These two only confirm; the new state follows.
  @s2c<Calls>() static rpc_client_daily_recharge_reward(): void {}
  @s2c<Calls>() static rpc_client_daily_recharge_day_free(): void {}

  static updateRed(): void {
    setDot(RedDotConfig.ACT_SIX, this.info?.rewardStatus === RewardStatus.CLAIMABLE || this.info?.dayFree === 0);
  }

  /** The row of the present turn. */
  static get row(): DailyRechargeRow | undefined {
    return this.info && TableManager.Instance.getTable(TableConfig.INFO_DAILY_RECHARGE, this.info.turn);
  }

  /** Its days, rising. */
  static get days(): number[] {
    return Object.keys(this.row?.reward ?? {}).map(Number);
  }

  static rewardsOf(day: number): RewardEntry[] {
    return this.row?.reward[day]?.flatMap((map) => rewardsToArray(map).slice(0, 1)) ?? [];
  }
}
