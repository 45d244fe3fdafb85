/** The states of a mission. */
export const MissionConst = {
  STATE_NULL: 1,
  STATE_PROGRESS: 2,
  /** Its reward has been taken. */
  STATE_COMPLETED: 4,
} as const;

/** The kinds of missions: the column `type` of the mission table. */
export enum Mission_Type {
  MAIN_TASK = 1,
  DAILY_TASK = 2,
  WEEK_TASK = 3,
  /** The opening event's tasks of a day, and those of power. */
  ZHZS_TASK = 4,
  ZHZS_FORCE_TASK = 5,
  LEGION_BOSS = 6,
  LEGION_TASK = 7,
  /** The challenges of the weekly events. */
  GUY_HUNT_TASK = 8,
  MILLION_FORGE_TASK = 9,
  TREA_HUNT_TASK = 10,
  WAR_SIMULATE_TASK = 11,
  /** Their missions. */
  GUY_HUNT_ACTIVE_TASK = 12,
  TREA_HUNT_ACTIVE_TASK = 13,
  WAR_SIMULATE_ACTIVE_TASK = 14,
  FENGJIN_TASK = 15,
  ACT_TALENT_TASK = 16,
  ACT_HORSE_TASK = 17,
  /** The token pass. */
  ACT_TKT_TASK = 18,
  /** The tasks of a lord rank. */
  ZHUGONG_TASK = 19,
  /** The dig event. */
  PJZJ_TASK = 20,
  /** The alliance event. */
  BHHM_MISSIPN = 21,
  ACT_HORSE_CHALLENGE_TASK = 22,
}

/** From where the progress of a mission comes to its target. */
export enum MISSION_PROGRESS_TYPE {
  GREATER_THEN = 1,
  /** From above, as a place on a ladder does. */
  LESS_THEN = 2,
}
