/** The commander's bonuses that buildings and soldiers give to the generals. */
import { getFloorValue } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import type { BonusLadder } from "#pve/city/tables/ladders";

export interface Bonus {
  key: string;
  val: number;
}

export const bonusRow = (key: string) => TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, key);

/** All that hold at a level; where there is room for one, the first is shown. */
export const bonusesAt = (ladder: BonusLadder | undefined, level: number): Bonus[] =>
  Object.entries(getFloorValue(level, ladder) ?? {}).map(([key, val]) => ({ key, val }));

/** "+ 1.5%", or a number that `plain` writes. */
export const bonusValue = ({ key, val }: Bonus, plain: (value: number) => string = Tools.getNumberSimplify): string =>
  `+ ${bonusRow(key)?.descTag[0] ? `${val / 100}%` : plain(val)}`;

export const bonusName = ({ key }: Bonus): string => bonusRow(key)?.name ?? "";
