import { Tools } from "#core/data/tools";
import { GeneralPto } from "#generals/general_pto";
import { LordPto } from "./lord_pto";

/** Level, rank as a lord, and how far the level has come in this rank: "7级 伍长(中) 二阶". */
export function rankText(grade: number, lordLv: number): string {
  // Nothing comes before the first rank.
  const step = grade - (LordPto.getRank(lordLv - 1)?.maxLv ?? 0);
  return `${grade}级 ${LordPto.getRank(lordLv)?.name ?? ""} ${Tools.numberToChinese(Math.max(0, step))}阶`;
}

/** What a rank gives all generals, as it is shown; nothing for a rank that doesn't exist. */
export function bonusesOf(lordLv: number): { name: string; num: string }[] {
  // The table keeps hundredths of a percent.
  return Tools.dic2Arr(LordPto.getRank(lordLv)?.buffs).map(({ key, value }) => ({
    name: GeneralPto.getBuffDescTabel(`${key}`)?.name ?? "",
    num: `${value / 100}%`,
  }));
}

/** The text beside a bar: "431.5万/648万". */
export const progressText = (progress: number, goal: number): string =>
  `${Tools.getNumberSimplify(progress)}/${Tools.getNumberSimplify(goal)}`;
