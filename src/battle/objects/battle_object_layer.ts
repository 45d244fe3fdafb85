/*
 * Owns the objects of a battle and translates command events into calls on them, their skills and
 * statuses, the display and the statistics. `initBattle` builds the snapshot and lets the player
 * act; events then arrive through the handlers hung up in `onEnable`, while `battleHeartbeat`
 * moves time forward. The maps of skills and statuses are shared by the handlers: the running ones
 * lose an entry when the server ends it, while the caches last until `onBattleEnd`, so that late
 * hits find their source. `resetAll` also removes the objects and readies the layer for another
 * battle.
 */
import { parseObject } from "#core/data/json";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { component } from "#engine/scene/component";
import { BattleType, HurtFromType } from "../battle_const";
import type * as Cmd from "../commands";
import { GamePto } from "../flow/game_pto";
import { bossLayersOf, SfightUserPto } from "../flow/sfight_user_pto";
import { FightSide, FightType } from "../game_obj_const";
import { BattleStatistics } from "../hud/battle_statistics";
import { BattleUiView } from "../hud/battle_ui_view";
import { showShieldTransfer, TP1_SPEC_KEY } from "../shows/generals/shield_transfer";
import type { BaseSkill } from "../shows/skills/base_skill";
import { AreaQueries } from "./area_queries";
import { calFightResWithObjDie } from "./destruction";
import type { FightObject } from "./fight_object";
import type { ObjectMaker } from "./object_maker";
import type { General } from "./units/general";
import type { Soldier } from "./units/soldier";
import { PositionMode } from "./units/unit_const";

export const BOSS_HP_LAYER = "bossHpLayer";

/** For a general whom the fight info doesn't list. */
const UNLISTED = { name: "", grade: 1, star: 1, headSkinId: 1, bodyRadius: 15 };

/** One of the player's generals as the result shows him. */
export interface OverGeneral {
  gid: number;
  /**
   * A share from 0 for the fallen to 1, which a general who was never dropped also gets.
   */
  hpPercent: number;
  quality: number;
}

/** The player's drops, as the layer sees them. They make their units with `maker` and register them once the server has. */
export interface Drops {
  /** An attacker is created. True: drops of that kind were waiting, and the layer makes nothing. */
  confirm(cmd: Cmd.CreateCmd): boolean;
  battleHeartbeat(dt: number): void;
  onSoldierDie(): void;
  onBattleEnd(): void;
  resetAll(): void;
}

/** Holds all that stands on the map, and turns the server's commands into what it does. */
@component("BattleObjectLayer")
export class BattleObjectLayer extends AreaQueries {
  static ins?: BattleObjectLayer;

  battleType?: BattleType;
  /** The snapshot stands, and the player may act. */
  battlePrepared = false;
  battleStart = false;
  /** The result is there, though the replay may still run: no more drops. */
  serverEnd = false;
  /**
   * Decides how position updates are applied: with `Place` while it is true, with `Record`
   * otherwise.
   */
  doChaseFrame = false;
  maker!: ObjectMaker;
  drops?: Drops;

  private frame = 0;
  /**
   * Skills that still get heartbeats, until the server's remove command or the end of the battle.
   */
  private readonly performSkills = new Map<number, BaseSkill>();
  /** The caches keep all skills and statuses of the battle: a hit may arrive after its cause has ended. */
  private readonly performSkillCache = new Map<number, BaseSkill>();
  /**
   * From a status to whoever bears it, only while it lasts; the next map leads to whoever gave it
   * and outlives it.
   */
  private readonly buffOwneMap = new Map<number, number>();
  private readonly buffFromCacheMap = new Map<number, number>();

  override onLoad(): void {
    BattleObjectLayer.ins = this;
    this.maker = this.getComponent<ObjectMaker>("ObjectMaker")!;
  }

