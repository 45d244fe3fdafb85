/*
 * Replaces the inherited attack with a slash effect that brings the hit itself: the lunge only
 * times the attack state, and `onObjAttack` gets the hit as its callback.
 */
import { component } from "#engine/scene/component";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BattleAniFactor } from "../battle_ani_factor";
import type { FightObject } from "../fight_object";
import { Soldier } from "./soldier";

/** A guard: the hit shows when his slash has run out. */
@component("Huben")
export class Huben extends Soldier {
  override attack(target: FightObject): void {
    if (this.isDie) return;
    this.stopRun();
    this.doAttackAction = true;
    BattleAniFactor.ins.nearAttack(this.node, this.actionNode, target.node, (mark) => {
      if (mark === 1) this.doAttackAction = false;
    });
    // Without an effect he still lunges, but no hit shows.
    if (!this.atkEffect) return;
    const hit = (): void => target.clientHurt(this, this.hurtEffect, false, false);
    BattleEffectManager.ins.onObjAttack(this, target, this.atkEffect, this.actionNode, { x: 0, y: 30 }, hit);
  }
}
