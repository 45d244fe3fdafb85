import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ItemPto } from "#items/item_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { trialCalls, TrialInfo } from "./schema";

/** The item that stands for a try. */
const TRY = 108006;

/** The trial of strategy. */
export class TrialPto {
  /** Nothing until the server has sent it. */
  static trialInfo?: TrialInfo;

  @c2s() static rpc_server_trial_challenge: Send<typeof trialCalls, "rpc_server_trial_challenge">;

  @s2c<typeof trialCalls>()
  static rpc_client_trial_info(info: TrialInfo): void {
    this.trialInfo = info;
    EventManager.Instance.emit(EventConfig.TRIAL_INFO_UPDATE);
  }

  /** Is a try left? Tells the player if not. */
  static checkChallengeCon(): boolean {
    if (!this.trialInfo) return false;
    if (this.trialInfo.tryTimes <= 0) TipsManager.Instance.showTips(`${ItemPto.getTable(TRY)?.name}不足`);
    return this.trialInfo.tryTimes > 0;
  }
}
