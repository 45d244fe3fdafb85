/*
 * Leads a casting through a chain of steps: `init` reads the row and finds the targets, `perform`
 * charges or goes straight on, `hit` plays the motion, `playHitEffect` chooses the effect, and
 * `endSkill` takes the skill off its caster. Timers, motions and shots call back later, when the
 * skill may be over, so the steps they lead to ask `actor` first and do nothing without one.
 * Looping kinds wait for `skillStop`, while shots and repeated hits are counted. The small methods
 * for offset, angle and scale return neutral values that a subclass can change.
 */
import { AudioManager } from "#core/audio/audio_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GameConst } from "#core/settings/game_const";
import type { Vec2 } from "#engine/scene/geometry";
import type { SkillRow } from "#generals/tables/skills";
import { battlePace } from "../../battle_pace";
import { battleTimers } from "../../battle_timers";
import type { HurtCmd, SkillInfo } from "../../commands";
import { GRID_WIDTH } from "../../grid";
import { MapUtil } from "../../map_util";
import { BattleAniFactor, SkillPerformAction } from "../../objects/battle_ani_factor";
import { BattleObjectLayer } from "../../objects/battle_object_layer";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";
import { type FlyEnd, isFightObject } from "../effects/fly_weapon";
import { degreesTo, randomAngle, ZERO } from "../effects/playing";
import { SkillEffectType as Kind } from "./skill_const";

/** The point of a motion at which the effect comes, where that is not its end. */
const EFFECT_AT: Record<number, number> = { [SkillPerformAction.ShootAction]: 0.6, [SkillPerformAction.DrawSector]: 0.2 };
/**
 * These motions need somebody to aim at. Without a target `hit` skips them and goes straight to
 * the effect.
 */
const NEED_TARGET = [SkillPerformAction.ShootAction, SkillPerformAction.DrawSector, SkillPerformAction.RushToTarget];
const LINE_OFFSET = { x: 0, y: 30 };

/**
 * Shows one casting of a skill from its row: a flash or a charge, the caster's motion, then one of fifteen kinds of effect.
 * The object layer makes it; numbers and deaths come as commands of their own.
 */
export class BaseSkill {
  protected _fid = 0;
  protected _type = "";
  /** The caster, until the battle ends. */
  protected _obj?: FightObject;
  /**
   * Kept beside the caster himself, so that loops can be removed by id when the object is no
   * longer held.
   */
  protected _objFid = 0;
  protected _info!: SkillInfo;
  protected _config: Partial<SkillRow> = {};
  protected _multiHitTargets: FightObject[] = [];
  /**
   * The ids outlive the objects, which `onBattleEnd` lets go; loops and lines on targets are
   * removed by them.
   */
  protected _multiHitTargetIds: number[] = [];
  protected _sceneHitPos: Vec2 = ZERO;
  /** Pixels a second. */
  protected _shootFlySpeed = 0;
  protected _skillInterrupt = false;
  protected _skillEnd = false;
  private _charging = false;
  /** How many shots must arrive, how many have, and the repeated hits that are still to come. */
  private _multShootNum = 1;
  private _bulletFlyEndCount = 0;
  private _leftHitTimes = 0;

  get casterObj(): FightObject | undefined {
    return this._obj;
  }
  get skillType(): string {
    return this._type;
  }

  /**
   * A skill without a row gets an empty one and still ends properly: `perform` finds no charge,
   * `hit` no motion and `playHitEffect` no effect, so it calls `endSkill`.
   */
  init(type: string, id: number, info: SkillInfo, caster: FightObject): void {
    this._type = type;
    this._fid = id;
    this._obj = caster;
    this._objFid = caster.fid;
    this._info = info;
    this._config = TableManager.Instance.getTable(TableConfig.INFO_SKILL, type) ?? {};
    // The row gives tiles a second. Without a speed this is 0.
    this._shootFlySpeed = (this._config.flySpeed ?? 0) * GRID_WIDTH;
    this.setSkillTargetInfo(info);
  }

  /**
   * Replaces the targets as a whole, and ids without an object are dropped. The scene position
   * differs: without a new one the old stays.
   */
  setSkillTargetInfo({ tids, pos }: Partial<SkillInfo>): void {
    this._multiHitTargets = (tids ?? []).flatMap((id) => BattleObjectLayer.ins?.getObjByFid(id) ?? []);
    this._multiHitTargetIds = this._multiHitTargets.map(({ fid }) => fid);
    if (pos?.length) this._sceneHitPos = { ...MapUtil.rowCol2xy(pos[1], pos[0]) };
  }

