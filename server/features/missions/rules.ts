import type { MissionRecord } from "#missions/schema";
import type { MissionRow } from "#missions/tables/mission";
import { serverTable } from "#server/tables";

/** Where a mission for a place on the ladder starts: behind every place. */
const UNPLACED = 99999;

export const rowOf = (id: string): MissionRow => serverTable("info_mission")[id]!;
export const idsOfType = (type: number): string[] => Object.keys(serverTable("info_mission")).filter((id) => rowOf(id).type === type);

/** What the progress of a mission must reach. */
export function targetOf(id: string): number {
  const { amount, count } = rowOf(id).extraData ?? {};
  return amount ?? count ?? 1;
}

/** What a mission is about, for trackers that serve several things: a battle type, an item, a building. */
export const keyOf = ({ extraData = {} }: MissionRow): number =>
  ["type", "itemId", "tmpId", "sid"].map((name) => extraData[name]).find((value) => typeof value === "number") ?? 1;

/** A place is reached from above, all else from below. */
const falls = (id: string): boolean => rowOf(id).template === "PvpMatchTotalRankTemplate";

export const startOf = (id: string): number => (falls(id) ? UNPLACED : 0);
export const capped = (id: string, value: number): number => (falls(id) ? Math.max : Math.min)(value, targetOf(id));
export const isBetter = (value: number, { id, progress }: MissionRecord): boolean => (falls(id) ? value < progress : value > progress);
export const isReached = (record: MissionRecord): boolean => !isBetter(targetOf(record.id), record);
