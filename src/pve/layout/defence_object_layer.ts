/*
 * Shows the player's city and, in the editor, carries out what the panel's events and the touches
 * ask for. At most one piece is held at a time: picking it up lifts it off the grid, moving only
 * changes its tile, and fixing it writes it back to the grid and the working copy. Another piece
 * can be picked up only after the held one has been fixed. Saves go out one at a time, and each is
 * judged by comparing the layout that the server then has with the one sent.
 */
import { WALL_ID } from "#battle/game_obj_const";
import { type Tile, isDefenceTile } from "#battle/grid";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { GeneralPto } from "#generals/general_pto";
import { afterAnswer } from "#net/await_answer";
import { BuildingPto, buildingRow } from "../city/building_pto";
import { DefensePto } from "../city/defense_pto";
import type { DefenceUnit } from "../city/schema";
import { CityLayer, type Placed } from "./city_layer";
import { DefenceEditorLayer } from "./defence_editor_layer";
import { countPlaced, isGeneral, isOuter, isRemovable, isWall, placesOf } from "./defence_layout";
import { type Editable, LayoutTouches } from "./layout_touches";

/**
 * `units` is a copy made when the save was asked for, so later edits don't change what is sent or
 * compared.
 */
interface Save {
  units: DefenceUnit[];
  onSaved?: () => void;
}

/** The player's own city: only shown, or in the editor, where the panel commands it by events and the player by touches. */
@component("DefenceObjectLayer")
export class DefenceObjectLayer extends CityLayer implements Editable {
  /**
   * The wall brush is on. `paintWall` returns it to tell whether the stroke may go on.
   */
  palaceWalling = false;

  private showInEditor = false;
  /**
   * Until `start` has drawn the city, `onShowView` has nothing to refresh and returns at once.
   */
  private firstEnter = true;
  private baseCampLv = 0;
  private touches?: LayoutTouches;
  /** What is held: a new building, or something that was picked up. It has no tiles until it is fixed. */
  private curSelectNode: Placed | null = null;
  /** The save that waits for its answer, and the one that goes out after that: an answer doesn't say to which it belongs. */
  private saving?: Save;
  private nextSave?: Save;

  /** There are unsaved changes: the server has another layout than the one shown. */
  get isEditor(): boolean {
    // Compares places and not ids, so a tower that is moved away and back, or swapped with one of
    // its own kind, is no change.
    return placesOf(this.shown) !== placesOf(DefensePto.getDefenseData());
  }

  /** With what is held, where it is held. */
  private get shown(): DefenceUnit[] {
    // A picked-up piece replaces its old entry; a new building that was never fixed is added at
    // the end.
    return this.layout.unitsWith(this.curSelectNode?.piece);
  }

  /**
   * Undefined for a city that is only shown, so that it never changes an open editor's counts or
   * buttons.
   */
  private get panel(): DefenceEditorLayer | undefined {
    return this.showInEditor ? DefenceEditorLayer.ins : undefined;
  }

  /** The screen calls it once. */
  setLayerStatus(editing: boolean): void {
    this.showInEditor = editing;
    const events = EventManager.Instance;
    // New data redraws a city that is only shown. In the editor it just settles the pending save,
    // since a redraw would throw away the player's changes.
    events.on(EventConfig.DEFENSE_FORAMT_DATA_UPDATE, editing ? this.onSaveAnswer : this.showSaved, this);
    if (!editing) return;
    events.on(EventConfig.DEFENSE_FORAMT_TRY_PLACE, this.selectKind, this);
    events.on(EventConfig.DEFENSE_FORMAT_CANCEL_WALL, () => (this.palaceWalling = false), this);
    events.on(EventConfig.DEFENSE_FORAMT_TRY_RESET, this.reset, this);
    events.on(EventConfig.DEFENSE_FORAMT_USE_RECOMM, this.askForRecommended, this);
    events.on(EventConfig.DEFENSE_FORAMT_TRY_REMOVE, this.removeSelected, this);
    events.on(EventConfig.DEFENSE_FORAMT_TRY_SAVE, this.askToSave, this);
    events.on(EventConfig.DEFENSE_RECOMM_DATA_UPDATE, this.showRecommended, this);
  }

