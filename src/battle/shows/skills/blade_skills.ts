/* Skills of those who fight from near that go their own way. Each bears the id of its row. */
import type { Vec2 } from "#engine/scene/geometry";
import type { HurtCmd } from "../../commands";
import { MapUtil } from "../../map_util";
import { BattleAniFactor, SkillPerformAction } from "../../objects/battle_ani_factor";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";
import { ZERO } from "../effects/playing";
import { BaseSkill } from "./base_skill";

const HORN = "tx_jn_haojiao";
const TRAIL = "tx_jn_ty_chongfeng";

/** With the third breakthrough a horn sounds. */
export class jn201001 extends BaseSkill {
  override perform(): void {
    super.perform();
    if (this._obj && this._info.tp3) BattleEffectManager.ins.objOnceEffect(this._obj, HORN, this._obj.node);
  }
}

/** With the second breakthrough a horn sounds at each target. */
export class jn201008 extends BaseSkill {
  override hitEffectEnd(): void {
    if (!this.actor || !this._info.tp2) return;
    for (const target of this._multiHitTargets) BattleEffectManager.ins.objOnceEffect(target, HORN, target.getActionNode());
  }
}

/** For effects that are drawn pointing to the right. */
export class SidewaysSkill extends BaseSkill {
  override getEffectAngle(): number {
    return this.aim;
  }
}

export class jn202003 extends SidewaysSkill {}
export class jn202004 extends SidewaysSkill {}

export class jn202008 extends BaseSkill {
  override getEffectOffset(): Vec2 {
    return { x: 0, y: 45 };
  }
}

/** Rushes to the skill's point with a trail behind him, and stabs there. */
export class jn202009 extends BaseSkill {
  override hit(): void {
    const caster = this.actor;
    if (!caster) return;
    this.playHitSound();
    caster.stopRun();
    if (!this._info.pos?.length) return this.playHitEffect();
    const body = caster.getActionNode();
    BattleEffectManager.ins.onObjAddLoopEff(caster, TRAIL, this._type, body, MapUtil.getForwardPos(ZERO, this.aim, -45), this.aim);
    BattleAniFactor.ins.performSkillHitAction(SkillPerformAction.RushToTarget, caster.node, body, this._sceneHitPos, (progress) => {
      if (progress !== 1) return;
      BattleEffectManager.ins.onObjRemoveLoopEff(this._objFid, TRAIL, this._type);
      this.playHitEffect();
    });
  }
}

/** With the second breakthrough he draws the rage out of all whom the skill hurts. */
export class jn900002 extends BaseSkill {
  override handleTargetHurt(_cmd: HurtCmd, target: FightObject): void {
    const caster = this._obj;
    if (!caster || caster.isDie || !this._info.tp2) return;
    BattleEffectManager.ins.onObjShoot2Target(target, caster, "tx_boss_yfl_nuqi_zd", true, ZERO, 0, () => {
      if (!caster.isDie) BattleEffectManager.ins.objOnceEffect(caster, "tx_boss_yfl_yan", caster.getActionNode());
    });
  }
}
