/*
 * Clears the red dot for converting generals and records the tip as seen; if the dot is already
 * off, it returns early and sends nothing again.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { UserCmdPto } from "#login/game/user_cmd_pto";

/** The player has seen that generals can be converted. */
export function clearConvertMark(): void {
  if (!RedDotManager.Instance.isRedDot(RedDotConfig.GENERAL_CONVERT)) return;
  UserCmdPto.setCommonTips(CommonTipsConfig.GENERAL_CONVERT);
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.GENERAL_CONVERT, 0);
}
