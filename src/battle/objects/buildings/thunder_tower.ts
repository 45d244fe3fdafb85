/*
 * Sends a bolt from the tower's top and leaves the wound to a callback of the effect.
 */
import { component } from "#engine/scene/component";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import type { FightObject } from "../fight_object";
import { Defence, TOWER_TOP } from "./defence";

/** Strikes one target with a bolt. */
@component("ThunderTower")
export class ThunderTower extends Defence {
  override attack(target: FightObject): void {
    if (this.isDie) return;
    this.playAtkSound();
    // The callback keeps this target, so a change of target in the meantime doesn't move the
    // wound.
    BattleEffectManager.ins.line2TargetOnce(this, target, this._projectile, TOWER_TOP, () => this.line2Target(target));
  }

  private line2Target(target: FightObject): void {
    target.clientHurt(this, this._hurtEffect, true, true);
  }
}
