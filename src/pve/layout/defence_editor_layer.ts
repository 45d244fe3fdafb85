/*
 * Runs the editor's panel: it lists the buildings that can be placed, holds the counts of walls
 * and towers against their caps, and turns taps and buttons into events. The layout layer does the
 * placing and reports back through `ins`, either with whole new counts or with changes of one. A
 * tapped kind is checked against the caps before its event goes out, so the layer doesn't check
 * them itself.
 */
import { BattleManager } from "#battle/battle_manager";
import { BASECAMP_ID, WALL_ID, BuildingType, OuterBuildingMinTid } from "#battle/game_obj_const";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { getFloorValue } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { BuildingPto, buildingRow } from "../city/building_pto";
import { DefensePto } from "../city/defense_pto";
import type { BuildingInfo } from "../city/schema";
import { allowButton } from "../allow_button";
import { countPlaced } from "./defence_layout";
import { PlaceBuilidingItem } from "./place_builiding_item";

const TOWER_TIP = "单击建筑图标自动放置";
const WALL_TIP = "空闲区域划过可设置城墙";

/** The editor's panel: what can be placed and how much of it, and the commands, which reach the layout as events. */
@component("DefenceEditorLayer")
export class DefenceEditorLayer extends BaseComponent {
  /**
   * The loaded panel, through which the layout layer calls back; undefined when there is none.
   */
  static ins?: DefenceEditorLayer;

  @BindView(List) listBuilding!: List;
  @BindView(Label) lblWallLeft!: Label;
  @BindView(Label) lblDefenceLeft!: Label;
  @BindView(Label) lblTips!: Label;
  @BindView() infoArea!: Node;
  @BindView(Button) btnReset!: Button;
  @BindView(Button) btnRecom!: Button;
  @BindView(Button) btnRemove!: Button;
  @BindView(Button) btnSave!: Button;
  @BindView(Button) btnTry!: Button;
  @BindView() nodeEmpty!: Node;

  /**
   * In the order of the list's cells: the indices for rendering, tapping and selection all point
   * into this array.
   */
  private builidings: BuildingInfo[] = [];
  private maxWallNum = 0;
  private maxDefenceNum = 0;
  private curWallNum = 0;
  private curDefenceNum = 0;
  /**
   * Placed towers by template. Walls are not in it, and a missing key counts as zero.
   */
  private defenseCountsDic: Record<number, number> = {};

  override onLoad(): void {
    DefenceEditorLayer.ins = this;
  }

  override start(): void {
    this.builidings = BuildingPto.getBuildingList(true).filter(({ tmpId }) => tmpId !== BASECAMP_ID && tmpId < OuterBuildingMinTid);
    // The caps depend on the base camp's level. Where the table gives no amount, the cap is 0 and
    // `refusalOf` turns down every placement of that type.
    const amounts = getFloorValue(BuildingPto.baseCampLv, TableManager.Instance.getWholeTable(TableConfig.INFO_BUILDING_AMOUNT));
    this.maxWallNum = amounts?.building_amount[BuildingType.Wall] ?? 0;
    this.maxDefenceNum = amounts?.building_amount[BuildingType.Defence] ?? 0;
    const { walls, towers, kinds } = countPlaced(DefensePto.getDefenseData());
    this.updatePlaceCount(walls, towers, kinds);
    this.listBuilding.onRender = (cell, index) => this.renderCell(cell, index);
    this.listBuilding.onSelect = (_, index) => this.onCellTap(index);
    this.listBuilding.count = this.builidings.length;
    this.nodeEmpty.active = !this.builidings.length;
    this.infoArea.on(TouchEvent.END, this.showWhatIsLeft, this);
    this.lblTips.text = TOWER_TIP;
  }

  override onDestroy(): void {
    // Clears only its own entry: if another panel has loaded by now, `ins` is already that one.
    if (DefenceEditorLayer.ins === this) DefenceEditorLayer.ins = undefined;
  }

  /**
   * Keeps `kinds` itself, and `count` later changes it in place, so a caller must hand over an
   * object that nobody else uses.
   */
  updatePlaceCount(walls: number, towers: number, kinds: Record<number, number>): void {
    this.curWallNum = walls;
    this.curDefenceNum = towers;
    this.defenseCountsDic = kinds;
    this.showCounts();
  }

  onPlaceSuccess(isWall: boolean, tmpId: number): void {
    this.count(isWall, tmpId, 1);
    // With a cap of 5, the fifth wall clears the selection. That goes through `onCellTap` with -1,
    // whose cancel event stops the wall painting.
    if (isWall && this.curWallNum >= this.maxWallNum) this.cancelSelWall();
  }

  onPlaceRemove(isWall: boolean, tmpId: number): void {
    this.count(isWall, tmpId, -1);
  }

  /** For a building that was never fixed. */
  onPlaceCancel(isWall: boolean, tmpId: number): void {
    // A new building is counted when it is created, before it is fixed, so giving it up takes one
    // off just as a removal does.
    this.count(isWall, tmpId, -1);
  }

