import { TipsManager } from "../core/tips_manager";
import { Tools } from "../core/tools";
import { UnLockConfig } from "../core/unlock_config";
import { ShopType, ViewConfig } from "../core/view_config";
import { ViewManager } from "../core/view_manager";

/** Opens the voucher top-up; while the shop is locked the player reads why, and the answer is false. */
export function gotoVoucher(): boolean {
  const lock = Tools.openLock(UnLockConfig.SD);
  if (lock) TipsManager.Instance.showTips(lock);
  else void ViewManager.Instance.showView(ViewConfig.ACTIVITY, ShopType.RECHANGE_ID);
  return !lock;
}
