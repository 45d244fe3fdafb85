import { TipsManager } from "#core/tips/tips_manager";
import { askToSpend, Purchases } from "#families/ask_to_spend";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { coverUntilPassed } from "#net/await_answer";
import { type Challenger, MatchPto } from "./match_pto";

/** A challenge of this opponent would go to the server. */
export function canChallenge({ fightStatus }: Challenger): boolean {
  const own = MatchPto.userInfo;
  return !!own && !own.fightStatus && !fightStatus && own.tili > 0;
}

/** Challenges an opponent on the ladder, or says why that can't be. */
export function challenge(challenger: Challenger | undefined, skipFlag: number): void {
  if (!challenger) return;
  MatchPto.challenger = challenger;
  const own = MatchPto.userInfo;
  if (!own) return;
  if (canChallenge(challenger)) {
    MatchPto.rpc_server_match_fight(challenger.rank, skipFlag);
    // Who sees nothing yet would challenge somebody else, too, and pay for both.
    coverUntilPassed();
  } else if (own.fightStatus) TipsManager.Instance.showTips("您处于战斗状态无法挑战其它玩家");
  else if (challenger.fightStatus) TipsManager.Instance.showTips("该玩家处于战斗状态无法挑战");
  else offerStamina(`${staminaName()}不足，今日无法继续购买`);
}

const staminaName = (): string => ItemPto.getTable(ItemId.PVPZL)?.name ?? "";

/** Offers a point of stamina, or says that the day's purchases are used up. */
export function offerStamina(soldOut: string): void {
  const price = MatchPto.getYuanbaoCost();
  if (price === -1) TipsManager.Instance.showTips(soldOut);
  if (price < 0) return;
  const goods = `购买1个${staminaName()}?\n(今日剩余可购买<outline color=#231f13 width=3><color=#90ff5f>${MatchPto.buyTiliLeft}</color></outline>次)`;
  const buy = (): void => Purchases.buyOnce("rpc_client_match_buy_tili", () => MatchPto.sendBuyTili());
  askToSpend({ id: ItemId.yuanbao, amount: price }, goods, buy);
}
