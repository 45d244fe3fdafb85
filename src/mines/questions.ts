import { ViewConfig } from "#core/catalogues/view_config";
import { SureTipView } from "#core/tips/sure_tip_view";
import { ViewManager } from "#core/views/view_manager";

export const askToRecall = (recall: () => void): void => SureTipView.openSureTip({ text: "是否召回所有矿工?", sureFun: recall });

/** The visited area is no longer on the player's list. */
export function sendHome(): void {
  SureTipView.openSureTip({
    text: "当前目标已无法抢夺，即将返回您的矿区",
    btnCount: 1,
    hideCloseBtn: true,
    showMask: true,
    sureFun: () => ViewManager.Instance.closeView(ViewConfig.MINE_OHTER_VIEW),
  });
}
