import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { trialCalls, TrialFastReward, TrialInfo, TrialViewInfo } from "./schema";
import { endsChapter, trialMisc } from "./trial_rules";

type Calls = typeof trialCalls;

/** The trial of strategy: a ladder of fights in chapters. */
export class TrialPto {
  /** Each is nothing until the server has sent it. */
  static trialInfo?: TrialInfo;
  static viewInfo?: TrialViewInfo;
  static rewardList?: TrialFastReward[];

  @c2s("question") static rpc_server_trial_info: Send<Calls, "rpc_server_trial_info">;
  @c2s("question") static rpc_server_trial_challenge_view: Send<Calls, "rpc_server_trial_challenge_view">;
  @c2s() static rpc_server_trial_challenge: Send<Calls, "rpc_server_trial_challenge">;
  @c2s() static rpc_server_trial_chap_reward: Send<Calls, "rpc_server_trial_chap_reward">;
  @c2s() static rpc_server_trial_day_reward: Send<Calls, "rpc_server_trial_day_reward">;
  @c2s("question") static rpc_server_trial_fast_reward_view: Send<Calls, "rpc_server_trial_fast_reward_view">;
  @c2s() static rpc_server_trial_fast_reward: Send<Calls, "rpc_server_trial_fast_reward">;
  @c2s() static rpc_server_trial_buy_try_times: Send<Calls, "rpc_server_trial_buy_try_times">;

  @s2c<Calls>()
  static rpc_client_trial_info(info: TrialInfo): void {
    if (!this.trialInfo && endsChapter(info.curLevel)) this.rpc_server_trial_fast_reward_view();
    this.trialInfo = info;
    EventManager.Instance.emit(EventConfig.TRIAL_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_trial_challenge_view(info: TrialViewInfo): void {
    this.viewInfo = info;
    EventManager.Instance.emit(EventConfig.TRIAL_VIEWINFO_UPDATE);
  }

  /** The battle announces itself. */
  @s2c<Calls>()
  static rpc_client_trial_challenge(_result: number): void {}

  @s2c<Calls>()
  static rpc_client_trial_chap_reward(result: number): void {
    if (result === 1) this.rpc_server_trial_challenge_view();
  }

  @s2c<Calls>()
  static rpc_client_trial_day_reward(result: number): void {
    if (!result) return;
    EventManager.Instance.emit(EventConfig.TRIAL_DAILY_REWARD);
    EventManager.Instance.emit(EventConfig.TRIAL_DAILY_REWARD_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_trial_fast_reward_view(rewards: TrialFastReward[]): void {
    this.rewardList = rewards;
    EventManager.Instance.emit(EventConfig.TRIAL_REWARD_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_trial_fast_reward(chapters: number[], result: number): void {
    if (result !== 1) return;
    for (const entry of this.rewardList ?? []) if (chapters.includes(entry.idx)) entry.canReward = RewardStatus.CLAIMED;
    EventManager.Instance.emit(EventConfig.TRIAL_REWARD_UPDATE);
  }

  /** The new count comes with the next state. */
  @s2c<Calls>()
  static rpc_client_trial_buy_try_times(_result: number): void {}

  /** Is a try left? Tells the player if not. */
  static checkChallengeCon(): boolean {
    if (!this.trialInfo) return false;
    if (this.trialInfo.tryTimes <= 0) TipsManager.Instance.showTips(`${ItemPto.getTable(trialMisc().itemId)?.name}不足`);
    return this.trialInfo.tryTimes > 0;
  }
}

provideMissions({
  trackers: {
    TrialChallengeTemplate: follows(EventConfig.TRIAL_INFO_UPDATE, () => TrialPto.trialInfo?.curLevel),
    TrialDailyRewardTemplate: counts(EventConfig.TRIAL_DAILY_REWARD),
    TrialRewardTemplate: counts(EventConfig.TRIAL_DAILY_REWARD_MISSION),
    TrialFightNumTemplate: counts(EventConfig.TRIAL_FIGHT_NUM_MISSION),
  },
});
