import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "#shop/cards/yueka_pto";
import type { maneuverCalls, ManeuverScoreDelta } from "./schema";

/** The weekly drill. */
export class ManeuverPto {
  private static _logRedFlag = false;
  /** The two sides of the last drill, the player first. */
  static fightDeltas?: [ManeuverScoreDelta, ManeuverScoreDelta];

  @c2s() static rpc_server_maneuver_report_info: Send<typeof maneuverCalls, "rpc_server_maneuver_report_info">;

  @s2c<typeof maneuverCalls>()
  static rpc_client_maneuver_score_delta(mine: ManeuverScoreDelta, theirs: ManeuverScoreDelta): void {
    this.fightDeltas = [mine, theirs];
  }

  /** The drill's rules. */
  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_MANEUVER_MISC, 1);
  }

  /** How many tickets the player may hold. */
  static getChallengeMax(): number {
    const { itemLimit, yuekaAddItemLimit, zhongshenAddItemLimit, jrAddItemLimit } = this.misc!;
    const { isOpenMonth, isOpenForever, isOpenAct } = YuekaPto;
    return (
      itemLimit + (isOpenMonth ? yuekaAddItemLimit : 0) + (isOpenForever ? zhongshenAddItemLimit : 0) + (isOpenAct ? jrAddItemLimit : 0)
    );
  }

  /** Follows what changes the drill; called once by the main screen. */
  static init(): void {}

  /** There is a new report of a fight. */
  static get logRedFlag(): boolean {
    return this._logRedFlag;
  }
  static set logRedFlag(on: boolean) {
    if (on === this._logRedFlag) return;
    this._logRedFlag = on;
    if (!Tools.openLock(UnLockConfig.YW)) RedDotManager.Instance.setRedPointCnt(RedDotConfig.MANEUVER_LOG, on ? 1 : 0);
  }
}
