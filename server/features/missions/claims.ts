import { getFloorValue } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { Mission_Type, MissionConst } from "#missions/mission_const";
import { missionCalls, type MissionRecord } from "#missions/schema";
import { feature, type Player } from "#server/feature";
import { horsesOf } from "#server/features/horses/stable";
import { add, give, together } from "#server/features/items/items";
import { LeftBy, mailLeftovers } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import chests, { addScore, sendScores } from "./chests";
import missions, { followStanding, followValues, sendAll } from "./missions";
import { isReached, rowOf } from "./rules";

const { STATE_PROGRESS: PROGRESS, STATE_COMPLETED: COMPLETED } = MissionConst;
const { MAIN_TASK, WEEK_TASK } = Mission_Type;
/** Missions that begin anew each day. */
const DAILY = [
  Mission_Type.DAILY_TASK,
  Mission_Type.LEGION_TASK,
  Mission_Type.GUY_HUNT_ACTIVE_TASK,
  Mission_Type.TREA_HUNT_ACTIVE_TASK,
  Mission_Type.WAR_SIMULATE_ACTIVE_TASK,
  Mission_Type.ACT_TALENT_TASK,
  Mission_Type.ACT_HORSE_TASK,
  Mission_Type.PJZJ_TASK,
  Mission_Type.BHHM_MISSIPN,
];

/** Tasks for who has a horse: whoever came to the first one before there were any may have none. */
const FOR_RIDERS = ["HorseApplyTemplate", "HorseUpgradeTemplate", "HorseOnhookTemplate", "HorseHookRewardTemplate"];

/** Nobody waits for days at a task whose feature opens on a later one. */
function isTooEarly(owner: Player): boolean {
  const id = serverTable("info_main_mission_config")[owner.of(missions).mainIndex]?.mid;
  const { feature: code = "", template = "" } = id ? rowOf(id) : {};
  return (!!code && !isUnlocked(owner, code)) || (FOR_RIDERS.includes(template) && !horsesOf(owner).length);
}

const isClaimable = (record?: MissionRecord): record is MissionRecord => record?.state === PROGRESS && isReached(record);

/** Marks a mission as claimed, and answers with its reward. */
function finish(owner: Player, record: MissionRecord): RewardMap {
  const { type, reward, power } = rowOf(record.id);
  const { claimed } = owner.of(missions);
  record.state = COMPLETED;
  claimed.set(type, (claimed.get(type) ?? 0) + 1);
  if (power) addScore(owner, type, power);
  return reward;
}

/** Opens the chests of a type that the score has reached, all or some of them; answers with what each holds. */
function openChests(owner: Player, type: number, wanted?: readonly number[]): RewardMap[] {
  const score = owner.of(chests).get(type);
  if (!score) return [];
  const contents = getFloorValue(score.grade, serverTable("info_mission_misc")[type]?.target_reward) ?? {};
  const opened = Object.keys(contents)
    .map(Number)
    .filter((at) => at <= score.value && !score.took.includes(at) && (wanted?.includes(at) ?? true));
  score.took.push(...opened);
  return opened.map((at) => contents[at]!);
}

/** Claims all that is done of a type, with its chests, and answers with the sum: for missions that are about to end. */
export function takeDone(owner: Player, type: number): RewardMap {
  const done = [...owner.of(missions).records.values()].filter((record) => rowOf(record.id).type === type && isClaimable(record));
  const rewards = done.map((record) => finish(owner, record));
  // The week's missions count those of the day, also when their reward comes by mail.
  if (done.length) followValues(owner);
  return together([...rewards, ...openChests(owner, type)]);
}

/** What missions and their chests pay. */
export default feature({
  name: "mission_claims",
  calls: missionCalls,
  // Before the features that begin their missions anew.
  order: 80,
  newDay: (_, owner): void =>
    mailLeftovers(
      owner,
      [LeftBy.ROUTINE, "日常任务"],
      DAILY.map((type) => takeDone(owner, type)),
    ),
  newWeek: (_, owner): void => mailLeftovers(owner, [LeftBy.ROUTINE, "周常任务"], [takeDone(owner, WEEK_TASK)]),
  handlers: {
    rpc_server_mission_complete({ player: owner, send }, ids) {
      const state = owner.of(missions);
      const done = [...new Set(ids)].filter((id) => isClaimable(state.records.get(id)));
      // What one tap claims is shown together.
      const rewards = {};
      for (const id of done) {
        const { type } = rowOf(id);
        const reward = finish(owner, state.records.get(id)!);
        if (type !== MAIN_TASK) {
          add(rewards, reward);
          continue;
        }
        give(owner, "mission.mainComplete", reward);
        state.records.delete(id);
        do state.mainIndex++;
        while (isTooEarly(owner));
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
      const opened = openChests(owner, type, thresholds);
      if (opened.length) give(owner, "mission.activeReward", together(opened));
      sendScores(owner);
    },
  },
});
