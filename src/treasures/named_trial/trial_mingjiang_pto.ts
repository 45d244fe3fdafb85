import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "#shop/cards/yueka_pto";
import type { namedTrialCalls } from "./schema";

type Calls = typeof namedTrialCalls;

const misc = () => TableManager.Instance.getTable(TableConfig.INFO_TRIAL_MINGJIANG_MISC, 1)!;

/** The trial of the named generals: a short ladder whose highest passed level can be swept. */
export class TrialMingjiangPto {
  private static _curLevel = 1;
  private static _curMopUpCnt = 0;
  private static initEvent = false;

  @c2s() static rpc_server_trial_mingjiang_fight: Send<Calls, "rpc_server_trial_mingjiang_fight">;
  @c2s() static rpc_server_trial_mingjiang_mop_up: Send<Calls, "rpc_server_trial_mingjiang_mop_up">;

  @s2c<Calls>()
  static rpc_client_trial_mingjiang_info(curLevel: number, mopUpCnt: number): void {
    this._curLevel = curLevel;
    this._curMopUpCnt = mopUpCnt;
    this.updateRed();
    EventManager.Instance.emit(EventConfig.TRIAL_MJ_INFO_UPDATE);
    if (!this.initEvent) EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.updateRed, this);
    this.initEvent = true;
  }

  /** The battle announces itself, and the counters come by themselves. */
  @s2c<Calls>()
  static rpc_client_trial_mingjiang_fight(_result: number): void {}
  @s2c<Calls>()
  static rpc_client_trial_mingjiang_mop_up(_result: number): void {}

  /** The level to fight next. */
  static get curLevel(): number {
    return this._curLevel;
  }

  /** Sweeps of today. */
  static get curMopUpCnt(): number {
    return this._curMopUpCnt;
  }

  /** The most sweeps of a day. */
  static getMaxSwap(): number {
    const most = Math.max(0, ...Object.keys(misc().mopUpCostMap).map(Number));
    return YuekaPto.isOpenMonth ? most : Math.min(most, misc().maxNormalMopCnt);
  }

  /** A month card may have ended after more sweeps than are allowed without it. */
  static get swapsLeft(): number {
    return Math.max(0, this.getMaxSwap() - this._curMopUpCnt);
  }

  /** The price of the next sweep; nothing when none is left today. */
  static get nextSwapCost(): RewardEntry | undefined {
    return this.swapsLeft ? rewardsToArray(misc().mopUpCostMap[this._curMopUpCnt + 1]).at(-1) : undefined;
  }

  private static updateRed(): void {
    const isFree = !Tools.openLock(UnLockConfig.MJSL) && this._curLevel > 1 && this.nextSwapCost?.amount === 0;
    setDot(RedDotConfig.TRIAL_MJ_SWAP, isFree);
  }
}

provideMissions({
  trackers: { TrialMJLevelTemplate: follows(EventConfig.TRIAL_MJ_INFO_UPDATE, () => Math.max(0, TrialMingjiangPto.curLevel - 1)) },
});
