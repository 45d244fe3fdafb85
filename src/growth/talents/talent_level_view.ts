/*
 * Lets the player choose how much jade to put into the potential and shows the odds now and
 * afterwards. Slider, buttons and events all end in `choose`, which clamps the amount, redraws the
 * controls and calls the preview. `refresh` stands above it and also rebuilds the row of
 * qualities. Buying only sends a request; the new potential comes with the player's talent info,
 * whose event refreshes the dialog.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify, heldText } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { Slider, SliderEvent } from "#engine/input/slider";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitStep } from "#net/await_answer";
import { allQualities } from "./talent_look";
import { TalentPto } from "./talent_pto";
import type { QualityWeights } from "./talent_rules";
import { GrowthDialog } from "../growth_dialog";
import { colorOnDark } from "../attribute_texts";
import { showItemTips } from "../item_marks";

/**
 * Counts as 0 until the server has sent the player's talent info.
 */
const score = (): number => TalentPto.warTalentInfo?.score ?? 0;
/**
 * A quality that the row does not name has no chance, so it reads as 0.
 */
const weightOf = (weights: QualityWeights | undefined, quality: number): number => weights?.[`weight${quality}`] ?? 0;
const labelAt = (row: Node, i: number): Label => row.children[i]!.getComponent(Label)!;

/** Spends jade on the potential, and shows beforehand what that does to the odds. */
@component("TalentLevelView")
export class TalentLevelView extends GrowthDialog {
  @BindView(Label) level!: Label;
  /** These five have a child for each quality shown: plate, name, odds, odds afterwards, arrow. */
  @BindView() bg0!: Node;
  @BindView() lb2!: Node;
  @BindView() lb0!: Node;
  @BindView() lb1!: Node;
  @BindView() bg1!: Node;
  @BindView(Slider) slider!: Slider;
  @BindView(Button) btnSub!: Button;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnBuy!: Button;
  @BindView(Button) btnIcon!: Button;
  @BindView(Label) proNum!: Label;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(Label) resNum!: Label;
  @BindView(Label) useNum!: Label;
  @BindView() max!: Node;
  @BindView() actNode!: Node;

  /**
   * The jade to spend, kept at 1 or more even when there is none, so that the preview always has a
   * step to show.
   */
  private count = 1;
  /**
   * The qualities in the columns from left to right; `showOdds` sets them and `preview` relies on
   * the same order.
   */
  private qualities: number[] = [];

  private get jade(): number {
    return TalentPto.talentMisc.upScoreCost.itemId;
  }
  private get owned(): number {
    return ItemPto.getItemCounts(this.jade);
  }
  /** The most jade that can be spent. */
  private get cap(): number {
    // At a potential of 9990 with 50 jade held this gives 10. One jade is taken as one point here,
    // which fits the 1 to 1 price in the table.
    return Math.min(this.owned, TalentPto.talentMisc.maxScore - score());
  }

  override onLoad(): void {
    super.onLoad();
    // Rounds to whole jade: 0.3 of a cap of 25 is 7.5 and becomes 8. `choose` then moves the
    // slider to 8/25.
    this.slider.node.on(SliderEvent.SLIDE, () => this.choose(Math.round(this.slider.progress * this.cap)));
  }

  override onEnable(): void {
    // Keeps the chosen amount where it still fits, instead of jumping back to the maximum as the
    // opening does.
    EventManager.Instance.on(EventConfig.TALENT_LEVEL_UPDATE, () => this.refresh(this.count), this);
    EventManager.Instance.on(EventConfig.TALENT_UP_ACT, this.playRise, this);
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, () => this.choose(this.count), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.resIcon.loadSpriteFrame(UrlConfig.getItemIconById(this.jade));
    this.refresh();
  }

  override refill(): void {
    this.refresh(this.count);
  }

  /**
   * Without an argument the amount starts at the most that can be spent.
   */
  private refresh(count = this.cap): void {
    this.level.text = `Lv.${score()}`;
    // Must run before `choose`, whose preview walks the qualities found here.
    this.showOdds();
    this.choose(count);
    const full = score() >= TalentPto.talentMisc.maxScore;
    this.max.active = full;
    this.lb1.active = !full;
    for (const { node } of [this.useNum, this.proNum, this.slider, this.btnBuy, this.btnAdd, this.btnSub]) node.active = !full;
  }

