/*
 * Plays the shot at once, but shows the wounds only when the arrow arrives.
 */
import { component } from "#engine/scene/component";
import { random } from "#engine/time/time";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import type { FightObject } from "../fight_object";
import { Defence } from "./defence";

const WOUNDS = ["tx_jn_ty_jian_sj_01", "tx_jn_ty_jian_sj_02", "tx_jn_ty_jian_sj_04"];

/** Shoots arrows at one target. */
@component("BowTower")
export class BowTower extends Defence {
  override attack(target: FightObject): void {
    if (this.isDie) return;
    this.playAtkSound();
    const effects = BattleEffectManager.ins;
    effects.objOnceEffect(this, this._performEffect, this.actionNode, { x: random() * 20 - 10, y: random() * 20 - 10 });
    effects.onObjShoot2Target(this, target, this._projectile, false, undefined, 0, () => {
      // The target may have died while the arrow was in flight.
      if (target.isDie) return;
      // Rounding picks the middle wound half of the time and each outer one a quarter: 0.2 gives
      // 0, 0.6 gives 1, 0.8 gives 2. Only this call asks for a new angle; a Building reuses it for
      // the next.
      target.clientHurt(this, WOUNDS[Math.round(2 * random())], true, true);
      target.clientHurt(this, this._hurtEffect, false, true);
    });
  }
}
