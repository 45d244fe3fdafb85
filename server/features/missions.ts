import { type MissionRecord, missionCalls } from "../../src/missions/schema";
import { feature, type Player } from "../feature";
import { serverTable } from "../tables";
import { give } from "./items";
import player from "./player";

/** The same place in the main line with which the login lets everyone in. */
const FIRST = 180;
const [PROGRESS, COMPLETED] = [2, 4];
const MAIN_TASK = 1;

const targetOf = (id: string): number => {
  const { amount, count } = serverTable("info_mission")[id]?.extraData ?? {};
  return amount ?? count ?? 1;
};

/** The missions of all kinds: what counts for them is told through `advance`, what they pay is claimed here. */
const missions = feature({
  name: "mission",
  calls: missionCalls,
  state: () => ({ mainIndex: FIRST, records: new Map<string, MissionRecord>() }),
  handlers: {
    rpc_server_mission_complete(session, ids) {
      const { state, player: owner, send } = session;
      const done = ids.filter((id) => {
        const record = state.records.get(id);
        return record?.state === PROGRESS && record.progress >= targetOf(id);
      });
      for (const id of done) {
        const { type, reward } = serverTable("info_mission")[id]!;
        give(owner, type === MAIN_TASK ? "mission.mainComplete" : "mission.complete", reward);
        if (type === MAIN_TASK) {
          state.records.delete(id);
          state.mainIndex++;
        } else state.records.get(id)!.state = COMPLETED;
      }
      send.rpc_client_mission_complete(done, ids.filter((id) => !done.includes(id)));
      if (done.length) sendAll(owner);
    },
  },
  onEnter: ({ player: owner }) => sendAll(owner),
});
export default missions;

/** Adds missions to a player's, with the progress that they have already. */
export function addMissions(owner: Player, ids: readonly string[], progress = (_id: string): number => 0): void {
  const { records } = owner.of(missions);
  for (const id of ids) if (!records.has(id)) records.set(id, { id, state: PROGRESS, progress: progress(id) });
}

/** Something has happened that missions with this tracker count. */
export function advance(owner: Player, template: string, amount = 1): void {
  const { records } = owner.of(missions);
  const changed = [...records.values()].filter(({ id, state }) => state === PROGRESS && serverTable("info_mission")[id]?.template === template);
  for (const record of changed) record.progress = Math.min(record.progress + amount, targetOf(record.id));
  if (changed.length) owner.push(missionCalls, "rpc_client_mission_list", changed, owner.of(missions).mainIndex);
}

function sendAll(owner: Player): void {
  const { mainIndex, records } = owner.of(missions);
  const current = serverTable("info_main_mission_config")[mainIndex]?.mid;
  if (current) addMissions(owner, [current], (id) => (serverTable("info_mission")[id]?.template === "PlayerLevelTemplate" ? owner.of(player).info.grade : 0));
  owner.push(missionCalls, "rpc_client_mission_list", [...records.values()], mainIndex);
}
