import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { voucherDoubleCalls } from "./schema";

/** The days on which vouchers are doubled. */
export class ActivityVoucherPto {
  /** Nothing until the server has said. */
  static vdInfo?: object;
  private static _lookRedFlag = false;

  @c2s() static rpc_server_voucher_double_info: Send<typeof voucherDoubleCalls, "rpc_server_voucher_double_info">;

  /** The player hasn't looked yet. */
  static get lookRedFlag(): boolean {
    return this._lookRedFlag;
  }
  static set lookRedFlag(on: boolean) {
    if (on === this._lookRedFlag) return;
    this._lookRedFlag = on;
    RedDotManager.Instance.setRedPointCnt(RedDotConfig.ACTIVITY_VOUCHER, on && !Tools.openLock(UnLockConfig.DQFB) ? 1 : 0);
  }
}
