import type { RewardEntry } from "#core/data/records";
import { Mission_Type, MissionConst } from "#missions/mission_const";
import { collected, keyOfRow as keyOf } from "#missions/mission_rules";
import { type MissionRecord, missionCalls } from "#missions/schema";
import type { MissionRow } from "#missions/tables/mission";
import { announceDeed } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import player from "#server/features/player/player";
import { serverTable } from "#server/tables";
import { VETERAN } from "#server/world/hosts";
import { resetScore } from "./chests";
import { capped, idsOfType, isBetter, isTracked, rowOf, startOf } from "./rules";

export { targetOf } from "./rules";

const { STATE_PROGRESS: PROGRESS } = MissionConst;
const { MAIN_TASK, DAILY_TASK, WEEK_TASK } = Mission_Type;

/** Trackers of what only the client sees; each report counts once, whatever it claims. */
const REPORTED = ["LegionOpenTemplate", "RankSeeTemplate"];
/** Deeds that cost what may be used up, the day's fights or the horses' feed: the main line takes those of earlier days. */
const REMEMBERED = ["FightCountsTemplate", "HorseUpgradeTemplate"];

const LOGIN = "LoginCntTemplate";

/** By type: the unlock code of the event whose missions they are. */
const EVENTS: Partial<Record<number, string>> = {
  [Mission_Type.GUY_HUNT_TASK]: "MSXF",
  [Mission_Type.GUY_HUNT_ACTIVE_TASK]: "MSXF",
  [Mission_Type.TREA_HUNT_TASK]: "LYTB",
  [Mission_Type.TREA_HUNT_ACTIVE_TASK]: "LYTB",
  [Mission_Type.WAR_SIMULATE_TASK]: "SPYW",
  [Mission_Type.WAR_SIMULATE_ACTIVE_TASK]: "SPYW",
  [Mission_Type.ACT_HORSE_TASK]: "BLXM",
  [Mission_Type.ACT_HORSE_CHALLENGE_TASK]: "BLXM",
  [Mission_Type.ACT_TALENT_TASK]: "CQHD",
  [Mission_Type.MILLION_FORGE_TASK]: "BLCB",
  [Mission_Type.FENGJIN_TASK]: "FJGS",
  [Mission_Type.PJZJ_TASK]: "PJZJ",
};

/** The missions of all kinds: what counts for them is told through `advance`; `claims.ts` pays for them. */
const missions = feature({
  name: "mission",
  calls: missionCalls,
  state: ({ isVeteran }) => ({
    mainIndex: isVeteran ? VETERAN.mainIndex : 1,
    records: new Map<string, MissionRecord>(),
    /** Missions whose feature is still closed; the player is handed them when it opens. */
    waiting: new Set<string>(),
    /** How often the remembered deeds have been done, by tracker and key. */
    deeds: new Map<string, number>(),
    /** How many of each type have been claimed; those of the day count for the week. */
    claimed: new Map<number, number>(),
    /** The day of the last login that was counted. */
    loginDay: 0,
  }),
  handlers: {
    rpc_server_mission_set_data({ player: owner, send }, id) {
      const isReported = (record: MissionRecord): boolean => record.id === id && REPORTED.includes(rowOf(id).template ?? "");
      update(owner, (record) => record.progress + Number(isReported(record)));
      send.rpc_client_mission_set_data(id, 1);
    },
  },
  standings: { DailyMissionCompeteCntTemplate: (owner, type): number => owner.of(missions).claimed.get(type) ?? 0 },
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
  onEnter({ player: owner }) {
    addMissions(owner, [...idsOfType(DAILY_TASK), ...idsOfType(WEEK_TASK)]);
    sendAll(owner);
    sendWhatIsLeft(owner);
    countLogin(owner);
  },
  newDay(_, owner): void {
    renewMissions(owner, DAILY_TASK);
    // Rewards that went out by mail have been counted.
    sendCounts(owner);
  },
  onDay({ player: owner }): void {
    countLogin(owner);
    handOut(owner);
  },
  onStanding: handOut,
  newWeek(state, owner): void {
    state.claimed.delete(DAILY_TASK);
    sendCounts(owner);
    renewMissions(owner, WEEK_TASK);
  },
});
export default missions;

