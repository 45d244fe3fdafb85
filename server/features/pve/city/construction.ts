import { BASECAMP_ID } from "#battle/game_obj_const";
import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { buildingCalls } from "#pve/city/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { sendPower } from "#server/features/generals/lineup";
import { give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { tell } from "#server/features/social/tell";
import buildings, { canUpgrade, gradeOf, levelNeeded, rowOf, sendOne } from "./buildings";

const costOf = (tmpId: number, grade: number): RewardMap => ({
  [rowOf(tmpId).costItemId!]: getFloorValue(grade, rowOf(tmpId).costItemNum)!,
});

function setGrade(owner: Player, tmpId: number, grade: number): void {
  owner.of(buildings).get(tmpId)!.grade = grade;
  sendOne(owner, tmpId);
  sendPower(owner);
  followStanding(owner);
}

/** Upgrading the city's buildings, and the rewards for their grades. */
export default feature({
  name: "construction",
  calls: buildingCalls,
  handlers: {
    rpc_server_building_upgrade({ player: owner, send }, tmpId) {
      const building = owner.of(buildings).get(tmpId);
      const done = !!building && canUpgrade(owner, tmpId) && take(owner, costOf(tmpId, building.grade));
      if (done) setGrade(owner, tmpId, building.grade + 1);
      else if (tmpId === BASECAMP_ID && !canUpgrade(owner, tmpId)) tell(owner, `主公等级达到${levelNeeded(owner, tmpId)}级后方可升级`);
      send.rpc_client_building_upgrade(Number(done), tmpId);
    },
    rpc_server_building_get_achievement_reward({ player: owner, send }, tmpId, grade) {
      const building = owner.of(buildings).get(tmpId);
      const reward = building && building.grade >= grade && !building.achRec.includes(grade) && rowOf(tmpId).achievement?.[grade];
      if (reward) {
        building.achRec.push(grade);
        give(owner, "building.achievement", reward);
        sendOne(owner, tmpId);
      }
      send.rpc_client_building_get_achievement_reward(tmpId, grade, reward ? 1 : 0);
    },
  },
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
});
