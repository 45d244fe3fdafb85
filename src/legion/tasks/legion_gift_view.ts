/*
 * Shows the gift's goods and price and sends the order to buy it. The goods are listed when the
 * view is initialised, while showOffer redraws price, labels and button from LegionPto whenever
 * the gift or the legion's activity changes. It also stores the price to pay, which the click
 * handler checks against the player's items. At the list price a confirmation stands between the
 * click and the order; with the discount the order goes out directly.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { LegionPto } from "../legion_pto";

/** The legion's gift of the day, which costs a tenth once the legion has been active enough. */
@component("LegionGiftView")
export class LegionGiftView extends BaseView {
  @BindView(List) itemList!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() nodePrice!: Node;
  @BindView(SpriteExtends) iconCoin!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  /** The list price, struck through. */
  @BindView() nodeOriginal!: Node;
  @BindView(SpriteExtends) iconOriginal!: SpriteExtends;
  @BindView(Label) lblOriginal!: Label;
  @BindView() imgLine!: Node;
  @BindView() imgDiscount!: Node;
  @BindView() imgOriginal!: Node;
  @BindView() tipDicount!: Node;
  @BindView() nodeDiscount!: Node;
  @BindView() lblBuy!: Node;
  @BindView(Label) lblTime1!: Label;
  @BindView(Label) lblTime!: Label;

  /**
   * The price to pay, set by showOffer; while it is undefined, a click to buy does nothing.
   */
  private cost?: RewardEntry;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_GIFT_UPDATE, this.showOffer, this);
    EventManager.Instance.on(EventConfig.LEGION_ACTIVE_INFO_UPDATE, this.showOffer, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Highest id first, so 108003 leads and 104001 comes last.
    const goods = rewardsToArray(LegionPto.getMisc().giftItem).sort((a, b) => b.id - a.id);
    showRewards(this.itemList, goods);
    centre(this.itemList);
    this.showOffer();
  }

  private showOffer(): void {
    const { giftCost, giftDiscount } = LegionPto.getMisc();
    const discounted = LegionPto.isGiftDiscounted();
    const bought = LegionPto.giftBought === 1;
    this.lblBuy.active = this.btnSure.gray = bought;
    this.btnSure.enabled = this.nodePrice.active = !bought;
    // The old price, its line and the ribbon show only while the discount can still be used; after
    // the purchase they go, as the price itself does.
    for (const node of [this.nodeOriginal, this.imgLine, this.imgDiscount]) node.active = discounted && !bought;
    this.imgOriginal.active = !discounted && !bought;
    // With the discount this shows and keeps 660, while the next call shows 6600 and drops its
    // result, so cost remains the price to pay.
    this.cost = showCost(this.iconCoin, this.lblCost, discounted ? giftDiscount : giftCost);
    showCost(this.iconOriginal, this.lblOriginal, giftCost);
    this.tipDicount.active = !discounted;
    this.nodeDiscount.active = discounted;
    this.lblTime1.text = discounted ? "折扣剩余时间：" : "礼包剩余时间：";
    this.countToMidnight();
  }

  /**
   * An arrow field, so that `this` stays bound when scheduleOnce calls it later. The end is
   * today's midnight, turned from milliseconds into whole seconds.
   */
  private readonly countToMidnight = (): void =>
    countDown(this.lblTime, Math.floor(Tools.getTodayTime(24, 0, 0) / 1000), {
      text: TimeUtils.CD2StrNum,
      over: TimeUtils.CD2StrNum(0),
      // The second's wait lets the clock pass midnight, so that getTodayTime then gives the end of
      // the new day and not the moment just reached.
      onEnd: () => this.scheduleOnce(this.countToMidnight, 1),
    });

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) return this.closeView();
    if (!this.cost || !ItemPto.checkItemEnough(this.cost.id, this.cost.amount)) return;
    if (LegionPto.isGiftDiscounted()) return this.buy();
    SureTipView.openSureTip({ text: "完成军团任务即可享受1折折扣，当前未激活折扣，是否确认原价购买？", sureFun: () => this.buy() });
  }

  private buy(): void {
    // The confirmation may be answered after this view has closed, so the button is used only
    // while the view is valid; the order is sent either way.
    if (this.isValid) awaitAnswer(this.btnSure, "rpc_client_legion_active_buy_gift");
    LegionPto.rpc_server_legion_active_buy_gift();
  }
}

function showCost(icon: SpriteExtends, label: Label, price: RewardMap): RewardEntry {
  // A price needs at least one entry; the last one is shown.
  const cost = rewardsToArray(price).at(-1)!;
  icon.loadSmallIcon(cost.id);
  label.text = cost.amount;
  return cost;
}
