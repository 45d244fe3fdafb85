import { PvpPto } from "#arenas/siege/pvp_pto";
import { BASECAMP_ID, BuildingType, OuterBuildingMinTid, WALL_ID } from "#battle/game_obj_const";
import { tierOf } from "#battle/objects/buildings/building";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { StringUtils } from "#core/text/string_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitStep } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import { DefensePto } from "#pve/city/defense_pto";
import { type Bonus, bonusesAt } from "./bonuses";
import { allowedOf, isBuildingOpen, soldierFigure, statsOf } from "./entries";
import { MilitaryShowType } from "./military_const";
import type { MilitaryDetailParams } from "./military_detail_view";
import { MilitaryItem } from "./military_item";
import { MilitaryPropItem } from "./military_prop_item";
import { UnlockState } from "./schema";
import { SoldierPto } from "./soldier_pto";

const { Building, Soldier } = MilitaryShowType;

/** The ids of the rows that have a place, in that order. */
const idsBy = <Row>(rows: Readonly<Record<string, Row>> | null | undefined, placeOf: (row: Row, id: number) => number | false): number[] =>
  Object.entries(rows ?? {})
    .map(([id, row]) => ({ id: Number(id), place: placeOf(row, Number(id)) }))
    .filter(({ place }) => place !== false)
    .toSorted((a, b) => Number(a.place) - Number(b.place))
    .map(({ id }) => id);

/** The city's buildings and the player's soldiers, with what they add to the generals; it leads to the editor of the defence. */
@component("MilitaryView")
export class MilitaryView extends BaseView {
  @BindView(CommonPopupBg1) common!: CommonPopupBg1;
  @BindView() pnlContent!: Node;
  @BindView(Button) btnBuilding!: Button;
  @BindView(Button) btnSoldier!: Button;
  @BindView() buildingRed!: Node;
  @BindView() soldierRed!: Node;
  @BindView(List) buildingList!: List;
  @BindView(List) soldierList!: List;
  @BindView(List) propList!: List;

  @BindView() buildInfo!: Node;
  @BindView(SpriteExtends) iconBuilding!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblHp!: Label;
  @BindView(Label) defNum!: Label;
  @BindView(Label) wallNum!: Label;
  @BindView(Button) btnEditor!: Button;
  @BindView() tagMax!: Node;
  @BindView() levelUp!: Node;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblHave!: Label;
  @BindView(Button) btnUp!: Button;
  @BindView() baseCampRed!: Node;

  @BindView() soldierInfo!: Node;
  @BindView() noSoldierUsed!: Node;
  @BindView() hadSoldierUsed!: Node;
  @BindView(SpriteExtends) spSoldier!: SpriteExtends;
  @BindView(Label) lblSoldierName!: Label;
  @BindView(Label) lblSoldierAtk!: Label;
  @BindView(Label) lblSoldierHp!: Label;
  @BindView(Label) lblSAtkRange!: Label;
  @BindView(Label) lblSMoveSpeed!: Label;
  @BindView(Label) lblSoldierDesc!: Label;

  private showType = Building;
  /** The listed ones whose record has come. */
  private buildings: number[] = [];
  private soldiers: number[] = [];
  private baseProps: Bonus[] = [];
  private costItem = 0;
  private costItemLeft = 0;

