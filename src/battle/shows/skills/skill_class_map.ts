import type { BaseSkill } from "./base_skill";
import { jn201001, jn201008, jn202003, jn202004, jn202008, jn202009, jn900002 } from "./blade_skills";
import { jn202012, jn203001, jn203003, jn203004, jn203005, jn203007, jn203010, jn203012 } from "./shot_skills";

/** The skills that `BaseSkill` doesn't serve, by the ids of their rows. */
export const SkillClassMap: ReadonlyMap<string, typeof BaseSkill> = new Map(
  Object.entries({
    jn201001,
    jn201008,
    jn202003,
    jn202004,
    jn202008,
    jn202009,
    jn202012,
    jn203001,
    jn203003,
    jn203004,
    jn203005,
    jn203007,
    jn203010,
    jn203012,
    jn900002,
  }),
);
