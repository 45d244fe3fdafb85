/*
 * Builds the wording for bonds that the bond list and the level list share: what a level asks of
 * the members, how many meet it, and the bonus it gives.
 */
import type { Label } from "#engine/text/label";
import { CollectType } from "../general_const";
import { GeneralPto } from "../general_pto";
import { BondPto } from "./bond_pto";
import type { CollectRow } from "./tables/collect";

const WORDS = {
  [CollectType.General]: ["武将", "星级"],
  [CollectType.Horse]: ["坐骑", "星级"],
  [CollectType.Treasure]: ["宝物", "阶级"],
  [CollectType.War]: ["战法", "等级"],
};

/**
 * Takes the colour first and returns a function that wraps texts in it, as rich text markup.
 */
const colored = (color: string) => (text: string) => `<color=${color}>${text}</color>`;
export const asName = colored("#69422c");
export const asCondition = colored("#8a7f66");
export const asCount = colored("#bd4727");

/** What the members must be for this level. */
export function conditionOf({ sys }: CollectRow, level: number): string {
  const [kind, measure] = WORDS[sys];
  // The first level asks only that the members are collected, as countFit in the rules does.
  return level > 1 ? `羁绊内${kind}均达到${measure}${level}` : `集齐该${kind}羁绊后激活`;
}

/** How many of them are: "(2/3)". */
export const progressOf = (row: CollectRow, level: number): string => `(${BondPto.countFit(row, level)}/${row.members.length})`;

export function showBonus(label: Label, { buffId, buffValFactor }: CollectRow, level: number, reached: boolean): void {
  // The factor is in hundredths of a percent per level: 250 at level 3 gives 250 * 3 / 100, shown
  // as +7.5%.
  label.text = `${GeneralPto.getBuffDescTabel(buffId)?.name ?? ""} +${(buffValFactor * level) / 100}%`;
  label.color = reached ? "#3e8a64" : "#bd4727";
}
