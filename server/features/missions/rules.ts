import { targetOfRow } from "#missions/mission_rules";
import type { MissionRecord } from "#missions/schema";
import type { MissionRow } from "#missions/tables/mission";
import { serverTable } from "#server/tables";

/** Where a mission for a place on the ladder starts: behind every place. */
const UNPLACED = 99999;

export const rowOf = (id: string): MissionRow => serverTable("info_mission")[id]!;
export const idsOfType = (type: number): string[] => Object.keys(serverTable("info_mission")).filter((id) => rowOf(id).type === type);

/** What the progress of a mission must reach. */
export const targetOf = (id: string): number => targetOfRow(rowOf(id));

const UNTRACKED = ["TrialFightNumTemplate", "JiangyinOpenRuneTemplate", "LoginCntTemplate", "MineCollectOrRobCompeteTemplate"];
/** The client follows this mission by itself; told of each step as well, it would count twice. */
export function isTracked(id: string): boolean {
  const { template } = rowOf(id);
  return !!template && !UNTRACKED.includes(template);
}

/** A place is reached from above, all else from below. */
const falls = (id: string): boolean => rowOf(id).template === "PvpMatchTotalRankTemplate";

export const startOf = (id: string): number => (falls(id) ? UNPLACED : 0);
export const capped = (id: string, value: number): number => (falls(id) ? Math.max : Math.min)(value, targetOf(id));
export const isBetter = (value: number, { id, progress }: MissionRecord): boolean => (falls(id) ? value < progress : value > progress);
export const isReached = (record: MissionRecord): boolean => !isBetter(targetOf(record.id), record);
