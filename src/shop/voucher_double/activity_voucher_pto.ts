import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { voucherDoubleCalls, VoucherDoubleInfo, VoucherDoubleProduct } from "./schema";

type Calls = typeof voucherDoubleCalls;

/** Packs of vouchers with multipliers that are drawn once a day. */
export class ActivityVoucherPto {
  /** Nothing until the server has said. */
  static vdInfo?: VoucherDoubleInfo;
  static isDraw = false;
  static isBought = false;
  private static _lookRedFlag = false;

  @c2s("question") static rpc_server_voucher_double_info: Send<Calls, "rpc_server_voucher_double_info">;
  @c2s() static rpc_server_voucher_double_draw: Send<Calls, "rpc_server_voucher_double_draw">;

  @s2c<Calls>()
  static rpc_client_voucher_double_info(info: VoucherDoubleInfo): void {
    if (!this.vdInfo) EventManager.Instance.on(EventConfig.CROSS_DAY, () => this.rpc_server_voucher_double_info(), this);
    this.vdInfo = info;
    sortByRate(info.pids);
    this.isDraw = !!info.pids[0]?.productId;
    this.isBought = info.remCnt <= 0;
    EventManager.Instance.emit(EventConfig.VOUCHER_INFO);
  }

  /** Only confirms; what was drawn follows. */
  @s2c<Calls>()
  static rpc_client_voucher_double_draw(): void {}

  /** After the event the server still answers: nothing is left to buy, though nothing was bought. */
  static get isOpen(): boolean {
    return !!this.vdInfo && (this.vdInfo.remCnt > 0 || this.getBoughtIdx() >= 0);
  }

  /** The place of the pack that was bought today, else -1. */
  static getBoughtIdx(): number {
    return this.vdInfo?.pids.findIndex(({ cnt }) => cnt > 0) ?? -1;
  }

  /** The player hasn't looked yet. */
  static get lookRedFlag(): boolean {
    return this._lookRedFlag;
  }
  static set lookRedFlag(on: boolean) {
    if (on === this._lookRedFlag) return;
    this._lookRedFlag = on;
    this.checkRed();
  }

  static checkRed(): void {
    setDot(RedDotConfig.ACTIVITY_VOUCHER, this._lookRedFlag && !Tools.openLock(UnLockConfig.DQFB));
  }
}

/** Rising. By exchanges, which give packs of equal rate other places than `sort` would. */
function sortByRate(packs: VoucherDoubleProduct[]): void {
  for (let i = 0; i < packs.length; i++) {
    for (let j = i + 1; j < packs.length; j++) if (packs[i]!.rate > packs[j]!.rate) [packs[i], packs[j]] = [packs[j]!, packs[i]!];
  }
}

provideMarks({ [CommonTipsConfig.VOUCHER_DOUBLE]: { show: (on) => void (ActivityVoucherPto.lookRedFlag = on) } });
