/*
 * Builds a fight object from its table rows and shows its state from full health to ruin. Loading
 * gathers the child nodes, initBuilding fills in identity, size and place, and start then fits the
 * bar and loads the pictures, so initBuilding has to run before start. In battle, hits feed the
 * flash and smoke, health updates move the bar and switch the fire, and death replaces the
 * picture. The tier derived from the grade selects the pictures, in the editor as well.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { parseObject } from "#core/data/json";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GameConst } from "#core/settings/game_const";
import { StringUtils } from "#core/text/string_utils";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { random } from "#engine/time/time";
import type { BuildingResRow, BuildingRow } from "#pve/city/tables/building";
import type { OuterBuildingExtra } from "../../commands";
import { BASECAMP_ID, BuildingType, FightType, OuterBuildingMinBid, OuterBuildingMinTid } from "../../game_obj_const";
import type { Tile } from "../../grid";
import { MapUtil } from "../../map_util";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BodyLook } from "../body_look";
import { FightObject } from "../fight_object";

const FIRE = "tx_jn_ty_fenghuo";
const FIRE_TAG = "building";
const BURNS_AT = 0.5;

/** Buildings look grander from grade 31 on, and again from 61. */
export const tierOf = (grade: number): number => Math.max(1, Math.min(3, Math.ceil(grade / 30)));

/** A building on the map or in the editor of a defence: it smokes when hit, burns when half gone and leaves a ruin. */
@component("Building")
export class Building extends FightObject {
  protected spBasic!: SpriteExtends;
  protected spBuilding!: SpriteExtends;
  protected _info?: BuildingRow;
  protected _resInfo?: BuildingResRow;
  protected tier = 1;
  private lblName!: Label;
  private barHp!: ProgressBar;
  /**
   * This and nodeDestroyEff are created by start, and only in battle; until then they are
   * undefined.
   */
  private nodeHurtEff?: Node;
  private nodeDestroyEff?: Node;
  /**
   * Outlives a single hit, so that several effects of the same hit can share one angle.
   */
  private hurtEffectAngle = 0;
  private _buildingType = BuildingType.Defence;
  private _grade = 1;
  /**
   * JSON text that only outer pieces read, when they load their picture.
   */
  private _extraInfo = "";
  private onFire = false;
  private readonly look = new BodyLook();

  /** One of the fixed pieces along a city's edge. */
  get isOuter(): boolean {
    // Either id is enough to make a piece an outer one.
    return this.tid >= OuterBuildingMinTid || this.bid >= OuterBuildingMinBid;
  }

  get buildingType(): BuildingType {
    return this._buildingType;
  }

  get grade(): number {
    return this._grade;
  }

  override onLoad(): void {
    super.onLoad();
    this.spBasic = this.actionNode.childByName("spBasic")!.getComponent(SpriteExtends)!;
    this.spBuilding = this.actionNode.childByName("spBuilding")!.getComponent(SpriteExtends)!;
    this.spBasic.raw = this.spBuilding.raw = true;
    this.barHp = this.node.childByName("barHp")!.getComponent(ProgressBar)!;
    this.lblName = this.node.childByName("lblName")!.getComponent(Label)!;
    this.look.add(this.spBasic, this.spBuilding);
  }

  /** `tile` is the lower left one of the footprint. Editors give the fight id 0. */
  initBuilding(fid: number, bid: number, tid: number, grade: number, tile: Tile, extra = ""): void {
    // Either row can be missing. Without this one the building is a nameless Defence of one tile
    // with radius 0.
    const info = (this._info = TableManager.Instance.getTable(TableConfig.INFO_BUILDING, tid));
    this._resInfo = TableManager.Instance.getTable(TableConfig.INFO_BUILDING_RES, tid);
    this._extraInfo = extra;
    this.fid = fid;
    this.bid = bid;
    this.tid = tid;
    this._grade = grade;
    this.tier = tierOf(grade);
    this.objName = `${info?.name ?? ""}(${fid})`;
    this.fightType = FightType.Building;
    this._buildingType = info?.buildingType ?? BuildingType.Defence;
    this.objRadius = info?.body_radius ?? 0;
    const [width, height] = info?.size ?? [1, 1];
    this.setObjectSize(width, height);
    // Turns the corner tile into the centre of the whole footprint, which is where the node
    // belongs.
    this.setInitPos(MapUtil.getObjectCenterPosByTile(tile.row, tile.col, width, height));
  }

  override start(): void {
    // A replay that catches up can raze a building before its first frame.
    if (this.isDie) return;
    // Has to precede initOuterRes, which raises the bar from the height set here.
    this.adaptSize();
    if (this.isOuter) this.initOuterRes();
    else this.initBuildingRes();
    if (!GameConst.IS_IN_BATTLE) return;
    this.nodeDestroyEff = this.keepEffect("tx_jn_ty_po_yan", this.actionNode);
    this.nodeHurtEff = this.keepEffect(this.tid === BASECAMP_ID ? "tx_jn_jz_sj_yan_01" : "tx_jn_jz_sj_yan_02", this.actionNode);
  }

  /** The editor's building has another grade now. */
  updateBResInDefense(grade: number): void {
    this._grade = grade;
    // From grade 31 to 45 the pictures stay the same; from 30 to 31 they are loaded again.
    if (tierOf(grade) === this.tier) return;
    this.tier = tierOf(grade);
    // The new tier must be set by now, as loadSprites puts it into the paths. Outer pieces take
    // their picture from the extra data instead, so a grade doesn't change it.
    if (!this.isOuter) this.loadSprites();
  }

  override getActionNode(): Node {
    return this.spBuilding.node;
  }

  getInitPos(): Readonly<Vec2> {
    return this.initPos;
  }