  override onEnable(): void {
    const handlers = {
      [EventConfig.BATTLE_FRAME_UPDATE]: this.onFrameUpdate,
      [EventConfig.BATTLE_CMD_CREATE_OBJ]: this.onCreateObj,
      [EventConfig.BATTLE_CMD_POS_UPDATE]: this.onObjectPosUpdate,
      [EventConfig.BATTLE_CMD_MOVE_DISTANCE]: this.onMoveDistance,
      [EventConfig.BATTLE_CMD_ENERGY_UPDATE]: this.onObjectEnergyUpdate,
      [EventConfig.BATTLE_CMD_ADD_SKILL]: this.onObjPerformSkill,
      [EventConfig.BATTLE_CMD_REMOVE_SKILL]: this.onSkillRemove,
      [EventConfig.BATTLE_CMD_ATTR_CHANGE]: this.onObjAttrChange,
      [EventConfig.BATTLE_CMD_TARGET_CHANGE]: this.onTargetChange,
      [EventConfig.BATTLE_CMD_ATTACK]: this.onObjAttack,
      [EventConfig.BATTLE_CMD_OBJ_HURT]: this.onObjHurt,
      [EventConfig.BATTLE_CMD_OBJ_RECOVER]: this.onObjRecover,
      [EventConfig.BATTLE_CMD_HP_UPDATE]: this.onObjectHpUpdate,
      [EventConfig.BATTLE_CMD_ADD_STATUS]: this.onObjAddStatus,
      [EventConfig.BATTLE_CMD_REMOVE_STATUS]: this.onObjRemoveStatus,
      [EventConfig.BATTLE_CMD_SPEC_ACTION]: this.onSpecAction,
      [EventConfig.BATTLE_CMD_DIE]: this.onObjDie,
    };
    // `this` is also the mark under which `onDisable` takes all the handlers off again.
    for (const [event, handler] of Object.entries(handlers)) EventManager.Instance.on(event, handler, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  override onDestroy(): void {
    // Another layer may have loaded before this one is destroyed, and its registration must stand.
    if (BattleObjectLayer.ins === this) BattleObjectLayer.ins = undefined;
  }

  /** The player defends, and the server drops the attackers. */
  get isTowerDefence(): boolean {
    return this.battleType === BattleType.DefensePavilion;
  }

  initBattle(battleType: BattleType): void {
    this.battleType = battleType;
    this.initNextBattle();
  }

  initNextBattle(): void {
    this.initDefenceObjs();
    // The flag and the event come after the objects, so that listeners find a complete field.
    this.battlePrepared = true;
    EventManager.Instance.emit(EventConfig.BATTLE_PREPEAR_EDN);
  }

  battleHeartbeat(dt: number): void {
    for (const object of this.fightObjs.values()) object.battleHeartbeat(dt);
    for (const skill of this.performSkills.values()) skill.battleHeartbeat(dt);
    this.drops?.battleHeartbeat(dt);
  }

  onBattleStart(): void {
    this.battleStart = true;
  }

  onServerEnd(): void {
    this.serverEnd = true;
  }

  /** The objects stay, to be seen under the result. */
  onBattleEnd(): void {
    this.battleStart = this.battlePrepared = this.doChaseFrame = false;
    for (const skill of this.performSkills.values()) skill.skillStop(1);
    // The cache also holds skills that were stopped earlier, so these hear of the end as well.
    for (const skill of this.performSkillCache.values()) skill.onBattleEnd();
    // Cleared before the objects are told, so from then on no skill or status can be looked up
    // here.
    for (const map of [this.performSkills, this.performSkillCache, this.buffOwneMap, this.buffFromCacheMap]) map.clear();
    this.drops?.onBattleEnd();
    for (const object of this.fightObjs.values()) object.onBattleEnd();
  }

  /** Leaves nothing for the next battle, also of one that was broken off. */
  resetAll(): void {
    // Skills and objects must still be there to be wound up, hence this comes before anything is
    // forgotten.
    this.onBattleEnd();
    this.serverEnd = false;
    this.forgetObjects();
    this.drops?.resetAll();
    // Loops over a copy, because removing a child changes the list.
    for (const child of this.node.children.slice()) {
      child.removeFromParent();
      child.destroy();
    }
  }

  onExitBattle(): void {
    this.resetAll();
  }

  /** For trying out areas without a server. */
  battleDebug(show: boolean): void {
    this.battlePrepared = true;
    if (show) this.addDrawNode();
  }

  getSkillInstan(skillId: number): BaseSkill | undefined {
    return this.performSkillCache.get(skillId);
  }

  getSkillCaster(skillId: number): FightObject | undefined {
    return this.getSkillInstan(skillId)?.casterObj;
  }

  getBuffFromObj(statusId: number): FightObject | undefined {
    // An unknown status falls back to the id 0, so no object may carry that id. The giver is found
    // even after the status has ended.
    return this.fightObjs.get(this.buffFromCacheMap.get(statusId) ?? 0);
  }

  getGeneralWithOver(): OverGeneral[] {
    const lineup = this.isTowerDefence ? GamePto.getDefenceGeneralDatas() : GamePto.getAttackGeneralDatas();
    const fielded = [...(this.isTowerDefence ? this.defGenerals : this.atkGenerals).values()];
    // Follows the lineup, not the field, so that undropped generals appear too. The dead stay
    // registered, so they are found here and come out as 0.
    return lineup.map(({ gid, quality }) => {
      const general = fielded.find((other) => other.gid === gid);
      if (!general) return { gid, hpPercent: 1, quality };
      return { gid, hpPercent: general.isDie ? 0 : general.getCurHpPercent(), quality: general.quality };
    });
  }

  private initDefenceObjs(): void {
    // All objects must exist before the two updates, which look at them together, and before the
    // commands below, which can't reach an object that isn't there. Clearing the snapshot at the
    // end keeps it from being built twice.
    for (const cmd of SfightUserPto.getInitCreateData()) this.createFightObject(cmd);
    this.updateSiblingIndex();
    this.updateAllWallRes();
    for (const cmd of SfightUserPto.getInitAttrData()) this.onObjAttrChange(cmd);
    for (const cmd of SfightUserPto.getInitObjStatusData()) this.onObjAddStatus(cmd);
    for (const cmd of SfightUserPto.getInitObjHpData()) this.onObjectHpUpdate(cmd);
    SfightUserPto.clearInitData();
  }

  private createFightObject(cmd: Cmd.CreateCmd): void {
    const { id, side, type, gid = 0, sid = 0, grade = 1 } = cmd;
    const tile = { col: cmd.pos[0], row: cmd.pos[1] };
    if (type === FightType.General) {
      // Units made here come from the server, so their drop is confirmed at once, before they are
      // registered; buildings have no such step.
      const general = this.maker.general(id, side, GamePto.getGeneralInfo(side, gid) ?? { ...UNLISTED, gid }, tile);
      general.battleDropSuccess(id);
      this.registerGeneral(general, tile);
    } else if (type === FightType.Solder) {
      const soldier = this.maker.soldier(id, side, { sid, grade }, tile);
      soldier.battleDropSuccess(id);
      this.registerSoldier(soldier);
    } else if (type === FightType.Building) this.registerBuilding(this.maker.building(cmd, tile), tile);
  }

  private onFrameUpdate(frame: number): void {
    this.frame = frame;
  }

  private onCreateObj(cmd: Cmd.CreateCmd): void {
    this.log("create", cmd);
    // The order matters: `confirm` may take up waiting drops, so it is asked only about attackers,
    // and only when the player is the one who drops. If it returns true, the units already stand
    // there.
    if (!this.isTowerDefence && cmd.side === FightSide.SideAttack && this.drops?.confirm(cmd)) return;
    this.createFightObject(cmd);
  }

  private onObjectPosUpdate({ id, pos }: Cmd.PosUpdateCmd): void {
    this.livingUnit(id)?.positionUpdate(pos, this.doChaseFrame ? PositionMode.Place : PositionMode.Record);
  }

  private onMoveDistance(cmd: Cmd.PosMoveDistanceCmd): void {
    this.log("move", cmd);
    this.livingUnit(cmd.id)?.posAccumulate(cmd.mdst, cmd.npos);
  }

  private onObjectEnergyUpdate({ id, anger }: Cmd.EnergyUpdateCmd): void {
    const general = this.listedGeneral(id);
    if (!general || general.isDie) return;
    general.energyUpdate(anger);
    BattleUiView.ins?.onGeneralEnergyUpdate(general.gid, general.curEnergy, general.maxEnergy);
  }

  private onObjPerformSkill(cmd: Cmd.PerformSkillCmd): void {
    const { id, type } = cmd;
    const caster = this.fightObjs.get(cmd.caster);
    // Nothing is cached either, so later hits of this skill find neither the skill nor its caster.
    if (!caster) return;
    this.log("skill", cmd);
    const skill = this.maker.skill(type);
    skill.init(type, id, cmd.skillInfo, caster);
    // First, because a skill without a motion is over, and has told its caster so, when `perform` returns.
    caster.performSkill(id);
    skill.perform();
    // Stays until the server's remove command, even if `perform` has already finished the skill.
    this.performSkills.set(id, skill);
    if (this.listedGeneral(caster.fid)) BattleUiView.ins?.onGeneralPerformSkill(caster.gid);
    this.performSkillCache.set(id, skill);
  }

  private onSkillRemove(cmd: Cmd.InterruptSkillCmd): void {
    this.log("skill stop", cmd);
    // Only the running map loses the skill; the cache still answers for hits on their way.
    this.performSkills.get(cmd.id)?.skillStop(cmd.intr);
    this.performSkills.delete(cmd.id);
  }

  private onObjAttrChange({ id, prop }: Cmd.AttrChangeCmd): void {
    this.fightObjs.get(id)?.attrChange(prop);
  }

  private onTargetChange({ id, tid }: Cmd.TargetChangeCmd): void {
    // An unknown `tid` passes on `undefined`, which takes the target away.
    this.fightObjs.get(id)?.targetChange(this.fightObjs.get(tid));
  }

  private onObjAttack(cmd: Cmd.AttackCmd): void {
    this.log("attack", cmd);
    const target = this.fightObjs.get(cmd.tid);
    if (target) this.fightObjs.get(cmd.id)?.attack(target, cmd);
  }

  /**
   * `from` is the id of a status, a skill or an object, depending on `dfrom`. Say status 8, given
   * by 1 to 2, hurts 2 for 30 after its removal: its bearer is no longer noted, so `performHurt`
   * is skipped, but its giver is, and the statistics credit 1 with 30.
   */
  private onObjHurt(cmd: Cmd.HurtCmd): void {
    const { from, dfrom, hurt, shieldVal = 0 } = cmd;
    const target = this.fightObjs.get(cmd.id);
    if (!target) return;
    if (dfrom === HurtFromType.STATUS) this.statusOwner(from)?.getBuffById(from)?.performHurt(target);
    else if (dfrom === HurtFromType.SKILL) this.getSkillInstan(from)?.handleTargetHurt(cmd, target);
    // If the status or skill can't be traced, the id is tried as that of an object.
    const source = this.sourceOf(cmd) ?? this.fightObjs.get(from);
    if (dfrom === HurtFromType.KILL) source?.killAtk(target);
    source?.handleTargetHurt(cmd, target);
    target.realHurt(cmd, source);
    // Hits that involve anyone but generals, or that stay within one side, are left out of the
    // statistics.
    if (source?.isGeneral && target.isGeneral && source.fightSide !== target.fightSide) {
      BattleStatistics.ins?.onObjectExport(source.fid, hurt);
      BattleStatistics.ins?.onObjectHurt(target.fid, hurt, shieldVal);
    }
    const countsDamage = this.battleType === BattleType.AlienInvade || this.battleType === BattleType.LegionBoss;
    // Adds what the shield took: a `val` of 120 with 30 shielded counts as 150.
    if (countsDamage && this.defGenerals.has(cmd.id)) EventManager.Instance.emit(EventConfig.BATTLE_BOSS_HURT, cmd.val + shieldVal, target);
  }

  private onObjRecover({ id, val }: Cmd.RecoverCmd): void {
    const object = this.fightObjs.get(id);
    object?.recover(val);
    if (object?.isGeneral) BattleStatistics.ins?.onObjGainCure(id, val);
  }

  private onObjectHpUpdate({ id, hp }: Cmd.HpUpdateCmd): void {
    const object = this.living(id);
    if (!object) return;
    object.hpUpdate(hp);
    if (this.listedGeneral(id)) BattleUiView.ins?.onGeneralHpUpdate(object.gid, object.hp, object.hpMax);
    else if (this.battleType === BattleType.FightAlien && this.defGenerals.has(id))
      BattleUiView.ins?.onBossHpUpdate(object.gid, object.hp, object.hpMax);
  }

  private onObjAddStatus(cmd: Cmd.AddStatusCmd): void {
    this.log("add status", cmd);
    // Noted even if the bearer is unknown, so that the giver can still be named later.
    this.buffOwneMap.set(cmd.id, cmd.to);
    this.buffFromCacheMap.set(cmd.id, cmd.from);
    this.fightObjs.get(cmd.to)?.addBuff(cmd.id, cmd);
  }

  private onObjRemoveStatus(cmd: Cmd.RemoveStatusCmd): void {
    this.log("remove status", cmd);
    // The bearer must be looked up before his entry goes; the entry of the giver stays for late
    // hits.
    this.statusOwner(cmd.id)?.removeBuff(cmd.id);
    this.buffOwneMap.delete(cmd.id);
  }

  private onSpecAction({ id, key, args }: Cmd.SpecActionCmd): void {
    const object = this.living(id);
    // Comes first because it concerns the display alone and doesn't ask whether the object lives.
    // Arguments that don't parse are ignored.
    if (key === BOSS_HP_LAYER) {
      if (parseObject(args)) BattleUiView.ins?.onBossHpCntUpdate(bossLayersOf(args));
    } else if (object) object.handleSpecAction(key, args);
    else if (key === TP1_SPEC_KEY) showShieldTransfer(args, this);
  }

  private onObjDie(cmd: Cmd.DieCmd): void {
    const dead = this.fightObjs.get(cmd.id);
    if (!dead) return;
    this.log("die", cmd);
    const killer = this.sourceOf(cmd);
    // Told before `die` is called, so the killer still meets the victim as he was.
    killer?.dieFromSelf(dead, cmd.dfrom);
    dead.die();
    if (dead.isGeneral && killer) BattleUiView.ins?.showKillTips(killer.fid, dead.fid);
    if (this.listedGeneral(dead.fid)) BattleUiView.ins?.onGeneralDie(dead.gid);
    if (dead.fightType === FightType.Solder) this.drops?.onSoldierDie();
    // Comes after `die`, so that the estimate can count this one as fallen.
    if (!this.isTowerDefence && dead.fightSide === FightSide.SideDefence) calFightResWithObjDie(this, this.battleType);
  }

  /**
   * Serves hits as well as deaths, since it reads only `from` and `dfrom`. A status leads to its
   * giver, not to its bearer.
   */
  private sourceOf({ from, dfrom }: Cmd.DieCmd): FightObject | undefined {
    if (dfrom === HurtFromType.STATUS) return this.getBuffFromObj(from);
    return dfrom === HurtFromType.SKILL ? this.getSkillCaster(from) : this.fightObjs.get(from);
  }

  private statusOwner(statusId: number): FightObject | undefined {
    return this.fightObjs.get(this.buffOwneMap.get(statusId) ?? 0);
  }

  private living(id: number): FightObject | undefined {
    // The dead stay in `fightObjs`, so the flag must decide.
    const object = this.fightObjs.get(id);
    return object?.isDie ? undefined : object;
  }

  private livingUnit(id: number): Soldier | undefined {
    const object = this.living(id);
    return object?.isSoldier ? (object as Soldier) : undefined;
  }

  /** A general who has a cell in the drop list. */
  private listedGeneral(id: number): General | undefined {
    // In a tower defence the attackers are not the player's, so none is listed and the display
    // isn't told of them.
    return this.isTowerDefence ? undefined : this.atkGenerals.get(id);
  }

  private log(what: string, cmd: object): void {
    if (GameConst.INTERNAL_DEBUG) console.log("[battle log]", this.frame, what, cmd);
  }
}
