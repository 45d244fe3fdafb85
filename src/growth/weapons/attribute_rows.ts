import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { AttItem, type AttRow } from "#core/widgets/att_item";
import type { Node } from "#engine/scene/node";
import { attributeName, skillText } from "../attribute_texts";
import { carriedBy, baseOf } from "./carried";
import { MagicalPto } from "./magical_pto";
import { rollColor, rollValue } from "./roll_texts";
import type { MagicalBonusSkill } from "../schema";

export const skillRow = (skill: MagicalBonusSkill): AttRow => ({ ...skillText(skill), color: "#90ff5f", isOther: true });

/** Fills a node's `AttItem`s, and hides those that are left over. */
export function showRows(holder: Node, rows: readonly AttRow[]): void {
  for (const [i, cell] of holder.children.entries()) {
    cell.active = i < rows.length;
    if (rows[i]) cell.getComponent(AttItem)!.updateData(rows[i]);
  }
}

/** Adds up values by their attribute, in the order in which these first appear. */
export function summed(values: readonly (readonly [id: string, value: number])[]): MagicalBonusSkill[] {
  const sums = new Map<string, number>();
  for (const [id, value] of values) sums.set(id, (sums.get(id) ?? 0) + value);
  return [...sums].map(([id, sum]) => ({ id, args: [sum] }));
}

/** All that a class has from its weapons, refined and reforged. */
export function classRows(fightType: number): AttRow[] {
  const magicals = carriedBy(fightType).filter((magical) => !!magical);
  const gain = TableManager.Instance.getTable(TableConfig.INFO_SB_STEP, MagicalPto.rfSteps[fightType - 1] ?? 0)?.props;
  const total = (key: "attack" | "hp", share = 0): string => {
    const sum = magicals.reduce((all, magical) => all + baseOf(magical)[key], 0);
    return Tools.getNumberSimplify(sum + Math.floor((share * sum) / 10000));
  };
  const skills = summed(magicals.flatMap(({ isSkills }) => isSkills.map(({ id, args }) => [id, args[0] ?? 0] as const)));
  const rolls = (MagicalPto.getXl(fightType) ?? []).filter(({ id }) => id);
  return [
    { name: "攻击", num: total("attack", gain?.atk) },
    { name: "血量", num: total("hp", gain?.hp) },
    ...skills.map(skillRow),
    ...rolls.map((roll) => ({ name: attributeName(roll.id), num: rollValue(roll, fightType), color: rollColor(roll), isOther: true })),
  ];
}
