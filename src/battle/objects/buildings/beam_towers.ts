/*
 * Keeps a beam, a looping sound and a glow in step with a tower's target. A change of target ends
 * the old beam and starts the new one, while sound and glow run on and stop only when no target is
 * left. Attacks don't launch anything: they show the hurt effect on the target at once. The fire
 * tower also swaps its beam for a stronger one as the attack count grows.
 */
import { AudioManager } from "#core/audio/audio_manager";
import { component } from "#engine/scene/component";
import type { AttackCmd } from "../../commands";
import type { Tile } from "../../grid";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import type { FightObject } from "../fight_object";
import { Defence, TOWER_TOP } from "./defence";

const GLOW_TAG = "atk";
const FIRE_LINES = ["tx_jn_ta_huo_xian_01", "tx_jn_ta_huo_xian_02", "tx_jn_ta_huo_xian_03"];

/** A tower that hums, glows and holds a beam on its target for as long as it has one. */
abstract class BeamTower extends Defence {
  protected abstract get beam(): string;

  override targetChange(target: FightObject | undefined): void {
    super.targetChange(target);
    if (this.isDie) return;
    const effects = BattleEffectManager.ins;
    // Must come before onNewTarget, which may change what `beam` returns: a fire tower at level 3
    // has to end its third line, not the first.
    if (this.preTarget) effects.line2TargetFinish(this.fid, this.beam, this.preTarget.fid);
    this.onNewTarget();
    if (!target) {
      this.stopHum();
      return effects.onObjRemoveLoopEff(this.fid, this._performEffect, GLOW_TAG);
    }
    // Going from one target straight to another skips this, so the sound and the glow aren't
    // started twice.
    if (!this.preTarget) {
      AudioManager.ins.playLoopSound(`${this.fid}`, this._atkSound);
      effects.onObjAddLoopEff(this, this._performEffect, GLOW_TAG, this.actionNode);
    }
    effects.line2TargetContinue(this, target, this.beam, TOWER_TOP);
  }

  override attack(target: FightObject, _cmd: AttackCmd): void {
    if (!this.isDie) target.clientHurt(this, this._hurtEffect, true, false);
  }

  override onDie(): void {
    this.stopHum();
    super.onDie();
  }

  override onBattleEnd(): void {
    this.stopHum();
    super.onBattleEnd();
  }

  override onDestroy(): void {
    this.stopHum();
  }

  /**
   * Called at each change of target while the tower lives, also when the target is lost.
   */
  protected onNewTarget(): void {}

  private stopHum(): void {
    // The sound is found by fight id and name, the same pair that started it.
    AudioManager.ins.stopLoopSound(`${this.fid}`, this._atkSound);
  }
}

/** Its beam chills; the freezing itself comes as a status. */
@component("IceTower")
export class IceTower extends BeamTower {
  protected get beam(): string {
    return this._projectile;
  }
}

/** Its beam grows fiercer the longer it stays on one target. */
@component("FireTower")
export class FireTower extends BeamTower {
  /**
   * Runs from 1 to the number of FIRE_LINES; level 1 uses index 0.
   */
  private _curLevel = 1;
  /** Attacks for each level. */
  private _levelStep = 1;

  protected get beam(): string {
    return FIRE_LINES[this._curLevel - 1]!;
  }

  override initBuilding(fid: number, bid: number, tid: number, grade: number, tile: Tile, extra?: string): void {
    super.initBuilding(fid, bid, tid, grade, tile, extra);
    this._levelStep = this._info?.kwargs?.per ?? 1;
  }

  override attack(target: FightObject, cmd: AttackCmd): void {
    super.attack(target, cmd);
    // With a step of 5, level 2 comes at attack 6 and level 3 at attack 11, since the quotient
    // must exceed the current level. One attack raises it by one level at most, and a missing
    // count raises nothing.
    if (this.isDie || this._curLevel >= FIRE_LINES.length || (cmd.extra?.atkCnt ?? 0) / this._levelStep <= this._curLevel) return;
    // Read before the level rises, as `beam` names the new line afterwards.
    const weaker = this.beam;
    this._curLevel++;
    // The stronger line starts before the weaker one ends, so the target isn't left without a
    // beam.
    BattleEffectManager.ins.line2TargetContinue(this, target, this.beam, TOWER_TOP);
    BattleEffectManager.ins.line2TargetFinish(this.fid, weaker, target.fid);
  }

  protected override onNewTarget(): void {
    this._curLevel = 1;
  }
}