  override onEnable(): void {
    if (GameConst.IS_EDITOR) (this.touches ??= new LayoutTouches(this.node, this)).listen(true);
  }

  override start(): void {
    this.baseCampLv = BuildingPto.baseCampLv;
    this.showSaved();
    this.firstEnter = false;
    EventManager.Instance.emit(EventConfig.DEFENSE_OBJECT_INIT);
  }

  override onDisable(): void {
    this.touches?.listen(false);
    // A city that is only shown keeps its events while disabled, and so still follows new data
    // until `onDetach`.
    if (this.showInEditor) EventManager.Instance.removeAll(this);
  }

  override onDetach(): void {
    EventManager.Instance.removeAll(this);
    // A queued save waits for the answer to the one before, which this layer will no longer hear,
    // so it is sent now.
    if (this.nextSave) DefensePto.sendDefenseSave(this.nextSave.units);
    this.nextSave = undefined;
  }

  /** A screen that only shows the city calls it at each showing: generals and grades may have changed. */
  onShowView(): void {
    if (this.firstEnter) return;
    if (this.baseCampLv !== BuildingPto.baseCampLv) {
      this.baseCampLv = BuildingPto.baseCampLv;
      if (Tools.openLock(UnLockConfig.CF)) DefensePto.rpc_server_fetch_cur_recommend_defense();
    }
    for (const [slot, general] of GeneralPto.teamGenerals.entries()) {
      if (!general.gid) continue;
      const shown = this.generalNodes[slot];
      if (shown) shown.object.updateGResInDefense(general.gTmpId, general.grade, general.star, general.headSkinId);
      else this.generalNodes[slot] = this.createGeneral(slot, general);
    }
    // A building without a record keeps the grade it was drawn with.
    for (const { object } of this.buildingNodes.values())
      object.updateBResInDefense(BuildingPto.getBuildingById(object.tid)?.grade ?? object.grade);
  }

  /** Fixes what is held; false, with a toast, when it doesn't fit where it is. */
  checkCurFit(): boolean {
    // With nothing held this compares undefined with false, so the check passes.
    if (this.curSelectNode?.object.editorFit === false) {
      TipsManager.Instance.showTips("请先正确放置当前编辑节点");
      return false;
    }
    this.placeCurSelectNode();
    return true;
  }

  /** Saves without asking. `onSaved` runs once the server has all that is on the map. */
  saveByExit(onSaved?: () => void): void {
    // These are the fixed entries only, so callers run `checkCurFit` first to get the held piece
    // in.
    const { units } = this.layout;
    const save = { units, onSaved };
    // A layout that is already on its way isn't sent twice; its save just takes over the new
    // callback. Any other layout is queued in place of the one queued before. If A is on its way,
    // B is queued and A is asked for again, B is dropped, because A is what the map shows now.
    const isUnderWay = this.saving && placesOf(this.saving.units) === placesOf(units);
    if (!this.saving) return this.send(save);
    if (isUnderWay) this.saving.onSaved = onSaved;
    this.nextSave = isUnderWay ? undefined : save;
  }

  private send(save: Save): void {
    this.saving = save;
    DefensePto.sendDefenseSave(save.units);
    // Compares the objects and not the layouts, so a later save of the same layout doesn't make
    // this one look unanswered.
    const isSettled = (): boolean => this.saving !== save;
    afterAnswer("rpc_client_defense_info", () => this.isValid && !isSettled() && this.onSaveFailed(), isSettled);
  }