/** Is the feature of this unlock code open for the player? The client asks the same of the same table. */
export function isUnlocked(owner: Player, code: string): boolean {
  const { unlockCondition = 0, unlockMission = 0, unlockWorldDay = 0 } = serverTable("info_lock_lv")[code] ?? {};
  return (
    owner.of(player).info.grade >= unlockCondition && owner.of(missions).mainIndex >= unlockMission && owner.worldDay >= unlockWorldDay
  );
}

/** The main line passes over closed features by itself. */
function isOpenTo(owner: Player, id: string): boolean {
  const { type, feature: code = "" } = rowOf(id);
  return type === MAIN_TASK || [code, EVENTS[type] ?? ""].every((needed) => isUnlocked(owner, needed));
}

/** Features have opened: the player is handed what has waited for them. */
function handOut(owner: Player): void {
  if ([...owner.of(missions).waiting].some((id) => isOpenTo(owner, id))) sendAll(owner);
}

/** Each day in the game counts once. */
function countLogin(owner: Player): void {
  const state = owner.of(missions);
  if (state.loginDay === owner.worldDay) return;
  state.loginDay = owner.worldDay;
  advance(owner, LOGIN);
}

/** How far the player is, if a feature has a standing for the mission's tracker. */
function standingIn(owner: Player, id: string): number | undefined {
  const row = rowOf(id);
  const { template = "" } = row;
  return owner.server.features.find(({ standings }) => standings?.[template])?.standings![template]!(owner, keyOf(row), row);
}

const deedOf = (template: string, key = 1): string => `${template}/${key}`;

/** Today's login counts for missions that come after it, too. */
const hasLoggedIn = (owner: Player, id: string): boolean => rowOf(id).template === LOGIN && owner.of(missions).loginDay === owner.worldDay;

function rememberedFor(owner: Player, id: string): number {
  const row = rowOf(id);
  return (row.type === MAIN_TASK && owner.of(missions).deeds.get(deedOf(row.template ?? "", keyOf(row)))) || 0;
}

/**
 * Adds missions to a player's, with what has been counted for them already; answers with their records. Those whose
 * feature is closed wait until it opens.
 */
export function addMissions(owner: Player, ids: readonly string[], counted = startOf): MissionRecord[] {
  const { records, waiting } = owner.of(missions);
  return ids.flatMap((id) => {
    if (!records.has(id) && !isOpenTo(owner, id)) {
      waiting.add(id);
      return [];
    }
    waiting.delete(id);
    const begin = (): number => standingIn(owner, id) || rememberedFor(owner, id) || Number(hasLoggedIn(owner, id)) || counted(id);
    if (!records.has(id)) records.set(id, { id, state: PROGRESS, progress: capped(id, begin()) });
    return records.get(id)!;
  });
}

/** Starts the missions and chests of a type anew, and tells the player: all its rows, or these; with none they are gone. */
export function renewMissions(owner: Player, type: number, ids: readonly string[] = idsOfType(type)): void {
  const { records, waiting, mainIndex } = owner.of(missions);
  for (const id of waiting) if (rowOf(id).type === type) waiting.delete(id);
  const former = [...records.keys()].filter((id) => rowOf(id).type === type);
  if (!former.length && !ids.length) return;
  for (const id of former) records.delete(id);
  owner.push(missionCalls, "rpc_client_mission_extern_list", type, addMissions(owner, ids), mainIndex);
  resetScore(owner, type);
}

/**
 * Something has happened that missions with this tracker count. With `about`, only those count it whose key is this
 * number, or whose row passes this test: `advance(player, "FightCountsTemplate", 1, battleType)`.
 */
