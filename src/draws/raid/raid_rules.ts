/** What the raid's screens read from its tables. */
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewManager } from "#core/views/view_manager";
import { GeneralPto } from "#generals/general_pto";
import { rowsOf } from "../table_rows";
import { FightAlienPto } from "./fight_alien_pto";

export const raidMisc = () => TableManager.Instance.getTable(TableConfig.INFO_YZ_MISC, 1)!;
export const campOf = (campId = 0) => TableManager.Instance.getTable(TableConfig.INFO_YZ_CAMP, campId);
export const bossOf = (monsterIdx = 0) => TableManager.Instance.getTable(TableConfig.INFO_YZ_ENEMY, monsterIdx);
export const raidFloors = () => rowsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_YZ_AWARD));

/** The highest floor that a boss of this level has opened. */
export const floorAt = (level: number): number | undefined => raidFloors().findLast(({ needLv }) => needLv <= level)?.id;

/** "7/10" */
export function cheersLeftText(): string {
  const { cheerRewardNum } = raidMisc();
  return `${Math.max(0, cheerRewardNum - (FightAlienPto.yzInfo?.cheerRewardTimes ?? 0))}/${cheerRewardNum}`;
}

/** The bonus that cheers bring against a boss: its name, the value of one cheer, and the text for so many of them. */
export function cheerBonusOf(monsterIdx?: number) {
  const [buffId = "", value = 0] = Object.entries(bossOf(monsterIdx)?.cheerBuff ?? {})[0] ?? [];
  const buff = buffId ? GeneralPto.getBuffDescTabel(buffId) : undefined;
  const textAt = (layers: number): string => (buff?.descTag[0] ? `${(value * layers) / 100}%` : `${value * layers}`);
  return { name: buff?.name ?? "", value, textAt };
}

export const showRaidRules = (): void => void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, 30);
