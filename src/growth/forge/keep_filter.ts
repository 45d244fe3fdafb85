import { parseObject } from "#core/data/json";
import { carriedId, forceOf } from "../weapons/carried";
import { MagicalPto } from "../weapons/magical_pto";
import type { BoxOpenResult } from "./schema";

/**
 * The lists of the settings. "type": by class minus 1, "1" where skills are wished for; "tapIdx": two wished skills for each
 * class. The others hold "1" or nothing: only stronger ones ("zl"), several at once ("dz"), faster ("js"), and stop when the
 * drill's tickets are full ("tzj").
 */
export const TICKS = ["type", "tapIdx", "zl", "dz", "js", "tzj"] as const;
export type TickKey = (typeof TICKS)[number];
export type Ticks = Record<TickKey, string[]>;

export function parseTicks(extra: string): Map<string, string[]> {
  const lists = parseObject<Partial<Ticks>>(extra) ?? {};
  return new Map(TICKS.map((key) => [key, Array.isArray(lists[key]) ? lists[key] : []]));
}

/** Whether a result is worth the player's attention, by the lowest quality and the ticks that they have set. */
export function isWorthKeeping({ openId, swapId }: BoxOpenResult, lowest: number, tick: (key: TickKey) => string[]): boolean {
  const magical = MagicalPto.getMagicalById(openId);
  const row = magical && MagicalPto.getMagicalTabel(magical.sbTmpId);
  // What can't be judged is never sold unseen.
  if (!row) return true;
  if (magical.qua < lowest) return false;
  if (tick("zl")[0] === "1") {
    const used = carriedId(row.fightType, row.kind);
    if (forceOf(magical) <= forceOf(MagicalPto.getMagicalById(used === openId ? swapId : used))) return false;
  }
  const at = row.fightType - 1;
  const wished =
    tick("type")[at] === "1"
      ? tick("tapIdx")
          .slice(2 * at, 2 * at + 2)
          .filter(Boolean)
      : [];
  return !wished.length || magical.isSkills.some(({ id }) => wished.includes(id));
}
