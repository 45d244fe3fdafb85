import { WALL_ID } from "#battle/game_obj_const";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewManager } from "#core/views/view_manager";
import type { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { host } from "#host/host";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer, awaitStep } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import type { BuildingInfo } from "#pve/city/schema";
import { bonusesAt } from "./bonuses";
import { DetailSheet } from "./detail_sheet";
import { isBuildingOpen, statsOf } from "./entries";
import { type MilitaryEntry, MilitaryShowType } from "./military_const";
import { type SoldierRecord, type SoldierUpgradePreview, UnlockState } from "./schema";
import { SoldierPto, trainingItems } from "./soldier_pto";
import { SoldierUpgradeItem } from "./soldier_upgrade_item";

export interface MilitaryDetailParams {
  showType: MilitaryShowType;
  /** The buildings or soldiers through which the arrows step. */
  itemIdList: readonly number[];
  showIdx: number;
}

const batchKey = (): string => `military_batch_upgrade_${BasicPto.playerInfo?.uid}`;

/** One building with its upgrade, or one kind of soldier with its unlocking, training and choice. */
@component("MilitaryDetailView")
export class MilitaryDetailView extends DetailSheet {
  private showType = MilitaryShowType.Building;
  private itemIdList: readonly number[] = [];
  private showIdx = 0;
  private upgradeItems: number[] = [];
  private muiltyUpgrade = false;
  private muiltyNum = 1;
  /** The server has confirmed these, whether or not their new record has come. */
  private readonly unlocked = new Set<number>();
  /** What the window was last drawn from. */
  private drawn = "";

  private get shownId(): number {
    return this.itemIdList[this.showIdx]!;
  }

  private get building(): BuildingInfo | undefined {
    return this.showType === MilitaryShowType.Building ? BuildingPto.getBuildingById(this.shownId) : undefined;
  }

  private get soldier(): SoldierRecord | undefined {
    const record = this.showType === MilitaryShowType.Soldier && SoldierPto.getSoldierData(this.shownId);
    if (!record) return undefined;
    return this.unlocked.has(record.sid) ? { ...record, unlockState: UnlockState.Unlocked } : record;
  }

  private get content(): string {
    return JSON.stringify(this.building ?? this.soldier ?? null);
  }

  private get chosenItem(): number | undefined {
    return this.upgradeItems[this.upgradeItemList.selectedIndex];
  }

