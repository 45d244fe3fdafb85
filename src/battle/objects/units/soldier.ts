/*
 * Shows one unit as the server's commands come in: goals start runs, attacks play an animation
 * whose marks time the hit, and damage flashes, shakes or dissolves the token. Separate tiles keep
 * the server's view and the screen apart: a run may carry the unit ahead of the server, and the
 * next attack puts it back if the two disagree. Flags for running, attacking and being hurt keep a
 * shake from starting over an attack. `onLoad` finds the parts, an init method fills in the data,
 * and `start` draws the unit.
 */
import { AudioManager } from "#core/audio/audio_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GameConst } from "#core/settings/game_const";
import { StringUtils } from "#core/text/string_utils";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Sprite } from "#engine/drawing/sprite";
import { tween, type Tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { random } from "#engine/time/time";
import type { CharacterRow } from "#treasures/military/tables/character";
import { AttackType } from "../../battle_const";
import type { AttackCmd, FightProps } from "../../commands";
import { GamePto } from "../../flow/game_pto";
import { FightType, SOLDIER_SIZE } from "../../game_obj_const";
import { GRID_WIDTH, type Tile, type TilePair } from "../../grid";
import { MapUtil } from "../../map_util";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BattleAniFactor } from "../battle_ani_factor";
import { BodyLook } from "../body_look";
import { FightObject } from "../fight_object";
import { PositionMode, SIDE_COLORS } from "./unit_const";

/** How far from a unit's centre its shots flash and its wounds show. */
const RIM = 45;
/** What a hit doesn't light up. */
const TRIMMINGS = new Set(["shadow", "namePlate"]);

/** Between a run's start and the next attack a unit may stand elsewhere than the server thinks. */
enum PosReset {
  /**
   * The unit hasn't run yet. Nothing returns to this state: a new goal sets `Running`, and a
   * correction sets `Corrected`.
   */
  None,
  Running,
  Corrected,
}

const sameTile = (a: TilePair, b: TilePair): boolean => a[0] === b[0] && a[1] === b[1];
/**
 * A pair holds the column first, while `rowCol2xy` wants the row first. The spread gives each
 * caller an object of its own, so the two ends of a run can't be the same one.
 */
const centreOf = ([col, row]: TilePair): Vec2 => ({ ...MapUtil.rowCol2xy(row, col) });

/** A unit on the map: a head on a token that runs, strikes, is hit and dissolves. */
@component("Soldier")
export class Soldier extends FightObject {
  grade = 1;
  protected info?: CharacterRow;
  /** Pixels a second. */
  protected moveSpeed = 1;
  /** Where the server last saw the unit, where it last ran to, and where it was dropped. */
  protected serverPosTile: TilePair = [0, 0];
  protected recordPosTile: TilePair = [0, 0];
  protected initPosTile: TilePair = [0, 0];
  protected battleNewDrop = false;
  protected atkType = AttackType.Near;
  protected atkEffect?: string;
  protected hurtEffect?: string;
  protected bornSound?: string;
  protected atkSound?: string;
  protected dieSound?: string;
  protected shootEffectNode?: Node;

  protected spHeadBg!: SpriteExtends;
  protected spHead!: SpriteExtends;
  protected barHp!: ProgressBar;
  protected lblName!: Label;
  protected readonly look = new BodyLook();
  private posResetStatus = PosReset.None;
  private runTween?: Tween<Node>;

  override onLoad(): void {
    super.onLoad();
    this.spHeadBg = this.part("spHeadBg");
    this.spHead = this.part("spHead");
    this.barHp = this.actionNode.childByName("barHp")!.getComponent(ProgressBar)!;
    this.lblName = this.actionNode.childByName("lblName")!.getComponent(Label)!;
    for (const sprite of this.actionNode.getComponentsInChildren(Sprite)) {
      if (TRIMMINGS.has(sprite.node.name)) this.look.addTrimmings(sprite);
      else this.look.add(sprite);
    }
  }

