import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { SureTipView } from "#core/tips/sure_tip_view";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";

/** Asks whether to spend this for a purpose; the question stays while the player lacks it. */
export function askToSpend({ id, amount }: RewardEntry, purpose: string, spend: () => void): void {
  const [icon, imageAtlasStr] = UrlConfig.getItemSmallIconById(id);
  SureTipView.openSureTip({
    text: `是否花费<outline color=#231f13 width=3><img src='${icon}'/><color=#ffffff>${amount}</color></outline>${purpose}`,
    imageAtlasStr,
    sureFun: () => (ItemPto.checkItemEnough(id, amount) ? spend() : true),
  });
}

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
