import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { SureTipView } from "#core/tips/sure_tip_view";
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
