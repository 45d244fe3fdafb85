/* Skills that shoot or throw in their own way. Each bears the id of its row. */
import type { Vec2 } from "#engine/scene/geometry";
import { EffectLayer } from "../../battle_const";
import { battleTimers } from "../../battle_timers";
import type { SkillInfo } from "../../commands";
import { FightSide } from "../../game_obj_const";
import { GRID_WIDTH } from "../../grid";
import { BattleObjectLayer } from "../../objects/battle_object_layer";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";
import { pointTowards } from "../effects/playing";
import { BaseSkill } from "./base_skill";
import { SidewaysSkill } from "./blade_skills";
import { argumentsOf } from "./skill_args";

const GREAT_ARROW = "tx_jn_ty_jian_pro";

export const enemiesOf = ({ fightSide }: FightObject): FightSide =>
  fightSide === FightSide.SideAttack ? FightSide.SideDefence : FightSide.SideAttack;

/** A shot whose reach and breadth grow with the caster's stars. */
class MeasuredShot extends BaseSkill {
  protected skillArgs: readonly number[] = [];

  override init(type: string, id: number, info: SkillInfo, caster: FightObject): void {
    super.init(type, id, info, caster);
    this.skillArgs = argumentsOf(caster, "skillArgs");
  }

  /** An argument that counts tiles, in pixels. */
  protected pixels(index: number): number {
    return (this.skillArgs[index] ?? 0) * GRID_WIDTH;
  }

  /** The point at the distance of an argument, towards the first target or else the skill's point. */
  protected ahead(caster: FightObject, index: number): Vec2 {
    return pointTowards(caster.node, this.firstTarget?.node ?? this._sceneHitPos, this.pixels(index));
  }

  protected launch(caster: FightObject, name: string, to: Vec2, onArrival?: () => void): void {
    BattleEffectManager.ins.onObjShoot2Pos(caster, to, name, true, this.getShootOffset(), this._shootFlySpeed, onArrival);
  }

  protected pierce(victims: readonly FightObject[]): void {
    for (const victim of victims) if (!victim.isDie) victim.clientHurt(this._obj, "tx_jn_ty_jian_pro_sj", true, false);
  }
}

/** The wave of a blade. */
export class jn202012 extends MeasuredShot {
  override playHitEffect(): void {
    if (this.actor) this.launch(this.actor, "tx_jn_ty_feidao", this.ahead(this.actor, 2));
  }
}

/** An arrow that bursts where it lands. */
export class jn203001 extends MeasuredShot {
  override hit(): void {
    if (!this.actor) return;
    this.playHitSound();
    this.launch(this.actor, GREAT_ARROW, this._sceneHitPos, () => this.flyEnd());
  }

  flyEnd(): void {
    const caster = this._obj;
    if (!caster || this._skillEnd) return;
    BattleEffectManager.ins.playSceneOnceEffect(caster, "tx_jn_ty_yunshi_bao", this._sceneHitPos);
    this.pierce(BattleObjectLayer.ins?.getObjsInCircle(this._sceneHitPos, this.pixels(2), enemiesOf(caster), this.skillArgs[3]) ?? []);
  }
}

export class jn203003 extends SidewaysSkill {}
export class jn203007 extends SidewaysSkill {}

/** A rain of arrows on the skill's point. */
export class jn203004 extends BaseSkill {
  protected ground = "tx_jn_ty_jianyu_di";
  protected rain = "tx_jn_ty_jianyu";

  override playHitEffect(): void {
    if (!this.actor) return;
    BattleEffectManager.ins.playSceneOnceEffect(this.actor, this.ground, this._sceneHitPos, 1, undefined, EffectLayer.Bottom);
    BattleEffectManager.ins.playSceneOnceEffect(this.actor, this.rain, this._sceneHitPos);
    this.endSkill();
  }
}

/** The same, poisoned. */
export class jn203012 extends jn203004 {
  protected override ground = "tx_jn_ty_jianyu_di_du";
  protected override rain = "tx_jn_ty_jianyu_du";
}

/** An arrow that goes through all in its way. */
export class jn203005 extends MeasuredShot {
  override playHitEffect(): void {
    if (this.actor) this.launch(this.actor, "tx_jn_ty_jian_gc", pointTowards(this.actor.node, this._sceneHitPos, this.pixels(1)));
  }
}

/** An arrow that hits all in a strip; with the first breakthrough they catch fire after a while. */
export class jn203010 extends MeasuredShot {
  private from!: Vec2;
  private to!: Vec2;
  private spreadSeconds = 0;

  override init(type: string, id: number, info: SkillInfo, caster: FightObject): void {
    super.init(type, id, info, caster);
    this.from = { x: caster.node.x, y: caster.node.y };
    this.to = this.ahead(caster, 2);
    if (info.tp1) this.spreadSeconds = caster.getBuffByType("tp_buff1")[0]?.buffArgs?.[0] ?? 0;
  }

  override hit(): void {
    if (!this.actor) return;
    this.playHitSound();
    this.launch(this.actor, GREAT_ARROW, this.to, () => this.flyEnd());
  }

  flyEnd(): void {
    const caster = this._obj;
    if (!caster) return;
    // The strip is as wide as the second argument and as long as the flight.
    const strip = [this.from, this.to, caster.objRadius * GRID_WIDTH, this.pixels(1), this.pixels(2)] as const;
    const struck = BattleObjectLayer.ins?.getObjInFrontRect(...strip, enemiesOf(caster), 999999, true) ?? [];
    this._multiHitTargets = [...new Set([...this._multiHitTargets, ...struck])];
    this.pierce(struck);
    if (this._info.tp1) battleTimers.after(this.spreadSeconds, () => this.delaySpread());
  }

  delaySpread(): void {
    for (const target of this._multiHitTargets) {
      if (!target.isDie) BattleEffectManager.ins.objOnceEffect(target, "tx_jn_huo_manyan", target.getActionNode());
    }
    this.endSkill();
  }
}
