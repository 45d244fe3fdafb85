import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { type SureTipInfo, SureTipView } from "#core/tips/sure_tip_view";
import { ItemPto } from "#items/item_pto";

/** The words of `askToSpend`, for a dialog with other buttons. */
export function spendQuestion({ id, amount }: RewardEntry, purpose: string): SureTipInfo {
  const [icon, imageAtlasStr] = UrlConfig.getItemSmallIconById(id);
  return {
    text: `是否花费<outline color=#231f13 width=3><img src='${icon}'/><color=#ffffff>${amount}</color></outline>${purpose}`,
    imageAtlasStr,
  };
}

/** Asks whether to spend this for a purpose; the question stays while the player lacks it. */
export function askToSpend(cost: RewardEntry, purpose: string, spend: () => void): void {
  SureTipView.openSureTip({
    ...spendQuestion(cost, purpose),
    sureFun: () => (ItemPto.checkItemEnough(cost.id, cost.amount) ? spend() : true),
  });
}
