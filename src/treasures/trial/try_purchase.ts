/*
 * Opens a dialog with the price of the next try and the number still for sale today, or shows a
 * tip when there is none. The request goes out only after the player agrees and holds enough of
 * the item that pays.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import type { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { TrialPto } from "./trial_pto";
import { trialMisc } from "./trial_rules";

/** Asks whether to buy a try; `button` rests until the server has answered. */
export function offerTry(dayBuyTimes: number, button: Button): void {
  const { itemId, buyTryTimesCost } = trialMisc();
  // The highest key is the day's limit: with keys 1 to 5 and 2 tries bought, 3 are left and key 3
  // holds the next price.
  const left = Math.max(...Object.keys(buyTryTimesCost).map(Number)) - dayBuyTimes;
  const [cost] = rewardsToArray(buyTryTimesCost[dayBuyTimes + 1]);
  if (left <= 0 || !cost) return TipsManager.Instance.showTips("已达到累积次数上限，无法继续购买");
  const [icon, atlas] = UrlConfig.getItemSmallIconById(cost.id);
  const price = `<outline color=#231f13 width=3><img src='${icon}'/><color=#ffe9c0>${cost.amount}</color></outline>`;
  const count = `<outline color=#231f13 width=2><color=#90ff5f>${left}</color></outline>`;
  SureTipView.openSureTip({
    text: `是否花费${price}购买${ItemPto.getTable(itemId)?.name}?\n    (今日剩余可购买${count}次)`,
    imageAtlasStr: atlas,
    sureFun() {
      if (!ItemPto.checkItemEnough(cost.id, cost.amount)) return true;
      // The button may be gone by the time the player agrees. Then nothing is set waiting, but the
      // purchase is still sent.
      if (button.isValid) awaitAnswer(button, "rpc_client_trial_buy_try_times");
      TrialPto.rpc_server_trial_buy_try_times();
      return false;
    },
  });
}
