import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import type { PrefabAsset } from "#engine/assets/assets";
import type { ProgressBar } from "#engine/drawing/progress_bar";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { Label } from "#engine/text/label";

/** The points so far, and the thresholds whose chests have been taken. */
export interface Score {
  value: number;
  took: readonly number[];
}

export function chestStatus(threshold: number, { value, took }: Score): RewardStatus {
  if (took.includes(threshold)) return RewardStatus.CLAIMED;
  return value >= threshold ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
}

/** What one tap claims: all thresholds that are reached and not taken, ascending. */
export const claimableChests = (thresholds: readonly number[], score: Score): number[] =>
  thresholds.filter((threshold) => chestStatus(threshold, score) === RewardStatus.CLAIMABLE).sort((a, b) => a - b);

/** Draws a `ScoreChests`: the score, the bar and a chest at each threshold. */
@component("ChestBarFace")
export class ChestBarFace extends Component {
  score!: Label;
  bar!: ProgressBar;
  strip!: Node;
  chestPrefab!: PrefabAsset;
  /** The chests stand equally far apart, and the bar runs at its own pace from each to the next. */
  even = false;
  /** The score at the end of the bar, where that lies beyond the last chest. */
  full = 0;
  private readonly chests = new Map<number, Node>();

  /** Chests are kept by threshold; those of thresholds that are no longer given go. */
  show(value: number, thresholds: readonly number[], render: (chest: Node, threshold: number) => void): void {
    const steps = thresholds.toSorted((a, b) => a - b);
    this.score.text = getNumberSimplify(value);
    this.bar.progress = this.shareOf(value, steps);
    for (const [threshold, chest] of this.chests) {
      if (steps.includes(threshold)) continue;
      this.chests.delete(threshold);
      chest.active = false;
      chest.destroy();
    }
    for (const threshold of steps) {
      const chest = this.chests.get(threshold) ?? this.strip.addChild(instantiate(this.chestPrefab));
      this.chests.set(threshold, chest);
      chest.x = this.shareOf(threshold, steps) * this.strip.width;
      render(chest, threshold);
    }
  }

  /** Where on the bar a score lies, 0 to 1. */
  private shareOf(value: number, steps: readonly number[]): number {
    if (this.full) return Math.min(1, value / this.full);
    const next = steps.findIndex((step) => step > value);
    if (next < 0) return steps.length ? 1 : 0;
    if (!this.even) return value / steps.at(-1)!;
    const from = steps[next - 1] ?? 0;
    return (next + (value - from) / (steps[next]! - from)) / steps.length;
  }
}

export interface Chest {
  /** Below the bar: the threshold, "3天". */
  text: string | number;
  status: RewardStatus;
  /** Stands in place of the chest. */
  item?: RewardEntry;
}

/** Draws one `ScoreChest`. Its button reports to the chest's own class, which claims or opens `CAPTURE_REWARD_PRE`. */
@component("ChestFace")
export class ChestFace extends Component {
  icon!: SpriteExtends;
  points!: Label;
  amount!: Label;
  disc!: Node;
  reached!: Node;
  claimed!: Node;
  red!: Node;
  effect!: Node;
  private shining = false;

  show({ text, status, item }: Chest): void {
    const taken = status === RewardStatus.CLAIMED;
    if (item) this.icon.loadSpriteFrame(UrlConfig.getItemIconById(item.id));
    else this.icon.loadSpriteFrame(taken ? "icon_chest_on01" : "icon_chest_off01", UrlConfig.COMMON_ATLAS);
    this.icon.gray = taken && !!item;
    this.icon.node.scale = item ? 0.75 : 1;
    this.disc.active = !!item;
    this.amount.text = item ? `x${getNumberSimplify(item.amount)}` : "";
    this.points.text = text;
    this.reached.active = status !== RewardStatus.UNMET;
    this.claimed.active = taken;
    this.red.active = status === RewardStatus.CLAIMABLE;
    this.shine(this.red.active, item ? "tx_ui_shan" : "tx_ui_lg_box");
  }

  override onDestroy(): void {
    EffectManager.Instance.checkAndDelete(this.effect);
  }

  private shine(on: boolean, name: string): void {
    if (on === this.shining) return;
    this.shining = on;
    if (on) EffectManager.Instance.showEft(name, 0, null, EffectType.ACTION, this.effect);
    else EffectManager.Instance.checkAndDelete(this.effect);
  }
}
