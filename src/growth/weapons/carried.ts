/** What the classes carry, and what it is worth. */
import { parseNumbers } from "#core/data/json";
import { Tools } from "#core/data/tools";
import type { BoxOpenResult } from "../forge/schema";
import type { MagicalRecord } from "../schema";
import { MagicalPto } from "./magical_pto";

/** The id in a class's slot of a kind (1 weapon, 2 armour, 3 accessory); empty when there is none. */
export const carriedId = (fightType: number, kind: number): string =>
  [MagicalPto.atkSbs, MagicalPto.defSbs, MagicalPto.decSbs][kind - 1]?.[fightType - 1] ?? "";

/** Weapon, armour and accessory of a class. */
export const carriedBy = (fightType: number): (MagicalRecord | null)[] =>
  [1, 2, 3].map((kind) => MagicalPto.getMagicalById(carriedId(fightType, kind)));

/** What a result leaves to decide on: what has been forged or, once that is carried, what it has replaced. */
export function offeredBy({ openId, swapId }: BoxOpenResult): MagicalRecord | null {
  const forged = MagicalPto.getMagicalById(openId);
  const row = forged && MagicalPto.getMagicalTabel(forged.sbTmpId);
  return row && carriedId(row.fightType, row.kind) === openId ? MagicalPto.getMagicalById(swapId) : forged;
}

export function baseOf({ extra }: MagicalRecord): { attack: number; hp: number } {
  const { attack = 0, hp = 0 } = parseNumbers(extra);
  return { attack, hp };
}

export const forceOf = (magical: MagicalRecord | null): number => (magical ? Tools.getInt64(magical.force) : 0);
