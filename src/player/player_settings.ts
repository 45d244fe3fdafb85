/** The settings that the server keeps; the number is their key. */
export enum setType {
  MUSIC = 0,
  SOUND = 1,
  /** The guide after the first fight has been seen. */
  FIGHT_GUIDE = 2,
  VS_TICK = 3,
  TALENT_VS_TICK = 4,
  ZHANFA_MOVE = 5,
  ZHANFA_ACT = 6,
  /** Bits: red marks of the defence layout that have been seen. */
  DEFENSE_RED_FLAG = 7,
  HIDE_HURT_FLOAT = 8,
  AUTO_FIGHT_STATICS = 9,
  ACT_DRAW_MOVE = 10,
  ACT_DRAW_ACT = 11,
  ACT_PJZJ_ACT = 12,
  ACT_PJZJ_ALL = 13,
}

/** All settings; the enum itself lists its names too. */
export const settingKeys = Object.values(setType).filter((key): key is setType => typeof key === "number");

/** What counts while the server has no value. */
export function defaultSetting(key: setType): string {
  if (key === setType.MUSIC || key === setType.SOUND) return "true";
  return key === setType.DEFENSE_RED_FLAG ? "0" : "false";
}
