import type { AllyAchievementRow } from "./tables/bhhm";

export enum ArchType {
  PERSON = 1,
  ALLY = 2,
}

/** In the order in which they are listed. */
export enum ArchStatus {
  CLAIMABLE = 0,
  UNMET = 1,
  CLAIMED = 2,
}

export interface AllyArchRow {
  id: number;
  status: ArchStatus;
}

/** Where a player stands in each row of a table of achievements. */
export const archRows = (rows: Readonly<Record<string, AllyAchievementRow>>, progress: number, claimed: readonly number[]): AllyArchRow[] =>
  Object.entries(rows)
    .map(([id, { cnt }]) => ({
      id: Number(id),
      status: claimed.includes(Number(id)) ? ArchStatus.CLAIMED : progress >= cnt ? ArchStatus.CLAIMABLE : ArchStatus.UNMET,
    }))
    .sort((a, b) => a.status - b.status || a.id - b.id);
