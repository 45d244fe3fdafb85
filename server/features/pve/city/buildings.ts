import { BASECAMP_ID } from "#battle/game_obj_const";
import { getFloorValue } from "#core/data/map_tools";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { buildingCalls, type BuildingInfo } from "#pve/city/schema";
import player from "#server/features/player/player";
import { type Boost, boostOf } from "#server/features/generals/strength";

/** Wall, camp and the six towers; every tier of their pictures is among them. */
const VETERAN_GRADES: Record<number, number> = { 1000: 48, 1001: 65, 1002: 64, 1003: 61, 1004: 12, 1005: 35, 1006: 42, 1007: 53 };

export const rowOf = (tmpId: number) => serverTable("info_building")[tmpId]!;

const propsOf = (tmpId: number, grade: number): string =>
  JSON.stringify({ hp: rowOf(tmpId).size[0] * (400 + grade * 260), attack: rowOf(tmpId).maxAmount ? 30 + grade * 22 : 0 });

/** The grades of the city's buildings. Apart from what changes them, because power reads them. */
const buildings = feature({
  name: "building",
  calls: buildingCalls,
  state: ({ isVeteran }) =>
    new Map(Object.entries(VETERAN_GRADES).map(([id, grade]) => [Number(id), { grade: isVeteran ? grade : 1, achRec: [] as number[] }])),
  handlers: {
    rpc_server_building_info: (session) => sendAll(session.player),
    rpc_server_building_one_info: (session) => sendOne(session.player, BASECAMP_ID),
    rpc_server_building_preview_next_prop({ state, send }, tmpId) {
      const building = state.get(tmpId);
      if (building) send.rpc_client_building_preview_next_prop(tmpId, propsOf(tmpId, building.grade + 1));
    },
  },
  // Their worth is in the buildings' own power.
  strengthens: (owner): Boost[] =>
    [...owner.of(buildings)]
      .filter(([tmpId]) => isOpened(owner, tmpId))
      .map(([tmpId, { grade }]) => ({ ...boostOf(getFloorValue(grade, rowOf(tmpId).cmderProps) ?? {}), force: 0 })),
  standings: { BuildingUpgradeTemplate: (owner, tmpId): number => (isOpened(owner, tmpId) ? gradeOf(owner, tmpId) : 0) },
  onEnter: (session) => sendAll(session.player),
});
export default buildings;

export const gradeOf = (owner: Player, tmpId: number): number => owner.of(buildings).get(tmpId)?.grade ?? 0;

/** How often any of the buildings has been upgraded. */
export const upgradesOf = (owner: Player): number => [...owner.of(buildings).values()].reduce((sum, { grade }) => sum + grade - 1, 0);

export const isOpened = (owner: Player, tmpId: number): boolean =>
  owner.of(buildings).has(tmpId) && gradeOf(owner, BASECAMP_ID) >= rowOf(tmpId).openCond!;

export const buildingsOf = (owner: Player): BuildingInfo[] => [...owner.of(buildings).keys()].map((tmpId) => infoOf(owner, tmpId));

export const levelNeeded = (owner: Player, tmpId: number): number => getFloorValue(gradeOf(owner, tmpId), rowOf(tmpId).upGradeCond) ?? 0;

export function canUpgrade(owner: Player, tmpId: number): boolean {
  const { maxLV = 1 } = rowOf(tmpId);
  return isOpened(owner, tmpId) && gradeOf(owner, tmpId) < maxLV && owner.of(player).info.grade >= levelNeeded(owner, tmpId);
}

function infoOf(owner: Player, tmpId: number): BuildingInfo {
  const { grade, achRec } = owner.of(buildings).get(tmpId)!;
  const upCompleteTime = isOpened(owner, tmpId) ? 0 : -1;
  return { tmpId, grade, achRec, canUpGrade: Number(canUpgrade(owner, tmpId)), upCompleteTime, extra: propsOf(tmpId, grade) };
}

export function sendOne(owner: Player, tmpId: number): void {
  owner.push(buildingCalls, "rpc_client_building_update", infoOf(owner, tmpId));
}

function sendAll(owner: Player): void {
  owner.push(buildingCalls, "rpc_client_building_info", buildingsOf(owner));
}
