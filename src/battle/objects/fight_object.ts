import type { ProgressBar } from "#engine/drawing/progress_bar";
import { Animation } from "#engine/motion/animation";
import { tween, type Tween } from "#engine/motion/tween";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { type HurtFromType, StatusType } from "../battle_const";
import { battlePace } from "../battle_pace";
import type { AddStatusCmd, AttackCmd, FightProps, HurtCmd } from "../commands";
import { GamePto } from "../flow/game_pto";
import { type FightSide, FightType } from "../game_obj_const";
import { BattleStatistics } from "../hud/battle_statistics";
import { BattleEffectManager } from "../shows/battle_effect_manager";
import { playEffect } from "../shows/effects/playing";
import { BaseStatus } from "../shows/statuses/base_status";
import { StatusClassMap } from "../shows/statuses/status_class_map";
import { BaseObject } from "./base_object";
import { floatHurt, floatRecover } from "./floats";

const BAR_SECONDS = 0.1;

/** What soldiers, generals and buildings share in a fight: id, side, hit points, targets and statuses. */
export class FightObject extends BaseObject {
  /** The pace of the replay. */
  static get timeScale(): number {
    return battlePace.timeScale;
  }
  static set timeScale(scale: number) {
    battlePace.timeScale = scale;
  }

  /** The server's id; 0 while a dropped unit waits for it. */
  fid = 1;
  hp = 100;
  hpMax = 100;
  fightType?: FightType;
  fightSide?: FightSide;
  /** Templates: of a general, a soldier, a building; and a building's id in its layout. */
  gid = 0;
  sid = 0;
  tid = 0;
  bid = 0;
  isDie = false;
  /** In tiles. */
  objRadius = 0;
  preTarget?: FightObject;
  curTarget?: FightObject;
  /** A motion of that kind is running. */
  doHurtAction = false;
  doMoveAction = false;
  doAttackAction = false;
  doSkillAction = false;

  protected objName = "";
  private readonly statuses = new Map<number, BaseStatus>();
  /** Statuses of one type and kind show as one. */
  private readonly uniqueCounts = new Map<string, number>();
  private topHeadBuffs: BaseStatus[] = [];
  private barTween?: Tween<ProgressBar>;

  get isGeneral(): boolean {
    return this.fightType === FightType.General;
  }

  /** True for generals too. */
  get isSoldier(): boolean {
    return this.fightType === FightType.Solder || this.isGeneral;
  }

  get isBuilding(): boolean {
    return this.fightType === FightType.Building;
  }

  get ObjName(): string {
    return this.objName;
  }

  get topHeadBuffCont(): number {
    return this.topHeadBuffs.length;
  }

  battleHeartbeat(_dt: number): void {}

  hpUpdate(hp: number): void {
    this.hp = Math.max(0, hp);
  }

  getCurHpPercent(): number {
    return this.hp / this.hpMax;
  }

  /** A new maximum fills the object up. */
  attrChange(prop: FightProps): void {
    if (this.hpMax === prop.hp) return;
    this.hpMax = prop.hp;
    this.hpUpdate(prop.hp);
  }

  attack(_target: FightObject, _cmd: AttackCmd): void {}

  /** This object's blow kills outright. */
  killAtk(_victim: FightObject): void {}

  targetChange(target: FightObject | undefined): void {
    this.preTarget = this.curTarget;
    this.curTarget = target;
  }

  performSkill(_skillId: number): void {
    this.doSkillAction = true;
  }

  removeSkill(_skillId: number): void {
    this.doSkillAction = false;
  }

  addBuff(statusId: number, cmd: AddStatusCmd): void {
    // A breakthrough's status looks different on each general.
    const key = this.isGeneral && cmd.type.startsWith("tp_buff") ? `wj${this.gid}_${cmd.type}` : cmd.type;
    if (key === "shield" && this.isGeneral) BattleStatistics.ins?.onObjGainSheild(this.fid, cmd.args?.[0] ?? 0);
    const status = new (StatusClassMap.get(key) ?? BaseStatus)(statusId, cmd.type, this.getStatusSuffix(cmd.args), cmd, this);
    this.statuses.set(statusId, status);
    const count = this.uniqueCounts.get(status.uniqueId) ?? 0;
    this.uniqueCounts.set(status.uniqueId, count + 1);
    if (count) return;
    if (status.isTopHeadBuff) this.topHeadBuffs.push(status);
    status.onAdd();
    this.lineUpTopHeadBuffs();
  }

