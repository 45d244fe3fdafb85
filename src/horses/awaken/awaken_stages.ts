import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { percentText } from "#families/odds_face";
import { GeneralPto } from "#generals/general_pto";
import { AwakenType } from "../horse_const";
import { awakenRow } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { type SkillValues, type ValueColor, skillLevel, skillText, ownValues } from "../skill_texts";

export const STAGE_NAMES = {
  [AwakenType.ATTR]: "属性加成",
  [AwakenType.QUA]: "品质提升",
  [AwakenType.SLOT]: "被动拓展",
  [AwakenType.SKILLADD]: "技能强化",
};

/** The stages of a kind, ascending; every stage has an attribute bonus. */
export const stagesOf = (type: AwakenType): number[] =>
  Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_HORSE_AWAKEN_LEVEL) ?? {})
    .filter(([stage, row]) => Number(stage) > 0 && (type === AwakenType.ATTR || row.type === type))
    .map(([stage]) => Number(stage));

export const bonusName = (stage: number): string => GeneralPto.getBuffDescTabel(awakenRow(stage)!.propAddBuff[0])?.name ?? "";

/** What a stage adds: "伤害强化+2%". */
export const bonusText = (stage: number): string => `${bonusName(stage)}+${percentText(awakenRow(stage)!.propAddBuff[1])}`;

/** What all stages up to this one add. */
export const bonusUpTo = (last: number): number =>
  stagesOf(AwakenType.ATTR).reduce((sum, stage) => sum + (stage <= last ? awakenRow(stage)!.propAddBuff[1] : 0), 0);

/** The battle skill as it is from a stage on, at its present level; where the table has no value the horse's own stands. */
export function skillTextAt(horse: HorseRecord, stage: number, color: string | ValueColor): string {
  const values: SkillValues = ({ lvPropMapArr }, id) => {
    const listed = lvPropMapArr[awakenRow(stage)!.skillAddKey]?.[skillLevel(horse)] ?? [];
    return ownValues(horse, id)?.map((own, i) => (listed[i]! > 0 ? listed[i]! : own));
  };
  return skillText(horse.tmpId, values, color);
}
