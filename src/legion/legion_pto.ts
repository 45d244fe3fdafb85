import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { GameConst } from "#core/settings/game_const";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { LegionPerksPto } from "./perks/legion_perks_pto";
import type { legionCalls, LegionMyStatus } from "./schema";

type Calls = typeof legionCalls;

/** The player's legion. */
export class LegionPto extends LegionPerksPto {
  private static _noticeRedFlag = false;
  /** Nothing until the server has said; an empty id without a legion. */
  static myInfo?: LegionMyStatus;

  @c2s() static rpc_server_legion_my_status: Send<Calls, "rpc_server_legion_my_status">;

  @s2c<Calls>()
  static rpc_client_legion_my_status(status: LegionMyStatus): void {
    GameConst.LEGION_ID = status.legionId;
    this.myInfo = status;
  }

  static inLegion(): boolean {
    return !!this.myInfo?.legionId;
  }

  /** The legion's notice has changed. */
  static get noticeRedFlag(): boolean {
    return this._noticeRedFlag;
  }
  static set noticeRedFlag(on: boolean) {
    if (on === this._noticeRedFlag) return;
    this._noticeRedFlag = on;
    if (!Tools.openLock(UnLockConfig.LEGION)) RedDotManager.Instance.setRedPointCnt(RedDotConfig.LEGION_NOTICE, on ? 1 : 0);
  }
}
