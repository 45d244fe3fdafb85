import { rewardsToArray } from "#core/data/map_tools";
import type { CollectionRow } from "../tables/mine";

/** What the overseer looks for, by item; without a level, points of any level. */
export type MineAutoSelect = Record<number, { isSel?: boolean; showLv?: number } | undefined>;

/** An item, and the levels of the points that yield it. */
export interface MineResLevels {
  id: number;
  lvArr: number[];
}

export function resLevelsOf(rows: readonly CollectionRow[]): Map<number, MineResLevels> {
  const levels = new Map<number, MineResLevels>();
  for (const { lv, rewardTotal } of rows)
    for (const { id } of rewardsToArray(rewardTotal))
      levels.set(id, { id, lvArr: [...new Set([...(levels.get(id)?.lvArr ?? []), lv])].sort((a, b) => a - b) });
  return levels;
}

/** The items of a point for which the player has chosen it. */
export function wantedItems({ lv, rewardTotal }: CollectionRow, selection: MineAutoSelect): number[] {
  return rewardsToArray(rewardTotal)
    .map(({ id }) => id)
    .filter((id) => {
      const { isSel, showLv } = selection[id] ?? {};
      return isSel && (typeof showLv !== "number" || (showLv > 0 && lv >= showLv));
    });
}
