/** The texts of battle skills. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { StringUtils } from "#core/text/string_utils";
import { percentText } from "#families/odds_face";
import { kindRow } from "./horse_rules";
import type { HorseRecord } from "./schema";
import type { HorseSkillRow } from "./tables/skills";

/** The values of a skill, in the table's units. */
export type SkillValues = (skill: HorseSkillRow, id: string) => readonly number[] | undefined;
/** The colour of one of them, or none. */
export type ValueColor = (value: number, index: number, skill: HorseSkillRow) => string | undefined;

export const colored = (text: string, color?: string): string => (color ? `<color=${color}>${text}</color>` : text);

export const skillRow = (id: string) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_SKILL, id);
export const skillLevel = ({ activeSkills }: HorseRecord): number => activeSkills[0]?.lv ?? 1;

/** A kind's description, filled with these values. */
export function skillText(tmpId: number, valuesOf: SkillValues, color?: string | ValueColor): string {
  const kind = kindRow(tmpId);
  const values = (kind?.skillList ?? []).flatMap((id) => {
    const skill = skillRow(id);
    if (!skill) return [];
    return (valuesOf(skill, id) ?? []).map((value, i) =>
      colored(skill.convert[i] === 1 ? `${value}` : percentText(value), typeof color === "function" ? color(value, i, skill) : color),
    );
  });
  return StringUtils.format(kind?.skillDesc, ...values) ?? "";
}

export const ownValues = ({ activeSkills }: HorseRecord, id: string): number[] | undefined =>
  activeSkills.find((skill) => skill.id === id)?.args.map((arg) => arg / 100);

/** The description with the values that this horse has. */
export const ownSkillText = (horse: HorseRecord, color?: string | ValueColor): string =>
  skillText(horse.tmpId, (_, id) => ownValues(horse, id), color);

/** The same after the skill's level, in the colour `ground`. */
export const battleSkillText = (horse: HorseRecord, ground: string, color: string | ValueColor): string =>
  colored(`参战技能(Lv.${skillLevel(horse)})：${ownSkillText(horse, color)}`, ground);

/** What a level or a tier is compared with: the one below, or for the first the one above. */
export const beside = <T>(steps: Readonly<Record<number, T>> | undefined, key: number): T | undefined =>
  steps?.[key - 1] ?? steps?.[key + 1];
