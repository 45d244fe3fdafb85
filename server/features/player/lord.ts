import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { MissionConst } from "#missions/mission_const";
import { forceCalls } from "#player/power/schema";
import { lordCalls } from "#player/lord/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import lineup, { sendPower } from "#server/features/generals/lineup";
import missions, { addMissions, sendMissions, targetOf } from "#server/features/missions/missions";
import player, { gainMerit } from "./player";

/** How far the tasks of a rank are when it begins. */
const partly = (id: string): number => Math.floor((targetOf(id) * 2) / 3);

/** The player's rank as a lord, which caps the level, with its three tasks. */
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
      sendMissions(owner, addMissions(owner, next.missions, partly));
      send.rpc_client_lord_upgrade(1);
      send.rpc_client_lord_info(state);
      gainMerit(owner, 0);
      sendPower(owner);
      send.rpc_client_gen_force_change(
        owner.of(lineup).team.map(({ force }, i) => ({ deltaForce: int64ToNumArr(Math.max(0, getInt64(force) - before[i]!)) })),
      );
    },
  },
  onEnter({ player: owner, state, send }) {
    const [strength, pass, forge] = serverTable("info_zhugong_lv")[state.lv]!.missions as [string, string, string];
    const { records } = owner.of(missions);
    // One has been claimed, one can be, and one is under way.
    if (!records.has(strength)) records.set(strength, { id: strength, state: MissionConst.STATE_COMPLETED, progress: targetOf(strength) });
    addMissions(owner, [pass], targetOf);
    addMissions(owner, [forge], partly);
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
export const highestLevel = (owner: Player): number => serverTable("info_zhugong_lv")[owner.of(lord).lv]!.maxLv;
/** What the rank adds to the generals, as a factor. */
export const rankFactor = (owner: Player): number =>
  1 + (serverTable("info_zhugong_lv")[owner.of(lord).lv]!.buffs["WJSX1002"] ?? 0) / 10000;
