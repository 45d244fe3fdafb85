import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { getInt64 } from "#core/text/number_text";

/** A fight may be skipped unless the player's power is so far below the monster's that it has no chance. */
export function maySkip(own: number, monster: number): boolean {
  const tiers = Object.values(TableManager.Instance.getTable(TableConfig.INFO_BATTLE_MISC, 1)?.dungeon_skip_win_random_map ?? {});
  const chances = tiers.findLast(({ needForce }) => getInt64(needForce) <= own)?.randomMap ?? {};
  const hopeless = Object.keys(chances).find((gap) => chances[gap] === 0);
  return hopeless === undefined || Math.trunc((100 * (own - monster)) / own) > Number(hopeless);
}
