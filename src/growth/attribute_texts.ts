import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { MagicalBonusSkill } from "./schema";

/** From hundredths of a percent: 1234 is "12.34%". */
export const percent = (value: number): string => `${value / 100}%`;

/** The name of a row of the buff descriptions; empty for an unknown one. */
export const attributeName = (id: string): string => TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, id)?.name ?? "";

/** An extra attribute of a weapon as a row. */
export const skillText = ({ id, args }: MagicalBonusSkill) => ({ name: attributeName(id), num: percent(args[0] ?? 0) });

/** A quality's light colour; its usual one is made for paper. */
export const colorOnDark = (quality: number): string =>
  TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)?.runeColor ?? "#FFFFFF";
