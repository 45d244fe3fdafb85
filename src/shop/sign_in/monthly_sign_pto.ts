import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { getMonthDayNum } from "#core/time/time_texts";
import { withClock } from "#core/time/with_clock";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "../cards/yueka_pto";
import type { monthlySignCalls, MonthlySignInfo } from "./schema";
import type { SignDailyAllRow } from "./tables/sign_daily";

type Calls = typeof monthlySignCalls;

export interface Milestone extends SignDailyAllRow {
  claimed: boolean;
  claimable: boolean;
}

/** The monthly sign-in. */
export class MonthlySignPto {
  /** Nothing until the server has said. */
  static ms: MonthlySignInfo | null = null;

  @c2s("question") static rpc_server_monthly_sign_info: Send<Calls, "rpc_server_monthly_sign_info">;
  @c2s() static rpc_server_monthly_sign_sign: Send<Calls, "rpc_server_monthly_sign_sign">;
  @c2s() static rpc_server_monthly_sign_patch: Send<Calls, "rpc_server_monthly_sign_patch">;
  @c2s() static rpc_server_monthly_sign_accumulate: Send<Calls, "rpc_server_monthly_sign_accumulate">;

  @s2c<Calls>()
  static rpc_client_monthly_sign_info(info: MonthlySignInfo): void {
    if (!this.ms) EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.updateRed, this);
    // A missed day is made up for only once today's has been signed.
    const isSigned = !!this.ms?.canSignDays.length && info.signNum > this.ms.signNum;
    this.ms = info;
    withClock(this.updateRed, this);
    EventManager.Instance.emit(EventConfig.MONTH_SIGN);
    if (isSigned) EventManager.Instance.emit(EventConfig.SIGN_SUCCESS_MISSION);
  }

  // These three only confirm; the new record follows.
  @s2c<Calls>()
  static rpc_client_monthly_sign_sign(): void {}
  @s2c<Calls>()
  static rpc_client_monthly_sign_patch(): void {}
  @s2c<Calls>()
  static rpc_client_monthly_sign_accumulate(): void {}

  /** In the order of their ids; none without a record. */
  static get milestones(): Milestone[] {
    const { ms } = this;
    if (!ms) return [];
    return Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_SIGN_DAILY_ALL) ?? {}).map(([id, row]) => {
      const claimed = ms.accumulateSigns.includes(Number(id));
      return { ...row, claimed, claimable: !claimed && ms.signNum >= (row.condition > 0 ? row.condition : getMonthDayNum().day) };
    });
  }

  private static updateRed(): void {
    if (!this.ms) return;
    const { canSignDays, signNum, patchNum, unYueKaDays } = this.ms;
    setDot(
      RedDotConfig.SIGN_MONTH,
      canSignDays.length > 0 ||
        (signNum < getMonthDayNum().monthDay && patchNum > 0) ||
        (unYueKaDays.length > 0 && YuekaPto.isOpenMonth) ||
        this.milestones.some(({ claimable }) => claimable),
    );
  }
}