  private showOdds(): void {
    const weights = TalentPto.getTalentQua(score());
    const [all, shown] = [allQualities(), this.bg0.children.length];
    // If no quality has a weight, -1 becomes 0 and the columns start at the lowest.
    const first = Math.max(
      0,
      all.findIndex((quality) => weightOf(weights, quality)),
    );
    // Starts at the first quality that can be drawn, but early enough to fill all columns. With 13
    // qualities, five columns and the first chance at index 10, it starts at index 8.
    this.qualities = all.slice(Math.min(first, all.length - shown)).slice(0, shown);
    for (const [i, quality] of this.qualities.entries()) {
      labelAt(this.lb2, i).text = Tools.getQualityName(quality) ?? "";
      labelAt(this.lb2, i).color = colorOnDark(quality);
      labelAt(this.lb0, i).text = `${weightOf(weights, quality) / 100}%`;
      const plate = this.bg0.children[i]!.getComponent(SpriteExtends)!;
      // From 10 on the plate has a picture of its own and stays untinted; below that a common
      // frame takes the colour of the quality.
      if (quality >= 10) plate.loadSpriteFrame("bg_unbox_02", "common/atlas/box");
      else plate.loadSpriteFrame("frame_array_10", UrlConfig.ARRAY_ATLAS);
      plate.color = quality >= 10 ? "#ffffff" : colorOnDark(quality);
    }
  }

  private choose(count: number): void {
    const { cap, owned } = this;
    this.count = Math.max(1, Math.min(count, cap));
    // With a cap of 0 the division is avoided and both bars stand empty.
    this.slider.progress = this.slider.getComponent(ProgressBar)!.progress = cap > 0 ? this.count / cap : 0;
    this.resNum.text = getNumberSimplify(owned);
    this.proNum.text = this.count;
    this.useNum.text = heldText(owned, this.count);
    this.preview();
  }

  private preview(): void {
    const { amount, score: points } = TalentPto.talentMisc.upScoreCost;
    const now = TalentPto.getTalentQua(score());
    // Whole points only, as the price may ask several jade for one step.
    const next = TalentPto.getTalentQua(score() + Math.floor((this.count / amount) * points));
    for (const [i, quality] of this.qualities.entries()) {
      // Without weights for the new potential nothing is marked as changed. A fall from 3000 to
      // 2300 shows 23% in red with an arrow down.
      const change = next ? weightOf(next, quality) - weightOf(now, quality) : 0;
      const arrow = this.bg1.children[i]!;
      labelAt(this.lb1, i).text = change ? `${weightOf(next, quality) / 100}%` : "";
      labelAt(this.lb1, i).color = change < 0 ? "#fe4e37" : "#90ff5f";
      arrow.active = change !== 0;
      arrow.getComponent(SpriteExtends)!.loadSpriteFrame(change < 0 ? "icon_sign_down02" : "icon_sign_up02", UrlConfig.COMMON_ATLAS);
    }
  }

  private playRise(): void {
    EffectManager.Instance.showEft("tx_ui_tf_lw_shengji", 1, null, EffectType.ACTION, this.actNode);
    AudioManager.ins.playSound(AudioConfig.BTN_EQUIP);
  }

  override onClickHandler(button: Button): void {
    playClick();
    // After the icon and the buy button, plus adds one and the remaining case takes one off;
    // `choose` keeps the result within bounds.
    if (button === this.btnIcon) showItemTips(this.jade, button.node);
    else if (button !== this.btnBuy) this.choose(this.count + (button === this.btnAdd ? 1 : -1));
    else if (ItemPto.checkItemEnough(this.jade, this.count)) {
      // The button starts to wait before the request leaves, so the answer finds the wait in
      // place.
      awaitStep(button, "rpc_client_talent_upscore");
      TalentPto.rpc_server_talent_upscore(this.count);
    }
  }
}
