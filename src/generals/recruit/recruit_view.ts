/*
 * Draws a pool's prices, wish state and progress towards its count reward, and leads from a draw
 * button to the result screen. A draw is checked and sent in one step; its answer comes back as an
 * event, which starts a short intro. The items wait in pending until the intro ends and are then
 * handed to the result view, and while they wait no further draw is accepted. Changes of the pool,
 * the wish list and the adverts also arrive through the events bound in onEnable.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { GeneralQuality } from "#core/data/tool_const";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ResLoader } from "#core/resources/res_loader";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { skipsAnimation } from "#families/draw_face";
import { watchAdvert } from "#families/price";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { drawnGeneral } from "./drawn_general";
import { RecruitBtn } from "./recruit_btn";
import { RecruitPto } from "./recruit_pto";
import { RateType } from "./recruit_rate_view";
import { RecruitTap } from "./recruit_tap";
import { RECRUIT_AD, type RecruitInfo } from "./schema";

const INTRO_SECONDS = 1;
/**
 * Loaded ahead by initView, so that the first animated deal need not wait for its effects.
 */
const CARD_EFFECTS = ["chuxian_00", "chuxian_01", "chuxian_02", "chuxian_03", "g_01", "g_02", "g_03"].map(
  (name) => `effect/tx_ui_dj_ck2_${name}`,
);
const GREEN = "#90ff5f";

/**
 * Drops the result of showView, so callers can write "return show(...)" in a method that returns
 * nothing.
 */
const show = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);

