import { Mission_Type, MissionConst } from "#missions/mission_const";
import { type MissionRecord, missionCalls } from "#missions/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import { give } from "#server/features/items/items";
import { VETERAN } from "#server/world/hosts";

const { STATE_PROGRESS: PROGRESS, STATE_COMPLETED: COMPLETED } = MissionConst;
const { MAIN_TASK } = Mission_Type;

/** What the progress of a mission must reach. */
export const targetOf = (id: string): number => {
  const { amount, count } = serverTable("info_mission")[id]?.extraData ?? {};
  return amount ?? count ?? 1;
};

/** What a mission is about, for trackers that serve several things: a battle type, an item, a building. */
function keyOf(id: string): number {
  const { extraData = {} } = serverTable("info_mission")[id] ?? {};
  return ["type", "itemId", "tmpId", "sid"].map((name) => extraData[name]).find((value) => typeof value === "number") ?? 1;
}

/** How far the player is, if a feature has a standing for the mission's tracker. */
function standingIn(owner: Player, id: string): number | undefined {
  const standing = owner.server.features.find(({ standings }) => standings?.[templateOf(id)])?.standings![templateOf(id)];
  return standing?.(owner, keyOf(id), serverTable("info_mission")[id]!);
}

const templateOf = (id: string): string => serverTable("info_mission")[id]?.template ?? "";

/** The missions of all kinds: what counts for them is told through `advance`, what they pay is claimed here. */
const missions = feature({
  name: "mission",
  calls: missionCalls,
  state: ({ isVeteran }) => ({ mainIndex: isVeteran ? VETERAN.mainIndex : 1, records: new Map<string, MissionRecord>() }),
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
  commands: {
    mission: {
      list: Object.fromEntries([10, 60, 180].map((index) => [`主线任务来到第 ${index} 个`, `${index}`])),
      run(owner, word): string | void {
        const most = Object.keys(serverTable("info_main_mission_config")).length;
        const index = wholeNumber(word, 1, most);
        return index ? setMainIndex(owner, index) : `the place must be from 1 to ${most}`;
      },
    },
  },
  // After the features whose missions and standings it sends.
  order: 200,
  onEnter: ({ player: owner }) => sendAll(owner),
});
export default missions;

/** Adds missions to a player's, with what has been counted for them already; answers with their records. */
export function addMissions(owner: Player, ids: readonly string[], counted = (_id: string): number => 0): MissionRecord[] {
  const { records } = owner.of(missions);
  return ids.map((id) => {
    const progress = Math.min(standingIn(owner, id) ?? counted(id), targetOf(id));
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
  update(owner, ({ id, progress }) => standingIn(owner, id) ?? progress);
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

/** Puts a player at a place of the main line. */
export function setMainIndex(owner: Player, index: number): void {
  const state = owner.of(missions);
  state.records.delete(serverTable("info_main_mission_config")[state.mainIndex]?.mid ?? "");
  state.mainIndex = index;
  sendAll(owner);
}

function sendAll(owner: Player): void {
  const { mainIndex, records } = owner.of(missions);
  const current = serverTable("info_main_mission_config")[mainIndex]?.mid;
  if (current) addMissions(owner, [current]);
  sendMissions(owner, [...records.values()]);
}
