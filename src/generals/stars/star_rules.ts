/** How a row of the star table is read, by the client and by the server. */
import type { GeneralStarRow } from "./tables/general_star";

/** The fragments for the next star; none are enough at the last one. */
export function starCost(row: GeneralStarRow | undefined, quality: number): number {
  if (row?.upStarCost_4 === undefined) return Number.POSITIVE_INFINITY;
  return { 4: row.upStarCost_4, 5: row.upStarCost_5, 8: row.upStarCost_8 }[quality] ?? 0;
}

/** The levels of the skills, by `SkillType`. */
export const skillLevels = (row: GeneralStarRow | undefined): number[] =>
  row ? [row.skillLevel, row.buffLevel1, row.buffLevel2, row.buffLevel3] : [];

/** What the stars add to a general of this class. */
export const starBonus = (row: GeneralStarRow | undefined, fightType: number): Record<string, number> =>
  [row?.starAttrShield, row?.starAttrSword, row?.starAttrArcher, row?.starAttrFan][fightType - 1] ?? {};