  removeBuff(statusId: number): void {
    const status = this.statuses.get(statusId);
    if (!status) return;
    this.statuses.delete(statusId);
    const { uniqueId } = status;
    const count = this.uniqueCounts.get(uniqueId) ?? 0;
    if (count > 1) return void this.uniqueCounts.set(uniqueId, count - 1);
    status.onRemove();
    status.reset();
    this.uniqueCounts.delete(uniqueId);
    if (!status.isTopHeadBuff) return;
    this.topHeadBuffs = this.topHeadBuffs.filter((other) => other.uniqueId !== uniqueId);
    this.lineUpTopHeadBuffs();
  }

  getBuffById(statusId: number): BaseStatus | undefined {
    return this.statuses.get(statusId);
  }

  getBuffByType(type: string): BaseStatus[] {
    return [...this.statuses.values()].filter((status) => status.type === type);
  }

  clearAllBuff(): void {
    for (const status of this.statuses.values()) {
      status.onRemove();
      status.reset();
    }
    this.statuses.clear();
    this.uniqueCounts.clear();
    this.topHeadBuffs = [];
  }

  getStatusSuffix(args: readonly number[] | undefined): StatusType {
    if (!args?.length) return StatusType.Mech;
    return args[0]! > 0 ? StatusType.Upgrade : StatusType.Negative;
  }

  /** In tiles. */
  getRealAtkRadius(range: number): number {
    return this.objRadius + range;
  }

  /** Shows a hit as the attacker's motion lands; what it costs comes from the server, in `realHurt` and `hpUpdate`. */
  clientHurt(_attacker: FightObject | undefined, _effect?: string, _rotate?: boolean, _shake?: boolean): void {}

  realHurt(cmd: HurtCmd, _attacker: FightObject | undefined): void {
    if (!this.isDie) floatHurt(cmd, this.node.position, this.fightType === FightType.Solder, GamePto.isOwnSide(this.fightSide));
  }

  /** This object has hurt another. */
  handleTargetHurt(_cmd: HurtCmd, _victim: FightObject): void {}

  recover(value: number): void {
    floatRecover(value, this.node.position, this.fightType === FightType.Solder);
  }

  handleSpecAction(_key: string, _args: string): void {}

  die(): void {
    this.isDie = true;
    this.onDie();
    this.clearAllBuff();
    this.curTarget = undefined;
  }

  onBattleEnd(): void {
    this.stopAllAction();
    this.clearAllBuff();
  }

  /** This object has killed another. */
  dieFromSelf(_victim: FightObject, _hurtFrom: HurtFromType): void {}

  stopRun(): void {}

  stopAllAction(): void {}

  onDie(): void {}

  /** Moves a bar to the hit points that are left. */
  protected slideBar(bar: ProgressBar, done?: () => void): void {
    this.barTween?.stop();
    this.barTween = tween(bar).to(BAR_SECONDS, { progress: this.getCurHpPercent() });
    if (done) this.barTween.call(done);
    this.barTween.start();
  }

  /** A hidden effect that stays with the object and ends with it; nothing where the battle has no such effect. */
  protected keepEffect(name: string | undefined, parent: Node, index?: number): Node | undefined {
    const prefab = name ? BattleEffectManager.ins.getEffectPrefab(name) : undefined;
    if (!prefab) return undefined;
    const node = instantiate(prefab);
    node.active = false;
    return parent.addChild(node, index);
  }

  /** Shows a kept effect from its beginning. One that ends hides again, and costs nothing until the next time. */
  protected replayEffect(node: Node | undefined): void {
    if (!node) return;
    node.active = true;
    const loops = node.getComponent(Animation)?.getState()?.clip.data.loop;
    playEffect(node, loops ? undefined : () => (node.active = false));
  }

  private lineUpTopHeadBuffs(): void {
    this.topHeadBuffs.forEach((status, index) => status.updateTopHeadBuffIndex(index + 1));
  }
}
