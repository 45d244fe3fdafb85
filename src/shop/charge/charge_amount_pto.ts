import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { ChargeType } from "./charge_days_pto";
import { ChargeLadder } from "./charge_ladder";
import { type ChargeMilestone, milestonesOf, NEWCOMERS } from "./milestones";
import type { chargeCalls } from "./schema";

type Calls = typeof chargeCalls;

/** Rewards for the sum of all recharges. */
export class ChargeAmountPto extends ChargeLadder {
  static override actType?: number = undefined;
  static override endTs = 0;
  static override cnt = 0;
  static override ids: number[] = [];

  @c2s() static rpc_server_accumulated_charge_amount_pick_reward: Send<Calls, "rpc_server_accumulated_charge_amount_pick_reward">;

  @s2c<Calls>()
  static rpc_client_accumulated_charge_amount_act_info(actType: number, endTs: number, cnt: number, ids: number[]): void {
    this.store(actType, endTs, cnt, ids);
    this.updateRed(RedDotConfig.CHARGE_ADD, this.milestones);
    EventManager.Instance.emit(EventConfig.CHARGE_UPDATE, ChargeType.add);
  }

  static get milestones(): ChargeMilestone[] {
    const table = this.actType === NEWCOMERS ? TableConfig.INFO_CHARGE_NEW : TableConfig.INFO_CHARGE_ALL;
    return milestonesOf(TableManager.Instance.getWholeTable(table));
  }
}
