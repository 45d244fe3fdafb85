/** What a skill shows after its caster's motion: the column `effectType` of the skill table. */
export enum SkillEffectType {
  SELF_ONCE = 1,
  SELF_LOOP = 2,
  TARGET_ONCE = 3,
  TARGET_LOOP = 4,
  SCENE_ONCE = 5,
  SCENE_LOOP = 6,
  SELF_INTERVEL_ATK = 7,
  TARGET_INTERVAL_HIT = 8,
  /** Shots. */
  ZD_SINGLE_ONCE_SHOOT = 9,
  ZD_SINGLE_INTERVAL_SHOOT = 10,
  ZD_MULTI_TOGETHER_SHOOT = 11,
  ZD_SCENE_ONCE_SHOOT = 12,
  ZD_SCENE_INTERVAL_SHOOT = 13,
  /** Beams. */
  LX_ONCE = 14,
  LX_LOOP = 15,
}