  pickAt(point: Vec2): boolean {
    // Where bodies overlap, the held piece wins, then the building made last, then the generals.
    // Outer buildings can't be picked up.
    const movable = [...this.buildingNodes.values()].filter(({ piece }) => !isOuter(piece)).reverse();
    const target = [this.curSelectNode, ...movable, ...this.generalNodes].find((placed) => {
      if (!placed) return false;
      const { node, size } = placed.object;
      return Math.abs(point.x - node.x) <= size.width / 2 && Math.abs(point.y - node.y) <= size.height / 2;
    });
    if (target && target === this.curSelectNode) return true;
    // A touch on empty ground also gets here, and so fixes what is held. False means that nothing
    // was picked up.
    if (!this.checkCurFit() || !target) return false;
    // Lifted before the walls are told, because they read from the grid whether this tile is still
    // a wall.
    this.layout.lift(target.piece);
    this.notifyNearWallUpdate(target);
    this.select(target, true);
    return true;
  }

  /**
   * From column 3, row 20, a move by 2 and -1 leads to column 5, row 19. A piece may pass over
   * taken tiles and is then marked as not fitting, but a step off the map is refused and leaves it
   * where it was.
   */
  moveBy(cols: number, rows: number): boolean {
    const held = this.curSelectNode;
    if (!held) return false;
    const { piece, object } = held;
    const tile = { row: piece.tile.row + rows, col: piece.tile.col + cols };
    if (this.layout.isOutside(piece, tile)) return false;
    piece.tile = tile;
    this.follow(held);
    object.editorFit = this.layout.fits(piece);
    this.reportChange();
    return true;
  }

  /**
   * True lets the stroke go on, also over tiles that are taken or can't be built on, which are
   * skipped.
   */
  paintWall(tile: Tile): boolean {
    const isFree = (): boolean => isDefenceTile(tile.row, tile.col) && !this.layout.grid.holderOf(tile);
    if (!isFree()) return true;
    if (!this.checkCurFit()) return false;
    // What was held may have come down on this very tile.
    if (!isFree()) return true;
    this.addBuilding(WALL_ID, tile);
    // Fixed at once, so that the next tile of the stroke starts with nothing held.
    this.placeCurSelectNode();
    // The last wall turns the brush off.
    return this.palaceWalling;
  }

  /**
   * A piece that doesn't fit stays held, to be moved on or removed.
   */
  endStroke(): void {
    if (this.curSelectNode?.object.editorFit) this.placeCurSelectNode();
  }

  private showSaved(): void {
    this.show(DefensePto.getDefenseData());
  }

  private show(units: readonly DefenceUnit[]): void {
    // Lets go of the held piece while its object still exists; `showLayout` destroys all objects.
    this.select(null);
    // Must be filled before `showLayout`, which skips inner buildings without a record and takes
    // their grades from here.
    this.buildings = new Map(BuildingPto.getBuildingList(true).map((building) => [building.tmpId, building]));
    this.showLayout(units, GeneralPto.teamGenerals, DefensePto.getDefenseData());
    this.reportCounts();
    this.reportChange();
  }

  private reportCounts(): void {
    // Includes a new building that is still held, as the panel counted it when it was created.
    const { walls, towers, kinds } = countPlaced(this.shown);
    this.panel?.updatePlaceCount(walls, towers, kinds);
  }

  /** The shown layout or the saved one is another now. */
  private reportChange(): void {
    if (this.isEditor) this.panel?.onFormatEditor();
    else this.panel?.onFormatSave();
  }

  /**
   * Changes only the marks, the drawing order and the panel's button. Lifting or fixing the tiles
   * is up to the caller.
   */
  private select(placed: Placed | null, fits = true): void {
    this.curSelectNode?.object.editorSelected(false, true);
    this.curSelectNode = placed;
    this.panel?.onSelectUpdate(!!placed && isRemovable(placed.piece));
    if (!placed) return;
    placed.object.editorSelected(true, fits);
    placed.object.node.siblingIndex = Infinity;
    // Below the body the red mark would hardly be seen.
    placed.object.node.childByName("spEditorUnFit")!.siblingIndex = Infinity;
  }