  override start(): void {
    this.initSoldierRes();
  }

  initSoldier(fid: number, sid: number, grade: number, tile: Tile): void {
    const info = (this.info = TableManager.Instance.getTable(TableConfig.INFO_CHARACTER, sid));
    this.sid = sid;
    this.fightType = FightType.Solder;
    this.objName = info?.name ?? "";
    this.objRadius = info?.body_radius ?? 0;
    this.setObjectSize(SOLDIER_SIZE.width, SOLDIER_SIZE.height);
    this.initUnit(fid, grade, tile);
    if (info) this.initBattleRes(info);
  }

  /** Lets a unit that the player dropped fall from `startTile` onto `tile`. */
  battleHandleDrop(tile: Tile, startTile: Tile, silent = false): void {
    this.battleNewDrop = true;
    // `serverPosTile` and `recordPosTile` keep their old values until `battleDropSuccess` confirms
    // the new tile.
    this.initPosTile = [tile.col, tile.row];
    this.bornAction(centreOf(this.initPosTile), centreOf([startTile.col, startTile.row])).start();
    if (!silent) this.playSound(this.bornSound);
  }

  /** The server knows the unit now, under this id. */
  battleDropSuccess(fid: number): void {
    this.fid = fid;
    this.battleNewDrop = false;
    // The next run measures its length from `serverPosTile`, so it has to hold the tile of the
    // drop by then.
    this.serverPosTile = this.recordPosTile = this.initPosTile;
    // The text can contain the id, which has just changed.
    this.showName();
  }

  override battleHeartbeat(dt: number): void {
    this.look.advance(dt);
  }

  override attrChange(prop: FightProps): void {
    super.attrChange(prop);
    // The command gives tiles a second: 2 with tiles of 30 pixels makes 60.
    this.moveSpeed = prop.moveSpeed * GRID_WIDTH;
  }

  override hpUpdate(hp: number): void {
    super.hpUpdate(hp);
    this.slideBar(this.barHp);
  }

  posAccumulate(_distance: number, next: TilePair): void {
    // The goal may come again while the run goes on. Starting over would stretch the rest of the
    // way to the full time of the run.
    if (sameTile(next, this.recordPosTile)) return;
    this.recordPosTile = next;
    this.posResetStatus = PosReset.Running;
    this.doRunToPos(next);
  }

  positionUpdate(tile: TilePair, mode: PositionMode): void {
    this.serverPosTile = tile;
    // `Record` ends here: the run goes on, and a difference is left for the next attack to settle.
    if (mode !== PositionMode.Place) return;
    this.stopRun();
    // With both tiles equal, the next attack finds nothing to correct. The run has to be stopped
    // before, or it would carry the unit away from the tile.
    this.recordPosTile = tile;
    this.standOn(tile);
  }

  doRunToPos(tile: TilePair): void {
    this.stopRun();
    // The time is that of the way from the server's tile, while the tween starts where the token
    // stands. A token that lags behind thus moves faster and catches up.
    const [from, to] = [centreOf(this.serverPosTile), centreOf(tile)];
    // 60 pixels at 60 a second take 1 second, or 0.5 at a `timeScale` of 0.5.
    const seconds = (MapUtil.getDist(from.x, from.y, to.x, to.y) / this.moveSpeed) * Soldier.timeScale;
    this.doMoveAction = true;
    // Zero distance at zero speed gives NaN, which `|| 0` turns into a run of no length.
    this.runTween = tween(this.node)
      .to(seconds || 0, to)
      .call(() => (this.doMoveAction = false))
      .start();
  }

  /** True once for a run that the server broke off. */
  checkAtkWithPosReset(): boolean {
    // After a run to [5, 12] with the server at [5, 11] this lets the correction through, and the
    // unit goes back to row 11.
    if (this.posResetStatus !== PosReset.Running || sameTile(this.recordPosTile, this.serverPosTile)) return false;
    this.posResetStatus = PosReset.Corrected;
    return true;
  }

