/** The tabs of the general host screen. */
export enum GeneralTap {
  Team = 0,
  /** The horses. */
  Bag = 1,
}

/** The parts of the codex. */
export enum AtlasType {
  GENERAL = 1,
  TREASURE = 2,
  SEAL = 3,
  HORSE = 4,
}

/** What the members of a bond are. */
export enum CollectType {
  General = 1,
  Horse = 2,
  Treasure = 3,
  War = 4,
}

/** Which of a general's skills a cell shows. */
export enum SkillType {
  /** The active one. */
  SKILL_0 = 0,
  SKILL_1 = 1,
  SKILL_2 = 2,
  SKILL_3 = 3,
  /** A plain buff that belongs to no general. */
  SKILL_BUFF = 4,
}

/** How a screen shows a general. */
export enum GeneralInfoType {
  /** The player's own one, with what makes it stronger. */
  ZR = 0,
  BB = 1,
  /** In the codex. */
  TJ = 2,
  /** To look at only: another player's, an enemy, a reward. */
  WJ = 3,
}
