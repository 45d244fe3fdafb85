/** How reforge slots and their rolls read. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { Label } from "#engine/text/label";
import { percent, colorOnDark } from "../attribute_texts";
import { MagicalPto } from "./magical_pto";
import type { ReforgeRoll } from "./schema";

export const slotIds = (): number[] => Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_SB_SLOT) ?? {}).map(Number);

/** The refine step that opens a slot for a class. */
export const unlockStep = (slot: number, fightType: number): number =>
  TableManager.Instance.getTable(TableConfig.INFO_SB_SLOT, slot)?.unlock[fightType] ?? 0;

export const isSlotOpen = (slot: number, fightType: number): boolean =>
  (MagicalPto.rfSteps[fightType - 1] ?? 0) >= unlockStep(slot, fightType);

export const prefixOf = ({ id }: ReforgeRoll): number => TableManager.Instance.getTable(TableConfig.INFO_SB_XL_ATTR, id)?.propPrefixId ?? 0;

export const prefixRow = (prefix: number) => TableManager.Instance.getTable(TableConfig.INFO_SB_XL_NAME, prefix);

/** What the class's rolls of the same prefix add to it. */
export const rollBonus = (roll: ReforgeRoll, fightType: number): number => MagicalPto.getBuffNum(fightType, prefixOf(roll));

/** Its value with that bonus: "8%". */
export const rollValue = (roll: ReforgeRoll, fightType: number): string => percent(roll.val + rollBonus(roll, fightType));

export const rollColor = ({ id, val }: ReforgeRoll): string => colorOnDark(MagicalPto.getAttrColor(id, val));

/** Writes a slot's line: its lock, `empty`, or its name by `nameOf` and its value. */
export function showSlot(label: Label, slot: number, fightType: number, texts: { empty: string; nameOf(roll: ReforgeRoll): string }): void {
  const roll = MagicalPto.getXl(fightType)?.[slot - 1];
  const isOpen = isSlotOpen(slot, fightType);
  label.color = isOpen && roll?.id ? rollColor(roll) : "#cdb38a";
  if (!isOpen) label.text = `精炼${unlockStep(slot, fightType)}阶解锁`;
  else label.text = roll?.id ? texts.nameOf(roll) + rollValue(roll, fightType) : texts.empty;
}