export function advance(owner: Player, template: string, amount = 1, about?: number | ((row: MissionRow) => boolean)): void {
  const counts = (row: MissionRow): boolean =>
    row.template === template && (typeof about === "number" ? keyOf(row) === about : (about?.(row) ?? true));
  update(owner, ({ id, progress }) => (counts(rowOf(id)) ? progress + amount : progress));
  const key = typeof about === "number" ? about : undefined;
  const { deeds } = owner.of(missions);
  if (REMEMBERED.includes(template)) deeds.set(deedOf(template, key), (deeds.get(deedOf(template, key)) ?? 0) + amount);
  announceDeed(owner, { tracker: template, amount, key }, {});
}

/** The same for all missions of a type, when no tracker follows what they count. */
export function advanceType(owner: Player, type: number, amount: number): void {
  update(owner, ({ id, progress }) => (rowOf(id).type === type ? progress + amount : progress));
}

/** The player has received these items, as a notice with this source tells the client. */
export function countItems(owner: Player, source: string, items: readonly RewardEntry[]): void {
  const trackers = ["ItemCollectTemplate", ...(source === "horse.getHookReward" ? ["HorseHookRewardTemplate"] : [])];
  const amountFor = (row: MissionRow): number => {
    if (trackers.includes(row.template ?? "")) return collected(row, items, (id) => serverTable("info_items")[id]?.category);
    const isSale = source === "mbox.sell" && row.template === "SellGoldTemplate";
    return isSale ? (items.find(({ id }) => id === keyOf(row))?.amount ?? 0) : 0;
  };
  update(owner, ({ id, progress }) => progress + amountFor(rowOf(id)));
}

/** Brings the missions up to the features' `standings`. */
export function followValues(owner: Player): void {
  update(owner, ({ id, progress }) => standingIn(owner, id) || progress);
}

/** A value has changed that one of the features' `standings` reads. */
export function followStanding(owner: Player): void {
  followValues(owner);
  for (const other of owner.server.features) other.onStanding?.(owner);
}

/** Missions never fall back, nor go beyond their target. The client hears only of those that it does not follow by itself. */
function update(owner: Player, progressOf: (record: MissionRecord) => number): void {
  const changed: MissionRecord[] = [];
  for (const record of owner.of(missions).records.values()) {
    if (record.state !== PROGRESS) continue;
    const progress = capped(record.id, progressOf(record));
    if (!isBetter(progress, record)) continue;
    record.progress = progress;
    if (!isTracked(record.id)) changed.push(record);
  }
  if (changed.length) sendMissions(owner, changed);
}

/** A client whose line was broken still holds the missions of events that have ended meanwhile: a list alone takes none away. */
function sendWhatIsLeft(owner: Player): void {
  const { records, mainIndex } = owner.of(missions);
  const gone = Object.keys(serverTable("info_mission")).filter((id) => !records.has(id) && rowOf(id).type !== MAIN_TASK);
  for (const type of new Set(gone.map((id) => rowOf(id).type))) {
    const left = [...records.values()].filter(({ id }) => rowOf(id).type === type);
    owner.push(missionCalls, "rpc_client_mission_extern_list", type, left, mainIndex);
  }
}

export function sendMissions(owner: Player, records: MissionRecord[]): void {
  owner.push(missionCalls, "rpc_client_mission_list", records, owner.of(missions).mainIndex);
}

/** Puts a player at a place of the main line. */
export function setMainIndex(owner: Player, index: number): void {
  owner.of(missions).mainIndex = index;
  const current = serverTable("info_main_mission_config")[index]?.mid;
  renewMissions(owner, MAIN_TASK, current ? [current] : []);
  followStanding(owner);
  sendAll(owner);
}

function sendCounts(owner: Player): void {
  const counts = [...owner.of(missions).claimed].map(([type, count]) => ({ type, count }));
  owner.push(missionCalls, "rpc_client_mission_complete_count", counts);
}

export function sendAll(owner: Player): void {
  sendCounts(owner);
  const { mainIndex, records, waiting } = owner.of(missions);
  const current = serverTable("info_main_mission_config")[mainIndex]?.mid;
  addMissions(owner, [...waiting, ...(current ? [current] : [])]);
  sendMissions(owner, [...records.values()]);
}
