import type { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";
import { ChargeAmountPto } from "./charge_amount_pto";
import { ChargeDaysPto, ChargeType } from "./charge_days_pto";

export const ladderOf = (type: ChargeType) => (type === ChargeType.add ? ChargeAmountPto : ChargeDaysPto);

/** Claims a row; the button rests until the ladder's new state has come. */
export function pickReward(button: Button, type: ChargeType, id: number): void {
  if (type === ChargeType.add) {
    awaitAnswer(button, "rpc_client_accumulated_charge_amount_act_info");
    ChargeAmountPto.rpc_server_accumulated_charge_amount_pick_reward(id);
  } else {
    awaitAnswer(button, "rpc_client_accumulated_charge_days_act_info");
    ChargeDaysPto.rpc_server_accumulated_charge_days_pick_reward(id);
  }
}
