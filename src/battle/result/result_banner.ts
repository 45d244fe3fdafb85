/*
 * Stages the verdict of a fight by switching on prepared nodes and moving them with tweens and
 * timers. `showBanner` and `showShields` are alternatives, and both begin with `reset`, so either
 * can follow the other on the same node. A win or a siege with stars opens with a burst of light,
 * and looping lights take over after half a second. The music is separate, in `playVerdict`, so
 * the caller has to start it.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { playEffect } from "../hud/play_effect";
import type { BattleResult } from "../schema";

/** The star that each shield stands for, from the left. */
const STAR_OF_SHIELD = [2, 0, 1];

export function playVerdict(won: boolean): void {
  AudioManager.ins.playMusic(won ? AudioConfig.BATTLE_VICTORY : AudioConfig.BATTLE_FAIL, false);
}

/** The crown of a result: the banner of victory or defeat, or a siege's three shields, with their lights. */
@component("ResultBanner")
export class ResultBanner extends BaseComponent {
  @BindView() winNode!: Node;
  @BindView() loseNode!: Node;
  @BindView() imgWinResult!: Node;
  @BindView() imgLoseResult!: Node;
  @BindView() nodeSheild!: Node;
  @BindView(Label) lblSiege!: Label;
  @BindView() winShowEff!: Node;
  @BindView() winLoopEff!: Node;
  @BindView() loseLoopEffect!: Node;
  @BindView() sheildShowEffect!: Node;
  @BindView() sheildBottomEff!: Node;
  @BindView() sheildTopEff!: Node;

  /**
   * A defeat has no burst: its picture shrinks from five times its size, and the gloom begins when
   * it lands.
   */
  showBanner(won: boolean): void {
    this.reset();
    if (won) {
      playEffect(this.winShowEff);
      this.scheduleOnce(() => this.unfurl(), 0.5);
      return;
    }
    this.loseNode.active = true;
    this.imgLoseResult.scale = 5;
    tween(this.imgLoseResult)
      .to(0.5, { scale: 1 }, { easing: "quadIn" })
      .call(() => playEffect(this.loseLoopEffect, { loop: true }))
      .start();
  }

  /**
   * A lost siege still shows its three dark shields and the heading, but no lights.
   */
  showShields({ star, starInfoList }: BattleResult): void {
    this.reset();
    this.nodeSheild.active = true;
    this.lblSiege.text = star > 0 ? "攻城胜利" : "攻城失败";
    if (star <= 0) return;
    playEffect(this.sheildShowEffect);
    this.scheduleOnce(() => [this.sheildBottomEff, this.sheildTopEff].forEach((effect) => playEffect(effect, { loop: true })), 0.5);
    // With `starInfoList` [1, 0, 1] the shields read the entries 2, 0 and 1, so the left and
    // middle ones are earned.
    const earned = this.shields.filter((_, index) => starInfoList[STAR_OF_SHIELD[index]!]);
    // `turn` counts earned shields only, so a missing one leaves no pause. Each takes 0.5 seconds,
    // and the next starts after 0.6.
    for (const [turn, shield] of earned.entries()) {
      tween(shield)
        .delay(0.6 * turn)
        .call(() => playEffect(shield))
        .to(0.3, { scale: 2 }, { easing: "quadOut" })
        .to(0.2, { scale: 1 }, { easing: "quadIn" })
        .start();
    }
  }

  /**
   * Timers and tweens go first, or a late `unfurl` would raise the victory over a newer defeat.
   * Scales return to 1 because a stopped tween leaves its node at a size in between.
   */
  reset(): void {
    this.unscheduleAll();
    for (const moved of [this.imgWinResult, this.imgLoseResult, ...this.shields]) {
      stopTweens(moved);
      moved.scale = 1;
    }
    const lights = [this.winShowEff, this.winLoopEff, this.loseLoopEffect, this.sheildShowEffect, this.sheildBottomEff, this.sheildTopEff];
    for (const part of [this.winNode, this.loseNode, this.nodeSheild, ...this.shields, ...lights]) part.active = false;
  }

  private get shields(): Node[] {
    return ["sheild1", "sheild2", "sheild3"].map((name) => this.nodeSheild.find(name)!);
  }

  /**
   * Runs half a second after `showBanner`, when the burst is at its brightest and hides the sudden
   * start.
   */
  private unfurl(): void {
    this.winNode.active = true;
    this.imgWinResult.scale = 0.4;
    tween(this.imgWinResult).to(0.35, { scale: 1 }, { easing: "backOut" }).start();
    playEffect(this.winLoopEff, { loop: true });
  }
}
