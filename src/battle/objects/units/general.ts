/*
 * Turns the common unit into a general: table rows give him name, quality and pictures, and on top
 * of `Soldier` he gets a framed head, a name plate, an entrance, and dust when he lands or runs.
 * `become` must come first, since both the drawing and the battle settings read the rows it
 * stores; `start` prepares the effects and then draws him. In battle the heartbeat watches
 * `doMoveAction`, which the inherited run sets, and switches the running dust.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { GameConst } from "#core/settings/game_const";
import { drawAt } from "#engine/drawing/draw_order";
import { Particles } from "#engine/motion/particles";
import type { Tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import type { GeneralResRow, GeneralRow } from "#generals/tables/generals";
import { AttackType, BattleType } from "../../battle_const";
import { GamePto } from "../../flow/game_pto";
import { EditorObjectType, FightSide, FightType, GENERAL_SIZE } from "../../game_obj_const";
import type { Tile } from "../../grid";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BattleAniFactor } from "../battle_ani_factor";
import { Soldier } from "./soldier";

/** From these qualities on a general makes an entrance, and has a frame of his quality. */
const ENTRANCE_QUALITY = 4;
/**
 * A quality of 4 gets the entrance but still the default frame.
 */
const FRAME_QUALITY = 5;
const BORN_DUST_SECONDS = 1;
const NAME_PADDING = 22;
/**
 * Bodies up to this radius keep a name plate of full size; a radius of 3 halves it.
 */
const USUAL_RADIUS = 1.5;
const NAMELESS_DEFENDERS = new Set([BattleType.LegionBoss, BattleType.Trial_MJ, BattleType.AlienInvade]);

/** A general on the map or in the editor of a defence: a large token with frame and name. */
@component("General")
export class General extends Soldier {
  quality = 1;
  star = 1;
  headSkin = 0;
  readonly maxEnergy = 100;
  curEnergy = 0;

  protected gInfo?: GeneralRow;
  protected resInfo?: GeneralResRow;
  protected override _editorObjType = EditorObjectType.General;
  private spHeadTop!: SpriteExtends;
  private namePlate!: Node;
  private lowerPlate?: () => void;
  private bornDust?: Node;
  private runDust?: Node;
  private runDustPlaying = false;

  /** A `GeneralFightType`. */
  get generalFightType(): number {
    return this.gInfo?.fightType ?? 0;
  }

  override onLoad(): void {
    super.onLoad();
    this.spHeadTop = this.part("spHeadTop");
    this.namePlate = this.actionNode.childByName("namePlate")!;
    // The base class sorts only sprites into the look, so the label is added here.
    this.look.addTrimmings(this.lblName);
    // A city has no cover over its first frame, which would show white discs instead of heads.
    if (!GameConst.IS_IN_BATTLE && this.gInfo) this.initGeneralRes();
  }

  override start(): void {
    if (GameConst.IS_IN_BATTLE) {
      this.bornDust = this.keepEffect("tx_jn_ty_luodi_yan", this.actionNode, 0);
      this.runDust = this.keepEffect("tx_jn_ty_yidong_yan", this.actionNode, 1);
      if (this.atkType === AttackType.Remote) this.shootEffectNode = this.keepEffect("tx_jn_ty_shifa4_wj", this.actionNode);
    }
    this.initSoldierRes();
  }

  /** An empty name stands for the general's own. */
  initGeneral(fid: number, gid: number, name: string, grade: number, star: number, headSkinId: number, tile: Tile): void {
    this.fightType = FightType.General;
    this.become(gid, name, star, headSkinId);
    this.objRadius = this.gInfo?.body_radius ?? 0;
    this.setObjectSize(GENERAL_SIZE.width, GENERAL_SIZE.height);
    this.initUnit(fid, grade, tile);
    // Where both rows have a field of the same name, the one of `resInfo` wins.
    if (this.gInfo) this.initBattleRes({ ...this.gInfo, ...this.resInfo });
    if (GameConst.IS_IN_BATTLE) this.dieSound = this.resInfo?.dieSound;
  }

  /** In tiles. */
  setBattleBodyRaduis(radius: number): void {
    this.objRadius = radius;
  }

  /** Keeps his name and hit points in sight while he lives, whoever stands before him. */
  showPlateOn(level: Node): void {
    // A boss's is no larger than others', or it hides whoever fights before him.
    this.namePlate.scale = this.lblName.node.scale = Math.min(1, USUAL_RADIUS / this.objRadius);
    const parts = [this.barHp.node, this.namePlate, this.lblName.node].map((part) => drawAt(part, level));
    // `onDie` calls this to undo the three lifts at once.
    this.lowerPlate = () => parts.forEach((lower) => lower());
  }

  /** The editor puts another general in this one's place. */
  updateGResInDefense(gid: number, grade: number, star: number, headSkinId: number): void {
    this.grade = grade;
    // The empty name makes `become` take the one from the table.
    this.become(gid, "", star, headSkinId);
    this.initGeneralRes();
  }

