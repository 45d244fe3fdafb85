import { BASECAMP_ID, WALL_ID, OuterBuildingMinTid } from "#battle/game_obj_const";
import { getFloorValue } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { SoldierPto } from "#treasures/military/soldier_pto";
import type { buildingCalls, BuildingInfo } from "./schema";
import type { BuildingRow } from "./tables/building";

type Calls = typeof buildingCalls;

export { BASECAMP_ID, WALL_ID };

export const buildingRow = (tmpId: number): BuildingRow | undefined => TableManager.Instance.getTable(TableConfig.INFO_BUILDING, tmpId);

/** The base camp always stands, also while the player's level is too low to upgrade it. */
const isOpened = ({ tmpId, grade, canUpGrade }: BuildingInfo): boolean => tmpId === BASECAMP_ID || grade > 1 || !!canUpGrade;

/** The eight buildings of the player's city; every placed copy of one has its grade. */
export class BuildingPto {
  /** By template, in the server's order. */
  static readonly buidingMap = new Map<number, BuildingInfo>();
  private static _costId?: number;
  private static initEvent = false;

  @c2s("question") static rpc_server_building_info: Send<Calls, "rpc_server_building_info">;
  @c2s("question") static rpc_server_building_one_info: Send<Calls, "rpc_server_building_one_info">;
  @c2s() static rpc_server_building_upgrade: Send<Calls, "rpc_server_building_upgrade">;
  @c2s("question") static rpc_server_building_preview_next_prop: Send<Calls, "rpc_server_building_preview_next_prop">;
  @c2s() static rpc_server_building_get_achievement_reward: Send<Calls, "rpc_server_building_get_achievement_reward">;

  @s2c<Calls>()
  static rpc_client_building_info(buildings: BuildingInfo[]): void {
    this.buidingMap.clear();
    for (const building of buildings) if (buildingRow(building.tmpId)) this.buidingMap.set(building.tmpId, building);
    this.updateRed();
    EventManager.Instance.emit(EventConfig.BUILDING_INFO_UPDATE);
    if (this.initEvent) return;
    this.initEvent = true;
    this._costId = buildingRow(BASECAMP_ID)?.costItemId;
    if (Tools.openLock(UnLockConfig.JS)) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    else this.listen();
  }

  @s2c<Calls>()
  static rpc_client_building_update(building: BuildingInfo): void {
    if (!buildingRow(building.tmpId)) return;
    this.buidingMap.set(building.tmpId, building);
    if (building.tmpId === BASECAMP_ID) this.openBuildings(building.grade);
    EventManager.Instance.emit(EventConfig.BUILDING_INFO_UPDATE, building.tmpId);
    EventManager.Instance.emit(EventConfig.BUILDING_UPGRADE, building.tmpId);
    this.updateRed();
  }

  @s2c<Calls>()
  static rpc_client_building_upgrade(result: number, tmpId: number): void {
    EventManager.Instance.emit(EventConfig.BUILDING_UPGRADE_RESULT, tmpId, result);
  }

  @s2c<Calls>()
  static rpc_client_building_preview_next_prop(tmpId: number, props: string): void {
    EventManager.Instance.emit(EventConfig.BUILDING_PROP_PREVIEW, tmpId, props);
  }

  @s2c<Calls>()
  static rpc_client_building_get_achievement_reward(tmpId: number, grade: number, result: number): void {
    EventManager.Instance.emit(EventConfig.BUILDING_GET_ARCHIVE_REWARD, tmpId, grade, result);
  }

  /** The city's level; 0 until the server has said. */
  static get baseCampLv(): number {
    return this.getBaseCampInfo()?.grade ?? 0;
  }

  static getBuildingList(onlyOpened = false): BuildingInfo[] {
    return [...this.buidingMap.values()].filter((building) => !onlyOpened || isOpened(building));
  }

  static getBuildingById(tmpId: number): BuildingInfo | undefined {
    return this.buidingMap.get(tmpId);
  }

  static getBaseCampInfo(): BuildingInfo | undefined {
    return this.getBuildingById(BASECAMP_ID);
  }

  /** The number that holds at a grade in a table keyed by grades, else 0. */
  static getMinValue(grade: number, byGrade?: Record<number, unknown>): number {
    const value = getFloorValue(grade, byGrade);
    return typeof value === "number" ? value : 0;
  }

  /** Can it be upgraded now, or has it a reward waiting? For the base camp it also notes in the record whether the player's level allows it. */
  static checkBuildingRed(row: BuildingRow, building: BuildingInfo): boolean {
    if (building.tmpId === BASECAMP_ID) {
      building.canUpGrade = Number((BasicPto.playerInfo?.grade ?? 0) >= this.getMinValue(building.grade, row.upGradeCond));
      if (!building.canUpGrade) return false;
    } else if (!isOpened(building)) return false;
    const enough = ItemPto.checkItemEnough(row.costItemId!, this.getMinValue(building.grade, row.costItemNum), false);
    return (!!building.canUpGrade && enough) || this.checkBuildingArchive(row, building);
  }

  /** Has it reached a grade whose reward is not claimed? */
  static checkBuildingArchive({ achievement = {} }: BuildingRow, { grade, achRec }: BuildingInfo): boolean {
    return Object.keys(achievement)
      .map(Number)
      .some((threshold) => grade >= threshold && !achRec.includes(threshold));
  }

  private static openBuildings(campGrade: number): void {
    for (const building of this.buidingMap.values()) {
      if (isOpened(building) || campGrade < (buildingRow(building.tmpId)?.openCond ?? Infinity)) continue;
      building.canUpGrade = 1;
      EventManager.Instance.emit(EventConfig.BUILDING_INFO_UPDATE, building.tmpId);
    }
  }

  private static onFuncOpen(code: string): void {
    if (code !== UnLockConfig.JS) return;
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    this.listen();
  }

  private static listen(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItemUpdate, this);
    EventManager.Instance.on(EventConfig.PLAYER_GRADE_UP, this.updateRed, this);
    SoldierPto.doInitEvents();
  }

  private static onItemUpdate(ids?: number[]): void {
    if (ids?.includes(this._costId!)) this.updateRed();
  }

  /** Asks every building, so that the base camp's record is always brought up to date. */
  private static updateRed(): void {
    if (Tools.openLock(UnLockConfig.JS)) return;
    const red = this.getBuildingList().filter((building) => {
      const row = building.tmpId < OuterBuildingMinTid && buildingRow(building.tmpId);
      return row && this.checkBuildingRed(row, building);
    });
    setDot(RedDotConfig.MILITARY_BUILDING, red.length > 0);
  }
}

provideMissions({
  trackers: {
    BuildingUpgradeTemplate: follows(EventConfig.BUILDING_INFO_UPDATE, (mission) => {
      const building = BuildingPto.getBuildingById(mission.getKey());
      if (!building) return undefined;
      const isUnbuilt = building.grade === 1 && building.canUpGrade === 0 && building.upCompleteTime === -1;
      return isUnbuilt ? 0 : building.grade;
    }),
  },
});
