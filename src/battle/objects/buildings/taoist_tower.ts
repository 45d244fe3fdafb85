/*
 * Plays a glow for an attack and uses two flags to keep glows from overlapping, with the end of
 * one glow deciding whether another follows.
 */
import { component } from "#engine/scene/component";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { Defence } from "./defence";

/** Heals; the healed show that themselves. Attacks during its glow earn one more glow. */
@component("TaoistTower")
export class TaoistTower extends Defence {
  private playing = false;
  private waitingPlaying = false;

  override attack(): void {
    if (this.isDie) return;
    this.playAtkSound();
    if (this.playing) this.waitingPlaying = true;
    else this.playEffect();
  }

  protected override initBuildingRes(): void {
    super.initBuildingRes();
    this.spBuilding.node.y = this.tier === 1 ? 20 : 23;
  }

  private playEffect(): void {
    // Set before the effect is requested: if it ended at once, setting `playing` afterwards would
    // leave it true and block later glows.
    this.playing = true;
    this.waitingPlaying = false;
    BattleEffectManager.ins.objOnceEffect(this, this._performEffect, this.actionNode, undefined, undefined, undefined, () =>
      this.playEnd(),
    );
  }

  private playEnd(): void {
    this.playing = false;
    // A tower that died during its glow starts no other.
    if (this.waitingPlaying && !this.isDie) this.playEffect();
  }
}
