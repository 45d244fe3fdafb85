/** What a military screen shows. */
export enum MilitaryShowType {
  Building = 0,
  Soldier = 1,
}

/** Where the reward of a level stands. */
export enum ArchiveStatus {
  Lock = 0,
  UnLock = 1,
  Got = 2,
}

/** A building or a soldier, as the lists of its bonuses and rewards are opened for it. */
export interface MilitaryEntry {
  showType: MilitaryShowType;
  id: number;
  /** 0 while it is locked. */
  grade: number;
}
