import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { random } from "#engine/time/time";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { ActTalentPto } from "./act_talent_pto";
import type { WeightedReward } from "./tables/act_draw";

/** How far a lantern drifts from its resting height, and how fast, in units a second. */
const [REACH, SPEED] = [20, 10];

/** One reward of the prayer draw's grid, on a sky lantern that floats. */
@component("ActTalentReward")
export class ActTalentReward extends BaseComponent {
  @BindView(Button) btnReward!: Button;
  @BindView(SpriteExtends) imgQuality!: SpriteExtends;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblCount!: Label;
  @BindView() light!: Node;

  private reward?: RewardEntry;
  private restingY?: number;

  updateData([, rewards]: WeightedReward): void {
    const [reward] = rewardsToArray(rewards);
    const item = reward && ItemPto.getTable(reward.id);
    if (!item) return;
    this.reward = reward;
    const frame = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, item.quality)?.actTalenBg;
    if (frame) this.imgQuality.loadSpriteFrame(frame, UrlConfig.ACT_TALENT_ATLAS);
    this.imgIcon.loadSpriteFrame(UrlConfig.getItemIcon(item.icon));
    this.lblCount.text = getNumberSimplify(reward.amount);
    this.light.active = false;
    this.float();
  }

  float(): void {
    const { node } = this;
    const y = (this.restingY ??= node.y) + (2 * random() - 1) * REACH;
    stopTweens(node);
    tween(node)
      .to(Math.max(0.1, Math.abs(y - node.y) / SPEED), { y })
      .call(() => this.float())
      .start();
  }

  override onDisable(): void {
    stopTweens(this.node);
  }

  override onClickHandler(): void {
    playClick();
    if (this.reward) JumpViewUtils.clickItemShowView(this.reward.id, this.reward.amount, this.node);
  }
}

/** The limited reward, or the guaranteed one with the bar of its guarantee. */
@component("ActTalentSpReward")
export class ActTalentSpReward extends ActTalentReward {
  @BindView(Label) lblLimit!: Label;
  @BindView(Label) lblDrawCnt!: Label;
  @BindView(ProgressBar) pbDraw!: ProgressBar;
  isGuaranteed = false;

  override onLoad(): void {
    EventManager.Instance.on(EventConfig.ACT_TALENT_UPDATE_INFO, this.showLimit, this);
  }

  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
  }

  override updateData(entry: WeightedReward): void {
    super.updateData(entry);
    this.showLimit();
  }

  private showLimit(): void {
    const { data, actCfg } = ActTalentPto;
    if (!data || !actCfg) return;
    const [, safeCap, threshold] = actCfg.limitSafeItemCfg;
    const [won, cap] = this.isGuaranteed ? [data.limitSafeCnt, safeCap] : [data.limitCnt, actCfg.limitItemCfg[1]];
    this.lblLimit.text = `限量${won}/${cap}`;
    this.pbDraw.node.active = this.isGuaranteed && won < cap;
    this.pbDraw.progress = data.limitSafeTrigger / threshold;
    this.lblDrawCnt.text = `${data.limitSafeTrigger}/${threshold}`;
  }
}
