/*
 * Turns the unlock condition in a soldier's row into a uniform record and then into text.
 * conditionOf reads the row, and its result goes to shortCondition for the list or to
 * longCondition for the detail window, which adds the progress. Both pick their template by the
 * kind of condition and look up names of items, ranks or stages where a bare number would say
 * nothing.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { heldText } from "#core/text/number_text";
import { StringUtils } from "#core/text/string_utils";
import { ItemPto } from "#items/item_pto";
import type { CharacterRow } from "./tables/character";

/** What unlocks a kind of soldier. */
export enum SoldierUnlockCond {
  /**
   * The values are the very keys used in `unlockCond` of the character table, and they also index
   * both text records, so a new kind needs an entry in each.
   */
  minerNum = "minerNum",
  pvpWinCount = "pvpWinCount",
  defenceWar = "defenceWar",
  itemUse = "itemUse",
  trialMingjiang = "trialMingjiang",
  pve = "pve",
  lordLv = "lordLv",
}

/** In the list. */
export const SoldierUnlockCondTxt: Record<SoldierUnlockCond, string> = {
  minerNum: "矿工数量达到%d个",
  pvpWinCount: "演武场胜利%d场",
  defenceWar: "守卫剑阁通过第%d章",
  itemUse: "使用%d%s解锁",
  trialMingjiang: "名将试炼通过%d关",
  pve: "一统天下通过%s",
  lordLv: "官职达到%s",
};

/** In the detail window, beside the progress. */
export const SoldierUnlockCondTxt2: Record<SoldierUnlockCond, string> = {
  minerNum: "解锁条件：矿工数量",
  pvpWinCount: "解锁条件：演武场胜利次数",
  defenceWar: "解锁条件：守卫剑阁通关章节",
  itemUse: "解锁条件：使用%s解锁",
  trialMingjiang: "解锁条件：名将试炼通过",
  pve: "解锁条件：一统天下通过",
  lordLv: "解锁条件：官职达到%s",
};

export interface UnlockCondition {
  kind: SoldierUnlockCond;
  need: number;
  /** Of "itemUse". */
  itemId?: number;
}

export function conditionOf(row: CharacterRow | undefined): UnlockCondition | undefined {
  // Only the first entry counts; a missing row, a missing `unlockCond` and an empty one all give
  // undefined.
  const [entry] = Object.entries(row?.unlockCond ?? {});
  if (!entry) return undefined;
  const [kind, value] = [entry[0] as SoldierUnlockCond, entry[1]];
  if (typeof value === "number") return { kind, need: value };
  // For "itemUse" the value is itself a map: { 103004: 5 } would give itemId 103004 and need 5.
  // Object keys are strings, hence the Number.
  const [itemId, need] = Object.entries(value)[0]!;
  return { kind, need, itemId: Number(itemId) };
}

const fill = (text: string, ...values: (string | number)[]): string => StringUtils.format(text, ...values) ?? text;
const itemName = (id = 0): string => ItemPto.getTable(id)?.name ?? "";
const rankName = (lv: number): string => TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, lv)?.name ?? "";

function stageName(id: number): string {
  // Id 0 skips the lookup and yields "0-0", which is what a player with no stage passed sees as
  // progress.
  const stage = id > 0 && TableManager.Instance.getTable(TableConfig.INFO_PASS, id);
  return stage ? `${stage.cid}-${stage.lid}` : "0-0";
}

export function shortCondition({ kind, need, itemId }: UnlockCondition): string {
  const text = SoldierUnlockCondTxt[kind];
  if (kind === SoldierUnlockCond.itemUse) return fill(text, need, itemName(itemId));
  if (kind === SoldierUnlockCond.lordLv) return fill(text, rankName(need));
  // Of the kinds left here only pve needs a name, since its number is the id of a stage; the
  // others print the number itself.
  return fill(text, kind === SoldierUnlockCond.pve ? stageName(need) : need);
}

export function longCondition({ kind, need, itemId }: UnlockCondition, progress = 0): [text: string, value: string] {
  const text = SoldierUnlockCondTxt2[kind];
  switch (kind) {
    case SoldierUnlockCond.itemUse:
      // The progress argument is ignored here: what counts is how many of the item the player
      // holds now.
      return [fill(text, itemName(itemId)), `(${heldText(ItemPto.getItemCounts(itemId!), need)})`];
    case SoldierUnlockCond.lordLv:
      // A rank is either reached or not, so with need 13 a progress of 12 shows (0/1) and 13 shows
      // (1/1).
      return [fill(text, rankName(need)), progress < need ? "(0/1)" : "(1/1)"];
    case SoldierUnlockCond.pve:
      return [text, `(${stageName(progress)}/${stageName(need)})`];
    default:
      return [text, `(${progress}/${need})`];
  }
}