  private placeCurSelectNode(): void {
    const held = this.curSelectNode;
    if (!held) return;
    // Doesn't check the fit, which callers do beforehand. The grid comes first, since the wall
    // shapes and the drawing order are read from it.
    this.layout.fix(held.piece);
    this.notifyNearWallUpdate(held);
    if (!isGeneral(held.piece)) this.sortBuildings();
    this.select(null);
  }

  /**
   * Choosing the wall only turns the brush on. Any other kind appears at once on free ground,
   * provided that the held piece could be fixed.
   */
  private selectKind(tmpId: number): void {
    this.palaceWalling = tmpId === WALL_ID;
    if (!this.palaceWalling && this.checkCurFit()) this.addBuilding(tmpId);
  }

  private addBuilding(tmpId: number, tile?: Tile): void {
    const piece = this.layout.newBuilding(tmpId, buildingRow(tmpId)!.size, tile);
    if (!piece) return TipsManager.Instance.showTips("没有可放置的空地");
    // The panel may answer the last wall by cancelling the brush, so `palaceWalling` can already
    // be false when `paintWall` returns it.
    this.panel?.onPlaceSuccess(isWall(piece), tmpId);
    this.select(this.createBuilding(piece), this.layout.fits(piece));
    this.reportChange();
  }

  private removeSelected(): void {
    const held = this.curSelectNode;
    if (!held || !isRemovable(held.piece)) return;
    const { piece } = held;
    // Deselected before it is destroyed, because `select` still calls the old object.
    this.select(null);
    this.destroyPlaced(held);
    if (this.layout.remove(piece)) this.panel?.onPlaceRemove(isWall(piece), piece.tmpId);
    else this.panel?.onPlaceCancel(isWall(piece), piece.tmpId);
    this.reportChange();
  }

  private reset(): void {
    this.select(null);
    const all = this.allPlaced;
    // Comes before the loop: it writes the usual posts into the pieces that stay, and `follow`
    // then moves their nodes there.
    this.layout.reset(all.map(({ piece }) => piece));
    for (const placed of all) {
      if (isRemovable(placed.piece)) this.destroyPlaced(placed);
      else this.follow(placed);
    }
    this.sortBuildings();
    this.panel?.updatePlaceCount(0, 0, {});
    this.reportChange();
  }

  private askForRecommended(): void {
    DefensePto.rpc_server_fetch_cur_recommend_defense();
    // The panel has cleared its counts; without an answer the old layout stays.
    afterAnswer("rpc_client_recommend_info", () => this.isValid && this.reportCounts());
  }

  /**
   * Changes only the map; the server keeps its layout until the player saves.
   */
  private showRecommended(): void {
    this.show(DefensePto.getRecommData());
  }

  private askToSave(): void {
    if (!this.checkCurFit()) return;
    if (!this.isEditor) return TipsManager.Instance.showTips("无更新");
    SureTipView.openSureTip({
      title: "保存",
      text: "是否保存当前编辑？",
      sureStr: "保存",
      cancelStr: "取消",
      sureFun: () => void (this.isValid && this.saveByExit()),
    });
  }

  private onSaveAnswer(): void {
    this.reportChange();
    const { saving, nextSave } = this;
    // Without a pending save, only the panel's buttons needed an update.
    if (!saving) return;
    // If the server now has another layout than the one sent, the save counts as failed.
    if (placesOf(DefensePto.getDefenseData()) !== placesOf(saving.units)) return this.onSaveFailed();
    this.saving = this.nextSave = undefined;
    TipsManager.Instance.showTips("保存成功");
    // The queued save brings its own `onSaved`; that of the finished one is then not called.
    if (nextSave) this.send(nextSave);
    // What the player has changed since is still unsaved.
    else if (!this.isEditor) saving.onSaved?.();
  }

  private onSaveFailed(): void {
    // The queued save is dropped too, and no `onSaved` runs. The map keeps the player's changes
    // for another try.
    this.saving = this.nextSave = undefined;
    TipsManager.Instance.showTips("保存失败，请重试");
  }
}