  onSelectUpdate(removable: boolean): void {
    allowButton(this.btnRemove, removable);
  }

  /** Save and try take turns, so that a trial is always against what is on the map. */
  onFormatEditor(): void {
    this.btnSave.node.active = true;
    this.btnTry.node.active = false;
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnSave.node);
  }

  onFormatSave(): void {
    this.btnSave.node.active = false;
    this.btnTry.node.active = true;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnReset) this.beginAnew(EventConfig.DEFENSE_FORAMT_TRY_RESET);
    else if (button === this.btnRecom) {
      awaitAnswer(button, "rpc_client_recommend_info");
      this.beginAnew(EventConfig.DEFENSE_FORAMT_USE_RECOMM);
      // The counts are those of a layout that is still to come.
      coverUntilPassed();
    } else if (button === this.btnRemove) EventManager.Instance.emit(EventConfig.DEFENSE_FORAMT_TRY_REMOVE);
    else if (button === this.btnSave) {
      // The wall brush is turned off before the layer is asked to save.
      this.cancelSelWall();
      EventManager.Instance.emit(EventConfig.DEFENSE_FORAMT_TRY_SAVE);
    } else {
      BattleManager.Instance.gotoFightSelf();
      ViewManager.Instance.closeView(ViewConfig.DEFENCE_FORMAT_EDITOR);
    }
  }

  /**
   * False when nothing is selected, since index -1 finds no building.
   */
  private get isWallSelected(): boolean {
    return this.builidings[this.listBuilding.selectedIndex]?.tmpId === WALL_ID;
  }

  private renderCell(cell: Node, index: number): void {
    const building = this.builidings[index]!;
    const item = cell.getComponent(PlaceBuilidingItem)!;
    item.onItemRender(building, this.defenseCountsDic[building.tmpId], this.curWallNum, this.maxWallNum);
    // Only the wall cell shows as selected: it stays chosen as a brush, while a tap on a tower is
    // done once the tower is on the map.
    item.setSelect(this.isWallSelected && building.tmpId === WALL_ID);
  }

  private onCellTap(index: number): void {
    const tmpId = this.builidings[index]?.tmpId;
    // Each selection first turns the wall brush off; the place event below turns it on again if
    // the wall was tapped. An index of -1 finds no building, so only the cancelling and the tower
    // tip remain.
    EventManager.Instance.emit(EventConfig.DEFENSE_FORMAT_CANCEL_WALL);
    if (tmpId) {
      playClick();
      const refusal = this.refusalOf(tmpId);
      if (refusal) {
        TipsManager.Instance.showTips(refusal);
        // Deselects without running this handler again.
        this.listBuilding.selectSilently(-1);
      } else EventManager.Instance.emit(EventConfig.DEFENSE_FORAMT_TRY_PLACE, tmpId);
    }
    this.lblTips.text = tmpId === WALL_ID ? WALL_TIP : TOWER_TIP;
    this.listBuilding.refresh();
  }

  private refusalOf(tmpId: number): string | undefined {
    // The cap shared by all towers comes first, then the building's own. With 4 of 10 towers
    // placed and a `maxAmount` of 2, a third tower of the same kind is refused by name, while
    // another kind may still go down.
    const isFull = tmpId === WALL_ID ? this.curWallNum >= this.maxWallNum : this.curDefenceNum >= this.maxDefenceNum;
    if (isFull) return "超过可放置数量";
    const { name, maxAmount = Infinity } = buildingRow(tmpId)!;
    return (this.defenseCountsDic[tmpId] ?? 0) >= maxAmount ? `超过${name}可放置数量` : undefined;
  }

  private cancelSelWall(): void {
    if (this.isWallSelected) this.listBuilding.selectedIndex = -1;
  }

  private beginAnew(command: string): void {
    // The panel is cleared before the command goes out, so that counts which the layer reports in
    // answer are not wiped afterwards.
    this.updatePlaceCount(0, 0, {});
    this.onSelectUpdate(false);
    this.cancelSelWall();
    EventManager.Instance.emit(command);
  }

  private count(isWall: boolean, tmpId: number, change: number): void {
    if (isWall) this.curWallNum += change;
    else {
      // A tower counts in the total and under its template, because `refusalOf` checks both.
      this.curDefenceNum += change;
      this.defenseCountsDic[tmpId] = (this.defenseCountsDic[tmpId] ?? 0) + change;
    }
    this.showCounts();
  }

  private showCounts(): void {
    this.lblWallLeft.text = `${this.curWallNum}/${this.maxWallNum}`;
    this.lblDefenceLeft.text = `${this.curDefenceNum}/${this.maxDefenceNum}`;
    this.listBuilding.refresh();
  }

  private showWhatIsLeft(): void {
    playClick();
    const desc = `防御塔可设置数量：${this.maxDefenceNum - this.curDefenceNum}\n城墙可设置数量：${this.maxWallNum - this.curWallNum}`;
    void ViewManager.Instance.showView(ViewConfig.BUFF_TIP, { desc, clickNode: this.infoArea, x: -150, y: 35, maxWith: 300 });
  }
}
