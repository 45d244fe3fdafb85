import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { dailyRechargeCalls } from "./schema";

/** Rewards for recharging every day. */
export class DailyRechargePto {
  @c2s() static rpc_server_daily_recharge_info: Send<typeof dailyRechargeCalls, "rpc_server_daily_recharge_info">;
}
