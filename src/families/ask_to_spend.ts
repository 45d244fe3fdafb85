import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { type SureTipInfo, SureTipView } from "#core/tips/sure_tip_view";
import { ItemPto } from "#items/item_pto";
import { afterAnswer, coverUntilPassed } from "#net/await_answer";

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

/** Purchases for which no button rests: whoever sees nothing of one on a slow line asks for it again, and must not pay twice. */
export class Purchases {
  private static readonly awaited = new Set<string>();

  /** Buys, unless the answer to the same purchase is still to come; `isAnswered` is that of `awaitAnswer`. */
  static buyOnce(answer: `rpc_client_${string}`, buy: () => void, isAnswered?: () => boolean): void {
    if (this.awaited.has(answer)) return;
    this.awaited.add(answer);
    afterAnswer(answer, () => this.awaited.delete(answer), isAnswered);
    buy();
    coverUntilPassed();
  }
}