  override onLoad(): void {
    super.onLoad();
    this.buildingList.onRender = (cell, index) => {
      const id = this.buildings[index]!;
      cell.getComponent(MilitaryItem)!.setBuildItem(buildingRow(id)!, BuildingPto.getBuildingById(id)!);
    };
    this.soldierList.onRender = (cell, index) => {
      const sid = this.soldiers[index]!;
      cell.getComponent(MilitaryItem)!.setSoldierItem(SoldierPto.getSoldierTable(sid)!, SoldierPto.getSoldierData(sid)!);
    };
    this.buildingList.onSelect = (_, index) => this.showDetails(this.buildings, index);
    this.soldierList.onSelect = (_, index) => this.showDetails(this.soldiers, index);
    this.propList.onRender = (cell, index) => {
      const { key, val } = this.baseProps[index]!;
      cell.getComponent(MilitaryPropItem)!.setPropData(key, val);
    };
    this.iconBuilding.raw = true;
    this.iconBuilding.node.on(TouchEvent.END, this.showDefenseEditor, this);
    this.iconCost.node.on(TouchEvent.END, this.itemClick, this);
    this.setRedCb(RedDotConfig.MILITARY_BUILDING, "Military", () => this.updateBuildingRed());
    this.setRedCb(RedDotConfig.MILITARY_SOLDIER, "Military", () => this.updateSoldierRed());
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.BUILDING_INFO_UPDATE, this.onBuildingUpdate, this);
    events.on(EventConfig.SOLDIER_INFO_UPDATE, this.onSoldierUpdate, this);
    events.on(EventConfig.DEFENSE_FORAMT_DATA_UPDATE, this.updateDefenseNum, this);
    events.on(EventConfig.ITEM_UPDATE, this.updateItem, this);
  }

  override start(): void {
    SoldierPto.rpc_server_soldier_item_unlock_data();
    SoldierPto.rpc_server_soldier_list();
  }

  override initView(viewInfo: ViewEntry): void {
    this.common.setTitle("军 事");
    this.common.setCloseCallBack(this.closeView, this);
    this.common.setCustomBgImage("ui/military/bg_city_00");
    this.common.changeTopLineCover(false);
    this.common.changeBottomLineCover(false);
    this.common.setContent(this.pnlContent);
    this.showTab(Building);
    super.initView(viewInfo);
  }

  override refill(): void {
    this.showTab(this.showType);
  }

  override onClickHandler(button: Button): void {
    // The tap on the building's picture does the same and sounds by itself.
    if (button !== this.btnEditor) playClick();
    EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, button.node);
    if (button === this.btnEditor) this.showDefenseEditor();
    else if (button === this.btnUp) this.upgradeCamp();
    else this.showTab(button === this.btnSoldier ? Soldier : Building);
  }

  private showTab(type: MilitaryShowType): void {
    this.showType = type;
    for (const [tab, { node }] of [this.btnBuilding, this.btnSoldier].entries()) {
      node.find("choose")!.active = tab === type;
      node.find("lblTab")!.getComponent(Label)!.color = tab === type ? "#bd4408" : "#877c74";
    }
    this.buildInfo.active = this.buildingList.node.active = type === Building;
    this.soldierInfo.active = this.soldierList.node.active = type === Soldier;
    if (type === Building) this.showBuildings();
    else this.showSoldiers();
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, (type === Building ? this.buildingList : this.soldierList).node);
  }

  private showBuildings(): void {
    const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_BUILDING);
    this.buildings = idsBy(
      rows,
      ({ order = 0 }, id) => id !== BASECAMP_ID && id < OuterBuildingMinTid && !!BuildingPto.getBuildingById(id) && order,
    );
    this.buildingList.count = this.buildings.length;
    this.showCamp();
    this.updateDefenseNum();
    const open = BuildingPto.getBuildingList().filter(isBuildingOpen);
    this.updatePropList(open.flatMap(({ tmpId, grade }) => bonusesAt(buildingRow(tmpId)?.cmderProps, grade)));
  }

  private showSoldiers(): void {
    const rows = TableManager.Instance.getWholeTable(TableConfig.INFO_CHARACTER);
    this.soldiers = idsBy(rows, ({ show, sort }, sid) => !!show && !!SoldierPto.getSoldierData(sid) && sort);
    this.soldierList.count = this.soldiers.length;
    this.showMarching();
    const unlocked = SoldierPto.soldierInfos.filter(({ unlockState }) => unlockState === UnlockState.Unlocked);
    this.updatePropList(unlocked.flatMap(({ sid, grade }) => bonusesAt(SoldierPto.getSoldierTable(sid)?.buff, grade)));
  }

  private showCamp(): void {
    const camp = BuildingPto.getBaseCampInfo();
    const row = buildingRow(BASECAMP_ID);
    const look = TableManager.Instance.getTable(TableConfig.INFO_BUILDING_RES, BASECAMP_ID);
    if (!camp || !row || !look) return;
    this.lblLv.text = camp.grade;
    this.lblHp.text = Tools.getNumberSimplify(statsOf(camp.extra).hp);
    this.iconBuilding.loadSpriteFrame(StringUtils.format(look.res, tierOf(camp.grade)), UrlConfig.BUILDING_ATLAS);
    this.tagMax.active = camp.grade >= row.maxLV!;
    this.levelUp.active = !this.tagMax.active;
    const price = BuildingPto.getMinValue(camp.grade, row.costItemNum);
    this.costItem = row.costItemId!;
    this.costItemLeft = ItemPto.getItemCounts(this.costItem);
    this.iconCost.loadSmallIcon(this.costItem);
    this.lblPrice.text = price;
    this.lblHave.text = getNumberSimplify(this.costItemLeft);
    this.lblHave.color = this.costItemLeft < price ? "#AF6045" : "#5E4D3E";
    const isAllowed = (BasicPto.playerInfo?.grade ?? 0) >= BuildingPto.getMinValue(camp.grade, row.upGradeCond);
    this.baseCampRed.active = isAllowed && this.costItemLeft >= price;
  }

  private showMarching(): void {
    const sid = this.soldiers.find((id) => id === SoldierPto.chooseSid);
    this.noSoldierUsed.active = !sid;
    this.hadSoldierUsed.active = !!sid;
    if (!sid) return;
    const row = SoldierPto.getSoldierTable(sid)!;
    const { attack, hp } = SoldierPto.getSoldierData(sid)!;
    this.spSoldier.loadSpriteFrame(soldierFigure(row));
    this.lblSoldierName.text = row.name;
    this.lblSoldierAtk.text = Tools.getNumberSimplify(attack);
    this.lblSoldierHp.text = Tools.getNumberSimplify(hp);
    this.lblSAtkRange.text = row.attackRange;
    this.lblSMoveSpeed.text = row.speed;
    this.lblSoldierDesc.text = row.desc;
  }

  private updateDefenseNum(): void {
    const placed = DefensePto.getDefenseData().filter(({ tmpId }) => tmpId > 0 && tmpId < OuterBuildingMinTid && tmpId !== BASECAMP_ID);
    const walls = placed.filter(({ tmpId }) => tmpId === WALL_ID).length;
    this.defNum.text = `${placed.length - walls}/${allowedOf(BuildingType.Defence)}`;
    this.wallNum.text = `${walls}/${allowedOf(BuildingType.Wall)}`;
  }

  /** Shows the sums of these in the rows of the tab. */
  private updatePropList(held: readonly Bonus[]): void {
    const belong = this.showType === Building ? 1 : 2;
    const keys = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_BUFF_DESC) ?? {}).flatMap(([key, row]) =>
      row.belong === belong ? [key] : [],
    );
    this.baseProps = keys.toSorted().map((key) => ({ key, val: held.reduce((sum, one) => sum + (one.key === key ? one.val : 0), 0) }));
    this.propList.count = keys.length;
  }

  private onBuildingUpdate(): void {
    if (this.showType === Building) this.showBuildings();
  }

  /** Also after another soldier has been chosen. */
  private onSoldierUpdate(): void {
    if (this.showType === Soldier) this.showSoldiers();
  }

  private updateItem(ids: readonly number[] = []): void {
    if (this.showType === Soldier) this.soldierList.refresh();
    else if (ids.includes(this.costItem)) this.showBuildings();
  }

  private updateBuildingRed(): void {
    this.buildingRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.MILITARY_BUILDING);
  }

  private updateSoldierRed(): void {
    this.soldierRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.MILITARY_SOLDIER);
  }

  private showDetails(itemIdList: number[], showIdx: number): void {
    playClick();
    const params: MilitaryDetailParams = { showType: this.showType, itemIdList, showIdx };
    void ViewManager.Instance.showView(ViewConfig.MILITARY_DETAIL_VIEW, params);
  }

  private showDefenseEditor(): void {
    playClick();
    const lock = Tools.openLock(UnLockConfig.CF);
    if (lock) return TipsManager.Instance.showTips(lock);
    void ViewManager.Instance.showView(ViewConfig.DEFENCE_FORMAT_EDITOR);
    PvpPto.defenseRed = false;
  }

  private upgradeCamp(): void {
    const price = BuildingPto.getMinValue(BuildingPto.baseCampLv, buildingRow(BASECAMP_ID)?.costItemNum);
    if (!ItemPto.checkItemEnough(this.costItem, price)) return;
    awaitStep(this.btnUp, "rpc_client_building_upgrade");
    BuildingPto.rpc_server_building_upgrade(BASECAMP_ID);
  }

  private itemClick(): void {
    playClick();
    JumpViewUtils.clickItemShowView(this.costItem, this.costItemLeft, this.iconCost.node);
  }
}
