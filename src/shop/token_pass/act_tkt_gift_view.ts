/*
 * Shows the pass's gift packs as a list, next to a free daily prize and a blessing earned by
 * buying packs. All state is read from RirurEdavadavTokenPto at each redraw: one event redraws the
 * list, two others the prizes. A press either sends the request for a prize that can be drawn or
 * opens the view of its item.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { ActTktGiftItem } from "./act_tkt_gift_item";
import { countToMidnight } from "./countdowns";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";

/**
 * Only the first item of a reward is shown. With no reward the icon keeps its former item, but the
 * effect is still set.
 */
function showPrize(icon: ItemBase, reward: RewardMap | undefined, claimable: boolean): void {
  const [prize] = rewardsToArray(reward);
  if (prize) icon.updateData(prize.id, prize.amount, false);
  icon.updateEft(claimable);
}

/** The token pass's gifts: a free one each day, packs for sale, and the blessing for buying enough of those. */
@component("ActTktGiftView")
export class ActTktGiftView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(RichText) lblTime!: RichText;
  @BindView(ItemBase) itemFree!: ItemBase;
  @BindView(Button) btnFree!: Button;
  @BindView() getFree!: Node;
  @BindView() nodeJackpot!: Node;
  @BindView(ItemBase) itemPaid!: ItemBase;
  @BindView(Button) btnPaid!: Button;
  @BindView() getPaid!: Node;
  @BindView(ProgressBar) barJackpot!: ProgressBar;
  @BindView(Label) lblProgress!: Label;
  @BindView(RichText) lblTips!: RichText;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_TKT_GIFT_UPDATE, this.showGifts, this);
    EventManager.Instance.on(EventConfig.ACT_TKT_UPDATE, this.showPrizes, this);
    EventManager.Instance.on(EventConfig.ACT_TKT_JACKPOT_UPDATE, this.showPrizes, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.showGifts();
    countToMidnight(this.lblTime, "后礼包重置，祝福奖励不重置");
    this.showPrizes();
  }

  private showGifts(): void {
    const pass = RirurEdavadavTokenPto;
    // A gift without a table row is dropped, because both the sorting below and the list cell read
    // that row unchecked. Before the gifts are known the list is empty.
    const known = pass.gifts?.filter(({ giftId }) => pass.getGiftTable(giftId)) ?? [];
    // Sorts in place, but on the array that filter made, so the order of pass.gifts is left alone.
    const gifts = known.sort((a, b) => pass.getGiftTable(a.giftId)!.sort - pass.getGiftTable(b.giftId)!.sort);
    this.nodeEmpty.active = !gifts.length;
    // The handler holds this call's sorted gifts, so it has to be replaced together with the
    // count.
    this.list.onRender = (cell, index) => cell.getComponent(ActTktGiftItem)!.updateData(gifts[index]!);
    this.list.count = gifts.length;
  }

  private showPrizes(): void {
    const pass = RirurEdavadavTokenPto;
    showPrize(this.itemFree, pass.misc.freeDailyReward, !pass.freeDrawed);
    this.getFree.active = pass.freeDrawed;
    this.nodeJackpot.active = !!pass.getCurReward();
    // Without a current reward the whole block is hidden, and the progress below, which divides by
    // the number needed, is skipped.
    if (!this.nodeJackpot.active) return;
    const need = pass.getCurMax();
    // Capped, so 7 bought of 5 needed shows 5/5 with a full bar.
    const bought = Math.min(pass.getBuyGiftsCnts(), need);
    showPrize(this.itemPaid, pass.getCurReward(), pass.canDrawJackpot);
    this.getPaid.active = pass.jackpotDrawed;
    this.barJackpot.progress = bought / need;
    this.lblProgress.text = `${bought}/${need}`;
    // Checked first, because the count may still be full after the prize has been drawn, and the
    // call to claim it would then come back.
    if (pass.jackpotDrawed) this.lblTips.text = "";
    else if (bought >= need) this.lblTips.text = "<color=#548d58>领取祝福奖励</color>";
    else this.lblTips.text = `<color=#5e5550>还需购买<color=#548d58>${need - bought}次</color>三国令礼包领取祝福奖励</color>`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const pass = RirurEdavadavTokenPto;
    // Every button other than btnFree falls to the blessing's branch, so another button bound to
    // this view would need a case of its own.
    if (button === this.btnFree) {
      if (pass.freeDrawed) return this.itemFree.openView();
      awaitAnswer(button, "rpc_client_activity_tkt_draw_daily");
      pass.rpc_server_activity_tkt_draw_daily();
    } else {
      // A blessing that can't be drawn still answers the press, by opening the view of its item.
      if (!pass.canDrawJackpot) return this.itemPaid.openView();
      awaitAnswer(button, "rpc_client_activity_tkt_draw_jackpot");
      pass.rpc_server_activity_tkt_draw_jackpot();
    }
  }
}
