import { getInt64, int64ToNumArr } from "../../src/core/number_text";
import { missionCalls } from "../../src/missions/schema";
import { forceCalls, lordCalls } from "../../src/player/schema";
import { feature, type Player } from "../feature";
import { serverTable } from "../tables";
import lineup, { sendPower } from "./lineup";
import missions, { addMissions } from "./missions";
import player, { gainMerit } from "./player";

const CLAIMED = 4;

/** How far the tasks of a rank are when it begins: as strong as the player is, the others partly done. */
const begun = (owner: Player) => (id: string): number => {
  const { template, extraData } = serverTable("info_mission")[id] ?? {};
  const target = extraData?.amount ?? 1;
  const strength = owner.of(lineup).team.reduce((sum, { force }) => sum + getInt64(force), 0);
  return template === "ForceUpTemplate" ? Math.min(strength, target) : Math.floor((target * 2) / 3);
};

/** The player's rank as a lord, which caps the level, with its three tasks. */
const lord = feature({
  name: "lord",
  calls: [lordCalls, forceCalls, missionCalls],
  /** The rank to which the level of a new account belongs. */
  state: (owner) => {
    const ranks = Object.entries(serverTable("info_zhugong_lv"));
    return { lv: Number(ranks.find(([, { maxLv }]) => maxLv >= owner.of(player).info.grade)?.[0] ?? ranks.length) };
  },
  handlers: {
    rpc_server_lord_upgrade(session) {
      const { player: owner, state, send } = session;
      const ranks = serverTable("info_zhugong_lv");
      const { maxLv, missions: tasks } = ranks[state.lv]!;
      const { grade, exp } = owner.of(player).info;
      const isFull = grade >= maxLv && exp >= (serverTable("info_player_lv")[grade]?.exp ?? Number.POSITIVE_INFINITY);
      const areDone = tasks.every((id) => owner.of(missions).records.get(id)?.state === CLAIMED);
      const next = ranks[state.lv + 1];
      if (!next || !isFull || !areDone) return send.rpc_client_lord_upgrade(0);
      const before = owner.of(lineup).team.map(({ force }) => getInt64(force));
      state.lv++;
      const { records, mainIndex } = owner.of(missions);
      addMissions(owner, next.missions, begun(owner));
      send.rpc_client_mission_list(next.missions.map((id) => records.get(id)!), mainIndex);
      send.rpc_client_lord_upgrade(1);
      send.rpc_client_lord_info(state);
      gainMerit(owner, 0);
      sendPower(owner);
      send.rpc_client_gen_force_change(owner.of(lineup).team.map(({ force }, i) => ({ deltaForce: int64ToNumArr(Math.max(0, getInt64(force) - before[i]!)) })));
    },
  },
  onEnter({ player: owner, state, send }) {
    const { records } = owner.of(missions);
    const [strength, pass, forge] = serverTable("info_zhugong_lv")[state.lv]!.missions as [string, string, string];
    // One has been claimed, one can be, and one is under way.
    addMissions(owner, [strength, pass], (id) => serverTable("info_mission")[id]?.extraData?.amount ?? 1);
    if (!records.has(forge)) records.get(strength)!.state = CLAIMED;
    addMissions(owner, [forge], begun(owner));
    send.rpc_client_lord_info(state);
  },
});
export default lord;

/** Nobody rises above the highest level of the rank. */
export const highestLevel = (owner: Player): number => serverTable("info_zhugong_lv")[owner.of(lord).lv]!.maxLv;
/** What the rank adds to the generals, as a factor. */
export const rankFactor = (owner: Player): number => 1 + (serverTable("info_zhugong_lv")[owner.of(lord).lv]!.buffs["WJSX1002"] ?? 0) / 10000;
