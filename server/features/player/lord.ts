import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { MissionConst } from "#missions/mission_const";
import type { MissionRecord } from "#missions/schema";
import { forceCalls } from "#player/power/schema";
import { lordCalls } from "#player/lord/schema";
import { announceLevel } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import lineup, { sendPower } from "#server/features/generals/lineup";
import { type Boost, boostOf } from "#server/features/generals/strength";
import missions, { addMissions, followStanding, sendMissions, targetOf } from "#server/features/missions/missions";
import player, { change } from "./player";

/** Gives the tasks of the present rank; a veteran's begin partly done. */
function addTasks(owner: Player): MissionRecord[] {
  const tasks = serverTable("info_zhugong_lv")[owner.of(lord).lv]!.missions;
  return addMissions(owner, tasks, (id) => (owner.isVeteran ? Math.floor((targetOf(id) * 2) / 3) : 0));
}

/** The player's level, and the rank as a lord that caps it, with its three tasks. */
const lord = feature({
  name: "lord",
  calls: [lordCalls, forceCalls],
  state: (owner) => ({ lv: rankOf(owner.of(player).info.grade) }),
  handlers: {
    rpc_server_lord_upgrade(session) {
      const { player: owner, state, send } = session;
      const ranks = serverTable("info_zhugong_lv");
      const { maxLv, missions: tasks } = ranks[state.lv]!;
      const { grade, exp } = owner.of(player).info;
      const isFull = grade >= maxLv && exp >= (serverTable("info_player_lv")[grade]?.exp ?? Number.POSITIVE_INFINITY);
      const areDone = tasks.every((id) => owner.of(missions).records.get(id)?.state === MissionConst.STATE_COMPLETED);
      const next = ranks[state.lv + 1];
      if (!next || !isFull || !areDone) return send.rpc_client_lord_upgrade(0);
      const before = owner.of(lineup).team.map(({ force }) => getInt64(force));
      state.lv++;
      sendMissions(owner, addTasks(owner));
      send.rpc_client_lord_upgrade(1);
      send.rpc_client_lord_info(state);
      gainMerit(owner, 0);
      sendPower(owner);
      send.rpc_client_gen_force_change(
        owner.of(lineup).team.map(({ force }, i) => ({ deltaForce: int64ToNumArr(Math.max(0, getInt64(force) - before[i]!)) })),
      );
    },
  },
  standings: { LordLvTemplate: (owner): number => owner.of(lord).lv },
  strengthens: (owner): Boost[] => [boostOf(serverTable("info_zhugong_lv")[owner.of(lord).lv]!.buffs)],
  commands: {
    level: {
      list: Object.fromEntries([14, 30, 60, 100, 150].map((grade) => [`等级设为 ${grade}`, `${grade}`])),
      run(owner, word): string | void {
        const most = Math.max(...Object.values(serverTable("info_zhugong_lv")).map(({ maxLv }) => maxLv));
        const grade = wholeNumber(word, 1, most);
        return grade ? setLevel(owner, grade) : `the level must be from 1 to ${most}`;
      },
    },
  },
  onEnter({ player: owner, state, send }) {
    const [strength, , forging] = serverTable("info_zhugong_lv")[state.lv]!.missions as [string, string, string];
    const { records } = owner.of(missions);
    // Of a veteran's tasks one has been claimed, one can be, and one is under way.
    if (owner.isVeteran && !records.has(strength)) {
      records.set(strength, { id: strength, state: MissionConst.STATE_COMPLETED, progress: targetOf(strength) });
      addMissions(owner, [forging], targetOf);
    }
    addTasks(owner);
    send.rpc_client_lord_info(state);
  },
});
export default lord;

/** The lowest rank in which this level can be reached. */
export function rankOf(grade: number): number {
  const ranks = Object.entries(serverTable("info_zhugong_lv"));
  return Number(ranks.find(([, { maxLv }]) => maxLv >= grade)?.[0] ?? ranks.length);
}

/** Nobody rises above the highest level of the rank. */
const highestLevel = (owner: Player): number => serverTable("info_zhugong_lv")[owner.of(lord).lv]!.maxLv;
/** What a rank adds to the generals, as a factor. */
export const factorOfRank = (lv: number): number => 1 + (serverTable("info_zhugong_lv")[lv]!.buffs["WJSX1002"] ?? 0) / 10000;

/** Puts a player at the start of a level, with the lord's rank that goes with it. */
export function setLevel(owner: Player, grade: number): void {
  change(owner, { grade, exp: 0 });
  owner.of(lord).lv = rankOf(grade);
  sendMissions(owner, addTasks(owner));
  owner.push(lordCalls, "rpc_client_lord_info", owner.of(lord));
  sendPower(owner);
}

/** War merit fills the levels, one after the other. At the highest of the lord's rank it stays full, so that a promotion brings one level. */
export function gainMerit(owner: Player, amount: number): void {
  const levels = serverTable("info_player_lv");
  let { grade, exp } = owner.of(player).info;
  exp += amount;
  for (let need = levels[grade]?.exp; need !== undefined && exp >= need && grade < highestLevel(owner); need = levels[grade]?.exp) {
    exp -= need;
    grade++;
  }
  exp = Math.min(exp, levels[grade]?.exp ?? exp);
  const before = owner.of(player).info.grade;
  change(owner, { grade, exp });
  // The generals rise with their lord.
  if (grade > before) sendPower(owner);
  followStanding(owner);
  for (let level = before + 1; level <= grade; level++) announceLevel(owner, level, {});
}
