import type { RewardEntry } from "#core/data/records";
import { ItemCategory, ItemPto } from "#items/item_pto";
import { GeneralPto } from "../general_pto";
import type { GeneralRow } from "../tables/generals";

export interface DrawnGeneral {
  gTmpId: number;
  row: GeneralRow;
  /** How many fragments came in place of the general; 0 for the general itself. */
  fragments: number;
}

/** Whom one entry of a draw stands for; nothing when the tables don't know. */
export function drawnGeneral({ id, amount }: RewardEntry): DrawnGeneral | undefined {
  const item = ItemPto.getTable(id);
  if (!item) return undefined;
  const whole = item.category === ItemCategory.general;
  const gTmpId = whole ? id : ItemPto.getGeneralFragment(id);
  const row = GeneralPto.getGenTable(gTmpId);
  return row ? { gTmpId, row, fragments: whole ? 0 : amount } : undefined;
}
