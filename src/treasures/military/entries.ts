/** What the military screens ask of buildings and soldiers alike, and how they picture them. */
import { type BuildingType, WALL_ID } from "#battle/game_obj_const";
import { tierOf } from "#battle/objects/buildings/building";
import { UrlConfig } from "#core/catalogues/url_config";
import { parseObject } from "#core/data/json";
import { getFloorValue } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { StringUtils } from "#core/text/string_utils";
import { BuildingPto, buildingRow } from "#pve/city/building_pto";
import type { BuildingInfo } from "#pve/city/schema";
import type { CharacterRow } from "./tables/character";

export const isBuildingOpen = ({ grade, canUpGrade }: BuildingInfo): boolean => grade > 1 || !!canUpGrade;

export const buildingLockText = (tmpId: number): string => `中军大营${buildingRow(tmpId)?.openCond}级解锁`;

/** The attributes in a building's record, or in a preview. */
export const statsOf = (json?: string): { hp: number; attack: number } => ({ hp: 0, attack: 0, ...parseObject(json) });

/** How many of a kind the base camp allows in a defence. */
export function allowedOf(type: BuildingType): number {
  const defenseCountMap = TableManager.Instance.getWholeTable(TableConfig.INFO_BUILDING_AMOUNT);
  return getFloorValue(BuildingPto.baseCampLv, defenseCountMap)?.building_amount[type] ?? 0;
}

/** The shrine of this tower stands above its base. */
const RAISED = 1007;

export interface EntryPicture {
  spBase: SpriteExtends;
  spItem: SpriteExtends;
}

export function showBuildingPicture({ spBase, spItem }: EntryPicture, tmpId: number, grade: number, lift: number): void {
  const look = TableManager.Instance.getTable(TableConfig.INFO_BUILDING_RES, tmpId);
  const tier = tierOf(grade);
  // A single piece of wall would tell little.
  const frame = tmpId === WALL_ID ? `img_wall_sample${tier}` : StringUtils.format(look?.res, tier);
  spBase.raw = spItem.raw = true;
  spBase.node.active = !!look?.isShowBase;
  if (look?.isShowBase) spBase.loadSpriteFrame(StringUtils.format(look.basic, tier), UrlConfig.BUILDING_ATLAS);
  spItem.loadSpriteFrame(frame, UrlConfig.BUILDING_ATLAS);
  spItem.node.y = spBase.node.y + (tmpId === RAISED ? lift : 0);
  spItem.node.scale = spBase.node.scaleX;
}

export function showSoldierHead({ spBase, spItem }: EntryPicture, { head }: CharacterRow): void {
  spBase.node.active = false;
  spItem.loadSpriteFrame(`${UrlConfig.SOLDIER_HEAD_PATH_PREFIX}/${StringUtils.format(head, 1)}`);
}

export const soldierFigure = ({ body }: CharacterRow): string => `${UrlConfig.SOLDIER_HEAD_PATH_PREFIX}/${body}`;
