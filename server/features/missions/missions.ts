import { getInt64 } from "#core/text/number_text";
import { Mission_Type, MissionConst } from "#missions/mission_const";
import { type MissionRecord, missionCalls } from "#missions/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { give } from "#server/features/items/items";
import player from "#server/features/player/player";

/** The same place in the main line with which the login lets everyone in. */
const FIRST = 180;
const { STATE_PROGRESS: PROGRESS, STATE_COMPLETED: COMPLETED } = MissionConst;
const { MAIN_TASK } = Mission_Type;

/** What the progress of a mission must reach. */
export const targetOf = (id: string): number => {
  const { amount, count } = serverTable("info_mission")[id]?.extraData ?? {};
  return amount ?? count ?? 1;
};

/** Trackers that count nothing but read off how the player stands. */
const standings: Record<string, (owner: Player) => number> = {
  PlayerLevelTemplate: (owner) => owner.of(player).info.grade,
  ForceUpTemplate: (owner) => getInt64(owner.of(player).info.force),
};

const templateOf = (id: string): string => serverTable("info_mission")[id]?.template ?? "";

/** The missions of all kinds: what counts for them is told through `advance`, what they pay is claimed here. */
const missions = feature({
  name: "mission",
  calls: missionCalls,
  state: () => ({ mainIndex: FIRST, records: new Map<string, MissionRecord>() }),
  handlers: {
    rpc_server_mission_complete(session, ids) {
      const { state, player: owner, send } = session;
      const done = [...new Set(ids)].filter((id) => {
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
      send.rpc_client_mission_complete(
        done,
        ids.filter((id) => !done.includes(id)),
      );
      if (done.length) sendAll(owner);
    },
  },
  onEnter: ({ player: owner }) => sendAll(owner),
});
export default missions;

/** Adds missions to a player's, with what has been counted for them already; answers with their records. */
export function addMissions(owner: Player, ids: readonly string[], counted = (_id: string): number => 0): MissionRecord[] {
  const { records } = owner.of(missions);
  return ids.map((id) => {
    const progress = Math.min(standings[templateOf(id)]?.(owner) ?? counted(id), targetOf(id));
    if (!records.has(id)) records.set(id, { id, state: PROGRESS, progress });
    return records.get(id)!;
  });
}

/** Something has happened that missions with this tracker count. */
export function advance(owner: Player, template: string, amount = 1): void {
  update(owner, ({ id, progress }) => (templateOf(id) === template ? progress + amount : progress));
}

/** The player's level or power has changed. */
export function followStanding(owner: Player): void {
  update(owner, ({ id, progress }) => standings[templateOf(id)]?.(owner) ?? progress);
}

/** Missions never fall back, nor go beyond their target. */
function update(owner: Player, progressOf: (record: MissionRecord) => number): void {
  const changed: MissionRecord[] = [];
  for (const record of owner.of(missions).records.values()) {
    const progress = Math.min(progressOf(record), targetOf(record.id));
    if (record.state !== PROGRESS || progress <= record.progress) continue;
    record.progress = progress;
    changed.push(record);
  }
  if (changed.length) sendMissions(owner, changed);
}

export function sendMissions(owner: Player, records: MissionRecord[]): void {
  owner.push(missionCalls, "rpc_client_mission_list", records, owner.of(missions).mainIndex);
}

function sendAll(owner: Player): void {
  const { mainIndex, records } = owner.of(missions);
  const current = serverTable("info_main_mission_config")[mainIndex]?.mid;
  if (current) addMissions(owner, [current]);
  sendMissions(owner, [...records.values()]);
}