  override attack(target: FightObject, _cmd: AttackCmd): void {
    if (this.isDie) return;
    // Halts where the token stands; the correction waits for the mark 0.2 of the animation.
    this.stopRun();
    this.playSound(this.atkSound);
    this.doAttackAction = true;
    if (this.atkType === AttackType.Remote) this.shoot(target);
    else this.strike(target);
  }

  bulletFlyEnd(_effect: string, target: FightObject): void {
    if (!target.isDie && this.hurtEffect) target.clientHurt(this, this.hurtEffect, true, false);
  }

  override clientHurt(attacker: FightObject | undefined, effect?: string, rotate?: boolean, shake?: boolean): void {
    if (this.isDie) return;
    this.look.flash();
    if (effect) {
      const angle = attacker && rotate ? MapUtil.rad2Angle(this.radiansTo(attacker)) : 0;
      // With no attacker, the effect gets no position on the rim and no angle.
      BattleEffectManager.ins.objOnceEffect(this, effect, this.actionNode, attacker && this.rimTowards(attacker), angle);
    }
    // The shake gets the same nodes as the attack animation, so it gives way to that, to a skill
    // and to a shake still going on.
    if (!shake || !attacker || this.doHurtAction || this.doAttackAction || this.doSkillAction) return;
    this.doHurtAction = true;
    BattleAniFactor.ins
      .onSoldierHurt(this.node, this.actionNode, attacker.node)
      .call(() => (this.doHurtAction = false))
      .start();
  }

  override handleSpecAction(key: string, _args: string): void {
    if (key === "purify") BattleEffectManager.ins.objOnceEffect(this, "tx_jn_buff_jinghua", this.actionNode);
  }

  override recover(value: number): void {
    super.recover(value);
    if (this.isDie) return;
    BattleEffectManager.ins.objOnceEffect(this, this.isGeneral ? "tx_jn_ty_jiaxue_wj" : "tx_jn_ty_jiaxue_bz", this.actionNode);
  }

  override stopRun(): void {
    this.runTween?.stop();
    this.runTween = undefined;
    // The run's own last step, which would clear this, is cut off with the tween.
    this.doMoveAction = false;
  }

  override stopAllAction(): void {
    this.stopRun();
  }

  override onDie(): void {
    this.stopRun();
    BattleEffectManager.ins.onObjDie(this.fid);
    // The body stays visible until the dissolving ends and `realDie` hides it.
    this.look.dissolve(() => this.realDie());
    this.playSound(this.dieSound);
  }

  protected realDie(): void {
    this.actionNode.active = false;
    this.lblName.node.active = false;
  }

  protected initUnit(fid: number, grade: number, { col, row }: Tile): void {
    this.fid = fid;
    this.grade = grade;
    // One array serves as all three tiles; they are replaced later, not written into.
    this.initPosTile = this.serverPosTile = this.recordPosTile = [col, row];
    this.setInitPos(centreOf(this.initPosTile));
  }

  protected initBattleRes(row: Pick<CharacterRow, "atkType" | "atkEffect" | "hurtEffect" | "bornSound" | "atkSound">): void {
    if (!GameConst.IS_IN_BATTLE) return;
    this.atkType = row.atkType;
    this.atkEffect = row.atkEffect;
    this.hurtEffect = row.hurtEffect;
    this.bornSound = row.bornSound;
    this.atkSound = row.atkSound;
  }

  initSoldierRes(): void {
    const atlas = UrlConfig.BATTLE_SOLDIER_HEAD_ATALS;
    this.showSide(this.spHeadBg, atlas, UrlConfig.SOLDIER_GREEN_BLOOD_PATH, UrlConfig.SOLDIER_RED_BLOOD_PATH);
    this.spHeadBg.loadSpriteFrame(UrlConfig.SOLDIER_DEFAULT_HEAD_BG);
    this.spHead.loadSpriteFrame(this.info && StringUtils.format(this.info.head, 1), atlas);
  }

