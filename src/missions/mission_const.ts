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
  ZHZS_TASK = 4,
  /** The tasks of a lord rank. */
  ZHUGONG_TASK = 19,
}
