import { SentAgain } from "#core/data/sent_again";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { provideMissions } from "#missions/room_missions";
import { counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { QUICK_CLAIM_AD } from "../taxes/tax_rules";
import type { pveCalls, PveHookInfo, PveInfo } from "./schema";

type Calls = typeof pveCalls;

const HOUR = 3600;

/** The campaign and its taxes. */
export class PvePto {
  /** Both are nothing until the server has sent them. */
  static pveInfo?: PveInfo;
  static pveHookInfo?: PveHookInfo;
  /** The player has reached a further stage, and the map hasn't shown the move yet. */
  static isPassUp = false;

  private static loopFlag = false;
  /**
   * A claim, and a paid quick claim, wait for the record that confirms them. Each is the entry (of `SentAgain`) after which it
   * was made: with the next one the server has told the missions' progress anew.
   */
  private static _rewardFlag?: number;
  private static _quilkRewardFlag?: number;

  @c2s("question") static rpc_server_pve_info: Send<Calls, "rpc_server_pve_info">;
  @c2s() static rpc_server_pve_start_fight: Send<Calls, "rpc_server_pve_start_fight">;
  @c2s("question") static rpc_server_pve_hook_info: Send<Calls, "rpc_server_pve_hook_info">;
  @c2s() static rpc_server_pve_take_hook_reward: Send<Calls, "rpc_server_pve_take_hook_reward">;
  @c2s() static rpc_server_pve_quick_hook: Send<Calls, "rpc_server_pve_quick_hook">;
  @c2s() static rpc_server_pve_trigger_event: Send<Calls, "rpc_server_pve_trigger_event">;
  @c2s() static rpc_server_pve_take_level_extra_reward: Send<Calls, "rpc_server_pve_take_level_extra_reward">;

  /** The last stage that is cleared; 0 for none. */
  static get pvePassId(): number {
    const { curId = 0, curStar = 0 } = this.pveInfo ?? {};
    const stage = this.getPassTable(curId);
    if (!stage) return 0;
    return curStar >= stage.pass_star ? curId : curId - 1;
  }

  /** The stage to fight next; after the last one still that. */
  static get nowPassId(): number {
    return this.getPassTable(this.pvePassId + 1) ? this.pvePassId + 1 : this.pvePassId;
  }

  static get isComplete(): boolean {
    return this.pvePassId === this.pveMiscInfo!.max_lv;
  }

  /** The campaign's rules. */
  static get pveMiscInfo() {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS_MISC, 1);
  }

  /** A stage of the campaign. */
  static getPassTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS, id);
  }

  static getChapterTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PASS_CHAPTER, id);
  }

  /** The rows of the stage to fight next and of its chapter. */
  static get current() {
    const stage = this.getPassTable(this.nowPassId)!;
    return { stage, chapter: this.getChapterTable(stage.cid)! };
  }

  /** In ascending order. */
  static get stageIds(): number[] {
    return Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_PASS) ?? {}).map(Number);
  }

  /** The stages that have an extra reward, in ascending order. */
  static get extraRewardIds(): number[] {
    return this.stageIds.filter((id) => this.getPassTable(id)!.extraReward);
  }

  static isExtraTaken(id: number): boolean {
    return !!this.pveInfo?.takenLevelExtra.includes(id);
  }

  /** The seconds for which taxes have accrued, up to the cap, and that as a share of the cap. */
  static get accrued(): { seconds: number; share: number } {
    const { onHookTs = 0, maxHookTime = 0 } = this.pveHookInfo ?? {};
    if (onHookTs <= 0) return { seconds: 0, share: 0 };
    const seconds = Math.max(0, Math.min(ServerClock.serverTime - onHookTs, maxHookTime * HOUR));
    return { seconds, share: seconds / (maxHookTime * HOUR) };
  }

  /** Is a quick claim left today, for ingots or for an advert? */
  static get hasQuickClaim(): boolean {
    const left = this.pveMiscInfo!.max_buy_quick_hook - (this.pveHookInfo?.quickHookTime ?? 0);
    return left > 0 || (ClientConfig.isSupportAds && RewardAdHandler.getAdLeftPlayCnt(QUICK_CLAIM_AD) > 0);
  }

  /** For a purchase that collects the taxes too. */
  static set rewardFlag(waits: boolean) {
    this._rewardFlag = waits ? SentAgain.entry : undefined;
  }

  /** Claims the taxes; false when there are none. */
  static getOnhookAward(): boolean {
    if (!this.pveHookInfo?.rewards.length) {
      TipsManager.Instance.showTips("没有奖励可领取");
      return false;
    }
    this.rewardFlag = true;
    this.rpc_server_pve_take_hook_reward();
    return true;
  }

  static rpcServerPveQuickHook(): void {
    this._quilkRewardFlag = SentAgain.entry;
    this.rpc_server_pve_quick_hook();
  }

  /** Watches for the moment when the taxes are full. */
  static onhookLoop(): void {
    if (this.loopFlag || Tools.openLock(UnLockConfig.GJ)) return;
    this.loopFlag = true;
    GlobalSchedule.Instance.schedule(PvePto.watchCap, 1);
  }

  private static watchCap(): void {
    if (PvePto.pveHookInfo) setDot(RedDotConfig.RES_HOOK, PvePto.accrued.share >= 1);
  }

  /** Shows whether a quick claim for an advert is left. */
  static updateFreeRed(): void {
    if (Tools.openLock(UnLockConfig.GJ) || !ClientConfig.isSupportAds) return;
    setDot(RedDotConfig.PASS_FREE, RewardAdHandler.getAdLeftPlayCnt(QUICK_CLAIM_AD) > 0);
  }

  @s2c<Calls>()
  static rpc_client_pve_info(info: PveInfo): void {
    if (this.pveInfo && this.pveInfo.curId < info.curId) this.isPassUp = true;
    this.pveInfo = { ...info, curId: info.curId || this.stageIds[0]! };
    const { pvePassId } = this;
    const claimable = this.extraRewardIds.some((id) => id <= pvePassId && !this.isExtraTaken(id));
    setDot(RedDotConfig.CHAPTER, claimable);
    EventManager.Instance.emit(EventConfig.PASS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_pve_hook_info(info: PveHookInfo): void {
    const events = EventManager.Instance;
    const before = this.pveHookInfo ?? info;
    if (!this.pveHookInfo) events.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateFreeRed, this);
    this.updateFreeRed();
    this.pveHookInfo = info;
    events.emit(EventConfig.PASS_HOOK_UPDATE);
    if (info.onHookTs > 0) this.onhookLoop();
    // A record also follows a refused claim or a cancelled payment: missions count only what it confirms.
    if (this._rewardFlag === SentAgain.entry && (info.takeHookRewardTime > before.takeHookRewardTime || info.onHookTs > before.onHookTs)) {
      this._rewardFlag = undefined;
      events.emit(EventConfig.PASS_REWARD_MISSION);
    }
    if (this._quilkRewardFlag !== SentAgain.entry) return;
    if (info.quickHookTime > before.quickHookTime) {
      this._quilkRewardFlag = undefined;
      events.emit(EventConfig.PASS_QUICK_REWARD_MISSION);
    } else if (info.quickHookTime >= this.pveMiscInfo!.max_buy_quick_hook) {
      this._quilkRewardFlag = undefined;
      TipsManager.Instance.showTips("今日购买已达上限");
    }
  }

  /** What has been claimed shows in the next progress record. */
  @s2c<Calls>()
  static rpc_client_pve_take_level_extra_reward(_passId: number, _result: number): void {}
}

provideMissions({
  trackers: {
    PvePassTemplate: follows(EventConfig.PASS_UPDATE, () => PvePto.pvePassId),
    PveHookCntTemplate: follows(EventConfig.PASS_HOOK_UPDATE, () => PvePto.pveHookInfo?.takeHookRewardTime ?? 0),
    PveRewardCountsTemplate: counts(EventConfig.PASS_REWARD_MISSION),
    PveQuickRewardCountsTemplate: counts(EventConfig.PASS_QUICK_REWARD_MISSION),
  },
});
