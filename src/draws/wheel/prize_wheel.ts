/*
 * Runs a draw from the button to the prizes. `draw` checks the coupons and sends the request;
 * `ActDrawView` later passes the drawn slot ids to `spin`. That keeps the prizes in `won` and
 * turns the arrow, and `showResult` hands them over and frees the button and the window, whether
 * the arrow has arrived, was skipped or was cut short. Counts, cost and adverts are redrawn
 * separately, when their own events arrive.
 */
import type { WeightedPreviewParams } from "#activities/odds/weekly_act_reward_preview_view";
import { WonItems } from "#activities/won_items";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { Toggle } from "#engine/input/toggle";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { watchAdvert } from "#families/price";
import { ItemBaseRound } from "#items/icons/item_base_round";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { storeTick } from "../stored_tick";
import { rowsOf } from "../table_rows";
import { prizeOf, prizesOf } from "./prizes";
import { TargetLotteryPto, WHEEL_ADVERT } from "./target_lottery_pto";
import { wheelMisc } from "./targets";

/**
 * One row for each slot: `spin` takes the angle between slots from their number, and `showOdds`
 * reads the weights.
 */
const slots = () => rowsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_DRAW));

/** The wheel's tab of `ActDrawView`. The draw button is its lock, from the request until the prizes show. */
@component("PrizeWheel")
export class PrizeWheel extends BaseComponent {
  @BindView() nodeSlots!: Node;
  @BindView() arrow!: Node;
  @BindView(Button) btnDraw!: Button;
  @BindView(Label) lblDraw!: Label;
  @BindView(Button) btnOdds!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) lblAd!: Label;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(RichText) lblGuarantee!: RichText;
  @BindView(Toggle) tgTen!: Toggle;
  @BindView(Toggle) tgSkip!: Toggle;
  /** Covers the whole window during a spin. */
  blocker!: Node;

  /** What has been won and not yet shown. */
  private won?: RewardEntry[];

  override onLoad(): void {
    // This tick changes the price and the button's text, so both are redrawn; the one below only
    // affects how a later spin is shown.
    storeTick(this.tgTen, setType.ACT_DRAW_MOVE, () => this.showCounts());
    storeTick(this.tgSkip, setType.ACT_DRAW_ACT);
    // Slot ids start at 1, so the first child shows the prize of row 1.
    for (const [i, slot] of this.nodeSlots.children.entries()) slot.getComponent(ItemBaseRound)!.updateData(prizeOf(i + 1)!);
    this.imgCost.loadSmallIcon(wheelMisc().couponItemId);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_DRAW_COUNT_UPDATE, this.showCounts, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.showAdvert, this);
    // An answer that comes while the tab is hidden makes `spin` return without touching the
    // button, so the lock is released here.
    this.btnDraw.interactable = true;
    this.tgTen.checked = BasicPto.isActDrawAMove;
    this.tgSkip.checked = BasicPto.isActDrawAct;
    this.showCounts();
    this.showAdvert();
  }

  /** The event may end in the middle of a spin. */
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
    stopTweens(this.arrow);
    // Only the animation is lost: prizes still waiting are shown now, and the blocker is taken
    // away.
    this.showResult();
  }

  /** Stops at the slot that was drawn last. */
  spin(ids: readonly number[]): void {
    // The answer may have come after the player has gone to another tab.
    if (!this.enabledInHierarchy) return WonItems.show(prizesOf(ids));
    stopTweens(this.arrow);
    // A spin still under way gives up its prizes here, before `won` is overwritten below.
    this.showResult();
    // With no ids the arrow goes to slot 1 and the list of prizes is empty.
    const [last = 1, count] = [ids.at(-1), slots().length];
    // Negative is clockwise. With ten slots, slot 1 is at 0, slot 4 at 36 * -3 = -108 and slot 10
    // at -324.
    const angle = (360 / count) * (1 - last);
    this.won = prizesOf(ids);
    if (this.tgSkip.checked) {
      this.arrow.angle = angle;
      return this.showResult();
    }
    this.blocker.active = true;
    this.btnDraw.interactable = false;
    this.arrow.angle = 0;
    AudioManager.ins.playSound(AudioConfig.CHOU);
    // Two full turns in 0.8 s, then from 0 on to the slot, in a time that grows with the distance:
    // slot 4 takes 0.6 * 4 / 10 = 0.24 s. Slot 1 would need no movement at all, so it gets nearly
    // a whole turn, to -359.
    tween(this.arrow)
      .to(0.8, { angle: -720 })
      .call(() => (this.arrow.angle = 0))
      .to(last === 1 ? 0.6 : (0.6 * last) / count, { angle: last === 1 ? -359 : angle })
      .call(() => this.showResult())
      .start();
  }

  private showResult(): void {
    // With nothing waiting there is nothing to free, so `spin` and `onDisable` can call this
    // without asking. Clearing `won` below keeps prizes from being shown twice.
    if (!this.won) return;
    AudioManager.ins.playSound(AudioConfig.GET_ITEM_AWARD);
    WonItems.show(this.won);
    this.won = undefined;
    this.btnDraw.interactable = true;
    this.blocker.active = false;
  }

  private get draws(): number {
    return this.tgTen.checked ? 10 : 1;
  }

  private get coupons(): number {
    // Until the server has sent the counts this is 0, which pays for no draw.
    return TargetLotteryPto.countNum?.couponAmount ?? 0;
  }

  private showCounts(): void {
    const { coupons, draws } = this;
    const left = TargetLotteryPto.drawInfo?.remainCnt ?? "-";
    this.lblDraw.text = `抽${Tools.numberToChinese(draws)}次`;
    this.lblCost.text = heldText(coupons, draws);
    this.lblCost.color = coupons >= draws ? "#5A4C31" : "#AD3825";
    this.lblGuarantee.text = `剩余<size=44><color=#ffd75a>${left}次</color></size>夺宝必定获得<color=#ffd75a>至宝</color>`;
  }

  private showAdvert(): void {
    const { advertsLeft } = TargetLotteryPto;
    this.btnAd.node.active = advertsLeft > 0;
    this.lblAd.text = `${advertsLeft}/${RewardAdPto.getAdTabel(WHEEL_ADVERT)?.count ?? 0}`;
  }

  private draw(): void {
    // Compared with the number of draws ticked now: 9 coupons are enough for one draw but not for
    // ten. Nothing is sent or locked when they fall short.
    if (this.coupons < this.draws) return TipsManager.Instance.showTips(`${ItemPto.getTable(wheelMisc().couponItemId)?.name}不足`);
    // The wait is set up before the request goes out, and names the answer that ends it.
    awaitAnswer(this.btnDraw, "rpc_client_target_lottery_draw");
    TargetLotteryPto.rpc_server_target_lottery_draw(this.draws);
  }

  private showOdds(): void {
    const weightList = slots().map(({ weight, reward }) => [weight, reward] as const);
    const odds: WeightedPreviewParams = { weightList, extraReward: null, str: "夺宝概率" };
    void ViewManager.Instance.showView(ViewConfig.WEEKLY_ACT_REWARD_PREVIEW, odds);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Whatever is neither of the first two is taken for the advert button, which works only while
    // the draw button is not locked.
    if (button === this.btnDraw) this.draw();
    else if (button === this.btnOdds) this.showOdds();
    else if (this.btnDraw.interactable) watchAdvert(WHEEL_ADVERT);
    else TipsManager.Instance.showTips("正在夺宝！");
  }
}
