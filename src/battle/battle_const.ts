/** The kinds of battles, as the servers number them. */
export enum BattleType {
  PvPSiege = 1,
  PvEUnify = 2,
  PvPMatch = 3,
  Mine = 4,
  Friend = 5,
  Trial = 6,
  FightSelf = 7,
  LegionBoss = 8,
  LegionBattle = 9,
  DefensePavilion = 10,
  FightAlien = 11,
  AlienInvade = 12,
  Maneuver = 13,
  Trial_MJ = 14,
  LegionBrawl = 15,
  DUNGEON_MONSTER = 16,
  DUNGEON_PLAYER = 17,
}

/** Who retreats from these is spared the result. */
export const LEFT_BY_RETREAT = [BattleType.PvPSiege, BattleType.PvEUnify, BattleType.Friend, BattleType.FightSelf, BattleType.FightAlien];

/** The stars with which a skipped fight counts as won. */
export const starsToWinSkipped = (type: BattleType): number => (type === BattleType.Mine ? 1 : 3);

/** The kinds of commands in a frame of the battle server. A frame is applied in this order, however it was written. */
export enum BattleCmd {
  FrameUpdate = 0,
  BattleStart = 1,
  BattleEnd = 2,
  Create = 3,
  MovePath = 4,
  PosUpdate = 5,
  PosMoveDistance = 6,
  EnergyUpdate = 7,
  PerformSkill = 8,
  InterruptSkill = 9,
  AttrChange = 10,
  TargetChange = 11,
  Attack = 12,
  Hurt = 13,
  Recover = 14,
  HpUpdate = 15,
  AddStatus = 16,
  RemoveStatus = 17,
  SpecAction = 18,
  Die = 19,
}

/** Why the battle server ended a fight. */
export enum BattleFightEndReason {
  END_FIGHT_REASON_NORMAL = 0,
  END_FIGHT_REASON_NOT_AUTH_TIMEOUT = 1,
  END_FIGHT_REASON_NOT_AUTH_LOGOUT = 2,
  END_FIGHT_REASON_NOT_START_CORRUPT = 3,
  END_FIGHT_REASON_NOT_START_LOGOUT = 4,
  END_FIGHT_REASON_ERROR = 5,
  END_FIGHT_REASON_VISIT_RETREAT = 6,
  END_FIGHT_REASON_INIT_FAILED = 8,
}

/** The phases of a battle on the client. */
export enum BattleState {
  NONE = 0,
  ENTER_LOADING = 1,
  USER_INFO_RECIVE = 2,
  FIGHTD_CONNECT = 3,
  FIGHTD_LOGIN = 4,
  SCENE_DATA_RECEIVE = 5,
  BATTLE_VIEW_INIT = 6,
  BATTLE_VIEW = 7,
  BATTLE_START = 8,
  BATTLE_END = 9,
  BATTLE_SHOW_RESULT = 10,
  NEXT_LOADING = 11,
  EXIT_LOADING = 12,
}

/** Where a hit or a death came from. */
export enum HurtFromType {
  Attack = 0,
  STATUS = 1,
  SKILL = 2,
  STRIKE_BACK = 3,
  ADDITION = 4,
  KILL = 5,
}

export enum HurtType {
  Normal = 0,
  /** True damage, which floats in a style of its own. */
  REAL = 1,
}

/** The bits of a hit's `mecha`. */
export enum MechanismType {
  ZJ = 1,
  CRIT = 2,
  JY = 4,
  FJ = 8,
  MISS = 16,
  /** Keeps `JY` from being shown. */
  JY_EXCAPE = 32,
}

/** The styles of floating texts. */
export enum FloatType {
  Normal = 1,
  Crit = 2,
  Real = 3,
  Sheild = 4,
  Recover = 5,
  Addition = 6,
  StrikeBack = 7,
  Mech = 8,
}

/** The letters that the floats' font draws as words. */
export enum MechFontKeys {
  /** Invincible. */
  MS = "A",
  /** Additional damage. */
  ZJ = "B",
  /** Critical hit. */
  BJ = "C",
  JY = "D",
  /** Strike back. */
  FJ = "E",
  /** Miss. */
  SB = "F",
}

/** How a status is shown: it has no arguments, or its first one raises or lowers something. */
export enum StatusType {
  Mech = 1,
  Upgrade = 2,
  Negative = 3,
}

/** Whether an effect is drawn above or below the units. */
export enum EffectLayer {
  Top = 1,
  Bottom = 2,
}

export enum AttackType {
  Near = 1,
  Remote = 2,
}
