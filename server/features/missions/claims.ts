import { getFloorValue } from "#core/data/map_tools";
import { Mission_Type, MissionConst } from "#missions/mission_const";
import { missionCalls } from "#missions/schema";
import { feature, type Player } from "#server/feature";
import { horsesOf } from "#server/features/horses/stable";
import { add, give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import chests, { addScore, sendScores } from "./chests";
import missions, { followStanding, sendAll } from "./missions";
import { isReached, rowOf } from "./rules";

const { STATE_PROGRESS: PROGRESS, STATE_COMPLETED: COMPLETED } = MissionConst;
const { MAIN_TASK } = Mission_Type;

/** Tasks for who has a horse: whoever came to the first one before there were any may have none. */
const FOR_RIDERS = ["HorseApplyTemplate", "HorseUpgradeTemplate", "HorseOnhookTemplate", "HorseHookRewardTemplate"];

/** Nobody waits for days at a task whose feature opens on a later one. */
function isTooEarly(owner: Player): boolean {
  const id = serverTable("info_main_mission_config")[owner.of(missions).mainIndex]?.mid;
  const { feature: code = "", template = "" } = id ? rowOf(id) : {};
  return (!!code && !isUnlocked(owner, code)) || (FOR_RIDERS.includes(template) && !horsesOf(owner).length);
}

/** What missions and their chests pay. */
export default feature({
  name: "mission_claims",
  calls: missionCalls,
  handlers: {
    rpc_server_mission_complete({ player: owner, send }, ids) {
      const state = owner.of(missions);
      const done = [...new Set(ids)].filter((id) => {
        const record = state.records.get(id);
        return record?.state === PROGRESS && isReached(record);
      });
      // What one tap claims is shown together.
      const rewards = {};
      for (const id of done) {
        const { type, reward, power } = rowOf(id);
        if (type === MAIN_TASK) give(owner, "mission.mainComplete", reward);
        else add(rewards, reward);
        state.claimed.set(type, (state.claimed.get(type) ?? 0) + 1);
        if (power) addScore(owner, type, power);
        if (type === MAIN_TASK) {
          state.records.delete(id);
          do state.mainIndex++;
          while (isTooEarly(owner));
        } else state.records.get(id)!.state = COMPLETED;
      }
      if (Object.keys(rewards).length) give(owner, "mission.complete", rewards);
      send.rpc_client_mission_complete(
        done,
        ids.filter((id) => !done.includes(id)),
      );
      if (!done.length) return;
      followStanding(owner);
      sendAll(owner);
    },
    rpc_server_mission_active_reward({ player: owner }, type, thresholds) {
      const score = owner.of(chests).get(type);
      if (!score) return sendScores(owner);
      const contents = getFloorValue(score.grade, serverTable("info_mission_misc")[type]?.target_reward) ?? {};
      const opened = [...new Set(thresholds)].filter((at) => contents[at] && at <= score.value && !score.took.includes(at));
      const rewards = {};
      for (const at of opened) add(rewards, contents[at]!);
      score.took.push(...opened);
      if (opened.length) give(owner, "mission.activeReward", rewards);
      sendScores(owner);
    },
  },
});