  override onLoad(): void {
    super.onLoad();
    this.upgradeItemList.onRender = this._onItemRender.bind(this);
    this.upgradeItemList.onSelect = this._onItemClick.bind(this);
    this.iconCost.node.on(TouchEvent.END, this.itemClick, this);
    this.iconCheck.active = this.muiltyUpgrade = host().storage.get(batchKey()) === "1";
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.BUILDING_PROP_PREVIEW, this.showBuildUpgradePreview, this);
    events.on(EventConfig.BUILDING_UPGRADE_RESULT, this.onUpgrade, this);
    events.on(EventConfig.SOLDIER_UPGRADE_PREVIEW, this.showSoldierUpgradePreview, this);
    events.on(EventConfig.SOLDIER_UPGRADE_RESULT, this.onUpgrade, this);
    events.on(EventConfig.SOLDIER_UNLOCK_RESULT, this.onSoldierUnlock, this);
    events.on(EventConfig.SOLDIER_SELECT_MISSION, this.onSoldierSelect, this);
    events.on(EventConfig.BUILDING_GET_ARCHIVE_REWARD, this.checkArchiveRed, this);
    events.on(EventConfig.SOLDIER_GET_ARCHIVE_REWARD, this.checkArchiveRed, this);
    events.on(EventConfig.BUILDING_INFO_UPDATE, this.onRecords, this);
    events.on(EventConfig.SOLDIER_INFO_UPDATE, this.onRecords, this);
    events.on(EventConfig.SOLDIER_PROGRESS_UPDATE, this.onRecords, this);
    events.on(EventConfig.ITEM_UPDATE, this.showOwned, this);
  }

  override initView(viewInfo: ViewEntry, params: MilitaryDetailParams): void {
    super.initView(viewInfo, params);
    ({ showType: this.showType, itemIdList: this.itemIdList, showIdx: this.showIdx } = params);
    const isSoldier = this.showType === MilitaryShowType.Soldier;
    this.buildingNode.active = !isSoldier;
    this.soldierNode.active = isSoldier;
    this.upgradeItems = isSoldier ? trainingItems() : [];
    this.upgradeItemList.count = this.upgradeItems.length;
    this.upgradeItemList.selectSilently(0);
    this.muiltyNum = TableManager.Instance.getTable(TableConfig.INFO_SOLDIER_MISC, 1)?.batchExpNum ?? 1;
    this.common.setCloseCallBack(this.closeView, this);
    this.common.setContent(this.pnlContent);
    this.showEntry();
  }

  override refill(): void {
    this.showEntry();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnPre) this.step(-1);
    else if (button === this.btnNext) this.step(1);
    else if (button === this.btnArchive) this.openList(ViewConfig.MILITARY_ARCHIVE_VIEW);
    else if (button === this.btnAddTips) this.openList(ViewConfig.MILITARY_ADDITION_LIST);
    else if (button === this.btnMultiCheck) this.flipBatch();
    else if (button === this.btnUnlock) {
      awaitAnswer(button, "rpc_client_soldier_item_unlock");
      SoldierPto.rpc_server_soldier_item_unlock(this.shownId);
    } else if (button === this.btnActive) {
      awaitAnswer(button, "rpc_client_soldier_select");
      SoldierPto.rpc_server_soldier_select(this.shownId);
    } else if (this.building) this.upgrade(this.building);
    else this.train();
  }

  private showEntry(): void {
    const { building, soldier } = this;
    this.drawn = this.content;
    if (building) this.showBuilding(building);
    if (soldier) this.showSoldier(soldier);
    this.checkArchiveRed();
  }

  /** Draws what a record has changed, whether it comes before or after the answer. What a locked entry waits for comes apart. */
  private onRecords(id = this.shownId): void {
    const wasLocked = this.lockNode.active;
    if (id !== this.shownId) return;
    // Who marches stands in no record either.
    if (!wasLocked && this.content === this.drawn) return this.onSoldierSelect(SoldierPto.chooseSid);
    if (wasLocked && this.soldier?.unlockState === UnlockState.Unlocked) {
      this.upgradeItemList.selectSilently(0);
      // The items come to lie where the button was.
      tapGuard.targetChanged();
    }
    this.showEntry();
  }

  private showBuilding(building: BuildingInfo): void {
    this.drawBuilding(building);
    if (this.canRise) BuildingPto.rpc_server_building_preview_next_prop(building.tmpId);
  }

  private showSoldier(soldier: SoldierRecord): void {
    this.drawSoldier(soldier);
    this.preViewSoldierUpgrade();
  }

  /** The drawn entry is unlocked and below its highest level. */
  private get canRise(): boolean {
    return this.unlockNode.active && !this.tagMax.active;
  }

  private showOwned(): void {
    if (this.building) this.drawCost(this.building);
    else this.upgradeItemList.refresh();
  }

  private showBuildUpgradePreview(id: number, json: string): void {
    if (id !== this.building?.tmpId || !this.canRise) return;
    const { hp, attack } = statsOf(json);
    this.drawNext(this.hpLevelUp, hp);
    if (id !== WALL_ID) this.drawNext(this.atkLevelUp, attack);
  }

  private preViewSoldierUpgrade(): void {
    const item = this.chosenItem;
    if (item && this.canRise) SoldierPto.rpc_server_soldier_upgrade_preview(this.shownId, item, this.muiltyUpgrade ? this.muiltyNum : 1);
  }

  private showSoldierUpgradePreview({ oldLevel, newLevel, oldAttack, newAttack, oldHp, newHp }: SoldierUpgradePreview): void {
    const { soldier } = this;
    // The answer names no soldier: one for another is known by the values that it starts from.
    if (!this.canRise || soldier?.grade !== oldLevel || soldier.attack !== oldAttack || soldier.hp !== oldHp) return;
    const ladder = SoldierPto.getSoldierTable(soldier.sid)?.buff;
    this.drawNext(this.atkLevelUp, newAttack === oldAttack ? undefined : newAttack);
    this.drawNext(this.hpLevelUp, newHp === oldHp ? undefined : newHp);
    this.drawBonus(bonusesAt(ladder, oldLevel)[0], bonusesAt(ladder, newLevel)[0]);
  }

  /** Of a building or a soldier. Whatever is shown now is drawn from its own record. */
  private onUpgrade(_id: number, result: number): void {
    if (result > 0) this.onRecords();
  }

  private onSoldierUnlock(sid: number, result: number): void {
    if (!result) return;
    this.unlocked.add(sid);
    this.onRecords(sid);
  }

  private onSoldierSelect(chosen?: number): void {
    const { soldier } = this;
    if (soldier) this.offer(this.btnActive, soldier.unlockState === UnlockState.Unlocked && soldier.sid !== chosen);
  }

  private checkArchiveRed(): void {
    const { building, soldier } = this;
    const isDue = building
      ? BuildingPto.checkBuildingArchive(buildingRow(building.tmpId)!, building)
      : !!soldier && SoldierPto.checkSoldierArchive(soldier);
    this.archiveRed.active = this.unlockNode.active && isDue;
  }

  private _onItemRender(cell: Node, index: number): void {
    const id = this.upgradeItems[index]!;
    cell.getComponent(SoldierUpgradeItem)!.updateData(id, ItemPto.getItemCounts(id));
  }

  private _onItemClick(cell: Node | null, index: number, previous: number | undefined): void {
    if (index === previous) return cell?.getComponent(SoldierUpgradeItem)!.onClick();
    playClick();
    this.preViewSoldierUpgrade();
  }

  private step(by: number): void {
    this.showIdx = (this.showIdx + by + this.itemIdList.length) % this.itemIdList.length;
    this.viewParams = { showType: this.showType, itemIdList: this.itemIdList, showIdx: this.showIdx };
    this.showEntry();
  }

  private flipBatch(): void {
    this.iconCheck.active = this.muiltyUpgrade = !this.muiltyUpgrade;
    this.preViewSoldierUpgrade();
    host().storage.set(batchKey(), this.muiltyUpgrade ? "1" : "0");
  }

  private upgrade({ tmpId, grade }: BuildingInfo): void {
    if (!ItemPto.checkItemEnough(this.costItem, BuildingPto.getMinValue(grade, buildingRow(tmpId)?.costItemNum))) return;
    awaitStep(this.btnLevelUp, "rpc_client_building_upgrade");
    BuildingPto.rpc_server_building_upgrade(tmpId);
  }

  private train(): void {
    const item = this.chosenItem;
    if (!item) return;
    const count = this.muiltyUpgrade ? Math.max(1, Math.min(this.muiltyNum, ItemPto.getItemCounts(item))) : 1;
    if (!ItemPto.checkItemEnough(item, count)) return;
    awaitStep(this.btnLevelUp, "rpc_client_soldier_upgrade");
    SoldierPto.rpc_server_soldier_upgrade(this.shownId, item, count);
  }

  private openList(view: ViewEntry): void {
    const { building, soldier } = this;
    const isOpen = building ? isBuildingOpen(building) : soldier?.unlockState === UnlockState.Unlocked;
    const entry: MilitaryEntry = { showType: this.showType, id: this.shownId, grade: isOpen ? (building ?? soldier)!.grade : 0 };
    void ViewManager.Instance.showView(view, entry);
  }

  private itemClick(): void {
    playClick();
    JumpViewUtils.clickItemShowView(this.costItem, this.costItemLeft, this.iconCost.node);
  }
}