  perform(): void {
    const caster = this._obj;
    if (!caster) return;
    const { singSecs = 0, performEffect, performAction = 0 } = this._config;
    caster.stopRun();
    // Without a charge the flash and the hit happen within this one call.
    if (singSecs <= 0) {
      if (performEffect) BattleEffectManager.ins.objPosOnceEffect(caster, performEffect, ZERO, randomAngle());
      return this.hit();
    }
    // Set before the motion starts, because `stopCharge` does nothing without it and the looping
    // effect would stay.
    this._charging = true;
    if (performEffect) BattleEffectManager.ins.playSceneLoopEffect(caster, performEffect, this.tag, caster.node.position);
    // Without a target the charge is aimed at the caster's own node.
    const aim = (this.firstTarget ?? caster).node;
    BattleAniFactor.ins.performSkillChargeAction(performAction, caster.getActionNode(), caster.node, aim, singSecs, (progress) => {
      // Progress below 1 is ignored. At the end the charge effect goes first, then the hit
      // follows; if the skill was interrupted meanwhile, `hit` finds no actor and returns.
      if (progress !== 1) return;
      this.stopCharge();
      this.hit();
    });
  }

  /** The server has ended the skill, or with a code above 0 interrupted it. */
  skillStop(code: number): void {
    this.log(`stop ${code}`);
    this._skillInterrupt = code > 0;
    // Code 0 lets a running charge finish. A code below 0 removes the charge effect without
    // counting as an interruption, and one above 0 also makes `actor` empty, so later callbacks do
    // nothing.
    if (code !== 0) this.stopCharge();
    this.stopLoopEffect();
  }

  /**
   * Called both by the end of the motion and by a stop from the server; the flag lets the effect
   * be removed just once.
   */
  stopCharge(): void {
    if (!this._charging) return;
    this._charging = false;
    const { performEffect } = this._config;
    if (performEffect) BattleEffectManager.ins.removeSceneLoopEffect(this._objFid, performEffect, this.tag);
  }

  /**
   * A row without a motion, or a motion that lacks its target, leads to the effect at once.
   */
  hit(): void {
    const caster = this.actor;
    if (!caster) return;
    this.playHitSound();
    const { hitAction } = this._config;
    const target = this.firstTarget;
    if (!hitAction || (!target && NEED_TARGET.includes(hitAction))) return this.playHitEffect();
    const aim = (target ?? caster).node;
    BattleAniFactor.ins.performSkillHitAction(hitAction, caster.node, caster.getActionNode(), aim, (progress) => {
      // The comparison is exact, so the motion has to report precisely 0.6, 0.2 or 1. Any other
      // value brings no effect.
      if (progress === (EFFECT_AT[hitAction] ?? 1)) this.playHitEffect();
    });
  }

