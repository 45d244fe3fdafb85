/** The team slots: one for each class of generals. */
export const TEAM_SLOTS = [1, 2, 3, 4];

/** The reason of the update that brings a tamed horse. */
export const TAMED = "horse.accquire";

/** What a stage of the awakening brings beside its bonus. */
export enum AwakenType {
  ATTR = 1,
  QUA = 2,
  SLOT = 3,
  SKILLADD = 4,
}

/** What becomes of a wash's result. */
export enum WashChoice {
  KEEP_NEW = 1,
  KEEP_OLD = 2,
}

/** A locked slot of a stable. */
export const LOCKED_STALL = "NIL";

/** The advert that is worth a refresh of the offers. */
export const REFRESH_AD = 8;
