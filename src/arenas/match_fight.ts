/*
 * Decides whether a challenge on the ladder can be sent. The checks run from the player's own
 * fight through the opponent's to the stamina, so a purchase is offered only when nothing else
 * stands in the way. Buying doesn't start the fight; the player has to challenge again.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { type Challenger, MatchPto } from "./match_pto";

/** Challenges an opponent on the ladder, or says why that can't be. */
export function challenge(challenger: Challenger | undefined, skipFlag: number): void {
  if (!challenger) return;
  // Remembered before the checks, so it also names an opponent whose challenge was then refused.
  MatchPto.challenger = challenger;
  const own = MatchPto.userInfo;
  if (!own) return;
  if (own.fightStatus) TipsManager.Instance.showTips("您处于战斗状态无法挑战其它玩家");
  else if (challenger.fightStatus) TipsManager.Instance.showTips("该玩家处于战斗状态无法挑战");
  else if (own.tili <= 0) offerStamina();
  else MatchPto.rpc_server_match_fight(challenger.rank, skipFlag);
}

function offerStamina(): void {
  const price = MatchPto.getYuanbaoCost();
  const stamina = ItemPto.getTable(ItemId.PVPZL)?.name ?? "";
  // Only -1, no purchases left today, gets here: -2 means missing user info, and `challenge` has
  // already returned in that case.
  if (price < 0) return TipsManager.Instance.showTips(`${stamina}不足，今日无法继续购买`);
  const [gold, imageAtlasStr] = UrlConfig.getItemSmallIconById(ItemId.yuanbao);
  SureTipView.openSureTip({
    text:
      `是否花费<outline color=#231f13 width=3><img src='${gold}'/>${price}</outline></color>购买1个${stamina}?\n` +
      `(今日剩余可购买<color=#90ff5f>${MatchPto.buyTiliLeft}</color>次)`,
    imageAtlasStr,
    sureFun() {
      if (!ItemPto.checkItemEnough(ItemId.yuanbao, price)) return true;
      MatchPto.sendBuyTili();
    },
  });
}
