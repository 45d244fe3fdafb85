/*
 * Shows one offer and sends its exchange. `updateData` looks the offer up in its activity's table,
 * compares its level with the one reached and hands the result to `GoodsFace`. A tap checks the
 * level again and then either tells what opens the offer or lets `GoodsFace` buy it, with the
 * request that `purchaseOf` picks for the activity.
 */
import { playClick } from "#core/audio/click_sound";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GoodsFace } from "#families/goods_face";
import type { Purchase } from "#families/offer_face";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { ACT_Id } from "../act_id";
import { MillionForgePto } from "../forge/million_forge_pto";
import type { ExchangeEntry } from "../schema";
import { levelOf } from "../weekly/act_records";
import { VERBS } from "../weekly/games";
import { WeeklyActPto } from "../weekly_act_pto";
import { type Offer, offerOf, vaultLockText } from "./offer";

/**
 * Pairs a request with the name of the message that answers it. The two must belong together, as
 * `GoodsFace` gets both and knows nothing of the activity.
 */
function purchaseOf(actId: number, id: number): Purchase {
  switch (actId) {
    case ACT_Id.BHHM:
      return { send: () => LegionAllyPto.rpc_server_legion_ally_exchange(id), answer: "rpc_client_legion_ally_exchange" };
    case ACT_Id.MILLION_FORGE:
      return { send: () => MillionForgePto.rpc_server_million_forge_exchange(id), answer: "rpc_client_million_forge_exchange" };
    default:
      return { send: () => WeeklyActPto.rpc_server_weekly_act_exchange(id), answer: "rpc_client_weekly_act_exchange" };
  }
}

/** One offer of an exchange. A vault shows the prices of its locked levels; a game of rounds names the round instead. */
@component("WeeklyActExchangeItem")
export class WeeklyActExchangeItem extends ListItem {
  @BindView(Button) btnGet!: Button;
  @BindView() imgLock!: Node;

  /**
   * Also read by `TreaHuntExchangeItem`, which finds a cell by its offer's id.
   */
  _data?: ExchangeEntry;
  private actId = 0;
  private offer?: Offer;

  updateData(actId: number, entry: ExchangeEntry): void {
    const offer = offerOf(actId, entry.exchangeId);
    // Without a table row the cell keeps what it showed before.
    if (!offer) return;
    this.actId = actId;
    this._data = entry;
    this.offer = offer;
    const locked = levelOf(actId) < offer.level;
    // For these two the lock text names the round: offer 46 of `GUY_HUNT` has level 3 and reads
    // "第3轮寻访开放". Elsewhere the text stays empty and the lock icon alone marks the offer.
    const byRounds = actId === ACT_Id.GUY_HUNT || actId === ACT_Id.WAR_SIMULATE;
    this.imgLock.active = locked;
    this.getComponent(GoodsFace)!.show({
      reward: offer.good,
      cost: offer.cost,
      stock: `限兑${entry.leftCnt}次`,
      soldOut: entry.leftCnt <= 0,
      lock: locked && byRounds ? `第${offer.level}轮${VERBS[actId]}开放` : "",
    });
  }

  override onClickHandler(): void {
    playClick();
    const { actId, _data: entry, offer } = this;
    if (!entry || !offer) return;
    // Compared at the tap, not remembered from `updateData`, so a level reached since then counts.
    if (levelOf(actId) < offer.level) TipsManager.Instance.showTips(vaultLockText(offer.level));
    else this.getComponent(GoodsFace)!.buy(purchaseOf(actId, entry.exchangeId));
  }
}