  override battleHeartbeat(dt: number): void {
    super.battleHeartbeat(dt);
    this.updateRunEff();
  }

  override battleHandleDrop(tile: Tile, startTile: Tile, silent = false): void {
    super.battleHandleDrop(tile, startTile, silent);
    // The second counts from the drop, so it spans the fall as well as the dust that starts on
    // landing.
    this.scheduleOnce(() => {
      if (this.bornDust) this.bornDust.active = false;
    }, BORN_DUST_SECONDS);
  }

  energyUpdate(energy: number): void {
    this.curEnergy = energy;
  }

  override onDie(): void {
    super.onDie();
    this.lowerPlate?.();
    if (this.runDust) this.runDust.active = false;
  }

  protected override bornAction(end: Vec2, start: Vec2): Tween<Node> {
    // Quality 8 plays `tx_jn_dengchang_08`, at the spot where he will land.
    if (this.quality >= ENTRANCE_QUALITY) BattleEffectManager.ins.playSceneOnceEffect(this, `tx_jn_dengchang_0${this.quality}`, end);
    return BattleAniFactor.ins.generalBornAction(this.node, end, start).call(() => this.replayEffect(this.bornDust));
  }

  protected override showName(): void {
    const nameless = GameConst.IS_IN_BATTLE && this.fightSide === FightSide.SideDefence && NAMELESS_DEFENDERS.has(GamePto.battleType!);
    this.lblName.text = nameless ? "" : this.objName;
    this.lblName.color = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, this.quality)?.color ?? "#FFFFFF";
    // Comes after the text is set and before the plate is measured, because it may replace the
    // text with name and id; a nameless defender then gets a plate after all.
    super.showName();
    this.namePlate.active = this.lblName.text !== "";
    // Three characters at size 27 give 81 + 22 = 103 pixels.
    this.namePlate.width = this.lblName.text.length * this.lblName.size + NAME_PADDING;
  }

  /**
   * An unknown id leaves the rows undefined; the quality then falls to 1, and the name to the one
   * given or to an empty one.
   */
  private become(gid: number, name: string, star: number, headSkinId: number): void {
    this.gInfo = TableManager.Instance.getTable(TableConfig.INFO_GENERALS, gid);
    this.resInfo = TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, gid);
    this.gid = gid;
    this.star = star;
    this.quality = this.gInfo?.quality ?? 1;
    // 0 becomes 1, and `headFrames` looks up only skins above 1, so both end with the frame of the
    // quality.
    this.headSkin = headSkinId || 1;
    this.objName = name || (this.gInfo?.name ?? "");
  }

  override initSoldierRes(): void {
    this.initGeneralRes();
  }

  private initGeneralRes(): void {
    const atlas = UrlConfig.BATTLE_GENERAL_HEAD_ATALS;
    this.setHeadSkin();
    this.spHead.loadSpriteFrame(this.resInfo?.head, atlas);
    // The colour of the side goes on the base disc, as `spHeadBg` carries the frame of his quality
    // or skin.
    this.showSide(this.part("baseBg"), atlas, UrlConfig.GENERAL_GREEN_BLOOD_PATH, UrlConfig.GENERAL_RED_BLOOD_PATH);
    this.showName();
  }

  private setHeadSkin(): void {
    const [ground, top] = this.headFrames();
    for (const [sprite, frame] of [
      [this.spHeadBg, ground],
      [this.spHeadTop, top],
    ] as const) {
      // Some frames have no top part; the sprite is switched off then, and on again for the next
      // general who has one.
      sprite.node.active = !!frame;
      sprite.loadSpriteFrame(frame, UrlConfig.BATTLE_GENERAL_HEAD_ATALS);
    }
  }

  private headFrames(): [ground?: string, top?: string] {
    // A skin missing from the table falls through to the frame of the quality.
    if (this.headSkin > 1) {
      const skin = TableManager.Instance.getTable<{ icon?: string; icon_top?: string }>(TableConfig.INFO_GENERAL_HEAD, this.headSkin);
      if (skin) return [skin.icon, skin.icon_top];
    }
    if (this.quality < FRAME_QUALITY) return [UrlConfig.BATTLE_GENERAL_DEFAULT_HEAD_BG];
    const row = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, this.quality);
    return [row?.headBgImg, row?.headTopImg];
  }

  private updateRunEff(): void {
    // Acts only when running starts or stops; replaying the dust on each heartbeat would start it
    // over and over.
    if (!this.runDust || this.runDustPlaying === this.doMoveAction) return;
    this.runDustPlaying = this.doMoveAction;
    // When the run ends the node stays active; only its particles are told to stop.
    if (this.runDustPlaying) this.replayEffect(this.runDust);
    else for (const particles of this.runDust.getComponentsInChildren(Particles)) particles.stop();
  }
}
