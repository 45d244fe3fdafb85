import { BASECAMP_ID } from "#battle/game_obj_const";
import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { feature, type Player, wholeNumber } from "#server/feature";
import { sendPower } from "#server/features/generals/lineup";
import { give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { buildingCalls, type BuildingInfo } from "#pve/city/schema";
import player from "#server/features/player/player";
import { type Boost, boostOf } from "#server/features/generals/strength";
import { tell } from "#server/features/social/channels";

/** Wall, camp and the six towers; every tier of their pictures is among them. */
const VETERAN_GRADES: Record<number, number> = { 1000: 48, 1001: 65, 1002: 64, 1003: 61, 1004: 12, 1005: 35, 1006: 42, 1007: 53 };

const rowOf = (tmpId: number) => serverTable("info_building")[tmpId]!;

const propsOf = (tmpId: number, grade: number): string =>
  JSON.stringify({ hp: rowOf(tmpId).size[0] * (400 + grade * 260), attack: rowOf(tmpId).maxAmount ? 30 + grade * 22 : 0 });

/** The grades of the city's buildings, and the rewards for them. */
const buildings = feature({
  name: "building",
  calls: buildingCalls,
  state: ({ isVeteran }) =>
    new Map(Object.entries(VETERAN_GRADES).map(([id, grade]) => [Number(id), { grade: isVeteran ? grade : 1, achRec: [] as number[] }])),
  handlers: {
    rpc_server_building_info: (session) => sendAll(session.player),
    rpc_server_building_one_info: (session) => sendOne(session.player, BASECAMP_ID),
    rpc_server_building_upgrade({ player: owner, state, send }, tmpId) {
      const building = state.get(tmpId);
      const done = !!building && canUpgrade(owner, tmpId) && take(owner, costOf(tmpId, building.grade));
      if (done) setGrade(owner, tmpId, building.grade + 1);
      else if (tmpId === BASECAMP_ID && !canUpgrade(owner, tmpId)) tell(owner, `主公等级达到${levelNeeded(owner, tmpId)}级后方可升级`);
      send.rpc_client_building_upgrade(Number(done), tmpId);
    },
    rpc_server_building_preview_next_prop({ state, send }, tmpId) {
      const building = state.get(tmpId);
      if (building) send.rpc_client_building_preview_next_prop(tmpId, propsOf(tmpId, building.grade + 1));
    },
    rpc_server_building_get_achievement_reward({ player: owner, state, send }, tmpId, grade) {
      const building = state.get(tmpId);
      const reward = building && building.grade >= grade && !building.achRec.includes(grade) && rowOf(tmpId).achievement?.[grade];
      if (reward) {
        building.achRec.push(grade);
        give(owner, "building.achievement", reward);
        sendOne(owner, tmpId);
      }
      send.rpc_client_building_get_achievement_reward(tmpId, grade, reward ? 1 : 0);
    },
  },
  // Their worth is in the buildings' own power.
  strengthens: (owner): Boost[] =>
    [...owner.of(buildings)]
      .filter(([tmpId]) => isOpened(owner, tmpId))
      .map(([tmpId, { grade }]) => ({ ...boostOf(getFloorValue(grade, rowOf(tmpId).cmderProps) ?? {}), force: 0 })),
  standings: { BuildingUpgradeTemplate: (owner, tmpId): number => (isOpened(owner, tmpId) ? gradeOf(owner, tmpId) : 0) },
  commands: {
    camp: {
      list: { 中军大营升到15级: "15", 中军大营升到71级: "71" },
      run(owner, word): string | void {
        const [least, most] = [gradeOf(owner, BASECAMP_ID), rowOf(BASECAMP_ID).maxLV!];
        const grade = wholeNumber(word, least, most);
        return grade ? setGrade(owner, BASECAMP_ID, grade) : `the grade must be from ${least} to ${most}`;
      },
    },
  },
  onEnter: (session) => sendAll(session.player),
});
export default buildings;

export const gradeOf = (owner: Player, tmpId: number): number => owner.of(buildings).get(tmpId)?.grade ?? 0;

/** How often any of the buildings has been upgraded. */
export const upgradesOf = (owner: Player): number => [...owner.of(buildings).values()].reduce((sum, { grade }) => sum + grade - 1, 0);

export const isOpened = (owner: Player, tmpId: number): boolean =>
  owner.of(buildings).has(tmpId) && gradeOf(owner, BASECAMP_ID) >= rowOf(tmpId).openCond!;

export const buildingsOf = (owner: Player): BuildingInfo[] => [...owner.of(buildings).keys()].map((tmpId) => infoOf(owner, tmpId));

const costOf = (tmpId: number, grade: number): RewardMap => ({
  [rowOf(tmpId).costItemId!]: getFloorValue(grade, rowOf(tmpId).costItemNum)!,
});

const levelNeeded = (owner: Player, tmpId: number): number => getFloorValue(gradeOf(owner, tmpId), rowOf(tmpId).upGradeCond) ?? 0;

function canUpgrade(owner: Player, tmpId: number): boolean {
  const { maxLV = 1 } = rowOf(tmpId);
  return isOpened(owner, tmpId) && gradeOf(owner, tmpId) < maxLV && owner.of(player).info.grade >= levelNeeded(owner, tmpId);
}

function infoOf(owner: Player, tmpId: number): BuildingInfo {
  const { grade, achRec } = owner.of(buildings).get(tmpId)!;
  const upCompleteTime = isOpened(owner, tmpId) ? 0 : -1;
  return { tmpId, grade, achRec, canUpGrade: Number(canUpgrade(owner, tmpId)), upCompleteTime, extra: propsOf(tmpId, grade) };
}

function setGrade(owner: Player, tmpId: number, grade: number): void {
  owner.of(buildings).get(tmpId)!.grade = grade;
  sendOne(owner, tmpId);
  sendPower(owner);
  followStanding(owner);
}

function sendOne(owner: Player, tmpId: number): void {
  owner.push(buildingCalls, "rpc_client_building_update", infoOf(owner, tmpId));
}

function sendAll(owner: Player): void {
  owner.push(buildingCalls, "rpc_client_building_info", buildingsOf(owner));
}
