import { parseObject } from "#core/data/json";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { getGMT8TodayTime } from "#core/time/time_texts";
import { ItemPto } from "#items/item_pto";
import { DUNGEON_EVENT_TYPE, eventTypeOf } from "./dungeon_const";
import type { DungeonEventData, DungeonInfo, DungeonScene } from "./schema";
import type { DungeonLayerRow } from "./tables/dungeon_events";
import type { DungeonMiscRow } from "./tables/dungeon_misc";

export const miscRow = (): DungeonMiscRow => TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_MISC, 1)!;

export const layerRow = (layer: number): DungeonLayerRow | undefined =>
  TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_LAYER, layer) ?? undefined;

export const topLayer = (): number =>
  Math.max(...Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_LAYER) ?? {}).map(Number));

/** The items of all kinds of boxes. */
export const boxIds = (): number[] =>
  Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_DUNGEON_BOX_REWARD) ?? {}).map(Number);

export const eventDataOf = ({ eventData }: DungeonScene): DungeonEventData => parseObject<DungeonEventData>(eventData) ?? {};

/** The first and the last second of today in which the dungeon can be explored. */
export function exploringHours(): [start: number, end: number] {
  const { start, end } = miscRow().playActiveTime;
  return [Math.floor(getGMT8TodayTime(...start) / 1000), Math.floor(getGMT8TodayTime(...end) / 1000)];
}

export const hasEnergy = ({ energy, layer }: DungeonScene): boolean => energy >= (layerRow(layer)?.costEnergy ?? 0);

/** The first attack is free. */
export const affordsAttack = (scene: DungeonScene): boolean => !eventDataOf(scene).hasAttack || hasEnergy(scene);

/** Whether the pending event can be dealt with; only fights keep to the hours. */
export function canResolve(scene: DungeonScene, inHours: boolean): boolean {
  const type = eventTypeOf(scene.eventIdx);
  if (type === DUNGEON_EVENT_TYPE.MONSTER) return inHours && affordsAttack(scene);
  return type === DUNGEON_EVENT_TYPE.PVP ? inHours : type in DUNGEON_EVENT_TYPE;
}

/** Whether either way to the next layer is open. */
export function canGoUp({ layer, targetEventProcess }: DungeonScene): boolean {
  const { upLayerEvent = {}, upLayerItem } = layerRow(layer) ?? {};
  const pays = !!upLayerItem && rewardsToArray(upLayerItem).every(({ id, amount }) => ItemPto.getItemCounts(id) >= amount);
  return layer < topLayer() && (pays || Object.values(upLayerEvent).some((kills) => kills <= targetEventProcess));
}

export function boxesHeld(info: DungeonInfo | undefined, boxId: number): number {
  const { silverBoxItemId, goldBoxItemId } = miscRow();
  return (boxId === silverBoxItemId ? info?.silverBoxNum : boxId === goldBoxItemId ? info?.goldBoxNum : 0) ?? 0;
}

/** Of all the monsters that guard a way up. */
export const killsNeeded = (kills: Record<number, number>): number => Object.values(kills).reduce((sum, count) => sum + count, 0);