  playHitEffect(): void {
    const caster = this.actor;
    if (!caster) return;
    const { skillEffect: effect = "", hurtEffect, effectType, effectParams } = this._config;
    // A row with a hurt effect alone still goes on, as the targets can react without an effect on
    // the scene.
    if (!effect && !hurtEffect) return this.endSkill();
    const effects = BattleEffectManager.ins;
    const targets = this._multiHitTargets;
    const loopOn = (obj: FightObject): void =>
      effects.onObjAddLoopEff(obj, effect, this.tag, obj.getActionNode(), this.getEffectOffset(), this.getEffectAngle());
    // The kinds differ in who ends the skill. One-time effects end it here, loops stay until the
    // server stops them, and shots end it when enough have arrived. Kinds that can't do without a
    // target end it at once when there is none.
    switch (effectType) {
      case Kind.SELF_ONCE:
        this.onceOn(caster);
        return this.hitEffectEnd();
      case Kind.SELF_LOOP:
        return loopOn(caster);
      case Kind.TARGET_ONCE:
        for (const target of targets) this.onceOn(target);
        return this.endSkill();
      case Kind.TARGET_LOOP:
        return targets.forEach(loopOn);
      case Kind.SCENE_ONCE:
        effects.playSceneOnceEffect(caster, effect, this._sceneHitPos);
        return this.endSkill();
      case Kind.SCENE_LOOP:
        return effects.playSceneLoopEffect(caster, effect, this.tag, this._sceneHitPos);
      case Kind.SELF_INTERVEL_ATK:
      case Kind.TARGET_INTERVAL_HIT:
        // Counted down by `handleHitInterval`, and set before the timer starts.
        this._leftHitTimes = effectParams?.times ?? 0;
        return this.repeat(() => this.handleHitInterval());
      case Kind.ZD_SINGLE_ONCE_SHOOT:
        return targets[0] ? this.shoot(targets[0]) : this.endSkill();
      case Kind.ZD_SINGLE_INTERVAL_SHOOT:
      case Kind.ZD_SCENE_INTERVAL_SHOOT:
        if (effectType === Kind.ZD_SINGLE_INTERVAL_SHOOT && !targets.length) return this.endSkill();
        // The number of arrivals that ends the skill: with `times: 3` it is the third. A scene
        // shot flies to a point and so needs no target.
        this._multShootNum = effectParams?.times ?? 0;
        return this.repeat(() => this.handleShootInterval());
      case Kind.ZD_MULTI_TOGETHER_SHOOT:
        // One shot for each target, and the number is set before the first leaves, because each
        // arrival is compared with it.
        this._multShootNum = targets.length;
        return targets.length ? targets.forEach((target) => this.shoot(target)) : this.endSkill();
      case Kind.ZD_SCENE_ONCE_SHOOT:
        // No callback is passed on, so the skill ends as the shot leaves, and the shot flies on
        // without it.
        effects.onObjShoot2Pos(caster, this._sceneHitPos, effect, true, this.getShootOffset(), this._shootFlySpeed);
        return this.endSkill();
      case Kind.LX_ONCE:
        // The hurt effect waits for the line, which calls `line2Target` for the target it has
        // reached.
        for (const target of targets) effects.line2TargetOnce(caster, target, effect, LINE_OFFSET, (...end) => this.line2Target(...end));
        return targets.length ? undefined : this.endSkill();
      case Kind.LX_LOOP:
        for (const target of targets) effects.line2TargetContinue(caster, target, effect);
    }
  }

  getEffectOffset(): Vec2 {
    return ZERO;
  }

  /** Points an effect's top at the first target. */
  getEffectAngle(): number {
    return this.firstTarget ? this.aim - 90 : 0;
  }

  getEffectScale(): number {
    return 1;
  }

  getShootOffset(): Vec2 {
    return ZERO;
  }

  /**
   * Repeated attacks come through here at each step, so the skill ends here only for the kind that
   * strikes once; the others are ended by their counter.
   */
  hitEffectEnd(): void {
    if (!this.actor) return;
    for (const target of this._multiHitTargets) this.hurt(target);
    if (this._config.effectType === Kind.SELF_ONCE) this.endSkill();
  }

  line2Target(_key: string, _name: string, target: FightObject): void {
    if (this.actor) this.hurt(target);
  }

  /**
   * A shot at a point hurts nobody but still counts as arrived. Of three shots the first two leave
   * the skill running and the third ends it.
   */
  bulletFlyEnd(_name: string, target: FlyEnd): void {
    if (!this.actor) return;
    if (isFightObject(target)) this.hurt(target);
    if (++this._bulletFlyEndCount >= this._multShootNum) this.endSkill();
  }

  /** Ends the kinds that loop; the others end by themselves. */
  stopLoopEffect(): void {
    const { skillEffect: effect, effectType } = this._config;
    if (!effect) return;
    const effects = BattleEffectManager.ins;
    const targets = this._multiHitTargetIds;
    if (effectType === Kind.SELF_LOOP) effects.onObjRemoveLoopEff(this._objFid, effect, this.tag);
    else if (effectType === Kind.TARGET_LOOP) for (const fid of targets) effects.onObjRemoveLoopEff(fid, effect, this.tag);
    else if (effectType === Kind.SCENE_LOOP) effects.removeSceneLoopEffect(this._objFid, effect, this.tag);
    else if (effectType === Kind.LX_LOOP) for (const fid of targets) effects.line2TargetFinish(this._objFid, effect, fid);
    else return;
    // Only the four looping kinds get here. Ending the others would cut off shots and repeated
    // hits that are still to come.
    this.endSkill();
  }