  /** The player's units are green, the others red. */
  protected showSide(ground: Sprite, atlas: string, greenBar: string, redBar: string): void {
    // Outside a battle there is no foe to tell apart, so all units count as own.
    const own = !GameConst.IS_IN_BATTLE || GamePto.isOwnSide(this.fightSide);
    ground.color = own ? SIDE_COLORS.own : SIDE_COLORS.foe;
    this.barHp.bar!.getComponent(SpriteExtends)!.loadSpriteFrame(own ? greenBar : redBar, atlas);
  }

  protected showName(): void {
    // Only for the display of ids: a soldier's label is otherwise left hidden, and a general has
    // set his text before he calls this.
    if (!GameConst.SHOW_FID_IN_BATTLE) return;
    this.lblName.text = `${this.objName}(${this.fid})`;
    this.lblName.node.active = true;
  }

  protected bornAction(end: Vec2, start: Vec2): Tween<Node> {
    return BattleAniFactor.ins.soldierBornAction(this.node, end, start);
  }

  protected part(name: string): SpriteExtends {
    return this.actionNode.childByName(name)!.getComponent(SpriteExtends)!;
  }

  protected playSound(clip: string | undefined): void {
    if (clip) AudioManager.ins.playSound(clip);
  }

  /** Puts the unit where the server has it, if its last run led elsewhere. */
  protected correctPosition(): void {
    if (this.checkAtkWithPosReset()) this.standOn(this.serverPosTile);
  }

  protected radiansTo({ node }: FightObject): number {
    return MapUtil.getRadian2(this.node.x, this.node.y, node.x, node.y);
  }

  protected rimTowards(other: FightObject): Vec2 {
    return BattleAniFactor.ins.getCirclePos({ x: 0, y: 0 }, RIM, this.radiansTo(other), { x: 0, y: 0 });
  }

  private shoot(target: FightObject): void {
    const flash = this.shootEffectNode;
    const { x, y } = this.rimTowards(target);
    flash?.setPosition(x, y);
    BattleAniFactor.ins.remoteAttack(this.node, this.actionNode, target.node, (mark) => {
      if (mark === 0.2) this.correctPosition();
      else if (mark === 0.4) {
        this.replayEffect(flash);
        const { atkEffect } = this;
        // Without a shot effect there is no flight, and so no `bulletFlyEnd` and no wound.
        if (atkEffect)
          BattleEffectManager.ins.onObjShoot2Target(this, target, atkEffect, false, undefined, 0, () =>
            this.bulletFlyEnd(atkEffect, target),
          );
      } else if (mark === 1) {
        this.doAttackAction = false;
        if (flash) flash.active = false;
      }
    });
  }

  private strike(target: FightObject): void {
    BattleAniFactor.ins.nearAttack(this.node, this.actionNode, target.node, (mark) => {
      // The marks come in the order correction, wound, end. A target already dead at 0.4 is spared
      // the wound, and either effect is as likely as the other.
      if (mark === 0.2) this.correctPosition();
      else if (mark === 0.4 && !target.isDie) target.clientHurt(this, random() < 0.5 ? "tx_jn_ty_sj_01" : "tx_jn_ty_sj_02", true, true);
      else if (mark === 1) this.doAttackAction = false;
    });
  }

  private standOn([col, row]: TilePair): void {
    const { x, y } = MapUtil.rowCol2xy(row, col);
    this.node.setPosition(x, y);
  }

  override getActionNodePos(): Readonly<Vec2> {
    // The offset shrinks with the token: 20 pixels at a scale of 0.75 move the result by 15. The
    // same object is refilled on each call, so copy it to keep a position.
    const { node, actionNode, actionNodePos } = this;
    actionNodePos.x = node.x + actionNode.x * node.scaleX;
    actionNodePos.y = node.y + actionNode.y * node.scaleY;
    return actionNodePos;
  }
}
