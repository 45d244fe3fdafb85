import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";

/** Opens the voucher top-up; while the shop is locked the player reads why, and the answer is false. */
export function gotoVoucher(): boolean {
  const lock = Tools.openLock(UnLockConfig.SD);
  if (lock) TipsManager.Instance.showTips(lock);
  else void ViewManager.Instance.showView(ViewConfig.ACTIVITY, ShopType.RECHANGE_ID);
  return !lock;
}