/** The altar at which generals are called. */
@component("RecruitView")
export class RecruitView extends BaseView {
  @BindView(RecruitBtn) btn1!: RecruitBtn;
  @BindView(RecruitBtn) btn10!: RecruitBtn;
  @BindView(ResItem) res!: ResItem;
  @BindView(Button) btnBack!: Button;
  @BindView(Button) btnRate!: Button;
  @BindView(Button) btnTips1!: Button;
  @BindView(Button) btnTips!: Button;
  /** Keeps the setting by itself. */
  @BindView(Button) btnTick!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) lblAd!: Label;
  @BindView(Button) btnWish!: Button;
  @BindView(Label) lblWish!: Label;
  @BindView() wishAct!: Node;
  @BindView() wishRed!: Node;
  @BindView() awardNode!: Node;
  @BindView(ProgressBar) progressBar!: ProgressBar;
  @BindView(Label) proNum!: Label;
  @BindView(Label) desc!: Label;
  @BindView(Button) btnUp!: Button;
  @BindView() upRed!: Node;
  @BindView(Button) btnIcon!: Button;
  @BindView(SpriteExtends) iconImg!: SpriteExtends;
  @BindView(Label) totalNum!: Label;
  @BindView(Label) lblTips!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView() nodeEft!: Node;
  @BindView(List) tapList!: List;

  private recruitId = 1;
  /** The pools of the tab strip; there is only one so far, which needs no tab. */
  private readonly pools: number[] = [];
  /** The draw whose intro is running. */
  private pending?: RewardEntry[];

  private get info(): RecruitInfo | undefined {
    return RecruitPto.getRecuitInfo(this.recruitId);
  }
  /**
   * Id of the resource that a single draw costs, or 0 when the pool has no price; selectPool then
   * leaves the resource display as it is.
   */
  private get costId(): number {
    return RecruitPto.getCost(this.recruitId, 1)?.id ?? 0;
  }
  /** The result of a draw is about to show; a finger that still taps would pay for another one. */
  private get isRevealing(): boolean {
    return !!this.pending || ViewManager.Instance.isAwaiting;
  }
  /**
   * Pairs each button with its number of draws, so that setup and repainting go through the same
   * two cases.
   */
  private get draws(): [button: RecruitBtn, count: number][] {
    return [
      [this.btn1, 1],
      [this.btn10, 10],
    ];
  }

  override onLoad(): void {
    super.onLoad();
    for (const [button, count] of this.draws) {
      button.updateData(count);
      button.bindCallBack(this.draw, this, count);
    }
    // costId is read at the click and not here, so the quick purchase follows whichever pool is
    // selected by then.
    this.res.bindCallBack(() => show(ViewConfig.ITEM_FAST_BUY, { itemId: this.costId, fastBuyKey: "", counts: 1 }));
    this.tapList.onRender = (cell, i) => cell.getComponent(RecruitTap)!.updateInfo(this.pools[i]!);
    this.tapList.onSelect = (_, i) => {
      playClick();
      this.selectPool(this.pools[i]!);
    };
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.UPDATE_RECRUIT_INFO, this.showPool, this);
    events.on(EventConfig.UPDATE_RECRUIT_RESULT, this.playIntro, this);
    events.on(EventConfig.RPC_CLIENT_ADS_INFO, this.showAdvert, this);
    events.on(EventConfig.RECRUIT_WISH_UPDATE, this.showWish, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    RecruitPto.sendPto();
    this.tapList.count = this.pools.length;
    // Paints with whatever record is held already. If there is none yet, the prices still appear,
    // and UPDATE_RECRUIT_INFO runs showPool again for the rest.
    this.selectPool(1);
    this.showAdvert();
    // Players who skip the animation never see these effects, so nothing is loaded for them.
    if (!skipsAnimation(LocalStorageConfig.RECRUIT_SKIP_ANI)) ResLoader.preLoad(null, CARD_EFFECTS, "prefab");
  }

  /** A draw is shown even when the screen goes in the middle of its intro. */
  override onDestroy(): void {
    super.onDestroy();
    // pending is set only between playIntro and endIntro, so a result that was already handed over
    // is not shown a second time.
    if (this.pending) show(ViewConfig.RECRUIT_RESULT_VIEW, { items: this.pending, exitFlag: true });
  }

  private selectPool(recruitId: number): void {
    // Has to come first: costId, info and showPool all read the pool through this field.
    this.recruitId = recruitId;
    // Only the first entry of the reward is named; a pool without one gets an empty line.
    const [reward] = rewardsToArray(RecruitPto.getTable(recruitId)?.reward);
    this.lblTips.text = reward ? `每次点将可获得${ItemPto.getTable(reward.id)?.name}*${reward.amount}` : "";
    if (this.costId) this.res.setResType(this.costId);
    this.showPool();
  }

  private showPool(): void {
    const { info, recruitId } = this;
    // The reward area stays hidden until the player's record for this pool is there.
    this.awardNode.active = !!info;
    for (const [button, count] of this.draws) {
      const cost = RecruitPto.getCost(recruitId, count);
      // The price comes from the table and needs no record. Only the single draw can be marked as
      // free.
      if (cost) button.updatePrice(cost, count === 1 && RecruitPto.checkSingleFree(recruitId));
      if (info) button.bindRed(RecruitPto.getRedConfig(recruitId, count));
    }
    // Everything below reads the record, so without one the method ends with just the prices
    // drawn.
    if (!info) return;
    this.lblDesc.text = `再抽取${info.nextRed}次必定出现<color=#c04e43>红色</color>武将`;
    this.showCountReward(info);
    this.showWish();
  }

  private showCountReward(info: RecruitInfo): void {
    // Without a row or a reward in it, the display keeps what it showed before.
    const row = RecruitPto.getCountReward(info);
    const [reward] = rewardsToArray(row?.reward);
    if (!row || !reward) return;
    // With 12 draws towards a row of 30, 18 are missing, the text reads 12/30 and the bar stands
    // at 0.4. With 35 draws the text reads 35/30, but missing stays at 0 and the bar at 1, thanks
    // to the two limits.
    const missing = Math.max(0, row.recruitCount - info.recruitCount);
    this.proNum.text = `${info.recruitCount}/${row.recruitCount}`;
    this.progressBar.progress = Math.min(1, info.recruitCount / row.recruitCount);
    // The claim button and its red dot share one condition: both appear once no draw is missing.
    this.btnUp.node.active = this.upRed.active = !missing;
    this.desc.text = missing ? `再点将${missing}次可领取奖励` : "可领取奖励";
    this.desc.color = missing ? "#FFF690" : GREEN;
    this.iconImg.loadSpriteFrame(UrlConfig.getItemIconById(reward.id));
    this.totalNum.text = reward.amount;
  }

  private showWish(): void {
    if (!this.info) return;
    // The wish list counts as enabled once no slot holds 0: three generals and one 0 still read as
    // not enabled, and the red dot stays on to remind the player.
    const active = !this.info.wishList.includes(0);
    this.lblWish.text = active ? "已启用" : "未启用";
    this.lblWish.color = active ? GREEN : "#CB765F";
    this.wishAct.active = active;
    this.wishRed.active = !active;
  }

  private showAdvert(): void {
    // Where adverts are not supported the count is forced to 0, which hides the button.
    const left = ClientConfig.isSupportAds ? RewardAdHandler.getAdLeftPlayCnt(RECRUIT_AD) : 0;
    this.btnAd.node.active = left > 0;
    this.lblAd.text = `${left}/${RewardAdPto.getAdTabel(RECRUIT_AD)?.count ?? 0}`;
  }

  private draw(count: number): void {
    // The record must exist, no result may be on its way to the screen, and canDraw must agree;
    // otherwise the tap has no further effect here.
    if (!this.info || this.isRevealing || !RecruitPto.canDraw(this.recruitId, count, true)) return;
    RecruitPto.recruitId = this.recruitId;
    // The buttons are put on hold before the request leaves, so there is no gap in which a second
    // tap could send another.
    this.awaitDraw();
    RecruitPto.rpc_server_recruit(this.recruitId, count);
  }

  /** A draw is on its way: all that would start another rests. */
  awaitDraw(): void {
    // The advert button waits for the same answer as the two draw buttons, because an advert also
    // ends in a draw.
    for (const button of [this.btn1.btnRecurit, this.btn10.btnRecurit, this.btnAd]) awaitAnswer(button, "rpc_client_recruit");
  }

  /** The light over the altar gives away the best quality of the draw. */
  private playIntro(items: RewardEntry[]): void {
    // With the animation skipped, the result opens directly and pending is never set.
    if (skipsAnimation(LocalStorageConfig.RECRUIT_SKIP_ANI)) return show(ViewConfig.RECRUIT_RESULT_VIEW, { items });
    const { PURPLE, ORANGE } = GeneralQuality;
    // The search starts at PURPLE, so entries without a general cannot push the light below the
    // lowest stage. Purple, purple and orange give ORANGE, hence the effect ending in 02; a best
    // that is neither of the two gives 03.
    const best = Math.max(PURPLE, ...items.map((entry) => drawnGeneral(entry)?.row.quality ?? 0));
    // The timer of an earlier intro would otherwise fire during this one and cut it short.
    this.unschedule(this.endIntro);
    // On a slow line two results may come together.
    if (this.pending) this.endIntro();
    // Must follow the early endIntro above, which clears pending; set before it, the new items
    // would be shown at once in place of the earlier ones.
    this.pending = items;
    // No way back during the intro; endIntro brings the button back.
    this.btnBack.node.active = false;
    AudioManager.ins.playSound(items.length === 1 ? AudioConfig.DRAW_CLICK : AudioConfig.DJ);
    EffectManager.Instance.showEft(
      `tx_ui_dj_ck2_0${best === PURPLE ? 1 : best === ORANGE ? 2 : 3}`,
      1,
      null,
      EffectType.ACTION,
      this.nodeEft,
    );
    this.scheduleOnce(this.endIntro, INTRO_SECONDS);
  }

  /**
   * An arrow function held in a field keeps its this and stays the same reference, which
   * unschedule needs to find the timer that scheduleOnce started.
   */
  private readonly endIntro = (): void => {
    const items = this.pending;
    // Emptied before the result opens, so isRevealing no longer counts this draw and onDestroy
    // does not show the items again.
    this.pending = undefined;
    this.btnBack.node.active = true;
    show(ViewConfig.RECRUIT_RESULT_VIEW, { items });
  };

  /** Offers the tokens in a dialog of their own. */
  onClickAdd(): void {
    show(ViewConfig.RECRUIT_BUY_VIEW, this.costId);
  }

  override onClickHandler(button: Button): void {
    // Tested before the click sound, so a tap on the advert during a reveal passes in silence.
    if (button === this.btnAd && this.isRevealing) return;
    playClick();
    if (button === this.btnBack) this.closeView();
    else if (button === this.btnRate || button === this.btnTips1)
      show(ViewConfig.RECRUIT_RATE, { type: RateType.Recruit, id: this.recruitId });
    else if (button === this.btnTips) show(ViewConfig.TIPS_TEXT_VIEW, TextConfig.RECRUIT);
    else if (button === this.btnWish) show(ViewConfig.RECUIIT_WISH, this.recruitId);
    else if (button === this.btnIcon) this.explainReward();
    else if (button === this.btnAd) {
      RecruitPto.recruitId = this.recruitId;
      // The callback may run after the screen has gone; isValid keeps it from touching buttons
      // that no longer exist.
      watchAdvert(RECRUIT_AD, () => this.isValid && this.awaitDraw());
    } else if (button === this.btnUp) {
      // Holds just the claim button, since this answer is separate from that of a draw.
      awaitAnswer(button, "rpc_client_recruit_count_reward");
      RecruitPto.rpc_server_recruit_count_reward();
    }
  }

  private explainReward(): void {
    // Looks up the same row as the progress bar, so the tip explains the reward that is on
    // display. Without a record there is no reward and no tip opens.
    const [reward] = rewardsToArray(this.info && RecruitPto.getCountReward(this.info)?.reward);
    const { worldPosition, height, scaleY } = this.btnIcon.node;
    // The tip gets the height as drawn, not the raw one: 100 at a scale of 0.8 gives 80.
    if (reward) show(ViewConfig.ITEM_COMMON_TIPS, { id: reward.id, counts: reward.amount, pos: worldPosition, itemH: height * scaleY });
  }
}