  /**
   * Empty here, as a casting shown from its row needs no beat of its own.
   */
  battleHeartbeat(_dt: number): void {}

  /** The server says that this casting has hurt somebody. */
  handleTargetHurt(_cmd: HurtCmd, _target: FightObject): void {}

  handleShootInterval(): void {
    if (!this.actor) return;
    if (this._config.effectType === Kind.ZD_SCENE_INTERVAL_SHOOT) this.shoot(this._sceneHitPos);
    else if (this.firstTarget && !this.firstTarget.isDie) this.shoot(this.firstTarget);
  }

  /**
   * One step of a repeated hit. Either the caster shows the effect and all targets are hurt, or
   * each living target shows it himself. With three times the counter goes 2, 1, 0, and at 0 the
   * skill ends.
   */
  handleHitInterval(): void {
    const caster = this.actor;
    if (!caster) return;
    if (this._config.effectType === Kind.SELF_INTERVEL_ATK) {
      this.onceOn(caster);
      this.hitEffectEnd();
    } else for (const target of this._multiHitTargets) if (!target.isDie) this.onceOn(target);
    if (--this._leftHitTimes <= 0) this.endSkill();
  }

  /**
   * The flag is set before the caster drops the skill, so `actor` is already empty for whatever
   * follows from that.
   */
  endSkill(): void {
    this.log("end");
    this._skillEnd = true;
    this._obj?.removeSkill(this._fid);
  }

  /**
   * `endSkill` has to come before the caster is let go, since it needs him to take the skill off
   * his list.
   */
  onBattleEnd(): void {
    this.log("battle end");
    this.endSkill();
    this._obj = undefined;
    this._multiHitTargets = [];
  }

  /** The caster, as long as the skill has neither ended nor been interrupted. */
  protected get actor(): FightObject | undefined {
    return this._skillInterrupt || this._skillEnd ? undefined : this._obj;
  }

  protected get firstTarget(): FightObject | undefined {
    return this._multiHitTargets[0];
  }

  /** Degrees from the caster to the first target; 0 without one. */
  protected get aim(): number {
    return this._obj && this.firstTarget ? degreesTo(this._obj.node, this.firstTarget.node) : 0;
  }

  protected playHitSound(): void {
    if (this._config.hitSound) AudioManager.ins.playSound(this._config.hitSound);
  }

  /**
   * Marks the loops of this casting, so that removing them leaves those of another casting with
   * the same effect alone.
   */
  private get tag(): string {
    return String(this._fid);
  }

  /**
   * Without an effect name it does nothing, which lets rows with a hurt effect alone pass through
   * the same steps.
   */
  private onceOn(obj: FightObject): void {
    const { skillEffect } = this._config;
    if (!skillEffect) return;
    const place = [this.getEffectOffset(), this.getEffectAngle(), this.getEffectScale()] as const;
    BattleEffectManager.ins.objOnceEffect(obj, skillEffect, obj.getActionNode(), ...place);
  }

  /**
   * The caster is taken for granted, so callers must have asked `actor` before. The target is
   * bound into the callback, because the arrival itself reports just a name.
   */
  private shoot(target: FlyEnd): void {
    const { skillEffect = "" } = this._config;
    const arrive = (name: string): void => this.bulletFlyEnd(name, target);
    BattleEffectManager.ins.onObjShoot2Target(this._obj!, target, skillEffect, true, this.getShootOffset(), this._shootFlySpeed, arrive);
  }

  private hurt(target: FightObject): void {
    if (this._config.hurtEffect && !target.isDie) target.clientHurt(this._obj, this._config.hurtEffect, true, true);
  }

  /**
   * The interval is given in frames: one equal to GAME_FAME_RATE lasts a second at a time scale of
   * 1, and two at a scale of 2. The scale is read when the timer starts. Without parameters there
   * is nothing to repeat, and the skill ends.
   */
  private repeat(step: () => void): void {
    if (!this._config.effectParams) return this.endSkill();
    const { interval, times } = this._config.effectParams;
    battleTimers.every((interval / GameConst.GAME_FAME_RATE) * battlePace.timeScale, step, { times });
  }

  private log(what: string): void {
    if (GameConst.INTERNAL_DEBUG) console.log("[battle log]", `skill ${this._type} ${this._fid} of ${this._objFid}: ${what}`);
  }
}
