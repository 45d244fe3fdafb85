import { SkillType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { skillLevels } from "../stars/star_rules";

/** The skills of a template in the order of `SkillType`: the active one, then its passives. */
export function skillsOf(gTmpId: number): string[] {
  const row = GeneralPto.getGenTable(gTmpId);
  return row ? [row.skill, row.buff1, row.buff2, row.buff3].filter(Boolean) : [];
}

export const skillRowOf = (skillId: string, type: SkillType) =>
  type === SkillType.SKILL_0 ? GeneralPto.getSkillTable(skillId) : GeneralPto.getBuffDescTabel(skillId);

/** 0 while the skill is locked. */
export const skillLevelAt = (type: SkillType, star: number): number => skillLevels(GeneralPto.getGeneralStarTable(star))[type] ?? 0;

/** A description with its numbers in its places; those that are flagged as rates are hundredths. */
export function fillDesc({ desc, descTag }: { desc: string; descTag: number[] }, values: readonly number[]): string {
  const numbers = values.slice(0, descTag.length).map((value, i) => (descTag[i] ? value / 100 : value));
  return desc.replaceAll("%s", () => `${numbers.shift() ?? ""}`);
}