  override battleHeartbeat(dt: number): void {
    // A ruin no longer flashes. The look never dissolves here, so the ruin stays on the map.
    if (!this.isDie) this.look.advance(dt);
  }

  override clientHurt(_attacker: FightObject | undefined, effect?: string, rotate?: boolean): void {
    this.look.flash();
    this.replayEffect(this.nodeHurtEff);
    // Flash and smoke come with each hit, even one that brings no effect of its own.
    if (!effect) return;
    // Without `rotate` the last angle is used again, which lines up a second effect with the
    // first.
    if (rotate) this.hurtEffectAngle = random() * 360;
    BattleEffectManager.ins.objOnceEffect(this, effect, this.actionNode, undefined, this.hurtEffectAngle);
  }

  override hpUpdate(hp: number): void {
    super.hpUpdate(hp);
    // A ruin has its bar hidden and its fire put out; an update must not bring them back.
    if (this.isDie) return;
    const share = this.getCurHpPercent();
    if (share < 1) this.barHp.node.active = true;
    // A full bar is hidden only after it has slid to its end, so a repair to full health can still
    // be seen.
    this.slideBar(this.barHp, () => {
      if (share >= 1) this.barHp.node.active = false;
    });
    // Half counts as burning: 500 of 1000 burns, 501 doesn't. A repair above half puts the fire
    // out again.
    this.burn(share <= BURNS_AT);
  }

  override recover(value: number): void {
    super.recover(value);
    BattleEffectManager.ins.objOnceEffect(this, "tx_jn_ty_jiaxue_jz", this.actionNode);
  }

  override onDie(): void {
    this.burn(false);
    BattleEffectManager.ins.playSceneOnceEffect(this, "tx_jn_ty_bao", this.node.position);
    BattleEffectManager.ins.onObjDie(this.fid);
    // The heartbeat stops advancing the look at death, so a flash caught midway would stay on the
    // ruin.
    this.look.stopFlash();
    // The ruin is drawn by spBuilding alone.
    for (const { node } of [this.lblName, this.barHp, this.spBasic]) node.active = false;
    this.spBuilding.loadSpriteFrame(this.ruin(), UrlConfig.BUILDING_ATLAS);
    // The ruins are as wide as a tower; a gate's must fill its gap.
    if (this.isOuter) this.spBuilding.node.scaleX = Math.max(1, this.tileSize.width / 2.6);
    this.replayEffect(this.nodeDestroyEff);
  }

  protected initBuildingRes(): void {
    this.loadSprites();
    if (!GameConst.SHOW_FID_IN_BATTLE) return;
    // Walls show just their fight id, other buildings their name with the id.
    this.lblName.text = this._buildingType === BuildingType.Wall ? `(${this.fid})` : this.objName;
    this.lblName.node.active = true;
  }

  protected loadSprites(): void {
    const row = this._resInfo;
    if (!row) return;
    // The tier fills the placeholder in the path. Rows without a base leave spBasic without a
    // picture.
    if (row.isShowBase === 1) this.spBasic.loadSpriteFrame(StringUtils.format(row.basic, this.tier), UrlConfig.BUILDING_ATLAS);
    this.spBuilding.loadSpriteFrame(StringUtils.format(row.res, this.tier), UrlConfig.BUILDING_ATLAS);
  }

  private initOuterRes(): void {
    const { visible, res, offset } = parseObject<OuterBuildingExtra>(this._extraInfo) ?? {};
    // Empty or unreadable data counts as not visible: no picture is loaded and the bar stays where
    // adaptSize put it.
    if (!visible) return;
    if (res) this.spBuilding.loadSpriteFrame(`${UrlConfig.OUT_RES_PATH_PREFIX}/${res}`);
    if (!Array.isArray(offset)) return;
    const [dx = 0, dy = 0] = offset;
    if (res) this.spBuilding.node.setPosition(dx, dy);
    // The bar follows the picture sideways but not up or down: an offset of [12, -8] moves it to x
    // 12 and 15 above its former height.
    this.barHp.node.setPosition(dx, this.barHp.node.y + 15);
  }

  private adaptSize(): void {
    const { width, height } = this.size;
    for (const node of [this.node, this.spEditorFit, this.spEditorUnFit]) node.setSize(width, height);
    const { node: bar, bar: fill } = this.barHp;
    bar.setSize(width, 16);
    fill!.height = 8;
    // Leaves 4 free at either end: at width 100 the fill starts at -46 and is 92 long when full.
    fill!.x = 4 - width / 2;
    this.barHp.totalLength = width - 8;
    // The bar sits 5 above the upper edge, on walls 5 below it: at height 80 that is 45 or 35. The
    // label follows the bar.
    bar.y = height / 2 + (this._buildingType === BuildingType.Wall ? -5 : 5);
    this.lblName.node.y = bar.y + 20;
  }

  private burn(on: boolean): void {
    // Health updates call this again and again; only a real change may add or remove the loop.
    // Both calls use the same id, effect and tag, by which the loop is found again.
    if (on === this.onFire) return;
    this.onFire = on;
    if (on) BattleEffectManager.ins.onObjAddLoopEff(this, FIRE, FIRE_TAG, this.spBuilding.node);
    else BattleEffectManager.ins.onObjRemoveLoopEff(this.fid, FIRE, FIRE_TAG);
  }

  private ruin(): string | undefined {
    if (this._buildingType === BuildingType.Wall) return UrlConfig.WALL_DESTROY_PATH;
    if (this._buildingType === BuildingType.BaseCamp) return UrlConfig.BASECAMP_DESTROY_PATH;
    // Other buildings get one of two ruins at random, so this is asked once per death.
    return StringUtils.format(UrlConfig.DEFANCE_DESTROY_PATH_PREFIX, random() < 0.5 ? 3 : 4);
  }
}
